#include "PellorEngine/CsvAllResInfo.h"

#include "platform/Text.h"

void CsvAllResInfo::LoadPair(CResInfoPair& row) {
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
