/*
 * Holds what windows have in common. InitLogic finds the root object by name, SetVisible enters
 * the window in GameUIManager or takes it out and switches the root, and BindClick connects a
 * widget with its click and press handlers. LocalizeLabels marks labels whose text is a table key
 * with a LabelKey, by which TranslateLabels can later renew them from the table. FindLogic and
 * LeadTo reach a window by its type.
 */
#include "Brisol/ui/Logic.h"

#include "Brisol/tables/CString_UITable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/GameUIManager.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Tween.h"

namespace {

/// Lies beside a label whose designed text is a key of the interface texts, also in copies of the label.
struct LabelKey : Component {
    // `key` stays as designed; `shown` is the text put in last, by which Translate tells whether
    // the label is still its own.
    std::string key, shown;

    void Translate() {
        Label* label = Owner()->Get<Label>();
        const CString_UIPair* row = CString_UITable::Instance()->GetString_UIPair(key);
        if (!label || !row || label->Text() != shown) return;  // its window shows something else by now
        shown = row->strInfo();
        label->SetText(shown);
    }
};

}  // namespace

Logic* FindLogic(eAllUIs type) {
    return GameLogicManager::GetInstance()->FindLogicModule(type);
}

void LeadTo(eAllUIs type, std::int32_t argument) {
    if (Logic* window = FindLogic(type)) window->OpenFor(argument);
}

// GameUIManager keeps plain pointers to open windows, so one that goes while open must be taken
// out or its pointer would dangle.
Logic::~Logic() {
    GameUIManager::GetInstance()->CloseUI(this);
    WindowTurns::GiveUp(*this);
}

void Logic::InitLogic(const std::string& strRootName) {
    m_strRootName = strRootName;
    m_RootObj = World::Get().Find(strRootName);
    // A missing root is only logged. The logic lives on, and methods such as SetVisible return at
    // once without it.
    if (!m_RootObj)
        LogError("Did not find the root of the UI：" + strRootName + " LogicName " +
                 std::string(EnumName<106>(m_LogicType)));
}

void Logic::SetVisible(bool bShow) {
    SceneObject* root = m_RootObj.Get();
    if (!root) return;
    if (bShow) {
        // At scale 0 the window would be active and still unseen.
        if (root->Scale().x == 0) root->SetScale({1, 1, 1});
        // The depth is settled before the root becomes active. A window that is already open keeps
        // its place but is refreshed again below.
        GameUIManager::GetInstance()->OpenUI(this);
    } else {
        GameUIManager::GetInstance()->CloseUI(this);
    }
    root->SetActive(bShow);
    if (bShow) Refresh();
}

void Logic::ColseSubWidget() {
    DebugCustom::LogError("有子窗口必须继承这个方法");
}

void Logic::OnBtnPress(SceneObject*, bool bIsDown) {
    if (bIsDown) GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_SoundClick);
}

void Logic::OnBtnCloseWindowPress(SceneObject*, bool bIsDown) {
    if (bIsDown) GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_Sound_CloseWindow);
}

void Logic::OnBtnOpenWindowPress(SceneObject*, bool bIsDown) {
    if (bIsDown) GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_SoundClick);
}

void Logic::SetUiUpdateNotify(UIUpdateCallBack callback) {
    // The first callback stays; a later one is refused and logged.
    if (m_UiUpdateCallBack) {
        DebugCustom::LogError("already register the ui callback function");
        return;
    }
    m_UiUpdateCallBack = std::move(callback);
}

SceneObject* Logic::GetObjByName(std::string_view name) const {
    if (!m_RootObj || name.empty()) return nullptr;
    // Only objects with a Button are found, and the first of that name is taken; other widgets
    // give null even if the name fits.
    for (const Button* button : m_RootObj->AllBelow<Button>(true))
        if (button->Owner()->Name() == name) return button->Owner();
    return nullptr;
}

void Logic::PanleOffset(int offset) {
    SceneObject* root = m_RootObj.Get();
    if (!root) return;
    Vec3 target = root->Position();
    // Replaces x instead of adding to it, so repeated calls don't add up: an offset of 100 leads
    // to x = 50 each time. y and z stay.
    target.x = static_cast<float>(offset) * 0.5f;
    MoveTo(*root, target, 1.0f, Tween::Ease::Spring);
}

void Logic::LocalizeLabels(const Binder& ui) {
    if (!ui.Localized()) return;
    for (Label* label : ui.Owner()->AllBelow<Label>(true))
        if (!label->Text().empty() && CString_UITable::Instance()->GetString_UIPair(label->Text())) {
            LabelKey* key = label->Owner()->GetOrAdd<LabelKey>();
            // The designed text has to be saved before Translate overwrites it. `shown` gets it as
            // well, since Translate leaves a label alone whose text differs from `shown`.
            key->key = key->shown = label->Text();
            key->Translate();
        }
}

void Logic::TranslateLabels() {
    // Starts at the canvas root, so one call serves the labels of all windows below it, not just
    // this one.
    for (LabelKey* key : Canvas::Get().Root().AllBelow<LabelKey>(true)) key->Translate();
}

void Logic::BindClick(SceneObject* widget, UIMsgClickNotify onClick,
                      void (Logic::*onPress)(SceneObject*, bool)) {
    // A design may lack the widget; then nothing is bound.
    if (!widget) return;
    UIMessageManager::GetInstance()->AddClickNotify(widget, std::move(onClick));
    // The press is bound apart from the click: handlers like OnBtnPress play their sound when the
    // button goes down, while the action belongs to the click.
    UIMessageManager::GetInstance()->AddPressNotify(widget, UIMsgPress(this, onPress));
}
