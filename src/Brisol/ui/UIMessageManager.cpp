/*
 * Joins widgets to the handlers of windows. The Add methods go through Register, which files a
 * handler under the widget's instance id; the On methods look that id up through Dispatch and call
 * what they find. While CVLGlobalCfg::bHeadoffUI is set, the On methods drop their events. Hover
 * and press share lastObj, the widget whose hover a press has to end.
 */
#include "Brisol/ui/UIMessageManager.h"

#include "Brisol/state/CVLGlobalCfg.h"
#include "Brisol/ui/EventNotify.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"

namespace {

/// Registers a handler and makes sure that the widget reports its events. `repeated`: whether a second
/// registration for the same widget is worth a line in the log.
template <typename Handler>
void Register(WidgetHandlers<Handler>& handlers, SceneObject* ui, Handler handler, const char* failed,
              const char* repeated = nullptr) {
    // Without a widget there is no id to file under, so the handler is dropped and the log gets
    // the caller's text.
    if (!ui) {
        DebugCustom::LogError(failed);
        return;
    }
    if (ui->Get<Widget>()) ui->GetOrAdd<BoxCollider>();  // labels have none by design
    ui->GetOrAdd<EventNotify>();
    // Looked up before Add, since afterwards the id would be found even for a first handler. This
    // is only a note: the new handler still joins the earlier ones.
    if (repeated && handlers.Find(ui->InstanceId())) DebugCustom::Log(repeated + ui->Name());
    handlers.Add(ui->InstanceId(), std::move(handler));
}

// Calls the handlers of one widget in turn; false for a null widget or one without handlers. The
// pointer held here keeps the list alive during the walk, so a handler may add or remove handlers
// of the same widget: the change counts from the next event, and one removed half-way is still
// called this time.
template <typename Handler, typename... A>
bool Dispatch(const WidgetHandlers<Handler>& handlers, const SceneObject* widget, A... arguments) {
    const auto list = widget ? handlers.Find(widget->InstanceId()) : nullptr;
    if (!list) return false;
    for (const Handler& handler : *list) handler(arguments...);
    return true;
}

constexpr const char* kRepeated = "already register click event on";

}  // namespace

// The first call creates the manager. The static is a plain pointer, so the object isn't destroyed
// along with it when the program ends.
UIMessageManager* UIMessageManager::GetInstance() {
    static UIMessageManager* Inst = new UIMessageManager;
    return Inst;
}

// No text for repeats is passed, so several click handlers on one widget leave no note in the log.
void UIMessageManager::AddClickNotify(SceneObject* ui, UIMsgClickNotify handler) {
    Register(m_click, ui, std::move(handler), "failed to add click event");
}
void UIMessageManager::AddDragBeginNotify(SceneObject* ui, UIMsgDragBeginNotify handler) {
    Register(m_dragBegin, ui, std::move(handler), "failed to add drag begin  event", kRepeated);
}
void UIMessageManager::AddDragEndNotify(SceneObject* ui, UIMsgDragEndNotify handler) {
    Register(m_dragkEnd, ui, std::move(handler), "failed to add drag end  event", kRepeated);
}
void UIMessageManager::AddDragFinishedNotify(SceneObject* ui, UIMsgDragFinished handler) {
    Register(m_dragFinished, ui, std::move(handler), "failed to add drag finished event", kRepeated);
}
void UIMessageManager::AddTooltipNotify(SceneObject* ui, UIMsgTooltipNotify handler) {
    Register(m_Tooltip, ui, std::move(handler), "failed to add tool tips  event", kRepeated);
}
void UIMessageManager::AddHoverNotify(SceneObject* ui, UIMsgHover handler) {
    Register(m_Hover, ui, std::move(handler), "failed to add hover  event", kRepeated);
}
void UIMessageManager::AddHoverTipsNotify(SceneObject* ui, UIMsgHoverTips handler) {
    Register(m_HoverTips, ui, std::move(handler), "failed to add tips hover  event", kRepeated);
}
void UIMessageManager::AddTouchHoverNotify(SceneObject* ui, UIMsgTouchHover handler) {
    Register(m_TouchHover, ui, std::move(handler), "failed to add touch hover  event",
             "already register touch hover event on");
}
void UIMessageManager::AddPressNotify(SceneObject* ui, UIMsgPress handler) {
    Register(m_Press, ui, std::move(handler), "failed to add press  event", kRepeated);
}
void UIMessageManager::AddSelectNotify(SceneObject* ui, UIMsgSelect handler) {
    Register(m_Select, ui, std::move(handler), "failed to add select event", kRepeated);
}
void UIMessageManager::AddDoubleClickNotify(SceneObject* ui, UIMsgDoubleClick handler) {
    Register(m_DClick, ui, std::move(handler), "failed to add double click event", kRepeated);
}
void UIMessageManager::AddInputNotify(SceneObject* ui, UIMsgInput handler) {
    Register(m_Input, ui, std::move(handler), "failed to add input  event", kRepeated);
}
void UIMessageManager::AddScrollNotify(SceneObject* ui, UIMsgScroll handler) {
    Register(m_Scroll, ui, std::move(handler), "failed to add scroll event", kRepeated);
}
void UIMessageManager::AddHoldNotify(SceneObject* ui, UIMsgHoldNotify handler) {
    Register(m_Hold, ui, std::move(handler), "failed to add click event");
}

