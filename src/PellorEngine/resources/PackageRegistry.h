#pragma once
#include "ImitatorLib/CookData.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/Holders.h"
#include "Utilites/DebugCustom.h"
#include "platform/Text.h"

/// The assets of a package, which is one bundle with a whole family of them. Start-up loads each package
/// once and hands it over.
template <typename Package>
class PackageRegistry {
public:
    static PackageRegistry* GetInstance() {
        static auto* const s_instance = new PackageRegistry;
        return s_instance;
    }

    void OnLoaded(const ResourcePtr& package) { m_package = package; }
    /// None, with a line in the log, when the package isn't loaded or has no such asset.
    AssetPtr Find(std::string_view name) const {
        if (!m_package || !m_package->IsLoaded() || !m_package->GetBundle()) {  // given back
            DebugCustom::LogError(Package::kNotLoaded);
            return nullptr;
        }
        const std::string wanted = Package::AssetName(name);
        AssetPtr asset;
        // What a holder lists may lie in other bundles.
        if (const auto* holder = HolderOf<typename Package::Holder>(*m_package))
            for (const std::string& listed : holder->*Package::kAssets)
                if (listed.substr(listed.find('/') + 1) == wanted) asset = FindAsset(listed);
        if (!asset) asset = m_package->GetBundle()->Load(wanted);
        if (!asset) DebugCustom::Log(std::string(name) + std::string(Package::kNotFound));
        return asset;
    }

private:
    ResourcePtr m_package;
};

struct SameName {
    static std::string AssetName(std::string_view name) { return std::string(name); }
};

/// State machines of creatures.
struct StateMachinesPackage : SameName {
    using Holder = StateMachinesHolder;
    static constexpr auto kAssets = &Holder::m_stateMachines;
    static constexpr std::string_view kNotLoaded =
        "StateMachines.plome not loaded yet,Please Check necessary table ";
    static constexpr std::string_view kNotFound = "stateMachine not found in manager";
};
using StateMachinesResouceManager = PackageRegistry<StateMachinesPackage>;

/// What is needed to join the meshes of a creature, by the name of its skeleton's resource.
struct MeshCookPackage {
    using Holder = ImitatorLib::MeshCookingDataHolder;
    static constexpr auto kAssets = &Holder::m_meshCookCtrl;
    static constexpr std::string_view kNotLoaded =
        "ctr_Meshcook_package.plome not loaded yet,Please Check necessary table ";
    static constexpr std::string_view kNotFound = "mesh cook data not found int manager";
    static std::string AssetName(std::string_view resource) {
        std::string name(resource);
        ReplaceAll(name, "skn_", "");
        return name + "TexBaker";
    }
};
using MeshCookHelperManager = PackageRegistry<MeshCookPackage>;

/// Movements that many creatures share: one file has all of them.
struct AnimationClipPackage {
    using Holder = AnimationClipHolder;
    static constexpr auto kAssets = &Holder::arrAnimationClips;
    static std::string AssetName(std::string_view) {
        return std::string(GlobleConfig::s_strAnimationsResName);
    }
    static constexpr std::string_view kNotLoaded = "anim_package is not loaded yet";
    static constexpr std::string_view kNotFound = " is no animation of anim_package";
};
using AnimationClipManager = PackageRegistry<AnimationClipPackage>;
