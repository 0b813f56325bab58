/*
 * Takes the server's messages about heroes into the client's records and sends the hero requests
 * that need a check first. A request looks up the hero, tests what can be known locally and
 * returns false if it sends nothing; the records change when an answer comes, not when the request
 * goes out. The handlers find the hero by its id, store the new data in GameHeroMgr or in the
 * player's record, and then mark the windows for a refresh. Refusals become tips, with a general
 * failure text for results that have none of their own.
 */
#include "Brisol/roster/WQ_HeroDataNet.h"

#include <set>

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/items/HeroEquips.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/BattleSpeed.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/WQ_Profile_DanYaoLogic.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_NoPill{1520}, kText_Healthy{1521};

GameHeroMgr& Heroes() {
    return *GameHeroMgr::GetInstance();
}

// Needs the values from before the update, since the hero already holds the new ones. The level
// tip is for any hero, the power tip just for one in the fight state.
void TellChange(const CHero& hero, std::int32_t oldLevel, std::uint32_t oldFight) {
    if (hero.GetLevel() > oldLevel)
        MessageTipsLogic::TipAfterFight(UICommon::GetString(eEnumType_WQ_HeroLevelUp_Tips,
                                                            UICommon::QualityColorString(hero.GetQuality()),
                                                            LogicCommon::GetHeroName(hero), hero.GetLevel()));
    const std::uint32_t fight = hero.GetFight();
    if (!hero.IsState(eHeroState::eHS_Fight) || fight == oldFight) return;
    MessageTipsLogic::TipAfterFight(
        fight > oldFight ? UICommon::GetString(eEnumType_WQ_Fight_CalculateFighting_1, fight - oldFight)
                         : UICommon::GetString(eEnumType_WQ_Fight_CalculateFighting_2, oldFight - fight));
}

void ReportLevel(const CHero& hero) {
    DebugCustom::Log("Umeng PlayerLv " + std::to_string(hero.GetLevel()));
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        DataAnalyst::GAOnGameEventAttribute(
            "PlayerLv", {{"LV", std::to_string(hero.GetLevel())},
                         {"Name", player->GetPlayersName()},
                         {"Account", std::to_string(LoginSession::GetInstance()->AccountID())}});
}

// Checks and tells, but takes nothing from the bag. Call it last among the conditions, or the
// player hears of a missing pill when something else stopped the request.
bool HasPill(std::uint16_t itemId) {
    if (UICommon::GetItemCount(itemId) > 0) return true;
    MessageTipsLogic::Tip(UICommon::GetString(kText_NoPill, itemId));
    return false;
}

/// The hero's record after a step at its meridians, or why there was none: the tip of each result, from 1 on.
void TakeMeridians(std::int32_t result, const TOVUHeroInfo& info,
                   std::span<const eString_client_EnumType> refusals) {
    // Result 1 picks the first refusal, so a list of nine covers 1 to 9, and 10 or a negative
    // result gets the general text. Success without a hero id also ends there, because there is no
    // record to store.
    if (result == 0 && info.nOnlyHeroID > 0)
        Heroes().UpdataHero(info);
    else
        MessageTipsLogic::Tip(result > 0 && result <= std::ssize(refusals) ? refusals[result - 1]
                                                                           : eEnumType_Fail);
    UIUpdate::NeedUpdateUI();
}

}  // namespace

void WQ_HeroDataNet::RegisterMessages() {
    // Heroes of the last character must not stay behind, as the handlers below look them up by id
    // alone.
    CharacterChange::Add([] { Heroes().ClearAll(); });
    OnAnswer<&WQ_HeroDataNet::OnHeroes>();
    OnAnswer<&WQ_HeroDataNet::OnHero>();
    OnAnswer<&WQ_HeroDataNet::OnSquad>();
    OnAnswer<&WQ_HeroDataNet::OnDissolve>();
    OnAnswer<&WQ_HeroDataNet::OnGrasp>();
    OnAnswer<&WQ_HeroDataNet::OnPractice>();
    OnAnswer<&WQ_HeroDataNet::OnBreach>();
    OnAnswer<&WQ_HeroDataNet::OnRefine>();
    OnAnswer<&WQ_HeroDataNet::OnManuals>();
    OnAnswer<&WQ_HeroDataNet::OnSkills>();
    OnAnswer<&WQ_HeroDataNet::OnNewSkill>();
    OnAnswer<&WQ_HeroDataNet::OnManualsInUse>();
    OnAnswer<&WQ_HeroDataNet::OnBreachTime>();
    OnAnswer<&WQ_HeroDataNet::OnHeadIcon>();
    OnAnswer<&WQ_HeroDataNet::OnPills>();
    OnAnswer<&WQ_HeroDataNet::OnPillsOfOne>();
}

