#pragma once
#include <map>
#include <string>

#include "PellorEngine/DataBlock.h"

/// What else the local character file keeps.
class OtherDataInfo : public DataBlock {
public:
    OtherDataInfo() : DataBlock(eDBType::eDB_Other, 2) {}

    std::map<std::int32_t, bool> m_dictTaskIDTrack;  // whether the quest log tracks a quest
    std::string m_strAccountName;                    // whose file it is
    /// When the offer of a discount pack ends, in seconds since 1970.
    std::map<std::int32_t, std::string> m_dictDiscountTime;

    void Transfer(StreamWrapper& stream, std::uint32_t uVersion) override;
};
