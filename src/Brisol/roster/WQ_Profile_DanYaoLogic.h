#pragma once
#include <vector>

#include "Brisol/roster/WQ_Profile_DanYaoUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
enum class emDanYaoShowType : std::int32_t;

/// The pills that raise one kind of a hero's attributes, each only so often.
class WQ_Profile_DanYaoLogic : public LogicOf<WQ_Profile_DanYaoLogic, WQ_Profile_DanYaoUI> {
public:
    /// `pill` is chosen at once.
    void ShowDanYao(std::int64_t curOnlyHeroID, emDanYaoShowType showType, std::uint16_t pill = 0);
    void Refresh() override;
    /// A pill has been taken: after the last piece the list goes on without it.
    void RefUseItemSelectUI();

protected:
    void InitData() override;

private:
    /// Those that can be taken first, of them what the player has most of.
    std::vector<std::uint16_t> Pills() const;
    void ListAnew();
    void ScrollToStart() const;
    void ShowInfo(const CHero& hero) const;
    void OnPill(SceneObject* row);
    void Button_ShowAllDanYaoOnButtonClick(SceneObject*);
    void Button_UseOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t _CurOnlyHeroID = 0;
    emDanYaoShowType _ShowDanYaoType{6};
    std::uint16_t _CurSelDanYaoItemID = 0;
    bool _ShowAllDanYao = true;          // else those that can be taken now
    std::vector<std::uint16_t> m_pills;  // in an order that stays while the player takes them
};
