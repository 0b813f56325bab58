#include "Brisol/player/CharInfo.h"

#include "Brisol/player/RWCharData.h"

CharInfo::CharInfo()
    : DataBlockFile(0, 2), m_autoSceneinfo(new AutoSceneDataInfo), m_otherinfo(new OtherDataInfo) {
    CreateDataBlock(std::unique_ptr<DataBlock>(m_autoSceneinfo));
    CreateDataBlock(std::unique_ptr<DataBlock>(m_otherinfo));
}

void CharInfo::Clear() {
    m_autoSceneinfo->CurAutoSceneData = nullptr;
    AutoSceneDataInfo::AllAutoSceneData.clear();
    m_otherinfo->m_dictTaskIDTrack.clear();
    m_otherinfo->m_strAccountName.clear();
    m_otherinfo->m_dictDiscountTime.clear();
}

void CharInfo::LoadDataFile(std::string_view strAccountID) {
    RWCharData::Instance()->ReadCharData(*this);
    if (strAccountID.empty() || strAccountID == m_otherinfo->m_strAccountName) return;
    RWCharData::Instance()->DeleteCharDataEx();
    Clear();
    m_otherinfo->m_strAccountName = strAccountID;
}
