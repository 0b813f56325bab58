#pragma once
#include <cstdint>

class Sprite;

/// Shows a pet at that place, as its row of the pet table wants it; none for a kind without a row.
void ShowPetFigure(const Sprite* place, std::int32_t kind);
