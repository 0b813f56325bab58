#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Reader.h"
#include "platform/draw/Image.h"
#include "platform/scene3d/ModelData.h"

struct PlaceModels {
    std::function<std::uint32_t(const std::string& name)> id;  // its resource number
    std::function<std::shared_ptr<const ModelData>(const std::string& name)> shape;
};

/// The towns and places to fight that content/scenes/towns.md lays out. Each has a file, "qingshi", by which
/// its bundles are named.
class Places {
public:
    /// Calls onError with what it can't understand, also later.
    Places(std::string_view text, PlaceModels models, std::function<void(const std::string&)> onError);
    ~Places();

    std::vector<std::string> Files() const;
    /// Whether it has a sky, light maps and a painted map.
    bool IsPainted(std::string_view file) const;

    Bytes Configuration(std::string_view file) const;  // what stands where, light and haze
    std::string Terrain(std::string_view file) const;  // the ground as a scene object
    Bytes Navigation(std::string_view file) const;     // where one can walk, and how high it is there
    std::string Sky(std::string_view file) const;      // as a scene object
    std::vector<Image> Light(std::string_view file) const;
    Image Map(std::string_view file) const;

private:
    struct All;
    std::unique_ptr<const All> m_all;
};
