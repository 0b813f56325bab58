/*
 * Paints ten item pictures on squares of 100 units, y growing downwards. Each painter gets an
 * empty drawing and builds its object from back to front, so a later part hides the ends and
 * joints of earlier ones. Slanted objects are described upright and turned part by part through a
 * small lambda, which keeps their coordinates simple. PaintItems holds the table of names and
 * painters, makes the drawings and lets each painter work directly on the one stored in the
 * result.
 */
#include "Art.h"

namespace {

void Pill(Drawing& d) {
    const Vec2 foot(46, 90);
    // The gourd is laid out upright and leans about its foot, so it tips without sliding. Each
    // part of it must go through this with the same angle; the loose pills lie on the ground and
    // do not.
    const auto lean = [foot](Shape shape) { return Turn(std::move(shape), 10, foot); };
    d.Figure(lean(Stroke({{45, 14, 5}, {47, 7, 4}, {53, 4, 3}})), Rgb(0x7c8f4a));
    // The circles overlap slightly, the lower one starting at 39 and the upper one ending at 44.
    // Melt rounds the waist between them, where the ribbon is tied next.
    d.Figure(lean(Melt(Circle({45, 64}, 25), Circle({45, 29}, 15), 12)), {Rgb(0xf0b965), Rgb(0xb5642a)});
    d.Fill(lean(Ellipse({35, 54}, {6, 10})), Rgb(0xffffff, 0.45f), 6);
    d.Figure(lean(Stroke({{32, 43, 5}, {45, 46, 6}, {58, 43, 5}})), kSeal, 2);
    d.Figure(lean(Stroke({{57, 44, 5}, {67, 49, 5}, {70, 60, 2}})), kSeal, 2);
    for (const Vec2& at : {Vec2(72, 83), Vec2(88, 87)}) {
        d.Figure(Circle(at, 8.5f), {Rgb(0xe25a45), Rgb(0x9e251b)}, 2);
        d.Fill(Circle(at - 3.0f, 2.4f), Rgb(0xffffff, 0.7f), 2);
    }
}

void Book(Drawing& d) {
    const auto lean = [](Shape shape) { return Turn(std::move(shape), -9, {50, 50}); };
    // The block of pages goes first. The cover ends 5 units short of it at the right and 8 at the
    // bottom, and the page lines at 85.5, 87.5 and 89.5 fall in that lower strip.
    d.Figure(lean(Box({23, 13}, {83, 92}, 2)), {Rgb(0xf6ecd6), Rgb(0xd6c4a0)});
    for (int i = 0; i < 3; ++i)
        d.Fill(lean(Box({24, 85.5f + 2 * static_cast<float>(i)}, {82, 86.2f + 2 * static_cast<float>(i)})),
               Rgb(0x9b8460));
    d.Figure(lean(Box({19, 8}, {78, 84}, 2)), {Rgb(0x3f6d97), Rgb(0x27496c)});
    // Only the left side of this outline is wanted, as the seam at x = 67. The cut to the inside
    // of the cover removes the other three. Both shapes have to lean, or the cut would not line
    // up.
    d.Fill(lean(Line(Box({67, 8}, {90, 84}), 1.4f)) & lean(Box({19, 9}, {77, 83})), Rgb(0xf3ead6));
    for (const float y : {14.0f, 30.0f, 46.0f, 62.0f, 78.0f})
        d.Fill(lean(Box({67, y - 0.7f}, {77.5f, y + 0.7f})), Rgb(0xf3ead6));
    d.Figure(lean(Box({26, 15}, {41, 58})), Rgb(0xfbf3e0), 1.4f);
    const float x = 33.5f;
    for (const float y : {22.0f, 34.0f, 46.0f}) {
        // Four brush strokes around (x, y), where x is the middle of the label, (26 + 41) / 2 =
        // 33.5. They are joined before turning, so the mark leans as one.
        d.Fill(lean(Stroke({{x - 4, y, 1.4f}, {x + 4, y - 0.6f, 2}}) |
                    Stroke({{x, y - 3, 1.8f}, {x - 0.5f, y + 5, 1.6f}}) |
                    Stroke({{x - 1, y + 1, 1.6f}, {x - 4.5f, y + 6, 0.8f}}) |
                    Stroke({{x + 1, y + 1, 1.2f}, {x + 4.5f, y + 5.5f, 2}})),
               kInk);
    }
}

void Ore(Drawing& d) {
    d.Figure(Polygon({{8, 70}, {20, 38}, {42, 17}, {66, 22}, {90, 48}, {94, 74}, {70, 90}, {26, 88}}, 1),
             Rgb(0x67788a), 3);
    // The five facets share the points of the outline and the two inner points (34, 50) and (56,
    // 44). Move a point in each place where it occurs, or the outline's flat colour shows through
    // a gap.
    d.Fill(Polygon({{20, 38}, {42, 17}, {66, 22}, {56, 44}, {34, 50}}), Rgb(0xb5c6d4));
    d.Fill(Polygon({{8, 70}, {20, 38}, {34, 50}, {26, 88}}), Rgb(0x8397a9));
    d.Fill(Polygon({{34, 50}, {56, 44}, {70, 90}, {26, 88}}), Rgb(0x6a7e92));
    d.Fill(Polygon({{56, 44}, {66, 22}, {90, 48}, {94, 74}}), Rgb(0x55687c));
    d.Fill(Polygon({{56, 44}, {94, 74}, {70, 90}}), Rgb(0x44566a));
    const Vec4 edge = Rgb(0xdbe7ef, 0.75f);
    // The strokes are joined into one shape because the colour is partly transparent; filled
    // singly, they would be brighter where they meet.
    d.Fill(Stroke({{20, 38, 0.8f}, {34, 50, 1.6f}}) | Stroke({{34, 50, 1.6f}, {56, 44, 1.6f}}) |
               Stroke({{56, 44, 1.6f}, {66, 22, 0.8f}}),
           edge);
    // Each nugget is a position and a size. For (44, 66, 9) the corners are (35, 66), (42.2,
    // 58.8), (53, 64.2) and (45.8, 72.3).
    for (const Vec3& at :
         {Vec3(44, 66, 9), Vec3(55, 77, 6), Vec3(74, 52, 7), Vec3(22, 66, 5), Vec3(47, 32, 6)}) {
        const Vec2 middle(at);
        d.Figure(Polygon({middle + Vec2(-at.z, 0), middle + Vec2(-at.z * 0.2f, -at.z * 0.8f),
                          middle + Vec2(at.z, -at.z * 0.2f), middle + Vec2(at.z * 0.2f, at.z * 0.7f)}),
                 {Rgb(0xffe08a), Rgb(0xd6942c)}, 1.4f);
    }
}

void Herb(Drawing& d) {
    const auto leaf = [&](Vec2 from, Vec2 to, float width) {
        // The middle is raised by 4 and the tip by 2, so the leaf arches. From (50, 38) to (13,
        // 40) the middle is (31.5, 35) and the tip (20.4, 37.6).
        const Vec2 middle = (from + to) / 2.0f + Vec2(0, -4), tip = glm::mix(from, to, 0.8f) + Vec2(0, -2);
        const Shape shape = Stroke({{from, 1.5f}, {middle, width}, {tip, width * 0.55f}, {to, 0.4f}});
        d.Figure(shape, {Rgb(0x9cc46a), Rgb(0x4d8a45)}, 2.2f);
        d.Fill(Stroke({{from, 1.6f}, {middle, 1.3f}, {to, 0.2f}}), Rgb(0xe4f0bf, 0.85f));
    };
    const Shape body = Stroke({{51, 50, 10}, {50, 60, 25}, {47, 74, 19}, {51, 85, 8}, {59, 94, 1}});
    const Shape fibres = Stroke({{42, 62, 6}, {30, 67, 3}, {20, 77, 0.8f}}) |
                         Stroke({{58, 60, 6}, {71, 63, 3}, {82, 72, 0.8f}}) |
                         Stroke({{44, 78, 8}, {37, 86, 4}, {27, 93, 0.8f}}) |
                         Stroke({{55, 74, 7}, {65, 81, 3}, {77, 85, 0.6f}});
    // Body and fibres become one shape first, so a single outline runs round the whole root with
    // soft joints.
    d.Figure(Melt(body, fibres, 4), {Rgb(0xf6dcab), Rgb(0xbd8646)});
    for (const Vec3& at : {Vec3(41, 61, 8), Vec3(51, 66, 9), Vec3(41, 73, 8), Vec3(48, 80, 6)})
        d.Fill(Stroke({{Vec2(at), 0.5f}, {at.x + at.z / 2, at.y + 1.4f, 1.2f}, {at.x + at.z, at.y, 0.4f}}),
               Rgb(0x8d6230, 0.8f));
    d.Figure(Stroke({{51, 52, 5}, {50, 44, 4}, {50, 34, 4}}), Rgb(0x6c9a4b), 2);
    // Side leaves first, then the upper pair and the middle one in front. Together they hide the
    // top of the stalk, and the berries cover the point where they meet.
    leaf({50, 38}, {13, 40}, 13);
    leaf({50, 38}, {87, 40}, 13);
    leaf({50, 37}, {24, 13}, 14);
    leaf({50, 37}, {76, 13}, 14);
    leaf({50, 36}, {50, 3}, 15);
    for (const Vec2& at : {Vec2(45, 37), Vec2(55, 37), Vec2(50, 32), Vec2(50, 41)})
        d.Figure(Circle(at, 4.4f), {Rgb(0xef5b45), Rgb(0xb02a1e)}, 1.8f);
}

void Weapon(Drawing& d) {
    // The sword is upright before the turn and may go beyond the square, because the diagonal is
    // longer. Its tip at y = -10 is 60 from the centre, which becomes about 42 along each axis and
    // fits.
    const auto lean = [](Shape shape) { return Turn(std::move(shape), 45, {50, 50}); };
    // The ribbons are placed directly in the finished picture, without the turn. They come first
    // so that their start at (14, 86) disappears under the pommel.
    for (const float drop : {0.0f, 6.0f})
        d.Figure(Stroke({{14, 86, 2},
                         {30, 91 + drop / 2, 4},
                         {44, 84 + drop, 6},
                         {58, 87 + drop, 5},
                         {70, 80 + drop, 0.8f}}),
                 {Rgb(0xdf5541), Rgb(0xa02a1e)}, 1.8f);
    d.Figure(lean(Polygon({{50, -10}, {56, 2}, {56, 72}, {44, 72}, {44, 2}})), Rgb(0xeef3f5));
    // Shades one half of the blade. It stops 0.6 short of the outline, which leaves a thin bright
    // edge.
    d.Fill(lean(Polygon({{50, -8}, {55.4f, 2}, {55.4f, 72}, {50, 72}})), Rgb(0x9fb0bd));
    d.Fill(lean(Box({49.4f, -4}, {50.6f, 70})), Rgb(0x5d6d7a));
    d.Figure(lean(Box({45, 76}, {55, 101}, 2)), {Rgb(0x5c3a2a), Rgb(0x3a231a)});
    for (const float y : {82.0f, 87.0f, 92.0f})
        d.Fill(lean(Stroke({{45.5f, y + 1.5f, 1.5f}, {54.5f, y - 1.5f, 1.5f}})), Rgb(0xd9ad63));
    // The blade ends at 72 and the grip starts at 76; the guard has to come after both to cover
    // the gap.
    d.Figure(lean(Stroke({{35, 70, 4}, {42, 74, 8}, {50, 75, 10}, {58, 74, 8}, {65, 70, 4}})),
             {Rgb(0xf2cd76), Rgb(0xb57f2b)});
    d.Figure(lean(Circle({50, 103}, 6)), {Rgb(0xf2cd76), Rgb(0xb57f2b)});
}

void Armour(Drawing& d) {
    const Paint steel{Rgb(0x8ba3b5), Rgb(0x47607a)};
    const Shape skirt = Polygon(Symmetric({{50, 66}, {72, 66}, {80, 93}, {58, 95}, {50, 92}}), 1);
    d.Figure(skirt, {Rgb(0xb9402f), Rgb(0x7e2219)});
    const Shape chest =
        Blob(Symmetric({{50, 22}, {58, 18}, {66, 9}, {76, 13}, {77, 32}, {74, 48}, {76, 70}, {50, 75}}));
    d.Figure(chest, steel);
    d.Clip(chest);
    // Rows of scales. Odd rows move 4 to the left, half the spacing of 8, and the cut at each
    // circle's centre leaves only its lower arc, so the rows seem to overlap. The grid is wider
    // than the chest and relies on the clip.
    for (int row = 0; row < 8; ++row)
        for (int column = 0; column < 9; ++column)
            d.Fill(Line(Circle({22 + 8 * static_cast<float>(column) - (row % 2 ? 4 : 0),
                                14 + 7 * static_cast<float>(row)},
                               5),
                        1.2f) &
                       Box({0, 14 + 7 * static_cast<float>(row)}, {100, 100}),
                   Rgb(0x26394c, 0.65f));
    d.Unclip();
    // The shoulder and its crease are drawn together for each side, right then left, over the edge
    // of the chest.
    for (const bool left : {false, true}) {
        const Shape shoulder = Blob({{67, 10}, {82, 12}, {95, 25}, {96, 43}, {84, 45}, {76, 32}, {68, 24}});
        d.Figure(left ? Mirror(shoulder, 50) : shoulder, {Rgb(0xf0ca72), Rgb(0xa9742a)});
        const Shape crease = Stroke({{73, 24, 0.8f}, {84, 28, 1.8f}, {91, 41, 0.8f}});
        d.Fill(left ? Mirror(crease, 50) : crease, Rgb(0x7a4f18));
    }
    // The belt hides the joint where the chest, ending at 75, overlaps the skirt that begins at
    // 66.
    d.Figure(Box({23, 66}, {77, 75}, 3), {Rgb(0x7c4a2c), Rgb(0x4c2a1a)});
    d.Figure(Box({43, 64}, {57, 77}, 2), {Rgb(0xf6d585), Rgb(0xb57f2b)});
    d.Figure(Circle({50, 45}, 13), {Rgb(0xf2cd76), Rgb(0xa9742a)});
    d.Figure(Circle({50, 45}, 8.5f), {Rgb(0xffffff), Rgb(0x9db3c2)}, 1.5f);
}

void Boots(Drawing& d) {
    // Draws one whole boot, moved by at. The sole goes first so that the upper covers its top
    // edge, and the cuff and pattern follow.
    const auto boot = [&](Vec2 at, Vec4 top, Vec4 bottom) {
        d.Figure(Move(Stroke({{20, 83, 8}, {50, 84, 8}, {72, 83, 8}, {81, 77, 5}}), at),
                 {Rgb(0xfffaf0), Rgb(0xcfc0a2)});
        d.Figure(Move(Blob({{21, 12},
                            {34, 10},
                            {49, 12},
                            {48, 30},
                            {49, 48},
                            {62, 58},
                            {78, 66},
                            {84, 73},
                            {74, 79},
                            {48, 80},
                            {19, 80},
                            {18, 60},
                            {22, 36}}),
                      at),
                 {top, bottom});
        d.Figure(Move(Stroke({{21, 14, 8}, {35, 15, 8}, {48, 14, 8}}), at), {Rgb(0xf2cd76), Rgb(0xb57f2b)},
                 2);
        d.Fill(Move(Stroke({{26, 70, 1}, {30, 62, 2.6f}, {38, 62, 2.6f}, {38, 69, 2.4f}, {33, 68, 1.4f}}) |
                        Stroke({{38, 69, 2}, {50, 72, 2.8f}, {66, 71, 1}}),
                    at),
               kGold);
    };
    // The boot further back goes first and is darker; the nearer one then overlaps it. With these
    // offsets both stay inside the 100 units.
    boot({12, -5}, Rgb(0x4b5f73), Rgb(0x2c3b4b));
    boot({-4, 7}, Rgb(0x5f7890), Rgb(0x33475b));
}

void FingerRing(Drawing& d) {
    const Shape band = Line(Ellipse({50, 64}, {28, 27}), 10);
    d.Figure(band, {Rgb(0xffe196), Rgb(0xb27a28)}, 3);
    d.Fill(Line(Ellipse({50, 64}, {28, 27}), 1.2f), Rgb(0x8f5f1c, 0.7f));
    // Prongs and plate are joined to give one outline. They cover the top of the band, and the gem
    // then covers their middle.
    d.Figure(Blob(Symmetric({{50, 46}, {64, 44}, {72, 32}, {62, 40}})) | Ellipse({50, 40}, {20, 8}),
             {Rgb(0xf2cd76), Rgb(0xb57f2b)});
    const Shape gem = Ellipse({50, 26}, {21, 18});
    d.Figure(gem, {Rgb(0x8fe0b4), Rgb(0x1f7f5d)}, 3);
    d.Fill(Line(Ellipse({50, 26}, {13, 10}), 1.2f), Rgb(0xd8ffe9, 0.6f));
    d.Fill(Ellipse({42, 18}, {8, 4}), Rgb(0xffffff, 0.85f), 3);
}

void Fragment(Drawing& d) {
    const Vec2 middle(28, 78);
    // A flat ring cut by a ragged polygon. The polygon runs out to -10 and 110 where the old round
    // rim should survive, and only its other points make the break.
    const Shape shard = (Circle(middle, 68) - Circle(middle, 25)) & Polygon({{32, 66},
                                                                             {22, 44},
                                                                             {32, 30},
                                                                             {24, 14},
                                                                             {32, -10},
                                                                             {110, -10},
                                                                             {110, 82},
                                                                             {84, 74},
                                                                             {72, 84},
                                                                             {54, 70}});
    d.Figure(shard, {Rgb(0xd3f0dc), Rgb(0x5fa98a)}, 3);
    d.Clip(shard);
    d.Fill(Line(Circle(middle, 60), 1.8f) | Line(Circle(middle, 33), 1.8f), Rgb(0x2f7a5f));
    for (int i = 0; i < 5; ++i) {
        const float angle = (-84 + 22 * static_cast<float>(i)) * kDegree;
        // The radius of 46.5 is halfway between the carved circles at 33 and 60. The angles go
        // from -84 to 4 degrees, so the first and last marks lie at the broken edges and the clip
        // cuts into them.
        const Vec2 at = middle + 46.5f * Vec2(std::cos(angle), std::sin(angle));
        d.Fill(Line(Circle(at, 5.5f), 1.8f) | Circle(at, 1.8f), Rgb(0x2f7a5f));
    }
    d.Unclip();
    d.Figure(Polygon({{66, 88}, {76, 86}, {74, 95}}, 1), {Rgb(0xbfe6cd), Rgb(0x5fa98a)}, 2);
    d.Figure(Polygon({{14, 32}, {20, 24}, {22, 36}}, 1), {Rgb(0xbfe6cd), Rgb(0x5fa98a)}, 2);
}

void Chest(Drawing& d) {
    const Paint gold{Rgb(0xf6d585), Rgb(0xb57f2b)};
    const Shape lid = Blob({{10, 46}, {11, 30}, {22, 17}, {50, 15}, {78, 17}, {89, 30}, {90, 46}, {50, 47}});
    d.Figure(Box({12, 44}, {88, 88}, 3), {Rgb(0xb04030), Rgb(0x75221a)}, 3);
    d.Figure(lid, {Rgb(0xd65f49), Rgb(0x9a3124)}, 3);
    // The straps are plain upright boxes, taller than the chest, and get their ends from this
    // clip. The box must stay the same as the one drawn for the body above.
    d.Clip(lid | Box({12, 44}, {88, 88}, 3));
    for (const float x : {19.0f, 81.0f}) {
        d.Fill(Box({x - 6, 10}, {x + 6, 92}), kInk);
        d.Fill(Box({x - 4.5f, 10}, {x + 4.5f, 92}), gold);
    }
    d.Unclip();
    // Covers the joint between the lid and the body. The lock plate follows, as it has to lie
    // across this band.
    d.Figure(Box({9, 43}, {91, 50}, 2), gold, 2);
    d.Figure(Plaque({39, 38}, {61, 65}, 3), gold, 2.4f);
    d.Fill(Circle({50, 50}, 3.6f) | Polygon({{48.5f, 50}, {51.5f, 50}, {53, 59}, {47, 59}}), kInk);
}

}  // namespace

std::vector<Picture> PaintItems() {
    struct Item {
        const char* name;
        void (*draw)(Drawing&);
    };
    constexpr Item kItems[] = {{"pill", Pill},   {"book", Book},       {"ore", Ore},
                               {"herb", Herb},   {"weapon", Weapon},   {"armour", Armour},
                               {"boots", Boots}, {"ring", FingerRing}, {"fragment", Fragment},
                               {"box", Chest}};
    std::vector<Picture> pictures;
    for (const Item& item : kItems) {
        // The drawing is stored first and then painted in place. The reference from back() is used
        // only during this one call, so the vector may grow and move its elements on the next
        // pass.
        pictures.push_back({std::string("item_") + item.name, Drawing(100, 100, 1.6f)});
        item.draw(pictures.back().drawing);
    }
    return pictures;
}
