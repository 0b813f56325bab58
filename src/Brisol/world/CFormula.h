#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "Brisol/combat/NormalAttackBuffer.h"
#include "platform/Random.h"

class CBiology;
class CItemStatus;
class SkillCastInfo;
struct CcharmodulusPair;
struct SAttTargetResult;

/// What a blow does, as this client works it out by itself. The server has the last word: these numbers make
/// enemies, but nobody's health follows them unless the game runs without a server.
class CFormula {
public:
    enum ConstValue { MAX_TARGET = 16 };
    enum eAttackHand { e_Rhand, e_Lhand, e_Max };
    enum eFightFlag { e_Exact, e_Attack, e_BeAttack, e_PowerMax };
    /// Whom Profession means; targets by their places, from 0.
    enum EnWhich_Char { enWhich_Attacker = -1, enWhich_StatusTarget = -2, enWhich_StatusSrc = -3 };
    enum EnumRestoreType { ERT_HP, ERT_MP };

    explicit CFormula(Random& random = Random::Shared()) : m_random(random) {}

    /// All that a blow or a spell does to one side.
    struct SResult {
        static constexpr std::size_t kPlaces = 12;  // of what one wears
        std::int16_t m_stBalanceType = 0;
        std::int16_t m_ustMeAddStatusID = 0, m_ustMeAddStatusLevel = 0;  // statuses that come of it
        std::int16_t m_ustDstAddStatusID = 0, m_ustDstAddStatusLevel = 0;
        std::array<std::int16_t, kPlaces> m_ustMeAddStatusIDFrmArmour{}, m_ustMeAddStatusLevelFrmArmour{};
        std::array<std::int16_t, kPlaces> m_ustDstAddStatusIDFrmWeapon{}, m_ustDstAddStatusLevelFrmWeapon{};
        std::uint32_t m_dwSubComboStatus = 0;  // places of statuses that the target loses, a bit each
        std::array<std::uint32_t, 5> m_dwClearStatus{};  // and statuses by id
        bool m_bMiss = false;
        std::int32_t m_iHPRestore = 0, m_iMPRestore = 0;
        std::int32_t m_iPhysicalDamage = 0, m_iMagicDamage = 0;
        bool m_bRelive = false, m_bCriticalHit = false, m_bFailed = false;
        std::int32_t m_nAddextrahp = 0, m_nDamageMp = 0;
        std::int16_t m_stBackStrikeAddMeStatus = 0, m_stBackStrikeAddMeStatusLevel = 0;
        std::int16_t m_stBackStrikeAddDstStatus = 0, m_stBackStrikeAddDstStatusLevel = 0;
        bool m_bWard = false, m_bResist = false;
        std::uint16_t m_shImmunity = 6;  // 0: against blows, 1: against magic
    };

    // One cast in the world. Its targets bear the attacker a grudge. Of those whose health the server has
    // told to be 0 it hears that they are dead.

    /// Adds what it does to the cast's results; nobody feels it yet. Of more than 16 targets the rest is left
    /// out, and so is who doesn't fight.
    void OnceCalcByLocalVersion(const std::vector<CBiology*>& targets, CBiology& attacker,
                                SkillCastInfo& cast);
    void OnceCalcByLocalVersion_SingleTarget(CBiology& target, CBiology& attacker, SkillCastInfo& cast) {
        OnceCalcByLocalVersion({&target}, attacker, cast);
    }

    // The steps of that.

    void Reset();
    void ResetTarget();
    void SetAttacker(CBiology* attacker);
    void AddTarget(CBiology* target);
    void FastTarget(const std::vector<CBiology*>& targets);
    /// False for an unknown skill.
    bool SetSkill(std::uint32_t skill);
    bool IsAttackable() const { return m_pAttacker && !m_pTarget.empty(); }
    std::size_t GetTargetNum() const { return m_pTarget.size(); }
    /// Null for a place that isn't there.
    CBiology* GetTarget(std::size_t n) const { return n < m_pTarget.size() ? m_pTarget[n] : nullptr; }
    const SResult* GetTargetLastResult(std::size_t n) const {
        return n < MAX_TARGET ? &m_TargetLastResult[n] : nullptr;
    }
    const SResult* GetSrcLastResult(std::size_t n) const {
        return n < MAX_TARGET ? &m_SrcLastResult[n] : nullptr;
    }
    /// A normal blow hits by chance, and strikes with the attacker's force. Any other only hits at the
    /// luckiest roll, and does nothing by itself.
    void BalanceAttack(bool bNormalAttack = true);
    void ApplyToAttTargetResult(SkillCastInfo& cast, std::int32_t nSkillEnmity);

