#pragma once
#include <string>

#include "Brisol/player/AutoSceneDataInfo.h"
#include "Brisol/player/OtherDataInfo.h"
#include "PellorEngine/DataBlockFile.h"

/// What only this device knows of a player's character. The local player owns it and RWCharData keeps it on
/// the disk.
class CharInfo : public DataBlockFile {
public:
    CharInfo();

    /// So that others can make these blocks, too.
    static void RegisterBlocks();

    /// As the player enters the world: takes what is kept for that account and character.
    void LoadDataFile(const std::string& strAccountID);
    /// Forgets everything.
    void Clear();

    AutoSceneDataInfo* const m_autoSceneinfo;
    OtherDataInfo* const m_otherinfo;
};
