#pragma once
#include <map>

#include "PellorEngine/Table.h"
#include "PellorEngine/resources/ResInfo.h"

struct CResInfoPair {
    std::uint32_t nResID = 0;
    std::string strName;
    std::int32_t iSize = 0;
    std::int32_t iVersion = 0;
    std::string strUrl;
    std::string strType;  // a word of ResInfo::Type2String
    std::uint32_t nCacheflags = 0;
    std::uint32_t nResExr = 0;
    std::string strFakeUrl;
};

/// All resources as a table, for the tools that make maps.
class CsvAllResInfo : public Table<CsvAllResInfo, CResInfoPair> {
public:
    static inline const Column<CResInfoPair> kColumns[] = {
        &CResInfoPair::nResID,      &CResInfoPair::strName, &CResInfoPair::iSize,
        &CResInfoPair::iVersion,    &CResInfoPair::strUrl,  &CResInfoPair::strType,
        &CResInfoPair::nCacheflags, &CResInfoPair::nResExr, &CResInfoPair::strFakeUrl,
    };

    /// In file order, and by name and id; of those that share one, the last.
    std::vector<ResInfoPtr> m_lstResinfo;
    std::map<std::string, ResInfoPtr> m_mapNameResInfo;
    std::map<std::uint32_t, ResInfoPtr> m_mapIDResInfo;

    void LoadPair(CResInfoPair& row);
    void Add(const ResInfoPtr& info);

private:
    /// All of the list, also what came through Add.
    void SaveRows() override;
};
