/*
 * Works out which creatures a skill or an aura reaches, and holds related rules on who may be
 * attacked and where newcomers stand. A hit point of a skill becomes a CPartDamge, this becomes a
 * TargetArea, and Covers() then tests the creatures that Creatures holds. GetSkillBalanceBiology
 * runs the whole chain, drops those whom the caster may not strike and cuts the rest to the
 * skill's limit. Distances between creatures are squares, so a radius must be squared before it is
 * compared with one.
 */
#include "Brisol/world/Targets.h"

#include <algorithm>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPartDamge.h"
#include "Brisol/tables/CskillTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/SkillCastInfo.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"
#include "platform/World.h"

// Measures each target once, sorts those records and writes the pointers back into the same list,
// whose size stays as it was. The sort is stable: targets that are equally far keep the order they
// came in.
void SortByDistance(std::vector<CBiology*>& targets, const CBiology& from) {
    std::vector<CBiologyCanBlance> all;
    for (CBiology* target : targets)
        all.push_back({MathEx::FastDistance(target->GetPlace(), from.GetPlace()), target});
    std::ranges::stable_sort(all, {}, &CBiologyCanBlance::m_fCanBlanceDistance);
    std::ranges::transform(all, targets.begin(), &CBiologyCanBlance::m_pBiology);
}

// The cast type alone picks the shape, and only the fields of that shape are filled. Types 4 and 6
// give a fan of 90 degrees, 5 and 7 one of 180, and the second of each pair sets bBack. An
// unlisted type gives an empty area, which GetCheckAurasDistanceType turns into eCAT_Max.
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
    // A radius goes before a rectangle if both are set. With radius 3 an angle of 90 makes a fan,
    // while 0 or 360 makes a circle.
    if (fCircleRadius > 0) return fAngle > 0 && fAngle < 360 ? eCAT_FanShape : eCAT_Circle;
    return fRectWidth == 0 || fRectHeight == 0 ? eCAT_Max : eCAT_Rect;
}

// Only the circle grows by fInteractiveRadius. For a fan or a rectangle the middle of the other
// one has to lie inside.
bool TargetArea::Covers(Vec2 offset, float heading, float fInteractiveRadius) const {
    const Quat view = FromEuler({0, heading, 0});
    const Vec3 place(offset.x, 0, offset.y);
    switch (GetCheckAurasDistanceType()) {
        case ECheckAurasType::eCAT_Circle:
            return MathEx::InSide::InCircle(Vec2(0), fCircleRadius + fInteractiveRadius, offset);
        case ECheckAurasType::eCAT_FanShape:
            return MathEx::InSide::InCircle(Vec2(0), fCircleRadius, offset) &&
                   MathEx::InFanSector(Vec3(0), view, fAngle, place, bBack);
        case ECheckAurasType::eCAT_Rect: {
            // The rectangle reaches half its height to both sides of fCastDistance. Height 4 at
            // distance 5 covers 3 to 7 metres ahead; at distance 0 it covers 2 metres before and 2
            // behind the caster.
            const float x = fRectWidth / 2, far = fCastDistance + fRectHeight / 2,
                        near = fCastDistance - fRectHeight / 2;
            // The corners follow one another around the edge, and are turned by the heading
            // because the offset is in world axes.
            const Vec3 corners[] = {view * Vec3(-x, 0, far), view * Vec3(x, 0, far), view * Vec3(x, 0, near),
                                    view * Vec3(-x, 0, near)};
            return MathEx::InSide::InRect(place, corners);
        }
        case ECheckAurasType::eCAT_Max:
            break;
    }
    return false;
}

