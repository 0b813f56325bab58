#pragma once
#include <map>

#include "PellorEngine/resources/Resource.h"

struct ModelData;

/// A piece of clothing, which moves with the bones of whoever wears it.
class SkinnedCompenontResource : public Resource {
public:
    using Resource::Resource;

    /// Its shape, on those bones of the figure that the IndexHolder on the main object counts up; without
    /// one, on those that are named like its own. None when its bundle has no shape, or several.
    std::shared_ptr<const ModelData> GetMeshRenderer(const std::shared_ptr<const ModelData>& figure) const;

protected:
    void DestroyResource() override;

private:
    // For figures whose bones have other names.
    mutable std::map<std::shared_ptr<const ModelData>, std::shared_ptr<const ModelData>> m_MeshRenderer;
};
