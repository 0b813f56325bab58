/*
 * Describes the columns of the expression table, finds a row by id and turns the text of a type
 * into its enum value.
 */
#pragma once
#include "PellorEngine/Table.h"

enum class eExpression_Type : std::int32_t { eType_None, eType_Surprise, eType_Max };
// The place in the list is the enum value: "Surprise" stands at 1, as eType_Surprise does. A new
// type needs its text at the same place.
inline constexpr EnumText kExpression_Type[] = {{""}, {"Surprise"}};

enum class eExpression_ShowType : std::int32_t { eShowType_None, eShowType_0, eShowType_Max };
inline constexpr EnumText kExpression_ShowType[] = {{""}, {"0"}};

struct CExpressionPair {
    std::int32_t m_nID = 0;
    std::string m_strType;  // a name of eExpression_Type
    std::string m_strFile;
    std::int32_t m_nShowType = 0;
};

/// The expressions that creatures show above their heads.
class CExpressionTable : public Table<CExpressionTable, CExpressionPair> {
public:
    static constexpr std::string_view kTable = "Expression";
    static inline const Column<CExpressionPair> kColumns[] = {
        &CExpressionPair::m_nID,
        {&CExpressionPair::m_strType, kExpression_Type},
        &CExpressionPair::m_strFile,
        &CExpressionPair::m_nShowType,
    };

    // Null for an unknown id.
    const CExpressionPair* GetExpressionPair(std::int32_t nID) const { return Find(nID); }
    static eExpression_Type GetType(std::string_view str) {
        return EnumValue<eExpression_Type>(kExpression_Type, str);
    }
};
