/*
 * Keeps the registry of window controllers and sends lookups, frames and changes of game state
 * through it. The registry begins in InitAllLogicsData or InitLogicData and ends in Clear; outside
 * that span lookups give null and frames skip the windows. SwitchGameStateUI runs CloseAllUI
 * before it opens a window, because the other order would close the new one as well. The sound
 * methods keep nothing here: they choose a resource and hand it to SoundManager.
 */
#include "Brisol/ui/GameLogicManager.h"

#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CcreaturesoundTable.h"
#include "Brisol/tables/Presentation.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/LoadingMapLogic.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/ui/eAllUIs.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

GameLogicManager::GameLogicManager() : Singleton(true) {}

// Made with new and held by a static pointer, so no static destructor runs for it when the program
// ends.
GameLogicManager* GameLogicManager::GetInstance() {
    static GameLogicManager* Inst = new GameLogicManager;
    return Inst;
}

void GameLogicManager::InitAllLogicsData() {
    DebugCustom::GameLog("RegisterAllLogics");
    // RegisterAllLogics runs only together with the building of the registry, so a second call
    // registers nothing again.
    if (!m_pAllUIDefines) {
        m_pAllUIDefines = std::make_unique<AllUIDefines>();
        m_pAllUIDefines->RegisterAllLogics();
    }
    DebugCustom::GameLog("InitAllUIData");
    m_bInited = true;
}

// Leaves m_bInited as it is, so a registry made here for one window does not count as initialised.
Logic* GameLogicManager::InitLogicData(eAllUIs type) {
    if (!m_pAllUIDefines) m_pAllUIDefines = std::make_unique<AllUIDefines>();
    return m_pAllUIDefines->RegisterLogic(type);
}

void GameLogicManager::Clear() {
    BiologyHUDLogic::UnInitLogic();
    m_pAllUIDefines = nullptr;
    m_bInited = false;
}

Logic* GameLogicManager::FindLogicModule(eAllUIs type) const {
    return m_pAllUIDefines ? m_pAllUIDefines->GetLogic(type) : nullptr;
}

// An id without a controller is passed over, and SetVisible runs only when the state really
// changes.
void GameLogicManager::SetUIVisable(eAllUIs type, bool bVisible) {
    Logic* logic = FindLogicModule(type);
    if (logic && logic->IsShow() != bVisible) logic->SetVisible(bVisible);
}

void GameLogicManager::SwitchGameStateUI(eGameState state) {
    GameMain& game = *GameMain::GetInstance();
    const bool local = GlobleConfig::LocalVersion;
    if (state == eGameState::eLoading || state == eGameState::eGame) WindowTurns::ComeAgain();
    if (m_pAllUIDefines) m_pAllUIDefines->CloseAllUI();
    switch (state) {
        case eGameState::eLogin:
            for (SoundGroup group :
                 {SoundGroup::eSG_Effect, SoundGroup::eSG_Speak, SoundGroup::eSG_Env, SoundGroup::eSG_BG})
                SoundManager::GetInstance()->StopSound(group);  // of the world that the player has left
            game.SetIsLoginingMap(false);                       // nor does he wait for a map of it
            SetUIVisable(eUI_LoadingMap, false);
            WindowTurns::Clear();
            SetUIVisable(eUI_Login, true);
            break;
        case eGameState::eSelect:
            SetUIVisable(eUI_Select, !local);
            break;
        case eGameState::eCreate: {
            // Any of these three switches leads straight to eUI_Create, even if the identity check
            // is due; without them the check takes precedence over the story. In a local version
            // the chosen window stays hidden.
            const bool direct = m_bIgnoreIDCheck || Presentation::m_bQuarn || GlobleConfig::m_bDebugMoney;
            const eAllUIs first = direct                   ? eUI_Create
                                  : game.NeedIDCardCheck() ? eUI_WQ_IdentityCheck
                                                           : eUI_Story;
            SetUIVisable(first, !local);
            break;
        }
        case eGameState::eLoading:
            SetUIVisable(eUI_LoadingMap, true);
            if (LoadingMapLogic* loading = LoadingMapLogic::GetInstance()) loading->SetTipsInfo();
            // Stays set beyond this call; in this switch, eLogin and eFight reset it.
            game.SetIsLoginingMap(true);
            break;
        case eGameState::eFight:
            // The server's answer that ends the loading screen comes only for other maps.
            game.SetIsLoginingMap(false);
            SetUIVisable(eUI_LoadingMap, false);
            break;
        case eGameState::eGame:
        case eGameState::eProbe:
            SetUIVisable(eUI_WQ_GameMain, true);
            break;
        case eGameState::eGameStateMax:
            DebugCustom::Log("该状态下不需要切换UI显示");
            break;
        default:
            break;
    }
}

