#pragma once
#include "PellorEngine/resources/Resource.h"
#include "platform/sound/Sound.h"

/// A sound file. What is decoded of it stays as long as the resource.
class SoundResource : public Resource {
public:
    using Resource::Resource;

    /// None while the resource isn't loaded.
    const std::shared_ptr<const SoundClip>& GetClip() const { return m_clip; }

protected:
    bool LoadResourceWhenDownloaded() override {
        const AssetPtr asset = GetAsset();
        if (asset && asset->kind == AssetKind::Sound) m_clip = SoundClip::Open({asset, &asset->bytes});
        return m_clip != nullptr;
    }
    void DestroyResource() override {
        m_clip = nullptr;
        Resource::DestroyResource();
    }

private:
    std::shared_ptr<const SoundClip> m_clip;
};
