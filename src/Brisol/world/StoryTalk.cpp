/*
 * Fills the cutscene screen through child objects found by name, and hides the other windows while
 * it is enabled. Empty text or an empty picture name hides the part it belongs to, which OnEnable
 * uses to start with a blank screen. Update drives the black fade, and both buttons pass their
 * clicks on to GameSceneAnimationMgr.
 */
#include "Brisol/world/StoryTalk.h"

#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/GameSceneAnimationMgr.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"

namespace {
// Works on the parent of the message box, so all that hangs below it fades together. Only the
// alpha changes: the windows stay active. Nothing happens when there is no such parent.
void ShowWindows(bool isShown) {
    const Logic* window = FindLogic(eUI_MessageBox);
    SceneObject* all = window && window->GetRoot() ? window->GetRoot()->Parent() : nullptr;
    if (all) all->GetOrAdd<Panel>()->SetAlpha(isShown ? 1 : 0);
}
}  // namespace

void StoryTalk::OnEnable() {
    Say({}, {});
    ShowPicture({});
    ShowNamePlate({}, {});
    m_fade = 2;
    // Applies the finished fade at once, so the black of an interrupted one isn't seen until the
    // next frame.
    Update({});
    ShowWindows(false);
}

void StoryTalk::OnDisable() {
    ShowWindows(true);
}

void StoryTalk::OnStart() {
    UIMessageManager* messages = UIMessageManager::GetInstance();
    if (SceneObject* next = Owner()->Below("Button_Next"))
        messages->AddClickNotify(next, {this, &StoryTalk::OnNext});
    if (SceneObject* skip = Owner()->Below("Button_Skip"))
        messages->AddClickNotify(skip, {this, &StoryTalk::OnSkip});
}

// Without a part only the label is written, and the visibility stays as it was.
void StoryTalk::Write(const char* part, const char* label, const std::string& text) const {
    const SceneObject* object = Owner()->Below(label);
    SetText(object ? object->Get<Label>() : nullptr, text);
    if (SceneObject* whole = part ? Owner()->Below(part) : nullptr) whole->SetActive(!text.empty());
}

// Only the text decides whether Talk is shown; a name alone doesn't. ShowNamePlate goes by the
// name in the same way, not by the title.
void StoryTalk::Say(const std::string& who, const std::string& text) {
    Write(nullptr, "Label_Name", who);
    Write("Talk", "Label_Context", text);
}

void StoryTalk::ShowPicture(const std::string& name) const {
    const SceneObject* object = Owner()->Below("Picture");
    UITexture* picture = object ? object->Get<UITexture>() : nullptr;
    const IconAtlasLogic* pictures = IconAtlasLogic::GetInstance();
    if (!picture) return;
    picture->Owner()->SetActive(!name.empty());
    if (pictures && !name.empty()) picture->SetMainTexture(pictures->GetStoryTexture(name));
}

void StoryTalk::ShowNamePlate(const std::string& name, const std::string& title) {
    Write(nullptr, "Label_PlateTitle", title);
    Write("NamePlate", "Label_PlateName", name);
}

// Starts from clear again even during a fade. A speed of 0 or less becomes 3, a third of a second
// each way.
void StoryTalk::FadeInOut(float speed) {
    constexpr float kUsual = 3;
    m_fadeSpeed = speed > 0 ? speed : kUsual;
    m_fade = 0;
}

void StoryTalk::Update(const FrameTime& time) {
    const SceneObject* black = Owner()->Below("Sprite_Black");
    Widget* widget = black ? black->Get<Widget>() : nullptr;
    // The alpha rises and falls with m_fade: 0.5 gives 0.5, 1 gives 1, 1.5 gives 0.5 and 2 gives
    // 0. Without the cap it would turn negative beyond 2.
    m_fade = std::min(m_fade + m_fadeSpeed * static_cast<float>(time.delta), 2.0f);
    if (widget) widget->SetAlpha(1 - std::abs(1 - m_fade));
}

void StoryTalk::OnNext(SceneObject*) {
    GameSceneAnimationMgr::Instance()->OnTouched();
}
void StoryTalk::OnSkip(SceneObject*) {
    GameSceneAnimationMgr::Instance()->SkipAll();
}
