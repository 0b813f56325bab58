#pragma once
#include <optional>
#include <vector>

#include "Brisol/world/GameSkillMgr.h"
#include "Brisol/world/SkillCastInfo.h"

class CBiology;
class CMainRolePlayer;
struct CClientSkillPair;
struct CPlayerConfigPair;
struct SCharSkill;

/// How the local player strikes in the world: the blow is seen at once, and the server tells what it does.
///     player.Body()->Targets().SetTarget(wolf);
///     player.Body()->Skills().TryUseSkill(1601);
class SkillUse {
public:
    /// Tells GameSkillMgr the skills that every character has.
    explicit SkillUse(CMainRolePlayer& player);
    SkillUse(const SkillUse&) = delete;

    GameSkillMgr& Learned() { return m_learned; }
    /// The cast that goes on, or null.
    SkillCastInfo* Cast() { return m_cast ? &*m_cast : nullptr; }

    /// A skill that the player has chosen. It cuts a normal attack short and follows any other blow; one that
    /// takes time to prepare lets the player walk on meanwhile. Without a target it looks for the nearest
    /// enemy. False when it can't be used now.
    bool TryUseSkill(std::uint32_t uSkillID);
    /// Whether it can: learned, rested, open to the player's level, and no status forbids it.
    bool CurSkillCanOpertor(std::uint32_t uSkillID) const;
    /// Takes a cast over if that is so, and if it isn't struck already: see PushSkill.
    bool SkillCanCast(SkillCastInfo cast);
    /// It begins, or it follows the present one. A normal attack waits for no other blow.
    void PushSkill(SkillCastInfo cast);
    /// Takes the one that waits, if there is one.
    std::optional<SkillCastInfo> PopSkill() { return std::exchange(m_NextSkillCastInfo, std::nullopt); }
    /// The player is in control, and no skill that he has chosen goes on.
    bool UpdateSkillAvailable() const;
    /// The server teaches him one more; it can be used at once.
    bool AddSkill(const SCharSkill& skill);
    void DelSkill(std::uint32_t ustSkillID);
    bool IsSkillColdDownById(std::uint32_t uSkillID) const {
        return m_learned.GetSkillLeftCDTime(uSkillID) <= 0;
    }
    /// A normal attack: the first one of their chain, or, during one, the next one, with which it goes on. It
    /// never waits for another blow.
    bool SetNormalAttackParam();
    /// A Shaolin monk rushes at an enemy and strikes it with the skill that is meant for that, whose range is
    /// also how far he rushes. False when he can't.
    bool CheckAndCastAssaultSkill(const CBiology& target);
    /// The one that follows in that chain; the first one after its end and for other skills. 0 without any.
    std::uint32_t GetDefualtAttackSkillIDByPlayerConfigID(std::uint32_t nCurSkillID) const;
    /// What the automatic battle uses in turn: all but the normal attacks. 0 while none can be used.
    std::uint32_t GetAutoBattleSkillIdByCanUseSkillList();
    /// Metres from which the skill reaches a target.
    static float GetCasterRange(std::uint32_t uSkillID);
    /// The same for the next normal attack.
    float NormalRange() const { return GetCasterRange(GetDefualtAttackSkillIDByPlayerConfigID(0)); }

    /// The strongest one of the character. 0 without any, and while the player is another being.
    std::uint32_t GetUltraSkill() const;

    // The skills that the player has at hand, one place beside the other.

    void UpdateMainRoleActiveSkill(std::vector<std::uint32_t> skills) {
        m_lstMainRoleActiveSkills = std::move(skills);
    }
    /// -1 for a skill that isn't among them.
    std::int32_t GetActiveSkillIndex(std::uint32_t uSkillID) const;
    /// GameSkillMgr::kNoSkill for a place that isn't there.
    std::uint32_t GetActiveSkillId(std::int32_t nSkillIndex) const;
    /// Those that are open to the player's level.
    std::vector<std::uint32_t> getActiveSkills_UnLock() const;
    /// A better one takes the place of the old one.
    void OnUpgreadeSkill(std::uint32_t uNewSkillID, std::uint32_t uOldSkillID);

    /// A blow is being struck or waits.
    bool IsLockedAttack() const { return m_cast || m_NextSkillCastInfo; }
    /// Forgets both.
    void ClearMasterCastSkill();
    /// Of a skill that the player has; one hears it.
    void OnSkillLevelUp(std::int32_t stSkillLevel, std::uint16_t ustSkillID);
    void Update();
    /// The player has rolled: only now the roll has to rest.
    void OnDodged();

private:
    bool IsLocked(std::uint32_t uSkillID) const;
    bool IsNormalAttack(std::uint32_t uSkillID) const;
    static bool IsRoll(std::uint32_t uSkillID);
    /// Begins the present one.
    bool DoBattle();
    /// Once it is prepared.
    void Strike();
    void StrikeWith(std::uint32_t uSkillID);
    /// The normal attack has gone on.
    void RestoreComboeBattle();
    /// The present one is over; what waits follows.
    void RestoreBattling();
    void FindTarget(const CClientSkillPair& row);
    /// The chosen one first, then all whom the skill strikes besides.
    std::vector<CBiology*> FillTargets();
    void SendSkill(const SkillElement& skill, const std::vector<CBiology*>& targets) const;

    CMainRolePlayer& m_player;
    GameSkillMgr& m_learned;
    std::vector<std::uint32_t> m_lstMainRoleActiveSkills;
    std::optional<SkillCastInfo>& m_cast;  // none between two blows
    std::optional<SkillCastInfo> m_NextSkillCastInfo;
    bool m_isStruck = false;    // the present one
    std::int32_t m_comboe = 0;  // how many more have followed in it
    std::uint32_t m_lastNormal = 0, m_lastAutomatic = 0;
};
