/*
 * Turns the pictures of a bundle into textures that are decoded later, and finds them by name.
 * Loading fills two lists in step, so one index means the same picture in both; GetTex by name
 * depends on that.
 */
#include "PellorEngine/resources/LightMapResource.h"

#include "PellorEngine/resources/Holders.h"
#include "Utilites/DebugCustom.h"
#include "platform/draw/Texture.h"

bool LightMapResource::LoadResourceWhenDownloaded() {
    if (!GetBundle()) return false;
    DebugCustom::Log("Load LightMap Step1");
    std::vector<AssetPtr> pictures = GetBundle()->LoadAll(AssetKind::Texture);
    // The holder's list replaces what LoadAll gave instead of adding to it, so pictures it doesn't
    // name are left out.
    if (const auto* holder = HolderOf<Texture2DHolder>(*this)) {
        pictures.clear();
        for (const std::string& name : holder->texs) {
            const AssetPtr picture = FindAsset(name);
            if (picture && picture->kind == AssetKind::Texture)
                pictures.push_back(picture);
            else
                DebugCustom::LogError(GetResInfo()->strName + ": there is no picture " + name);
        }
    }
    DebugCustom::Log("Load LightMap Step3");
    for (const AssetPtr& picture : pictures) {
        const auto size = SizeOfPicture(picture->bytes, picture->file);
        // Skipped before either list grows, which keeps m_Tex and m_names equally long.
        if (!size) continue;
        m_Tex.push_back(std::make_shared<Texture>(
            size->first, size->second, [picture] { return ReadPicture(picture->bytes, picture->file); }));
        m_names.emplace_back(picture->Name());
    }
    DebugCustom::Log("Load LightMap Step4");
    if (pictures.empty()) DebugCustom::LogError("failed to load " + GetResInfo()->strUrl);
    DebugCustom::Log("Load LightMap Step5");
    return !pictures.empty();
}

std::shared_ptr<Texture> LightMapResource::GetTex(std::string_view name) const {
    // With two pictures of one name, the first is given.
    const auto found = std::ranges::find(m_names, name);
    return found == m_names.end() ? nullptr : m_Tex[static_cast<std::size_t>(found - m_names.begin())];
}

void LightMapResource::DestroyResource() {
    m_Tex.clear();
    m_names.clear();
    Resource::DestroyResource();
}
