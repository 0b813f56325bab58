/*
 * Paints eight faces, each as two pictures that make a small movement. A face function draws the
 * head first and the features over it, using second to shift or stretch some of them.
 * PaintExpressions pairs each function with both values and hands the list to PaintEach.
 */
#include "Art.h"

namespace {

const Vec4 kLine = Rgb(0x4a2f22), kTear = Rgb(0x6fb7ea);
constexpr float kPixels = 0.64f;  // of a drawing of 100 units: 32 units of the layout

void Head(Drawing& d, const Paint& skin = {Rgb(0xffe596), Rgb(0xf0ab42)}) {
    d.Figure(Circle({50, 50}, 42), skin, 4);
}
/// The right one of two.
Shape OpenEye(float height = 7) {
    return Ellipse({65, 44}, {5.5f, height});
}
Shape ShutEye(float bend) {
    // Y grows downwards, so a negative bend arches the lid: -6 lifts its middle from 44 to 38.
    return Stroke({{56, 44, 3}, {65, 44 + bend, 6}, {74, 44, 3}});
}
Shape Mouth(float bend, float width = 15) {
    // The corners stay at 66. A bend of 11 lowers the middle to 77, a smile; -10 raises it to 56.
    return Stroke({{50 - width, 66, 3}, {50, 66 + bend, 6}, {50 + width, 66, 3}});
}

// Each moves between two pictures: `second` is 0 in the first one and 1 in the other.

void Smile(Drawing& d, float second) {
    Head(d);
    d.Both(second > 0 ? ShutEye(-6) : OpenEye(), kLine);
    d.Fill(Mouth(11), kLine);
}
void Laugh(Drawing& d, float second) {
    Head(d);
    d.Both(ShutEye(-8), kLine);
    // The box cuts off the upper half, leaving a straight edge at 58. The mouth reaches down to
    // 75, then to 82.
    const Shape mouth = Ellipse({50, 58}, {20, 17 + 7 * second}) & Box({0, 58}, {100, 100});
    d.Fill(mouth, Rgb(0x8c2a22));
    // Cut with the mouth, so the tongue never hangs out of it.
    d.Fill(mouth & Ellipse({50, 78 + 4 * second}, {12, 8}), Rgb(0xf0806c));
}
void Cry(Drawing& d, float second) {
    Head(d);
    d.Both(ShutEye(6), kLine);
    d.Both(Stroke({{66, 52, 4}, {67, 62 + 12 * second, 9}}), kTear);
    d.Fill(Mouth(-10, 11), kLine);
}
void Rage(Drawing& d, float second) {
    Head(d, {Rgb(0xff9a6e), Rgb(0xd8452c)});
    d.Both(Stroke({{57, 40 + 3 * second, 6}, {75, 31, 4}}), kLine);
    d.Both(OpenEye(5), kLine);
    d.Fill(Mouth(-8 - 4 * second, 14), kLine);
}
void Shy(Drawing& d, float second) {
    Head(d);
    d.Both(Ellipse({72, 58}, {9, 5 + 2 * second}), Rgb(0xf07f6a, 0.8f));
    d.Both(ShutEye(5), kLine);
    d.Fill(Mouth(5, 7), kLine);
}
void Wonder(Drawing& d, float second) {
    Head(d);
    d.Both(OpenEye(8 + 3 * second), kLine);
    d.Fill(Ellipse({50, 70}, {7, 8 + 3 * second}), Rgb(0x8c2a22));
}
void Sleep(Drawing& d, float second) {
    Head(d);
    d.Both(ShutEye(4), kLine);
    d.Fill(Ellipse({50, 68}, {5, 4}), kLine);
    d.Figure(Circle({63, 62}, 7 + 6 * second), {Rgb(0xe6f5ff), Rgb(0xa9d6f2)}, 2);
}
void Sweat(Drawing& d, float second) {
    Head(d);
    d.Both(OpenEye(4), kLine);
    d.Fill(Mouth(0, 12), kLine);
    d.Figure(Stroke({{80, 16 + 10 * second, 3}, {80, 27 + 10 * second, 12}}), {Rgb(0xcdeaff), kTear}, 2);
}

}  // namespace

std::vector<Picture> PaintExpressions() {
    // The order gives the names: Smile is 001_0 and 001_1, Sweat 008_0 and 008_1.
    constexpr void (*kAll[])(Drawing&, float) = {Smile, Laugh, Cry, Rage, Shy, Wonder, Sleep, Sweat};
    std::vector<Motif> motifs;
    for (std::size_t i = 0; i < std::size(kAll); ++i)
        for (const int second : {0, 1})
            motifs.push_back({"00" + std::to_string(i + 1) + "_" + std::to_string(second),
                              [look = kAll[i], second](Drawing& d) { look(d, static_cast<float>(second)); }});
    return PaintEach(motifs, kPixels);
}
