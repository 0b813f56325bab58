/*
 * Keeps, for each kind of event, a table from a widget's instance id to its list of handlers, and
 * declares the one manager that owns these tables. Windows register through the Add methods,
 * events come in through the On methods, and the Remove methods take a widget out of the tables.
 * Lists are replaced rather than changed, so that handlers may register others while an event is
 * being delivered.
 */
#pragma once
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "PellorEngine/Singleton.h"
#include "platform/SceneObject.h"

// The widget comes first, then what the event brings: WidgetHandler<bool> is called with the
// widget and a flag. The end of a drag has its own type because it names two widgets.
template <typename... A>
using WidgetHandler = Delegate<void(SceneObject*, A...)>;

using UIMsgClickNotify = WidgetHandler<>;
using UIMsgDragBeginNotify = WidgetHandler<Vec2>;
using UIMsgDragFinished = WidgetHandler<>;
using UIMsgDragEndNotify = Delegate<void(SceneObject* dragged, SceneObject* receiver)>;
using UIMsgTooltipNotify = WidgetHandler<bool>;
using UIMsgHover = WidgetHandler<bool>;
using UIMsgHoverTips = WidgetHandler<bool>;
using UIMsgPress = WidgetHandler<bool>;
using UIMsgSelect = WidgetHandler<bool>;
using UIMsgDoubleClick = WidgetHandler<>;
using UIMsgInput = WidgetHandler<std::string_view>;
using UIMsgScroll = WidgetHandler<float>;
using UIMsgHoldNotify = WidgetHandler<bool>;
using UIMsgTouchHover = WidgetHandler<Vec2>;

/// The handlers of one kind of event, by widget, in the order in which they were registered.
template <typename Handler>
class WidgetHandlers {
public:
    // Extends a copy and puts it in place of the old list: with 2 handlers, a walk that has begun
    // calls those 2, and the next event calls 3. The price is a copy of the widget's whole list at
    // each further registration.
    void Add(std::int32_t widget, Handler handler) {
        auto& list = m_lists[widget];
        // A dispatch under way walks the list as it was.
        list =
            list ? std::make_shared<std::vector<Handler>>(*list) : std::make_shared<std::vector<Handler>>();
        list->push_back(std::move(handler));
    }
    // Takes away all the handlers of the widget, whoever added them; a single one can't be
    // removed. A widget that has none is no error.
    void Remove(std::int32_t widget) { m_lists.erase(widget); }
    // Null for none. A list that is found is never empty, as Add creates it together with its
    // first handler, so a null test is enough to know whether a widget has handlers.
    std::shared_ptr<const std::vector<Handler>> Find(std::int32_t widget) const {
        const auto found = m_lists.find(widget);
        return found == m_lists.end() ? nullptr : found->second;
    }

private:
    std::unordered_map<std::int32_t, std::shared_ptr<std::vector<Handler>>> m_lists;
};

/// Brings what happens to a widget to the handlers that windows have registered for it. A handler registered
/// twice is called twice.
class UIMessageManager : public Singleton {
public:
    static UIMessageManager* GetInstance();

    void AddClickNotify(SceneObject* ui, UIMsgClickNotify handler);
    void AddDragBeginNotify(SceneObject* ui, UIMsgDragBeginNotify handler);
    /// For the widget on which something is dropped.
    void AddDragEndNotify(SceneObject* ui, UIMsgDragEndNotify handler);
    /// For the widget where a drag began: it is over, dropped or not.
    void AddDragFinishedNotify(SceneObject* ui, UIMsgDragFinished handler);
    void AddTooltipNotify(SceneObject* ui, UIMsgTooltipNotify handler);
    void AddHoverNotify(SceneObject* ui, UIMsgHover handler);
    // While the widget also has handlers from AddHoverNotify, these aren't called.
    void AddHoverTipsNotify(SceneObject* ui, UIMsgHoverTips handler);
    void AddTouchHoverNotify(SceneObject* ui, UIMsgTouchHover handler);
    void AddPressNotify(SceneObject* ui, UIMsgPress handler);
    void AddSelectNotify(SceneObject* ui, UIMsgSelect handler);
    void AddDoubleClickNotify(SceneObject* ui, UIMsgDoubleClick handler);
    void AddInputNotify(SceneObject* ui, UIMsgInput handler);
    void AddScrollNotify(SceneObject* ui, UIMsgScroll handler);
    void AddHoldNotify(SceneObject* ui, UIMsgHoldNotify handler);

