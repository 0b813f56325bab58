#pragma once
#include "Brisol/roster/HeroOrder.h"
#include "Brisol/roster/ProfileAPetSelector.h"
#include "Brisol/roster/ProfileElixirSelector.h"
#include "Brisol/roster/ProfileEquipSelector.h"
#include "Brisol/roster/WQ_GameMain_ProfileUI.h"
#include "Brisol/ui/Logic.h"

enum class eSystemLimit_wq_OpenType : std::int32_t;

/// The heroes: a list of them, and a sheet for the one that is looked at, with its figure, what it wears, its
/// pet, and the ways to everything that makes it stronger.
class WQ_GameMain_ProfileLogic : public LogicOf<WQ_GameMain_ProfileLogic, WQ_GameMain_ProfileUI> {
public:
    /// From so many free attribute points on a red dot tells of them.
    static constexpr std::int32_t HeroAssignPoing_RedTipsMinCount = 20;
    /// The hero has so many, and may use them.
    static bool HasPoints(const CHero& hero);

    /// The hero that is looked at; null when the player has none.
    CHero* CurHero() const;
    std::int64_t CurOnlyHeroID() const { return m_hero; }
    /// Opens for a hero, with 0 for the first one of the roster.
    void ShowProfile(std::int64_t nHeroOnlyID = 0);
    /// The skills of the hero that is looked at.
    void ShowSkills() const;

    // From other windows: opens the tab if it isn't open.

    /// What the hero could wear on a part.
    void ShowEquipSelector(enumTovu_Equip ePart);
    void OpenFor(std::int32_t part) override { ShowEquipSelector(static_cast<enumTovu_Equip>(part)); }
    /// The pills of a kind that the hero could take.
    void ShowElixirSelector(emDanYaoShowType eType);
    void CloseElixirSelector() { m_elixirs.Close(); }
    /// The pets that the hero could carry.
    void ShowAPetSelector();
    bool OpenSkills();

    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override { m_elixirs.RefreshTime(); }
    void UpdateUI(const FrameTime&) override { ProcessUIDisplayerConflict(); }
    void CheckAlert() override;
    /// Some hero has attribute points to give.
    bool HasAlert() const override;
    void OnCharacterChanged() override;

    // For the parts of the tab.

    /// Whether the hero that is looked at has reached a feature. A tip tells what is missing.
    bool IsMenuUnlocked(eSystemLimit_wq_OpenType eType, bool bShowTips) const;

protected:
    void InitData() override;

private:
    void BindTips();
    void BindWays();
    /// For one of the selectors, which don't lie over each other.
    bool OpenTab();
    /// The column of buttons hides while the skills or the recruits cover it.
    void ProcessUIDisplayerConflict();
    void RefreshHeroList();
    void RefreshHeroInfo();
    void RefreshValues(const CHero& hero);
    void RefreshEquips(const CHero& hero);
    void Evt_SelectHeroClick(SceneObject* cell);
    /// What is chosen in the selectors, and whom the figure shows.
    void Clear();
    /// The figure looks at the player again.
    void ResetPhotoModelAngle() const;

    ProfileEquipSelector m_equips{*this};
    ProfileElixirSelector m_elixirs{*this};
    ProfileAPetSelector m_pets{*this};
    HeroOrder m_order;
    std::int64_t m_hero = 0;
    bool m_Control_TianShuForceClose = false,
         m_Control_ShowMingGeForceClose = false;  // the server's switches
};
