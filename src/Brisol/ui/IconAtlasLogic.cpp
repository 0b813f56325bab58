/*
 * Finds atlases and textures through the names that the fields of IconAtlasUI hold, mostly several
 * in one string with spaces between. The getters pick the field, FirstWith looks for the atlas
 * that contains a sprite, and PictureOf lets a texture through only if its field lists it. Drawn
 * maps go another way: GetTexAtlas starts loading a holder resource, remembers the latest request,
 * and OnLoadTextureResCallBack serves it when the holder has come.
 */
#include "Brisol/ui/IconAtlasLogic.h"

#include "PellorEngine/resources/LightMapResource.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"
#include "platform/Fields.h"
#include "platform/Text.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Sprite.h"

namespace {

// The order of the names decides: if both atlases of "A B" have the sprite, A is taken. A name
// without an atlas is passed over.
IconAtlasLogic::AtlasPtr FirstWith(std::string_view sprite, std::string_view atlases) {
    for (const std::string_view name : Split(atlases, ' '))
        if (auto atlas = Atlas::Named(std::string(name)); atlas && atlas->Find(sprite)) return atlas;
    return nullptr;
}

IconAtlasLogic::TexturePtr PictureOf(std::string_view name, std::string_view pictures) {
    const std::vector<std::string_view> names = Split(pictures, ' ');
    // Names are compared whole, so "bg1" doesn't match "bg10". The empty name is refused first, as
    // it could otherwise match an empty piece of the list.
    const bool known = !name.empty() && std::ranges::find(names, name) != names.end();
    return known ? Texture::Named(std::string(name)) : nullptr;
}

}  // namespace

// A visitor reaches only the fields listed here, so a new one needs its line. The strings repeat
// the member names exactly, capitals included, as in m_Atlas_BigMap.
void IconAtlasUI::Fields(FieldVisitor& v) {
    v("m_atlas_iconSkill", m_atlas_iconSkill);
    v("m_atlas_iconArmour", m_atlas_iconArmour);
    v("m_atlas_PlayerHero", m_atlas_PlayerHero);
    v("m_atlas_Com", m_atlas_Com);
    v("m_atlas_Player", m_atlas_Player);
    v("m_atlas_NamePlate", m_atlas_NamePlate);
    v("m_atlas_WorldMap", m_atlas_WorldMap);
    v("m_Atlas_BigMap", m_Atlas_BigMap);
    v("m_atlas_DailyTasks", m_atlas_DailyTasks);
    v("m_atlas_MingGe", m_atlas_MingGe);
    v("m_Texture_StoryBg", m_Texture_StoryBg);
    v("m_Texture_FightingBg", m_Texture_FightingBg);
    v("m_Texture_CityBg", m_Texture_CityBg);
    v("m_Texture_WorldMapBg_shang", m_Texture_WorldMapBg_shang);
    v("m_Texture_WorldMapBg_zhong", m_Texture_WorldMapBg_zhong);
    v("m_Texture_WorldMapBg_xia", m_Texture_WorldMapBg_xia);
}

IconAtlasLogic::AtlasPtr IconAtlasLogic::GetItemAtlas(std::string_view sprite, eAtlasShowType type) const {
    const IconAtlasUI* groups = GetUI();
    if (!groups) return nullptr;
    switch (type) {
        using enum eAtlasShowType;
        case eShowType_BigMap:
            return FirstWith(sprite, groups->m_Atlas_BigMap);
        case eShowType_Hero:
            return FirstWith(sprite, groups->m_atlas_PlayerHero);
        case eShowType_Item:
            return FirstWith(sprite, groups->m_atlas_iconArmour);
        case eShowType_SkillBook:
            return FirstWith(sprite, groups->m_atlas_iconSkill);
        case eShowType_DailyTasks:
            return FirstWith(sprite, groups->m_atlas_DailyTasks);
        case eShowType_MingGe:
            return FirstWith(sprite, groups->m_atlas_MingGe);
        // eShowType_BigMapIcon ends here too; SetSpriteInfo turns it into eShowType_BigMap before
        // it asks.
        default:
            return nullptr;
    }
}

IconAtlasLogic::AtlasPtr IconAtlasLogic::GetComAtlas() const {
    // The whole field is one atlas name here and isn't split at spaces; the same holds for the
    // player and name plate atlases.
    return GetUI() ? Atlas::Named(GetUI()->m_atlas_Com) : nullptr;
}
IconAtlasLogic::AtlasPtr IconAtlasLogic::GetPlayerAtlas() const {
    return GetUI() ? Atlas::Named(GetUI()->m_atlas_Player) : nullptr;
}
IconAtlasLogic::AtlasPtr IconAtlasLogic::GetNamePlateAtlas() const {
    return GetUI() ? Atlas::Named(GetUI()->m_atlas_NamePlate) : nullptr;
}
IconAtlasLogic::AtlasPtr IconAtlasLogic::GetWorldMapCfgAtlas(std::string_view sprite) const {
    return GetUI() ? FirstWith(sprite, GetUI()->m_atlas_WorldMap) : nullptr;
}

