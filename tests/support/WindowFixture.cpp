/*
 * Sets up windows one by one and moves them with a simulated clock. SetUp registers the components
 * and empties the World and the canvas, Open makes a window's design and logic when they are first
 * asked for, and Frame carries the managers through one step. Click and Type act through Finger
 * and then run a frame, so the windows have been updated before a test reads them with TextOf or
 * TextsOf. Finding a widget, reading it and CanClick move no time.
 */
#include "support/WindowFixture.h"

#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowDesigns.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "platform/InputState.h"
#include "platform/World.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/WidgetComponents.h"

void WindowFixture::SetUp() {
    RegisterWidgetComponents();
    RegisterWindowComponents();
    World::Get().Clear();
    InputState::Get().BeginFrame();  // keys that the test before has let go
    EntityManager::Init();
    Canvas::Get().Reset();
    Canvas::Get().SetScreenSize(720, 1280);
}

void WindowFixture::TearDown() {
    World::Get().Clear();  // a widget that is still pressed tells its window
    GameLogicManager::GetInstance()->Clear();
    GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = false;  // effects would look for their files
}

Logic* WindowFixture::Open(eAllUIs type) {
    GameLogicManager& manager = *GameLogicManager::GetInstance();
    if (!manager.FindLogicModule(type)) {
        // The list is indexed from zero and the types from one, so type 1 takes entry 0. The
        // design has to be on the canvas before InitLogicData.
        MakeWindowDesign(AllWindows()[type - 1], PROJECT_DIR "/content/ui", &Canvas::Get().Root());
        // A new window starts hidden, so that SetVisible below really changes it from hidden to
        // shown.
        manager.InitLogicData(type)->SetVisible(false);
    }
    Logic* logic = manager.FindLogicModule(type);
    logic->SetVisible(true);
    Frame();
    return logic;
}

void WindowFixture::Frame(double seconds) {
    m_time.delta = m_time.realDelta = seconds;
    // Game time and real time get the same value here, so they don't drift apart in these tests.
    m_time.realNow = m_time.now += seconds;
    ++m_time.frame;
    // The order matters to what a test sees: effects and entities both finish their update before
    // either gets its after-update, the windows follow, and marked objects are destroyed when
    // nothing in this frame needs them any more.
    World::Get().Frame(m_time);
    GameEffectMgr::GetInstance()->SingletonUpdate(m_time);
    EntityManager::SingletonUpdate(m_time);
    GameEffectMgr::GetInstance()->SingletonAfterUpdate(m_time);
    EntityManager::SingletonAfterUpdate(m_time);
    GameLogicManager::GetInstance()->SingletonUpdate(m_time);
    UIUpdate::Update(m_time);
    Canvas::Get().Update(m_time);
    World::Get().DestroyMarked();
}

void WindowFixture::Run(double seconds) {
    // Time is rounded up to whole frames: 0.12 seconds make three frames, 0.15 in all. Frame is
    // virtual, so a fixture that overrides it has its own version called here.
    for (double left = seconds; left > 1e-6; left -= 0.05) Frame(0.05);
}

std::vector<std::string> WindowFixture::Tips() {
    const MessageTipsUI* ui = MessageTipsLogic::GetInstance()->GetUI();
    const SceneObject& panel = *ui->GetPanel_MessageTipsObject();
    std::vector<std::string> tips;
    // Starting one above the size lets the loop begin. With two tips the size goes from 0 to 2,
    // the next round adds none, and the loop ends.
    for (std::size_t before = tips.size() + 1; before != tips.size();) {
        before = tips.size();
        Run(0.5);  // one begins each 0.4 seconds
        for (std::size_t i = 0; i < panel.ChildCount(); ++i) {
            SceneObject* tip = panel.Child(i);
            if (!tip->ActiveSelf()) continue;
            tips.push_back(tip->GetBelow<Label>()->Text());
            tip->SetActive(false);
        }
    }
    return tips;
}

bool WindowFixture::CanClick(std::string_view name) {
    const SceneObject* object = Finger::Find(name);
    const Button* button = object ? object->Get<Button>() : nullptr;
    // A widget without a Button counts as enabled; one with a child on top of it counts as
    // covered.
    return object && (!button || button->Enabled()) && Finger::PickedAt(*object) == object;
}

bool WindowFixture::IsShown(std::string_view name) {
    return Finger::Find(name) != nullptr;
}

void WindowFixture::Click(std::string_view name) {
    SceneObject* object = Finger::Find(name);
    // A failed ASSERT leaves this function but not the test that called it, which goes on with its
    // next line.
    ASSERT_TRUE(object) << name << " is not shown";
    const SceneObject* picked = Finger::PickedAt(*object);
    ASSERT_EQ(picked, object) << name << " is covered by " << (picked ? picked->Name() : "nothing");
    Finger::Click(name);
    Frame();
}

void WindowFixture::Type(std::string_view name, std::string_view text) {
    ASSERT_TRUE(Finger::Type(name, text)) << name << " can't be clicked";
    Frame();
}

std::string WindowFixture::TextOf(std::string_view name) {
    const SceneObject* object = Finger::Find(name);
    if (!object) return "";
    // An input field is asked first, as its value may differ from what a label below it prints.
    if (const Input* input = object->Get<Input>()) return input->Value();
    const Label* label = object->GetBelow<Label>();
    return label ? label->Text() : "";
}

std::string WindowFixture::TextsOf(std::string_view name) {
    std::string texts;
    const SceneObject* object = Finger::Find(name);
    if (!object) return texts;
    for (const Label* label : object->AllBelow<Label>())
        if (!label->Text().empty()) texts += label->Text() + "\n";
    return texts;
}