// The sizes come from the skill's row, and the hit point adds just the cast type. An attack range
// of 4 and a distance of 10 give a radius of 4 and a rectangle of 4 by 4 whose middle is 5 metres
// ahead. TargetArea::Of later takes what its type needs.
CPartDamge PartDamgeOf(const CClientSkillPair& skill, std::size_t nHitPointIndex) {
    constexpr std::uint16_t kAroundTarget = 8;
    const auto range = static_cast<float>(skill.m_uattackRange);
    CPartDamge damage{.shCastType = kAroundTarget,
                      .fRadius = range,
                      .fWidth = range,
                      .fHeight = range,
                      .fCastDistance = static_cast<float>(skill.m_uattackDistance) / 2};
    if (skill.m_listHitPointReAction.empty()) return damage;
    const auto& hits = skill.m_listHitPointReAction.front().m_ListFeedbackParam;
    if (hits.empty()) return damage;
    // A hit point beyond the end of the list uses the last entry: with 3 entries, index 5 reads
    // entry 2. The list isn't empty here, so size() - 1 can't wrap.
    const std::int32_t type = hits[std::min(nHitPointIndex, hits.size() - 1)].m_iCastType;
    // A negative type means that the table gives none, and type 8 from above stays.
    if (type >= 0) damage.shCastType = static_cast<std::uint16_t>(type);
    return damage;
}

bool IsAimedAtPlaces(const CPartDamge& damage) {
    return damage.shCastType == 1 || damage.shCastType == 8;
}

namespace {

// For somebody with a Fighter that one alone decides; CanBeSelected counts just for creatures
// without.
bool TakesPart(const CBiology& creature) {
    const Fighter* fighter = creature.GetFighter();
    return fighter ? fighter->CanBalance() : creature.CanBeSelected();
}

/// The nearest of those that take part, players before all others; the first of several that are equally
/// near.
CBiology* Pick(const std::vector<CBiology*>& all, const CBiology& source,
               float nearerThan = std::numeric_limits<float>::max()) {
    CBiology* found = nullptr;
    float nearest = nearerThan;
    for (CBiology* one : all) {
        const float distance = MathEx::FastDistance(one->GetPlace(), source.GetPlace());
        // The first player is measured against the outer bound and not against the nearest so far,
        // so that he displaces a monster that stands nearer. With a monster at a squared distance
        // of 4 and then a player at 25, the player is taken, and a later monster at 1 is passed
        // over.
        const bool isFirstPlayer = one->IsPlayer() && found && !found->IsPlayer();
        // Because of >= a later one that is equally near doesn't replace the first, and somebody
        // exactly at nearerThan is out. That bound is a squared distance too.
        if (one == &source || !TakesPart(*one) || distance >= (isFirstPlayer ? nearerThan : nearest) ||
            (found && found->IsPlayer() && !one->IsPlayer()))
            continue;
        nearest = distance;
        found = one;
    }
    return found;
}

}  // namespace

// This query has no source to leave out, so a caster who stands in the circle is added as well.
// GetSkillBalanceBiology removes him afterwards through IsTargetCanCalcDamge.
void GetInCircleBiology(std::vector<CBiology*>& lstBiology, Vec2 place, float fRadius) {
    for (const auto& one : Creatures::Instance()->All())
        if (TakesPart(*one) &&
            MathEx::InSide::InCircle(place, fRadius + one->GetInteractRadius(), one->GetPlace()))
            lstBiology.push_back(one.get());
}

// Despite the name the finds are added in the order of Creatures, unsorted. The overload that
// returns a list sorts them.
void GetNearestBiologys(std::vector<CBiology*>& lstBiology, const CBiology& source, const TargetArea& area) {
    const bool isFan = area.GetCheckAurasDistanceType() == ECheckAurasType::eCAT_FanShape;
    for (const auto& other : Creatures::Instance()->All()) {
        if (other.get() == &source || !TakesPart(*other) ||
            !area.Covers(other->GetPlace() - source.GetPlace(), source.Walk().Heading(),
                         other->GetInteractRadius()))
            continue;
        lstBiology.push_back(other.get());
        // Only a fan leaves the mark and the time of the hit. It does so before callers filter or
        // shorten the list, so somebody who is dropped later still carries the mark.
        if (!isFan) continue;
        other->m_bHited = true;
        other->m_fHitedTime = World::Get().Time().now;
    }
}

