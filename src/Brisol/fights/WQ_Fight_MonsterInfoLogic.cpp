/*
 * Runs a meeting with monsters on the map, from coming near them to fighting or fleeing. Meet
 * notes the monster in BattleState::MetMonster, starts a countdown and asks the server;
 * OnFightFront takes the answer and either flees, fights at once or queues the window, which
 * Refresh then fills. A MetMonster of 0 means that nobody is met, and the handlers check it
 * because the player may leave while an answer is on its way. End clears that state and is shared
 * by leaving, escaping, a late answer and a change of character.
 */
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/SquadFaces.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/MapPoints.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/io/Preferences.h"

using enum eString_client_EnumType;

namespace {

const CMonsterPair* FindMonster(std::int32_t id) {
    return CMonsterTable::Instance()->Find(id);
}
// Uses the same message as Meet, but with the last field true. It reads the map id from the
// player, so callers must have checked that there is one.
void Flee() {
    constexpr std::int32_t kAnyPoint = 1;
    Send(Msg_C_S_Req_Tovu_FightFront{GameMain::m_GameMainPlayer->GetMapID(), kAnyPoint, true});
}
// The level itself is enough: with a limit of 20, a hero of level 20 may and one of 19 may not.
// Without a main hero the answer is no.
bool MayFightByItself() {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    return hero && hero->GetLevel() >= SystemCommon::Instance()->m_AutoIntoBattle_ShowLevel;
}
// The character's id is part of the key, so characters on one device keep separate settings; id 42
// gives "AutoIntoBattle_42".
std::string AutoKey() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return "AutoIntoBattle_" + std::to_string(player ? player->GetDBid() : 0);
}

}  // namespace

void WQ_Fight_MonsterInfoLogic::RegisterMessages() {
    OnAnswer<&WQ_Fight_MonsterInfoLogic::OnFightFront>();
}

void WQ_Fight_MonsterInfoLogic::InitData() {
    using Self = WQ_Fight_MonsterInfoLogic;
    BindClick(GetUI()->GetButton_OKObject(), &Self::Button_OKOnButtonClick);
    BindClick(GetUI()->GetButton_EscapeObject(), &Self::Button_EscapeOnButtonClick);
    BindClick(GetUI()->GetButton_AutoIntoBattleObject(), &Self::Button_AutoIntoBattleOnButtonClick);
}

void WQ_Fight_MonsterInfoLogic::Meet(std::int64_t uid, std::int32_t nPointIndex) {
    constexpr double kLongestAnswer = 5;
    if (GetUid() != 0 || !GameMain::m_GameMainPlayer) return;
    // Must be set before the answer comes, since OnFightFront takes 0 to mean that the player has
    // already left.
    BattleState::MetMonster = uid;
    m_wait = kLongestAnswer;
    Send(Msg_C_S_Req_Tovu_FightFront{GameMain::m_GameMainPlayer->GetMapID(), nPointIndex, false});
}

void WQ_Fight_MonsterInfoLogic::Forget(std::int64_t uid) {
    // The comparison keeps a late call about an earlier monster from ending the meeting with the
    // present one.
    if (GetUid() == uid) End();
}

// The monster list and the ids stay as they were; the next answer overwrites them.
void WQ_Fight_MonsterInfoLogic::End() {
    BattleState::MetMonster = 0;
    m_wait = 0;
    WindowTurns::Close(*this);
}

void WQ_Fight_MonsterInfoLogic::UpdateUI(const FrameTime& time) {
    // The first test keeps an idle countdown at 0 from running below it and calling End on each
    // frame. With 0.01 seconds left and a frame of 0.02, the result is -0.01 and the meeting ends,
    // once, because End sets the countdown back to 0.
    if (m_wait > 0 && (m_wait -= time.realDelta) <= 0) End();
}