bool WQ_HeroDataNet::Send_C_S_Hero_ResetBit(std::int64_t heroOnlyId) {
    constexpr std::int32_t kFreeUntil = 30;
    constexpr std::uint16_t kResetItem = 60053;
    const CHero* hero = HeroForRequest("Send_C_S_Hero_ResetBit", heroOnlyId);
    if (!hero) return false;
    // At level 30 the request goes out without the item; at 31 one must be in the bag. The count
    // is just checked here, not reduced.
    if (hero->GetLevel() > kFreeUntil && UICommon::GetItemCount(kResetItem) < 1) {
        MessageTipsLogic::Tip(eEnumType_WQ_RestPointNeedItem);
        return false;
    }
    Send(Msg_C_S_Req_Tovu_Hero_ResetBit{heroOnlyId});
    return true;
}

bool WQ_HeroDataNet::Send_C_S_Hero_Medicine_HealthState(std::int64_t heroOnlyId, std::uint16_t itemId) {
    constexpr std::uint16_t kHealthy = 100;
    const CHero* hero = HeroForRequest("Send_C_S_Hero_Medicine_HealthState", heroOnlyId);
    // Health comes before the pill, so a hero at 100 gets the text about health even when the bag
    // is empty. At 99 the check goes on to the pill.
    if (hero && hero->GetHealth() >= kHealthy) {
        MessageTipsLogic::Tip(kText_Healthy);
        return false;
    }
    if (!hero || !HasPill(itemId)) return false;
    Send(Msg_C_S_Req_Tovu_Hero_Medicine_HealthState{heroOnlyId, itemId});
    return true;
}

bool WQ_HeroDataNet::Send_C_S_Hero_Medicine_Exp(std::int64_t heroOnlyId, std::uint16_t itemId) {
    // An unknown hero ends the test before HasPill, so no pill tip appears for it.
    if (!HeroForRequest("Msg_C_S_Req_Tovu_Hero_Medicine_Exp", heroOnlyId) || !HasPill(itemId)) return false;
    Send(Msg_C_S_Req_Tovu_Hero_Medicine_Exp{heroOnlyId, itemId});
    return true;
}

bool WQ_HeroDataNet::Send_C_S_Hero_Miji_Queue(std::int64_t heroOnlyId,
                                              std::span<const std::uint16_t> skills) {
    constexpr std::int32_t kOrdinary = 0;
    const CHero* hero = HeroForRequest("Send_C_S_Hero_Skill_Queue", heroOnlyId);
    if (!hero) return false;
    const std::vector<std::uint16_t> now = WQ_SkillTool::FilterShowSkillsOnlySkillID(*hero, kOrdinary);
    // The caller must hand over exactly the ordinary skills the hero has now, in a different
    // order. The same order needs no request, and a missing, extra or foreign skill is refused;
    // both return false without a tip.
    if (std::equal(now.begin(), now.end(), skills.begin(), skills.end()) ||
        !std::is_permutation(now.begin(), now.end(), skills.begin(), skills.end()))
        return false;
    Msg_C_S_Req_Tovu_Miji_Queue request{heroOnlyId};
    std::size_t place = 0, next = 0;
    // Walks the full list and swaps in the new order where an ordinary skill stands. With 5, 8, 6
    // in the full list, 8 not ordinary, and 6, 5 wanted, the request gets 6, 8, 5. This relies on
    // both filter calls giving the same ordinary skills, as next isn't checked against the end of
    // skills.
    for (const std::uint16_t id : WQ_SkillTool::FilterShowSkillsOnlySkillID(*hero))
        request.lstSkillID[place++] =
            std::find(now.begin(), now.end(), id) == now.end() ? id : skills[next++];
    // Looks at the filled part only, so unused entries at the end don't count as duplicates.
    const auto sent = std::span(request.lstSkillID).first(place);
    if (std::set(sent.begin(), sent.end()).size() < place) {
        DebugCustom::LogError(
            "SendMessage Fail. [Msg_C_S_Req_Tovu_Hero_Skill_Queue] lstSkillID 有重复的技能ID");
        return false;
    }
    Send(request);
    return true;
}

