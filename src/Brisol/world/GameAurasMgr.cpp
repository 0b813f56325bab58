#include "Brisol/world/GameAurasMgr.h"

#include "Brisol/tables/BuffTables.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/Targets.h"

namespace {

enum class Side { None, Players, Monsters };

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

std::uint16_t IdOf(const CAurasPair& row) {
    return static_cast<std::uint16_t>(row.m_nID);
}

std::uint32_t ShowOn(CBiology& creature, std::int32_t effect, Vec3 scale = Vec3(1)) {
    if (effect <= 0) return 0;
    return GameEffectMgr::CreateBindEffect(static_cast<std::uint32_t>(effect), creature.GetFigure(), 0,
                                           scale);
}

}  // namespace

GameAurasMgr* GameAurasMgr::GetInstance() {
    static GameAurasMgr* s_instance = new GameAurasMgr;
    return s_instance;
}

bool GameAurasMgr::AddElement(CBiology& owner, std::uint16_t shAurasId) {
    constexpr float kMadeForRadius = 10;  // metres
    const CAurasPair* row = CAurasTable::Instance()->GetAuras(shAurasId, 1);
    if (!row) return false;
    const auto [place, isNew] = m_mapAuras.try_emplace({owner.GetUid(), shAurasId}, Element{&owner, row});
    if (!isNew && place->second.owner) return true;
    End(place->second);
    const float size = row->m_fCircleRadius > 0 ? row->m_fCircleRadius / kMadeForRadius : 1;
    place->second = {&owner, row, ShowOn(owner, row->m_nEffectID, {size, 1, size})};
    Check(place->second);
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

void GameAurasMgr::Update(const FrameTime& time) {
    m_untilCheck -= time.delta;
    if (m_untilCheck > 0) return;
    m_untilCheck = 1;
    for (auto it = m_mapAuras.begin(); it != m_mapAuras.end();) {
        Element& element = it->second;
        if (element.owner && !element.owner->IsDied()) {
            Check(element);
            ++it;
        } else {
            End(element);
            it = m_mapAuras.erase(it);
        }
    }
}

void GameAurasMgr::Check(Element& element) {
    const CAurasPair& row = *element.row;
    std::map<std::int64_t, std::uint32_t> before = std::exchange(element.targets, {});
    for (CBiology* target : GetNearestBiologys(*element.owner, {.fCircleRadius = row.m_fCircleRadius,
                                                               .fAngle = row.m_fAngle,
                                                               .fRectWidth = row.m_fRectWidth,
                                                               .fRectHeight = row.m_fRectHeight,
                                                               .fCastDistance = row.m_fCastDistance})) {
        if (SideOf(*target) == Side::None || SideOf(*target) != SideOf(*element.owner)) continue;
        if (auto known = before.extract(target->GetUid())) {
            element.targets.insert(std::move(known));
            continue;
        }
        element.targets[target->GetUid()] = ShowOn(*target, row.m_nTargetEffectID);
        if (Fighter* fighter = target->GetFighter()) fighter->AddAuras(IdOf(row), 1);
    }
    for (const auto& [id, effect] : before) Leave(id, element, effect);
}

void GameAurasMgr::Leave(std::int64_t target, const Element& element, std::uint32_t effect) const {
    GameEffectMgr::DeleteEffect(effect);
    for (const auto& [key, other] : m_mapAuras)
        if (other.row == element.row && other.targets.contains(target)) return;  // a second one is near
    const CBiology* creature = Creatures::Instance()->FindBiology(target);
    if (creature && creature->GetFighter()) creature->GetFighter()->DelAuras(IdOf(*element.row));
}

void GameAurasMgr::End(Element& element) {
    GameEffectMgr::DeleteEffect(element.effect);
    for (const auto& [id, effect] : std::exchange(element.targets, {})) Leave(id, element, effect);
}