// Goes through all 14 kinds of event. A new kind needs its line here too, or its handlers would
// stay under the id of a widget that is gone.
void UIMessageManager::RemoveAll(const SceneObject& ui) {
    RemoveClickNotify(ui);
    RemoveDragBeginNotify(ui);
    RemoveDragEndNotify(ui);
    RemoveDragFinishedNotify(ui);
    RemoveTooltipNotify(ui);
    RemoveHoverNotify(ui);
    RemoveHoverTipsNotify(ui);
    RemoveTouchHoverNotify(ui);
    RemovePressNotify(ui);
    RemoveSelectNotify(ui);
    RemoveDoubleClickNotify(ui);
    RemoveInputNotify(ui);
    RemoveScrollNotify(ui);
    RemoveHoldNotify(ui);
}

void UIMessageManager::OnClick(SceneObject* ui) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_click, ui, ui);
}
void UIMessageManager::OnDragBegin(SceneObject* ui, Vec2 delta) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_dragBegin, ui, ui, delta);
}
// Looked up under the receiver, while the handlers get both widgets. With uiDest null none is
// called.
void UIMessageManager::OnDropEnd(SceneObject* uiOrg, SceneObject* uiDest) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_dragkEnd, uiDest, uiOrg, uiDest);
}
void UIMessageManager::OnDragFinished(SceneObject* ui) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_dragFinished, ui, ui);
}
void UIMessageManager::OnTooltip(SceneObject* ui, bool show) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_Tooltip, ui, ui, show);
}
void UIMessageManager::OnTouchHover(SceneObject* ui, Vec2 delta) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_TouchHover, ui, ui, delta);
}
void UIMessageManager::OnSelect(SceneObject* ui, bool bSelect) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_Select, ui, ui, bSelect);
}
void UIMessageManager::OnDoubleClick(SceneObject* ui) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_DClick, ui, ui);
}
// The text is a view that owns nothing, so a handler that needs it later has to copy it.
void UIMessageManager::OnInput(SceneObject* ui, std::string_view strText) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_Input, ui, ui, strText);
}
void UIMessageManager::OnScroll(SceneObject* ui, float fScroll) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_Scroll, ui, ui, fScroll);
}
void UIMessageManager::OnHold(SceneObject* ui, bool bHold) {
    if (!CVLGlobalCfg::bHeadoffUI) Dispatch(m_Hold, ui, ui, bHold);
}

// Hover handlers take precedence: a widget with both kinds calls only those and isn't noted in
// lastObj. Null is checked here because the id is read before Dispatch could check it.
void UIMessageManager::OnHover(SceneObject* ui, bool bIsOver) {
    if (CVLGlobalCfg::bHeadoffUI || !ui) return;
    const bool hasHover = m_Hover.Find(ui->InstanceId()) != nullptr;
    const bool hasTips = m_HoverTips.Find(ui->InstanceId()) != nullptr;
    // The sound comes on entering only, and only for a button that has a handler of either kind.
    if ((hasHover || hasTips) && bIsOver && ui->Get<Button>())
        GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_SoundHover);
    if (hasHover) {
        Dispatch(m_Hover, ui, ui, bIsOver);
        return;
    }
    Dispatch(m_HoverTips, ui, ui, bIsOver);
    lastObj = ui;
}

void UIMessageManager::OnPress(SceneObject* ui, bool bIsDown) {
    if (CVLGlobalCfg::bHeadoffUI) return;
    if (lastObj) {
        // OnHover may note its widget in lastObj again, even on leaving, so lastObj is cleared
        // after the call; cleared before, it could make the next press end the same hover once
        // more.
        OnHover(lastObj.Get(), false);
        lastObj = nullptr;
    }
    Dispatch(m_Press, ui, ui, bIsDown);
}

bool UIMessageManager::HasHoldHandler(const SceneObject& ui) const {
    return m_Hold.Find(ui.InstanceId()) != nullptr;
}
