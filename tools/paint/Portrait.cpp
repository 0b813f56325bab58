/*
 * Builds a picture of head and shoulders from a Look, and offers separate pieces of hair, beard,
 * headgear and ornament. Portrait paints four layers in turn: the caller's `behind`, Body, Face,
 * and the caller's `before`; the pieces can be called from those two callbacks. Coordinates are
 * absolute, around a face centred on x 50, and a half given for one side is mirrored to the other.
 * Only Face and its helpers read the Features, so the pieces don't follow a chin or mouth that has
 * been moved.
 */
#include "Portrait.h"

namespace {

void Body(Drawing& d, const Look& look) {
    const Vec4 shade = Lit(look.robe, -0.45f);
    d.Figure(Box({42.5f, 58}, {57.5f, 84}, 3), glm::mix(look.skin, Rgb(0xb06a4a), 0.35f), 1.6f);
    // The jaw widens the shoulders too. With a jaw of 0 a man's robe reaches x 50 + 40 + 6 = 96, a
    // woman's 89.
    const float wide = (look.woman ? 33.0f : 40.0f) + look.jaw;
    d.Figure(
        Blob(Symmetric(
            {{50, 84}, {58, 75}, {50 + wide * 0.62f, 79}, {50 + wide, 89}, {50 + wide + 6, 118}, {50, 120}})),
        {look.robe, shade}, 2.4f);
    // The lapel from the wearer's left lies on top.
    d.Figure(Stroke({{39, 74, 6}, {45, 84, 7}, {54, 94, 7}}), look.inner, 1.4f);
    d.Figure(Stroke({{61, 74, 6}, {54, 86, 7}, {36, 108, 7}}), look.inner, 1.4f);
    d.Figure(Stroke({{65, 75, 6}, {59, 87, 8}, {42, 110, 8}}), look.collar, 1.6f);
    d.Figure(Stroke({{35, 75, 6}, {40, 84, 7}, {45, 91, 6}}), look.collar, 1.6f);
}

void Eyes(Drawing& d, const Look& look) {
    const Features& f = look.face;
    const Vec2 middle(59.3f + f.eyes.apart, 47.5f),
        half = (look.woman ? Vec2(5, 2.9f) : Vec2(5, 2.3f)) * f.eyes.size;
    const auto at = [&](float x, float y, float width) {  // from the middle, in half eyes; y upwards
        // A positive slant lifts the outer corner and lowers the inner one: at slant 1 and size 1,
        // at(1, 0) lies at {64.3, 46.5} and at(-1, 0) at {54.3, 48.5}. The white and the iris
        // don't use this and stay level.
        return Vec3(middle.x + half.x * x, middle.y - half.y * y - f.eyes.slant * x, width);
    };
    // A laughing eye is a single arc without iris. Its points ignore `open`, so all values under
    // 0.3 look the same.
    if (f.eyes.open < 0.3f)
        return d.Both(Stroke({at(-0.9f, -0.3f, 0.8f), at(0, 0.7f, 1.9f), at(1, -0.3f, 0.8f)}), kInk);
    const float open = f.eyes.open;
    const Vec2 iris = Vec2(look.woman ? 2.5f : 2.3f, look.woman ? 3 : 2.5f) * f.eyes.size;
    // The usual 1 * 1 is not above 1, so an ordinary eye shows no white; a larger size or a wider
    // opening brings it in.
    if (f.eyes.size * open > 1)  // the white shows
        d.Both(Ellipse(middle + Vec2(0.2f, 0), {half.x * 0.85f, half.y * 0.95f * open}), Rgb(0xfffaf2));
    // Closing lowers the iris and squashes it: at open 0.5 it sits 0.4 lower and has half its
    // height. The cap at 1.1 leaves more white above and below it in a wide stare.
    d.Both(Ellipse(middle + Vec2(0, (1 - open) * 0.8f), {iris.x, iris.y * std::min(open, 1.1f)}), kInk);
    // A woman's lid line runs past the outer corner, to 1.26, and lifts there into a lash; a man's
    // ends near the corner.
    if (look.woman)
        d.Both(Stroke({at(-0.96f, -0.03f, 0.8f), at(-0.16f, open, 1.9f), at(0.74f, 0.66f * open, 1.6f),
                       at(1.26f, 0.5f + 0.78f * open, 0.5f)}),
               kInk);
    else
        d.Both(
            Stroke({at(-0.96f, 0.13f, 0.8f), at(-0.06f, 1.08f * open, 1.9f), at(1.06f, 0.48f * open, 0.8f)}),
            kInk);
    d.Both(Circle(middle + Vec2(0.9f, -0.9f * open), (look.woman ? 0.9f : 0.8f) * f.eyes.size),
           Rgb(0xffffff));
}

void Brows(Drawing& d, const Look& look) {
    const Features& f = look.face;
    const Vec4 color = Lit(look.hair, -0.4f);
    // A scowl lowers the inner ends and lifts the outer ones by the same amount: 2 puts a woman's
    // at 42.5 and 38.5 instead of 40.5. Raising moves the whole brow, the arch just its middle.
    // Brows shift sideways with the eyes.
    const float scowl = look.scowl, up = f.brows.raised, x = f.eyes.apart;
    if (look.woman)
        d.Both(Stroke({{54 + x, 40.5f + scowl - up, 0.7f * f.brows.thick},
                       {59 + x, 38.6f - f.brows.arch - up, 1.5f * f.brows.thick},
                       {65 + x, 40.5f - scowl - up, 0.5f * f.brows.thick}}),
               color);
    else
        d.Both(Stroke({{53.5f + x, 42 + scowl - up, 1.4f * f.brows.thick},
                       {59 + x, 39.4f - f.brows.arch - up, 2.8f * f.brows.thick},
                       {66 + x, 40.4f - scowl - up, 0.8f * f.brows.thick}}),
               color);
}

void Mouth(Drawing& d, const Look& look) {
    const Features& f = look.face;
    // Takes half of the shifts of nose and chin to stay between them: nose 1 and chin 2 give 60.4
    // + 1.5 = 61.9. A smile is subtracted because y grows downwards.
    const float y = 60.4f + (f.head.nose + f.head.chin) * 0.5f, half = (look.woman ? 3.6f : 4) * f.mouth.wide,
                corner = y - 0.4f - f.mouth.smile;
    if (look.woman) {
        d.Fill(Blob({{50 - half, corner},
                     {48.6f, y - 1.5f},
                     {50, y - 1},
                     {51.4f, y - 1.5f},
                     {50 + half, corner},
                     {50, y + 1.5f + 0.3f * f.mouth.smile}}),
               Rgb(0xc9382f));
        d.Fill(Stroke({{50 - half, corner, 0.4f}, {50, y + 0.1f, 0.8f}, {50 + half, corner, 0.4f}}),
               Rgb(0x7d1f1c));
    } else {
        d.Fill(
            Stroke(
                {{50 - half, corner + 0.4f, 0.8f}, {50, y + 0.8f, 1.6f}, {50 + half, corner + 0.2f, 0.8f}}),
            Rgb(0x8e4436));
    }
}

void Face(Drawing& d, const Look& look) {
    const Features& f = look.face;
    const Paint skin{look.skin, glm::mix(look.skin, Rgb(0xe0a080), 0.3f)};
    // The ears come first so that the face covers their inner parts.
    d.BothFigures(Ellipse({69, 47}, {4, 6}), skin);
    // The chin's shift reaches the lower points by 0.4, 0.8 and 1, so the face stretches instead
    // of moving: a chin of 2 takes a man's 55, 65.5 and 69 to 55.8, 67.1 and 71. The points from
    // eye height up stay put, which keeps ears and hair fitting.
    const float jaw = look.jaw + f.head.cheeks, end = f.head.chin;
    const Shape face = look.woman ? Blob(Symmetric({{50, 22},
                                                    {64, 27},
                                                    {68.5f, 42},
                                                    {65 + jaw, 54 + end * 0.4f},
                                                    {57 + jaw * 0.8f, 64 + end * 0.8f},
                                                    {50, 67.5f + end}}))
                                  : Blob(Symmetric({{50, 21},
                                                    {64, 26},
                                                    {69, 42},
                                                    {67 + jaw, 55 + end * 0.4f},
                                                    {59 + jaw, 65.5f + end * 0.8f},
                                                    {50, 69 + end}}));
    d.Figure(face, skin, 2);
    d.Both(Ellipse({61 + f.eyes.apart, 54}, {5, 3}),
           Rgb(0xe2664f, look.woman && look.scowl < 1 ? 0.4f : 0.2f));
    Brows(d, look);
    Eyes(d, look);
    Mouth(d, look);
    const float nose = f.head.nose;
    d.Fill(Stroke({{50.6f, 51, 0.4f}, {51.4f, 54.4f + nose, 1.1f}, {49.4f, 55 + nose, 0.5f}}), Rgb(0xb9785a));
    if (look.old) d.Both(Stroke({{62, 55, 0.4f}, {59, 58.5f, 0.9f}, {58, 61, 0.3f}}), Rgb(0xb9785a));
}

}  // namespace

