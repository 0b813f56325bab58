/*
 * Passes the fields through the stream in a fixed order, with the discount times only from version
 * 2 on.
 */
#include "Brisol/player/OtherDataInfo.h"

#include "Utilites/StreamWrapper.h"

void OtherDataInfo::Transfer(StreamWrapper& stream, std::uint32_t uVersion) {
    if (uVersion < 1 || uVersion > GetVersion()) return stream.Fail();
    stream(m_dictTaskIDTrack, m_strAccountName);
    if (uVersion > 1) stream(m_dictDiscountTime);
}
