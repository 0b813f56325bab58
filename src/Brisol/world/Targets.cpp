#include "Brisol/world/Targets.h"

#include <algorithm>

#include "Brisol/tables/CPartDamge.h"
#include "Brisol/world/Creatures.h"
#include "PellorEngine/MathEx.h"
#include "platform/Random.h"

namespace {

void SortByDistance(std::vector<CBiology*>& targets, const CBiology& from) {
    std::stable_sort(targets.begin(), targets.end(), [&from](const CBiology* a, const CBiology* b) {
        return MathEx::FastDistance(a->GetPlace(), from.GetPlace()) <
               MathEx::FastDistance(b->GetPlace(), from.GetPlace());
    });
}

}  // namespace

TargetArea TargetArea::Of(const CPartDamge& damage) {
    constexpr float kQuarter = 90, kHalf = 180;
    TargetArea area{.fCircleRadius = damage.fRadius};
    switch (damage.shCastType) {
        case 1:  // around those it is aimed at
        case 3:
        case 8:
            return area;
        case 4:
        case 6:
            area.fAngle = kQuarter;
            area.bBack = damage.shCastType == 6;
            return area;
        case 5:
        case 7:
            area.fAngle = kHalf;
            area.bBack = damage.shCastType == 7;
            return area;
        case 9:  // around the caster
            return {.fRectWidth = damage.fWidth, .fRectHeight = damage.fHeight};
        case 10:
            return {.fRectWidth = damage.fWidth,
                    .fRectHeight = damage.fHeight,
                    .fCastDistance = damage.fCastDistance};
        default:
            return {};
    }
}

ECheckAurasType TargetArea::GetCheckAurasDistanceType() const {
    using enum ECheckAurasType;
    if (fCircleRadius > 0) return fAngle > 0 && fAngle < 360 ? eCAT_FanShape : eCAT_Circle;
    return fRectWidth == 0 || fRectHeight == 0 ? eCAT_Max : eCAT_Rect;
}

bool TargetArea::Covers(Vec2 offset, float heading) const {
    const Vec2 view = MathEx::GetPointInCircle({0, 0}, 1, heading + (bBack ? 180 : 0));
    const float along = glm::dot(offset, view);
    const float across = glm::dot(offset, Vec2(view.y, -view.x));
    const float distance = glm::length(offset);
    switch (GetCheckAurasDistanceType()) {
        case ECheckAurasType::eCAT_Circle:
            return distance <= fCircleRadius;
        case ECheckAurasType::eCAT_FanShape:
            return distance <= fCircleRadius &&
                   std::abs(std::atan2(across, along)) <= glm::radians(fAngle / 2);
        case ECheckAurasType::eCAT_Rect:
            return std::abs(across) <= fRectWidth / 2 && std::abs(along - fCastDistance) <= fRectHeight / 2;
        case ECheckAurasType::eCAT_Max:
            break;
    }
    return false;
}

std::vector<CBiology*> GetNearestBiologys(const CBiology& source, const TargetArea& area) {
    std::vector<CBiology*> found;
    for (const auto& other : Creatures::Instance()->All())
        if (other.get() != &source && !other->IsDied() && other->m_bInSight &&
            area.Covers(other->GetPlace() - source.GetPlace(), source.Walk().Heading()))
            found.push_back(other.get());
    SortByDistance(found, source);
    return found;
}

CBiology* GetNearestBiology(const CBiology& source, float radius) {
    const std::vector<CBiology*> found = GetNearestBiologys(source, {.fCircleRadius = radius});
    return found.empty() ? nullptr : found.front();
}

void CheckBySkillMaxTargetNum(std::vector<CBiology*>& targets, const CBiology& caster, std::size_t limit) {
    if (targets.size() <= limit) return;
    SortByDistance(targets, caster);
    targets.resize(limit);
}

bool IsTargetCanPK(const CBiology* target, PKMode mode, bool isOfOwnFamily) {
    if (!target || target->IsDied()) return false;
    if (target->IsBaseMonster()) {
        switch (target->GetChildId()) {
            case tEntity_Class::tEntity_Class_Trap:
            case tEntity_Class::tEntity_Class_Box:
            case tEntity_Class::tEntity_Class_BlockItem:
                return false;
            default:
                return true;
        }
    }
    if (!target->IsPlayer()) return false;
    switch (mode) {
        case PKMode::PKMODE_UnKonw:
        case PKMode::PKMODE_NEW:
        case PKMode::PKMODE_PEACE:
        case PKMode::PKMODE_TEAM:
            return false;
        case PKMode::PKMODE_FAMILY:
            return !isOfOwnFamily;
        default:
            return true;
    }
}

std::int32_t GetCampPosIndex(std::int32_t campFlag, std::uint16_t heroIndex) {
    constexpr std::int32_t kStar = 5, kHexagram = 6;
    if ((campFlag != kStar && campFlag != kHexagram) || heroIndex >= campFlag) return 0;
    return (heroIndex + 2) % campFlag;
}

SummonPlace CalcNewPosAndRotate(const CBiology& caller, int index, int count, float fRadius, int nPosFlag,
                                Random& random) {
    const Vec2 here = caller.GetPlace();
    const float view = caller.Walk().Heading();
    count = std::max(count, 1);
    if (nPosFlag == 0) {
        const float turn = random.Float(0, 360);
        return {MathEx::GetPointInCircle(here, random.Float(0, fRadius), view + turn), turn};
    }
    const bool isCircle = nPosFlag <= 2;
    const auto turn = static_cast<float>(isCircle ? index * (360 / count) : nPosFlag == 4 ? 180 : 0);
    Vec2 place = MathEx::GetPointInCircle(here, fRadius, view + turn);
    if (!isCircle && index % 2 == 0)
        place = MathEx::GetPointInCircle(
            place, fRadius / static_cast<float>(count) * static_cast<float>(index / 2), view - 90);
    const Vec2 way = place - here;
    const bool looksAway = nPosFlag == 1 || nPosFlag == 3;
    return {place, looksAway && way != Vec2(0) ? std::atan2(way.x, way.y) / kDegree : view};
}

std::vector<Vec2> GenRandomPointInCircle(float radius, int count, Random& random) {
    std::vector<Vec2> points;
    const float part = 360.0f / static_cast<float>(std::max(count, 1));
    for (int i = 0; i < count; ++i) {
        const float angle = part * (static_cast<float>(i) + random.Float(0, 1));
        points.push_back(MathEx::GetPointInCircle({0, 0}, random.Float(0.1f * radius, radius), angle));
    }
    return points;
}