Look Woman(std::uint32_t ground, std::uint32_t robe, std::uint32_t collar, std::uint32_t hair,
           std::uint32_t skin) {
    // The values follow the order of Look's members; `inner` keeps its default.
    Look look{Rgb(ground), Rgb(robe), Rgb(collar), Rgb(hair), Rgb(skin)};
    look.woman = true;
    return look;
}

Look Elder(std::uint32_t ground, std::uint32_t robe, std::uint32_t collar, std::uint32_t skin) {
    // `woman` stays false, so an elder gets the man's features, plus the folds that Face adds for
    // `old`.
    Look look{Rgb(ground), Rgb(robe), Rgb(collar), Rgb(0xaaa8a4), Rgb(skin)};
    look.old = true;
    return look;
}

Drawing Portrait(const Look& look, const Draw& behind, const Draw& before) {
    // The lambda holds references to the arguments, so it has to run before Portrait returns. An
    // empty std::function throws when called; pass Nothing for a layer without content.
    return PaintHead(look.ground, [&](Drawing& d) {
        behind(d, look);
        Body(d, look);
        Face(d, look);
        before(d, look);
    });
}

Paint HairPaint(const Look& look) {
    return {glm::mix(look.hair, Rgb(0x8a94b0), 0.28f), look.hair};
}

