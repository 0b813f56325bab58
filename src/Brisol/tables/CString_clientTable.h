#pragma once
#include "Brisol/tables/eString_client_EnumType.h"
#include "PellorEngine/Table.h"

struct CString_clientPair {
    std::int32_t m_nID = 0;
    std::string m_strEnumType;
    std::string m_strInfo;
    std::string m_strInfoES;
};

/// Every text that the client shows of its own: tips, titles, labels of computed values. Texts with
/// placeholders are filled by who asks for them.
class CString_clientTable : public Table<CString_clientTable, CString_clientPair> {
public:
    static constexpr TableInfo kInfo{89, "String_client"};
    static const Column<CString_clientPair> kColumns[4];

    /// The text of an id; empty for an unknown one and while the tables haven't been read.
    static const std::string& GetString(std::int32_t nID);
    static const std::string& GetString(eString_client_EnumType eType) {
        return GetString(static_cast<std::int32_t>(eType));
    }

    const CString_clientPair* GetString_clientPair(std::int32_t nID) const { return Find(nID); }
    static eString_client_EnumType GetEnumType(std::string_view str);
    static bool GetEnumTypeString(eString_client_EnumType nType, std::string& strName,
                                  std::string& strNameCN);

    void LoadPair(CString_clientPair& row);
};
