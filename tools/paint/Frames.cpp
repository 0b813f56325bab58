/*
 * Paints the panels, buttons, tabs, bars and backgrounds of an interface as small drawings built
 * up from flat shapes. The usual way is to fill a shape with the edge colour, fill it again a
 * little shrunk with the inner colour, then clip to it for light or shade, so the order of calls
 * is the order of the layers. PaintFrames runs the painters and pairs each result with its name
 * and, where it is sliced, its border. Positions are in drawing units, with y growing downwards.
 */
#include "Art.h"

namespace {

const Vec4 kWood = Rgb(0x4b3c30), kHair = Rgb(0xb7a27c);

Drawing Blank(float width, float height) {
    return Drawing(width, height, kPixelsPerUnit);
}

// The border comes in drawing units and is scaled by the factor that Blank gives the drawing, so
// the two stay in step at any resolution.
Picture Sliced(std::string name, Drawing drawing, int border) {
    return {std::move(name), std::move(drawing), border * kPixelsPerUnit};
}

/// Rice paper. It is stretched far, so it holds only slow changes; it also fits side by side with itself.
Drawing Page() {
    Drawing drawing = Blank(128, 128);
    drawing.Cover([](Vec2 at) {
        // The second argument is the page size over the divisor, 128 / 32 = 4 and 128 / 16 = 8, so
        // the noise comes round again at the edge. A new page size needs new counts, or a seam
        // shows. The weights add up to one, which keeps the mix between the two colours.
        const float tone = Noise(at / 32.0f, 4) * 0.6f + Noise(at / 16.0f + 37.0f, 8) * 0.4f;
        return glm::mix(Rgb(0xede3ce), Rgb(0xf5eddc), tone);
    });
    return drawing;
}

Drawing Window() {
    constexpr float kSide = 112, kInset = 10, kFold = 14, kStamp = 10;
    const Vec4 line = Rgb(0xa88f68);
    Drawing drawing = Blank(kSide, kSide);
    const Shape board = Box({1, 1}, {kSide - 1, kSide - 1}, 6);
    drawing.Fill(board, kWood);
    drawing.Fill(Grow(board, -2), Rgb(0xf8f2e3));
    // A fine frame whose corners fold inwards around small red stamps.
    Shape frame = Box(Vec2(kInset), Vec2(kSide - kInset));
    for (const Vec2& inwards : {Vec2(1, 1), Vec2(-1, 1), Vec2(1, -1), Vec2(-1, -1)}) {
        // For inwards (-1, 1) the corner is (102, 10) and far is (92, 20). Far may thus have the
        // smaller x or y, hence the min and max below.
        const Vec2 corner = Vec2(kSide / 2) - inwards * (kSide / 2 - kInset), far = corner + inwards * kStamp;
        frame = frame - Box(corner - kFold, corner + kFold);
        drawing.Fill(Line(Box(glm::min(corner, far), glm::max(corner, far)), 1.3f), line);
        drawing.Fill(Box((corner + far) / 2.0f - 2.2f, (corner + far) / 2.0f + 2.2f), kSeal);
    }
    // Drawn after the loop because the line has to follow all four cuts. They reach 10 + 14 = 24
    // units in, within the border of 32 set in PaintFrames.
    drawing.Fill(Line(frame, 1.3f), line);
    return drawing;
}

Drawing Button(const Paint& paint, Vec4 edge, Vec4 hair, bool pressed) {
    Drawing drawing = Blank(48, 48);
    const Shape board = Plaque({1.5f, 1.5f}, {46.5f, 45}, 6);
    if (!pressed) drawing.Fill(Move(board, {0, 1.5f}), Rgb(0x2e2016, 0.4f), 2.5f);
    drawing.Fill(board, edge);
    drawing.Fill(Grow(board, -1.6f), paint);
    drawing.Clip(Grow(board, -1.6f));
    // Cutting the board, moved down by 4, out of the square leaves shade only along the top: the
    // face begins at 3.1 and the moved board at 5.5.
    if (pressed)
        drawing.Fill(Box({0, 0}, {48, 48}) - Move(board, {0, 4}), Rgb(0x2e2016, 0.35f), 5);
    else
        drawing.Fill(Box({0, 0}, {48, 4}), Rgb(0xffffff, 0.35f), 1);
    drawing.Unclip();
    drawing.Fill(Line(Grow(board, -4.4f), 0.9f), hair);
    return drawing;
}

Drawing Sheet(Vec4 fill, Vec4 edge, float raised) {
    Drawing drawing = Blank(40, 40);
    // With raised at 3 the sheet ends at 36 and its shadow at 36 + 2.1 = 38.1, still inside the 40
    // units.
    const Shape sheet = Box({1, 1}, {39, 39 - raised}, 5);
    if (raised > 0) drawing.Fill(Move(sheet, {0, raised * 0.7f}), Rgb(0x2e2016, 0.3f), raised);
    drawing.Fill(sheet, edge);
    drawing.Fill(Grow(sheet, -1), fill);
    return drawing;
}

/// A sheet that lies lower than its surroundings.
Drawing Hollow(const Paint& fill, Vec4 edge, float round) {
    Drawing drawing = Blank(40, 40);
    const Shape hollow = Box({1, 1}, {39, 39}, round);
    drawing.Fill(hollow, edge);
    drawing.Fill(Grow(hollow, -1.2f), fill);
    drawing.Clip(Grow(hollow, -1.2f));
    drawing.Fill(Box({0, 0}, {40, 40}) - Move(hollow, {0, 2.5f}), Rgb(0x2e2016, 0.22f), 4);
    drawing.Unclip();
    return drawing;
}

Drawing Tab(bool lit) {
    Drawing drawing = Blank(40, 40);
    const Shape tab = Plaque({1, 1}, {39, 39}, 5);
    drawing.Fill(tab, lit ? kSeal : Rgb(0xb09a76));
    drawing.Fill(Grow(tab, lit ? -1.6f : -1), lit ? Rgb(0xfffaf0) : Rgb(0xe7dbc2));
    drawing.Clip(tab);
    if (lit) drawing.Fill(Box({0, 35}, {40, 40}), kSeal);
    drawing.Unclip();
    return drawing;
}

Drawing BarFill() {
    Drawing drawing = Blank(40, 24);
    // Starts at 2, just inside the inner face of Bar at 0.5 + 1.2 = 1.7. Both have the same size
    // and slice border, so keep them in step.
    const Shape fill = Box({2, 2}, {38, 22}, 6);
    drawing.Fill(fill, {Rgb(0xd9523d), Rgb(0xa32c20)});
    drawing.Clip(fill);
    drawing.Fill(Box({0, 4}, {40, 9}), Rgb(0xffffff, 0.28f), 2);
    drawing.Unclip();
    return drawing;
}

Drawing Bar() {
    Drawing drawing = Blank(40, 24);
    const Shape track = Box({0.5f, 0.5f}, {39.5f, 23.5f}, 8);
    drawing.Fill(track, Rgb(0x8b7757));
    drawing.Fill(Grow(track, -1.2f), {Rgb(0x5f5040), Rgb(0x7b6a54)});
    return drawing;
}

/// The coloured ground and frame that tell an item's quality.
Drawing Quality(Vec4 color, bool precious) {
    Drawing drawing = Blank(64, 64);
    const Vec4 dark = glm::mix(color, kInk, 0.55f);
    const Shape tile = Box({1, 1}, {63, 63}, 7);
    drawing.Fill(tile, dark);
    drawing.Fill(Grow(tile, -1.2f), {glm::mix(color, Vec4(1), 0.25f), glm::mix(color, kInk, 0.15f)});
    drawing.Fill(Grow(tile, -4.4f), dark);
    drawing.Fill(Grow(tile, -5.2f),
                 {glm::mix(color, Rgb(0xf6eedd), 0.72f), glm::mix(color, Rgb(0xd9c7a4), 0.35f)});
    drawing.Clip(Grow(tile, -1.2f));
    for (const Vec2& inwards : {Vec2(1, 1), Vec2(-1, 1), Vec2(1, -1), Vec2(-1, -1)}) {
        if (!precious) break;
        const Vec2 corner = Vec2(32) - inwards * 31.0f;
        const auto fold = [&](float side) {
            return Polygon({corner, corner + Vec2(side * inwards.x, 0), corner + Vec2(0, side * inwards.y)});
        };
        drawing.Fill(fold(18), dark);
        drawing.Fill(fold(16), {glm::mix(color, Vec4(1), 0.5f), color});
    }
    drawing.Unclip();
    return drawing;
}

Drawing Select() {
    Drawing drawing = Blank(64, 64);
    const Shape frame = Box({4, 4}, {60, 60}, 6);
    drawing.Fill(Line(frame, 5), Rgb(0xffc95c, 0.75f), 6);
    drawing.Fill(Line(frame, 2.4f), kSeal);
    // The cross takes the middle out of each side and leaves four corner brackets. The gold is cut
    // 1.2 further back, which equals (6.4 - 4) / 2, so the ink also rims the cut ends.
    const Shape cross = Box({20, -4}, {44, 68}) | Box({-4, 20}, {68, 44});
    drawing.Fill(Line(frame, 6.4f) - cross, kInk);
    drawing.Fill(Line(frame, 4) - Grow(cross, 1.2f), {Rgb(0xffd97f), Rgb(0xe2a23a)});
    return drawing;
}

Drawing Divider() {
    Drawing drawing = Blank(96, 4);
    // Full width runs from 30 to 66, which is 96 - 30. PaintFrames passes the same 30 with this
    // picture, so change them together.
    drawing.Fill(Stroke({{2, 2, 0.3f}, {30, 2, 1.5f}, {66, 2, 1.5f}, {94, 2, 0.3f}}), Rgb(0x8d7654));
    return drawing;
}

Drawing Shade() {
    Drawing drawing = Blank(8, 8);
    // Overshoots the drawing on all sides, so no edge shows and the tone is even.
    drawing.Fill(Box({-9, -9}, {19, 19}), Rgb(0x17110d, 0.62f));
    return drawing;
}

}  // namespace

