#include "Brisol/tables/PetTables.h"

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {
bool ReadValues(std::string_view cell, std::vector<WQCommon::SCommonKeyValue>& values) {
    return ListEach<std::uint32_t, std::uint32_t>(cell, [&values](std::uint32_t key, std::uint32_t value) {
        values.push_back({key, value});
    });
}

bool ReadRates(std::string_view cell, std::vector<WQCommon::SCommonKeyValueFloat>& rates) {
    return ListEach<std::uint32_t, float>(cell, [&rates](std::uint32_t key, float rate) {
        rates.push_back({key, rate / 10000});
    });
}

void Check(bool good, std::string_view file, std::string_view cell, const std::string& ids) {
    if (!good) DebugCustom::LogError(std::string(file) + ".csv " + std::string(cell) + " is ERROR!!! " + ids);
}

void ReadAttributes(SPetAttributes& row, std::string_view file, const std::string& ids) {
    Check(ReadValues(row.m_strFightLV2Att, row.fightLV2Att), file, "fightLV2Att", ids);
    Check(ReadRates(row.m_strFightLV2AttWanPercent, row.fightLV2AttWanPercent), file, "fightLV2AttWanPercent",
          ids);
    Check(ReadValues(row.m_strBaseAtt, row.baseAtt), file, "baseAtt", ids);
    Check(ReadValues(row.m_strXiuWeiAtt, row.xiuWeiAtt), file, "xiuWeiAtt", ids);
}
}  // namespace

void CAttributePet_wqTable::LoadPair(CAttributePet_wqPair& row) {
    if (!ListSlots<std::uint32_t, std::uint32_t>(row.m_strUnlockTF, row.unlockTF))
        DebugCustom::LogError("AttributePet_wq.csv is UnlockTF ERROR!!! APetID=" +
                              std::to_string(row.m_nAPetID));
    const auto read = [](const std::string& cell, float& value) {
        value = ParseNumber<float>(cell).value_or(value);
    };
    read(row.m_strResScale, row.ResScale);
    read(row.m_strUIResScale, row.UIResScale);
    read(row.m_strUIResRotateX, row.UIRotateX);
    read(row.m_strUIResRotateY, row.UIRotateY);
}

bool CAttributePet_wqPair::GetNowTianFuNadNextTianFu(std::int32_t nGradeLevel,
                                                     WQCommon::SCommonKeyValue& outNowTF,
                                                     WQCommon::SCommonKeyValue& outNextTF) const {
    std::size_t now = 0;
    std::int32_t unlocked = 0;
    for (std::size_t i = 0; i < unlockTF.size(); ++i) {
        const auto grade = static_cast<std::int32_t>(unlockTF[i].unKey);
        if (grade <= unlocked || grade > nGradeLevel) continue;
        unlocked = grade;
        now = i;
    }
    outNowTF = unlockTF[now];
    outNextTF = unlockTF[std::min(now + 1, unlockTF.size() - 1)];
    return outNowTF.unKey != 0;
}

std::uint32_t SPetAttributes::GetFightLV2Att(std::uint32_t nAttIdx) const {
    for (const WQCommon::SCommonKeyValue& attribute : fightLV2Att)
        if (attribute.unKey == nAttIdx) return attribute.unValue;
    return 0;
}

template <typename Loader>
void PetStepTable<Loader>::LoadPair(CAttributePet_Level_wqPair& row) {
    m_pets.Add(row.m_nAPetID, row);
    ReadAttributes(row, Loader::kInfo.name,
                   "ID=" + std::to_string(row.m_nID) + " APetID=" + std::to_string(row.m_nAPetID) + ' ' +
                       std::string(Loader::kStep) + '=' + std::to_string(row.m_nLevel));
}

void CAttributePet_TianFu_wqTable::LoadPair(CAttributePet_TianFu_wqPair& row) {
    const std::string id = "ID=" + std::to_string(row.m_nTFID);
    ReadAttributes(row, kInfo.name, id);
    Check(ReadRates(row.m_strWuGongWanPercent, row.wuGongWanPercent), kInfo.name, "WuGongWanPercent", id);
}

template TableEntry TableOf<CAttributePet_wqTable>();
template TableEntry TableOf<CAttributePet_GradeLevel_wqTable>();
template TableEntry TableOf<CAttributePet_Level_wqTable>();
template TableEntry TableOf<CAttributePet_TianFu_wqTable>();
