// Paints the pictures of the interface: `paint content/ui/art content/start` writes ui.png with its index
// ui.xml, and login_background.png.
#include <png.h>

#include <pugixml.hpp>

#include "Art.h"
#include "platform/Log.h"

namespace {

// A picture must fit with its gap on both sides, so it can be at most 1024 - 2 * 4 = 1016 pixels
// wide.
constexpr int kAtlasWidth = 1024;
constexpr int kGap = 4;  // around each picture, filled with its edge, so that shrinking mixes in no neighbour

// Pixels lie row by row, so WriteAtlas can lengthen the image by resizing the vector without
// moving the rows already painted.
struct Image {
    int width, height;
    std::vector<Vec4> pixels;
    Vec4& At(int x, int y) { return pixels[static_cast<std::size_t>(y * width + x)]; }
};

/// Clear pixels take the colour beside them: filters mix it into the edge.
void SpreadColors(Image& image) {
    // Each pass carries colour one pixel further, so it reaches 8 pixels from a picture's visible
    // edge.
    for (int pass = 0; pass < 2 * kGap; ++pass) {
        // New colours wait here until the pass ends; written at once, they would be picked up by
        // later pixels of the same pass and run along the scan direction.
        std::vector<std::pair<std::size_t, Vec4>> found;
        for (int y = 0; y < image.height; ++y) {
            for (int x = 0; x < image.width; ++x) {
                // Clear means all four channels are 0. A pixel filled with a colour other than
                // black no longer matches, though its alpha stays 0, so it keeps its colour and
                // feeds the next pass.
                if (image.At(x, y) != Vec4(0)) continue;
                Vec3 sum(0);
                float count = 0;
                for (const auto& [dx, dy] : {std::pair(-1, 0), {1, 0}, {0, -1}, {0, 1}}) {
                    if (x + dx < 0 || x + dx >= image.width || y + dy < 0 || y + dy >= image.height) continue;
                    const Vec4 beside = image.At(x + dx, y + dy);
                    if (beside != Vec4(0)) sum += Vec3(beside), ++count;
                }
                if (count > 0)
                    found.emplace_back(static_cast<std::size_t>(y * image.width + x), Vec4(sum / count, 0));
            }
        }
        for (const auto& [at, color] : found) image.pixels[at] = color;
    }
}

bool WritePng(const std::string& file, const Image& image, bool opaque) {
    std::vector<std::uint8_t> bytes;
    // Three or four bytes per pixel have to agree with the format chosen below. Values are clamped
    // and rounded, so 0.5 becomes 128.
    for (const Vec4& pixel : image.pixels)
        for (int i = 0; i < (opaque ? 3 : 4); ++i)
            bytes.push_back(static_cast<std::uint8_t>(std::lround(std::clamp(pixel[i], 0.0f, 1.0f) * 255)));
    png_image png{};
    // libpng's simplified interface expects a zeroed structure with the version set. The row
    // stride of 0 in the write call means tightly packed rows.
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    png.format = opaque ? PNG_FORMAT_RGB : PNG_FORMAT_RGBA;
    if (png_image_write_to_file(&png, file.c_str(), 0, bytes.data(), 0, nullptr)) return true;
    LogError(file + ": " + png.message);
    return false;
}

/// Writes `file`.png with its index `file`.xml.
bool WriteAtlas(std::vector<Picture> pictures, const std::string& file) {
    // Tall pictures go first so that lower ones can fill in beside them. The stable sort keeps
    // pictures of equal height in their given order.
    std::stable_sort(pictures.begin(), pictures.end(), [](const Picture& a, const Picture& b) {
        return a.drawing.Height() > b.drawing.Height();
    });
    pugi::xml_document document;
    pugi::xml_node root = document.append_child("atlas");
    // The index names the image without its folder. With no slash, npos + 1 wraps to 0 and the
    // whole name is kept.
    root.append_attribute("image") = (file.substr(file.rfind('/') + 1) + ".png").c_str();
    root.append_attribute("scale") = kPixelsPerUnit;
    Image atlas{kAtlasWidth, 0, {}};
    std::array<int, kAtlasWidth> filled{};  // how far down each column is taken
    for (const Picture& picture : pictures) {
        const int width = picture.drawing.Width(), height = picture.drawing.Height(),
                  across = width + 2 * kGap;
        const auto top = [&](int x) { return *std::max_element(&filled[x], &filled[x] + across); };
        int x = 0;
        // Finds the place where the picture can sit highest, the leftmost one on a tie. If columns
        // 0 to 99 are filled down to 50 and the rest are free, a picture 60 across goes to x =
        // 100, y = 0.
        for (int other = 1; other + across <= kAtlasWidth; ++other)
            if (top(other) < top(x)) x = other;
        const int y = top(x);
        // All columns under the picture drop to one level, gaps included: height 20 placed at 50
        // fills them to 78. Any hollow above it is given up.
        std::fill_n(&filled[x], across, y + height + 2 * kGap);
        atlas.height = std::max(atlas.height, y + height + 2 * kGap);
        atlas.pixels.resize(static_cast<std::size_t>(atlas.width * atlas.height), Vec4(0));
        // Runs over the gap too, where clamping repeats the nearest edge pixel.
        for (int dy = -kGap; dy < height + kGap; ++dy)
            for (int dx = -kGap; dx < width + kGap; ++dx)
                atlas.At(x + kGap + dx, y + kGap + dy) =
                    picture.drawing.At(std::clamp(dx, 0, width - 1), std::clamp(dy, 0, height - 1));
        pugi::xml_node sprite = root.append_child("sprite");
        sprite.append_attribute("name") = picture.name.c_str();
        // sideBorder counts only when it is larger than border: 6 and 10 give 10 at left and right
        // but 6 at top and bottom.
        const int side = std::max(picture.border, picture.sideBorder);
        // The index points past the gap, at the picture itself.
        for (const auto& [name, value] :
             {std::pair("x", x + kGap), {"y", y + kGap}, {"width", width}, {"height", height}})
            sprite.append_attribute(name) = value;
        for (const auto& [name, value] :
             {std::pair("left", side), {"right", side}, {"top", picture.border}, {"bottom", picture.border}})
            if (value > 0) sprite.append_attribute(name) = value;
    }
    // Has to wait until every picture is placed and come before the image is written.
    SpreadColors(atlas);
    return document.save_file((file + ".xml").c_str(), "  ",
                              pugi::format_indent | pugi::format_no_declaration) &&
           WritePng(file + ".png", atlas, false);
}

}  // namespace

