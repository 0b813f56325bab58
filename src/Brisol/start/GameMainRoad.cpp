// What the game's state sets going: the ways into the world and out of it, and what runs in each frame.
#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/fights/HeroBattleData.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/Tovu_YaBiaoDataMgr.h"
#include "Brisol/home/CraftJob.h"
#include "Brisol/home/HeroPractice.h"
#include "Brisol/home/MailMgr.h"
#include "Brisol/login/BindAccountLogic.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/UmengApp.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/state/GameSlowMgr.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CAutoFindPath.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/GameSkillMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/PhotoStage.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/PreLoad.h"
#include "Brisol/world/ReputeListMgr.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

/// After a lost connection the server no longer knows what the player was about in these.
void ReLoginClearUI() {
    // Windows that FindLogic doesn't know are passed over, so it doesn't matter which of them were
    // ever opened.
    for (const eAllUIs type :
         {eUI_WQ_Fight_MonsterInfo, eUI_WQ_NpcCollect, eUI_WQ_GeneralItemTipsBox, eUI_WQ_Profile_SkillLevelUp,
          eUI_WQ_Profile_SkillInfo, eUI_WQ_NpcChatDialog, eUI_WQ_GameMain_Task, eUI_WQ_Common_EquipUpgrade})
        if (Logic* window = FindLogic(type)) WindowTurns::Close(*window);
    MainBattleData::MetMonster = 0;
}

void LearnSkills(const LocalPlayer& player) {
    std::vector<SkillElement> skills;
    // Skills that the client's table doesn't know are left out. The manager gets the whole list at
    // once, not one skill at a time.
    for (const SCharSkill& skill : player.Record().otherdataclient_1.skills.skill)
        if (CClientSkillTable::Instance()->GetSkillInfo(skill.ustSkillID))
            skills.push_back(SkillElement::Of(skill));
    GameSkillMgr::GetInstance()->UpdateSkills(skills);
}

}  // namespace

GameMain::GameMain() : Singleton(true) {}
GameMain::~GameMain() = default;

void GameMain::SwitchGameState(eGameState state) {
    // The same state again does nothing, so the windows aren't switched twice. The new state is
    // stored first, so whatever SwitchGameStateUI sets off already sees it.
    if (state == m_eGameState) return;
    m_eGameState = state;
    GameLogicManager::GetInstance()->SwitchGameStateUI(state);
}

void GameMain::AckEnterWorld(const MsgHeader& header, const MsgAckEnterWorld2& answer) {
    DebugCustom::Log("Ack Char Data . /n Start Enter World");
    RefEnterWorldInfo();
    LoginSession::GetInstance()->EnteredWorld();
    LoginLogic::KeepSecondCopy();
    // Tells a connection that was restored from a fresh entry. With the same character the
    // LocalPlayer object stays and only its record is replaced; with another one, or none yet, a
    // new object is built and CharacterChange is raised.
    const bool goesOn = m_player && m_player->GetDBid() == answer.dwPlayerCharacterID;
    if (!goesOn) {
        m_player = std::make_unique<LocalPlayer>(answer.charinfo);
        // A plain pointer to the object that m_player owns. It has to be set along with it, since
        // the assignment above destroys the previous player.
        m_GameMainPlayer = m_player.get();
    }
    m_player->SetIds(header.m_stID, answer.dwPlayerCharacterID);
    if (goesOn) {
        // The answer overwrites the whole record, so what depends on it follows: suits are worked
        // out again, a running battle is broken off, and the craft jobs and the account binding
        // ask the server anew.
        m_player->Record() = answer.charinfo;
        m_player->UpdateSuits();
        MainBattleData::GetInstance()->BreakOff();
        for (CraftJob* job : {CraftJob::Alchemy(), CraftJob::Smith()}) job->AskAgain();
        if (BindAccountLogic* binding = BindAccountLogic::GetInstance()) binding->AskAgain();
        ReLoginClearUI();
    } else {
        CharacterChange::Raise();
    }
    // Reads the player's record, so it has to come after the record was replaced or the player
    // built.
    LearnSkills(*m_player);
    HeroBattleData::UpHeroPackData();
    ReputeListMgr::init_title_forserver();
    // The key joins account and character: account 12 with character 34 gives "12:34". A player
    // who goes on has already loaded this file.
    if (!goesOn)
        m_player->LoadDataFile(std::to_string(LoginSession::GetInstance()->AccountID()) + ":" +
                               std::to_string(answer.dwPlayerCharacterID));
    GameFightMgr::m_bFirstEnterWorld = true;
    LogicCommon::CheckTimeScale(false);
    Purchase::Instance()->DoAllInitCallBack();
    Purchase::Instance()->ReadyToLoadByteDanceAds();
    Purchase::Instance()->VerifyAllReceiptInfo();
    if (const UmengApp* reports = UmengApp::Instance())
        reports->Longin(GameFrame::GetInstance()->GetUseName());
    UIUpdate::NeedUpdateUI();
    const SCharPosData& pos = answer.charinfo.otherdataclient_1.sclient0.pos;
    const auto map = static_cast<std::int32_t>(pos.dwMapID);
    // A body that already stands in the right map needs no change of scene; MapChange just goes
    // on.
    if (m_player->Body() && m_player->GetMapID() == map) return MapChange::Instance()->GoOn();
    // Only 0 in both coordinates means that no place was sent. The server counts in thousandths:
    // nMapX = 12500 becomes 12.5.
    const bool hasPlace = pos.nMapX != 0 || pos.nMapY != 0;
    ChangeLand(map, hasPlace ? std::optional(Vec2(pos.nMapX, pos.nMapY) / 1000.0f) : std::nullopt);
}

