#pragma once
#include "Brisol/roster/WQ_Profile_AttributeUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
enum class eTipsType : std::int32_t;
enum class emDanYaoShowType : std::int32_t;

/// The attributes of a hero, and the points that the player gives to the first four of them. They count once
/// they are confirmed.
class WQ_Profile_AttributeLogic : public LogicOf<WQ_Profile_AttributeLogic, WQ_Profile_AttributeUI> {
public:
    /// Points that weren't confirmed are taken back.
    void ShowAttribute(std::int64_t nOnlyHeroID);
    void Refresh() override;
    /// How many points are left to give.
    std::int32_t GetCurCanAddPoint(const CHero& hero) const;

protected:
    void InitData() override;

private:
    using Points = std::array<std::int32_t, 4>;  // by enumTovu_BaseAttr

    const CHero* Hero() const;
    bool IsMaxBaseAttr(const CHero& hero, std::int32_t attribute) const;
    void AddCurPoint(std::int32_t attribute, std::int32_t points);
    void ShowBase(const CHero& hero) const;
    void ShowFight(const CHero& hero) const;
    void BindTips(Component* widget, eTipsType type);
    void ShowPills(emDanYaoShowType type) const;
    void Button_DetailOnButtonClick(SceneObject* button);
    void Button_ResetOnButtonClick(SceneObject*);
    void Button_ConfirmOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*);

    std::int64_t CurOnlyHeroID = 0;
    Points nAddAttrValue{};
    /// What the hero had when these points were given: another record has taken them over, or all back.
    std::array<std::uint16_t, 4> m_given{};
};
