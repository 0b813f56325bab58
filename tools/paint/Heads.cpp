/*
 * Paints twelve portraits, six men and six women, out of shared parts: body, face, a few ways of
 * wearing hair, and ornaments. Each portrait gives Portrait a Look with its colours and two
 * callbacks, one for what lies behind the body and one for what lies in front of the face.
 * Portrait runs them in a fixed order inside a clipped tile, and later calls cover earlier ones,
 * so depth comes only from the order of drawing. All share a square of 100 units with y growing
 * downwards and the line x = 50 as the middle of the face.
 */
#include "Art.h"

namespace {

// Filled by position, so the order of the fields matters to each portrait below. Three colours are
// enough, as hair and skin then keep their defaults; woman and old are set by name afterwards.
struct Look {
    Vec4 ground, robe, collar;
    Vec4 hair = Rgb(0x2b2426), skin = Rgb(0xf6d9b8);
    bool woman = false, old = false;
};

const Paint kOrnament{Rgb(0xf6d585), Rgb(0xb57f2b)};
using Draw = std::function<void(Drawing&, const Look&)>;

// The shape is given for the half right of x = 50, as the viewer sees it, and mirrored for the
// other: a point at x = 61 comes back at 39. Details that should not be symmetrical, such as the
// nose, are filled directly instead.
void Both(Drawing& d, const Shape& right, const Paint& paint) {
    d.Fill(right, paint);
    d.Fill(Mirror(right, 50), paint);
}

// The mirrored shape is drawn second, so where the two meet in the middle the left one lies on
// top.
void BothFigures(Drawing& d, const Shape& right, const Paint& paint, float line = 1.8f) {
    d.Figure(right, paint, line);
    d.Figure(Mirror(right, 50), paint, line);
}

// The helpers for hair share this paint, so a knot or a lock added later matches the rest of the
// head.
Paint HairPaint(const Look& look) {
    return {glm::mix(look.hair, Rgb(0x8a94b0), 0.28f), look.hair};
}

void Body(Drawing& d, const Look& look) {
    const Vec4 shade = glm::mix(look.robe, kInk, 0.45f);
    // The neck runs from 58 to 84, longer than what shows: the robe covers its lower end, and the
    // face, drawn after the body, covers its top.
    d.Figure(Box({42.5f, 58}, {57.5f, 84}, 3), glm::mix(look.skin, Rgb(0xb06a4a), 0.35f), 1.6f);
    // Half the shoulder width. A man's robe reaches 50 + 40 + 6 = 96 at its widest and a woman's
    // 89, both inside the tile. The robe goes down to 120 so that its lower edge falls outside the
    // picture.
    const float wide = look.woman ? 33.0f : 40.0f;
    d.Figure(
        Blob(Symmetric(
            {{50, 84}, {58, 75}, {50 + wide * 0.62f, 79}, {50 + wide, 89}, {50 + wide + 6, 118}, {50, 120}})),
        {look.robe, shade}, 2.4f);
    // The lapel from the wearer's left lies on top.
    d.Figure(Stroke({{39, 74, 6}, {45, 84, 7}, {54, 94, 7}}), Rgb(0xfbf6ea), 1.4f);
    d.Figure(Stroke({{61, 74, 6}, {54, 86, 7}, {36, 108, 7}}), Rgb(0xfbf6ea), 1.4f);
    d.Figure(Stroke({{65, 75, 6}, {59, 87, 8}, {42, 110, 8}}), look.collar, 1.6f);
    // Drawn last, yet it must look tucked under the band from the other side. It therefore stops
    // at (45, 91); a longer stroke would lie over the crossing and turn the overlap round.
    d.Figure(Stroke({{35, 75, 6}, {40, 84, 7}, {45, 91, 6}}), look.collar, 1.6f);
}

void Face(Drawing& d, const Look& look) {
    const Paint skin{look.skin, glm::mix(look.skin, Rgb(0xe0a080), 0.3f)};
    // The ears span x from 65 to 73 and come before the face, which then covers their inner part.
    BothFigures(d, Ellipse({69, 47}, {4, 6}), skin);
    const Shape face =
        look.woman ? Blob(Symmetric({{50, 22}, {64, 27}, {68.5f, 42}, {65, 54}, {57, 64}, {50, 67.5f}}))
                   : Blob(Symmetric({{50, 21}, {64, 26}, {69, 42}, {67, 55}, {59, 65.5f}, {50, 69}}));
    d.Figure(face, skin, 2);
    // Brows follow the hair, darkened by 40 percent ink. A bald head therefore still needs a
    // sensible hair colour.
    const Vec4 brow = glm::mix(look.hair, kInk, 0.4f);
    Both(d, Ellipse({61, 54}, {5, 3}), Rgb(0xe2664f, look.woman ? 0.4f : 0.2f));
    if (look.woman) {
        Both(d, Stroke({{54, 40.5f, 0.7f}, {59, 38.6f, 1.5f}, {65, 40.5f, 0.5f}}), brow);
        // The order within the eye counts: first the pupil, then the lid over its top, and the
        // white glint last. The glint is mirrored too, so it sits on the outer side of both eyes.
        Both(d, Ellipse({59.3f, 47.4f}, {2.5f, 3}), kInk);
        Both(d, Stroke({{54.5f, 47.6f, 0.8f}, {58.5f, 44.6f, 1.9f}, {63, 45.6f, 1.6f}, {65.6f, 43.8f, 0.5f}}),
             kInk);
        Both(d, Circle({60.2f, 46.4f}, 0.9f), Rgb(0xffffff));
        d.Fill(Ellipse({50, 60}, {3.4f, 1.5f}), Rgb(0xc9382f));
    } else {
        Both(d, Stroke({{53.5f, 42, 1.4f}, {59, 39.4f, 2.8f}, {66, 40.4f, 0.8f}}), brow);
        Both(d, Ellipse({59.2f, 47.6f}, {2.3f, 2.5f}), kInk);
        Both(d, Stroke({{54.5f, 47.2f, 0.8f}, {59, 45, 1.9f}, {64.6f, 46.4f, 0.8f}}), kInk);
        Both(d, Circle({60, 46.8f}, 0.8f), Rgb(0xffffff));
        d.Fill(Stroke({{46, 60.6f, 0.8f}, {50, 61.2f, 1.5f}, {54, 60.4f, 0.8f}}), Rgb(0x8e4436));
    }
    d.Fill(Stroke({{50.6f, 51, 0.4f}, {51.4f, 54.4f, 1.1f}, {49.4f, 55, 0.5f}}), Rgb(0xb9785a));
    if (look.old) Both(d, Stroke({{62, 55, 0.4f}, {59, 58.5f, 0.9f}, {58, 61, 0.3f}}), Rgb(0xb9785a));
}

/// Combed back from the forehead, with the hair before the ears.
void CombedBack(Drawing& d, const Look& look) {
    // Half an outline: down the outside to (70, 52) beside the ear, then back up along the
    // hairline to (50, 25). It needs the face beneath it, since it covers the top of the forehead.
    d.Figure(Blob(Symmetric({{50, 13},
                             {62, 15},
                             {71, 25},
                             {72.5f, 42},
                             {70, 52},
                             {67.5f, 44},
                             {64.5f, 33},
                             {57, 27},
                             {50, 25}})),
             HairPaint(look), 1.6f);
    // The factors make the second strand start lower and run longer: at x = 54 it goes from y 15
    // to 26, at x = 60 from 16.8 to 29.
    for (const float x : {54.0f, 60.0f})
        Both(d,
             Stroke({{x, 15 + (x - 54) * 0.3f, 0.4f},
                     {x + 3, 20 + (x - 54) * 0.4f, 0.9f},
                     {x + 4, 26 + (x - 54) * 0.5f, 0.3f}}),
             Rgb(0xaab4cc, 0.45f));
}

/// Parted in the middle, falling along both cheeks.
void Parted(Drawing& d, const Look& look) {
    // Each half is a figure with its own line, and the two meet at x = 50, which makes the
    // parting.
    BothFigures(d,
                Blob({{50, 12},
                      {63, 14},
                      {72.5f, 25},
                      {74, 44},
                      {72, 60},
                      {68.5f, 62},
                      {68, 46},
                      {62, 33},
                      {50.2f, 23}}),
                HairPaint(look), 1.4f);
    Both(d, Stroke({{54, 17, 0.4f}, {65, 26, 1.1f}, {70.5f, 42, 0.4f}}), Rgb(0xaab4cc, 0.5f));
}

// Meant to be drawn before the body, which then hides all but the hair beside the neck and behind
// the shoulders. Its lower edge at 108 is outside the picture.
void LongHair(Drawing& d, const Look& look) {
    d.Figure(Blob(Symmetric({{50, 11}, {66, 15}, {76, 32}, {77, 58}, {82, 82}, {78, 104}, {50, 108}})),
             HairPaint(look));
}

void Knot(Drawing& d, const Look& look, Vec2 at, float radius) {
    d.Figure(Circle(at, radius), HairPaint(look));
    // The glint scales with the knot. For radius 8 at (50, 9) it runs from (46, 9.8) over (50,
    // 5.4) to (54.8, 9).
    d.Fill(Stroke({{at.x - radius * 0.5f, at.y + radius * 0.1f, 0.4f},
                   {at.x, at.y - radius * 0.45f, 1.1f},
                   {at.x + radius * 0.6f, at.y, 0.4f}}),
           Rgb(0xaab4cc, 0.55f));
}

void Blossom(Drawing& d, Vec2 at, float size, Vec4 color) {
    for (int i = 0; i < 5; ++i) {
        // Five petals 72 degrees apart; taking off 90 puts the first straight up. At size 6 they
        // sit 3.72 from the middle with radius 2.88, so neighbours overlap, and the golden heart
        // of radius 1.8 fills the gap they leave.
        const float angle = (static_cast<float>(i) * 72 - 90) * kDegree;
        d.Figure(Circle(at + size * 0.62f * Vec2(std::cos(angle), std::sin(angle)), size * 0.48f), color, 1);
    }
    d.Fill(Circle(at, size * 0.3f), Rgb(0xf6d585));
}

Drawing Portrait(const Look& look, const Draw& behind, const Draw& before) {
    Drawing d(100, 100, 1.6f);
    const Shape tile = Box({1.5f, 1.5f}, {98.5f, 98.5f}, 9);
    d.Fill(tile, {glm::mix(look.ground, Vec4(1), 0.35f), look.ground});
    d.Clip(tile);
    d.Fill(Circle({50, 44}, 38), Rgb(0xfffaf0, 0.5f));
    // Both callbacks run unconditionally, so neither may be an empty function; pass Nothing where
    // there is nothing to draw. A callback that clips must also unclip before it returns, because
    // the tile's own clip is still open here.
    behind(d, look);
    Body(d, look);
    Face(d, look);
    before(d, look);
    d.Unclip();
    // The frame comes after the clip is lifted, so it covers the cut ends of hair, robes and hats
    // at the edge.
    d.Fill(Line(Grow(tile, -0.6f), 2), Rgb(0x4b3c30));
    return d;
}

void Nothing(Drawing&, const Look&) {}

Drawing Hero() {
    return Portrait(
        {Rgb(0xb9cfd8), Rgb(0x4f7fae), Rgb(0x26415f)},
        [](Drawing& d, const Look& l) {
            // The knot is behind the head, so the combed hair covers its lower part and only the
            // top shows above the crown.
            Knot(d, l, {50, 9}, 8);
        },
        [](Drawing& d, const Look& l) {
            CombedBack(d, l);
            d.Figure(Box({43, 11}, {57, 16.5f}, 2), kOrnament, 1.6f);
            d.Figure(Stroke({{37, 13, 1.4f}, {63, 13, 2.4f}}), kOrnament, 1.2f);
        });
}

Drawing Swordsman() {
    return Portrait(
        {Rgb(0xe2bfa9), Rgb(0xb5402f), Rgb(0x3a2622)},
        [](Drawing& d, const Look& l) {
            d.Figure(Stroke({{56, 10, 8}, {76, 16, 13}, {86, 38, 11}, {84, 62, 2}}), HairPaint(l));
        },
        [](Drawing& d, const Look& l) {
            CombedBack(d, l);
            d.Figure(Blob({{50, 22},
                           {42, 24},
                           {34, 34},
                           {32, 44},
                           {38, 36},
                           {45, 31},
                           {47, 38},
                           {51, 30},
                           {60, 33},
                           {66, 41},
                           {66, 30},
                           {58, 23}}),
                     HairPaint(l), 1.2f);
            // The band follows the fringe and hides its roots, so the loose ends seem to fall from
            // under it.
            d.Figure(Stroke({{29, 31, 4.5f}, {50, 24, 5}, {71, 31, 4.5f}}), {Rgb(0xe2604a), Rgb(0xa32d21)},
                     1.4f);
        });
}

Drawing Master() {
    Look look{Rgb(0xc5cbb4), Rgb(0x8b9a86), Rgb(0x4f5d50), Rgb(0xd9d9d6), Rgb(0xf0d0ae)};
    look.old = true;
    return Portrait(
        look,
        [](Drawing& d, const Look& l) {
            Knot(d, l, {50, 10}, 8);
        },
        [](Drawing& d, const Look& l) {
            CombedBack(d, l);
            d.Figure(Stroke({{36, 14, 1.6f}, {64, 9, 2.6f}}), Rgb(0x7b5234), 1.2f);
            // Drawn over body and face, so the beard can hang down across the collar to y = 97.
            // The moustache comes after it, and the white brows replace the thinner ones that Face
            // has painted.
            d.Figure(Blob(Symmetric({{50, 63}, {57, 62}, {63, 58}, {63, 72}, {56, 88}, {50, 97}})),
                     {Rgb(0xf6f5f1), Rgb(0xc2c3c4)}, 1.6f);
            Both(d, Stroke({{52, 66, 0.3f}, {55, 76, 0.9f}, {52, 89, 0.3f}}), Rgb(0x8e9094, 0.7f));
            BothFigures(d, Stroke({{50.5f, 58.2f, 2.4f}, {57, 59.5f, 3}, {62, 67, 0.6f}}), Rgb(0xf6f5f1), 1);
            BothFigures(d, Stroke({{54, 41.5f, 1.6f}, {61, 38.6f, 3.4f}, {70, 44, 0.8f}}), Rgb(0xf6f5f1), 1);
        });
}

Drawing Monk() {
    return Portrait(
        {Rgb(0xdccba0), Rgb(0xd28f3a), Rgb(0x8c3a25), Rgb(0x4a3b34), Rgb(0xeec79d)}, Nothing,
        [](Drawing& d, const Look& l) {
            d.Fill(Ellipse({44, 26}, {9, 5}), Rgb(0xffffff, 0.4f), 5);
            for (const Vec2& at :
                 {Vec2(45, 27), Vec2(50, 26.4f), Vec2(55, 27), Vec2(45, 32), Vec2(50, 31.4f), Vec2(55, 32)})
                d.Fill(Circle(at, 1.1f), glm::mix(l.skin, Rgb(0x9c5b3c), 0.75f));
            for (int i = 0; i < 11; ++i) {
                // Eleven beads go from 172 degrees to 172 - 164 = 8, evenly about the middle. As y
                // grows downwards, a positive sine hangs them below the neck: the sixth, at 90
                // degrees, lands on (50, 95).
                const float angle = (172 - 16.4f * static_cast<float>(i)) * kDegree;
                d.Figure(Circle(Vec2(50, 74) + Vec2(25 * std::cos(angle), 21 * std::sin(angle)), 3.9f),
                         {Rgb(0x9a5a38), Rgb(0x4f2717)}, 1.2f);
            }
        });
}

Drawing Scholar() {
    return Portrait({Rgb(0xb7d0c0), Rgb(0xe9e4d4), Rgb(0x3d7a72)}, Nothing, [](Drawing& d, const Look& l) {
        CombedBack(d, l);
        // The cap covers the combed hair on the crown, its band covers the lower edge of the cap,
        // and the jade plate goes on top of both.
        d.Figure(Blob({{29, 27}, {31, 10}, {50, 5}, {69, 10}, {71, 27}, {50, 20}}),
                 {Rgb(0x4f5a66), Rgb(0x23282f)}, 2);
        d.Figure(Stroke({{29, 27, 4}, {50, 20.5f, 5}, {71, 27, 4}}), {Rgb(0x39424c), Rgb(0x23282f)}, 1.4f);
        d.Figure(Box({46.5f, 16.5f}, {53.5f, 24}, 2), {Rgb(0xc4f0d8), Rgb(0x4d9a7c)}, 1.2f);
        Both(d, Stroke({{51, 58, 1.2f}, {56, 58.6f, 1.5f}, {59, 62, 0.4f}}), l.hair);
        d.Fill(Stroke({{50, 64, 2}, {50, 69, 2.2f}, {50, 75, 0.3f}}), l.hair);
    });
}

Drawing Wanderer() {
    return Portrait(
        {Rgb(0xc9bfd0), Rgb(0x5b4a5e), Rgb(0x2e2433), Rgb(0x2b2426), Rgb(0xe9c39c)}, LongHair,
        [](Drawing& d, const Look& l) {
            Parted(d, l);
            Both(d, Stroke({{51, 58.2f, 1}, {56, 58.8f, 1.3f}, {60, 63, 0.4f}}), l.hair);
            d.Fill(Blob(Symmetric({{50, 64}, {54, 64.5f}, {55, 68}, {50, 75}})), l.hair);
            // The shadow of the hat on the forehead. It has to come before the hat, which hides
            // its upper part.
            d.Fill(Ellipse({50, 39}, {19, 5}), Rgb(0x3a2016, 0.35f), 6);
            const Shape hat =
                Blob({{3, 36}, {28, 20}, {50, 1}, {72, 20}, {97, 36}, {74, 37}, {50, 33.5f}, {26, 37}});
            d.Figure(hat, {Rgb(0xeccb87), Rgb(0xa87638)}, 2.2f);
            d.Clip(hat);
            // Eleven ribs fan out from the peak at (50, 1). The outermost aims at (100, 40), past
            // the brim, and the clip trims each one to the hat.
            for (int i = -5; i <= 5; ++i) {
                const float x = static_cast<float>(i);
                d.Fill(Stroke({{50, 1, 0.3f}, {50 + x * 5, 20, 0.8f}, {50 + x * 10, 40, 1}}),
                       Rgb(0x7a4f22, 0.6f));
            }
            d.Fill(Stroke({{20, 27, 1}, {50, 17, 1}, {80, 27, 1}}), Rgb(0x7a4f22, 0.6f));
            d.Unclip();
        });
}

Look Woman(std::uint32_t ground, std::uint32_t robe, std::uint32_t collar, std::uint32_t hair = 0x2b2226) {
    // Skin has to be given because it is positional after hair. The hair default here takes the
    // place of the one in Look.
    Look look{Rgb(ground), Rgb(robe), Rgb(collar), Rgb(hair), Rgb(0xfbe3cb)};
    look.woman = true;
    return look;
}

Drawing Lady() {
    return Portrait(
        Woman(0xe9c4c0, 0xd9798a, 0x8f3147),
        [](Drawing& d, const Look& l) {
            LongHair(d, l);
            Knot(d, l, {50, 10}, 10);
        },
        [](Drawing& d, const Look& l) {
            Parted(d, l);
            d.Figure(Stroke({{31, 12, 1.4f}, {70, 8, 2.4f}}), kOrnament, 1.2f);
            // The cord starts near the left end of the pin and runs down to 24, where the red bead
            // at 26 covers its end.
            d.Fill(Stroke({{32, 13, 0.8f}, {31, 24, 0.8f}}), Rgb(0xb57f2b));
            d.Figure(Circle({31, 26}, 2.2f), kSeal, 1);
            Blossom(d, {67, 15}, 6, Rgb(0xf7a7a4));
        });
}

Drawing Maiden() {
    return Portrait(Woman(0xc6dcb6, 0x7db07a, 0x3e6f4c), Nothing, [](Drawing& d, const Look& l) {
        Parted(d, l);
        // A loop and not a mirror, since Knot takes a centre. The two buns lie 23 units either
        // side of the middle, and their glints slant the same way.
        for (const float x : {27.0f, 73.0f}) {
            Knot(d, l, {x, 15}, 9.5f);
            d.Figure(Stroke({{x - 6, 21, 3}, {x, 23.5f, 3.6f}, {x + 6, 21, 3}}), kSeal, 1.2f);
        }
        d.Figure(Blob({{40, 22}, {50, 19}, {60, 22}, {62, 32}, {56, 35}, {50, 36}, {44, 35}, {38, 32}}),
                 HairPaint(l), 1);
    });
}

Drawing Fairy() {
    return Portrait(
        Woman(0xb7cfe4, 0xf3f1ea, 0x6f9fc8),
        [](Drawing& d, const Look& l) {
            LongHair(d, l);
            // Two rings of hair behind the head. Their lower parts are covered later by the parted
            // hair, so they look like loops standing on the crown.
            BothFigures(d, Line(Ellipse({59, 10}, {7, 8}), 5), HairPaint(l));
        },
        [](Drawing& d, const Look& l) {
            Parted(d, l);
            Blossom(d, {50, 16}, 6, Rgb(0xdff1ff));
            d.Fill(Polygon({{50, 30}, {51.8f, 33}, {50, 36}, {48.2f, 33}}), kSeal);
        });
}

Drawing Heroine() {
    return Portrait(
        Woman(0xe6cdA4, 0xb93c2e, 0x2c2a33),
        [](Drawing& d, const Look& l) {
            d.Figure(Stroke({{52, 9, 9}, {28, 11, 13}, {15, 34, 13}, {17, 66, 3}}), HairPaint(l));
        },
        [](Drawing& d, const Look& l) {
            CombedBack(d, l);
            BothFigures(d, Stroke({{67, 34, 4}, {71.5f, 48, 3.4f}, {69, 66, 0.6f}}), HairPaint(l), 1.2f);
            d.Figure(Stroke({{29.5f, 30, 4}, {50, 23.5f, 4.6f}, {70.5f, 30, 4}}),
                     {Rgb(0xe2604a), Rgb(0xa32d21)}, 1.4f);
            d.Figure(Circle({50, 24}, 3.2f), kOrnament, 1.2f);
        });
}

Drawing Veiled() {
    return Portrait(
        Woman(0xcdbbe0, 0x7b5aa6, 0x3f2a63),
        [](Drawing& d, const Look& l) {
            LongHair(d, l);
            Knot(d, l, {50, 9}, 9);
        },
        [](Drawing& d, const Look& l) {
            Parted(d, l);
            const Shape veil = Blob({{31, 51},
                                     {41, 52.5f},
                                     {50, 52},
                                     {59, 52.5f},
                                     {69, 51},
                                     {73, 70},
                                     {70, 88},
                                     {60, 92},
                                     {50, 97},
                                     {40, 92},
                                     {30, 88},
                                     {27, 70}});
            // The veil starts at 51 and so covers the mouth at 60. It is partly transparent, so
            // the face shows through, and it is filled without the heavy line of a figure; a thin
            // outline follows.
            d.Fill(veil, {Rgb(0xf1e8ff, 0.62f), Rgb(0xb9a0e2, 0.9f)});
            d.Fill(Line(veil, 0.9f), Rgb(0x7a60aa, 0.8f));
            Both(d, Stroke({{65, 56, 0.3f}, {62, 72, 1.2f}, {64, 89, 0.3f}}), Rgb(0x6d52a0, 0.4f));
            d.Figure(Stroke({{34, 23, 1}, {50, 19, 2}, {66, 23, 1}}), kOrnament, 1);
            d.Figure(Polygon({{50, 21}, {53, 26}, {50, 31}, {47, 26}}, 0.5f), {Rgb(0xd7b6ff), Rgb(0x7a4fc0)},
                     1.2f);
        });
}

Drawing Noble() {
    return Portrait(
        Woman(0xdfd0a2, 0x2f7a78, 0xc79a3f),
        [](Drawing& d, const Look& l) {
            d.Figure(Blob(Symmetric({{50, 3}, {63, 6}, {74, 18}, {78, 36}, {74, 52}, {50, 56}})),
                     HairPaint(l));
        },
        [](Drawing& d, const Look& l) {
            CombedBack(d, l);
            // Half a crown with tips at (50, 2), (61, 7) and (71, 14); mirrored, that makes five.
            // The jewels come after it so that they sit on the gold.
            d.Figure(Blob(Symmetric({{50, 2}, {54, 11}, {61, 7}, {62, 14}, {71, 14}, {66, 22}, {50, 19}})),
                     kOrnament, 1.8f);
            d.Figure(Circle({50, 14}, 3), {Rgb(0xf0705a), Rgb(0xa32d21)}, 1);
            BothFigures(d, Circle({60, 16}, 1.8f), {Rgb(0x8fe0b4), Rgb(0x1f7f5d)}, 0.8f);
            Both(d, Stroke({{71, 19, 0.9f}, {75, 26, 0.9f}, {75, 38, 0.9f}}), Rgb(0xb57f2b));
            BothFigures(d, Circle({75, 40}, 2.2f), kSeal, 1);
            // These are earrings: the ears end at 47 + 6 = 53, and the beads hang at 55.
            BothFigures(d, Circle({70, 55}, 2), {Rgb(0x8fe0b4), Rgb(0x1f7f5d)}, 0.8f);
        });
}

}  // namespace

std::vector<Picture> PaintHeads() {
    return {{"head_male_1", Hero()},      {"head_male_2", Swordsman()}, {"head_male_3", Master()},
            {"head_male_4", Monk()},      {"head_male_5", Scholar()},   {"head_male_6", Wanderer()},
            {"head_female_1", Lady()},    {"head_female_2", Maiden()},  {"head_female_3", Fairy()},
            {"head_female_4", Heroine()}, {"head_female_5", Veiled()},  {"head_female_6", Noble()}};
}
