#pragma once
#include "PellorEngine/Table.h"

struct CNecessaryResPair {
    std::int32_t m_nID = 0;
    std::string m_strName;  // in the resource index
    std::string m_strintro;
};

/// The resources that start-up loads before the game can begin.
class CNecessaryResTable : public Table<CNecessaryResTable, CNecessaryResPair> {
public:
    static constexpr std::string_view kTable = "NecessaryRes";
    static inline const Column<CNecessaryResPair> kColumns[] = {
        &CNecessaryResPair::m_nID,
        &CNecessaryResPair::m_strName,
        &CNecessaryResPair::m_strintro,
    };

    const CNecessaryResPair* GetNecessaryResPair(std::int32_t nID) const { return Find(nID); }
};
