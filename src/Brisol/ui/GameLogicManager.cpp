#include "Brisol/ui/GameLogicManager.h"

#include "Brisol/config/LogicCommon.h"
#include "Brisol/frame/GameMain.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/Logic.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

GameLogicManager::GameLogicManager() : Singleton(true) {}

GameLogicManager* GameLogicManager::GetInstance() {
    static GameLogicManager* Inst = new GameLogicManager;
    return Inst;
}

void GameLogicManager::InitAllLogicsData() {
    DebugCustom::GameLog("RegisterAllLogics");
    if (!m_pAllUIDefines) {
        m_pAllUIDefines = std::make_unique<AllUIDefines>();
        m_pAllUIDefines->RegisterAllLogics();
    }
    DebugCustom::GameLog("InitAllUIData");
    m_bInited = true;
}

Logic* GameLogicManager::InitLogicData(eAllUIs type) {
    if (!m_pAllUIDefines) m_pAllUIDefines = std::make_unique<AllUIDefines>();
    return m_pAllUIDefines->RegisterLogic(type);
}

void GameLogicManager::Clear() {
    m_pAllUIDefines = nullptr;
    m_bInited = false;
}

Logic* GameLogicManager::FindLogicModule(eAllUIs type) const {
    return m_pAllUIDefines ? m_pAllUIDefines->GetLogic(type) : nullptr;
}

void GameLogicManager::SetUIVisable(eAllUIs type, bool bVisible) {
    Logic* logic = FindLogicModule(type);
    if (logic && logic->IsShow() != bVisible) logic->SetVisible(bVisible);
}

void GameLogicManager::SwitchGameStateUI(eGameState state) {
    GameMain& game = *GameMain::GetInstance();
    const bool reLogining = game.ReLogin().IsReLogining(), local = GlobleConfig::LocalVersion;
    if (m_pAllUIDefines && !reLogining) m_pAllUIDefines->CloseAllUI();
    switch (state) {
        case eGameState::eLogin:
            SetUIVisable(eUI_Login, true);
            break;
        case eGameState::eSelect:
            SetUIVisable(eUI_Select, !local);
            break;
        case eGameState::eCreate: {
            const bool direct = m_bIgnoreIDCheck || LogicCommon::m_bQuarn || GlobleConfig::m_bDebugMoney;
            const eAllUIs first = direct                   ? eUI_Create
                                  : game.NeedIDCardCheck() ? eUI_WQ_IdentityCheck
                                                           : eUI_Story;
            SetUIVisable(first, !local);
            break;
        }
        case eGameState::eLoading:
            if (reLogining) break;
            SetUIVisable(eUI_LoadingMap, true);
            game.SetIsLoginingMap(true);
            break;
        case eGameState::eGame:
        case eGameState::eProbe:
            game.ReLogin().Finish();
            SetUIVisable(eUI_WQ_GameMain, true);
            break;
        case eGameState::eGameStateMax:
            DebugCustom::Log("该状态下不需要切换UI显示");
            break;
        default:
            break;
    }
}

void GameLogicManager::SimulationButtonEventFromGameObject(SceneObject* object, std::string_view strEvent,
                                                           bool flag) {
    UIMessageManager* events = UIMessageManager::GetInstance();
    if (strEvent == "Click" || strEvent == "click") events->OnClick(object);
    if (strEvent == "Press" || strEvent == "press") events->OnPress(object, flag);
    if (strEvent == "Hover" || strEvent == "hover") events->OnHover(object, flag);
}

void GameLogicManager::SingletonUpdate(const FrameTime& time) {
    if (m_pAllUIDefines) m_pAllUIDefines->Update(time);
}

void GameLogicManager::AutoSound(eSound_Type) {}
