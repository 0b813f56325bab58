/*
 * Puts the picture for a named place behind the battle and fades it in. Show picks the picture and
 * starts loading it, and OnLoaded puts it on the texture once it is there. m_resource holds the
 * one picture that is wanted now, and OnDisable takes it down and releases it.
 */
#include "Brisol/fights/Battleground.h"

#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "platform/Fields.h"
#include "platform/Text.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Tween.h"

void Battleground::Show(std::string_view at) {
    if (m_places.empty()) return;
    const auto place = std::find_if(m_places.begin(), m_places.end(), [at](const Place& each) {
        // Whole words are compared, so 41 doesn't match a place listed as 411.
        const std::vector<std::string_view> names = Split(each.at, ' ');
        return std::find(names.begin(), names.end(), at) != names.end();
    });
    OnDisable();
    m_resource = ResourceManagerFactory::LoadResource(
        place == m_places.end() ? m_places.front().picture : place->picture, {this, &Battleground::OnLoaded});
}

void Battleground::OnLoaded(const ResourcePtr& resource) {
    constexpr float kFade = 0.25f;
    // An answer for a picture that has been replaced since is no longer m_resource and is ignored.
    const AssetPtr asset = resource == m_resource ? resource->GetAsset() : nullptr;
    const auto image = asset ? ReadPicture(asset->bytes, asset->file) : std::nullopt;
    auto* scenery = Owner()->Get<UITexture>();
    if (!image || !scenery) return;
    scenery->SetMainTexture(std::make_shared<Texture>(*image));
    auto* fade = Owner()->GetOrAdd<TweenAlpha>();
    fade->seconds = kFade;
    fade->ResetToBeginning();
    fade->PlayForward();
}

void Battleground::OnDisable() {
    if (auto* scenery = Owner()->Get<UITexture>()) scenery->SetMainTexture(nullptr);
    ResourceManagerFactory::UnLoadResource(std::exchange(m_resource, nullptr));
}

void Battleground::Fields(FieldVisitor& v) {
    v("places", m_places);
}

void Battleground::Place::Fields(FieldVisitor& v) {
    v("at", at);
    v("picture", picture);
}