void GameMain::ChangeLand(std::int32_t nMapID, std::optional<Vec2> place) {
    // Without a player, as before the first entry or after ExitGame, the request is dropped.
    if (!m_GameMainPlayer) return;
    MapChange::Instance()->Go(nMapID, place);
}

PhotoStage& GameMain::CreatePhotoStage(PhotoStageIndex uIndex) {
    return PhotoStageManager::GetInstrance()->CreatePhotoStage(uIndex);
}
PhotoStage* GameMain::GetPhotoPhotoStage(PhotoStageIndex uIndex) {
    return PhotoStageManager::GetInstrance()->GetGamePhotoStage(uIndex);
}

void GameMain::ExitGame() {
    // The scene and the creatures go while the player still exists. Then the plain pointer is
    // cleared before its owner, so it never points to a destroyed player. The switch to the login
    // state comes last, when all of this is gone.
    MapChange::Instance()->LeaveScene();
    Creatures::Instance()->Clean();
    PreLoad::UnloadPreLoadResource();
    m_GameMainPlayer = nullptr;
    m_player = nullptr;
    LoginSession::GetInstance()->Leave();
    SwitchGameState(eGameState::eLogin);
}

void GameMain::SingletonUpdate(const FrameTime& time) {
    // The wait for the server's answer is watched only in character selection. The player is
    // updated before the creatures, the map change and the other systems, which therefore see this
    // frame's player.
    if (m_eGameState == eGameState::eSelect) CheckReqEnterWorldTimeout(m_fTime);
    if (m_GameMainPlayer) m_GameMainPlayer->Update(time.delta);
    GameSlowMgr::Instance()->Update(time);
    Creatures::Instance()->Update(time);
    MapChange::Instance()->Update(time);
    CAutoFindPath::Instance()->Update(time);
    LogicCommon::Update(time);
    MainBattleData::GetInstance()->Update(time);
    WQ_GameMain_FightData::GetInstance()->Update(time);
    Tovu_YaBiaoDataMgr::Instance()->Update();
    CraftJob::Update();
    HeroPractice::Instance()->Update();
    QuestWay::Update(time);
    GuideData::GetInstance()->Update(time);
    MailMgr::Instance()->Update(time.realNow);
    AdsStrategy::Instance()->Update(time.realNow);
    // There is no body at times, for instance before the first map is entered; the map borders
    // then stay as they are.
    if (const CMainRolePlayer* body = GamePlayerMgr::GetMaster())
        SceneManager::GetInstance()->UpdateAutoMapBorderObjects(body->GetPos(), false);
}

void GameMain::SingletonAfterUpdate(const FrameTime&) {
    LoginSession& session = *LoginSession::GetInstance();
    // Messages are taken in only while the session is heard, and ServerSpoke is told only when
    // RecvMessage reports one.
    if (session.IsHeard() && NetworkUtility::RecvMessage()) session.ServerSpoke();
}
