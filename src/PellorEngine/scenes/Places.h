#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Reader.h"
#include "platform/scene3d/ModelData.h"

/// What becomes of a place that content/scenes/towns.md lays out.
struct PackedPlace {
    std::string file;     // "qingshi", behind the prefixes of the three bundles
    Bytes configuration;  // what stands where, light and haze: cfg_qingshi
    std::string terrain;  // the ground as a scene object: te_qingshi
    Bytes navigation;     // where one can walk, and how high it is there: nav_qingshi
};

struct PlaceModels {
    std::function<std::uint32_t(const std::string& name)> id;  // its resource number
    std::function<std::shared_ptr<const ModelData>(const std::string& name)> shape;
};

/// The files of all places that the text lays out.
std::vector<std::string> PlaceFiles(std::string_view text);
/// Calls onError with what it can't understand. None when no place has that file.
std::optional<PackedPlace> PackPlace(std::string_view text, std::string_view file, const PlaceModels& models,
                                     const std::function<void(const std::string&)>& onError);
