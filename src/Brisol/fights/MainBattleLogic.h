#pragma once
#include <array>
#include <memory>
#include <vector>

#include "Brisol/fights/MainBattleUI.h"
#include "Brisol/ui/Logic.h"

class PhotoFighter;

/// The battle's window: both sides on their places, what they call out, and how fast it goes. It opens and
/// closes by itself, see MainBattleData.
class MainBattleLogic : public LogicOf<MainBattleLogic, MainBattleUI> {
public:
    MainBattleLogic();
    ~MainBattleLogic() override;

    /// Everybody's figure has come, or won't.
    bool IsReady() const;
    /// Null for nobody.
    static PhotoFighter* FindFighter(std::int64_t uid);

    /// Those who stand.
    std::vector<PhotoFighter*> Side(bool isPlayers) const;

    /// What a fighter uses: the skill's name rises on its side, and heroes show it in their portrait.
    void ShowSkill(const PhotoFighter& fighter, std::int32_t nSkillID);
    /// The name of its heavenly book rises.
    void ShowBook(const PhotoFighter& fighter);
    /// Above everything: whom the squad has to do with now. Null changes nothing.
    void ShowFoe(const PhotoFighter* fighter);
    /// Which bout it is, in two digits; 0 for none.
    void Refeash(std::int32_t nHuiHe) const;
    /// The screen's edges redden for a moment: one of the player's side has lost that part of his life.
    void RefeashFightEnter(bool bStarted, float lost = 0) const;

    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    static constexpr int kPlaces = 5;
    /// What the buttons for twice the speed have chosen.
    enum eBattleSpeed { eBS_None, eBS_Speed1, eBS_Speed2, eBS_Speed3 };

    /// In the second presentation the bout stands low and nobody is named.
    void ChangeSkinPos(bool bChange);
    void ClearInfo();
    void ShowPlace() const;
    /// Puts them on the places of their side: few stand in the middle and near, so they are larger.
    void Gather(bool isPlayers);
    void CreatePlayers();
    void CreateOthers();
    PlayerIcon* PortraitAt(int place) const;
    void ShowPortrait(const PhotoFighter& fighter);
    void ShowCountDown(double left);
    /// It goes with the fighter.
    void ShowCaption(const PhotoFighter& fighter, Label* model, const std::string& text);
    /// Within the screen, wherever their fighters run.
    void HoldCaptions() const;
    /// Whose turn it is, in the panel of its side.
    void ShowAttackSkillHead(const PhotoFighter& fighter);
    /// The player's own panel: his name, health and attributes.
    void RefeashPlayerPro();
    /// None when the main hero isn't in the squad.
    static PhotoFighter* MainFighter();
    void ShowHealth() const;
    void RefreshSpeedUp();
    void Button_SpeedUpOnButtonClick(SceneObject* button);
    void Button_SpeedOnButtonClick(SceneObject* button);
    void Button_SkipOnButtonClick(SceneObject* button);

    eBattleSpeed m_nIndex = eBS_None;
    std::array<std::unique_ptr<PhotoFighter>, kPlaces> m_players, m_others;
    std::array<double, kPlaces> m_skillShown{};  // on the battle's clock; 0: the portrait shows its hero
    std::vector<Vec3> m_usualPlaces;             // of what the second presentation moves
    std::array<Ref<SceneObject>, 4> m_captions;  // one of each kind at a time
};
