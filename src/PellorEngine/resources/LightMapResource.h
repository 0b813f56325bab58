#pragma once
#include "PellorEngine/resources/Resource.h"

class Texture;

/// Pictures that belong together: the light of a scene, its map, or the ground of made maps.
class LightMapResource : public Resource {
public:
    using Resource::Resource;

    /// In the order of the Texture2DHolder on the main object; without one, in that of the files. A picture
    /// is read when it is first drawn.
    const std::vector<std::shared_ptr<Texture>>& GetTex() const { return m_Tex; }
    /// By the name of its file; none without such a picture.
    std::shared_ptr<Texture> GetTex(std::string_view name) const;

protected:
    bool LoadResourceWhenDownloaded() override;
    void DestroyResource() override;

private:
    std::vector<std::shared_ptr<Texture>> m_Tex;
    std::vector<std::string> m_names;  // of them
};
