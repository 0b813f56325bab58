#pragma once
#include "PellorEngine/resources/Holders.h"

/// Where one can walk in a scene, and how high its ground is.
class NavMeshResource : public Resource {
public:
    using Resource::Resource;

    /// What the NavMeshDataHolder on the main object names; without one, the main asset. None when that is
    /// something else.
    AssetPtr GetNavMeshData() const {
        const auto* holder = HolderOf<NavMeshDataHolder>(*this);
        const AssetPtr data = holder ? FindAsset(holder->navMeshData) : GetAsset();
        return data && data->kind == AssetKind::Navigation ? data : nullptr;
    }

protected:
    bool LoadResourceWhenDownloaded() override { return GetNavMeshData() || HasAsset(AssetKind::Navigation); }
};
