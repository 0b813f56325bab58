#pragma once
#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/ui/Logic.h"

struct CAttributePet_Level_wqPair;

/// A companion pet: what it gives its hero, and how it rises. Also the card of a kind that the player may not
/// own.
class WQ_APetLogic : public LogicOf<WQ_APetLogic, WQ_APetUI> {
public:
    /// A pet of the player, to change or with `bOnlyDisplay` to look at. Nothing opens for an unknown one.
    void ShowOrHide(std::int64_t n64APetOnlyID, bool bShow, bool bOnlyDisplay = false);
    /// The card of a kind of pet, to look at.
    void ShowBaseInfo(std::uint16_t ustAPetCsvID, bool bShow = true);
    enum class emShowType { emShowType_Main, emShowType_UpgradeLevel, emShowType_UpgradeGradeLevel };
    void ShowType(emShowType eType);

    /// Only which buttons may be on and what the player has of the price; the rest follows the versions of
    /// the pets.
    void Refresh() override;
    void UpdateUI(const FrameTime& time) override { CheckRefreshUI(time); }
    /// Draws the pet anew when the player's pets have another version.
    void CheckRefreshUI(const FrameTime& time) override;
    bool CanNeedCheckRefreshUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    /// What is shown: of the pet itself, or how its kind begins.
    struct Shown {
        std::int32_t kind = 0, quality = 0, level = 1, grade = 0;
    };
    Shown GetShown() const;
    void _filling();
    /// The next check draws it in any case.
    void _re_filling() { m_verAllAPetData = m_ver_NowSel_APetData = 0; }
    void FillAttributes(const Shown& pet) const;
    void FillTalents(const Shown& pet) const;
    void FillUpgrade(const Shown& pet) const;
    void FillLevel(const Shown& pet, const CAttributePet_Level_wqPair& now,
                   const CAttributePet_Level_wqPair& next) const;
    void FillGrade(const Shown& pet, const CAttributePet_Level_wqPair& now,
                   const CAttributePet_Level_wqPair& next) const;
    bool RaisesGrade() const { return m_showType == emShowType::emShowType_UpgradeGradeLevel; }
    /// The row of the pet's level, or of its grade where that is raised, or one further on; null past the
    /// last.
    const CAttributePet_Level_wqPair* GetStep(std::int32_t further) const;
    void RefreshPrice() const;
    void Raise();
    void Button_ChangeOnButtonClick(SceneObject*);
    void Button_UnWearOnButtonClick(SceneObject*);

    std::uint32_t m_verAllAPetData = 0, m_ver_NowSel_APetData = 0;  // what is drawn
    std::uint16_t m_kind = 0;
    std::int64_t m_pet = 0;  // 0 for a card
    bool m_onlyDisplay = false;
    emShowType m_showType = emShowType::emShowType_Main;
};
