/*
 * Joins the window definitions of all areas into one table sorted by id, and makes, binds, finds
 * and updates the controllers from it. An id minus one is the index into both the table and
 * m_dicLogics, so the ids must run from 1 without gaps or duplicates. RegisterLogic fills a slot
 * of m_dicLogics; until then the slot is null, which lookups and loops over the controllers allow
 * for.
 */
#include "Brisol/ui/AllUIDefines.h"

#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/ui/IconAtlasUI.h"
#include "Brisol/ui/LowSheet.h"
#include "Brisol/ui/PictureByText.h"
#include "Brisol/ui/PlayWhenShown.h"
#include "Brisol/ui/Skin.h"
#include "Brisol/ui/UIAlphaCtrl.h"
#include "Brisol/ui/UIAutoDestroy.h"
#include "Brisol/ui/UIBaseChat.h"
#include "Brisol/ui/UIBaseInput.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/UIGameMainUI.h"
#include "Brisol/ui/UISliderEffect.h"
#include "Brisol/ui/UISpriteMask.h"
#include "Brisol/ui/UITypewriterEffect.h"
#include "Brisol/ui/UIWidgeAnchorsShow.h"
#include "Brisol/ui/WidgetTraits.h"
#include "Brisol/ui/WindowDefine.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Tween.h"

namespace {

/// By id.
const std::vector<WindowDefine>& Windows() {
    // Built at the first call and unchanged afterwards, so references and spans into it stay
    // valid.
    static const std::vector<WindowDefine> s_windows = [] {
        std::vector<WindowDefine> windows;
        for (const auto& area :
             {SharedWindows(), LoginWindows(), ItemWindows(), RosterWindows(), WorldMapWindows(),
              QuestWindows(), HomeWindows(), ShopWindows(), FightWindows()})
            windows.insert(windows.end(), area.begin(), area.end());
        // The areas come one after another, whatever their ids. Only this order lets
        // Windows()[type - 1] find a window: id 3 has to land at index 2.
        std::sort(windows.begin(), windows.end(),
                  [](const WindowDefine& a, const WindowDefine& b) { return a.type < b.type; });
        return windows;
    }();
    return s_windows;
}

/// Gives the widgets of a window or row what their traits promise, whoever made the design.
void ApplyTraits(const SceneObject& root) {
    const Binder* binder = root.Get<Binder>();
    if (!binder) return;
    for (const WidgetSpec& spec : binder->Specs()) {
        const WidgetTraits traits(spec.traits);
        const bool moves = traits.effect || traits.tween || traits.dragDrop;
        const bool off = traits.hidden || traits.isTemplate;
        // The search by name is made only for widgets that need something done.
        SceneObject* widget = moves || off || spec.kind->row ? root.Below(spec.name) : nullptr;
        if (!widget) continue;
        if (traits.effect) widget->GetOrAdd<UIEffectCtrl>();
        if (traits.dragDrop) widget->GetOrAdd<DragItem>();
        // A tween of any kind from the design is kept. The added one is off, so it doesn't play by
        // itself.
        if (traits.tween && !widget->Get<Tween>()) widget->Add<TweenScale>()->SetEnabled(false);
        if (spec.kind->row) ApplyTraits(*widget);
        if (off) widget->SetActive(false);  // it was on so that it could be bound
    }
}

}  // namespace

std::span<const WindowDefine> AllWindows() {
    return Windows();
}

void RegisterWindowComponents() {
    // A lambda can't name itself, so it is handed in as `self`. The binder is created just to read
    // its specs and is then dropped.
    const auto registerRows = [](const auto& self, const ComponentType& type) -> void {
        const std::unique_ptr<Component> binder = type.create();
        for (const WidgetSpec& spec : static_cast<const Binder&>(*binder).Specs()) {
            // A row shared by several windows is registered once. As registration comes before the
            // descent, a row that contains itself ends here too.
            if (!spec.kind->row || FindComponentType(spec.kind->row->name)) continue;
            RegisterComponentType(*spec.kind->row);
            self(self, *spec.kind->row);
        }
    };
    for (const WindowDefine& window : Windows()) registerRows(registerRows, *window.ui);
    RegisterComponent<IconAtlasUI>();
    RegisterComponent<UIAlphaCtrl>();
    RegisterComponent<UIAutoDestroy>();
    RegisterComponent<UIAutoDestroyByTime>();
    RegisterComponent<UIEffectCtrl>();
    RegisterComponent<CenterEffectData>();
    RegisterComponent<LowSheet>();
    RegisterComponent<PictureByText>();
    RegisterComponent<PlayWhenShown>();
    RegisterComponent<UIGameMainUI>();
    RegisterComponent<UISliderEffect>();
    RegisterComponent<UISpriteMask>();
    RegisterComponent<UITypewriterEffect>();
    RegisterComponent<UIBaseChat>();
    RegisterComponent<UIBaseInput>();
    RegisterComponent<UIWidgeAnchorsShow>();
    RegisterComponent<Skin>();
    RegisterComponent<LoadingSkin>();
}

AllUIDefines::AllUIDefines() : m_dicLogics(Windows().size()) {}
AllUIDefines::~AllUIDefines() = default;

// The id must be one of the table's; eUI_None has no slot.
Logic* AllUIDefines::RegisterLogic(eAllUIs type) {
    std::unique_ptr<Logic>& logic = m_dicLogics[type - 1];
    if (!logic) {
        // `logic` refers to the slot itself, so GetLogic finds the controller even while Register
        // is still running. The traits come last because they switch off objects that binding had
        // to see.
        logic = Windows()[type - 1].create();
        logic->Register(type, Windows()[type - 1].root);
        if (const SceneObject* root = logic->GetRoot()) ApplyTraits(*root);
    }
    return logic.get();
}

void AllUIDefines::RegisterAllLogics() {
    for (const WindowDefine& window : Windows()) RegisterLogic(window.type);
    CloseAllUI();
}

eAllUIs AllUIDefines::GetType(std::string_view name) {
    for (const WindowDefine& window : Windows())
        if (window.root == name) return window.type;
    return eUI_None;
}

std::string_view AllUIDefines::GetName(eAllUIs type) {
    // With 40 windows, id 40 gives index 39, while 0 and 41 give an empty name.
    return type > eUI_None && type <= static_cast<int>(Windows().size()) ? Windows()[type - 1].root
                                                                         : std::string_view{};
}

Logic* AllUIDefines::GetLogic(eAllUIs type) const {
    return type > eUI_None && type <= static_cast<int>(m_dicLogics.size()) ? m_dicLogics[type - 1].get()
                                                                           : nullptr;
}

void AllUIDefines::CloseAllUI() {
    for (const auto& logic : m_dicLogics)
        if (logic) logic->SetVisible(false);
}

// Hidden windows are updated as well; CenterEffectLogic, for one, opens itself from there.
void AllUIDefines::Update(const FrameTime& time) {
    for (const auto& logic : m_dicLogics)
        if (logic) logic->UpdateUI(time);
}

bool AllUIDefines::ChangeTo(eAllUIs source, eAllUIs target) {
    // Both are looked up before either is touched. True means that both controllers exist, not
    // that the windows obeyed.
    Logic *from = GetLogic(source), *to = GetLogic(target);
    if (!from || !to) return false;
    from->SetVisible(false);
    to->SetVisible(true);
    return true;
}
