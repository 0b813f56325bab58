#include "Brisol/messages/LoginMessages.h"

bool MsgCheckPlayerEnterWorld::AddResult(std::int32_t nSum, std::int32_t nRe) {
    if (nSum < 0 || nSum > std::ssize(fCheckNum)) return false;
    nNum = nSum;
    nInstead = nRe;
    fCheckNum = {};
    for (std::int32_t i = 0; i < nSum; ++i) fCheckNum[i] = nRe * 31 + (i + 1) * (i + 1) * nSum;
    return true;
}
