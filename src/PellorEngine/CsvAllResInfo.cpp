/*
 * Turns rows into shared resource records and back. The list and both maps hold the same objects,
 * so a change to a record found by name or id is also saved.
 */
#include "PellorEngine/CsvAllResInfo.h"

#include "platform/Text.h"

void CsvAllResInfo::LoadPair(CResInfoPair& row) {
    // Changes the caller's row too, not just the record made from it.
    row.strUrl = LowerCase(row.strUrl);
    row.strFakeUrl = LowerCase(row.strFakeUrl);
    auto info = std::make_shared<ResInfo>();
    info->nResID = row.nResID;
    info->strName = row.strName;
    info->iSize = row.iSize;
    info->iVersion = row.iVersion;
    info->strUrl = row.strUrl;
    info->iType = ResInfo::String2Type(row.strType);
    info->nCacheflags = row.nCacheflags;
    info->nResExr = row.nResExr;
    info->strFakeUrl = row.strFakeUrl;
    Add(info);
}

void CsvAllResInfo::Add(const ResInfoPtr& info) {
    m_lstResinfo.push_back(info);
    m_mapNameResInfo[info->strName] = info;
    m_mapIDResInfo[info->nResID] = info;
}

void CsvAllResInfo::SaveRows() {
    // Goes by the list, since the maps have lost the earlier ones of records that share a name or
    // id.
    for (const ResInfoPtr& info : m_lstResinfo) {
        const CResInfoPair row{.nResID = info->nResID,
                               .strName = info->strName,
                               .iSize = info->iSize,
                               .iVersion = info->iVersion,
                               .strUrl = info->strUrl,
                               .strType = ResInfo::Type2String(info->iType),
                               .nCacheflags = info->nCacheflags,
                               .nResExr = info->nResExr,
                               .strFakeUrl = info->strFakeUrl};
        WriteRow(&row);
    }
}