bool WQ_HeroDataNet::Send_C_S_Hero_Miji_Breach(std::int64_t heroOnlyId, std::uint16_t manualId) {
    // The hero is all that is checked here; whether the manual can go up is left to the server's
    // answer.
    if (!HeroForRequest("Send_C_S_Hero_Skill_Breach", heroOnlyId)) return false;
    Send(Msg_C_S_Req_Tovu_Miji_Breach{heroOnlyId, manualId});
    return true;
}

void WQ_HeroDataNet::OnHeroes(const MsgHeader&, const Msg_S_C_Ack_Tovu_HeroData& message) {
    // The heroes have to be stored before the pill data is asked for, because OnPills drops
    // entries whose hero it can't find.
    Heroes().SetHeroes(message.lstHeroData);
    BattleSpeed::FirstHeroFightSpeed();
    // Id 0 stands for the answer about the whole list; OnHero passes the id of its one hero.
    HeroEquips::Answered(0);
    Send(Msg_C_S_Req_Tovu_Hero_ItemUseInfo{});  // of all heroes
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnHero(const MsgHeader&, const Msg_S_C_Ack_Tovu_HeroData_Single& message) {
    const std::int64_t id = message.info.nOnlyHeroID;
    if (id < 1) return;
    const CHero* old = Heroes().Held(id);
    // Read before UpdataHero, which may write into the very object that old points to. A hero not
    // held yet starts from 0.
    const std::int32_t oldLevel = old ? old->GetLevel() : 0;
    const std::uint32_t oldFight = old ? old->GetFight() : 0;
    const CHero& hero = Heroes().UpdataHero(message.info);
    HeroEquips::Answered(id);
    // A new hero has nothing to compare with, so its arrival brings no tip about level or power.
    if (old) TellChange(hero, oldLevel, oldFight);
    // Also true for a main hero seen for the first time, as its old level counts as 0: arriving at
    // level 1 is reported.
    if (&hero == Heroes().GetMainHero() && hero.GetLevel() > oldLevel) ReportLevel(hero);
    Send(Msg_C_S_Req_Tovu_Hero_ItemUseInfo{.lnHeroOnlyID = id});
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnSquad(const MsgHeader&, const Msg_S_C_Ack_Tovu_HeroData_Battle& message) {
    Heroes().UpDataHeroBattle(message.nOnlyHeroID);
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnDissolve(const MsgHeader&, const Msg_S_C_Ack_Tovu_Dissolve_Hero& message) {
    if (message.ustResult == Msg_S_C_Ack_Tovu_Dissolve_Hero::e_Succeed) {
        Heroes().DelHero(message.dwDelHeroOnlyID);
        return UIUpdate::NeedUpdateUI();
    }
    // Result 2 has the first text.
    const std::int32_t text =
        static_cast<std::int32_t>(eEnumType_WQ_Home_DissolvHero_Condition_Err1) + message.ustResult - 2;
    // The texts Err1 to Err9 must have consecutive numbers. Result 2 gives Err1 and 10 gives Err9;
    // anything outside falls back to the general text instead of showing an unrelated one.
    const bool known = text >= static_cast<std::int32_t>(eEnumType_WQ_Home_DissolvHero_Condition_Err1) &&
                       text <= static_cast<std::int32_t>(eEnumType_WQ_Home_DissolvHero_Condition_Err9);
    MessageTipsLogic::Tip(
        CString_clientTable::GetString(known ? static_cast<eString_client_EnumType>(text) : eEnumType_Fail));
}

void WQ_HeroDataNet::OnGrasp(const MsgHeader&, const Msg_S_C_Ack_Tovu_JingMai_Grasp& message) {
    // Position matters: result 1 reads the first entry, result 12 the last. Several results share
    // a text, so repeated entries must stay, or all later ones would shift.
    static constexpr eString_client_EnumType kRefusals[] = {
        eEnumType_Fail,
        eEnumType_WQ_Vein_Learn_Condition_Err2,
        eEnumType_WQ_Vein_Learn_Condition_Err1,
        eEnumType_Fail,
        eEnumType_WQ_Vein_Learn_Condition_Err1,
        eEnumType_WQ_Vein_Learn_Condition_Err4,
        eEnumType_WQ_Vein_Learn_Condition_Err4,
        eEnumType_WQ_Vein_Learn_Condition_Err3,
        eEnumType_WQ_Vein_Learn_Condition_Err5,
        eEnumType_WQ_Vein_Learn_Condition_Err6,
        eEnumType_WQ_Vein_Learn_Condition_Err7,
        eEnumType_WQ_Vein_Learn_Condition_Err7,
    };
    TakeMeridians(message.m_emResualt, message.info, kRefusals);
}

void WQ_HeroDataNet::OnPractice(const MsgHeader&, const Msg_S_C_Ack_Tovu_JingMai_Practice& message) {
    // Read by position like the list in OnGrasp, but with its own numbering: result 4 gives the
    // first XueWei text here and the general one there.
    static constexpr eString_client_EnumType kRefusals[] = {
        eEnumType_Fail,
        eEnumType_WQ_Vein_Learn_Condition_Err2,
        eEnumType_WQ_Vein_Learn_Condition_Err1,
        eEnumType_WQ_XueWei_Learn_Condition_Err1,
        eEnumType_WQ_XueWei_Learn_Condition_Err2,
        eEnumType_WQ_XueWei_Learn_Condition_Err3,
        eEnumType_WQ_XueWei_Learn_Condition_Err4,
        eEnumType_WQ_XueWei_Learn_Condition_Err5,
        eEnumType_WQ_XueWei_Learn_Condition_Err4,
    };
    TakeMeridians(message.m_emResualt, message.info, kRefusals);
    // Asked after the hero's record was stored, so the window checks for its effect against the
    // new state. It may not exist, and then nothing plays.
    auto* window = WQ_Profile_VeinAcupointLogic::GetInstance();
    if (message.m_emResualt == Msg_S_C_Ack_Tovu_JingMai_Practice::emRE_Success && window)
        window->CheckNeedPlayEffect();
}

void WQ_HeroDataNet::OnBreach(const MsgHeader&, const Msg_S_C_Ack_Tovu_JingMai_Breach& message) {
    // With no refusals listed, each failure gets the general text.
    TakeMeridians(message.m_emResualt, message.info, {});
}

void WQ_HeroDataNet::OnRefine(const MsgHeader&, const Msg_S_C_Ack_Tovu_Equip_Refine& message) {
    CHero* hero = Heroes().FindHero(message.dwHeroOnlyID);
    if (message.m_emResualt != Msg_S_C_Ack_Tovu_Equip_Refine::emRE_Success)
        MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_Fail));
    else if (hero)
        for (SCharItem& item : hero->m_HeroInfo.vEquip)
            if (!item.IsNull() && item.itembaseinfo.nOnlyInt == message.item.itembaseinfo.nOnlyInt)
                item = message.item;
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnManuals(const MsgHeader&, const Msg_S_C_Tell_Tovu_Unlock_Miji& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    if (GameLogicManager::GetInstance()->ModuleCfg().MijiUnlockShare())
        for (const std::uint8_t id : message.cMartialCheats) {
            // Tips come before the new list is stored, so Miji_IsActivated is asked while the
            // player's record still holds the old one. Storing first could make each new manual
            // look already known. Id 0 is an empty entry.
            const CMartialCheatsPair* manual =
                id == 0 || WQ_SkillTool::Miji_IsActivated(id)
                    ? nullptr
                    : CMartialCheatsTable::Instance()->GetMartialCheatsPair(id);
            if (manual && CItemDetail::GetTheItemDetail()->GetItemByID(manual->m_nItemId))
                MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_Skill_UnlockMiji,
                                                          LogicCommon::GetItemColorName(manual->m_nItemId)));
        }
    // Stored whether or not the tips are switched on.
    player->Features().cMartialCheats = message.cMartialCheats;
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_GeneralItemTipsBox, false);
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnSkills(const MsgHeader&, const Msg_S_C_Tell_Tovu_Hero_MijiSkillData& message) {
    // Replaces the whole skill list, so a skill missing from the message is gone from the hero.
    if (CHero* hero = Heroes().FindHero(message.dwOnlyHeroID))
        hero->m_HeroInfo.vCharSkill = message.skillDatas;
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnNewSkill(const MsgHeader&, const Msg_S_C_Tell_Tovu_Hero_LearnNewSkill& message) {
    // Only tells the player; the skill itself isn't added to the hero here, so no refresh is asked
    // for. The name shown is that of the item linked to the skill, and without a table row there
    // is no tip.
    const CItemSkill* skill = CItemDetail::GetTheItemDetail()->GetSkillByID(message.ustSkillID);
    if (Heroes().FindHero(message.dwOnlyHeroID) && skill)
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_Skill_LearnNewSkill,
                                                  LogicCommon::GetItemColorName(skill->ustItemID)));
}

