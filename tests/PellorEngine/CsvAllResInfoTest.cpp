/*
 * Loads two resource rows and checks that the list and the lookups by name and by id are filled
 * together.
 */
#include "PellorEngine/CsvAllResInfo.h"

#include <gtest/gtest.h>

#include "support/TableText.h"

TEST(CsvAllResInfo, FindsResourcesByNameAndId) {
    CsvAllResInfo table;
    const std::string text = TableText(std::size(CsvAllResInfo::kColumns),
                                       "11002,mdl_pine,900,1015,Models/MDL_Pine.brevok,模型,2,0,\n"
                                       "11003,tex_bark,50,1001,tex_bark.brevok,纹理,0,0,Fake/Bark.brevok\n");
    ASSERT_TRUE(table.Load(AsBytes(text), "ResInfo"));
    ASSERT_EQ(table.m_lstResinfo.size(), 2u);
    const ResInfoPtr pine = table.m_mapNameResInfo.at("mdl_pine");
    // Compares pointers: both lookups must lead to the same record, not to equal copies.
    EXPECT_EQ(pine, table.m_mapIDResInfo.at(11002));
    EXPECT_EQ(pine->iType, ResType::eRT_Model);
    // Paths are turned to lower case on loading, the fake one included, whatever the table's
    // spelling.
    EXPECT_EQ(pine->strUrl, "models/mdl_pine.brevok");
    EXPECT_EQ(pine->nCacheflags, 2u);
    EXPECT_EQ(table.m_mapNameResInfo.at("tex_bark")->strFakeUrl, "fake/bark.brevok");
}
