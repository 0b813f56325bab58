#pragma once
#include "Brisol/tables/eString_client_EnumType.h"
#include "PellorEngine/Table.h"

/// The names of the texts up to eEnumType_WQ_MingGe_Err19; later ones have none.
extern const EnumText kString_client_EnumType[1225];

struct CString_clientPair {
    std::int32_t m_nID = 0;
    std::string m_strEnumType;  // the enumerator, for those who edit the file
    std::string m_strInfo;
    std::string m_strInfoES;
};

/// Every text that the client shows of its own: tips, titles, labels of computed values. Texts with
/// placeholders are filled by who asks for them.
class CString_clientTable : public Table<CString_clientTable, CString_clientPair> {
public:
    static constexpr std::string_view kTable = "String_client";
    static inline const Column<CString_clientPair> kColumns[] = {
        &CString_clientPair::m_nID,
        {&CString_clientPair::m_strEnumType, kString_client_EnumType},
        &CString_clientPair::m_strInfo,
        &CString_clientPair::m_strInfoES,
    };

    /// The text of an id; empty for an unknown one and while the tables haven't been read.
    static const std::string& GetString(std::int32_t nID);
    static const std::string& GetString(eString_client_EnumType eType) {
        return GetString(static_cast<std::int32_t>(eType));
    }

    const CString_clientPair* GetString_clientPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CString_clientPair& row);
};
