/*
 * Drives the whole set of windows from a clock that moves when Run is called. The constructor
 * empties the World and the canvas, reads the designs into the canvas root and then sets up the
 * logics. Tap and Tips call Run themselves, so they move time on, while Find, Shown and Text look
 * at the state as it is.
 */
#include "support/TestWindows.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UIUpdate.h"
#include "Brisol/ui/WindowDesigns.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"

TestWindows::TestWindows() {
    World::Get().Clear();
    Canvas::Get().Reset();
    Canvas::Get().SetScreenSize(720, 1280);
    // Written once per program run and read again for each TestWindows, since the canvas is reset
    // every time.
    static const std::string s_designs =
        WriteWindowDesigns("content/ui");  // tests run in the project's folder
    ReadObjectTree(s_designs, "designs", &Canvas::Get().Root());
    GameLogicManager::GetInstance()->InitAllLogicsData();
    m_time.realNow = m_time.now = World::Get().Time().realNow;
}

TestWindows::~TestWindows() {
    World::Get().Clear();
}

void TestWindows::Run(double seconds) {
    m_time.delta = m_time.realDelta = 0.05;
    // Repeated subtraction of 0.05 can leave a tiny rest, which must not become one more frame:
    // 0.5 seconds are ten frames.
    for (double left = seconds; left > 1e-6; left -= m_time.delta) {
        m_time.now += m_time.delta;
        m_time.realNow += m_time.realDelta;
        ++m_time.frame;
        GameLogicManager::GetInstance()->SingletonUpdate(m_time);
        UIUpdate::Update(m_time);
        World::Get().Frame(m_time);
        Canvas::Get().Update(m_time);
        // Marked objects go last, after the updates that may still use them in this frame.
        World::Get().DestroyMarked();
    }
}

SceneObject* TestWindows::Find(eAllUIs window, std::string_view widget) const {
    const Logic* logic = FindLogic(window);
    return logic && logic->GetRoot() ? logic->GetRoot()->Below(widget) : nullptr;
}

bool TestWindows::Shown(eAllUIs window, std::string_view widget) const {
    const SceneObject* object = Find(window, widget);
    return object && object->ActiveInHierarchy();
}

bool TestWindows::Tap(eAllUIs window, std::string_view widget) {
    const SceneObject* object = Find(window, widget);
    if (!object || !object->ActiveInHierarchy()) return false;
    const Rect rect = object->Get<Widget>()->RectIn(Canvas::Get().Root());
    const Vec2 middle{rect.x + rect.width / 2, rect.y + rect.height / 2};
    UIInput& input = Canvas::Get().Input();
    // The topmost object must be the widget itself; a hit on a child or a cover counts as a miss.
    if (input.Pick(middle) != object) return false;
    input.PointerDown(0, middle);
    // A frame between press and release lets the windows see the finger down.
    Run();
    input.PointerUp(0, middle);
    Run();
    return true;
}

void TestWindows::Type(std::string_view text) {
    Canvas::Get().Input().Text(text);
}

std::string TestWindows::Text(eAllUIs window, std::string_view label) const {
    const SceneObject* object = Find(window, label);
    return object && object->ActiveInHierarchy() ? object->Get<Label>()->Text() : std::string();
}

std::vector<std::string> TestWindows::Tips() {
    // A tip begins each 0.4 seconds and is gone when six others have followed.
    std::vector<std::string> tips;
    SceneObject* panel = MessageTipsLogic::GetInstance()->GetUI()->GetPanel_MessageTipsObject();
    for (bool more = true; more;) {
        Run(0.5);
        more = false;
        for (std::size_t i = 0; i < panel->ChildCount(); ++i) {
            SceneObject* tip = panel->Child(i);
            if (!tip->ActiveSelf()) continue;
            tips.push_back(tip->GetBelow<Label>()->Text());
            // Hiding a tip once it is read keeps the next round from collecting it again. The loop
            // ends after a round of 0.5 seconds without a tip.
            tip->SetActive(false);
            more = true;
        }
    }
    return tips;
}
