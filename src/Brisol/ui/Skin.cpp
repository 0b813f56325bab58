#include "Brisol/ui/Skin.h"

#include "Brisol/tables/Presentation.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/draw/Atlas.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

namespace {

void SetActive(const Ref<SceneObject>& object, bool active) {
    if (object) object->SetActive(active);
}

void SetPicture(const Ref<SceneObject>& object, const std::string& texture) {
    if (UITexture* widget = object && !texture.empty() ? object->Get<UITexture>() : nullptr)
        widget->SetTextureName(texture);
}

/// All pictures below the object, hidden ones included.
std::vector<Widget*> PicturesBelow(const SceneObject& object) {
    std::vector<Widget*> pictures = object.AllBelow<Widget>(true);
    std::erase_if(pictures, [](Widget* widget) {
        return !dynamic_cast<Sprite*>(widget) && !dynamic_cast<UITexture*>(widget);
    });
    return pictures;
}

Color Multiply(const Color& a, const Color& b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

/// From the old atlas to the new one, or back, if that has a picture of the same name.
void ChangeAtlas(Sprite& sprite, const std::string& oldName, const std::string& newName, bool toNew) {
    const auto from = Atlas::Named(toNew ? oldName : newName), to = Atlas::Named(toNew ? newName : oldName);
    if (from && to && sprite.GetAtlas() == from && to->Find(sprite.SpriteName())) sprite.SetAtlas(to);
}
}  // namespace

void Skin::AtlasSprite::Fields(FieldVisitor& v) {
    v("OldAtlas", OldAtlas);
    v("NewAtlas", NewAtlas);
}

void Skin::MenuHide::Fields(FieldVisitor& v) {
    v("Open", Open);
    v("go", go);
}

void Skin::Fields(FieldVisitor& v) {
    v("MainSkin", m_bMainSkin);
    v("ScrollView", m_ScrollView);
    v("FakeUI", m_FakeUI);
    v("MainBg", m_strMainBg);
    v("MainBgGo", m_MainBgGo);
    v("FakeMainBgGo", m_FakeMainBgGo);
    v("UIColorTint", m_UIColorTint);
    v("HideMenus", m_HideMenus);
    v("MainMenus", m_MainMenus);
    v("Atlas", m_Atlas);
    v("CloseMusic", m_bCloseMusic);
    v("musicGo", m_musicGo);
}

void Skin::OnAwake() {
    Presentation::SetCallbackSkin({this, &Skin::Init});
}

void Skin::Init() {
    if (m_bMainSkin) {
        Presentation::m_CallbackQuarn = {this, &Skin::ChangeSkin};
        Presentation::m_CallbackUpdateSpriteAtlas = {this, &Skin::UpdateSpriteAtlas};
        for (const auto& object : m_FakeUI) SetActive(object, false);
        for (const AtlasSprite& pair : m_Atlas) {
            const auto oldAtlas = Atlas::Named(pair.OldAtlas), newAtlas = Atlas::Named(pair.NewAtlas);
            if (oldAtlas && newAtlas) Atlas::Register(pair.NewAtlas, newAtlas->WithBordersOf(*oldAtlas));
        }
    }
    if (Presentation::m_bQuarn) ChangeSkin(true);
}

void Skin::ChangeSkin(bool bOn) {
    if (bOn == m_bChangedSkin) return;
    m_bChangedSkin = bOn;
    DebugCustom::Log(bOn ? "===New" : "===Old");
    if (m_bMainSkin) {
        for (const auto& object : m_FakeUI) SetActive(object, bOn);
        ChangeAtlases(bOn);
    }
    if (bOn) SetPicture(m_FakeMainBgGo, m_strMainBg);
    SetActive(m_FakeMainBgGo, bOn);
    SetActive(m_MainBgGo, !bOn);
    ChangeTint(bOn);
    if (m_ScrollView) m_ScrollView->SetEnabled(!bOn);
    for (auto* menus : {&m_HideMenus, &m_MainMenus})
        for (MenuHide& menu : *menus) {
            if (menu.Open || !menu.go) continue;
            if (bOn) menu.OpenOrig = menu.go->ActiveSelf();
            menu.go->SetActive(!bOn && menu.OpenOrig);
        }
    if (!bOn) return;
    SetActive(m_musicGo, false);
    SoundManager::GetInstance()->SetCloseBgMusic(m_bCloseMusic);
    SoundManager::GetInstance()->SetCloseSoundEffect(m_bCloseMusic);
}

void Skin::ChangeAtlases(bool bOn) const {
    const std::vector<Sprite*> sprites = Canvas::Get().Root().AllBelow<Sprite>(true);
    for (const AtlasSprite& pair : m_Atlas)
        for (Sprite* sprite : sprites) ChangeAtlas(*sprite, pair.OldAtlas, pair.NewAtlas, bOn);
}

void Skin::UpdateSpriteAtlas(Sprite& sprite) {
    for (const AtlasSprite& pair : m_Atlas) ChangeAtlas(sprite, pair.OldAtlas, pair.NewAtlas, m_bChangedSkin);
}

void Skin::ChangeTint(bool bOn) {
    for (const auto& [widget, tint] : std::exchange(m_tints, {}))
        if (widget) widget->SetTint(tint);
    if (!bOn || m_UIColorTint == Color()) return;
    for (Widget* widget : PicturesBelow(*Owner())) {
        m_tints.emplace_back(widget, widget->Tint());
        widget->SetTint(Multiply(widget->Tint(), m_UIColorTint));
    }
}

void LoadingSkin::Fields(FieldVisitor& v) {
    v("UseSkin", m_bUseSkin);
    v("Logo", m_strLogo);
    v("LoadingBG", m_strLoadingBG);
    v("LoadingPreBG", m_strLoadingPreBG);
    v("LogoGo", m_LogoGo);
    v("LoadingBGGO", m_LoadingBGGO);
    v("LoadingPreBGGO", m_LoadingPreBGGO);
    v("UIColorTint", m_UIColorTint);
}

void LoadingSkin::OnAwake() {
    if (!m_bUseSkin) return;
    SetPicture(m_LogoGo, m_strLogo);
    SetPicture(m_LoadingBGGO, m_strLoadingBG);
    SetPicture(m_LoadingPreBGGO, m_strLoadingPreBG);
    for (Widget* widget : PicturesBelow(*Owner())) widget->SetTint(Multiply(widget->Tint(), m_UIColorTint));
}
