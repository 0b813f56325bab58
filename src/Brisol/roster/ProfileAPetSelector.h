#pragma once
#include <cstdint>

#include "Brisol/messages/PetRecords.h"

class SceneObject;
class WQ_GameMain_ProfileLogic;

/// The companion pet of the hero in the profile tab: its place beside the hero, and the list of pets that the
/// hero could carry.
class ProfileAPetSelector {
public:
    explicit ProfileAPetSelector(WQ_GameMain_ProfileLogic& tab) : m_tab(tab) {}

    void InitData();
    void Show();
    void Close();
    void Clear() { m_selected = 0; }
    /// Place and list.
    void Refresh(bool bResetPos = false);

private:
    /// Null when the hero carries none.
    const STovu_AttributePetData* CurPet() const;
    void RefreshAPetIcon() const;
    void RefreshAPetList(bool bResetPos);
    void Evt_SelectAPetClick(SceneObject* cell);
    void Evt_SelectAPetIconClick(SceneObject* icon);
    void Button_APetOnButtonClick(SceneObject*);
    void Button_SummonOnButtonClick(SceneObject*);
    void Button_APet_ShowOnButtonClick(SceneObject*);
    void Button_APet_HideOnButtonClick(SceneObject*);

    WQ_GameMain_ProfileLogic& m_tab;
    std::int64_t m_selected = 0;  // a pet, or 0
};
