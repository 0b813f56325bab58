#pragma once
#include <string>

#include "platform/Component.h"

class ScrollView;
class Sprite;
class Widget;

/// Changes the part of the interface below its object when the alternate presentation is switched on or off.
/// One with MainSkin also changes the atlases of all windows, and it alone hears a switch while the game
/// runs; the others look once, as the game starts.
class Skin : public Component {
public:
    void OnAwake() override;
    /// Everything is loaded: goes over to the alternate presentation if it is on.
    void Init();
    void ChangeSkin(bool bOn);
    void Fields(FieldVisitor& v) override;

private:
    /// Pictures that are taken from another atlas if it has one of the same name.
    struct AtlasSprite {
        std::string OldAtlas, NewAtlas;
        void Fields(FieldVisitor& v);
    };
    struct MenuHide {
        bool Open = true;      // it stays as it is
        bool OpenOrig = true;  // whether it was there
        Ref<SceneObject> go;
        void Fields(FieldVisitor& v);
    };
    void ChangeAtlases(bool bOn) const;
    void ChangeTint(bool bOn);
    /// Gives a picture that comes later the atlas of the present look.
    void UpdateSpriteAtlas(Sprite& sprite);

    bool m_bChangedSkin = false;
    bool m_bMainSkin = false;
    Ref<ScrollView> m_ScrollView;            // stands still
    std::vector<Ref<SceneObject>> m_FakeUI;  // seen only then
    std::string m_strMainBg;                 // the picture of FakeMainBgGo
    Ref<SceneObject> m_MainBgGo, m_FakeMainBgGo;
    Color m_UIColorTint;
    std::vector<std::pair<Ref<Widget>, Color>> m_tints;  // before the change
    std::vector<MenuHide> m_HideMenus, m_MainMenus;
    std::vector<AtlasSprite> m_Atlas;
    bool m_bCloseMusic = true;
    Ref<SceneObject> m_musicGo;
};

/// Gives the loading screen other pictures and a tint if its design says so.
class LoadingSkin : public Component {
public:
    void OnAwake() override;
    void Fields(FieldVisitor& v) override;

private:
    bool m_bUseSkin = false;
    std::string m_strLogo, m_strLoadingBG, m_strLoadingPreBG;
    Ref<SceneObject> m_LogoGo, m_LoadingBGGO, m_LoadingPreBGGO;
    Color m_UIColorTint;
};
