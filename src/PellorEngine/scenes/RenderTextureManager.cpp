/*
 * Hands out render textures as bare pointers while its list owns them, until the same pointer
 * comes back to ReleaseTexture or ReleaseAll empties the list; after either, the caller's pointer
 * leads nowhere and must not be used.
 */
#include "PellorEngine/scenes/RenderTextureManager.h"

RenderTextureManager* RenderTextureManager::GetInstance() {
    static RenderTextureManager* s_instance = new RenderTextureManager;
    return s_instance;
}

const RenderTexture* RenderTextureManager::GetTexture(const RenderTextrueInfo& info,
                                                      RenderTexture::Format format) {
    return m_setAllTexture
        .emplace_back(std::make_unique<RenderTexture>(info.m_nW, info.m_nH, info.m_nD, format))
        .get();
}

void RenderTextureManager::ReleaseTexture(const RenderTexture* texture) {
    std::erase_if(m_setAllTexture, [texture](const auto& own) { return own.get() == texture; });
}

void RenderTextureManager::ReleaseAll() {
    m_setAllTexture.clear();
}
