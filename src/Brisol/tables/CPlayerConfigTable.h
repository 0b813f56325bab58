/*
 * Holds the character table twice over: as the cells were written, and as the values that LoadPair
 * makes from them. The raw cells come first in a row and are filled through kColumns; the members
 * after them have no column and stay at their defaults until LoadPair has run. Lookups go by the
 * id of a character, and id 0 is the row that OfPlayers reads.
 */
#pragma once
#include <map>
#include <vector>

#include "PellorEngine/Table.h"

/// One of the two animation steps of character creation.
struct CCreateRole_Element {
    // The members stand in the order of the six parts of the cell, which '|' separates. A cell of
    // run|0|1.5|-1|0|0 gives the action run, held for 1.5 from the beginning, with no effect.
    std::string strActionName;
    float fBeginTime = 0;
    float fHoldTime = 0;
    // 0 is no effect; zero and negative numbers in the cell both end up here as 0.
    std::uint32_t nEffectResID = 0;
    float fBeginTime2 = 0;
    float fHoldTime2 = 0;
};

/// A playable character: model, skills, dodge and charge values.
struct CPlayerConfigPair {
    std::uint32_t m_uPlayID = 0;
    std::uint32_t m_uhead = 0;
    std::uint32_t m_ubody = 0;
    std::uint32_t m_uhandl = 0;
    std::uint32_t m_uhandr = 0;
    std::uint32_t m_uarmor = 0;
    std::uint32_t m_uBone = 0;
    float m_fnameheight = 0;
    std::string m_strshows;
    std::string m_strSex;
    std::string m_strProfessionName;
    std::string m_strProfessionNameES;
    std::string m_strProfessionIcon;
    // This cell and the other skill lists stay as text beside their parsed form, so that a bad one
    // can be logged as it was written.
    std::string m_strNormalAttackSkill;
    std::string m_strDefaultSkill;
    std::uint32_t m_uWarninngRange = 0;
    std::string m_strProfessionSkill;
    // Three numbers with 'x' between them, read into vGodPos.
    std::string m_strGodPos;
    float m_fPhotoScale = 0;
    std::uint32_t m_uUltraSkill = 0;
    std::uint32_t m_uShadowResId = 0;
    std::string m_strActorIcon;
    std::uint32_t m_udodgeSkill = 0;
    float m_fdodgeDistance = 0;
    std::string m_strequipEffect;
    std::uint32_t m_ubaseSpeed = 0;
    std::int32_t m_nreviveTime = 0;
    // Both steps share the format of CCreateRole_Element; an empty cell leaves the step without an
    // action name.
    std::string m_strCreateRole_Born;
    std::string m_strCreateRole_Attack;
    std::uint32_t m_uDirResId = 0;
    std::uint32_t m_uAssaultSkillID = 0;
    std::uint32_t m_uAssaulteMoveSpeed = 0;

    // From here on the members are made by LoadPair and must not be listed in kColumns.
    CCreateRole_Element bornElement;
    CCreateRole_Element attackElement;
    std::vector<std::uint32_t> lstNormalAttackSkills;
    std::vector<std::uint32_t> lstDefaultSkills;
    std::vector<std::uint32_t> lstProfessionSkills;
    // Effect by part, from the pairs in m_strequipEffect.
    std::map<std::uint32_t, std::uint32_t> dicEffects;
    Vec3 vGodPos{0};
};

class CPlayerConfigTable : public Table<CPlayerConfigTable, CPlayerConfigPair> {
public:
    static constexpr std::string_view kTable = "PlayerConfig";
    // The entries name members but no headings, so their order is what ties a member to its cell.
    // A new column needs its entry at the matching place.
    static inline const Column<CPlayerConfigPair> kColumns[] = {
        &CPlayerConfigPair::m_uPlayID,
        &CPlayerConfigPair::m_uhead,
        &CPlayerConfigPair::m_ubody,
        &CPlayerConfigPair::m_uhandl,
        &CPlayerConfigPair::m_uhandr,
        &CPlayerConfigPair::m_uarmor,
        &CPlayerConfigPair::m_uBone,
        &CPlayerConfigPair::m_fnameheight,
        &CPlayerConfigPair::m_strshows,
        &CPlayerConfigPair::m_strSex,
        &CPlayerConfigPair::m_strProfessionName,
        &CPlayerConfigPair::m_strProfessionNameES,
        &CPlayerConfigPair::m_strProfessionIcon,
        &CPlayerConfigPair::m_strNormalAttackSkill,
        &CPlayerConfigPair::m_strDefaultSkill,
        &CPlayerConfigPair::m_uWarninngRange,
        &CPlayerConfigPair::m_strProfessionSkill,
        &CPlayerConfigPair::m_strGodPos,
        &CPlayerConfigPair::m_fPhotoScale,
        &CPlayerConfigPair::m_uUltraSkill,
        &CPlayerConfigPair::m_uShadowResId,
        &CPlayerConfigPair::m_strActorIcon,
        &CPlayerConfigPair::m_udodgeSkill,
        &CPlayerConfigPair::m_fdodgeDistance,
        &CPlayerConfigPair::m_strequipEffect,
        &CPlayerConfigPair::m_ubaseSpeed,
        &CPlayerConfigPair::m_nreviveTime,
        &CPlayerConfigPair::m_strCreateRole_Born,
        &CPlayerConfigPair::m_strCreateRole_Attack,
        &CPlayerConfigPair::m_uDirResId,
        &CPlayerConfigPair::m_uAssaultSkillID,
        &CPlayerConfigPair::m_uAssaulteMoveSpeed,
    };

    // The key of a lookup is signed while ids are unsigned here, hence the cast; it keeps ids up
    // to 2147483647 unchanged.
    const CPlayerConfigPair* GetPlayerCSV(std::uint32_t id) const {
        return Find(static_cast<std::int32_t>(id));
    }
    /// What all players share. Null when the table lacks it.
    static const CPlayerConfigPair* OfPlayers() { return Instance()->GetPlayerCSV(0); }
    /// Whether any character has it among its normal attacks.
    bool IsNormalAttackSkill(std::uint32_t usSkillID) const;

    // Meant for a freshly read row: dicEffects keeps the entries it already has.
    void LoadPair(CPlayerConfigPair& row);
};
