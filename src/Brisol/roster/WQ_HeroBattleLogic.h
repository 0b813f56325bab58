#pragma once
#include "Brisol/roster/HeroOrder.h"
#include "Brisol/roster/WQ_HeroBattleUI.h"
#include "Brisol/ui/Logic.h"

/// The squad: five places above the list of all heroes. A tap on a hero puts it in, two take it out, a place
/// can be dragged onto another. The server hears of it when the window closes.
class WQ_HeroBattleLogic : public LogicOf<WQ_HeroBattleLogic, WQ_HeroBattleUI> {
public:
    /// Asks the server for the squad as it is arranged, if that is another one.
    void StartReqSaveHeroBattle();

    void SetVisible(bool bShow) override;
    void Refresh() override;
    void UpdateUI(const FrameTime& time) override;
    /// There is a free place.
    bool HasAlert() const override;
    void OnCharacterChanged() override;

protected:
    void InitData() override;

private:
    void RefreshBattleHeroList() const;
    void RefreshHeroList();
    /// At the second tap on it.
    void TakeOut(const CHero& hero);
    void HeroBattleItemOnButtonClick(SceneObject* cell);
    void HeroShangZhenOnButtonClick(SceneObject* seat);
    void HeroShangZhenOnDragEnd(SceneObject* dragged, SceneObject* seat);

    HeroOrder m_order;
    std::int64_t m_selected = 0;  // the hero that was put in last, or that a second tap takes out
    bool m_leaves = false;        // the latter
    double m_waits = 0;           // seconds that the answer to the last squad may still take
};
