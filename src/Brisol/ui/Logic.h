#pragma once
#include <string>
#include <string_view>

#include "Brisol/ui/UIMessageManager.h"
#include "platform/FrameTime.h"
#include "platform/SceneObject.h"

class Binder;
class S_ListImg;
struct SCharItem;
enum class eIconDrawState : std::int32_t;
enum eAllUIs : std::int32_t;  // only who names a window includes the list

/// The controller of one window. The window registry makes each once, binds it to the window's root object
/// and keeps it until the process ends. Window classes derive from LogicOf.
class Logic {
public:
    using UIUpdateCallBack = Delegate<void()>;

    Logic() = default;
    Logic(const Logic&) = delete;
    virtual ~Logic();

    eAllUIs GetLogicType() const { return m_LogicType; }
    SceneObject* GetRoot() const { return m_RootObj.Get(); }

    /// The window registry has made the controller.
    void Register(eAllUIs type, std::string_view root) {
        m_LogicType = type;
        InitLogic(std::string(root));
    }
    /// Finds the root object, which must be active. Window classes then bind their widgets.
    virtual void InitLogic(const std::string& strRootName);
    /// Whether the window is open: its root exists and is switched on itself.
    virtual bool IsShow() const { return m_RootObj && m_RootObj->ActiveSelf(); }
    virtual void SetVisible(bool bShow);
    /// Opens at the request of the server or of another window, for what the argument names: a hero's manual,
    /// say.
    virtual void OpenFor(std::int32_t /*argument*/) { SetVisible(true); }
    /// Every frame, shown or not.
    virtual void UpdateUI(const FrameTime&) {}
    virtual void OnBtnPress(SceneObject* ui, bool bIsDown);
    virtual void OnBtnCloseWindowPress(SceneObject* ui, bool bIsDown);
    virtual void OnBtnOpenWindowPress(SceneObject* ui, bool bIsDown);
    /// Shows the player's data anew: when the window opens, and while it is open in the frame after they have
    /// changed.
    virtual void Refresh() {}
    /// Once a second while the window is open: counts its times down.
    virtual void RefreshTime() {}
    /// Looks whether its red dots are due, open or not. Add the window to the list in UIUpdate.cpp.
    virtual void CheckAlert() {}
    /// Whether the player can take or do something in the window now: the buttons that lead here get a red
    /// dot. Asked also while it is closed.
    virtual bool HasAlert() const { return false; }
    /// Another character has entered the world: forget what belongs to the last one.
    virtual void OnCharacterChanged() {}
    /// Windows whose data counts versions refill themselves here when a version has changed.
    virtual void CheckRefreshUI(const FrameTime&) {}
    virtual bool CanNeedCheckRefreshUI(const FrameTime&) { return IsShow(); }

    // What a window of another kind would say of itself. These here are all alike.

    virtual bool LoadedAllGameObject() { return false; }
    virtual bool IsStatic() { return false; }
    virtual bool IsBackGround() { return false; }
    virtual bool IsTweenAlpha() { return true; }
    virtual bool IsHaveSub() { return false; }
    virtual void ColseSubWidget();
    virtual void SetItemData(SceneObject*, std::uint16_t, const std::string&, std::int32_t, std::uint16_t,
                             eIconDrawState) {}
    virtual void SetItemData(SceneObject*, const SCharItem&, const std::string&, std::int32_t, std::uint16_t,
                             eIconDrawState) {}

    /// The alternate presentation was switched: labels show their other texts, unless their windows have
    /// written something else.
    static void TranslateLabels();

    /// Kept once; a second callback is refused.
    void SetUiUpdateNotify(UIUpdateCallBack callback);
    /// The first button of exactly that name below the root, inactive ones included.
    SceneObject* GetObjByName(std::string_view name) const;
    /// Lets a widget remember the item that it shows.
    static S_ListImg* RegisterItemInfo(SceneObject* ui);
    /// For parts of a window, which are classes of their own: as BindClick.
    void OnClick(Component* widget, UIMsgClickNotify onClick) {
        if (widget) BindClick(widget->Owner(), std::move(onClick));
    }
    /// Glides to x = offset / 2 within a second.
    void PanleOffset(int offset);

protected:
    /// Replaces the designed texts below the window that are keys by the texts of the table.
    static void LocalizeLabels(const Binder& ui);
    /// The click handler of a widget and the sound of its press. A missing widget is skipped. Give
    /// `&Logic::OnBtnCloseWindowPress` for close buttons.
    template <typename T>
    void BindClick(Component* widget, void (T::*onClick)(SceneObject*),
                   void (Logic::*onPress)(SceneObject*, bool) = &Logic::OnBtnPress) {
        if (widget) BindClick(widget->Owner(), UIMsgClickNotify(static_cast<T*>(this), onClick), onPress);
    }
    void BindClick(SceneObject* widget, UIMsgClickNotify onClick,
                   void (Logic::*onPress)(SceneObject*, bool) = &Logic::OnBtnPress);

private:
    Ref<SceneObject> m_RootObj;
    std::string m_strRootName;
    UIUpdateCallBack m_UiUpdateCallBack;
    eAllUIs m_LogicType{};
};

/// The controller that the registry holds for the id, or null.
Logic* FindLogic(eAllUIs type);
/// Opens a window, also one of a later area, for what the argument names (Logic::OpenFor).
void LeadTo(eAllUIs type, std::int32_t argument = 0);

/// The number of a window class, which the file of its area gives with WindowOf.
template <typename Window>
inline eAllUIs s_windowType{};
/// The controller of that class; null until the windows have been built.
template <typename Window>
Window* TheWindow() {
    return static_cast<Window*>(FindLogic(s_windowType<Window>));
}

/// A window controller with its widgets: `class WQ_Home_SmeltLogic : public LogicOf<WQ_Home_SmeltLogic,
/// WQ_Home_SmeltUI>`. InitData, called once the widgets are bound, registers handlers.
template <typename Self, typename UI>
class LogicOf : public Logic {
public:
    using Widgets = UI;

    static Self* GetInstance() { return TheWindow<Self>(); }

    void InitLogic(const std::string& strRootName) override {
        Logic::InitLogic(strRootName);
        if (!GetRoot()) return;
        m_ui = GetRoot()->template GetOrAdd<UI>();
        LocalizeLabels(*m_ui);
        InitData();
    }
    /// The window's widgets; null when the design has no such window.
    UI* GetUI() const { return m_ui.Get(); }

protected:
    virtual void InitData() {}

private:
    Ref<UI> m_ui;
};
