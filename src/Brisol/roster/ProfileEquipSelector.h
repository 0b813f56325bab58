#pragma once
#include <cstdint>

class SceneObject;
class WQ_GameMain_ProfileLogic;
enum class enumTovu_Equip : std::int32_t;

/// The equipment of the hero in the profile tab: the list of what it could wear on a part, and dressing it at
/// one go.
class ProfileEquipSelector {
public:
    explicit ProfileEquipSelector(WQ_GameMain_ProfileLogic& tab) : m_tab(tab) {}

    void InitData();
    void Show(enumTovu_Equip ePart);
    /// Tells of the piece that the hero wears there, or shows what it could wear.
    void ShowEquipInfoOrSelector(enumTovu_Equip ePart);
    void Refresh(bool bResetPos = false);
    void Close();
    void Clear() { m_selected = 0; }

private:
    void Evt_SelectEquipClick(SceneObject* cell);
    void Evt_SelectEquipIconClick(SceneObject* icon);
    void Button_EquipOnButtonClick(SceneObject*);
    void Button_AutoEquipOnButtonClick(SceneObject*);

    WQ_GameMain_ProfileLogic& m_tab;
    enumTovu_Equip m_part{};
    std::int64_t m_selected = 0;  // a piece of the bag, or 0
};
