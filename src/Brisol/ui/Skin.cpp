/*
 * Switches parts of the interface between two looks and back. Skins hand Init to Presentation; the
 * main one also registers ChangeSkin there and passes a switch on to the others below the canvas
 * root. A switch first puts back the tints and curves that the one before had saved, then applies
 * its own, so that changes do not pile up. m_bChangedSkin holds the present look, which is also
 * asked when the server shows a menu, when models are placed anew and when a sprite comes late.
 */
#include "Brisol/ui/Skin.h"

#include <map>
#include <tuple>

#include "Brisol/tables/Presentation.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/draw/Atlas.h"
#include "platform/scene3d/Model.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Tween.h"

namespace {

constexpr std::string_view kBrush = "brush";

/// A model that comes when it has loaded, and goes with its object.
struct SkinModel : Component {
    // The resource is held from the request on, not from its arrival, so OnDestroy can give it
    // back even while it is still loading.
    void Show(const ResInfoPtr& info) {
        resource = ResourceManagerFactory::LoadResource(info, {this, &SkinModel::OnLoaded});
    }
    void OnLoaded(const ResourcePtr& loaded) {
        if (loaded->IsLoaded()) loaded->Instantiate(Owner());
    }
    void OnDestroy() override { ResourceManagerFactory::UnLoadResource(resource); }
    NotCopied<ResourcePtr> resource;
};

void SetActive(const Ref<SceneObject>& object, bool active) {
    if (object) object->SetActive(active);
}

// An empty name, a missing object or one without a UITexture changes nothing, so a design may name
// only some of the pictures.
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

// Inside a function, so that the map exists at its first use, whichever window registers first.
// Registering a window name again replaces its callback.
std::map<std::string, Delegate<void(bool)>, std::less<>>& Places() {
    static std::map<std::string, Delegate<void(bool)>, std::less<>> s_places;
    return s_places;
}

// Reads the answer from the label's own field list: the visitor keeps the bool called "brush".
// Without such a field it is false.
bool IsBrush(Label& label) {
    struct : FieldVisitor {
        bool isBrush = false;
        void Value(std::string_view name, bool& value) override {
            if (name == "brush") isBrush = value;
        }
    } look;
    label.Fields(look);
    return look.isBrush;
}

Color Multiply(const Color& a, const Color& b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

/// From the old atlas to the new one, or back, if that has a picture of the same name.
void ChangeAtlas(Sprite& sprite, const std::string& oldName, const std::string& newName, bool toNew) {
    // The direction only swaps the two names. A sprite of a third atlas is left alone, and so is
    // one whose picture the target lacks, as its name would lead nowhere there.
    const auto from = Atlas::Named(toNew ? oldName : newName), to = Atlas::Named(toNew ? newName : oldName);
    if (from && to && sprite.GetAtlas() == from && to->Find(sprite.SpriteName())) sprite.SetAtlas(to);
}
}  // namespace

void Skin::AtlasSprite::Fields(FieldVisitor& v) {
    v("OldAtlas", OldAtlas);
    v("NewAtlas", NewAtlas);
}

// OpenOrig is missing here because it is no part of the design: ChangeSkin and
// VersionByServerControl set it at run time.
void Skin::MenuHide::Fields(FieldVisitor& v) {
    v("Open", Open);
    v("go", go);
}

void Skin::AnimationPair::Fields(FieldVisitor& v) {
    v("OrigAnimationName", OrigAnimationName);
    v("NewAnimation", NewAnimation);
}

void Skin::ModelPair::Fields(FieldVisitor& v) {
    v("OrigModelName", OrigModelName);
    v("NewModelName", NewModelName);
    v("Parent", Parent);
    v("ParentTransform", ParentTransform);
    v("Scale", Scale);
}

void Skin::FontsRecord::Fields(FieldVisitor& v) {
    v("OldFont", OldFont);
    v("NewFont", NewFont);
}

void Skin::OnChangeSkinPos(const std::string& strWindow, Delegate<void(bool)> change) {
    Places()[strWindow] = std::move(change);
}

void Skin::Fields(FieldVisitor& v) {
    v("MainSkin", m_bMainSkin);
    v("ScrollView", m_ScrollView);
    v("FakeUI", m_FakeUI);
    v("MainBg", m_strMainBg);
    v("MainBgGo", m_MainBgGo);
    v("FakeMainBgGo", m_FakeMainBgGo);
    v("UIColorTint", m_UIColorTint);
    v("UIColorTintOrig", m_UIColorTintOrig);
    v("UIAnimations", m_UIAnimations);
    v("ModelPairs", m_ModelPairs);
    // Called directly, without a name, so OldFont and NewFont stand among the fields of the Skin
    // itself.
    m_fonts.Fields(v);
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
        // Must come before the ChangeSkin below: ChangeAtlas looks atlases up by name and would
        // otherwise hand out the new one without the old one's borders.
        for (const AtlasSprite& pair : m_Atlas) {
            const auto oldAtlas = Atlas::Named(pair.OldAtlas), newAtlas = Atlas::Named(pair.NewAtlas);
            if (oldAtlas && newAtlas) Atlas::Register(pair.NewAtlas, newAtlas->WithBordersOf(*oldAtlas));
        }
    }
    if (Presentation::m_bQuarn) ChangeSkin(true);
}