// Returns 2 for a wrong call, 1 when a file could not be written and 0 otherwise. The first failed
// write skips those after it.
int main(int argc, char** argv) {
    if (argc != 3) {
        LogError("usage: paint <folder for the windows> <folder for the first screen>");
        return 2;
    }
    const std::string folder = argv[1], start = argv[2];
    std::vector<Picture> pictures = PaintFrames();
    for (auto& more : {PaintMarks(), PaintItems(), PaintHeads()})
        pictures.insert(pictures.end(), more.begin(), more.end());
    pictures.push_back({"game_logo", PaintLogo()});
    // The screen before the windows are loaded needs little.
    std::vector<Picture> first;
    // Copies the pictures, and must run before the full list is moved into WriteAtlas.
    for (const Picture& picture : pictures)
        for (const std::string_view name : {"page", "window", "bar", "bar_fill", "button_main", "game_logo"})
            if (picture.name == name) first.push_back(picture);
    const Drawing landscape = PaintLandscape();
    Image background{landscape.Width(), landscape.Height(), {}};
    for (int y = 0; y < background.height; ++y)
        for (int x = 0; x < background.width; ++x) background.pixels.push_back(landscape.At(x, y));
    return WriteAtlas(std::move(pictures), folder + "/ui") &&
                   WriteAtlas(std::move(first), start + "/start") &&
                   WritePng(folder + "/login_background.png", background, true)
               ? 0
               : 1;
}
