/*
 * Moves, scales and fades floating entries along their curves. The Add methods get an entry from
 * NewEntry and fill it with widgets from NewPart; LateUpdate then places the shown ones each
 * frame, from the latest to the oldest. An entry that has ended is only hidden, and NewEntry takes
 * its objects up again. Places are relative to this component's object, which Follow keeps over
 * the target or GoTo puts somewhere.
 */
#include "Brisol/combat/UIHUDEffect.h"

#include "platform/draw/Atlas.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"

namespace {

/// The pictures of an atlas by name, without those that it lacks.
std::vector<const Atlas::Entry*> FindAll(const Atlas* atlas, const std::vector<std::string>& names) {
    std::vector<const Atlas::Entry*> found;
    for (const std::string& name : names)
        if (const Atlas::Entry* entry = atlas ? atlas->Find(name) : nullptr) found.push_back(entry);
    return found;
}

}  // namespace

UIHUDEffect::Entry& UIHUDEffect::NewEntry(HUDType type, const UIHUDConfig& config, float stay, float height) {
    const auto old =
        std::find_if(m_LstEntry.begin(), m_LstEntry.end(), [](const Entry& entry) { return !entry.isShown; });
    Entry entry;
    // Only the object and its panel are taken over; age, start and size begin anew. The old entry
    // is erased and the new one appended, which keeps the list in order of age.
    if (old != m_LstEntry.end()) {
        entry.object = old->object;
        entry.panel = old->panel;
        m_LstEntry.erase(old);
        // Switched off, the parts of the former use are free for NewPart.
        for (std::size_t i = 0; i < entry.object->ChildCount(); ++i) entry.object->Child(i)->SetActive(false);
    } else {
        entry.object = SceneObject::Create("Entry", Owner());
        entry.panel = entry.object->Add<Panel>();
    }
    // Read again at each use, as the panel above may have another depth by now.
    if (const Panel* above = Owner()->GetAbove<Panel>()) entry.panel->SetDepth(above->Depth());
    // Next to nothing until LateUpdate sets the first scale from the curve.
    entry.object->SetScale(Vec3(0.001f));
    entry.object->SetActive(m_IsVisible);
    entry.config = config;
    entry.stay = stay;
    entry.height = height;
    entry.type = type;
    // The reference is good only until the list changes again.
    return m_LstEntry.emplace_back(std::move(entry));
}

// Takes the first inactive child of that name and makes one if there is none. As a part is active
// once it is taken, repeated calls give different ones: an entry with three old sprites that needs
// five uses three and adds two.
template <typename T>
T* UIHUDEffect::NewPart(Entry& entry, const char* name) {
    for (std::size_t i = 0; i < entry.object->ChildCount(); ++i) {
        SceneObject* part = entry.object->Child(i);
        if (part->ActiveSelf() || part->Name() != name) continue;
        part->SetActive(true);
        return part->Get<T>();
    }
    return SceneObject::Create(name, &*entry.object)->template Add<T>();
}

void UIHUDEffect::AddText(std::string text, Color color, float stay, const UIHUDConfig& config) {
    constexpr int kWidth = 200, kHeight = 100;
    if (!Running()) return;
    // The height is the room kept for the line when entries stack: size 24 takes 31.2 units.
    Entry& entry = NewEntry(HUDT_TEXT, config, stay, static_cast<float>(config.nSize) * 1.3f);
    Label* label = NewPart<Label>(entry, "Text");
    label->SetSize(kWidth, kHeight);
    label->SetFontSize(config.nSize);
    label->SetEffect(config.effect);
    label->SetTint(color);
    label->SetText(std::move(text));
}

void UIHUDEffect::AddTexture(std::shared_ptr<Texture> texture, float stay, const UIHUDConfig& config) {
    if (!Running()) return;
    Entry& entry = NewEntry(HUDT_TEXTURE, config, stay, static_cast<float>(config.nSize));
    UITexture* picture = NewPart<UITexture>(entry, "Texture");
    picture->SetSize(config.nSize, config.nSize);
    picture->SetMainTexture(std::move(texture));
}

void UIHUDEffect::AddSprite(const std::string& name, float stay, const UIHUDConfig& config) {
    AddSprite(std::vector{name}, stay, config, false, HUDT_SPRITE);
}