std::vector<CBiology*> GetNearestBiologys(const CBiology& source, const TargetArea& area) {
    std::vector<CBiology*> found;
    GetNearestBiologys(found, source, area);
    SortByDistance(found, source);
    return found;
}

// Pick looks through the whole list, so whoever was in it before the call can be the answer too.
// Pass an empty list to ask about this fan alone.
CBiology* GetNearestBiologyInFanShape(std::vector<CBiology*>& lstBiology, const CBiology& source,
                                      float fRadius, float fAngle) {
    GetNearestBiologys(lstBiology, source, {.fCircleRadius = fRadius, .fAngle = fAngle});
    return Pick(lstBiology, source);
}
CBiology* GetNearestBiologyInCircle(std::vector<CBiology*>& lstBiology, const CBiology& source,
                                    float fRadius) {
    GetNearestBiologys(lstBiology, source, {.fCircleRadius = fRadius});
    return Pick(lstBiology, source);
}
CBiology* GetNearestBiologyInRect(std::vector<CBiology*>& lstBiology, const CBiology& source, float fWidth,
                                  float fHeight, float fDistance) {
    GetNearestBiologys(lstBiology, source,
                       {.fRectWidth = fWidth, .fRectHeight = fHeight, .fCastDistance = fDistance});
    return Pick(lstBiology, source);
}

CBiology* GetNearestBiology(const CBiology& source, float radius) {
    std::vector<CBiology*> all;
    for (const auto& one : Creatures::Instance()->All())
        if (one->IsBaseMonster()) all.push_back(one.get());
    // Pick compares squares, so a radius of 5 is handed over as 25.
    return Pick(all, source, radius * radius);
}

bool IsTargetCanCalcDamge(const CBiology* attacker, const CBiology* target) {
    if (!attacker || !target || attacker == target || !TakesPart(*target)) return false;
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    // Only the master's own targets have to pass IsValidTarget; for other attackers it is enough
    // that the target takes part. Without a master, body is null and differs from the attacker,
    // which was checked above, so body isn't used.
    return attacker != body || body->Targets().IsValidTarget(target);
}

namespace {

/// The most targets of a cast; none for an unknown skill.
std::optional<std::size_t> MaxTargetNum(const SkillCastInfo& cast) {
    const auto skill = static_cast<std::int32_t>(cast.uSkillID);
    std::optional<std::int32_t> most;
    if (GlobleConfig::LocalVersion) {
        // The table has a skill's first level, which stands for all.
        if (const CskillPair* row = CskillTable::Instance()->GetItemSkillInfo(skill, 1))
            most = row->m_naoenum;
    } else if (const CItemSkill* row = CItemDetail::GetTheItemDetail()->GetSkillByID(skill)) {
        most = row->shMaxTargetNum;
    }
    if (!most) return std::nullopt;
    // A row with 0 or less still allows one target. Without this, -1 would become a huge number in
    // the unsigned type.
    return static_cast<std::size_t>(std::max(*most, 1));
}

}  // namespace

bool HasSkillInfo(std::uint32_t uSkillID, std::uint32_t uSkillLevel) {
    // MaxTargetNum reads nothing but the id from the cast, so the other fields may stay at their
    // defaults. The level goes into the log line and doesn't change the answer.
    SkillCastInfo cast;
    cast.uSkillID = uSkillID;
    if (MaxTargetNum(cast)) return true;
    DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(uSkillID) +
                            (uSkillLevel > 0 ? "SkillLevel:" + std::to_string(uSkillLevel) : ""));
    return false;
}