void WQ_HeroDataNet::OnManualsInUse(const MsgHeader&, const Msg_S_C_Ack_Tovu_JifaMiji& message) {
    // Answers for a hero that isn't held are dropped, though windows are still refreshed.
    if (CHero* hero = Heroes().FindHero(message.dwOnlyHeroID))
        hero->m_HeroInfo.ustJifaMijiID = message.ustJifaMijiID;
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnBreachTime(const MsgHeader&, const Msg_S_C_Ack_Tovu_HeroBreachTime& message) {
    if (CHero* hero = HeroOfAnswer("Msg_S_C_Ack_Tovu_HeroBreachTime", message.dwOnlyHeroID)) {
        // Manual and start time belong together and are set in one go, so no window can draw the
        // new manual with the old time.
        hero->m_HeroInfo.ustBreachMiJiID = message.ustMiJiID;
        hero->m_HeroInfo.lnBreachStartTime = message.dwBreachStartTime;
    }
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnHeadIcon(const MsgHeader&, const Msg_S_C_Ack_Tovu_Change_HeadIcon& message) {
    if (message.m_emResualt != Msg_S_C_Ack_Tovu_Change_HeadIcon::emRE_Success)
        MessageTipsLogic::Tip(eEnumType_Fail);
    else if (GameMain::m_GameMainPlayer)
        GameMain::m_GameMainPlayer->Record().baseinfo.aptotic.ucHeadPic = message.ucHeroId;
    UIUpdate::NeedUpdateUI();
}

void WQ_HeroDataNet::OnPills(const MsgHeader&, const MSG_S_C_Tell_Tovu_Hero_ItemUseInfo& message) {
    // Two parallel lists: entry i of the second belongs to the hero at i in the first, so it must
    // be at least as long. Ids of 0 or less are skipped as unfilled.
    for (std::size_t i = 0; i < message.lntHeroOnlyID.size(); ++i)
        if (CHero* hero =
                message.lntHeroOnlyID[i] > 0 ? Heroes().FindHero(message.lntHeroOnlyID[i]) : nullptr)
            hero->m_HeroItemUseInfo = message.lstHeroItemUseInfo[i];
    UIUpdate::NeedUpdateUI();
}
void WQ_HeroDataNet::OnPillsOfOne(const MsgHeader&,
                                  const MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo& message) {
    if (CHero* hero = Heroes().FindHero(message.lnHeroOnlyID))
        hero->m_HeroItemUseInfo = message.HeroItemUseInfo;
    // The pill window gets a call of its own besides the general refresh. It comes after the new
    // data is stored, so the selection is drawn from current numbers.
    if (auto* pills = WQ_Profile_DanYaoLogic::GetInstance()) pills->RefUseItemSelectUI();
    UIUpdate::NeedUpdateUI();
}
