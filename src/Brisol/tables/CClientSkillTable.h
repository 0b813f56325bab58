#pragma once
#include <unordered_map>

#include "ImitatorLib/HitPointFeedbackParam.h"
#include "PellorEngine/Table.h"

enum class SkillType : std::int32_t { eST_Unknown, eST_ActiveSkill, eST_PassiveSkill };

enum class CastCostType : std::int32_t {
    eCT_NULL,
    eCT_HP,
    eCT_MP,
    eCT_AP,
    eCT_Material,
    eCT_Special,
};

enum class SkillTargetType : std::int32_t { eSTT_Unknown, eSTT_Bind, eSTT_Self };

enum class SkillAttackType : std::int32_t {
    eST_Unknown,
    eST_BindAttack,
    eST_WorldAttack,
    eST_BulletAttack,  // its bullets strike the targets, not its hit points
    eST_Bomb,
};

enum class SkillAttackRangeType : std::int32_t {
    eSART_Unknow,
    eSART_Point,
    eSART_Line,
    eSART_Sector,
    eSART_Circle,
};

// Kinds that the file holds as numbers.
enum class eClientSkill_costType : std::int32_t {
    ecostType_None,
    ecostType_2,
    ecostType_3,
    ecostType_0,
    ecostType_Max,
};
inline constexpr EnumText kClientSkill_costType[] = {{""}};
enum class eClientSkill_attackType : std::int32_t {
    eattackType_None,
    eattackType_1,
    eattackType_2,
    eattackType_3,
    eattackType_0,
    eattackType_Max,
};
inline constexpr EnumText kClientSkill_attackType[] = {{""}};
enum class eClientSkill_miagcType : std::int32_t {
    emiagcType_None,
    emiagcType_1,
    emiagcType_4,
    emiagcType_2,
    emiagcType_3,
    emiagcType_0,
    emiagcType_Max,
};
inline constexpr EnumText kClientSkill_miagcType[] = {{""}};

struct SkillStudyMaterial {
    std::uint32_t uMaterialID = 0;
    std::int32_t uCount = 0;
};

struct CurvePoint {
    float m_fTime = 0;
    float m_fValue = 0;
};
using SkillCurvePoints = std::vector<CurvePoint>;
/// Straight from point to point; the first and the last value hold before and after them. 0 without points.
float ValueAt(const SkillCurvePoints& curve, float time);

/// A step of the attack: its clip, what the caster shows and what each hit point does to the targets.
struct HitPointFeedback {
    std::string m_strClipName;
    std::int32_t m_iCastEffectID = -1;
    std::string m_strPlayEffectEventName;  // the animation event that starts the caster's effect
    float m_fMoveSpeed = 0.2f;
    float m_fTimeEffectCastToMove = 1;
    std::vector<HitPointFeedbackParam> m_ListFeedbackParam;

    /// Appends the events of its hit points.
    void GetEventNameList(std::vector<std::string>& names) const;
};

