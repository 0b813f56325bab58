#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>

/// A setting of a kind of made map and its new value, as the file writes it: {"m_iWidth", "60"}.
using MapSetting = std::pair<std::string, std::string>;

/// For developers who try out made maps: the text of the root scene with other settings for one kind. All
/// else stays as people have written it. With a setting "name" the old kind stays, and the new one follows
/// it. None when there is no such kind, or when a setting is unknown or can't be read: the log tells which.
std::optional<std::string> SaveAutoSceneCfg(std::string_view rootScene, std::string_view kind,
                                            std::span<const MapSetting> settings);
