/*
 * Keeps the list of open windows in order of opening and stacks the movable ones by panel depth.
 * OpenUI asks TopDepth for the next free depth, moves the window there and only then enters it in
 * the list; CloseUI takes it out. The depths aren't stored here but read from the panels each
 * time.
 */
#include "Brisol/ui/GameUIManager.h"

#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Panel.h"

namespace {

// The designs' own depths below and above these hold: the main screen with its tabs, and what lies over
// everything.
constexpr int kLowestWindow = 200, kFirstWindow = 1000, kEndOfWindows = 4000;
constexpr int kPerWindow = 50;  // for its popups and lists

// Null means that the window keeps its designed depth: it is the joystick or the minimap, has no
// root or panel, or lies outside 200 to 3999.
Panel* MovablePanel(const Logic& logic) {
    const eAllUIs type = logic.GetLogicType();
    if (!logic.GetRoot() || type == eUI_JoyStick || type == eUI_MiniMap) return nullptr;
    Panel* panel = logic.GetRoot()->Get<Panel>();
    return panel && panel->Depth() >= kLowestWindow && panel->Depth() < kEndOfWindows ? panel : nullptr;
}

void MoveTo(const SceneObject& root, int depth) {
    // The shift is relative, so panels within the window keep their order: a root at 300 with a
    // child at 310, moved to 1050, gives 1050 and 1060.
    const Panel* own = root.Get<Panel>();
    const int change = own ? depth - own->Depth() : 0;
    for (Panel* panel : root.AllBelow<Panel>(true)) panel->SetDepth(panel->Depth() + change);
}

}  // namespace

GameUIManager* GameUIManager::GetInstance() {
    static GameUIManager* Inst = new GameUIManager;
    return Inst;
}

void GameUIManager::OpenUI(Logic* logic) {
    if (std::find(m_curActiveUI.begin(), m_curActiveUI.end(), logic) != m_curActiveUI.end()) return;
    // Has to happen before the window is in the list, or TopDepth would count the window's own
    // depth too.
    if (MovablePanel(*logic)) MoveTo(*logic->GetRoot(), TopDepth());
    m_curActiveUI.push_back(logic);
}

int GameUIManager::TopDepth() const {
    int depth = kFirstWindow;
    for (const Logic* logic : m_curActiveUI)
        if (const Panel* panel = MovablePanel(*logic)) depth = std::max(depth, panel->Depth() + kPerWindow);
    // With windows at 1000 and 1050 the next one gets 1100; with none open it is 1000. The limit
    // of 3950 keeps a window within the range that MovablePanel accepts.
    return std::min(depth, kEndOfWindows - kPerWindow);
}

void GameUIManager::RaisePart(SceneObject& part) const {
    // MoveTo measures the shift from the part's own panel and would move nothing without one.
    part.GetOrAdd<Panel>();
    // With the top window at 1050 this is 1100 - 25 = 1075.
    MoveTo(part, TopDepth() - kPerWindow / 2);  // and below what is opened next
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
    // A flag that isn't in the table, or a window without a logic, opens nothing.
    for (const auto& [flag, window] : kWindows)
        if (Logic* logic = flag == nFlag ? FindLogic(window) : nullptr) logic->OpenFor(nUiEx);
}
