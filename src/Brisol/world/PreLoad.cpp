/*
 * Collects the ids of effects and monster models into one set, so that a resource shared by
 * several skills or monsters is loaded once. The ids come from the player's learned skills and,
 * when there is a local player, from the monsters of his map and their skills. The list of held
 * pointers is what lasts between calls: PreLoadResouce swaps it for a new one, and
 * UnloadPreLoadResource empties it.
 */
#include "Brisol/world/PreLoad.h"

#include <set>

#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CEffectTable.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/SkillUse.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"

namespace {

using Ids = std::set<std::uint32_t>;  // of resources

// Allocated once and not deleted, so that no static destructor lets go of resources while the
// program ends.
std::vector<ResourcePtr>& Held() {
    static auto* s_held = new std::vector<ResourcePtr>;
    return *s_held;
}

// Adds nothing for a skill without a row. Ids pass through 64 bits, so that a negative one fails
// the test for > 0 instead of becoming a large unsigned number.
void PreLoadEffect(std::uint32_t uSkillID, Ids& resources) {
    const CClientSkillPair* skill = CClientSkillTable::Instance()->GetSkillInfo(uSkillID);
    if (!skill) return;
    const auto add = [&resources](std::int64_t effectID) {
        const EffectData* effect =
            effectID > 0 ? CEffectTable::Instance()->GetEffect(static_cast<std::uint32_t>(effectID))
                         : nullptr;
        if (effect && effect->nResID != 0) resources.insert(effect->nResID);
    };
    for (const HitPointFeedback& step : skill->m_listHitPointReAction) {
        add(step.m_iCastEffectID);
        for (const HitPointFeedbackParam& hit : step.m_ListFeedbackParam) add(hit.m_iFeedbackHitEffectID);
    }
}

/// Where monsters follow the player's level, each has a row for every level, one after the other.
std::int32_t RowOf(std::int32_t nMonsterID, const LocalPlayer& player) {
    // At level 5, monster 1000 of such a map gets row 1004; level 1, and anything below, gives row
    // 1000 itself.
    const CMap_Config& maps = *CMap_Config::Instance();
    const bool follows =
        maps.IsMapScriptFile(player.GetMapID()) && !maps.IsMapScriptFileMonsterID(nMonsterID);
    return nMonsterID + (follows ? std::max(player.GetLevel() - 1, 0) : 0);
}

const std::vector<CClientAIMonsterInfo>* MonstersOf(std::int32_t nMapID) {
    return SceneMonsterCfg::GetInstrance()->GetElement(SceneMonsterCfg::GetMapID(nMapID));
}

void PreLoadEntity(const LocalPlayer& player, Ids& resources) {
    // A map without a list counts 0 as well, so this also keeps the loop below from following a
    // null pointer.
    if (PreLoad::GetMapMonsterNum(player.GetMapID()) == 0) return;
    for (const CClientAIMonsterInfo& monster : *MonstersOf(player.GetMapID())) {
        const CMonsterPair* row = CMonsterTable::Instance()->GetMonsterPair(
            RowOf(static_cast<std::int32_t>(monster.nMonsterID), player));
        if (!row) continue;
        if (row->m_nResID > 0) resources.insert(static_cast<std::uint32_t>(row->m_nResID));
        for (const std::int32_t skill : row->iSkillID)
            PreLoadEffect(static_cast<std::uint32_t>(skill), resources);
    }
}

}  // namespace

void PreLoad::PreLoadResouce(CMainRolePlayer& player) {
    Ids resources;
    for (const auto& [id, skill] : player.Skills().Learned().GetAllSkill()) PreLoadEffect(id, resources);
    if (const LocalPlayer* local = GameMain::m_GameMainPlayer) PreLoadEntity(*local, resources);
    const std::vector<ResourcePtr> before = std::exchange(Held(), {});
    for (const std::uint32_t id : resources)
        if (ResourcePtr resource = ResourceManagerFactory::LoadResource(id, {}))
            Held().push_back(std::move(resource));
    // Only now, so that what both need stays.
    for (const ResourcePtr& resource : before) ResourceManagerFactory::UnLoadResource(resource);
    ResourceManagerFactory::DestroyAllUnloadedResource();
}

void PreLoad::UnloadPreLoadResource() {
    // The list is already empty while the loop runs over the old one, so a second call has nothing
    // to give back.
    for (const ResourcePtr& resource : std::exchange(Held(), {}))
        ResourceManagerFactory::UnLoadResource(resource);
}

int PreLoad::GetMapMonsterNum(int nMapID) {
    const auto* monsters = MonstersOf(nMapID);
    return monsters ? static_cast<int>(monsters->size()) : 0;
}
