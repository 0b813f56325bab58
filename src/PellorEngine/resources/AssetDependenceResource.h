#pragma once
#include "PellorEngine/resources/Resource.h"

/// A bundle that others use. Whoever asks for one of these gets this one loaded before it.
class AssetDependenceResource : public Resource {
public:
    using Resource::Resource;

    /// Reads which bundles use which, once; the index must be there:
    ///     <ResDependence>
    ///       <Bundle Path="models/mdl_hero.brevok">
    ///         <Uses Path="shared/resdpd_wood.brevok" FakePath="" Name="resdpd_wood" Size="4711"/>
    static void LoadResDepend(std::string_view xml);
    /// What the bundle with that path uses.
    static std::vector<ResInfoPtr> GetDepends(const std::string& path);
    /// Tells in the log which bundles with that in their path use the resource.
    static void CheckSatisfyRes(std::string_view path, const Resource& loaded);
    static void Clear();

protected:
    bool LoadResourceWhenDownloaded() override;
};
