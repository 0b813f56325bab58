#pragma once
#include "Brisol/roster/WQ_Profile_TipsUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
enum class eTipsType : std::int32_t;

/// Explains a value of a hero, and what it is made of.
class WQ_Profile_TipsLogic : public LogicOf<WQ_Profile_TipsLogic, WQ_Profile_TipsUI> {
public:
    /// By a widget, as long as a finger lies on it: with `bShow` off when it leaves. The long lists
    /// (eTips_Detail, eTips_MingGePro) stay in the middle until the player closes them.
    void ShowTips(bool bShow, eTipsType type, SceneObject* beside, std::int64_t heroOnlyId);
    /// The same with any text.
    void ShowText(const std::string& text, const std::string& more, SceneObject* beside);

    static std::string GetAttrDesc(const CHero& hero, eTipsType type);
    /// What the value is made of; empty for most.
    static std::string GetAttrTips(const CHero& hero, eTipsType type);

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