    // Only the click handlers go; those for other events stay until their own Remove method or
    // RemoveAll.
    void RemoveClickNotify(const SceneObject& ui) { m_click.Remove(ui.InstanceId()); }
    void RemoveDragBeginNotify(const SceneObject& ui) { m_dragBegin.Remove(ui.InstanceId()); }
    void RemoveDragEndNotify(const SceneObject& ui) { m_dragkEnd.Remove(ui.InstanceId()); }
    void RemoveDragFinishedNotify(const SceneObject& ui) { m_dragFinished.Remove(ui.InstanceId()); }
    void RemoveTooltipNotify(const SceneObject& ui) { m_Tooltip.Remove(ui.InstanceId()); }
    void RemoveHoverNotify(const SceneObject& ui) { m_Hover.Remove(ui.InstanceId()); }
    void RemoveHoverTipsNotify(const SceneObject& ui) { m_HoverTips.Remove(ui.InstanceId()); }
    void RemoveTouchHoverNotify(const SceneObject& ui) { m_TouchHover.Remove(ui.InstanceId()); }
    void RemovePressNotify(const SceneObject& ui) { m_Press.Remove(ui.InstanceId()); }
    void RemoveSelectNotify(const SceneObject& ui) { m_Select.Remove(ui.InstanceId()); }
    void RemoveDoubleClickNotify(const SceneObject& ui) { m_DClick.Remove(ui.InstanceId()); }
    void RemoveInputNotify(const SceneObject& ui) { m_Input.Remove(ui.InstanceId()); }
    void RemoveScrollNotify(const SceneObject& ui) { m_Scroll.Remove(ui.InstanceId()); }
    void RemoveHoldNotify(const SceneObject& ui) { m_Hold.Remove(ui.InstanceId()); }
    /// Forgets a widget that is being destroyed.
    void RemoveAll(const SceneObject& ui);

    void OnClick(SceneObject* ui);
    void OnDragBegin(SceneObject* ui, Vec2 delta);
    void OnDropEnd(SceneObject* uiOrg, SceneObject* uiDest);
    void OnDragFinished(SceneObject* ui);
    void OnTooltip(SceneObject* ui, bool show);
    // Also called by OnPress, with false, for the widget noted in lastObj.
    void OnHover(SceneObject* ui, bool bIsOver);
    void OnTouchHover(SceneObject* ui, Vec2 delta);
    /// First ends the hover of the widget that showed hover tips, so that no tips outlive a press elsewhere.
    void OnPress(SceneObject* ui, bool bIsDown);
    void OnSelect(SceneObject* ui, bool bSelect);
    void OnDoubleClick(SceneObject* ui);
    void OnInput(SceneObject* ui, std::string_view strText);
    void OnScroll(SceneObject* ui, float fScroll);
    void OnHold(SceneObject* ui, bool bHold);
    // Asks the table only, so the answer doesn't depend on whether events are being dropped at the
    // moment.
    bool HasHoldHandler(const SceneObject& ui) const;

private:
    // Private, so that other code has to go through GetInstance.
    UIMessageManager() : Singleton(false) {}

    WidgetHandlers<UIMsgClickNotify> m_click;
    WidgetHandlers<UIMsgDragBeginNotify> m_dragBegin;
    // By the widget that receives the drop, whereas m_dragBegin and m_dragFinished go by the one
    // where the drag began.
    WidgetHandlers<UIMsgDragEndNotify> m_dragkEnd;
    WidgetHandlers<UIMsgDragFinished> m_dragFinished;
    WidgetHandlers<UIMsgTooltipNotify> m_Tooltip;
    WidgetHandlers<UIMsgHover> m_Hover;
    WidgetHandlers<UIMsgHoverTips> m_HoverTips;
    WidgetHandlers<UIMsgPress> m_Press;
    WidgetHandlers<UIMsgSelect> m_Select;
    WidgetHandlers<UIMsgDoubleClick> m_DClick;
    WidgetHandlers<UIMsgInput> m_Input;
    WidgetHandlers<UIMsgScroll> m_Scroll;
    WidgetHandlers<UIMsgHoldNotify> m_Hold;
    WidgetHandlers<UIMsgTouchHover> m_TouchHover;
    Ref<SceneObject> lastObj;
};
