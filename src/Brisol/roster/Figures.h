#pragma once
#include <cstdint>

class CHero;
class Sprite;
class UIFigure;

/// Shows a pet at that place, as its row of the pet table wants it; none for a kind without a row.
void ShowPetFigure(const Sprite* place, std::int32_t kind);
/// The figure wears what is seen of the hero's equipment.
void Dress(const UIFigure& figure, const CHero& hero);
/// Shows a hero who sits and breathes; none for null.
void ShowSittingHero(const Sprite* place, const CHero* hero, float unitsPerMetre);
