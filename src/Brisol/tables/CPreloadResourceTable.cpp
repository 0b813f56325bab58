/*
 * Makes at start-up the entities and resources that should be ready before their first use.
 * ParseData turns the names of the rows into resource infos, groups their ids by type and prepares
 * their caches, then PreLoadResource walks the groups and creates an entity or loads the plain
 * resource for each id. The callback switches an entity off once it is loaded. The resource index
 * must be filled first, since a name without an info is skipped.
 */
#include "Brisol/tables/CPreloadResourceTable.h"

#include "PellorEngine/entities/EntityManager.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"

template TableEntry TableOf<CPreloadResourceTable>(std::uint32_t);

void CPreloadResourceTable::ParseData() {
    EntityParentSingleton& folders = EntityParentSingleton::GetInstance();
    // Groups and entities are both dropped before the rows are read, or a second run would list
    // each id twice.
    m_preloadTable.clear();
    EntityManager::DeletePreloadEntity(EntityManager::ePreloadResType::GamePersist);  // of an earlier start
    for (const CPreloadResourcePair& row : Rows()) {
        const ResInfoPtr info = ResInfosResource::GetResInfo(row.m_strResName);
        if (!info) continue;
        auto group =
            std::find_if(m_preloadTable.begin(), m_preloadTable.end(),
                         [&info](const PreloadRecord& known) { return known.m_iResType == info->iType; });
        // The insertion may move the records, so the iterator is taken anew from its result.
        // Groups keep the order in which their types first appear.
        if (group == m_preloadTable.end()) group = m_preloadTable.insert(group, {info->iType, {}});
        group->m_resIDList.push_back(info->nResID);
        // Bones and models have folders of their own; every other type goes to that of the
        // effects.
        info->BuildCacheInfo(info->iType == ResType::eRT_Bone ? folders.BoneEntityPersistGoParent()
                             : info->iType == ResType::eRT_Model
                                 ? folders.ParentOf(eEntityType::eStaticEntity)
                                 : folders.EffectEntityPersistGoParent());
    }
    PreLoadResource();
}

void CPreloadResourceTable::PreLoadResource() const {
    constexpr std::int32_t kEffectLayer = 9;
    constexpr std::pair<ResType, eEntityType> kKinds[] = {{ResType::eRT_Model, eEntityType::eStaticEntity},
                                                          {ResType::eRT_Bone, eEntityType::eBoneEntity},
                                                          {ResType::eRT_Effect, eEntityType::eEffectEntity}};
    for (const PreloadRecord& group : m_preloadTable) {
        // One search serves the whole group, as its ids share a type.
        const auto kind = std::find_if(std::begin(kKinds), std::end(kKinds), [&group](const auto& known) {
            return known.first == group.m_iResType;
        });
        for (const std::uint32_t resource : group.m_resIDList) {
            if (kind == std::end(kKinds)) {  // nothing to be seen, such as a sound; it stays all the same
                ResourceManagerFactory::LoadResource(resource, {});
                continue;
            }
            EntityBaseInfo info;
            info.m_bStatic = false;
            info.m_nResID = resource;
            info.m_eResType = group.m_iResType;
            // Models and bones keep the default layer.
            if (kind->second == eEntityType::eEffectEntity) info.ilayer = kEffectLayer;
            // The same GamePersist set that ParseData empties at its start, so a new run replaces
            // these entities.
            EntityManager::AddPreLoadEntity(
                EntityManager::ePreloadResType::GamePersist,
                EntityManager::CreateEntity(kind->second, &CPreloadResourceTable::OnPreloadObjectLoaded,
                                            info));
        }
    }
}

void CPreloadResourceTable::OnPreloadObjectLoaded(Entity& entity) {
    entity.SetActive(false);
}
