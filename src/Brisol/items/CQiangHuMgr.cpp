#include "Brisol/items/CQiangHuMgr.h"

#include <algorithm>

#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {

/// What the level of the player lets a piece reach.
std::int32_t HighestLevel() {
    return GameMain::m_GameMainPlayer->GetLevel() * QiangHuaConfig::Instance()->m_ustCurQHMaxLevFromRoleLev;
}

bool CanPay(std::uint32_t money) {
    return GameMain::m_GameMainPlayer->GetData(TYPE_MONEY) >= money;
}

template <typename Check>
EquipPositionChances CheckAll(std::int32_t opensAt, const Check& check) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    EquipPositionChances chances;
    for (std::uint8_t position = 0; position < CQiangHuMgr::kPositions; ++position)
        chances.push_back({position, !player                        ? eEquipChance::None
                                     : player->GetLevel() < opensAt ? eEquipChance::Closed
                                                                    : check(position)});
    std::stable_partition(chances.begin(), chances.end(), [](const EquipPositionChance& one) {
        return one.chance == eEquipChance::Possible;
    });
    return chances;
}

}  // namespace

CQiangHuMgr* CQiangHuMgr::Instance() {
    static CQiangHuMgr s_instance;
    return &s_instance;
}

CQiangHuMgr::Cfg* CQiangHuMgr::GetQHCfg(std::int32_t level) {
    return CheckQHLev(level) ? &m_sQHCfg[static_cast<std::size_t>(level - 1)] : nullptr;
}
std::uint32_t CQiangHuMgr::GetQHNeedMoney(std::int32_t level) const {
    return CheckQHLev(level) ? m_sQHCfg[static_cast<std::size_t>(level - 1)].m_unConsumeMoney : 0;
}

const CQiangHuMgr::Part* CQiangHuMgr::GetQHCfgPrt(std::int32_t profession, std::int32_t level,
                                                  std::size_t position) {
    const Cfg* cfg = GetQHCfg(level);
    if (!cfg || profession < 1 || profession > std::ssize(cfg->m_sParts) || position >= kPositions)
        return nullptr;
    return &cfg->m_sParts[static_cast<std::size_t>(profession - 1)][position];
}

eEquipChance CQiangHuMgr::CheckCanQH(std::int32_t level) {
    constexpr std::int32_t kNeverDone = 65535;
    if (level == kNeverDone) level = 0;
    if (!CheckQHLev(level + 1)) return eEquipChance::None;
    if (!CanPay(GetQHNeedMoney(level + 1))) return eEquipChance::Money;
    return HighestLevel() > level ? eEquipChance::Possible : eEquipChance::Level;
}

EquipPositionChances CQiangHuMgr::GetNowCanQHList(const SQiangHuInfo& info) {
    return CheckAll(QiangHuaConfig::Instance()->m_bySysOpenLev,
                    [&](std::uint8_t position) { return CheckCanQH(info.m_sQHValue[position].m_ustQHLev); });
}

bool CQiangHuMgr::AnalysisPrtTypeAnValue(std::string_view text, Cfg& cfg, std::size_t position) {
    constexpr std::string_view kNames[] = {"Att", "HP", "Def"};
    if (position >= kPositions) return false;
    const std::vector<std::string_view> parts = ListParts(text);
    for (std::size_t i = 0; i < parts.size() && parts[i].find('+') != std::string_view::npos; ++i) {
        if (i == kProfessions) return DebugCustom::LogError("Attribute count > 3."), false;
        const auto part = ListValues<std::string_view, std::uint32_t>(parts[i], '+');
        const auto* name =
            part ? std::find(std::begin(kNames), std::end(kNames), std::get<0>(*part)) : std::end(kNames);
        if (name == std::end(kNames)) return DebugCustom::LogError("Unknown Attribute."), false;
        cfg.m_sParts[i][position] = {std::get<1>(*part), static_cast<emQHPrtType>(name - kNames)};
    }
    return true;
}

CShengXingMgr* CShengXingMgr::Instance() {
    static CShengXingMgr s_instance;
    return &s_instance;
}

CShengXingMgr::Cfg* CShengXingMgr::GetSXCfgByLev(std::int32_t level) {
    return level >= 1 && level <= kLevels ? &m_sArrSXCfg[static_cast<std::size_t>(level - 1)] : nullptr;
}

GreatMasterCfg* CShengXingMgr::GetSXGreatMasterByLev(std::int32_t level) {
    return level >= 1 && level <= kLevels ? &m_sArrSXGreatMaster[static_cast<std::size_t>(level - 1)]
                                          : nullptr;
}
const GreatMasterCfg::Value* CShengXingMgr::GetSXGreatMasterValue(std::uint16_t profession,
                                                                  std::int32_t level) {
    const GreatMasterCfg* tier = GetSXGreatMasterByLev(level);
    return tier ? tier->GetValue(profession) : nullptr;
}

eEquipChance CShengXingMgr::CheckCanSX(std::int32_t level) {
    const Cfg* next = GetSXCfgByLev(level + 1);
    if (!next) return eEquipChance::None;
    if (!CanPay(next->m_unConsumeMoney)) return eEquipChance::Money;
    for (const Material& material : next->m_sMaterial)
        if (material.item != 65535 &&
            GameMain::m_GameMainPlayer->GetItemCount(material.item) < material.count)
            return eEquipChance::Material;
    return HighestLevel() > next->m_byZFMax ? eEquipChance::Possible : eEquipChance::Level;
}

EquipPositionChances CShengXingMgr::GetNowCanSXList(const SShengXingInfo& info) {
    return CheckAll(QiangHuaConfig::Instance()->m_bySysOpenSXLev,
                    [&](std::uint8_t position) { return CheckCanSX(info.m_sSXLev[position].m_bySXLev); });
}
