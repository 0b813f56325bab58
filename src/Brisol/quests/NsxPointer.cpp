/*
 * Points a guide's arrow or hand at a widget and keeps it moving. Point fixes what stays the same
 * for a step: the kind, the offset, half the widget's size, the picture and its turn. It sets no
 * position. Update works that out anew from the seconds gone by and passes it to Place, so nothing
 * drifts, and a new Point starts the movement from its beginning.
 */
#include "Brisol/quests/NsxPointer.h"

#include <numbers>

#include "Brisol/quests/NsxMgr.h"
#include "platform/FrameTime.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

using enum Nsx_EvType;

namespace {

constexpr Vec2 kHandToTip(24, -28);  // from its finger to its middle

/// Of the corner at which an arrow of that kind stands; zero for the others.
Vec2 CornerOf(Nsx_EvType type) {
    switch (type) {
        case Nev_LeftTopArrow:
            return {-1, 1};
        case Nev_LeftBottomArrow:
            return {-1, -1};
        case Nev_RightTopArrow:
            return {1, 1};
        case Nev_RightBottomArrow:
            return {1, -1};
        default:
            return Vec2(0);
    }
}

}  // namespace

void NsxPointer::Point(const NsxEvent_Type& how, const SceneObject& target) {
    const auto* widget = target.Get<Widget>();
    m_type = static_cast<std::int32_t>(how.emEvType);
    m_offset = how.VE3_NsxPosOff;
    // A target without a widget counts as 100 by 100.
    m_half = widget ? Vec2(widget->Width(), widget->Height()) / 2.0f : Vec2(50);
    m_seconds = 0;
    const Vec2 corner = CornerOf(how.emEvType);
    const bool leads = how.emEvType == Nev_RoadLead_GoFront, drags = how.emEvType == Nev_Anim_DragItem;
    Owner()->SetActive(how.emEvType != Nev_MiddleScreenText && how.emEvType != Nev_Max);
    if (auto* picture = Owner()->Get<Sprite>())
        picture->SetSpriteName(corner != Vec2(0) || leads ? "guide_arrow" : "guide_hand");
    // Turns the arrow from its corner towards the middle: (-1, 1) gives -45 degrees, down to the
    // right. A zero corner would give -180 through its negative zeros, so hands get a plain 0
    // below.
    const float degrees = leads ? 90 : glm::degrees(std::atan2(-corner.y, -corner.x));
    Owner()->SetEuler({0, 0, corner != Vec2(0) || leads ? degrees : 0});

    auto* item = Owner()->ChildCount() > 0 ? Owner()->Child(0)->Get<Sprite>() : nullptr;
    if (!item) return;
    item->Owner()->SetActive(drags);
    // The last part that passes wins; on a widget 100 wide, parts narrower than 50 are skipped.
    for (const Sprite* part : target.AllBelow<Sprite>()) {
        // Not the marks on it.
        if (part->SpriteName().empty() || static_cast<float>(part->Width()) < m_half.x) continue;
        item->SetAtlas(part->GetAtlas());
        item->SetSpriteName(part->SpriteName());
    }
}

void NsxPointer::Place(Vec2 place, float scale, float alpha) {
    Owner()->SetPosition(Vec3(place, 0));
    Owner()->SetScale(Vec3(scale));
    if (auto* picture = Owner()->Get<Sprite>()) picture->SetAlpha(alpha);
}

void NsxPointer::Update(const FrameTime& time) {
    m_seconds += time.realDelta;
    const auto type = static_cast<Nsx_EvType>(m_type);
    const auto turn = static_cast<float>(m_seconds * std::numbers::pi * 2);
    // Jumps from 1 back to 0 every 1.5 seconds. The fades hide that: 4 * (1 - way) stays above 1
    // until 0.75 and is 0.4 at 0.9.
    const auto way = static_cast<float>(std::fmod(m_seconds / 1.5, 1));  // there, and again from the start
    const Vec2 hand = kHandToTip + m_offset;
    switch (type) {
        case Nev_Anim_ClickHand:
            return Place(hand, 0.92f + 0.08f * std::cos(turn));
        case Nev_Anim_CirclingHand:
            return Place(hand + 26.0f * Vec2(std::cos(turn / 2), -std::sin(turn / 2)));
        case Nev_Anim_SlideHand:
            return Place(hand + Vec2(m_half.x * (2 * way - 1), 0), 1, std::min(1.0f, 4 * (1 - way)));
        case Nev_Anim_DragItem:
            return Place(kHandToTip + m_offset * way, 1, std::min(1.0f, 4 * (1 - way)));
        case Nev_RoadLead_GoFront:
            return Place(m_offset + Vec2(0, 80 * way), 1, 1 - way);
        default: {
            const Vec2 corner = CornerOf(type);
            // For a widget of 100 by 60 without an offset, the left top arrow sways around (-76,
            // 56), by 6 on each axis.
            return Place(m_offset + corner * (m_half + 26.0f + 6.0f * std::sin(turn)));
        }
    }
}
