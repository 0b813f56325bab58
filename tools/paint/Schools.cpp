// The name boards of the schools that players can belong to.
#include "Art.h"
#include "Emblems.h"

namespace {

Shape Bell() {
    return Line(Circle({50, 15}, 6), 4) | Circle({50, 84}, 7) |
           Blob(Symmetric({{50, 18}, {64, 24}, {69, 42}, {71, 62}, {80, 78}, {50, 80}}));
}

Shape Pine() {
    return Polygon({{50, 8}, {68, 34}, {32, 34}}, 2) | Polygon({{50, 24}, {75, 57}, {25, 57}}, 2) |
           Polygon({{50, 42}, {82, 80}, {18, 80}}, 2) | Box({45, 78}, {55, 94}, 2);
}

Shape Moon() {
    // The second circle sits up and to the right of the first and bites out of it, leaving a
    // crescent open to that side.
    return Circle({46, 52}, 35) - Circle({61, 41}, 30);
}

Motif Board(std::string name, std::uint32_t color, Shape emblem) {
    // The closure outlives this call, so it owns what it needs: the converted colour and the
    // emblem, moved in.
    return {std::move(name), [ground = Rgb(color), emblem = std::move(emblem)](Drawing& d) {
                d.Figure(Plaque({10, 5}, {90, 95}, 12), {Lit(ground, 0.14f), Lit(ground, -0.22f)}, 5);
                d.Fill(Line(Plaque({17, 12}, {83, 88}, 11), 2), Rgb(0xeec583));
                // Shrinking about the centre fits the emblem into the frame: the pine's y 8 to 94
                // becomes about 23 to 78, within 12 to 88.
                const Shape sign = Scale(emblem, 0.64f, {50, 50});
                d.Fill(Grow(sign, 2.5f), Lit(ground, -0.55f));
                d.Fill(sign, kPaper);
            }};
}

}  // namespace

// A further board needs just a row here, with an emblem laid out around {50, 50}, the point Board
// scales about.
std::vector<Picture> PaintSchools() {
    return PaintEach(
        {Board("bz_saolin", 0x9a6335, Bell()), Board("bz_wudang", 0x4f8a55, Pine()),
         Board("bz_emei", 0x3f6d97, Moon()), Board("bz_gumu", 0x7b529c, emblem::Blossom()),
         Board("bz_xuedao", 0xb93829, emblem::Sabre()), Board("bz_quanzhen", 0xc07f28, emblem::Sun()),
         Board("bz_huashan", 0x55677a, emblem::Mountain()), Board("bz_henshan", 0x2c8a82, emblem::Sword()),
         Board("bz_gaibang", 0x7d6a3a, emblem::Gourd())},
        kMarkPixels);
}
