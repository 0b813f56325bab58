#pragma once
#include <cstdint>
#include <vector>

#include "platform/Math.h"

class CBiology;
class Random;
struct CPartDamge;
enum class PKMode : std::int32_t;

// Whom a skill or an aura reaches. Distances are metres on the ground, angles degrees.

enum class ECheckAurasType { eCAT_Circle, eCAT_FanShape, eCAT_Rect, eCAT_Max };

/// The ground that a skill or an aura covers, as its tables describe it.
struct TargetArea {
    float fCircleRadius = 0;
    float fAngle = 0;                       // of the fan in front; 0 or 360: all around
    bool bBack = false;                     // all this lies behind
    float fRectWidth = 0, fRectHeight = 0;  // across and along the view, where there is no radius
    float fCastDistance = 0;                // to the middle of the rectangle

    /// What a cast hits around its caster, or around each of those it is aimed at. Nothing for a cast that
    /// only hits those.
    static TargetArea Of(const CPartDamge& damage);

    /// eCAT_Max covers nothing.
    ECheckAurasType GetCheckAurasDistanceType() const;
    /// `offset`: from the middle of who casts, who looks along `heading`.
    bool Covers(Vec2 offset, float heading) const;
};

/// All others in the area that live and can be seen, the nearest first.
std::vector<CBiology*> GetNearestBiologys(const CBiology& source, const TargetArea& area);
/// The nearest of them, or null.
CBiology* GetNearestBiology(const CBiology& source, float radius);
/// Leaves those targets that are nearest to the caster, up to the limit of its skill.
void CheckBySkillMaxTargetNum(std::vector<CBiology*>& targets, const CBiology& caster, std::size_t limit);

/// Whether the player may attack somebody. Other players are a matter of the mode and of their family.
bool IsTargetCanPK(const CBiology* target, PKMode mode, bool isOfOwnFamily);

/// The place in a formation (5: five-pointed star, 6: hexagram) of the squad's heroes, who count from 0.
std::int32_t GetCampPosIndex(std::int32_t campFlag, std::uint16_t heroIndex);
/// Where one of the monsters stands that come when somebody calls, and where it looks.
struct SummonPlace {
    Vec2 place{0};
    float heading = 0;
};
/// They are numbered from 1. The flag: 0 anywhere within the radius, 1 in a circle and looking outwards, 2 in
/// a circle, 3 before and 4 behind the caller; those with even numbers then stand in a row to its left.
SummonPlace CalcNewPosAndRotate(const CBiology& caller, int index, int count, float fRadius, int nPosFlag,
                                Random& random);
/// So many places around a middle, one in each equal part of the circle and none too near to it.
std::vector<Vec2> GenRandomPointInCircle(float radius, int count, Random& random);