bool GetSkillBalanceBiology(std::vector<CBiology*>& lstBiology, const CBiology& caster,
                            const SkillCastInfo& cast, std::size_t nHitPointIndex) {
    const CClientSkillPair* row = cast.Row();
    const std::optional<std::size_t> limit = MaxTargetNum(cast);
    // Both the client's row and the limit are needed, and they are checked before lstBiology is
    // touched, so a failure leaves the list as it was.
    if (!row || !limit) {
        DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(cast.uSkillID));
        return false;
    }
    const CPartDamge damage = PartDamgeOf(*row, nHitPointIndex);
    std::vector<CBiology*> struck;
    // Places are stored by hit point. If the cast has none for this one, even a type that is aimed
    // at places falls back to the area around the caster.
    if (const auto places = cast.vlstMultiPos.find(static_cast<std::uint16_t>(nHitPointIndex));
        IsAimedAtPlaces(damage) && places != cast.vlstMultiPos.end()) {
        for (const Vec3& place : places->second)
            GetInCircleBiology(struck, {place.x, place.z}, damage.fRadius);
    } else {
        GetNearestBiologys(struck, caster, TargetArea::Of(damage));
    }
    // This has to come before the limit, or those who can't be struck, or are in the list already,
    // would use up places of others.
    std::erase_if(struck, [&](CBiology* one) {
        return !IsTargetCanCalcDamge(&caster, one) ||
               std::find(lstBiology.begin(), lstBiology.end(), one) != lstBiology.end();
    });
    // Who is in the list already counts towards the limit. With a limit of 5 and 3 in the list 2
    // more may come; with 7 in the list std::min makes it 5 - 5 = 0, where a plain unsigned
    // subtraction would wrap.
    CheckBySkillMaxTargetNum(struck, caster, *limit - std::min(*limit, lstBiology.size()));
    lstBiology.insert(lstBiology.end(), struck.begin(), struck.end());
    return true;
}

void CheckBySkillMaxTargetNum(std::vector<CBiology*>& targets, const CBiology& caster, std::size_t limit) {
    // A list within the limit returns in its old order; it is sorted only when something has to be
    // cut off.
    if (targets.size() <= limit) return;
    SortByDistance(targets, caster);
    targets.resize(limit);
}

namespace {

enum class Side { None, Players, Monsters };

// Pets fight on the side of players and bosses on that of monsters. Other classes have no side,
// and auras neither come from them nor reach them.
Side SideOf(const CBiology& creature) {
    switch (creature.GetClassId()) {
        case tEntity_Class::tEntity_Class_Player:
        case tEntity_Class::tEntity_Class_Pet:
            return Side::Players;
        case tEntity_Class::tEntity_Class_Monster:
        case tEntity_Class::tEntity_Class_Boss:
            return Side::Monsters;
        default:
            return Side::None;
    }
}

}  // namespace

bool IsTargetCanApplyAuras(const CBiology& owner, const CBiology& target, enumCastTarget nCastTarget) {
    const Side own = SideOf(owner), other = SideOf(target);
    if (own == Side::None || other == Side::None) return false;
    // For casttarget_enemylive the sides must differ, and for any other value they must be the
    // same. So a player's aura on a pet gives false for enemylive and true otherwise.
    return (nCastTarget == enumCastTarget::casttarget_enemylive) != (own == other);
}

