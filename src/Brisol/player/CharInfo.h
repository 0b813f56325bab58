#pragma once
#include <string_view>

#include "Brisol/player/AutoSceneDataInfo.h"
#include "Brisol/player/OtherDataInfo.h"
#include "PellorEngine/DataBlockFile.h"

/// What only this device knows of a player's character. The local player owns it and RWCharData keeps it on
/// the disk.
class CharInfo : public DataBlockFile {
public:
    CharInfo();

    /// As the player enters the world: takes what the file has for that account. Another account's file is
    /// removed.
    void LoadDataFile(std::string_view strAccountID);
    /// Forgets everything.
    void Clear();

    AutoSceneDataInfo* const m_autoSceneinfo;
    OtherDataInfo* const m_otherinfo;
};