void UIHUDEffect::AddSprite(const std::vector<std::string>& names, float stay, const UIHUDConfig& config,
                            bool isCrit, HUDType type) {
    const std::shared_ptr<const Atlas> atlas = Atlas::Named(config.spriteAltas);
    const std::vector<const Atlas::Entry*> pictures = FindAll(atlas.get(), names);
    // Left before anything is deleted, so a number without any known picture doesn't remove the
    // one that is still shown.
    if (!Running() || pictures.empty()) return;
    float height = 0, x = 0;
    for (const Atlas::Entry* picture : pictures)
        height = std::max(height, static_cast<float>(picture->height) / atlas->PixelsPerUnit());
    const float size = isCrit ? config.m_ScaleCrit : 1;
    // Done before NewEntry, which can then use the hidden entry at once; afterwards the loop would
    // hide the new one as well.
    for (Entry& before : m_LstEntry)
        if (type == HUDT_MULTI_SPRITE && before.type == type) Delete(before);
    Entry& entry = NewEntry(type, config, stay, height * size);
    entry.size = size;
    for (const Atlas::Entry* picture : pictures) {
        Sprite* sprite = NewPart<Sprite>(entry, "Sprite");
        sprite->SetAtlas(atlas);
        sprite->SetSpriteName(picture->name);
        // With the pivot in the corner, x is a picture's left edge. Pictures 40 and 30 pixels wide
        // at 2 pixels per unit stand at 0 and 20, and a third would stand at 35.
        sprite->SetPivot({0, 0});
        sprite->MakePixelPerfect();
        sprite->Owner()->SetPosition({x, 0, 0});
        x += static_cast<float>(picture->width) / atlas->PixelsPerUnit();
    }
}

void UIHUDEffect::GoTo(Vec3 place) {
    const Vec2 before(Owner()->Position());
    Owner()->SetWorldPosition(place);
    // Entries move against the object: when it goes from x 100 to 130, an entry's start goes from
    // 0 to -30 and it stays where it was seen.
    for (Entry& entry : m_LstEntry) entry.begin += before - Vec2(Owner()->Position());
}

void UIHUDEffect::Delete(Entry& entry) {
    entry.isShown = false;
    if (entry.object) entry.object->SetActive(false);
}

void UIHUDEffect::DeleteAll() {
    for (Entry& entry : m_LstEntry) Delete(entry);
}

// isShown is left as it is, so that what still runs can come back. Entries go on ageing while they
// are hidden.
void UIHUDEffect::SetVisible(bool isVisible) {
    m_IsVisible = isVisible;
    for (Entry& entry : m_LstEntry)
        if (entry.object) entry.object->SetActive(isVisible && entry.isShown);
}

void UIHUDEffect::LateUpdate(const FrameTime& time) {
    Follow();
    constexpr float kAnywhere = -1e6f;
    float free = kAnywhere;  // from where on there is room above the later ones
    Vec2 begin(0);
    // The latest comes first because it stands lowest, and each older one has to know how much
    // room is taken below it.
    for (std::size_t i = m_LstEntry.size(); i-- > 0;) {
        Entry& entry = m_LstEntry[i];
        if (!entry.isShown || !entry.object) continue;
        entry.age += static_cast<float>(time.realDelta);
        const UIHUDConfig& config = entry.config;
        // Negative while the entry rests. Offsets and opacity go by this, but the scale goes by
        // the full age, so an entry grows while it still rests.
        const float moved = entry.age - entry.stay;
        // The longest curve decides: with curves up to 1.4 s and a stay of 0.5 s the entry ends at
        // an age of 1.9 s.
        const float end = std::max({config.x_offsetCurve.End(), config.y_offsetCurve.End(),
                                    config.alphaCurve.End(), config.scaleCurve.End()});
        entry.isShown = moved <= end;
        entry.object->SetActive(m_IsVisible && entry.isShown);
        if (!entry.isShown) continue;
        // Entries that started elsewhere, as after GoTo, aren't stacked on these.
        if (entry.begin != begin) free = kAnywhere;
        begin = entry.begin;
        // If the latest stands at 0 and is 24 high, an older one whose curve says 10 is lifted to
        // 24.
        const float y = std::max(config.y_offsetCurve.At(moved), free);
        const float grown = std::max(config.scaleCurve.At(entry.age), 0.001f), scale = grown * entry.size;
        // A growing entry already claims its full height, and one that overshoots claims more;
        // otherwise those above would sink into it.
        free = y + entry.height * std::max(grown, 1.0f);
        entry.panel->SetAlpha(config.alphaCurve.At(moved));
        entry.object->SetScale({scale, scale, 1});
        entry.object->SetPosition({begin.x + config.x_offsetCurve.At(moved), begin.y + y, 0});
    }
}

void UIHUDEffect::Follow() {
    const Camera* camera = target ? Camera::Main() : nullptr;
    // Without a target or a main camera, place and visibility stay as they are.
    if (!camera) return;
    const Vec3 place = camera->ToCanvas(target->WorldPosition() + offsetFromTarget);
    const Widget* screen = Canvas::Get().Root().Get<Widget>();
    const Rect seen = screen->LocalRect();
    // A z of 0 or less counts as out of sight even when x and y lie within the canvas.
    const bool isSeen =
        place.z > 0 && place.x > seen.x && place.x < seen.Right() && place.y > seen.y && place.y < seen.Top();
    if (isSeen != m_IsVisible) SetVisible(isSeen);
    if (isSeen) Owner()->SetPosition({place.x, place.y, 0});
}