/// How a skill looks and when things happen in it. Begin times count from the start of the skill, in seconds.
struct CClientSkillPair {
    std::uint32_t m_uid = 0;
    std::uint32_t m_utype = 0;
    std::string m_strname;
    std::string m_strnameES;
    std::uint32_t m_ulevel = 0;
    std::uint32_t m_ucostType = 0;  // a CastCostType
    std::uint32_t m_ucost = 0;
    std::uint32_t m_utargetTpye = 0;
    std::uint32_t m_uattackType = 0;  // a SkillAttackType
    std::uint32_t m_umiagcType = 0;
    std::uint32_t m_uattackDistance = 0;
    std::uint32_t m_uattackRange = 0;
    std::uint32_t m_utargetCount = 0;
    std::uint32_t m_uguideTime = 0;  // 0: the skill isn't channelled
    std::uint32_t m_ucastTime = 0;
    std::string m_strhitTime;  // milliseconds
    bool m_bcanBreakguideTime = false;
    bool m_bcanBreakhitTime = false;
    std::uint32_t m_ucoolTime = 0;
    std::string m_strattackBuff;
    std::uint32_t m_ustudyLevel = 0;
    std::uint32_t m_ustudyCost = 0;
    std::string m_strstudyMat;
    std::string m_strpreSkill;
    std::uint32_t m_uflySpeed = 0;
    std::uint32_t m_uguideEffect = 0;
    float m_fguideEffectBeginTime = 0;
    float m_fguideEffectDuration = 0;
    float m_fcastEffect = 0;  // an effect id
    float m_fcastEffectBeginTime = 0;
    float m_fcastEffectDuration = 0;
    std::uint32_t m_uflyEffect = 0;
    std::uint32_t m_ubeattackEffect = 0;
    float m_fbeattackEffectBeginTime = 0;
    float m_fbeattackEffectDuration = 0;
    std::string m_strguideAction;
    float m_fguideActionBeginTime = 0;
    float m_fguideActionDuration = 0;
    std::string m_strcastAction;
    float m_fcastActionBeginTime = 0;
    float m_fcastActionDuration = 0;
    std::string m_strbeattackAction;
    float m_fbeattackActionBeginTime = 0;
    float m_fbeattackActionDuration = 0;
    std::uint32_t m_ucameraEffect = 0;
    std::string m_strskillIcon;
    std::string m_strskillIntro;
    std::string m_strskillIntroES;
    std::uint32_t m_uoriginalID = 0;
    std::uint32_t m_uShortcutkeyposition = 0;
    std::uint32_t m_unextskills = 0;
    std::string m_strmapLimit;
    std::string m_strEndAttackAction;
    float m_fEndAttackBeginTime = 0;
    float m_fEndAttackHoldTime = 0;
    std::uint32_t m_uAttackActionLoopCount = 0;  // from 2 on the steps of the attack repeat
    std::int32_t m_nComboeSkillID = 0;
    float m_fComboeBeginTime = 0;
    float m_fComboeHoldTime = 0;
    std::string m_strHitPointFeedback0;
    std::string m_strHitPointFeedback1;
    std::string m_strHitPointFeedback2;
    std::string m_strHitPointFeedback3;
    std::string m_strHitPointFeedback4;
    std::uint32_t m_uCastRangeEffectID = 0;
    std::string m_strBodyScaleChange;
    std::string m_strEffectFlySpeedCurvePoint;
    std::string m_strFingerName;  // the gesture that triggers it
    SkillType eSkillType = SkillType::eST_Unknown;
    CastCostType eCastCostType = CastCostType::eCT_NULL;
    SkillTargetType eTargetType = SkillTargetType::eSTT_Unknown;
    SkillAttackType eAttackType = SkillAttackType::eST_Unknown;
    eClientSkill_miagcType eMiagcType = eClientSkill_miagcType::emiagcType_Max;
    SkillAttackRangeType eAttackRangeType = SkillAttackRangeType::eSART_Unknow;
    std::vector<float> lstHitTime;  // seconds
    std::vector<std::uint32_t> lstAttackBuff;
    std::vector<SkillStudyMaterial> lstStudyMaterial;
    std::vector<std::uint32_t> lstPreSkilll;
    std::vector<std::int32_t> hashMapLimit;
    std::vector<HitPointFeedback> m_listHitPointReAction;  // of the cells that aren't empty
    SkillCurvePoints m_BodyScaleEffect;                    // scale of the caster's body over time, if any
    bool m_bApplyCurve = false;                            // whether it is applied
    std::vector<SkillCurvePoints> m_listEffectCurvePoint;  // speed of the flying effects over time

    // The steps of the attack repeat: an index equal to their count is the first again. The first two hand
    // back the index within the count. None for a greater or negative index.

    /// The step at that index if the animation event starts its effect.
    const HitPointFeedback* FXStartFeedBackRecord(std::string_view strFuncName, std::int32_t& iIndex) const;
    bool HasActionNameRecord(std::string_view strPlayEffectEvent, std::uint32_t& iCastEffectID,
                             std::int32_t& iIndex) const;
    /// What that hit point of the step does.
    const HitPointFeedbackParam* HasHitPointFeedbackRecord(std::string_view strFuncName,
                                                           std::int32_t iIndex) const;
};

