#include "Brisol/ui/GameLogicManager.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/Logic.h"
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

Logic* GameLogicManager::FindLogicModule(eAllUIs type) const {
    return m_pAllUIDefines ? m_pAllUIDefines->GetLogic(type) : nullptr;
}

void GameLogicManager::SetUIVisable(eAllUIs type, bool bVisible) {
    Logic* logic = FindLogicModule(type);
    if (logic && logic->IsShow() != bVisible) logic->SetVisible(bVisible);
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
