/*
 * Turns PNG files and packed pictures into RGBA pixels in memory, and back. ReadPicture looks at
 * the first four bytes: with the mark, the data is a packed picture, whose size SizeOfPicture
 * checks before its pixels get any memory; all else goes to DecodePng and libpng. Both ways refuse
 * sides over the same limit, and what can't be read is logged under the file's name and gives
 * none.
 */
#include "platform/draw/Image.h"

#include <png.h>

#include <fstream>

#include "platform/Log.h"
#include "platform/io/Deflate.h"

namespace {

// Keeps a decoded picture to 8192 * 8192 * 4 bytes, which is 256 MiB.
constexpr std::uint32_t kLargestSide = 8192;

/// A PNG whose header has been read, ready for its pixels.
struct Png {
    // The name is kept as a view only, so the caller's string must outlive this object.
    Png(ByteView bytes, std::string_view fileName) : name(fileName) {
        image.version = PNG_IMAGE_VERSION;
        ok = png_image_begin_read_from_memory(&image, bytes.data(), bytes.size());
        if (!ok)
            Refuse(image.message);
        else if (image.width > kLargestSide || image.height > kLargestSide)
            Refuse("it is too large");
        // Reading the header has filled in the file's own format; this one makes libpng convert to
        // four bytes a pixel, and PNG_IMAGE_SIZE in DecodePng counts on it.
        image.format = PNG_FORMAT_RGBA;
    }
    ~Png() { png_image_free(&image); }
    Png(const Png&) = delete;
    Png& operator=(const Png&) = delete;

    void Refuse(std::string_view why) {
        LogError(std::string(name) + ": no picture: " + std::string(why));
        ok = false;
    }

    png_image image{};
    std::string_view name;
    bool ok = false;
};

// A packed picture begins with its mark, width and height; its pixels follow, deflated.
constexpr std::uint32_t kPackedMark = 0x50434950;  // "PICP"

bool IsPacked(ByteView bytes) {
    return Reader(bytes).Get<std::uint32_t>() == kPackedMark;
}

}  // namespace

std::optional<Image> DecodePng(ByteView bytes, std::string_view fileName) {
    Png png(bytes, fileName);
    if (!png.ok) return std::nullopt;
    Image image{static_cast<int>(png.image.width), static_cast<int>(png.image.height),
                Bytes(PNG_IMAGE_SIZE(png.image))};
    if (!png_image_finish_read(&png.image, nullptr, image.pixels.data(), 0, nullptr))
        png.Refuse(png.image.message);
    // Refuse clears ok, so a file that breaks off amid its pixels gives none rather than a
    // half-filled picture.
    return png.ok ? std::optional(std::move(image)) : std::nullopt;
}

Bytes EncodePng(const Image& image) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    png.format = PNG_FORMAT_RGBA;
    // An upper bound, so that one write is enough; the call then puts the real length into size.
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

Bytes PackPicture(const Image& image) {
    Bytes bytes;
    Writer out(bytes);
    out.Put(kPackedMark);
    out.Put(static_cast<std::uint32_t>(image.width));
    out.Put(static_cast<std::uint32_t>(image.height));
    // The pixels begin at byte 12, after three 32-bit numbers, where ReadPicture looks for them.
    out.PutBytes(Deflate(image.pixels));
    return bytes;
}

std::optional<std::pair<int, int>> SizeOfPicture(ByteView bytes, std::string_view fileName) {
    if (!IsPacked(bytes)) {
        const Png png(bytes, fileName);
        if (!png.ok) return std::nullopt;
        return std::pair(static_cast<int>(png.image.width), static_cast<int>(png.image.height));
    }
    Reader in(bytes.subspan(sizeof kPackedMark));
    const auto width = in.Get<std::uint32_t>(), height = in.Get<std::uint32_t>();
    // 100 by 100 pixels need 40000 bytes. If the bytes left can't yield that many even at
    // kMaxDeflateRatio, the header is refused, and ReadPicture reserves no memory for it.
    const bool sound = width > 0 && height > 0 && width <= kLargestSide && height <= kLargestSide &&
                       std::uint64_t{width} * height * 4 <= (in.Left() + 1) * kMaxDeflateRatio;
    if (!sound) LogError(std::string(fileName) + ": no picture: it claims an impossible size");
    return sound ? std::optional(std::pair(static_cast<int>(width), static_cast<int>(height))) : std::nullopt;
}

std::optional<Image> ReadPicture(ByteView bytes, std::string_view fileName) {
    if (!IsPacked(bytes)) return DecodePng(bytes, fileName);
    const auto size = SizeOfPicture(bytes, fileName);
    if (!size) return std::nullopt;
    Image image{size->first, size->second, {}};
    image.pixels.resize(static_cast<std::size_t>(image.width) * static_cast<std::size_t>(image.height) * 4);
    if (Inflate(bytes.subspan(3 * sizeof(std::uint32_t)), image.pixels)) return image;
    LogError(std::string(fileName) + ": no picture: it is damaged");
    return std::nullopt;
}
