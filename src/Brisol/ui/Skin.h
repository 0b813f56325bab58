#pragma once
#include <array>
#include <string>

#include "platform/Component.h"
#include "platform/Curve.h"

class ClipAnimation;
class ScrollView;
class Sprite;
class Widget;

/// Changes the part of the interface below its object when the alternate presentation is switched on or off.
/// One with MainSkin also changes the atlases and fonts of all windows, and it alone hears a switch while the
/// game runs; it takes the others along. Without it they look once, as the game starts.
class Skin : public Component {
public:
    void OnAwake() override;
    /// Everything is loaded: goes over to the alternate presentation if it is on.
    void Init();
    void ChangeSkin(bool bOn);
    void Fields(FieldVisitor& v) override;

    /// Shows or hides what the server opens and closes. What the alternate presentation hides stays hidden
    /// until that is switched off.
    static void VersionByServerControl(SceneObject& go, bool bVisable);
    /// Menus have come or gone: the figures that stand in for theirs are put there anew.
    static void ShowModels();
    /// A window moves its widgets to their places in the presentation that is switched on or off.
    static void OnChangeSkinPos(const std::string& strWindow, Delegate<void(bool)> change);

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
    /// Another movement for those that move like that one.
    struct AnimationPair {
        std::string OrigAnimationName;  // of the object with the animation
        Ref<ClipAnimation> NewAnimation;
        void Fields(FieldVisitor& v);
    };
    /// Another figure for one that a menu shows.
    struct ModelPair {
        std::string OrigModelName, NewModelName;
        Ref<SceneObject> Parent, ParentTransform, NewGo;
        float Scale = 1;
        void Fields(FieldVisitor& v);
    };
    struct FontsRecord {
        std::string OldFont, NewFont;  // "normal" or "brush"
        void Fields(FieldVisitor& v);
    };
    void ChangeAtlases(bool bOn) const;
    void ChangeAnimations(bool bOn);
    void ChangeModels(bool bOn);
    void ChangeFonts(bool bOn) const;
    void ChangeTint(bool bOn);
    /// Gives a picture that comes later the atlas of the present look.
    void UpdateSpriteAtlas(Sprite& sprite);

    bool m_bChangedSkin = false;
    bool m_bMainSkin = false;
    Ref<ScrollView> m_ScrollView;            // stands still
    std::vector<Ref<SceneObject>> m_FakeUI;  // seen only then
    std::string m_strMainBg;                 // the picture of FakeMainBgGo
    Ref<SceneObject> m_MainBgGo, m_FakeMainBgGo;
    Color m_UIColorTint, m_UIColorTintOrig;
    std::vector<std::pair<Ref<Widget>, Color>> m_tints;  // before the change
    std::vector<MenuHide> m_HideMenus, m_MainMenus;
    std::vector<AtlasSprite> m_Atlas;
    std::vector<AnimationPair> m_UIAnimations;
    std::vector<std::pair<Ref<ClipAnimation>, std::array<Curve, 4>>> m_animations;  // before the change
    std::vector<ModelPair> m_ModelPairs;
    FontsRecord m_fonts;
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
