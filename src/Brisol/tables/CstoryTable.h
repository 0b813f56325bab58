#pragma once
#include "PellorEngine/Table.h"

struct CstoryPair {
    std::int32_t m_nid = 0;
    std::int32_t m_nNPCID = 0;
    std::string m_strName;
    std::string m_strNameES;
    std::string m_strContext;
    std::string m_strContextES;
    std::int32_t m_nNextFlag = 0;
    std::int32_t m_nResID = 0;  // bone model
    std::string m_strnameplate;
    bool m_bShowTextObj = false;  // otherwise the story goes on at once
    std::string m_strBgPic;
};

/// The story that the game opens with, and the people who act in it.
class CstoryTable : public Table<CstoryTable, CstoryPair> {
public:
    static constexpr std::string_view kTable = "story";
    static inline const Column<CstoryPair> kColumns[] = {
        &CstoryPair::m_nid,          &CstoryPair::m_nNPCID,     &CstoryPair::m_strName,
        &CstoryPair::m_strNameES,    &CstoryPair::m_strContext, &CstoryPair::m_strContextES,
        &CstoryPair::m_nNextFlag,    &CstoryPair::m_nResID,     &CstoryPair::m_strnameplate,
        &CstoryPair::m_bShowTextObj, &CstoryPair::m_strBgPic,
    };

    const CstoryPair* GetstoryPair(std::int32_t nID) const { return Find(nID); }
};