void Skin::ChangeSkin(bool bOn) {
    // A second run in the same direction would do harm: it would read the menus it has hidden
    // itself as OpenOrig = false, and they would stay hidden on the way back.
    if (bOn == m_bChangedSkin) return;
    m_bChangedSkin = bOn;
    DebugCustom::Log(bOn ? "===New" : "===Old");
    if (m_bMainSkin) {
        for (const auto& object : m_FakeUI) SetActive(object, bOn);
        for (const auto& [window, change] : Places()) change(bOn);
        ChangeAtlases(bOn);
        // The others register no callback for later switches, so they are taken along here, those
        // in hidden windows too.
        for (Skin* part : Canvas::Get().Root().AllBelow<Skin>(true))
            if (!part->m_bMainSkin) part->ChangeSkin(bOn);
    }
    if (bOn) SetPicture(m_FakeMainBgGo, m_strMainBg);
    SetActive(m_FakeMainBgGo, bOn);
    SetActive(m_MainBgGo, !bOn);
    ChangeTint(bOn);
    if (m_ScrollView) m_ScrollView->SetEnabled(!bOn);
    for (auto* menus : {&m_HideMenus, &m_MainMenus})
        for (MenuHide& menu : *menus) {
            if (menu.Open || !menu.go) continue;
            // Read before the next line hides the object. A menu that was off already thus stays
            // off when the old look returns.
            if (bOn) menu.OpenOrig = menu.go->ActiveSelf();
            menu.go->SetActive(!bOn && menu.OpenOrig);
        }
    ChangeAnimations(bOn);
    ChangeModels(bOn);
    ChangeFonts(bOn);
    if (!bOn) return;
    SetActive(m_musicGo, false);
    if (!m_bCloseMusic) return;  // what the player has switched off stays so
    SoundManager::GetInstance()->SetCloseBgMusic(true);
    SoundManager::GetInstance()->SetCloseSoundEffect(true);
}

// Searches the menu lists of the changed Skins on the object and above it. If one of them hides
// it, the server's wish goes into OpenOrig: with bVisable true the object stays off now, and
// ChangeSkin(false) shows it later. An object in no such list, or with Open set, follows the
// server at once.
void Skin::VersionByServerControl(SceneObject& go, bool bVisable) {
    bool isHidden = false;
    for (SceneObject* above = &go; above; above = above->Parent()) {
        Skin* skin = above->Get<Skin>();
        if (!skin || !skin->m_bChangedSkin) continue;
        for (auto* menus : {&skin->m_HideMenus, &skin->m_MainMenus})
            for (MenuHide& menu : *menus) {
                if (menu.Open || menu.go != &go) continue;
                menu.OpenOrig = bVisable;
                isHidden = true;
            }
    }
    go.SetActive(bVisable && !isHidden);
}

// May run any number of times, since ChangeModels destroys its last NewGo before it makes another.
void Skin::ShowModels() {
    for (Skin* skin : Canvas::Get().Root().AllBelow<Skin>(true))
        if (skin->m_bChangedSkin) skin->ChangeModels(true);
}

void Skin::ChangeAnimations(bool bOn) {
    // The list is emptied while its curves are put back, so those saved further down are the
    // original ones and not an earlier replacement.
    for (auto& [animation, before] : std::exchange(m_animations, {}))
        if (animation)
            std::tie(animation->x, animation->y, animation->scale, animation->alpha) =
                std::tie(before[0], before[1], before[2], before[3]);
    if (!bOn) return;
    for (ClipAnimation* animation : Owner()->AllBelow<ClipAnimation>(true))
        for (const AnimationPair& pair : m_UIAnimations) {
            // The first fitting pair wins; a second would save curves that are already replaced.
            if (!pair.NewAnimation || animation->Owner()->Name() != pair.OrigAnimationName) continue;
            m_animations.emplace_back(
                animation, std::array{animation->x, animation->y, animation->scale, animation->alpha});
            const ClipAnimation& other = *pair.NewAnimation;
            std::tie(animation->x, animation->y, animation->scale, animation->alpha) =
                std::tie(other.x, other.y, other.scale, other.alpha);
            break;
        }
}

