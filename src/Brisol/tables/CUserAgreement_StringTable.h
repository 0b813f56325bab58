/*
 * Gives access to the agreement texts by id or by enumerator, and converts between enumerators and
 * their names in the file. The enumerator's value doubles as the row's id, so the enum, the name
 * list and the ids in the file have to agree. The static GetString calls go through the shared
 * instance, while the row lookup needs a table object.
 */
#pragma once
#include "PellorEngine/Table.h"

// Values are positions in the name list below and ids of rows; inserting one in the middle shifts
// the later ones against both.
enum class eUserAgreement_String_EnumType : std::int32_t {
    eEnumType_None,
    eEnumType_UserAgreement_Title_Arg1,
    eEnumType_UserAgreement_Title_Arg2,
    eEnumType_UserAgreement_Content_1,
    eEnumType_UserAgreement_Content_2,
    eEnumType_UserAgreement_NeedReadAndAgree,
    eEnumType_UserAgreement_FirstInstallTips,
    eEnumType_UserAgreement_FirstInstallTitle,
    eEnumType_UserAgreement_Title_Arg1_Hyperlink,
    eEnumType_UserAgreement_Title_Arg2_Hyperlink,
    eEnumType_UserAgreement_Reject_Tips,
    eEnumType_Max,
};

// The names in the content file, by value.
inline constexpr EnumText kUserAgreement_String_EnumType[] = {
    {},
    {"UserAgreement_Title_Arg1"},
    {"UserAgreement_Title_Arg2"},
    {"UserAgreement_Content_1"},
    {"UserAgreement_Content_2"},
    {"UserAgreement_NeedReadAndAgree"},
    {"UserAgreement_FirstInstallTips"},
    {"UserAgreement_FirstInstallTitle"},
    {"UserAgreement_Title_Arg1_Hyperlink"},
    {"UserAgreement_Title_Arg2_Hyperlink"},
    {"UserAgreement_Reject_Tips"},
};

struct CUserAgreement_StringPair {
    std::int32_t m_nID = 0;
    std::string m_strEnumType;
    std::string m_strInfo;
    // GetString doesn't return this text; it is reached through the row itself.
    std::string m_strInfoES;
};

/// The two documents that a player agrees to at the first start, with their titles, links and questions.
class CUserAgreement_StringTable : public Table<CUserAgreement_StringTable, CUserAgreement_StringPair> {
public:
    static constexpr std::string_view kTable = "UserAgreement_String";
    // The second column carries the name list, which ties its cells to the enumerators.
    static inline const Column<CUserAgreement_StringPair> kColumns[] = {
        &CUserAgreement_StringPair::m_nID,
        {&CUserAgreement_StringPair::m_strEnumType, kUserAgreement_String_EnumType},
        &CUserAgreement_StringPair::m_strInfo,
        &CUserAgreement_StringPair::m_strInfoES,
    };

    /// The text of an id; empty for an unknown one and while the tables haven't been read.
    static const std::string& GetString(std::int32_t nID);
    // A cast is enough, because the value is the id: eEnumType_UserAgreement_Content_1 asks for
    // row 3.
    static const std::string& GetString(eUserAgreement_String_EnumType eType) {
        return GetString(static_cast<std::int32_t>(eType));
    }

    const CUserAgreement_StringPair* GetUserAgreement_StringPair(std::int32_t nID) const { return Find(nID); }
    // Expects the name without the prefix eEnumType_, as the list has it: UserAgreement_Content_2
    // stands for 4.
    static eUserAgreement_String_EnumType GetEnumType(std::string_view str) {
        return EnumValue<eUserAgreement_String_EnumType>(kUserAgreement_String_EnumType, str);
    }
    // The opposite direction, from value to name. The result is that of EnumValueString, which
    // receives both output strings.
    static bool GetEnumTypeString(eUserAgreement_String_EnumType nType, std::string& strName,
                                  std::string& strNameCN) {
        return EnumValueString(kUserAgreement_String_EnumType, static_cast<std::int32_t>(nType), strName,
                               strNameCN);
    }

    void LoadPair(CUserAgreement_StringPair& row);
};
