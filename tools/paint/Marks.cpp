/*
 * Draws a set of small marks and the logo, on squares of 100 units. PaintMarks walks a table that
 * pairs a name with a drawing function and hands each function a fresh Drawing; PaintLogo builds
 * its seal on its own, at a finer scale. The functions share no state. Within each, later shapes
 * cover earlier ones, so shadows, edges and grounds come first.
 */
#include "Art.h"

namespace {

// 100 * 1.28 = 128 pixels, two for each of those 64 units.
constexpr float kMarkPixels = 1.28f;  // of a drawing of 100 units: 64 units of the layout

/// A brush stroke that stays readable on any ground.
void Sign(Drawing& drawing, const Shape& shape, const Paint& paint) {
    drawing.Fill(Grow(shape, 4), Rgb(0xfffaf0, 0.95f), 2);
    drawing.Fill(shape, paint);
}

void Close(Drawing& d) {
    d.Figure(Circle({50, 50}, 43), {Rgb(0xfdf7e8), Rgb(0xe3d2ae)}, 4.5f);
    d.Fill(Line(Circle({50, 50}, 35), 1.6f), Rgb(0xb7a27c));
    d.Fill(Stroke({{33, 32, 5}, {50, 50, 9}, {68, 69, 5}}), kSeal);
    d.Fill(Stroke({{68, 31, 7}, {50, 50, 9}, {32, 69, 3}}), kSeal);
}

void Tick(Drawing& d) {
    Sign(d, Stroke({{17, 50, 7}, {27, 58, 13}, {41, 77, 15}, {58, 45, 11}, {86, 16, 4}}), kSeal);
}

void Plus(Drawing& d) {
    Sign(d,
         Stroke({{18, 50, 12}, {50, 49, 14}, {82, 50, 12}}) |
             Stroke({{50, 18, 12}, {51, 50, 14}, {50, 82, 12}}),
         Rgb(0x6e5a42));
}

void Minus(Drawing& d) {
    // The same bar as in Plus, point for point; change both together to keep the pair matched.
    Sign(d, Stroke({{18, 50, 12}, {50, 49, 14}, {82, 50, 12}}), Rgb(0x6e5a42));
}

void Arrow(Drawing& d) {
    Sign(d, Stroke({{34, 16, 9}, {68, 50, 16}}) | Stroke({{68, 50, 16}, {34, 84, 7}}), Rgb(0x6e5a42));
}

void Dot(Drawing& d) {
    d.Fill(Circle({50, 53}, 42), Rgb(0x2e1010, 0.5f), 10);
    d.Fill(Circle({50, 50}, 41), kPaper);
    d.Fill(Circle({50, 50}, 33), {Rgb(0xee5a42), Rgb(0xc12a1c)});
    d.Fill(Ellipse({43, 36}, {13, 8}), Rgb(0xffffff, 0.5f), 6);
}

void Lock(Drawing& d) {
    // Circle and box melt into an arch whose outline would close at the bottom; the cut at y 52
    // opens it. The body starts at y 46 and is painted next, so it hides the cut ends.
    const Shape bow =
        Line(Melt(Circle({50, 34}, 19), Box({31, 34}, {69, 60}), 1), 10) & Box({0, 0}, {100, 52});
    d.Figure(bow, {Rgb(0xd7dbe0), Rgb(0x8d97a3)}, 5);
    d.Figure(Box({19, 46}, {81, 90}, 8), {Rgb(0xe6b65c), Rgb(0xb77a2c)}, 5);
    d.Fill(Circle({50, 63}, 7) | Polygon({{47, 64}, {53, 64}, {56, 79}, {44, 79}}), kInk);
}

Shape Sword() {
    return Polygon({{50, 6}, {55, 15}, {54, 66}, {46, 66}, {45, 15}}) | Box({36, 65}, {64, 71}, 2) |
           Box({46.5f, 70}, {53.5f, 90}, 3);
}

void Fight(Drawing& d) {
    d.Figure(Circle({50, 50}, 43), {Rgb(0xd24b37), Rgb(0x9f281c)}, 6);
    d.Fill(Line(Circle({50, 50}, 37), 1.8f), Rgb(0xeec583));
    for (const float turn : {-45.0f, 45.0f}) {
        // The sword spans y 6 to 90, so its middle is at 48. Moving it down by 2 puts that middle
        // on the pivot, and the two turned copies cross at the centre of the disc.
        const Shape sword = Turn(Move(Sword(), {0, 2}), turn, {50, 50});
        // The dark edge also parts the second sword from the first where they cross.
        d.Fill(Grow(sword, 2.5f), Rgb(0x6d160e));
        d.Fill(sword, kPaper);
    }
}

void Silver(Drawing& d) {
    d.Figure(Ellipse({50, 45}, {24, 18}), {Rgb(0xf7fafc), Rgb(0xb9c4ce)}, 5);
    d.Figure(Blob({{9, 35},
                   {27, 50},
                   {50, 55},
                   {73, 50},
                   {91, 35},
                   {88, 58},
                   {74, 76},
                   {50, 79},
                   {26, 76},
                   {12, 58}}),
             {Rgb(0xeef3f6), Rgb(0x8d9cab)}, 5);
    d.Fill(Stroke({{22, 57, 2}, {50, 65, 4}, {78, 57, 2}}), Rgb(0xffffff, 0.7f), 2);
}

void Coin(Drawing& d) {
    const Shape hole = Box({37, 37}, {63, 63}, 1);
    d.Figure(Circle({50, 50}, 43) - hole, {Rgb(0xf3ce73), Rgb(0xc08a31)}, 5);
    d.Fill(Line(Circle({50, 50}, 35), 3), Rgb(0x9a6720));
    d.Fill(Line(Grow(hole, 4), 3), Rgb(0x9a6720));
    for (const float turn : {0.0f, 90.0f, 180.0f, 270.0f})
        d.Fill(Turn(Stroke({{46, 20, 3}, {54, 20, 3}}) | Stroke({{50, 17, 3}, {50, 26, 3}}), turn, {50, 50}),
               Rgb(0x9a6720));
}

void Energy(Drawing& d) {
    d.Figure(Polygon({{61, 9}, {25, 53}, {46, 55}, {38, 87}, {77, 41}, {54, 40}}, 2.5f),
             {Rgb(0x6fdcc0), Rgb(0x1f8a7c)}, 6);
}

void Star(Drawing& d) {
    std::vector<Vec2> corners;
    for (int i = 0; i < 10; ++i) {
        // Corners alternate between the radii 41 and 20, starting straight up at {50, 12}; the
        // next is near {61.8, 36.8}. The lowest tips reach only y 86, which is why the centre is
        // at 53: the star then spans 12 to 86 and looks centred.
        const float angle = (static_cast<float>(i) * 36 - 90) * kDegree, reach = i % 2 ? 20.0f : 41.0f;
        corners.push_back(Vec2(50, 53) + reach * Vec2(std::cos(angle), std::sin(angle)));
    }
    d.Figure(Polygon(corners, 3), {Rgb(0xffdf83), Rgb(0xdc8f26)}, 6);
}

void Pin(Drawing& d) {
    d.Fill(Ellipse({50, 92}, {16, 5}), Rgb(0x1c1410, 0.5f), 5);
    d.Figure(Melt(Circle({50, 37}, 29), Polygon({{30, 52}, {70, 52}, {50, 90}}), 6),
             {Rgb(0xe05a44), Rgb(0xa32a1e)}, 5);
    d.Figure(Circle({50, 37}, 12), kPaper, 3);
}

}  // namespace

