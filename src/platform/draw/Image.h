#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "platform/Reader.h"

/// A picture in memory: rows from the top, four bytes (red, green, blue, alpha) a pixel.
struct Image {
    int width = 0, height = 0;
    Bytes pixels;

    const std::uint8_t* At(int x, int y) const {
        return &pixels[(static_cast<std::size_t>(y) * width + x) * 4];
    }
};

/// None, with one line in the log that names the file, for bytes that are no PNG or too large a one.
std::optional<Image> DecodePng(ByteView bytes, std::string_view fileName);
Bytes EncodePng(const Image& image);
bool SavePng(const Image& image, const std::string& file);

/// A picture as players get it: a little larger than a PNG, and read seven times as fast.
Bytes PackPicture(const Image& image);
/// As DecodePng, for packed pictures too.
std::optional<Image> ReadPicture(ByteView bytes, std::string_view fileName);
/// Width and height of what ReadPicture will give, without reading its pixels.
std::optional<std::pair<int, int>> SizeOfPicture(ByteView bytes, std::string_view fileName);
