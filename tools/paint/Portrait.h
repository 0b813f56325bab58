#pragma once
#include "Art.h"

/// The colours of a face and its clothes, and what makes it somebody's own.
struct Look {
    Vec4 ground, robe, collar;
    Vec4 hair = Rgb(0x2b2426), skin = Rgb(0xf6d9b8), inner = kPaper;
    bool woman = false, old = false;
    float jaw = 0, scowl = 0;  // wider than others, and fiercer
};
Look Woman(std::uint32_t ground, std::uint32_t robe, std::uint32_t collar, std::uint32_t hair = 0x2b2226,
           std::uint32_t skin = 0xfbe3cb);
Look Elder(std::uint32_t ground, std::uint32_t robe, std::uint32_t collar, std::uint32_t skin);

using Draw = std::function<void(Drawing&, const Look&)>;

/// Shoulders and face, with what lies behind and before them.
Drawing Portrait(const Look& look, const Draw& behind, const Draw& before);
inline void Nothing(Drawing&, const Look&) {}

Paint HairPaint(const Look& look);
/// Combed back from the forehead, with the hair before the ears.
void CombedBack(Drawing& d, const Look& look);
/// Parted in the middle, falling along both cheeks.
void Parted(Drawing& d, const Look& look);
void LongHair(Drawing& d, const Look& look);
void Knot(Drawing& d, const Look& look, Vec2 at, float radius);
void KnotBehind(Drawing& d, const Look& look);
void Ponytail(Drawing& d, const Look& look);
void TwoBuns(Drawing& d, const Look& look);
void ThinBeard(Drawing& d, const Look& look);
/// Down to `end`, round the mouth.
void FullBeard(Drawing& d, const Look& look, float end);

void Band(Drawing& d, const Paint& cloth);
void Headscarf(Drawing& d, const Paint& cloth);
void RoundCap(Drawing& d, const Paint& cloth, const Paint& band);
void StrawHat(Drawing& d, const Paint& straw);
void Helmet(Drawing& d);
/// Over mouth and nose.
void FaceCloth(Drawing& d, const Paint& cloth);
void Blossom(Drawing& d, Vec2 at, float size, Vec4 color);
void Beads(Drawing& d);
