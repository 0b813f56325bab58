#pragma once
#include "Brisol/home/HeroPractice.h"
#include "Brisol/home/WQ_Home_PracticeUI.h"
#include "Brisol/ui/Logic.h"

class CHero;

/// A hero withdraws with a stick of incense and comes back with experience. It takes an hour of real time, in
/// which the player may be away.
class WQ_Home_PracticeLogic : public LogicOf<WQ_Home_PracticeLogic, WQ_Home_PracticeUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    bool HasAlert() const override { return GetState() == State::Ending; }
    void OnCharacterChanged() override;

protected:
    void InitData() override;

private:
    using State = HeroPractice::State;
    static State GetState() { return HeroPractice::Instance()->GetState(); }
    /// Of the practice, or what the player has chosen.
    std::int64_t CurHeroID() const;
    std::uint16_t CurElixirID() const;
    void ShowHero(const CHero* hero);
    void ShowElixir(std::uint16_t itemID, const CHero* hero);
    void ShowResult();
    /// Who has practised isn't there any more. Said once, when the window is opened.
    void TellGone(std::int64_t practice);
    /// What one practice brings, without and with the elixir's share.
    static std::pair<std::int64_t, std::int64_t> CalcExp(std::int32_t level, std::int32_t sumXiuWei,
                                                         std::uint16_t itemID);

    void ShowHeroes();
    void ShowElixirs();
    void OpenSelector(bool heroes);
    static std::vector<std::uint16_t> OwnedElixirs();
    static std::uint16_t AutoSelectElixir();

    void Button_HeroInfoOnButtonClick(SceneObject*);
    void Button_ElixirInfoOnButtonClick(SceneObject*);
    void Button_StartOnButtonClick(SceneObject*);
    void Button_SelectOnButtonClick(SceneObject*);
    void Button_CloseSelectorOnButtonClick(SceneObject*);
    void Button_ResultOkOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Evt_SelectHeroClick(SceneObject* rowOrIcon);
    void Evt_SelectElixirClick(SceneObject* row);
    void Evt_SelectElixirIconClick(SceneObject* icon);

    // Chosen, and looked at in the selector.
    std::int64_t m_heroID = 0, m_shownHeroID = 0;
    std::uint16_t m_elixirID = 0, m_shownElixirID = 0;
    bool m_choosesHero = false;
    std::int64_t m_toldGone = 0;  // the start of the practice
};
