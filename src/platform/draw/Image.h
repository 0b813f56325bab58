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
