#include "Art.h"

namespace {

const Vec4 kWood = Rgb(0x4b3c30), kHair = Rgb(0xb7a27c);

Canvas Blank(float width, float height) {
    return Canvas(width, height, kPixelsPerUnit);
}

Picture Sliced(std::string name, Canvas canvas, int border) {
    return {std::move(name), std::move(canvas), border * kPixelsPerUnit};
}

/// Rice paper, made to lie side by side with itself.
Canvas Page() {
    Canvas canvas = Blank(128, 128);
    canvas.Cover([](Vec2 at) {
        const float tone = Clouds(at / 32.0f, 4) * 0.7f + Clouds(at / 16.0f + 37.0f, 8) * 0.3f;
        return glm::mix(Rgb(0xebe0ca), Rgb(0xf5eddc), tone);
    });
    return canvas;
}

Canvas Window() {
    Canvas canvas = Blank(96, 96);
    const Shape board = Box({1, 1}, {95, 95}, 5);
    canvas.Fill(board, kWood);
    canvas.Fill(Grow(board, -2), Rgb(0xf7f0e0));
    // A fine double frame whose corners fold inwards.
    const Shape inner = Box({8, 8}, {88, 88});
    Shape folded = inner;
    for (const Vec2& corner : {Vec2(8, 8), Vec2(88, 8), Vec2(8, 88), Vec2(88, 88)}) {
        folded = folded - Box(corner - 9.0f, corner + 9.0f);
        const Vec2 inwards = glm::sign(Vec2(48) - corner);
        canvas.Fill(
            Line(Box(glm::min(corner, corner + inwards * 6.0f), glm::max(corner, corner + inwards * 6.0f)),
                 1.1f),
            Rgb(0xa88f68));
        canvas.Fill(Circle(corner + inwards * 3.0f, 1.2f), kSeal);
    }
    canvas.Fill(Line(folded, 1.1f), Rgb(0xa88f68));
    return canvas;
}

Canvas Button(const Paint& paint, Vec4 edge, Vec4 hair, bool pressed) {
    Canvas canvas = Blank(48, 48);
    const Shape board = Plaque({1.5f, 1.5f}, {46.5f, 45}, 6);
    if (!pressed) canvas.Fill(Move(board, {0, 1.5f}), Rgb(0x2e2016, 0.4f), 2.5f);
    canvas.Fill(board, edge);
    canvas.Fill(Grow(board, -1.6f), paint);
    canvas.Clip(Grow(board, -1.6f));
    if (pressed)
        canvas.Fill(Box({0, 0}, {48, 48}) - Move(board, {0, 4}), Rgb(0x2e2016, 0.35f), 5);
    else
        canvas.Fill(Box({0, 0}, {48, 4}), Rgb(0xffffff, 0.35f), 1);
    canvas.Unclip();
    canvas.Fill(Line(Grow(board, -4.4f), 0.9f), hair);
    return canvas;
}

Canvas Sheet(Vec4 fill, Vec4 edge, float raised) {
    Canvas canvas = Blank(40, 40);
    const Shape sheet = Box({1, 1}, {39, 39 - raised}, 5);
    if (raised > 0) canvas.Fill(Move(sheet, {0, raised * 0.7f}), Rgb(0x2e2016, 0.3f), raised);
    canvas.Fill(sheet, edge);
    canvas.Fill(Grow(sheet, -1), fill);
    return canvas;
}

/// A sheet that lies lower than its surroundings.
Canvas Hollow(const Paint& fill, Vec4 edge, float round) {
    Canvas canvas = Blank(40, 40);
    const Shape hollow = Box({1, 1}, {39, 39}, round);
    canvas.Fill(hollow, edge);
    canvas.Fill(Grow(hollow, -1.2f), fill);
    canvas.Clip(Grow(hollow, -1.2f));
    canvas.Fill(Box({0, 0}, {40, 40}) - Move(hollow, {0, 2.5f}), Rgb(0x2e2016, 0.22f), 4);
    canvas.Unclip();
    return canvas;
}

Canvas Tab(bool lit) {
    Canvas canvas = Blank(40, 40);
    const Shape tab = Plaque({1, 1}, {39, 39}, 5);
    canvas.Fill(tab, lit ? kSeal : Rgb(0xb09a76));
    canvas.Fill(Grow(tab, lit ? -1.6f : -1), lit ? Rgb(0xfffaf0) : Rgb(0xe7dbc2));
    canvas.Clip(tab);
    if (lit) canvas.Fill(Box({0, 35}, {40, 40}), kSeal);
    canvas.Unclip();
    return canvas;
}

Canvas BarFill() {
    Canvas canvas = Blank(40, 24);
    const Shape fill = Box({2, 2}, {38, 22}, 6);
    canvas.Fill(fill, {Rgb(0xd9523d), Rgb(0xa32c20)});
    canvas.Clip(fill);
    canvas.Fill(Box({0, 4}, {40, 9}), Rgb(0xffffff, 0.28f), 2);
    canvas.Unclip();
    return canvas;
}

Canvas Bar() {
    Canvas canvas = Blank(40, 24);
    const Shape track = Box({0.5f, 0.5f}, {39.5f, 23.5f}, 8);
    canvas.Fill(track, Rgb(0x8b7757));
    canvas.Fill(Grow(track, -1.2f), {Rgb(0x5f5040), Rgb(0x7b6a54)});
    return canvas;
}

/// The coloured ground and frame that tell an item's quality.
Canvas Quality(Vec4 color, bool precious) {
    Canvas canvas = Blank(64, 64);
    const Vec4 dark = glm::mix(color, kInk, 0.55f), light = glm::mix(color, Vec4(1), 0.55f);
    const Shape tile = Box({1, 1}, {63, 63}, 7);
    canvas.Fill(tile, Vec4(Vec3(dark), 1));
    canvas.Fill(Grow(tile, -1.2f), {glm::mix(color, Vec4(1), 0.25f), glm::mix(color, kInk, 0.15f)});
    canvas.Fill(Grow(tile, -4.4f), Vec4(Vec3(dark), 1));
    canvas.Fill(Grow(tile, -5.2f),
                {glm::mix(color, Rgb(0xf6eedd), 0.72f), glm::mix(color, Rgb(0xd9c7a4), 0.35f)});
    for (const Vec2& corner : {Vec2(1, 1), Vec2(63, 1), Vec2(1, 63), Vec2(63, 63)}) {
        if (!precious) break;
        const Vec2 inwards = glm::sign(Vec2(32) - corner), from = corner + inwards * 2.0f,
                   to = corner + inwards * 13.0f;
        canvas.Clip(tile);
        canvas.Fill(Polygon({from, {to.x, from.y}, {from.x, to.y}}), Vec4(Vec3(dark), 1));
        canvas.Fill(Polygon({from, {to.x - inwards.x * 2.6f, from.y}, {from.x, to.y - inwards.y * 2.6f}}),
                    light);
        canvas.Unclip();
    }
    return canvas;
}

Canvas Select() {
    Canvas canvas = Blank(64, 64);
    const Shape frame = Box({4, 4}, {60, 60}, 6);
    canvas.Fill(Line(frame, 5), Rgb(0xffc95c, 0.75f), 6);
    canvas.Fill(Line(frame, 2.4f), kSeal);
    const Shape cross = Box({20, -4}, {44, 68}) | Box({-4, 20}, {68, 44});
    canvas.Fill(Line(frame, 6.4f) - cross, kInk);
    canvas.Fill(Line(frame, 4) - Grow(cross, 1.2f), {Rgb(0xffd97f), Rgb(0xe2a23a)});
    return canvas;
}

Canvas Divider() {
    Canvas canvas = Blank(96, 4);
    canvas.Fill(Stroke({{2, 2, 0.3f}, {30, 2, 1.5f}, {66, 2, 1.5f}, {94, 2, 0.3f}}), Rgb(0x8d7654));
    return canvas;
}

Canvas Shade() {
    Canvas canvas = Blank(8, 8);
    canvas.Fill(Box({-9, -9}, {19, 19}), Rgb(0x17110d, 0.62f));
    return canvas;
}

}  // namespace

std::vector<Picture> PaintFrames() {
    const Vec4 none(0);
    std::vector<Picture> pictures{
        {"page", Page()},
        Sliced("window", Window(), 24),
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
    for (int i = 0; i < 6; ++i)
        pictures.push_back(Sliced("Icon_" + std::to_string(i + 1), Quality(Rgb(qualities[i]), i >= 3), 16));
    return pictures;
}