void WQ_Fight_MonsterInfoLogic::OnFightFront(const MsgHeader&, const Msg_S_C_Ack_Tovu_FightFront& message) {
    WQ_Fight_MonsterInfoLogic* window = GetInstance();
    const WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    if (!window || !GameMain::m_GameMainPlayer) return;
    // The answer is here, so the countdown must stop, or UpdateUI would end the meeting while the
    // player is still reading.
    window->m_wait = 0;
    const bool hasLeft = GetUid() == 0;
    if (hasLeft || !tabs || tabs->CurShowType() != WQ_GameMainLogic::EShowType::eType_Fight) {
        // Only a player who still stands before the monsters is stopped; one who has left is
        // already on the way elsewhere.
        if (CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body(); body && !hasLeft) body->ForceToStop();
        return Flee();
    }
    // End does not empty the list, so the monsters of the last meeting would otherwise be mixed
    // with these.
    window->m_monsters.clear();
    for (const std::int32_t monster : message.nMonster)
        if (monster > 0) window->m_monsters.push_back(monster);
    // Has to come before the next line, which falls back on the first monster, and before Refresh,
    // which subtracts one from the unsigned size.
    if (window->m_monsters.empty()) return window->End();
    window->m_nMainMonsterID = message.nMainMonsterID > 0 ? message.nMainMonsterID : window->m_monsters[0];
    window->m_nMonsterHardLv = message.nMonsterHardLv;
    window->m_nElementID = message.nElementID;
    // Whom one hears of in the story one wants to see, and only here the switch can be turned off.
    const CMonsterPair* leader = FindMonster(window->m_nMainMonsterID);
    // A leader that the table does not know counts as no boss, so the automatic fight goes ahead.
    const bool isMaster = leader && leader->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss;
    if (LogicCommon::m_bAutoGoIntoBattle && !isMaster) return window->Button_OKOnButtonClick(nullptr);
    WindowTurns::Open(*window, [window] { window->SetVisible(GetUid() != 0); });  // it may have gone
}

void WQ_Fight_MonsterInfoLogic::Refresh() {
    const CMonsterPair* leader = FindMonster(m_nMainMonsterID);
    if (!GetUI() || !leader) return;
    const std::string& name = leader->m_strMonsterName;
    // A name such as "Guard\nWolf" is shown as "Wolf"; a name without a line break is shown whole.
    const std::size_t title = name.find('\n');  // above the name
    SetText(GetUI()->GetLabel_MonsterNameObject(),
            title == std::string::npos ? name : name.substr(title + 1));
    SetText(GetUI()->GetLabel_MonsterInfoObject(), leader->m_strDesc);
    std::int64_t power = 0;
    constexpr float kApart = 116;
    // Centres the row around 0. Three monsters start at -116 * 2 / 2 = -116 and stand at -116, 0
    // and 116; a single one stands at 0.
    float x = -kApart * static_cast<float>(m_monsters.size() - 1) / 2;
    // Goes through all five pictures even when fewer monsters came, so that those left over from a
    // larger group are hidden. Only the first five monsters are shown and counted in the power.
    for (int place = 1; place <= 5; ++place) {
        const auto index = static_cast<std::size_t>(place - 1);
        const CMonsterPair* monster = index < m_monsters.size() ? FindMonster(m_monsters[index]) : nullptr;
        if (Sprite* picture = GetUI()->GetHeroBattle_icon_Object(place)) {
            IconAtlasLogic::SetSpriteInfo(picture, monster ? monster->m_strIconId : "",
                                          eAtlasShowType::eShowType_Hero);
            picture->Owner()->SetActive(monster);
            const Vec3 at = picture->Owner()->Position();
            picture->Owner()->SetPosition({x, at.y, at.z});
            x += kApart;
        }
        if (monster) power += monster->m_nInitialPower;
    }
    SetText(GetUI()->GetLabel_BattleNumObject(), std::to_string(power));
    ShowStrength(GetUI()->GetLabel_BattleNumObject(), power);

    const CSceneMapPointPair* place = CSceneMapPointTable::Instance()->Find(m_nMonsterHardLv);
    // The level of the map point goes before that of the leader, which serves only when the table
    // has no such row. Without the row there are no drops to list either.
    SetText(GetUI()->GetLabel_NeedLvObject(), std::to_string(place ? place->m_nLevel : leader->m_nLevel));
    const std::vector<std::int32_t> items = place ? place->m_lstDropInfo : std::vector<std::int32_t>();
    FillList<FightRewardItemCtrl>(
        GetUI()->GetGrid_HeroListObject(), GetUI()->GetFightRewardItemObject(), items.size(),
        [this](FightRewardItemCtrl& cell) { BindClick(&cell, &WQ_Fight_MonsterInfoLogic::OnItem); },
        [&items](FightRewardItemCtrl& cell, std::size_t i) {
            // The cell carries its item id, because OnItem gets nothing but the cell that was
            // clicked.
            cell.m_usItemID = static_cast<std::uint16_t>(items[i]);
            UICommon::SetItemBaseIcon(cell.GetItemBaseIconObject(), items[i]);
        });
    RefreshAutoIntoBattle();
}

