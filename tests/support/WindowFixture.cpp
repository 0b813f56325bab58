#include "support/WindowFixture.h"

#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UIUpdate.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowDesigns.h"
#include "platform/World.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/WidgetComponents.h"

static Vec2 MiddleOf(const SceneObject& object) {
    const Rect rect = object.Get<Widget>()->RectIn(Canvas::Get().Root());
    return {rect.x + rect.width / 2, rect.y + rect.height / 2};
}

void WindowFixture::SetUp() {
    RegisterWidgetComponents();
    RegisterWindowComponents();
    World::Get().Clear();
    Canvas::Get().Reset();
    Canvas::Get().SetScreenSize(720, 1280);
}

void WindowFixture::TearDown() {
    World::Get().Clear();  // a widget that is still pressed tells its window
    GameLogicManager::GetInstance()->Clear();
}

Logic* WindowFixture::Open(eAllUIs type) {
    GameLogicManager& manager = *GameLogicManager::GetInstance();
    if (!manager.FindLogicModule(type)) {
        MakeWindowDesign(AllWindows()[type - 1], PROJECT_DIR "/content/ui", &Canvas::Get().Root());
        manager.InitLogicData(type)->SetVisible(false);
    }
    Logic* logic = manager.FindLogicModule(type);
    logic->SetVisible(true);
    Frame();
    return logic;
}

void WindowFixture::Frame(double seconds) {
    m_time.delta = m_time.realDelta = seconds;
    m_time.realNow = m_time.now += seconds;
    ++m_time.frame;
    World::Get().Frame(m_time);
    GameLogicManager::GetInstance()->SingletonUpdate(m_time);
    UIUpdate::Update(m_time);
    Canvas::Get().Update(m_time);
    World::Get().DestroyMarked();
}

void WindowFixture::Run(double seconds) {
    for (double left = seconds; left > 1e-6; left -= 0.05) Frame(0.05);
}

std::vector<std::string> WindowFixture::Tips() {
    const MessageTipsUI* ui = MessageTipsLogic::GetInstance()->GetUI();
    const SceneObject& panel = *ui->GetPanel_MessageTipsObject();
    std::vector<std::string> tips;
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

SceneObject* WindowFixture::Find(std::string_view name) {
    const std::size_t slash = name.find('/');
    SceneObject* window = World::Get().Find(name.substr(0, slash));
    if (slash == std::string_view::npos || !window) return window;
    SceneObject* found = nullptr;
    window->Visit([&](SceneObject& object) {
        if (!found && object.Name() == name.substr(slash + 1)) found = &object;
    });
    return found;
}

SceneObject* WindowFixture::PickedAt(const SceneObject& object) {
    return Canvas::Get().Input().Pick(MiddleOf(object));
}

bool WindowFixture::CanClick(std::string_view name) {
    const SceneObject* object = Find(name);
    const Button* button = object ? object->Get<Button>() : nullptr;
    return object && (!button || button->Enabled()) && PickedAt(*object) == object;
}

bool WindowFixture::IsShown(std::string_view name) {
    return Find(name) != nullptr;
}

void WindowFixture::Click(std::string_view name) {
    SceneObject* object = Find(name);
    ASSERT_TRUE(object) << name << " is not shown";
    const SceneObject* picked = PickedAt(*object);
    ASSERT_EQ(picked, object) << name << " is covered by " << (picked ? picked->Name() : "nothing");
    UIInput& input = Canvas::Get().Input();
    const Vec2 middle = MiddleOf(*object);
    input.PointerDown(0, middle);
    input.PointerUp(0, middle);
    Frame();
}

void WindowFixture::Type(std::string_view name, std::string_view text) {
    Click(name);
    SceneObject* object = Find(name);
    if (Input* input = object ? object->Get<Input>() : nullptr) input->SetValue("");
    Canvas::Get().Input().Text(text);
    Frame();
}

std::string WindowFixture::TextOf(std::string_view name) {
    const SceneObject* object = Find(name);
    if (!object) return "";
    if (const Input* input = object->Get<Input>()) return input->Value();
    const Label* label = object->GetBelow<Label>();
    return label ? label->Text() : "";
}

std::string WindowFixture::TextsOf(std::string_view name) {
    std::string texts;
    const SceneObject* object = Find(name);
    if (!object) return texts;
    for (const Label* label : object->AllBelow<Label>())
        if (!label->Text().empty()) texts += label->Text() + "\n";
    return texts;
}
