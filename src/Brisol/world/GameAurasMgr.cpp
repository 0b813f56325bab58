/*
 * Keeps one entry for each pair of owner and aura, with the ids of those who are under it.
 * AddElement makes entries; DelElement ends them, and so does the periodic look when the owner is
 * dead or gone. Check compares the old ids with who is in reach now. AddTarget gives a newcomer
 * his effect and attributes, and Leave takes them back unless the same aura of another owner still
 * holds him.
 */
#include "Brisol/world/GameAurasMgr.h"

#include "Brisol/tables/BuffTables.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"

namespace {

/// Whether it acts on the target where that stands.
bool Reaches(const CBiology& owner, const CFightAuras::CAuras3& auras, const CBiology& target) {
    const TargetArea area{.fCircleRadius = auras.m_fCircleRadius,
                          .fAngle = auras.m_fAngle,
                          .fRectWidth = auras.m_fRectWidth,
                          .fRectHeight = auras.m_fRectHeight,
                          .fCastDistance = auras.m_fCastRange};
    // The owner is not his own target. The area is laid at his place and turned by his heading, so
    // turning on the spot can change who is covered.
    return &target != &owner && target.m_bInSight && !target.IsDied() &&
           IsTargetCanApplyAuras(owner, target, auras.m_eCastTargetType) &&
           area.Covers(target.GetPlace() - owner.GetPlace(), owner.Walk().Heading());
}

}  // namespace

GameAurasMgr* GameAurasMgr::GetInstance() {
    static GameAurasMgr* s_instance = new GameAurasMgr;
    return s_instance;
}

// The row must exist, which AddElement checks beforehand. The row of level 1 serves whatever level
// is asked for. The effect is scaled in width and depth but not in height: a radius of twice
// EffectScalRate gives {2, 1, 2}, and a row without a radius gives 1.
GameAurasMgr::AurasElement GameAurasMgr::Make(CBiology& owner, std::uint16_t shAurasId,
                                              std::uint16_t shAurasLevel) {
    const CAurasPair& row = *CAurasTable::Instance()->GetAuras(shAurasId, 1);
    const float size = row.m_fCircleRadius > 0 ? row.m_fCircleRadius / GlobleConfig::EffectScalRate : 1;
    const auto effect = static_cast<std::uint32_t>(std::max(row.m_nEffectID, 0));
    return {.owner = &owner,
            .auras = {.m_fCircleRadius = row.m_fCircleRadius,
                      .m_fAngle = row.m_fAngle,
                      .m_fRectWidth = row.m_fRectWidth,
                      .m_fRectHeight = row.m_fRectHeight,
                      .m_fCastRange = row.m_fCastDistance,
                      .m_nID = shAurasId,
                      .m_nLevel = shAurasLevel,
                      .m_eCastTargetType = row.m_eCastTargetType},
            .targetEffect = row.m_nTargetEffectID,
            .effect = effect == 0
                          ? 0
                          : GameEffectMgr::CreateBindEffect(effect, owner.GetFigure(), 0, {size, 1, size})};
}

bool GameAurasMgr::AddElement(CBiology& owner, std::uint16_t shAurasId, std::uint16_t shAurasLevel) {
    if (!CAurasTable::Instance()->GetAuras(shAurasId, 1)) return false;
    const auto [place, isNew] = m_mapAuras.try_emplace({owner.GetUid(), shAurasId});
    AurasElement& element = place->second;
    // With level 3 running, a request for 2 changes nothing and still answers true, while one for
    // 4 goes on below. An entry whose owner is gone is replaced whatever its level.
    if (!isNew && element.owner && element.auras.m_nLevel >= shAurasLevel) return true;
    // Does nothing for a new entry, which has no targets and effect 0. For an old one it must come
    // before the assignment, which would lose the handle and the ids still to be released.
    End(element);
    element = Make(owner, shAurasId, shAurasLevel);
    Check(element);
    return true;
}

bool GameAurasMgr::DelElement(const CBiology& owner, std::uint16_t shAurasId) {
    const auto found = m_mapAuras.find({owner.GetUid(), shAurasId});
    if (found == m_mapAuras.end()) return false;
    End(found->second);
    m_mapAuras.erase(found);
    return true;
}

bool GameAurasMgr::InTargets(const CBiology& owner, std::uint16_t shAurasId, const CBiology& target) const {
    const auto found = m_mapAuras.find({owner.GetUid(), shAurasId});
    return found != m_mapAuras.end() && found->second.targets.contains(target.GetUid());
}

void GameAurasMgr::SingletonAfterUpdate(const FrameTime& time) {
    if ((m_fUpdateCheckTime += time.delta) < GlobleConfig::Delay_check_auras_time) return;
    m_fUpdateCheckTime = 0;
    for (auto it = m_mapAuras.begin(); it != m_mapAuras.end();) {
        AurasElement& element = it->second;
        if (element.owner && !element.owner->IsDied()) {
            Check(element);
            ++it;
        } else {
            End(element);
            it = m_mapAuras.erase(it);
        }
    }
}

// Only adds. Who has moved out of reach stays a target until the next periodic Check.
void GameAurasMgr::CheckTargetsByMove(CBiology& creature) {
    for (auto& [key, element] : m_mapAuras)
        if (element.owner && !element.targets.contains(creature.GetUid()) &&
            Reaches(*element.owner, element.auras, creature))
            AddTarget(element, creature);
}

void GameAurasMgr::AddTarget(AurasElement& element, CBiology& target) {
    element.targets.insert(target.GetUid());
    target.AddAurasEffect(element.auras.m_nID, element.targetEffect);
    if (Fighter* fighter = target.GetFighter())
        fighter->AddAuras(element.auras.m_nID, element.auras.m_nLevel);
}

void GameAurasMgr::Check(AurasElement& element) {
    // With 1 and 2 before and 2 and 3 in reach now, 2 moves over without passing AddTarget again,
    // 3 is added, and 1 remains in the old set and leaves.
    std::set<std::int64_t> before = std::exchange(element.targets, {});
    for (const auto& target : Creatures::Instance()->All()) {
        if (!Reaches(*element.owner, element.auras, *target)) continue;
        if (auto known = before.extract(target->GetUid()))
            element.targets.insert(std::move(known));
        else
            AddTarget(element, *target);
    }
    for (const std::int64_t id : before) Leave(id, element);
}

// The id must already be out of the element's own set. Otherwise the loop would find this very
// element and nothing would be taken back.
void GameAurasMgr::Leave(std::int64_t target, const AurasElement& element) const {
    for (const auto& [key, other] : m_mapAuras)
        if (other.auras.m_nID == element.auras.m_nID && other.targets.contains(target))
            return;  // a second one is near
    CBiology* creature = Creatures::Instance()->FindBiology(target);
    if (!creature) return;
    creature->DelAurasEffect(element.auras.m_nID);
    if (Fighter* fighter = creature->GetFighter()) fighter->DelAuras(element.auras.m_nID);
}

void GameAurasMgr::End(AurasElement& element) {
    GameEffectMgr::DeleteEffect(element.effect);
    for (const std::int64_t id : std::exchange(element.targets, {})) Leave(id, element);
}
