#pragma once
#include "Brisol/tables/SharedEnums.h"

class SceneObject;
class WQ_GameMain_ProfileLogic;

/// The pills of one kind that the hero in the profile tab could take, below the value that they raise.
class ProfileElixirSelector {
public:
    explicit ProfileElixirSelector(WQ_GameMain_ProfileLogic& tab) : m_tab(tab) {}

    void InitData();
    void Show(emDanYaoShowType eType);
    void Refresh(bool bResetPos = false);
    /// The breakthrough's time runs down.
    void RefreshTime();
    void Close();

private:
    bool IsOpen() const;
    /// Whether the hero may take pills for experience. Otherwise a tip tells why not.
    bool CanAddExperience() const;
    void RefreshHero();
    void RefreshList(bool bResetPos);
    void Evt_SelectElixirClick(SceneObject* button);
    void Evt_SelectElixirIconClick(SceneObject* icon);
    void Button_AddExperienceOnButtonClick(SceneObject*);

    WQ_GameMain_ProfileLogic& m_tab;
    emDanYaoShowType m_type = emDanYaoShowType::eType_Exp;
};
