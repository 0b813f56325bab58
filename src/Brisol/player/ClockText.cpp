/*
 * Minutes wrap at 60 only beside hours: 3665 seconds give "01:01:05" or "61:05".
 */
#include "Brisol/player/ClockText.h"

#include "platform/Format.h"

std::string ClockText(std::int64_t seconds, bool hasHours) {
    return hasHours ? FormatText("{0:d2}:{1:d2}:{2:d2}", seconds / 3600, seconds / 60 % 60, seconds % 60)
                    : FormatText("{0:d2}:{1:d2}", seconds / 60, seconds % 60);
}
