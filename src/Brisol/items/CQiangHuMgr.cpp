/*
 * Stores what the server tells about the main hero's strengthened positions, derives prices and
 * attribute values from QiangHuaConfig, and judges which positions can be raised. RegisterMessages
 * connects the handlers: levels and totals go into the CQiangHuMgr singleton, while the result of
 * an attempt is just shown. CShengXingMgr judges stars in the same way, but from a table that
 * others fill and from stars handed in with the call. Both share CanPay and CheckAll.
 */
#include "Brisol/items/CQiangHuMgr.h"

#include <algorithm>

#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/items/EquipTexts.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// Needs a local player, so whoever gets here has to make sure of one first.
bool CanPay(std::uint32_t money) {
    return GameMain::m_GameMainPlayer->GetData(TYPE_MONEY) >= money;
}

template <typename Check>
EquipPositionChances CheckAll(const Check& check) {
    EquipPositionChances chances;
    for (std::uint8_t position = 0; position < CQiangHuMgr::kPositions; ++position)
        chances.push_back({position, check(position)});
    // Stable, so both groups stay in order of position: with 2 and 5 possible the list runs 2, 5,
    // 0, 1, 3, 4, 6, 7.
    std::stable_partition(chances.begin(), chances.end(), [](const EquipPositionChance& one) {
        return one.chance == eEquipChance::Possible;
    });
    return chances;
}

void OnLevels(const MsgHeader&, const Msg_S_C_Ack_QHInfo& message) {
    CQiangHuMgr::Instance()->QiangHuInfo(message.sQHinfo);
    UIUpdate::NeedUpdateUI();
}
void OnGreatMaster(const MsgHeader&, const Msg_S_C_TELL_QHGreatMasterInfo& message) {
    CQiangHuMgr& levels = *CQiangHuMgr::Instance();
    // `before` has to be a copy, as the next line overwrites the stored info; `now` merely refers
    // to the message.
    const SAllGreatMasterInfo before = levels.QHGreatMster(), &now = message.sQHGreatMasterInfo;
    levels.QHGreatMster(now);
    // The tip needs a higher tier and a total above 0 beforehand, so a rise from nothing stays
    // silent.
    if (before.m_ustCurPrtTotalLev > 0 && now.m_ustCurGreatLev > before.m_ustCurGreatLev)
        MessageTipsLogic::Tip(UICommon::GetString(kText_StrengthenTotal, now.m_ustCurPrtTotalLev));
}
void OnStrengthened(const MsgHeader&, const Msg_S_C_AckQHOP& message) {
    TellEquipResult(message.m_emQHResult == Msg_S_C_AckQHOP::emQH_Success, eCEffectType::e_effect_qh,
                    kStrengthenReasons, message.m_emQHResult);
}

}  // namespace

void TellEquipResult(bool done, eCEffectType effect, const EquipReasons& reasons, std::int32_t result) {
    // The result counts from the first reason, and the last text serves for all codes outside the
    // range. With texts 100 to 104, result 2 shows 102, while -1, 4 and 9 show 104.
    const bool known = result >= 0 && result < reasons.last - reasons.first;
    if (!done)
        return MessageTipsLogic::Tip(
            static_cast<eString_client_EnumType>(known ? reasons.first + result : reasons.last));
    if (auto* effects = CenterEffectLogic::GetInstance()) effects->ShowEffect(effect);
}

CQiangHuMgr* CQiangHuMgr::Instance() {
    static CQiangHuMgr s_instance;
    return &s_instance;
}

void CQiangHuMgr::RegisterMessages() {
    // Drops the previous character's levels and totals.
    CharacterChange::Add([] { *Instance() = {}; });
    OnAnswer<&OnLevels>();
    OnAnswer<&OnStrengthened>();
    OnMessage<&OnGreatMaster>();
}

// With a factor of 2, a player of level 30 can reach 60; one of level 60 gets 100, as kLevels caps
// the product of 120.
std::int32_t CQiangHuMgr::HighestLevel(std::int32_t roleLevel) {
    return std::min<std::int32_t>(roleLevel * QiangHuaConfig::Instance()->m_ustCurQHMaxLevFromRoleLev,
                                  kLevels);
}

std::optional<CQiangHuMgr::Cfg> CQiangHuMgr::GetQHCfg(std::int32_t level) {
    if (!CheckQHLev(level)) return std::nullopt;
    const QiangHuaConfig& config = *QiangHuaConfig::Instance();
    const auto times = static_cast<std::uint32_t>(level);
    Cfg cfg;
    // Level 1 costs the base price and each further level one step more: with 500 and a step of
    // 100, level 3 costs 700. Without a base price the cost stays at UINT32_MAX.
    if (config.m_unQHMoney > 0)
        cfg.m_unConsumeMoney = config.m_unQHMoney + config.m_unQHMoneyStep * (times - 1);
    for (std::size_t position = 0; position < kPositions; ++position)
        AnalysisPrtTypeAnValue(config.m_strQHPrt[position], cfg, position);
    // The settings hold the gain of one level, so "Att+10" becomes 30 at level 3. This has to
    // follow the parsing, which writes the plain values.
    for (auto& profession : cfg.m_sParts)
        for (Part& part : profession) part.m_unPrtValue *= times;
    return cfg;
}
// The price of this one level, not the sum up to it. As 0 also stands for an invalid level, check
// the level before taking it for free.
std::uint32_t CQiangHuMgr::GetQHNeedMoney(std::int32_t level) {
    const std::optional<Cfg> cfg = GetQHCfg(level);
    return cfg ? cfg->m_unConsumeMoney : 0;
}

