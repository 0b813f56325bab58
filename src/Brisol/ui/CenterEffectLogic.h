#pragma once
#include <deque>
#include <string>
#include <vector>

#include "Brisol/ui/CenterEffectUI.h"
#include "Brisol/ui/Logic.h"

/// What the player has just done.
enum class eCEffectType {
    e_effect_finish,  // a quest
    e_effect_accept,  // a quest
    e_effect_hc,      // combined items
    e_effect_qh,      // strengthened equipment
    e_effect_sx,      // raised a star
    e_effect_xq,      // set a gem
    e_effect_fj,      // took items apart
    e_effect_skill,
    e_effect_peiyang,
    e_effect_Pandorica,
    e_effect_PlayerLevelUp,
};

enum class eMoneyEffect { e_Effect_Money, e_Effect_Silver, e_Effect_Power, e_Effect_Energy };

/// On the window's root: the effects by eCEffectType, and by eMoneyEffect where the main screen counts what
/// the player has won.
class CenterEffectData : public Component {
public:
    struct Effect {
        std::string name;
        float seconds = 0;  // 0: the usual time
        void Fields(FieldVisitor& v) {
            v("name", name);
            v("seconds", seconds);
        }
    };
    std::vector<Effect> effects;
    std::vector<Vec3> purses;

    void Fields(FieldVisitor& v) override {
        v("effect", effects);
        v("purse", purses);
    }
};

/// Celebrates in the middle of the screen, over all windows, one thing after the other.
class CenterEffectLogic : public LogicOf<CenterEffectLogic, CenterEffectUI> {
public:
    /// After the battle, if there is one. A new level is worth more than whatever waits behind it.
    void ShowEffect(eCEffectType type);
    /// Something shining flies from the corner of the screen to the player's purse.
    void ShowMoneyEffect(eMoneyEffect kind);
    void ClearCenterEffect();
    bool IsShowCenterEffect() const;

    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override { ClearCenterEffect(); }

private:
    void EndMoneyEffect();
    /// Whether the player fights on a map of its own.
    static bool IsEctypeMap();

    std::deque<eCEffectType> m_waiting;
};