void CombedBack(Drawing& d, const Look& look) {
    // The outline runs down beside the ear and back up along the hairline. That hairline reaches y
    // 25 on a face that starts at 21 or 22, so this belongs in front of the face.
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
    for (const float x : {54.0f, 60.0f})
        d.Both(Stroke({{x, 15 + (x - 54) * 0.3f, 0.4f},
                       {x + 3, 20 + (x - 54) * 0.4f, 0.9f},
                       {x + 4, 26 + (x - 54) * 0.5f, 0.3f}}),
               Rgb(0xaab4cc, 0.45f));
}

void Parted(Drawing& d, const Look& look) {
    // The halves meet at x 50, and their inner edges swing outwards to leave the face open.
    d.BothFigures(Blob({{50, 12},
                        {63, 14},
                        {72.5f, 25},
                        {74, 44},
                        {72, 60},
                        {68.5f, 62},
                        {68, 46},
                        {62, 33},
                        {50.2f, 23}}),
                  HairPaint(look), 1.4f);
    d.Both(Stroke({{54, 17, 0.4f}, {65, 26, 1.1f}, {70.5f, 42, 0.4f}}), Rgb(0xaab4cc, 0.5f));
}

void LongHair(Drawing& d, const Look& look) {
    // A filled mass with no opening for the face, so it has to be painted behind.
    d.Figure(Blob(Symmetric({{50, 11}, {66, 15}, {76, 32}, {77, 58}, {82, 82}, {78, 104}, {50, 108}})),
             HairPaint(look));
}

void Knot(Drawing& d, const Look& look, Vec2 at, float radius) {
    d.Figure(Circle(at, radius), HairPaint(look));
    d.Fill(Stroke({{at.x - radius * 0.5f, at.y + radius * 0.1f, 0.4f},
                   {at.x, at.y - radius * 0.45f, 1.1f},
                   {at.x + radius * 0.6f, at.y, 0.4f}}),
           Rgb(0xaab4cc, 0.55f));
}

void KnotBehind(Drawing& d, const Look& look) {
    Knot(d, look, {50, 10}, 8);
}

void Ponytail(Drawing& d, const Look& look) {
    d.Figure(Stroke({{56, 10, 8}, {76, 16, 13}, {86, 38, 11}, {84, 62, 2}}), HairPaint(look));
    d.Figure(Ellipse({61, 10}, {3.6f, 6}), kGilt, 1.4f);
}

void TwoBuns(Drawing& d, const Look& look) {
    Parted(d, look);
    for (const float x : {27.0f, 73.0f}) {
        Knot(d, look, {x, 15}, 9.5f);
        d.Figure(Stroke({{x - 6, 21, 3}, {x, 23.5f, 3.6f}, {x + 6, 21, 3}}), kSeal, 1.2f);
    }
    // Painted last, as a fringe that covers the parting left by Parted.
    d.Figure(Blob({{40, 22}, {50, 19}, {60, 22}, {62, 32}, {56, 35}, {50, 36}, {44, 35}, {38, 32}}),
             HairPaint(look), 1);
}

void ThinBeard(Drawing& d, const Look& look) {
    d.Both(Stroke({{51, 58, 1.2f}, {56, 58.6f, 1.5f}, {59, 62, 0.4f}}), look.hair);
    d.Figure(Blob(Symmetric({{50, 63.5f}, {54, 64.5f}, {54, 72}, {51, 86}, {50, 88}})), HairPaint(look),
             1.2f);
}

