#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Utilites/net/Message.h"

struct SQuestStateTime {
    std::int16_t stQuestID = 0;
    std::int16_t nTime = 0;
    std::int64_t dwStartTime = 0;
};
static_assert(wire_size<SQuestStateTime> == 12);

struct S_TaskMonster {
    std::int64_t lOnlyID = 0;  // 0 is a free place
    float m_fPosX = 0;         // both 0 until the client has chosen a place
    float m_fPosY = 0;
    std::int32_t nMonsterDiff = 0;  // difficulty
    std::int32_t nStationID = 0;
};
static_assert(wire_size<S_TaskMonster> == 24);

struct S_MapMonsterInfo {
    std::int32_t m_nMapID = 0;
    std::array<S_TaskMonster, 20> smapMonster{};
};
static_assert(wire_size<S_MapMonsterInfo> == 484);

/// NPCs and monsters that quests have put on maps.
struct SMasterDataInfo {
    std::array<SCommonData, 200> mapTaskNpc{};
    std::array<S_MapMonsterInfo, 20> mapMonsterData{};
};
static_assert(wire_size<SMasterDataInfo> == 10680);

struct STaskCountEx {
    std::int64_t m_hrTime = 0;
    std::array<std::int32_t, 10> m_nTaskCountEx{};
};
static_assert(wire_size<STaskCountEx> == 48);

struct DBTaskCountEx {
    std::array<STaskCountEx, 7> m_DBTaskCountEx{};  // by day of the week
};
static_assert(wire_size<DBTaskCountEx> == 336);