class CClientSkillTable : public Table<CClientSkillTable, CClientSkillPair> {
public:
    static constexpr std::string_view kTable = "ClientSkill";
    static inline const Column<CClientSkillPair> kColumns[] = {
        &CClientSkillPair::m_uid,
        &CClientSkillPair::m_utype,
        &CClientSkillPair::m_strname,
        &CClientSkillPair::m_strnameES,
        &CClientSkillPair::m_ulevel,
        &CClientSkillPair::m_ucostType,
        &CClientSkillPair::m_ucost,
        &CClientSkillPair::m_utargetTpye,
        &CClientSkillPair::m_uattackType,
        &CClientSkillPair::m_umiagcType,
        &CClientSkillPair::m_uattackDistance,
        &CClientSkillPair::m_uattackRange,
        &CClientSkillPair::m_utargetCount,
        &CClientSkillPair::m_uguideTime,
        &CClientSkillPair::m_ucastTime,
        &CClientSkillPair::m_strhitTime,
        &CClientSkillPair::m_bcanBreakguideTime,
        &CClientSkillPair::m_bcanBreakhitTime,
        &CClientSkillPair::m_ucoolTime,
        &CClientSkillPair::m_strattackBuff,
        &CClientSkillPair::m_ustudyLevel,
        &CClientSkillPair::m_ustudyCost,
        &CClientSkillPair::m_strstudyMat,
        &CClientSkillPair::m_strpreSkill,
        &CClientSkillPair::m_uflySpeed,
        &CClientSkillPair::m_uguideEffect,
        &CClientSkillPair::m_fguideEffectBeginTime,
        &CClientSkillPair::m_fguideEffectDuration,
        &CClientSkillPair::m_fcastEffect,
        &CClientSkillPair::m_fcastEffectBeginTime,
        &CClientSkillPair::m_fcastEffectDuration,
        &CClientSkillPair::m_uflyEffect,
        &CClientSkillPair::m_ubeattackEffect,
        &CClientSkillPair::m_fbeattackEffectBeginTime,
        &CClientSkillPair::m_fbeattackEffectDuration,
        &CClientSkillPair::m_strguideAction,
        &CClientSkillPair::m_fguideActionBeginTime,
        &CClientSkillPair::m_fguideActionDuration,
        &CClientSkillPair::m_strcastAction,
        &CClientSkillPair::m_fcastActionBeginTime,
        &CClientSkillPair::m_fcastActionDuration,
        &CClientSkillPair::m_strbeattackAction,
        &CClientSkillPair::m_fbeattackActionBeginTime,
        &CClientSkillPair::m_fbeattackActionDuration,
        &CClientSkillPair::m_ucameraEffect,
        &CClientSkillPair::m_strskillIcon,
        &CClientSkillPair::m_strskillIntro,
        &CClientSkillPair::m_strskillIntroES,
        &CClientSkillPair::m_uoriginalID,
        &CClientSkillPair::m_uShortcutkeyposition,
        &CClientSkillPair::m_unextskills,
        &CClientSkillPair::m_strmapLimit,
        &CClientSkillPair::m_strEndAttackAction,
        &CClientSkillPair::m_fEndAttackBeginTime,
        &CClientSkillPair::m_fEndAttackHoldTime,
        &CClientSkillPair::m_uAttackActionLoopCount,
        &CClientSkillPair::m_nComboeSkillID,
        &CClientSkillPair::m_fComboeBeginTime,
        &CClientSkillPair::m_fComboeHoldTime,
        &CClientSkillPair::m_strHitPointFeedback0,
        &CClientSkillPair::m_strHitPointFeedback1,
        &CClientSkillPair::m_strHitPointFeedback2,
        &CClientSkillPair::m_strHitPointFeedback3,
        &CClientSkillPair::m_strHitPointFeedback4,
        &CClientSkillPair::m_uCastRangeEffectID,
        &CClientSkillPair::m_strBodyScaleChange,
        &CClientSkillPair::m_strEffectFlySpeedCurvePoint,
        &CClientSkillPair::m_strFingerName,
    };

    const CClientSkillPair* GetClientSkillPair(std::int32_t nID) const { return Find(nID); }
    const CClientSkillPair* GetSkillInfo(std::uint32_t uSkillID) const {
        return Find(static_cast<std::int32_t>(uSkillID));
    }
    /// Whether the skill is bound to maps and that one is among them.
    bool GetSkillLimit(std::uint32_t uSkillID, std::uint32_t type) const;
    /// The skills that a gesture triggers, or none.
    const std::vector<std::uint32_t>* GetFingerSkill(const std::string& strFingerName) const;

    void LoadPair(CClientSkillPair& row);

private:
    std::unordered_map<std::string, std::vector<std::uint32_t>> m_mapFinger;
};
