#pragma once
#include "Art.h"

/// What tells a face from others. Lengths are those of the drawing, of 100 units.
struct EyeShape {
    float open = 1;   // below 0.3 they laugh
    float size = 1;   // as parts of the usual one
    float slant = 0;  // outer corners higher, or lower
    float apart = 0;  // each farther from the nose
};
struct BrowShape {
    float thick = 1, arch = 0, raised = 0;
};
struct MouthShape {
    float wide = 1, smile = 0;  // corners higher, or lower
};
struct HeadShape {
    float nose = 0, chin = 0, cheeks = 0;  // longer, lower, fuller
};
struct Features {
    EyeShape eyes{};
    BrowShape brows{};
    MouthShape mouth{};
    HeadShape head{};
};

/// The colours of a face and its clothes, and what makes it somebody's own.
struct Look {
    Vec4 ground, robe, collar;
    Vec4 hair = Rgb(0x2b2426), skin = Rgb(0xf6d9b8), inner = kPaper;
    bool woman = false, old = false;
    float jaw = 0, scowl = 0;  // wider than others, and fiercer
    Features face{};

    Look With(const Features& features) const {
        Look look = *this;
        look.face = features;
        return look;
    }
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
