#pragma once
#include <cstdint>

class CHero;
class Sprite;

/// Shows a pet at that place, as its row of the pet table wants it; none for a kind without a row.
void ShowPetFigure(const Sprite* place, std::int32_t kind);
/// Shows a hero who sits and breathes; none for null.
void ShowSittingHero(const Sprite* place, const CHero* hero, float unitsPerMetre);
