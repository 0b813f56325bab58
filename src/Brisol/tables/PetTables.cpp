/*
 * Parses the list cells of pet rows into keys and values as the rows load, and looks values up in
 * them. Levels, grades and talents share ReadAttributes, which reads four cells through ReadValues
 * and ReadRates and reports failures through Check. Level and grade rows are also grouped by pet
 * for the step lookups. A bad cell is logged, but the row isn't rejected.
 */
#include "Brisol/tables/PetTables.h"

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {
// So many entries count; what follows them is ignored.

bool ReadValues(std::string_view cell, std::size_t most, std::vector<WQCommon::SCommonKeyValue>& values) {
    return ListEach<std::uint32_t, std::uint32_t>(cell, [&](std::uint32_t key, std::uint32_t value) {
        // Dropping a surplus entry isn't an error: the callback returns nothing, so the result
        // doesn't tell of it.
        if (values.size() < most) values.push_back({key, value});
    });
}

bool ReadRates(std::string_view cell, std::size_t most, std::vector<WQCommon::SCommonKeyValueFloat>& rates) {
    return ListEach<std::uint32_t, float>(cell, [&](std::uint32_t key, float rate) {
        // Ten-thousandths become a fraction: 2500 is stored as 0.25.
        if (rates.size() < most) rates.push_back({key, rate / 10000});
    });
}

std::uint32_t ValueOf(const std::vector<WQCommon::SCommonKeyValue>& values, std::uint32_t key) {
    // The first entry wins if a key is listed twice.
    const auto found = std::find_if(values.begin(), values.end(),
                                    [key](const WQCommon::SCommonKeyValue& v) { return v.unKey == key; });
    return found == values.end() ? 0 : found->unValue;
}

void Check(bool good, std::string_view file, std::string_view cell, const std::string& ids) {
    if (!good) DebugCustom::LogError(std::string(file) + ".csv " + std::string(cell) + " is ERROR!!! " + ids);
}

void ReadAttributes(SPetAttributes& row, std::string_view file, const std::string& ids) {
    // Each cell has its own check, so a bad one is named in the log and the others are still read.
    Check(ReadValues(row.m_strFightLV2Att, 8, row.fightLV2Att), file, "fightLV2Att", ids);
    Check(ReadRates(row.m_strFightLV2AttWanPercent, 7, row.fightLV2AttWanPercent), file,
          "fightLV2AttWanPercent", ids);
    Check(ReadValues(row.m_strBaseAtt, 4, row.baseAtt), file, "baseAtt", ids);
    Check(ReadValues(row.m_strXiuWeiAtt, 7, row.xiuWeiAtt), file, "xiuWeiAtt", ids);
}
}  // namespace

void CAttributePet_wqTable::LoadPair(CAttributePet_wqPair& row) {
    if (!ListSlots<std::uint32_t, std::uint32_t>(row.m_strUnlockTF, row.unlockTF))
        DebugCustom::LogError("AttributePet_wq.csv is UnlockTF ERROR!!! APetID=" +
                              std::to_string(row.m_nAPetID));
    const auto read = [](const std::string& cell, float& value) {
        // A cell that doesn't parse leaves the default: 1 for the scales, 0 for the rotations.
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
        // Finds the highest grade reached, whatever the order of the slots; an empty slot has
        // grade 0 and never passes. With grades 1, 3, 5 and nGradeLevel 4, 1 and then 3 are taken
        // and 5 is skipped, so now ends at 1.
        if (grade <= unlocked || grade > nGradeLevel) continue;
        unlocked = grade;
        now = i;
    }
    outNowTF = unlockTF[now];
    // The successor is the following slot; from the last one, index 4, the index stays 4.
    outNextTF = unlockTF[std::min(now + 1, unlockTF.size() - 1)];
    // Both outputs are set even when the result is false.
    return outNowTF.unKey != 0;
}

std::uint32_t SPetAttributes::GetFightLV2Att(std::uint32_t nAttIdx) const {
    return ValueOf(fightLV2Att, nAttIdx);
}
std::uint32_t SPetAttributes::GetBastAtt(std::uint32_t nAttIdx) const {
    constexpr std::uint32_t kNone = 10000;
    const std::uint32_t value = ValueOf(baseAtt, nAttIdx);
    // A listed value of 10000 reads as 0, the same as an attribute that isn't listed.
    return value == kNone ? 0 : value;
}

template <typename Loader>
void PetStepTable<Loader>::LoadPair(CAttributePet_Level_wqPair& row) {
    // GetStep and GetMaxStep search this grouping, so a row left out of it can't be found by pet
    // and step.
    m_pets.Add(row.m_nAPetID, row);
    ReadAttributes(row, Loader::kTable,
                   "ID=" + std::to_string(row.m_nID) + " APetID=" + std::to_string(row.m_nAPetID) + ' ' +
                       std::string(Loader::kStep) + '=' + std::to_string(row.m_nLevel));
}

void CAttributePet_TianFu_wqTable::LoadPair(CAttributePet_TianFu_wqPair& row) {
    const std::string id = "ID=" + std::to_string(row.m_nTFID);
    ReadAttributes(row, kTable, id);
    // Talents have this rate cell besides the four shared ones.
    Check(ReadRates(row.m_strWuGongWanPercent, 5, row.wuGongWanPercent), kTable, "WuGongWanPercent", id);
}

// PetStepTable::LoadPair is a template defined in this source, so code that instantiates it has to
// be generated here.
template TableEntry TableOf<CAttributePet_wqTable>(std::uint32_t);
template TableEntry TableOf<CAttributePet_GradeLevel_wqTable>(std::uint32_t);
template TableEntry TableOf<CAttributePet_Level_wqTable>(std::uint32_t);
template TableEntry TableOf<CAttributePet_TianFu_wqTable>(std::uint32_t);