std::vector<Picture> PaintFrames() {
    std::vector<Picture> pictures{
        {"page", Page()},
        Sliced("window", Window(), 32),
        Sliced("panel", Sheet(Rgb(0xfaf5e9, 0.8f), Rgb(0xcdbd9c), 0), 8),
        Sliced("card", Sheet(Rgb(0xfdf9ef), Rgb(0xbfab84), 3), 9),
        {"shade", Shade()},
        {"line", Divider(), 0, 30 * kPixelsPerUnit},
        Sliced("button", Button({Rgb(0xfdf7e8), Rgb(0xe6d6b4)}, kWood, kHair, false), 15),
        Sliced("button_main",
               Button({Rgb(0xcf4a36), Rgb(0xa32d21)}, Rgb(0x5f1710), Rgb(0xeec583, 0.8f), false), 15),
        Sliced("button_pressed", Button({Rgb(0xd8c6a0), Rgb(0xe0d0ad)}, kWood, kHair, true), 15),
        Sliced("tab", Tab(false), 10),
        Sliced("tab_lit", Tab(true), 10),
        Sliced("box", Hollow(Rgb(0xfffbf2), kWood, 5), 10),
        Sliced("input", Hollow(Rgb(0xfffbf2), Rgb(0x9b8460), 5), 10),
        Sliced("slot", Hollow({Rgb(0xe9dec8), Rgb(0xe1d3b8)}, Rgb(0xc4b18c), 5), 10),
        Sliced("bar", Bar(), 9),
        Sliced("bar_fill", BarFill(), 9),
        Sliced("cell", Hollow({Rgb(0xd9c9a8), Rgb(0xcfbd98)}, Rgb(0x8d7654), 6), 12),
        Sliced("select", Select(), 22),
    };
    const std::uint32_t qualities[] = {0xb9b1a3, 0x5f9e52, 0x3f7fc0, 0x8e57b5, 0xe0862a, 0xc93a2c};
    // The bound must match the number of colours. Names count from 1, so the folded corners go to
    // Icon_4, Icon_5 and Icon_6.
    for (int i = 0; i < 6; ++i)
        pictures.push_back(Sliced("Icon_" + std::to_string(i + 1), Quality(Rgb(qualities[i]), i >= 3), 16));
    return pictures;
}
