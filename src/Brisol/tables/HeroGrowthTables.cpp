/*
 * Turns each loaded row into quicker forms: experience arrays by place, talent id lists and item
 * counts. The experience lookups for heroes and pets share At and LevelOf, which take the array to
 * search and rely on the count that LoadPair keeps.
 */
#include "Brisol/tables/HeroGrowthTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

void CExpAndLevelTable::LoadPair(CExpAndLevelPair& row) {
    const auto place = static_cast<std::size_t>(iLevel);
    // Rows past the 550 places stay out of both arrays, and iLevel stops at 550.
    if (place >= m_exp.size()) return;
    m_exp[place] = {row.m_lTotalExp, row.m_lLvexp};
    m_exp_Pet[place] = {row.m_lPetTotalExp, row.m_lPetLvexp};
    m_iMaxLevel = ++iLevel;
}

SExp CExpAndLevelTable::At(const Levels& levels, std::int32_t nLevel) const {
    // Right only if levels rise by one per row: with a first level of 1, level 3 is at place 2.
    const std::int32_t place = Rows().empty() ? -1 : nLevel - Rows().front().m_nLV;
    return place >= 0 && place < iLevel ? levels[static_cast<std::size_t>(place)] : SExp();
}

std::int32_t CExpAndLevelTable::LevelOf(const Levels& levels, std::int64_t lExp) const {
    const auto above = std::find_if(levels.begin(), levels.begin() + iLevel,
                                    [lExp](const SExp& level) { return level.dwCharExp > lExp; });
    // With totals 0, 100, 300 from level 1, experience 150 stops at place 2, so place 1 is
    // reached: level 2. Exactly 100 gives level 2 too.
    const auto reached = static_cast<std::int32_t>(above - levels.begin()) - 1;
    return Rows().empty() ? 0 : Rows().front().m_nLV + std::max(reached, 0);
}

float CExpAndLevelTable::GetRateByNeeLevelExp_Pet(std::int32_t nLevel, std::int64_t lExp) const {
    const std::int64_t need = GetPLevelupExp_Pet(nLevel);
    // A level that isn't there needs 0 and counts as full, which also avoids a division by zero.
    return need > 0 ? std::clamp(static_cast<float>(lExp) / static_cast<float>(need), 0.0f, 1.0f) : 1;
}

void CHeroTianFu_wqTable::LoadPair(CHeroTianFu_wqPair& row) {
    const auto read = [this](const std::string& cell, std::vector<std::int32_t>& talents) {
        if (!ListNumbers(cell, talents)) LogBadCell(cell);
        // GetFirstTianFuId returns 0 for no talent, so an id of 0 must not stay and be counted.
        std::erase_if(talents, [](std::int32_t id) { return id <= 0; });
    };
    read(row.m_strXainTian, row.m_lstXianTian);
    read(row.m_strMainTFID, row.m_lstMainTF);
}

bool CHeroTianFu_wqPair::IsMainTFByID(std::uint16_t ustID) const {
    return std::find(m_lstMainTF.begin(), m_lstMainTF.end(), ustID) != m_lstMainTF.end();
}

void CCanwuTable::LoadPair(CCanwuPair& row) {
    m_CanWuData.Add(row.m_nSkillID, row);
    // An item named twice adds up: 2 and 3 make 5.
    const auto add = [&row](std::uint16_t item, std::uint16_t count) { row.stNeedItem[item] += count; };
    if (!ListEach<std::uint16_t, std::uint16_t>(row.m_strNeedItem, add)) LogBadCell(row.m_strNeedItem);
}

template TableEntry TableOf<CExpAndLevelTable>(std::uint32_t);
template TableEntry TableOf<CHeroTianFu_wqTable>(std::uint32_t);
template TableEntry TableOf<CHeroPractice_wqTable>(std::uint32_t);
template TableEntry TableOf<CCanwuTable>(std::uint32_t);
