#pragma once
#include "PellorEngine/resources/Resource.h"

/// The designs of windows.
class UIResource : public Resource {
public:
    using Resource::Resource;

    /// A new copy; none while the resource isn't loaded.
    SceneObject* GetWindowObject(SceneObject* parent = nullptr) const {
        return IsLoaded() ? Instantiate(parent) : nullptr;
    }
};