// Going over hides the originals in the menus that stay open and sets up the new models. Going
// back shows the originals again, and as info is then null, only the Destroy is left to do.
void Skin::ChangeModels(bool bOn) {
    for (ModelPair& pair : m_ModelPairs) {
        for (const MenuHide& menu : m_MainMenus) {
            if (!menu.Open || !menu.go) continue;
            for (Model* model : menu.go->AllBelow<Model>(true))
                if (model->Owner()->Name() == pair.OrigModelName) model->Owner()->SetActive(!bOn);
        }
        SceneObject::Destroy(std::exchange(pair.NewGo, {}));
        const ResInfoPtr info =
            bOn && pair.Parent ? ResInfosResource::GetResInfo(pair.NewModelName) : nullptr;
        if (!info) continue;
        // The object stands at once and the model joins it when loaded. Destroying it later also
        // ends its SkinModel, which unloads the resource.
        pair.NewGo = SceneObject::Create(pair.NewModelName, pair.Parent.Get());
        if (pair.ParentTransform) {
            pair.NewGo->SetPosition(pair.ParentTransform->Position());
            pair.NewGo->SetEuler(pair.ParentTransform->Euler());
        }
        pair.NewGo->SetScale(Vec3(pair.Scale));
        pair.NewGo->Add<SkinModel>()->Show(info);
    }
}

void Skin::ChangeFonts(bool bOn) const {
    const std::string &from = bOn ? m_fonts.OldFont : m_fonts.NewFont,
                      &to = bOn ? m_fonts.NewFont : m_fonts.OldFont;
    // Left to the main Skin, as the loop covers the labels of all windows. An empty name on either
    // side turns the change off.
    if (!m_bMainSkin || from.empty() || to.empty()) return;
    // Any name but "brush" counts as the normal font. From "normal" to "brush", a label with
    // IsBrush false matches and gets SetBrush(true).
    for (Label* label : Canvas::Get().Root().AllBelow<Label>(true))
        if (IsBrush(*label) == (from == kBrush)) label->SetBrush(to == kBrush);
}

void Skin::ChangeAtlases(bool bOn) const {
    const std::vector<Sprite*> sprites = Canvas::Get().Root().AllBelow<Sprite>(true);
    for (const AtlasSprite& pair : m_Atlas)
        for (Sprite* sprite : sprites) ChangeAtlas(*sprite, pair.OldAtlas, pair.NewAtlas, bOn);
}

// Uses the present look as the direction, so a sprite that already has the right atlas stays as it
// is.
void Skin::UpdateSpriteAtlas(Sprite& sprite) {
    for (const AtlasSprite& pair : m_Atlas) ChangeAtlas(sprite, pair.OldAtlas, pair.NewAtlas, m_bChangedSkin);
}

void Skin::ChangeTint(bool bOn) {
    // A red of 0.8 under a tint of 0.5 becomes 0.4. At the next switch the saved 0.8 comes back
    // first, so the factors never multiply up.
    for (const auto& [widget, tint] : std::exchange(m_tints, {}))
        if (widget) widget->SetTint(tint);
    const Color tint = bOn ? m_UIColorTint : m_UIColorTintOrig;
    // A default Color means no tint: nothing is saved, and the pictures keep what was just put
    // back.
    if (tint == Color()) return;
    for (Widget* widget : PicturesBelow(*Owner())) {
        m_tints.emplace_back(widget, widget->Tint());
        widget->SetTint(Multiply(widget->Tint(), tint));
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

// Done once and with nothing saved, so unlike a Skin it has no way back.
void LoadingSkin::OnAwake() {
    if (!m_bUseSkin) return;
    SetPicture(m_LogoGo, m_strLogo);
    SetPicture(m_LoadingBGGO, m_strLoadingBG);
    SetPicture(m_LoadingPreBGGO, m_strLoadingPreBG);
    for (Widget* widget : PicturesBelow(*Owner())) widget->SetTint(Multiply(widget->Tint(), m_UIColorTint));
}
