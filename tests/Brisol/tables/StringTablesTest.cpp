/*
 * Text tables are looked up by number, by enum value or by the label itself, and a text that is
 * not there comes back as an empty string. The client and agreement texts are read through static
 * functions that find the loaded table themselves, so these tests depend on state shared by the
 * whole process.
 */
#include <gtest/gtest.h>

#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/CString_UITable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CUserAgreement_StringTable.h"
#include "platform/Log.h"
#include "support/TableText.h"

TEST(StringTables, ClientTextsById) {
    // Dropping the loaded tables first makes the next line ask without a table, whatever ran
    // before.
    CsvManager::GetInstance()->Destroy();
    EXPECT_EQ(CString_clientTable::GetString(42), "");
    FillTable<CString_clientTable>("42,WarmAlarm|WarmAlarm,first\\nsecond\\t,\n9999,,other,");
    // Only "\n" becomes a line break; "\t" stays as two characters.
    EXPECT_EQ(CString_clientTable::GetString(eString_client_EnumType::eEnumType_WarmAlarm),
              "first\nsecond\\t");
    EXPECT_EQ(CString_clientTable::GetString(9999), "other");
    EXPECT_EQ(CString_clientTable::GetString(0), "");
    EXPECT_EQ(static_cast<int>(eString_client_EnumType::eEnumType_WQ_MingGe_Err19), 1224);
}

TEST(StringTables, LabelsByTheirText) {
    const CString_UITable& table = FillTable<CString_UITable>("1,Start,,Begin\n2,Start,,Go\n3,End\\n,,");
    // Two rows share this label, and the first one wins.
    const CString_UIPair* row = table.GetString_UIPair("Start");
    ASSERT_EQ(row, table.GetString_UIPair(1));
    EXPECT_EQ(row->strInfo(), "Start");
    LogicCommon::m_bQuarn = true;
    EXPECT_EQ(row->strInfo(), "Begin");
    EXPECT_EQ(table.GetString_UIPair(3)->strInfo(), "End\\n");  // no line breaks in this table
    // The flag is global: left on, it would switch the texts read by later tests.
    LogicCommon::m_bQuarn = false;
    EXPECT_EQ(table.GetString_UIPair("start"), nullptr);
}

TEST(StringTables, AgreementTextsById) {
    FillTable<CUserAgreement_StringTable>("3,UserAgreement_Content_1,a\\nb,");
    using enum eUserAgreement_String_EnumType;
    EXPECT_EQ(CUserAgreement_StringTable::GetString(eEnumType_UserAgreement_Content_1), "a\nb");
    EXPECT_EQ(CUserAgreement_StringTable::GetString(eEnumType_Max), "");
}
