#include "Brisol/tables/CString_clientTable.h"

#include "platform/Text.h"

namespace {
constexpr int kNamed = 1225;  // the enumerators from here on have no name in the file

/// A name is its enumerator's without the prefix, but for some that the file spells in its own way.
std::vector<EnumText> MakeNames() {
    constexpr std::size_t kPrefix = std::string_view("eEnumType_").size();
    std::vector<EnumText> names(kNamed);
    for (int i = 1; i < kNamed; ++i)
        names[i] = {EnumName<kNamed>(static_cast<eString_client_EnumType>(i)).substr(kPrefix)};

    using enum eString_client_EnumType;
    const std::pair<eString_client_EnumType, std::string_view> kSpelling[] = {
        {eEnumType_UseOnline, "UseOnline "},
        {eEnumType_Activity_3PlUS, "Activity_3PlUS "},
        {eEnumType_Register_DayNum, "Register_DayNum "},
        {eEnumType_VIP_LevelUpInfo, "VIP_LevelUpInfo "},
        {eEnumType_VIPInfo_ForgeFreeCnt, "VIPInfo_ForgeFreeCnt "},
        {eEnumType_HeroBattleMain, "HeroBattleMain "},
        {eEnumType_WQ_Fight_BabelTower_Ask_By_EixtItem, "WQ_Fight_BabelTower_Ask_Buy_EixtItem"},
        {eEnumType_WQ_Fight_BabelTower_Ask_By_EixtItem_Tips, "WQ_Fight_BabelTower_Ask_Buy_EixtItem_Tips"},
    };
    for (const auto& [type, name] : kSpelling) names[static_cast<std::size_t>(type)].name = name;
    return names;
}

const std::vector<EnumText> kNames = MakeNames();
}  // namespace

const Column<CString_clientPair> CString_clientTable::kColumns[4] = {
    &CString_clientPair::m_nID,
    {&CString_clientPair::m_strEnumType, kNames},
    &CString_clientPair::m_strInfo,
    &CString_clientPair::m_strInfoES,
};

const std::string& CString_clientTable::GetString(std::int32_t nID) {
    static const std::string s_none;
    const CString_clientTable* table = Instance();
    const CString_clientPair* row = table ? table->Find(nID) : nullptr;
    return row ? row->m_strInfo : s_none;
}

eString_client_EnumType CString_clientTable::GetEnumType(std::string_view str) {
    return EnumValue<eString_client_EnumType>(kNames, str);
}
bool CString_clientTable::GetEnumTypeString(eString_client_EnumType nType, std::string& strName,
                                            std::string& strNameCN) {
    return EnumValueString(kNames, static_cast<std::int32_t>(nType), strName, strNameCN);
}

void CString_clientTable::LoadPair(CString_clientPair& row) {
    ReplaceAll(row.m_strInfo, "\\n", "\n");
    ReplaceAll(row.m_strInfoES, "\\n", "\n");
}

template TableEntry TableOf<CString_clientTable>();
