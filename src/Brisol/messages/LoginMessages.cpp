#include "Brisol/messages/LoginMessages.h"

bool MsgCheckPlayerEnterWorld::AddResult(std::int32_t nSum, std::int32_t nRe) {
    if (nSum < 0 || nSum > std::ssize(fCheckNum)) return false;
    nNum = nSum;
    nInstead = nRe;
    fCheckNum = {};
    std::uint32_t number = static_cast<std::uint32_t>(nRe);
    for (std::int32_t i = 0; i < nSum; ++i) {
        number = number * 1664525 + 1013904223 + static_cast<std::uint32_t>(nSum);
        fCheckNum[i] = static_cast<std::int32_t>(number);
    }
    return true;
}