void FullBeard(Drawing& d, const Look& look, float end) {
    d.Figure(Blob(Symmetric({{50, 60}, {60, 58}, {69, 50}, {69, 64}, {60, end - 4}, {50, end}})),
             HairPaint(look), 1.6f);
    // The beard covers the place where Face painted the mouth, so lips are added again, at a fixed
    // height.
    d.Fill(Stroke({{45, 65, 1.4f}, {50, 63.6f, 2.4f}, {55, 65, 1.4f}}), Rgb(0x8e4436));
}

void Band(Drawing& d, const Paint& cloth) {
    d.Figure(Stroke({{29, 31, 4.5f}, {50, 24, 5}, {71, 31, 4.5f}}), cloth, 1.4f);
}

void Headscarf(Drawing& d, const Paint& cloth) {
    d.Figure(Blob({{28, 34}, {30, 14}, {50, 7}, {70, 14}, {72, 34}, {50, 28}}), cloth, 2);
}

void RoundCap(Drawing& d, const Paint& cloth, const Paint& band) {
    d.Figure(Blob({{28, 30}, {31, 13}, {50, 6}, {69, 13}, {72, 30}, {50, 24}}), cloth, 2);
    d.Figure(Stroke({{28.5f, 31, 4.5f}, {50, 25.5f, 5.5f}, {71.5f, 31, 4.5f}}), band, 1.4f);
    d.Figure(Circle({50, 6}, 3.2f), band, 1.2f);
}

void StrawHat(Drawing& d, const Paint& straw) {
    d.Fill(Ellipse({50, 39}, {19, 5}), Rgb(0x3a2016, 0.35f), 6);
    const Shape hat = Blob({{3, 36}, {28, 20}, {50, 1}, {72, 20}, {97, 36}, {74, 37}, {50, 33.5f}, {26, 37}});
    d.Figure(hat, straw, 2.2f);
    // The straws run down to y 40, past the brim; the clip trims them to the hat.
    d.Clip(hat);
    for (int i = -5; i <= 5; ++i) {
        const float x = static_cast<float>(i);
        d.Fill(Stroke({{50, 1, 0.3f}, {50 + x * 5, 20, 0.8f}, {50 + x * 10, 40, 1}}), Rgb(0x7a4f22, 0.6f));
    }
    d.Fill(Stroke({{20, 27, 1}, {50, 17, 1}, {80, 27, 1}}), Rgb(0x7a4f22, 0.6f));
    d.Unclip();
}

void Helmet(Drawing& d) {
    const Paint steel{Rgb(0xc3d2da), Rgb(0x6f8794)};
    // The cheek pieces go first so that dome and rim cover their upper ends.
    d.BothFigures(Blob({{66, 30}, {74, 34}, {75, 54}, {68, 62}, {67, 46}}), steel, 1.6f);
    d.Figure(Blob({{26, 36}, {29, 17}, {50, 8}, {71, 17}, {74, 36}, {50, 29}}), steel, 2);
    d.Figure(Stroke({{27, 35, 4}, {50, 28.5f, 5}, {73, 35, 4}}), kGilt, 1.4f);
}

void FaceCloth(Drawing& d, const Paint& cloth) {
    d.Figure(Blob(Symmetric({{50, 52}, {62, 53}, {71, 50}, {70, 66}, {58, 80}, {50, 83}})), cloth, 1.8f);
}

void Blossom(Drawing& d, Vec2 at, float size, Vec4 color) {
    for (int i = 0; i < 5; ++i) {
        const float angle = (static_cast<float>(i) * 72 - 90) * kDegree;
        // Petals sit 0.62 of the size from the middle with a radius of 0.48, so neighbours overlap
        // and the flower reaches 1.1 times the size. They leave a gap of 0.14 at the middle, which
        // the disc below covers.
        d.Figure(Circle(at + size * 0.62f * Vec2(std::cos(angle), std::sin(angle)), size * 0.48f), color, 1);
    }
    d.Fill(Circle(at, size * 0.3f), Rgb(0xf6d585));
}

void Beads(Drawing& d) {
    for (int i = 0; i < 11; ++i) {
        // The sine is positive throughout and y grows downwards, so the beads hang in an arc: from
        // 172 degrees at the left, through 90 for the sixth and lowest at {50, 95}, to 8 at the
        // right.
        const float angle = (172 - 16.4f * static_cast<float>(i)) * kDegree;
        d.Figure(Circle(Vec2(50, 74) + Vec2(25 * std::cos(angle), 21 * std::sin(angle)), 3.9f),
                 {Rgb(0x9a5a38), Rgb(0x4f2717)}, 1.2f);
    }
}