IconAtlasLogic::TexturePtr IconAtlasLogic::GetWorldMapTexture(std::string_view name,
                                                              eWorldMapBgType band) const {
    const IconAtlasUI* groups = GetUI();
    if (!groups) return nullptr;
    // A band that is neither shang nor zhong takes the list of xia.
    return PictureOf(name, band == eWorldMapBgType::e_WorldMap_shang   ? groups->m_Texture_WorldMapBg_shang
                           : band == eWorldMapBgType::e_WorldMap_zhong ? groups->m_Texture_WorldMapBg_zhong
                                                                       : groups->m_Texture_WorldMapBg_xia);
}
IconAtlasLogic::TexturePtr IconAtlasLogic::GetStoryTexture(std::string_view name) const {
    return GetUI() ? PictureOf(name, GetUI()->m_Texture_StoryBg) : nullptr;
}
IconAtlasLogic::TexturePtr IconAtlasLogic::GetFightingBgTexture(std::string_view name) const {
    return GetUI() ? PictureOf(name, GetUI()->m_Texture_FightingBg) : nullptr;
}

void IconAtlasLogic::SetSpriteInfo(Sprite* sprite, const std::string& name, eAtlasShowType type,
                                   bool resetSize) {
    using enum eAtlasShowType;
    if (!sprite) return;
    if (const IconAtlasLogic* icons = GetInstance()) {
        const AtlasPtr own =
            icons->GetItemAtlas(name, type == eShowType_BigMapIcon ? eShowType_BigMap : type);
        // The common atlas is taken without asking whether it has the sprite. If there is none
        // either, the widget keeps its atlas and still gets the new name.
        if (const AtlasPtr atlas = own ? own : icons->GetComAtlas()) sprite->SetAtlas(atlas);
    }
    sprite->SetSpriteName(name);
    // Comes last because the size depends on the picture, which atlas and name together determine.
    if (resetSize) sprite->MakePixelPerfect();
}

void IconAtlasLogic::SetCityTextureBg(UITexture* widget, std::string_view name) const {
    if (widget) widget->SetMainTexture(GetUI() ? PictureOf(name, GetUI()->m_Texture_CityBg) : nullptr);
}

bool IconAtlasLogic::GetTexAtlas(UITexture* widget, const std::string& name) {
    constexpr const char* kMaps = "ltm_CityMapHolder";
    if (m_Tex_Map) {
        if (widget) widget->SetMainTexture(m_Tex_Map->GetTex(name));
        // True says that the holder is loaded, not that it has a map of this name.
        return true;
    }
    // Only one request is kept: if A and then B are asked for during the load, B alone is served
    // afterwards.
    m_pSelTexture = widget;
    m_strTexName = name;
    // A load under way serves this request as well, so a second one isn't started.
    if (m_isLoading) return false;
    // Set before the load starts, so that a callback that came at once could clear it again.
    // Without an entry for the resource it stays false, and the next call tries anew.
    m_isLoading = ResInfosResource::GetResInfo(kMaps, true) != nullptr;
    if (m_isLoading)
        ResourceManagerFactory::LoadResource(kMaps, [](const ResourcePtr& resource) {
            // The instance is looked up when the load ends, not captured at its start, and nothing
            // happens if there is none by then.
            if (IconAtlasLogic* icons = GetInstance()) icons->OnLoadTextureResCallBack(resource);
        });
    else
        DebugCustom::Log(std::string("Texture资源不存在，名字：") + kMaps);
    return false;
}

void IconAtlasLogic::OnLoadTextureResCallBack(const ResourcePtr& resource) {
    // Cleared on failure too, or GetTexAtlas would wait for good instead of loading again.
    m_isLoading = false;
    if (!resource->IsLoaded()) return;
    m_Tex_Map = std::dynamic_pointer_cast<const LightMapResource>(resource);
    // The widget may have gone during the load. With the holder in place the call below takes the
    // short way through GetTexAtlas, and emptying the name keeps the request from being served
    // twice.
    if (m_pSelTexture && !m_strTexName.empty())
        GetTexAtlas(m_pSelTexture.Get(), std::exchange(m_strTexName, {}));
}
