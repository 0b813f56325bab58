#pragma once
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"

/// A panel of the fight tab with a class of its own. The tab owns it, and tells it when to begin and to draw.
class WQ_GameMain_FightPart {
public:
    explicit WQ_GameMain_FightPart(WQ_GameMain_FightLogic& tab) : m_tab(tab) {}
    WQ_GameMain_FightPart(const WQ_GameMain_FightPart&) = delete;

protected:
    const WQ_GameMain_FightUI& UI() const { return *m_tab.GetUI(); }
    /// As Logic::BindClick, with a handler of the part.
    template <typename T>
    void BindClick(Component* widget, void (T::*onClick)(SceneObject*)) {
        if (widget) m_tab.BindClick(widget->Owner(), UIMsgClickNotify(static_cast<T*>(this), onClick));
    }

    WQ_GameMain_FightLogic& m_tab;
};