std::optional<CQiangHuMgr::Part> CQiangHuMgr::GetQHCfgPrt(std::int32_t profession, std::int32_t level,
                                                          std::size_t position) {
    const std::optional<Cfg> cfg = GetQHCfg(level);
    if (!cfg || profession < 1 || profession > std::ssize(cfg->m_sParts) || position >= kPositions)
        return std::nullopt;
    // Professions count from 1, the array from 0.
    return cfg->m_sParts[static_cast<std::size_t>(profession - 1)][position];
}
std::optional<CQiangHuMgr::Part> CQiangHuMgr::GetXPositionQHValue(std::int32_t profession,
                                                                  std::size_t position) const {
    // The position is checked before it serves as an index. A stored level outside 1 to 100 gives
    // none through GetQHCfg.
    return position < kPositions ? GetQHCfgPrt(profession, m_info.m_sQHValue[position].m_ustQHLev, position)
                                 : std::nullopt;
}

// Takes the present level and judges the next one; needs a local player. The order decides which
// obstacle is told: lack of money hides a player level that is too low.
eEquipChance CQiangHuMgr::CheckCanQH(std::int32_t level) {
    constexpr std::int32_t kNeverDone = 65535;
    // 65535 marks a position that was never strengthened; as level 0 it is judged by the price of
    // level 1.
    if (level == kNeverDone) level = 0;
    if (!CheckQHLev(level + 1)) return eEquipChance::None;
    if (!CanPay(GetQHNeedMoney(level + 1))) return eEquipChance::Money;
    // Being exactly at the highest level gives Level, since there has to be room for one more.
    return HighestLevel(GameMain::m_GameMainPlayer->GetLevel()) > level ? eEquipChance::Possible
                                                                        : eEquipChance::Level;
}
eEquipChance CQiangHuMgr::CheckXPosition(std::size_t position) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || position >= kPositions) return eEquipChance::None;
    return player->GetLevel() < QiangHuaConfig::Instance()->m_bySysOpenLev
               ? eEquipChance::Closed
               : CheckCanQH(m_info.m_sQHValue[position].m_ustQHLev);
}

EquipPositionChances CQiangHuMgr::GetNowCanQHList() const {
    return CheckAll([this](std::uint8_t position) { return CheckXPosition(position); });
}
// Goes up level by level and stops at the player's limit or at the first level that the money
// doesn't cover. With prices of 500, 600 and 700 and 1200 in hand, the result is two levels for
// 1100.
CQiangHuMgr::Rise CQiangHuMgr::FarthestRise(std::size_t position) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    Rise rise;
    if (!player || position >= kPositions) return rise;
    const std::int32_t highest = HighestLevel(player->GetLevel());
    for (std::int32_t next = m_info.m_sQHValue[position].m_ustQHLev + 1; next <= highest; ++next) {
        // The sum has 64 bits because many 32-bit prices together could overflow.
        const std::uint64_t money = rise.money + GetQHNeedMoney(next);
        // A negative amount counts as 0; converted directly, it would become a huge unsigned
        // number.
        if (money > static_cast<std::uint64_t>(std::max<std::int64_t>(player->GetAllMoney(), 0))) break;
        rise = {rise.levels + 1, money};
    }
    return rise;
}

bool CQiangHuMgr::AnalysisPrtTypeAnValue(std::string_view text, Cfg& cfg, std::size_t position) {
    // The order must match emQHPrtType, because the index found is cast to it: "HP" is 1,
    // emPrtType_HP.
    constexpr std::string_view kNames[] = {"Att", "HP", "Def"};
    if (position >= kPositions) return false;
    const std::vector<std::string_view> parts = ListParts(text);
    // The place in the text decides the profession: the first part is for profession 1, stored at
    // index 0. What was read before an error stays in cfg.
    for (std::size_t i = 0; i < parts.size() && parts[i].find('+') != std::string_view::npos; ++i) {
        if (i == kProfessions) return DebugCustom::LogError("Attribute count > 3."), false;
        const auto part = ListValues<std::string_view, std::uint32_t>(parts[i], '+');
        // A part that can't be read takes the same way out as an unknown name.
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

// Stars count from 1, so level 1 is entry 0 and 0 or 21 gives null. The pointer isn't const, which
// lets callers fill the table in place.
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

// Needs a local player. Money is checked first, then materials, then the level, and the first
// obstacle found is the one returned.
eEquipChance CShengXingMgr::CheckCanSX(std::int32_t level) {
    const Cfg* next = GetSXCfgByLev(level + 1);
    if (!next) return eEquipChance::None;
    if (!CanPay(next->m_unConsumeMoney)) return eEquipChance::Money;
    // 65535 marks an unused slot, which asks for nothing.
    for (const Material& material : next->m_sMaterial)
        if (material.item != 65535 &&
            GameMain::m_GameMainPlayer->GetItemCount(material.item) < material.count)
            return eEquipChance::Material;
    const std::int32_t highest =
        GameMain::m_GameMainPlayer->GetLevel() * QiangHuaConfig::Instance()->m_ustCurQHMaxLevFromRoleLev;
    return highest > next->m_byZFMax ? eEquipChance::Possible : eEquipChance::Level;
}

EquipPositionChances CShengXingMgr::GetNowCanSXList(const SShengXingInfo& info) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Also keeps CheckCanSX from running without a player. Below the opening level the whole list
    // reads None.
    const bool open = player && player->GetLevel() >= QiangHuaConfig::Instance()->m_bySysOpenSXLev;
    return CheckAll([&](std::uint8_t position) {
        return open ? CheckCanSX(info.m_sSXLev[position].m_bySXLev) : eEquipChance::None;
    });
}
