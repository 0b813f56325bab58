#pragma once
#include <cstdint>

#include "platform/Reader.h"

/// A character's local data as a server has sent them, piece by piece.
struct CClientData {
    std::int64_t nMaxLength = 0, nCurLength = 0;
    std::int32_t m_nIndex = -1;  // none
    Bytes byServerData;

    void Clear() { *this = {}; }
};
