#pragma once
#include <memory>

#include "Brisol/ui/IconAtlasUI.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/eAtlasShowType.h"

class Atlas;
class LightMapResource;
class Resource;
class Sprite;
class Texture;
class UITexture;

/// The three bands of the world map's background.
enum class eWorldMapBgType { e_WorldMap_shang, e_WorldMap_zhong, e_WorldMap_xia };

/// Knows which atlas holds the picture of an item, a hero or a place. Its window is never seen.
///     IconAtlasLogic::SetSpriteInfo(sprite, hero->m_strIconFile, eAtlasShowType::eShowType_Hero);
class IconAtlasLogic : public LogicOf<IconAtlasLogic, IconAtlasUI> {
public:
    using AtlasPtr = std::shared_ptr<const Atlas>;
    using TexturePtr = std::shared_ptr<Texture>;

    // All answer none for what isn't there.

    /// By the type of the item.
    AtlasPtr GetItemAtlas(std::int32_t itemId) const;
    AtlasPtr GetItemAtlas(std::string_view sprite, eAtlasShowType type) const;
    /// The one with the quality frames "Icon_1" and so on.
    AtlasPtr GetComAtlas() const;
    AtlasPtr GetPlayerProfessionAtlas() const { return GetComAtlas(); }
    AtlasPtr GetPlayerAtlas() const;
    AtlasPtr GetNamePlateAtlas() const;
    AtlasPtr GetWorldMapCfgAtlas(std::string_view sprite) const;
    TexturePtr GetWorldMapTexture(std::string_view name, eWorldMapBgType band) const;
    TexturePtr GetStoryTexture(std::string_view name) const;
    TexturePtr GetFightingBgTexture(std::string_view name) const;

    /// The picture from the first atlas of its kind that has it, else from the common ones. The widget may be
    /// missing. `resetSize`: it takes the size of the picture.
    static void SetSpriteInfo(Sprite* sprite, const std::string& name, eAtlasShowType type,
                              bool resetSize = false);
    /// Without such a picture the widget shows none.
    void SetCityTextureBg(UITexture* widget, std::string_view name) const;

    /// A map that somebody has drawn, by the number of its scene. Such maps load when the first one is asked
    /// for. Until then the answer is false, and the widget that has asked last gets its map afterwards.
    bool GetTexAtlas(UITexture* widget, const std::string& name);
    bool IsHaveMapTexHolder() const { return m_Tex_Map != nullptr; }

private:
    void OnLoadTextureResCallBack(const std::shared_ptr<Resource>& resource);

    std::shared_ptr<const LightMapResource> m_Tex_Map;  // stays once it is there
    Ref<UITexture> m_pSelTexture;
    std::string m_strTexName;
    bool m_isLoading = false;
};
