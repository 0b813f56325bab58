#pragma once
#include <memory>
#include <vector>

#include "platform/draw/Texture.h"

struct RenderTextrueInfo {
    int m_nW = 0, m_nH = 0;  // pixels
    int m_nD = 24;           // bits of depth, 16 or 24; 0 for what draws no models
};

/// Textures that a camera draws into for a while:
///     const RenderTexture* texture = RenderTextureManager::GetInstance()->GetTexture({512, 512});
///     camera->Render(*texture);
///     ...
///     RenderTextureManager::GetInstance()->ReleaseTexture(texture);
class RenderTextureManager {
public:
    static RenderTextureManager* GetInstance();

    const RenderTexture* GetTexture(const RenderTextrueInfo& info,
                                    RenderTexture::Format format = RenderTexture::Format::ARGB32);
    /// One that isn't from here stays as it is.
    void ReleaseTexture(const RenderTexture* texture);
    /// All that are out, also before the window closes.
    void ReleaseAll();

private:
    std::vector<std::unique_ptr<const RenderTexture>> m_setAllTexture;
};