    // What results do to somebody. His health follows without a server only; `record` tells everybody, and
    // `bChanged` becomes true when there is something to tell.

    /// False for the dead, and with a server.
    static bool Restore(EnumRestoreType type, CBiology& creature, std::int32_t amount);
    static void ApplyHPRestore(CBiology& creature, const SResult& result, SAttTargetResult& record,
                               bool& bChanged);
    static void ApplyMPRestore(CBiology& creature, const SResult& result, SAttTargetResult& record,
                               bool& bChanged);
    /// The blow itself counts when the record is shown.
    static void ApplyPhysicDamage(CBiology& creature, const SResult& result, SAttTargetResult& record,
                                  bool& bChanged, std::int32_t& nTotalDamage);
    static void ApplyMagicDamage(CBiology& creature, const SResult& result, SAttTargetResult& record,
                                 bool& bChanged, std::int32_t& nTotalDamage);
    /// All of that, and the statuses that the target loses. False when nothing has changed.
    static bool ApplyStatusResult(CBiology& target, CBiology* attacker, const SResult& result,
                                  SAttTargetResult& record);

    // A duel, where attack stands against defence.

    struct SATResult {
        std::int32_t stTagNum = 0;  // damage
        std::int32_t stSrcNum = 0;
        std::int32_t stElementNum = 0;  // damage by the attacker's element besides
        std::int16_t ucStatus = 0;      // flags of EFIGHTFLAG
        std::int32_t nTagHp = 0;        // what the target has left
        std::int32_t nSrcHp = 0;
        std::int32_t nTagMp = 0, nSrcMp = 0;
    };
    /// With the attacker's element, of which frost does no damage of its own. A blow in return is never
    /// critical.
    SATResult CalcAttack(CBiology& attacker, CBiology& target, bool bCounter);
    /// The target has as much health as that left, unless it was missed.
    static void ApplyResult(CBiology& target, const SATResult& result);

    // What a status does by itself while it lasts.

    void SetStatusTarget(CBiology* target) { m_pStatusTarget = target; }
    void SetStatusSrc(CBiology* source) { m_pStatusSrc = source; }
    void SetStatusInfo(std::int16_t id, std::int16_t level);
    /// Begins with its results. False for an unknown status, and without a target.
    bool BalanceStatusDamage();
    const SResult& GetTargetStatusResult() const { return m_TargetStatusResult; }
    const SResult& GetSrcStatusResult() const { return m_SrcStatusResult; }
    std::int32_t GetBurnMp() const { return m_nBurnMpSumDamage; }

    /// A blow that does so little can't be worked out: without an attacker or a skill.
    bool CalcDamageTooSmall(const SResult* result) const { return !result || !m_pAttacker || m_skill == 0; }
    bool CanCalcBySkillApply(const CBiology* target) const { return target && m_pAttacker && m_skill != 0; }
    /// Players, monsters and pets fight.
    static bool CanCalcByCharObject(const CBiology& creature);
    /// An enumQvProfession; QvPro_Max for nobody, and for who has none.
    std::int32_t Profession(std::int32_t which) const;

private:
    std::int32_t Roll() { return m_random.Int(0, 10'000); }
    void BalanceMiss(std::size_t n, const CcharmodulusPair* row, bool bNormalAttack);
    void BalanceDamage(std::size_t n, const CcharmodulusPair* row, bool bNormalAttack);
    std::int32_t CalcPhysicalDamage_Qv(std::size_t n, const CcharmodulusPair* row, bool bNormalAttack) const;
    void TryCriticalDamage_Qv(SResult& result);
    static void AbsorbDamage(SResult& result, CBiology& target);
    /// What falls back on the attacker, and what he gains.
    void BalanceOtherDamage(SResult& result, SResult& source, CBiology& target) const;
    void ApplySingleTargetResult(std::size_t n, SkillCastInfo& cast) const;
    void ApplySingleSrcResult(std::size_t n, SkillCastInfo& cast) const;

    Random& m_random;
    CBiology* m_pAttacker = nullptr;
    std::uint32_t m_skill = 0;
    std::vector<CBiology*> m_pTarget;
    std::array<SResult, MAX_TARGET> m_TargetLastResult{}, m_SrcLastResult{};
    CBiology *m_pStatusTarget = nullptr, *m_pStatusSrc = nullptr;
    std::int16_t m_ustTargetStatusID = 0, m_ustTargetStatusLevel = 0;
    const CItemStatus* m_pStatus = nullptr;
    std::int32_t m_nBurnMpSumDamage = 0;
    SResult m_TargetStatusResult, m_SrcStatusResult;
};
