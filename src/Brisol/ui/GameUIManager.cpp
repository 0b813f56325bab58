#include "Brisol/ui/GameUIManager.h"

#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/Logic.h"

GameUIManager* GameUIManager::GetInstance() {
    static GameUIManager* Inst = new GameUIManager;
    return Inst;
}

void GameUIManager::OpenUI(Logic* logic) {
    if (std::find(m_curActiveUI.begin(), m_curActiveUI.end(), logic) == m_curActiveUI.end())
        m_curActiveUI.push_back(logic);
}

void GameUIManager::CloseUI(Logic* logic) {
    std::erase(m_curActiveUI, logic);
}

void GameUIManager::OpenSpecifiedUI(Tovu_OpenClientUI nFlag, std::int32_t nUiEx) {
    using enum Tovu_OpenClientUI;
    static constexpr std::pair<Tovu_OpenClientUI, eAllUIs> kWindows[] = {
        {emWQOpenUI_Storage, eUI_WQ_GameMain_StoragePack},    {emWQOpenUI_MijiConvert, eUI_WQ_MijiConvert},
        {emWQOpenUI_BabelTower, eUI_WQ_Fight_BabelTower},     {emWQOpenUI_MijiRecycle, eUI_WQ_MijiRecycle},
        {emWQOpenUI_MijiOfferReward, eUI_WQ_MijiOfferReward}, {emWQOpenUI_WuShiShop, eUI_WQ_WuShiShop},
        {emWQOpenUI_ShengWangShop, eUI_WQ_ShengWangShop}};
    for (const auto& [flag, window] : kWindows)
        if (Logic* logic = flag == nFlag ? FindLogic(window) : nullptr) logic->OpenFor(nUiEx);
}
