#include "Brisol/tables/HeroGrowthTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

void CExpAndLevelTable::LoadPair(CExpAndLevelPair& row) {
    const auto place = static_cast<std::size_t>(iLevel);
    if (place >= m_exp.size()) return;
    m_exp[place] = {row.m_lTotalExp, row.m_lLvexp};
    m_exp_Pet[place] = {row.m_lPetTotalExp, row.m_lPetLvexp};
    m_iMaxLevel = ++iLevel;
}

void CHeroTianFu_wqTable::LoadPair(CHeroTianFu_wqPair& row) {
    const auto read = [this](const std::string& cell, std::vector<std::int32_t>& talents) {
        if (!ListNumbers(cell, talents)) LogBadCell(cell);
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
    const auto add = [&row](std::uint16_t item, std::uint16_t count) { row.stNeedItem[item] += count; };
    if (!ListEach<std::uint16_t, std::uint16_t>(row.m_strNeedItem, add)) LogBadCell(row.m_strNeedItem);
}

template TableEntry TableOf<CExpAndLevelTable>();
template TableEntry TableOf<CHeroTianFu_wqTable>();
template TableEntry TableOf<CHeroPractice_wqTable>();
template TableEntry TableOf<CCanwuTable>();
