#pragma once
#include <cstdint>

class Label;
class SceneObject;
class Sprite;

/// One of another player's squad, as windows show it before a fight.
struct SquadMember {
    std::int32_t heroId = 0;  // of the hero table; 0: nobody
    std::int32_t quality = 0;
    std::uint8_t bookLevel = 0;
};

/// Colours the fighting power of others: red for who is stronger than the player's squad, else green.
void ShowStrength(Label* power, std::int64_t theirs);

void ShowSquadMember(const SquadMember& member, Sprite* icon, Sprite* frame, SceneObject* effect);

/// Shows a squad, by place, in a window that has the five faces of WQ_YaBiaoUI.
template <typename UI, typename Members>
void ShowSquad(const UI& ui, const Members& members) {
    int place = 0;
    for (const SquadMember& member : members) {
        ++place;
        ShowSquadMember(member, ui.GetHeroBattle_icon_Object(place), ui.GetHeroBattle_quality_Object(place),
                        ui.GetTexture_Effect_Object(place));
    }
}