bool IsTargetCanPK(const CBiology* target, PKMode mode, bool isOfOwnFamily) {
    constexpr int kOfPeace = 9;
    if (!target || target->IsDied() || target->GetCampId() == kOfPeace) return false;
    // Monsters are settled here without a look at the mode: all may be attacked except traps,
    // boxes and block items.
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
    const auto* player = dynamic_cast<const CPlayer*>(target);
    // A player who is himself in PKMODE_NEW can't be attacked, whatever the attacker's mode is.
    const bool isNew = player && PKMode{player->PropertyPublic().nPKMode} == PKMode::PKMODE_NEW;
    if (!target->IsPlayer() || isNew) return false;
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

// Each class has a block of ids from its base, and the second kind begins at twice the base.
// Monster 7 gets 10007, or 20007 as an entity. Numbers must stay below the base of their class:
// player 1000 would get 2000, the same id as player entity 0.
std::int64_t CreateOnlyID(tEntity_Class kind, bool entity, std::int64_t number) {
    const std::int64_t first = kind == tEntity_Class::tEntity_Class_Player    ? 1000
                               : kind == tEntity_Class::tEntity_Class_Monster ? 10'000
                               : kind == tEntity_Class::tEntity_Class_Pet     ? 100'000
                                                                              : 0;
    return first == 0 ? 0 : number + (entity ? 2 * first : first);
}

std::int32_t GetCampPosIndex(std::int32_t campFlag, std::uint16_t heroIndex) {
    constexpr std::int32_t kStar = 5, kHexagram = 6;
    // An unknown formation or a hero beyond its size gets 0. That is also a real place, so the
    // result doesn't tell a refusal apart.
    if ((campFlag != kStar && campFlag != kHexagram) || heroIndex >= campFlag) return 0;
    // The heroes are shifted by two places, and no two share one. In the star, heroes 0 to 4 get
    // 2, 3, 4, 0 and 1.
    return (heroIndex + 2) % campFlag;
}

SummonPlace CalcNewPosAndRotate(const CBiology& caller, int index, int count, float fRadius, int nPosFlag,
                                Random& random) {
    const Vec2 here = caller.GetPlace();
    const float view = caller.Walk().Heading();
    // The count is a divisor below, so it must not be 0.
    count = std::max(count, 1);
    if (nPosFlag == 0) {
        const float turn = random.Float(0, 360);
        return {MathEx::GetPointInCircle(here, random.Float(0, fRadius), view + turn), turn};
    }
    const bool isCircle = nPosFlag <= 2;
    // The circle is divided in whole degrees, counted from the caller's view. Of 4 monsters number
    // 1 stands at 90 degrees and number 4 at 360, straight ahead.
    const auto turn = static_cast<float>(isCircle ? index * (360 / count) : nPosFlag == 4 ? 180 : 0);
    Vec2 place = MathEx::GetPointInCircle(here, fRadius, view + turn);
    // The row starts from the place before or behind the caller. With a radius of 6 and a count of
    // 4, number 2 stands 1.5 metres to the left of it and number 4 stands 3 metres.
    if (!isCircle && index % 2 == 0)
        place = MathEx::GetPointInCircle(
            place, fRadius / static_cast<float>(count) * static_cast<float>(index / 2), view - 90);
    const Vec2 way = place - here;
    const bool looksAway = nPosFlag == 1 || nPosFlag == 3;
    // With a radius of 0 the place is the caller's own and there is no way to take a heading from,
    // so the caller's view is used.
    return {place, looksAway && way != Vec2(0) ? MathEx::HeadingOf(way) : view};
}

bool FindRandomPos(Vec2& position, float depth, Random& random) {
    // The position is changed even if the answer is false, so another try goes on from the new
    // place. A depth of 2 moves it 1 to 3 metres on each axis.
    position += Vec2(random.Float(0.5f, 1.5f), random.Float(0.5f, 1.5f)) * depth;
    return !SceneManager::GetInstance()->IsBlock(position);
}

std::vector<Vec2> GenRandomPointInCircle(float radius, int count, Random& random) {
    std::vector<Vec2> points;
    // A count of 0 or less would spoil the division; the loop then doesn't run and the list is
    // empty.
    const float part = 360.0f / static_cast<float>(std::max(count, 1));
    for (int i = 0; i < count; ++i) {
        // With 4 points each part has 90 degrees, so the third lies between 180 and 270. With a
        // radius of 5 its distance is 0.5 to 5.
        const float angle = part * (static_cast<float>(i) + random.Float(0, 1));
        points.push_back(MathEx::GetPointInCircle({0, 0}, random.Float(0.1f * radius, radius), angle));
    }
    return points;
}
