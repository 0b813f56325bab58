#pragma once
#include <memory>
#include <vector>

class RenderTexture;

/// Textures that a camera draws into for a while:
///     const RenderTexture* texture = RenderTextureManager::GetInstance()->GetTexture(512, 512);
///     camera->Render(*texture);
///     ...
///     RenderTextureManager::GetInstance()->ReleaseTexture(texture);
class RenderTextureManager {
public:
    static RenderTextureManager* GetInstance();

    const RenderTexture* GetTexture(int width, int height);
    /// One that isn't from here stays as it is.
    void ReleaseTexture(const RenderTexture* texture);
    /// All that are out, also before the window closes.
    void ReleaseAll();

private:
    std::vector<std::unique_ptr<const RenderTexture>> m_setAllTexture;
};