std::vector<Picture> PaintMarks() {
    struct Mark {
        const char* name;
        void (*draw)(Drawing&);
    };
    constexpr Mark kMarks[] = {{"close", Close},  {"tick", Tick}, {"plus", Plus}, {"minus", Minus},
                               {"arrow", Arrow},  {"dot", Dot},   {"lock", Lock}, {"fight", Fight},
                               {"star", Star},    {"pin", Pin},   {"coin", Coin}, {"silver", Silver},
                               {"energy", Energy}};
    std::vector<Picture> pictures;
    for (const Mark& mark : kMarks) {
        pictures.push_back({mark.name, Drawing(100, 100, kMarkPixels)});
        // Drawn in place right after the push, while the reference from back() still holds; a
        // later push_back may move the pictures.
        mark.draw(pictures.back().drawing);
    }
    return pictures;
}

Drawing PaintLogo() {
    Drawing d(100, 100, 4);
    const Shape seal = Rough(Circle({50, 50}, 46), 0.9f, 5);
    d.Fill(seal, {Rgb(0xc9402f), Rgb(0xa92f22)});
    d.Fill(Rough(Line(Circle({50, 50}, 41.5f), 1.1f), 0.3f, 3), kPaper);
    // Radius 39 stays inside the paper ring at 41.5, so the mountains, which run from x -10 to
    // 110, are cut before they reach it.
    d.Clip(Circle({50, 50}, 39));
    d.Fill(Circle({64, 31}, 8.5f), kPaper);
    // Takes the ridge by value because it appends two corners. They lead from the right end down
    // to y 110 and back to the left, closing the area below the crest.
    const auto mountain = [&](std::vector<Vec2> ridge, Vec4 color) {
        ridge.insert(ridge.end(), {{110, 110}, {-10, 110}});
        d.Fill(Rough(Polygon(ridge), 1.2f, 6), color);
    };
    mountain({{-10, 70},
              {14, 52},
              {24, 42},
              {31, 46},
              {42, 24},
              {47, 27},
              {56, 45},
              {64, 52},
              {74, 44},
              {84, 56},
              {110, 70}},
             kPaper);
    mountain({{-10, 78}, {10, 64}, {26, 60}, {36, 52}, {46, 60}, {60, 66}, {72, 58}, {88, 68}, {110, 76}},
             Rgb(0xb73627));
    // Each lower line is 6 units shorter at both ends, from x 26 to 76 at y 73 down to 38 to 64 at
    // y 85, to suit the round seal.
    for (const float y : {73.0f, 79.0f, 85.0f})
        d.Fill(Stroke({{26 + (y - 73), y, 0.6f}, {50, y + 1.5f, 1.9f}, {76 - (y - 73), y - 0.5f, 0.5f}}),
               kPaper);
    d.Unclip();
    return d;
}
