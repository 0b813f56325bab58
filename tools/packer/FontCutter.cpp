/*
 * Builds a string of common Chinese characters and cuts a font down to the characters of a given
 * text. Both functions work in UTF-8: the first converts its characters to it, and CutFont reads
 * its text one character at a time. HarfBuzz objects are held by unique_ptr with their own destroy
 * functions, so each return releases them.
 */
#include "FontCutter.h"

#include <hb-subset.h>
#include <iconv.h>

#include <memory>

#include "platform/Utf8.h"

std::string UsualCharacters() {
    // 39 rows of 94 cells and a last one of 89 make 3755 characters. At three bytes each in UTF-8
    // they take 11265, so 16000 is room enough.
    std::string codes, text(16000, '\0');
    for (int row = 0xb0; row <= 0xd7; ++row)
        for (int cell = 0xa1; cell <= (row == 0xd7 ? 0xf9 : 0xfe); ++cell)
            codes += {static_cast<char>(row), static_cast<char>(cell)};
    const iconv_t converter = iconv_open("UTF-8", "GB2312");
    char *from = codes.data(), *to = text.data();
    std::size_t left = codes.size(), room = text.size();
    iconv(converter, &from, &left, &to, &room);
    iconv_close(converter);
    // iconv has lowered room by what it wrote, so this cuts off the unused tail.
    text.resize(text.size() - room);
    return text;
}

Bytes CutFont(const char* file, std::string_view text) {
    const std::unique_ptr<hb_blob_t, decltype(&hb_blob_destroy)> source(hb_blob_create_from_file(file),
                                                                        hb_blob_destroy);
    const std::unique_ptr<hb_face_t, decltype(&hb_face_destroy)> face(hb_face_create(source.get(), 0),
                                                                      hb_face_destroy);
    const std::unique_ptr<hb_subset_input_t, decltype(&hb_subset_input_destroy)> wish(
        hb_subset_input_create_or_fail(), hb_subset_input_destroy);
    hb_set_t* characters = hb_subset_input_unicode_set(wish.get());
    hb_set_add_range(characters, ' ', '~');
    for (std::size_t at = 0; at < text.size();) hb_set_add(characters, NextCharacter(text, at));
    // Without layout features the subset keeps no glyphs that only ligatures or alternates would
    // reach.
    hb_set_clear(hb_subset_input_set(wish.get(), HB_SUBSET_SETS_LAYOUT_FEATURE_TAG));
    // A file that can't be read gives a face without glyphs, which ends in the empty result below.
    const std::unique_ptr<hb_face_t, decltype(&hb_face_destroy)> cut(
        hb_face_get_glyph_count(face.get()) > 0 ? hb_subset_or_fail(face.get(), wish.get()) : nullptr,
        hb_face_destroy);
    if (!cut) return {};
    const std::unique_ptr<hb_blob_t, decltype(&hb_blob_destroy)> blob(hb_face_reference_blob(cut.get()),
                                                                      hb_blob_destroy);
    unsigned size = 0;
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(hb_blob_get_data(blob.get(), &size));
    // Copied, because the data belongs to the blob, which goes when this returns.
    return Bytes(bytes, bytes + size);
}
