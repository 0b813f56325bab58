/*
 * Feeds arbitrary text to the settings loader and then to the bare XML parser, which saves again
 * what it could parse.
 */
#include "PellorEngine/Settings.h"
#include "Utilites/DebugCustom.h"
#include "platform/Reader.h"

namespace {
struct FuzzSettings : Settings<FuzzSettings> {
    static constexpr std::string_view kFile = "fuzz.xml";
    std::int32_t m_nNumber = 0;
    std::string m_strText;
    bool m_bSwitch = false;
    // One section with a fixed path and one with a wildcard, so both ways of finding an element
    // are tried.
    static inline const Section<FuzzSettings> kSections[] = {
        {"a", {{"n", &FuzzSettings::m_nNumber}, {"t", &FuzzSettings::m_strText}}},
        {"a/*", {{"s", &FuzzSettings::m_bSwitch}}},
    };
};
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    DebugCustom::EnableLogError = false;
    FuzzSettings settings;
    settings.LoadXML(AsText(ByteView(data, size)));
    XmlDocument document;
    if (document.Parse(AsText(ByteView(data, size)))) document.Save();
    return 0;
}
