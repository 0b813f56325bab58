#pragma once
#include <cstdint>
#include <vector>

#include "platform/Math.h"

class CBiology;
class Random;
class SkillCastInfo;
struct CClientSkillPair;
struct CPartDamge;
enum class PKMode : std::int32_t;
enum class enumCastTarget : std::int32_t;
enum class tEntity_Class : std::int32_t;

// Whom a skill or an aura reaches. Distances are metres on the ground, angles degrees.

enum class ECheckAurasType { eCAT_Circle, eCAT_FanShape, eCAT_Rect, eCAT_Max };

/// The ground that a skill or an aura covers, as its tables describe it.
struct TargetArea {
    float fCircleRadius = 0;
    float fAngle = 0;                       // of the fan in front; 0 or 360: all around
    bool bBack = false;                     // the fan begins in front and opens to the right
    float fRectWidth = 0, fRectHeight = 0;  // across and along the view, where there is no radius
    float fCastDistance = 0;                // to the middle of the rectangle

    /// What a cast hits around its caster, or around each of those it is aimed at. Nothing for a cast that
    /// only hits those.
    static TargetArea Of(const CPartDamge& damage);

    /// eCAT_Max covers nothing.
    ECheckAurasType GetCheckAurasDistanceType() const;
    /// `offset`: from the middle of who casts, who looks along `heading`, to somebody of that radius. A
    /// circle is as much larger.
    bool Covers(Vec2 offset, float heading, float fInteractiveRadius = 0) const;
};

/// What a hit point of a skill strikes. Without a word about it: around those it is aimed at.
CPartDamge PartDamgeOf(const CClientSkillPair& skill, std::size_t nHitPointIndex = 0);
/// Then it strikes around places, see SkillCastInfo::vlstMultiPos.
bool IsAimedAtPlaces(const CPartDamge& damage);

// All others in an area that take part in fights. Each query adds to the list, so that one list holds what
// several have found.

void GetInCircleBiology(std::vector<CBiology*>& lstBiology, Vec2 place, float fRadius);
void GetNearestBiologys(std::vector<CBiology*>& lstBiology, const CBiology& source, const TargetArea& area);
/// The nearest first.
std::vector<CBiology*> GetNearestBiologys(const CBiology& source, const TargetArea& area);
/// Somebody who may be struck, and how far he is, as the square of metres.
struct CBiologyCanBlance {
    float m_fCanBlanceDistance = 9999;
    CBiology* m_pBiology = nullptr;
};
void SortByDistance(std::vector<CBiology*>& targets, const CBiology& from);

// The nearest one of the list, after the query has filled it; null for nobody.

CBiology* GetNearestBiologyInFanShape(std::vector<CBiology*>& lstBiology, const CBiology& source,
                                      float fRadius, float fAngle);
CBiology* GetNearestBiologyInCircle(std::vector<CBiology*>& lstBiology, const CBiology& source,
                                    float fRadius);
CBiology* GetNearestBiologyInRect(std::vector<CBiology*>& lstBiology, const CBiology& source, float fWidth,
                                  float fHeight, float fDistance);
/// The nearest monster whose middle is nearer than that, or null.
CBiology* GetNearestBiology(const CBiology& source, float radius);

/// Adds whom a hit point of the cast strikes besides: those whom the caster may strike, the nearest first, up
/// to the limit of the skill. False, and no change, for an unknown skill.
bool GetSkillBalanceBiology(std::vector<CBiology*>& lstBiology, const CBiology& caster,
                            const SkillCastInfo& cast, std::size_t nHitPointIndex = 0);
/// Whether such a skill exists: by the client's own table without a server, else by the items. Each answers
/// for all levels. A line in the log says when not, with the level that was meant.
bool HasSkillInfo(std::uint32_t uSkillID, std::uint32_t uSkillLevel = 0);
/// Whether the attacker's skills harm the target.
bool IsTargetCanCalcDamge(const CBiology* attacker, const CBiology* target);
/// Whether the owner's aura acts on the target.
bool IsTargetCanApplyAuras(const CBiology& owner, const CBiology& target, enumCastTarget nCastTarget);
/// Leaves those targets that are nearest to the caster, up to the limit of its skill.
void CheckBySkillMaxTargetNum(std::vector<CBiology*>& targets, const CBiology& caster, std::size_t limit);

/// Whether the player may attack somebody. Other players are a matter of the mode and of their family.
bool IsTargetCanPK(const CBiology* target, PKMode mode, bool isOfOwnFamily);

/// The id of a creature by its number among those of its class; a second kind of each has ids of its own. 0
/// for classes that have none.
std::int64_t CreateOnlyID(tEntity_Class kind, bool entity, std::int64_t number);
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
/// Half to one and a half of the depth farther on both axes. False where one can't stand.
bool FindRandomPos(Vec2& position, float depth, Random& random);
/// So many places around a middle, one in each equal part of the circle and none too near to it.
std::vector<Vec2> GenRandomPointInCircle(float radius, int count, Random& random);