// Only the object may be null; each child must exist.
void GameLogicManager::SetLayer(SceneObject* object, std::span<SceneObject* const> children, int layer) {
    if (!object) return;
    object->SetLayer(layer);
    for (SceneObject* child : children) child->SetLayer(layer);
}

// Goes straight to UIMessageManager, past EventNotify, so a simulated press starts no hold clock.
// Event names other than these do nothing, and a click ignores the flag.
void GameLogicManager::SimulationButtonEventFromGameObject(SceneObject* object, std::string_view strEvent,
                                                           bool flag) {
    UIMessageManager* events = UIMessageManager::GetInstance();
    if (strEvent == "Click" || strEvent == "click") events->OnClick(object);
    if (strEvent == "Press" || strEvent == "press") events->OnPress(object, flag);
    if (strEvent == "Hover" || strEvent == "hover") events->OnHover(object, flag);
}

void GameLogicManager::SingletonUpdate(const FrameTime& time) {
    if (m_pAllUIDefines) m_pAllUIDefines->Update(time);
    WindowTurns::Update();
}

std::uint32_t GameLogicManager::AutoSound(eSound_Type type, bool bLoop) {
    const CcreaturesoundPair* sound =
        CcreaturesoundTable::Instance()->GetcreaturesoundPair(static_cast<int>(type));
    // A negative m_nResourceID means silence, even where m_nskinResID is set.
    if (!sound || sound->m_nResourceID < 0) return kNoSound;
    // Zero in m_nskinResID means that the entry has no other sound for m_bQuarn, so the usual one
    // plays.
    const bool other = Presentation::m_bQuarn && sound->m_nskinResID != 0;
    return AutoSound(static_cast<std::uint32_t>(other ? sound->m_nskinResID : sound->m_nResourceID),
                     static_cast<SoundGroup>(sound->m_ntype), {}, 1, bLoop);
}

std::uint32_t GameLogicManager::AutoSound(std::uint32_t nResID, SoundGroup eGroup,
                                          Delegate<void(Entity&)> notify, float fVolume, bool bLoop) {
    return SoundManager::GetInstance()->PlaySound(nResID, eGroup, fVolume, bLoop, std::move(notify));
}

void GameLogicManager::ForceSound(std::uint32_t handle) {
    SoundManager::GetInstance()->StopSound(handle);
}
bool GameLogicManager::IsSounding(std::uint32_t handle) {
    return SoundManager::GetInstance()->IsPlaying(handle);
}

// The factor is 200 * 300 / 500 = 120, so 1.5 becomes 180. Results must stay below 65536: a speed
// of 547 gives 65640, of which 16 bits keep 104.
std::uint16_t GameLogicManager::GetChangeClientMove(float fServerSpeed) {
    return static_cast<std::uint16_t>(CutTo<std::int32_t>(fServerSpeed * 200 * 300 / 500));
}

// 0 gives (1, 0) and 90 gives (0, 1), up to rounding.
Vec2 GameLogicManager::GetAngleTo2D(float fAngle) {
    return {std::cos(fAngle * kDegree), std::sin(fAngle * kDegree)};
}
