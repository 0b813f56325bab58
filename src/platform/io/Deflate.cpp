/*
 * Packs whole buffers as raw deflate data and unpacks them again, with one libdeflate call for
 * each direction. The compressor or decompressor lives for a single call, so calls share nothing.
 */
#include "platform/io/Deflate.h"

#include <libdeflate.h>

#include <memory>

Bytes Deflate(ByteView bytes) {
    constexpr int kLevel = 6;  // 9 takes twice as long for 2 % less
    const std::unique_ptr<libdeflate_compressor, void (*)(libdeflate_compressor*)> compressor(
        libdeflate_alloc_compressor(kLevel), libdeflate_free_compressor);
    Bytes packed(libdeflate_deflate_compress_bound(compressor.get(), bytes.size()));
    packed.resize(libdeflate_deflate_compress(compressor.get(), bytes.data(), bytes.size(), packed.data(),
                                              packed.size()));
    return packed;
}

bool Inflate(ByteView packed, std::span<std::uint8_t> into) {
    const std::unique_ptr<libdeflate_decompressor, void (*)(libdeflate_decompressor*)> decompressor(
        libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
    // With a null pointer for the real length, libdeflate counts output shorter than `into` as an
    // error, so the caller must know the exact size beforehand.
    return libdeflate_deflate_decompress(decompressor.get(), packed.data(), packed.size(), into.data(),
                                         into.size(), nullptr) == LIBDEFLATE_SUCCESS;
}