void WQ_Fight_MonsterInfoLogic::OnItem(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectRewardItemClick");
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(cell->Get<FightRewardItemCtrl>()->m_usItemID);
}

// Also called by OnFightFront with a null button when fights start by themselves, so the argument
// must stay unused. The window is hidden first, whatever the checks below decide.
void WQ_Fight_MonsterInfoLogic::Button_OKOnButtonClick(SceneObject*) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    SetVisible(false);
    if (!player) return;
    if (GetUid() == 0) return MessageTipsLogic::Tip(eEnumType_WQ_ZhanDouFanWei);
    if (player->IsDisgustingPlayer()) return;
    if (CMainRolePlayer* body = player->Body()) body->Walk().Stop();
    // Monsters on the map are named by the second argument, with 0 as the third; the tower window
    // does it the other way round.
    MainBattleData::GetInstance()->SendMainBattle(player->GetMapID(), m_nElementID, 0);
    MapPoints::Instance()->SetMapPointID(m_nElementID, GetUid());
}

void WQ_Fight_MonsterInfoLogic::Button_EscapeOnButtonClick(SceneObject*) {
    // The meeting ends even without a player, while Flee needs one.
    End();
    if (GameMain::m_GameMainPlayer) Flee();
}

void WQ_Fight_MonsterInfoLogic::Button_AutoIntoBattleOnButtonClick(SceneObject*) {
    if (!MayFightByItself()) return;
    // Switching off takes effect at once; only switching on is asked about.
    if (LogicCommon::m_bAutoGoIntoBattle) {
        SetAutoIntoBattle(false);
        return RefreshAutoIntoBattle();
    }
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_Fight_MonsterInfo_Ask_AutoIntoBattle),
        [this](bool bYes) {
            SetAutoIntoBattle(bYes);
            // Needed after a no as well, so that the mark shows the stored value whatever the
            // click did to it.
            RefreshAutoIntoBattle();
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_Fight_MonsterInfoLogic::SetAutoIntoBattle(bool bOn) {
    // std::exchange sets the new value and returns the old one, so the preferences are written
    // only on a real change.
    if (std::exchange(LogicCommon::m_bAutoGoIntoBattle, bOn) != bOn)
        Preferences::Get().SetInt(AutoKey(), bOn);
}
void WQ_Fight_MonsterInfoLogic::RecallAutoIntoBattle() {
    // The key depends on the current character, so the player must be set before this is called;
    // otherwise the key ending in 0 is read.
    LogicCommon::m_bAutoGoIntoBattle = Preferences::Get().GetInt(AutoKey()) != 0;
}

void WQ_Fight_MonsterInfoLogic::RefreshAutoIntoBattle() {
    if (Button* button = GetUI()->GetButton_AutoIntoBattleObject())
        button->Owner()->SetActive(MayFightByItself());
    if (Toggle* mark = GetUI()->GetToggle_AutoIntoBattleObject())
        mark->SetValue(LogicCommon::m_bAutoGoIntoBattle);
}
