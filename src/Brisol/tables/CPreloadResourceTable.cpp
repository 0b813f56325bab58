#include "Brisol/tables/CPreloadResourceTable.h"

#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"

void CPreloadResourceTable::ParseData() {
    m_preloadTable.clear();
    for (const CPreloadResourcePair& row : m_lst) {
        const ResInfoPtr info = ResInfosResource::GetResInfo(row.m_strResName);
        if (!info) continue;
        auto record = std::find_if(m_preloadTable.begin(), m_preloadTable.end(),
                                   [&info](const PreloadRecord& r) { return r.m_iResType == info->iType; });
        if (record == m_preloadTable.end())
            record = m_preloadTable.insert(record, PreloadRecord{info->iType, {}});
        record->m_resIDList.push_back(info->nResID);
    }
    PreLoadResource();
}

void CPreloadResourceTable::PreLoadResource() const {
    for (const PreloadRecord& record : m_preloadTable)
        for (const std::uint32_t id : record.m_resIDList) ResourceManagerFactory::LoadResource(id, {});
}

template TableEntry TableOf<CPreloadResourceTable>();
