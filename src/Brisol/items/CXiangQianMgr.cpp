/*
 * Keeps what the server has told about the gems in the main hero's equipment and works out which
 * holes can take which gems. Two message handlers replace the stored state and ask for a redraw,
 * two others only pass on the result of an operation. The questions build on each other: first the
 * range, then whether the hole is free, then gem type and level, then what the bag holds, up to
 * one chance per position. All of them read the one instance, which a change of character resets.
 */
#include "Brisol/items/CXiangQianMgr.h"

#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/EquipTexts.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// Stands in ustGemItemID of a hole that is free.
constexpr std::uint16_t kNoGem = 65535;
/// The places of what is worn are below it.
constexpr std::size_t kFirstHole = 100;

const CXQ_HoleCfg* HoleCfg(std::size_t position, std::size_t hole) {
    return XiangQianConfig::Instance()->GetHoleCfg(static_cast<std::uint8_t>(position),
                                                   static_cast<std::uint8_t>(hole));
}

// The message replaces all gems at once. It is stored before the redraw is asked for, so that
// windows find the new state.
void OnGems(const MsgHeader&, const Msg_S_C_Ack_XQInfo& message) {
    CXiangQianMgr::Instance()->XiangQian(message.sXQInfo);
    UIUpdate::NeedUpdateUI();
}

void OnGreatMaster(const MsgHeader&, const Msg_S_C_Tell_GemGreatMasterInfo& message) {
    CXiangQianMgr::Instance()->GemGreatMaster(message.sGemGreatMasterInfo);
    UIUpdate::NeedUpdateUI();
}

// Tells success or the reason against it, and leaves the stored gems as they are; new ones come in
// through OnGems.
void OnGemSet(const MsgHeader&, const Msg_S_C_Ack_XQOP& message) {
    TellEquipResult(message.m_emXqResult == Msg_S_C_Ack_XQOP::emXQ_Success, eCEffectType::e_effect_xq,
                    kGemSetReasons, message.m_emXqResult);
}

void OnCombined(const MsgHeader&, const Msg_S_C_Ack_HeCheng& message) {
    TellEquipResult(message.m_emResualt == Msg_S_C_Ack_HeCheng::emRE_Success, eCEffectType::e_effect_hc,
                    kGemCombineReasons, message.m_emResualt);
}

}  // namespace

CXiangQianMgr* CXiangQianMgr::Instance() {
    static CXiangQianMgr s_instance;
    return &s_instance;
}

void CXiangQianMgr::RegisterMessages() {
    // Assigning an empty manager drops both the gems and the bonus of the last character, while
    // the pointer from Instance stays valid.
    CharacterChange::Add([] { *Instance() = {}; });
    OnAnswer<&OnGems>();
    OnAnswer<&OnGemSet>();
    OnMessage<&OnGreatMaster>();
    OnAnswer<&OnCombined>();
}

// The position follows from the part that this type of item fits; whether the hero has the piece
// on isn't looked at here. An item that is no equipment fails the cast and has no position.
std::optional<std::size_t> CXiangQianMgr::PositionOf(const CItemCommon& item, std::int64_t heroOnlyId) {
    using enum emXiangQian_Member;
    // Indexed by ustCanEquipPart, so the order has to follow enumTovu_Equip. The assertion below
    // only notices a wrong number of entries, not a wrong order.
    constexpr emXiangQian_Member kPositions[] = {emXQMbr_Weapon, emXQMbr_Armour, emXQMbr_Glove,
                                                 emXQMbr_Shoe,   emXQMbr_Cloak,  emXQMbr_Ring};
    static_assert(std::size(kPositions) == static_cast<std::size_t>(enumTovu_Equip::eEquipMax));
    const CHero* hero = heroOnlyId > 0 ? GameHeroMgr::GetInstance()->FindHero(heroOnlyId) : nullptr;
    const auto* equip = dynamic_cast<const CItemEquip*>(&item);
    if (!hero || !hero->IsMainHero() || !equip || equip->ustCanEquipPart >= std::size(kPositions))
        return std::nullopt;
    return static_cast<std::size_t>(kPositions[equip->ustCanEquipPart]);
}

// A sum of zero is left out, so the text is empty when both are.
std::string CXiangQianMgr::PriceText(std::uint32_t money, std::uint32_t silver) {
    std::string text = money > 0 ? LogicCommon::FormatMoneyString(money) : std::string();
    if (silver > 0) text += UICommon::GetString(eString_client_EnumType::eEnumType_WQ_xxYuanBao, silver);
    return text;
}

// Position 2, hole 3 is 100 + 2 * 5 + 3 = 113, and HoleAt(113) gives 2 and 3 back. The range isn't
// checked: hole 5 of position 0 would come out as 105, which is hole 0 of position 1.
std::uint16_t CXiangQianMgr::WhereOf(std::size_t position, std::size_t hole) {
    return static_cast<std::uint16_t>(kFirstHole + position * kHoles + hole);
}
std::optional<std::pair<std::size_t, std::size_t>> CXiangQianMgr::HoleAt(std::uint16_t where) {
    if (where < kFirstHole || !CheckXPosition((where - kFirstHole) / kHoles)) return std::nullopt;
    return std::pair{(where - kFirstHole) / kHoles, (where - kFirstHole) % kHoles};
}

