#pragma once
#include <vector>

#include "PellorEngine/scenes/SceneShadows.h"
#include "platform/draw/Image.h"

class PaintedGround;
class SceneCfg;

/// The pictures of a hand-made place that don't change: they are painted once, before anybody plays.
struct PlaceToPaint {
    const PaintedGround& ground;
    std::vector<ShadowThing> things;
    const SceneCfg& cfg;  // its light
};

/// The light maps that a scene loads: of things and of the ground, and from where they get the light of
/// lamps, if there are any.
std::vector<Image> PaintLight(const PlaceToPaint& place);
/// The place from above, drawn like an old map, over the square around it.
Image PaintPlaceMap(const PlaceToPaint& place);
