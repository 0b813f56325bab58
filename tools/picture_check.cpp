// picture_check FILE.png: fails when the picture is blank, nearly so, or none.
#include <iostream>
#include <set>

#include "platform/draw/Image.h"
#include "platform/io/Files.h"

int main(int argc, char** argv) {
    // A missing argument, an unreadable file and a failed decoding all end up as an empty image
    // and exit code 1.
    const auto bytes = argc == 2 ? ReadFile(argv[1]) : std::nullopt;
    const auto image = bytes ? DecodePng(*bytes, argv[1]) : std::nullopt;
    if (!image) return 1;
    std::set<std::uint32_t> colors;
    for (std::size_t i = 0; i + 4 <= image->pixels.size(); i += 4) {
        std::uint32_t color = 0;
        // Copies three of the pixel's four bytes, so the fourth makes no new colour; the zeroed
        // start keeps equal colours equal.
        std::memcpy(&color, &image->pixels[i], 3);
        colors.insert(color);
    }
    constexpr std::size_t kFewestColors = 50;
    if (colors.size() >= kFewestColors) return 0;
    std::cerr << argv[1] << " shows next to nothing: " << colors.size() << " colours\n";
    return 1;
}