// CheckHole has to come first, as it guards the two array indices. Outside the range both this and
// CheckHoleCanOP_FoldDown are false, so one isn't simply the opposite of the other.
bool CXiangQianMgr::CheckHoleCanOP_XQ(std::size_t position, std::size_t hole) const {
    return CheckHole(position, hole) && m_gems.m_sMember[position].m_sHole[hole].ustGemItemID == kNoGem;
}
bool CXiangQianMgr::CheckHoleCanOP_FoldDown(std::size_t position, std::size_t hole) const {
    return CheckHole(position, hole) && m_gems.m_sMember[position].m_sHole[hole].ustGemItemID != kNoGem;
}

bool CXiangQianMgr::CheckHoleCanOP_XQ_AGem(std::size_t position, std::size_t hole, std::uint16_t gem,
                                           std::int32_t roleLevel) const {
    // This also makes sure of the range before HoleCfg narrows both numbers to a byte.
    if (!CheckHoleCanOP_XQ(position, hole)) return false;
    const CXQ_HoleCfg* cfg = HoleCfg(position, hole);
    const CXQ_GemCfg* kind = XiangQianConfig::Instance()->GetGemCfgByItemID(gem);
    return cfg && kind && roleLevel >= cfg->m_byOpenLevel && kind->m_byGemTypeID == cfg->m_byXGemTypeID;
}

// The IDs of one gem type follow each other by level: with a start ID of 200, gem 203 is of level
// 4.
std::int32_t CXiangQianMgr::LevelOf(std::uint16_t gem) {
    const CXQ_GemCfg* kind = XiangQianConfig::Instance()->GetGemCfgByItemID(gem);
    return kind ? gem - kind->m_ustGemStartID + 1 : 0;
}
bool CXiangQianMgr::CheckCOFGem(std::uint16_t gem) {
    const CXQ_GemLevelCfg* level = XiangQianConfig::Instance()->GetGemLevelCfg(LevelOf(gem));
    return level && level->m_byCOFNeedLastLevGemCount != 0;
}

// Passes over a free hole when the config has no gem of its type. Neither the player's level nor
// the bag matters here.
const CXQ_HoleCfg* CXiangQianMgr::GetHoldCfg(std::size_t position) const {
    for (std::size_t hole = 0; hole < kHoles; ++hole) {
        const CXQ_HoleCfg* cfg = CheckHoleCanOP_XQ(position, hole) ? HoleCfg(position, hole) : nullptr;
        if (cfg && XiangQianConfig::Instance()->GetGemCfgByGemType(cfg->m_byXGemTypeID)) return cfg;
    }
    return nullptr;
}

std::vector<std::uint16_t> CXiangQianMgr::GetGemDisplayAreaList(std::uint16_t first, std::uint16_t last) {
    std::vector<std::uint16_t> found;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // The counter is wider than the IDs: a 16-bit one would wrap to 0 after 65535 and never get
    // past a last ID of that value.
    for (std::int32_t gem = first; player && gem <= last; ++gem)
        if (player->GetItemCount(gem) > 0) found.push_back(static_cast<std::uint16_t>(gem));
    return found;
}

std::vector<std::uint16_t> CXiangQianMgr::GetGemsFor(std::size_t position, std::size_t hole) const {
    const CXQ_HoleCfg* cfg = HoleCfg(position, hole);
    const CXQ_GemCfg* kind =
        cfg ? XiangQianConfig::Instance()->GetGemCfgByGemType(cfg->m_byXGemTypeID) : nullptr;
    if (!kind) return {};
    const std::uint16_t first = kind->m_ustGemStartID;
    // One ID per level: from 200 on, ten levels would be 200 to 209. The bag is asked in that
    // order, which puts the lowest gem first.
    std::vector<std::uint16_t> gems =
        GetGemDisplayAreaList(first, static_cast<std::uint16_t>(first + XiangQianConfig::kGemLevels - 1));
    // A hole that is taken or out of range loses all its gems here. The player can be used without
    // a check, since the list is empty when there is none and the test isn't called.
    std::erase_if(gems, [&](std::uint16_t gem) {
        return !CheckHoleCanOP_XQ_AGem(position, hole, gem, GameMain::m_GameMainPlayer->GetLevel());
    });
    return gems;
}

eEquipChance CXiangQianMgr::CheckXPositionNeedGemExistInPack(std::size_t position) const {
    for (std::size_t hole = 0; hole < kHoles; ++hole)
        if (!GetGemsFor(position, hole).empty()) return eEquipChance::Possible;
    return eEquipChance::None;
}

// Every position gets an entry, in ascending order, also those without a chance.
EquipPositionChances CXiangQianMgr::GetNowCanXQPList() const {
    EquipPositionChances chances;
    for (std::uint8_t position = 0; CheckXPosition(position); ++position)
        chances.push_back({position, CheckXPositionNeedGemExistInPack(position)});
    return chances;
}
