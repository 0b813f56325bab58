#pragma once
#include <span>
#include <string_view>

/// A settings file and who reads it.
struct SettingsFile {
    std::string_view name;
    void (*load)(std::string_view text);
};

/// All settings files in the order in which start-up reads them. An empty text leaves the defaults.
std::span<const SettingsFile> AllSettings();
