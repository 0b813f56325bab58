/*
 * Loads an account's stored settings into two data blocks, and clears them when the name stored
 * with the data isn't that of the account.
 */
#include "Brisol/player/CharInfo.h"

#include "Brisol/player/RWCharData.h"

CharInfo::CharInfo()
    : DataBlockFile(0, 2),
      m_autoSceneinfo(NeedDataBlock<AutoSceneDataInfo>(eDBType::eDB_AutoScene)),
      m_otherinfo(NeedDataBlock<OtherDataInfo>(eDBType::eDB_Other)) {}

void CharInfo::RegisterBlocks() {
    auto* blocks = DataBlockFactoryManager::GetInstance();
    blocks->RegEntityFactory<AutoSceneDataInfo>(eDBType::eDB_AutoScene);
    blocks->RegEntityFactory<OtherDataInfo>(eDBType::eDB_Other);
}

void CharInfo::Clear() {
    m_autoSceneinfo->CurAutoSceneData = nullptr;
    AutoSceneDataInfo::AllAutoSceneData.clear();
    m_otherinfo->m_dictTaskIDTrack.clear();
    m_otherinfo->m_strAccountName.clear();
    m_otherinfo->m_dictDiscountTime.clear();
}

void CharInfo::LoadDataFile(const std::string& strAccountID) {
    RWCharData& files = *RWCharData::Instance();
    const bool hasOwn = RWCharData::HasFile(strAccountID);
    // The client data comes first. Only if it can't be read is a character file tried, the
    // account's own or, under an empty name, the common one.
    if (!files.ReadClientData(*this)) files.ReadCharData(*this, hasOwn ? strAccountID : "");
    if (strAccountID.empty()) return;
    // The common file is deleted only once WriteCharData has succeeded, so that a failed write
    // doesn't lose the data.
    if (strAccountID == m_otherinfo->m_strAccountName) {
        // The one file that all players once had was this player's.
        if (!hasOwn && files.WriteCharData(*this)) files.DeleteCharDataEx();
        return;
    }
    Clear();
    m_otherinfo->m_strAccountName = strAccountID;
}
