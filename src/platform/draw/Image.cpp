#include "platform/draw/Image.h"

#include <png.h>

#include <fstream>

#include "platform/Log.h"

namespace {
constexpr int kLargestSide = 8192;
}

std::optional<Image> DecodePng(ByteView bytes, std::string_view fileName) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    const auto refuse = [&](std::string_view why) {
        LogError(std::string(fileName) + ": no picture: " + std::string(why));
        png_image_free(&png);
        return std::nullopt;
    };
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) return refuse(png.message);
    if (png.width > kLargestSide || png.height > kLargestSide) return refuse("it is too large");
    png.format = PNG_FORMAT_RGBA;
    Image image{static_cast<int>(png.width), static_cast<int>(png.height), Bytes(PNG_IMAGE_SIZE(png))};
    if (!png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr)) return refuse(png.message);
    return image;
}

Bytes EncodePng(const Image& image) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    png.format = PNG_FORMAT_RGBA;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    Bytes bytes(size);
    if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, image.pixels.data(), 0, nullptr)) {
        LogError(std::string("a picture can't be written: ") + png.message);
        return {};
    }
    bytes.resize(size);
    return bytes;
}

bool SavePng(const Image& image, const std::string& file) {
    const Bytes png = EncodePng(image);
    std::ofstream out(file, std::ios::binary);
    out.write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
    if (png.empty() || !out) {
        LogError("the picture can't be written to " + file);
        return false;
    }
    return true;
}
