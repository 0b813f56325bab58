/*
 * Reads colours from settings elements into one map from id to packed RGB and hands them out in
 * three forms. Loading goes through AddColor, which kSections binds to "configure". Both
 * getColorex and getColorString start from getColor, so they share its answer for a missing id.
 */
#include "Brisol/tables/CColor_Configure.h"

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

namespace {
// No configured colour can equal this, as AddColor leaves the top byte 0.
constexpr std::uint32_t kNone = 0xFFFFFFFF;
}

const Sections<CColor_Configure> CColor_Configure::kSections = {
    {"configure", {}, &CColor_Configure::AddColor},
};

void CColor_Configure::AddColor(const SettingsElement& configure) {
    const auto id = configure.Get<std::int32_t>("id");
    // The first colour of an id stays; a later one is only logged.
    if (color_configure.contains(id))
        return DebugCustom::LogWarning("The Color Has Add!|ID=" + std::to_string(id) + "|");
    const auto argb = configure.GetList<std::uint8_t>("color", ',');
    if (argb.size() < 4) configure.FailAt("color");
    // The first number, alpha, is dropped: "255,255,128,0" becomes 0xFF8000.
    color_configure[id] = static_cast<std::uint32_t>(argb[1]) << 16 | argb[2] << 8 | argb[3];
}

std::uint32_t CColor_Configure::getColor(ColorConfigure type) const {
    const auto found = color_configure.find(static_cast<std::int32_t>(type));
    return found == color_configure.end() ? kNone : found->second;
}

Color CColor_Configure::getColorex(ColorConfigure type) const {
    const std::uint32_t rgb = getColor(type);
    // For kNone each part is 255, which makes a missing colour white.
    const auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
    return {part(16), part(8), part(0), 1};
}

std::string CColor_Configure::getColorString(ColorConfigure type) const {
    const std::uint32_t rgb = getColor(type);
    if (rgb == kNone) return std::string(GlobleConfig::Color_Default);
    std::string code(GlobleConfig::Color_Prefix);
    for (int shift = 20; shift >= 0; shift -= 4) code += "0123456789ABCDEF"[rgb >> shift & 0xF];
    return code.append(GlobleConfig::Color_Suffix);
}
