/*
 * Defines the rows and tables for making pills and equipment: recipe books, base chances by
 * material quality, and the effect of the life skill level on those chances. Each table names its
 * columns in kColumns and looks rows up through Find. Fields that kColumns leaves out are derived
 * ones, which LoadPair fills from the text columns, so those must be read first. The Equip rate
 * tables reuse the row types and column lists of the Elixir ones, so a change there reaches both
 * crafts.
 */
#pragma once
#include <array>
#include <map>

#include "PellorEngine/Table.h"

/// A recipe book: what making one product takes.
struct SRecipeBook {
    std::int32_t m_nID = 0;
    std::int32_t m_nItemID = 0;    // of the book itself
    std::int32_t m_nRank = 0;      // of the book store that lists it
    std::int32_t m_nUnlockLv = 0;  // level of the main hero
    std::int32_t m_nPrice = 0;     // of the book
    std::string m_strNeedItem;     // items of which one serves as the material
    std::int32_t m_nNeedItemNum = 0;
    std::int32_t m_nNeedMoney = 0;
    std::int32_t m_nNeedTime = 0;   // in the units of the server clock
    std::int32_t m_nRewardExp = 0;  // of the life skill
    // Parsed from m_strNeedItem by the LoadPair of either book table. The elements have 16 bits,
    // so an id above 65535 does not fit, unlike in the 32-bit m_nItemID.
    std::vector<std::uint16_t> m_lstMaterialItemIDs;
};

/// Pills. The product depends on the quality that comes out.
struct CBook_Elixir_wqPair : SRecipeBook {
    std::string m_strItemID_Q1;  // item and count, as the next four
    std::string m_strItemID_Q2;
    std::string m_strItemID_Q3;
    std::string m_strItemID_Q4;
    std::string m_strItemID_Q5;
    std::string m_strEffect;
    std::string m_strcomment;
    // By quality, from 1 on.
    std::array<std::int32_t, 6> m_aryQualityItemID{};
    // Shares its index with m_aryQualityItemID. Six slots let a quality from 1 to 5 be the index
    // as it is; slot 0 keeps 0 in both.
    std::array<std::int32_t, 6> m_aryQualityItemCount{};
};

class CBook_Elixir_wqTable : public Table<CBook_Elixir_wqTable, CBook_Elixir_wqPair> {
public:
    static constexpr std::string_view kTable = "Book_Elixir_wq";
    // Members inherited from SRecipeBook give pointers to members of SRecipeBook, so Column has to
    // accept those for the derived row too.
    static inline const Column<CBook_Elixir_wqPair> kColumns[] = {
        &CBook_Elixir_wqPair::m_nID,          &CBook_Elixir_wqPair::m_nItemID,
        &CBook_Elixir_wqPair::m_nRank,        &CBook_Elixir_wqPair::m_nUnlockLv,
        &CBook_Elixir_wqPair::m_nPrice,       &CBook_Elixir_wqPair::m_strNeedItem,
        &CBook_Elixir_wqPair::m_nNeedItemNum, &CBook_Elixir_wqPair::m_nNeedMoney,
        &CBook_Elixir_wqPair::m_nNeedTime,    &CBook_Elixir_wqPair::m_nRewardExp,
        &CBook_Elixir_wqPair::m_strItemID_Q1, &CBook_Elixir_wqPair::m_strItemID_Q2,
        &CBook_Elixir_wqPair::m_strItemID_Q3, &CBook_Elixir_wqPair::m_strItemID_Q4,
        &CBook_Elixir_wqPair::m_strItemID_Q5, &CBook_Elixir_wqPair::m_strEffect,
        &CBook_Elixir_wqPair::m_strcomment,
    };

    const CBook_Elixir_wqPair* GetBook_Elixir_wqPair(std::int32_t nID) const { return Find(nID); }

    // Walks five text cells into slots 1 to 5. A sixth quality would need index 6, so both arrays
    // must grow along with the cells.
    void LoadPair(CBook_Elixir_wqPair& row);
};

/// Equipment. It comes out with some affixes.
struct CBook_Equip_wqPair : SRecipeBook {
    // One id here, where a pill book has five cells by quality.
    std::int32_t m_nProductItemID = 0;
    // Joined by '|': "2|4" gives a minimum of 2 and a maximum of 4.
    std::string m_strAffixNum;  // fewest and most
    std::string m_strcomment;
    std::uint16_t ustMinAffixNum = 0;
    std::uint16_t ustMaxAffixNum = 0;
};

class CBook_Equip_wqTable : public Table<CBook_Equip_wqTable, CBook_Equip_wqPair> {
public:
    static constexpr std::string_view kTable = "Book_Equip_wq";
    static inline const Column<CBook_Equip_wqPair> kColumns[] = {
        &CBook_Equip_wqPair::m_nID,
        &CBook_Equip_wqPair::m_nItemID,
        &CBook_Equip_wqPair::m_nRank,
        &CBook_Equip_wqPair::m_nUnlockLv,
        &CBook_Equip_wqPair::m_nPrice,
        &CBook_Equip_wqPair::m_strNeedItem,
        &CBook_Equip_wqPair::m_nNeedItemNum,
        &CBook_Equip_wqPair::m_nNeedMoney,
        &CBook_Equip_wqPair::m_nNeedTime,
        &CBook_Equip_wqPair::m_nRewardExp,
        &CBook_Equip_wqPair::m_nProductItemID,
        &CBook_Equip_wqPair::m_strAffixNum,
        &CBook_Equip_wqPair::m_strcomment,
    };

    const CBook_Equip_wqPair* GetBook_Equip_wqPair(std::int32_t nID) const { return Find(nID); }

    // Reads the materials before the affix range, so a range with fewer than two parts does not
    // cost the row its material list.
    void LoadPair(CBook_Equip_wqPair& row);
};

/// The chances of the product qualities 0 to 5 for a material quality from 1 to 5, in ten-thousandths.
struct CMaterialBaseRate_Elixir_wqPair {
    std::int32_t m_nQuality = 0;
    // Out of 10000: 2500 is a chance of 25%.
    std::int32_t m_nRate0 = 0;
    std::int32_t m_nRate1 = 0;
    std::int32_t m_nRate2 = 0;
    std::int32_t m_nRate3 = 0;
    std::int32_t m_nRate4 = 0;
    std::int32_t m_nRate5 = 0;
};
using CMaterialBaseRate_Equip_wqPair = CMaterialBaseRate_Elixir_wqPair;

class CMaterialBaseRate_Elixir_wqTable
    : public Table<CMaterialBaseRate_Elixir_wqTable, CMaterialBaseRate_Elixir_wqPair> {
public:
    static constexpr std::string_view kTable = "MaterialBaseRate_Elixir_wq";
    static inline const Column<CMaterialBaseRate_Elixir_wqPair> kColumns[] = {
        &CMaterialBaseRate_Elixir_wqPair::m_nQuality, &CMaterialBaseRate_Elixir_wqPair::m_nRate0,
        &CMaterialBaseRate_Elixir_wqPair::m_nRate1,   &CMaterialBaseRate_Elixir_wqPair::m_nRate2,
        &CMaterialBaseRate_Elixir_wqPair::m_nRate3,   &CMaterialBaseRate_Elixir_wqPair::m_nRate4,
        &CMaterialBaseRate_Elixir_wqPair::m_nRate5,
    };

    // The key is the material quality; the product quality picks the field, m_nRate0 to m_nRate5,
    // in the row found.
    const CMaterialBaseRate_Elixir_wqPair* GetMaterialBaseRate_Elixir_wqPair(std::int32_t nQuality) const {
        return Find(nQuality);
    }
};

// A class of its own although the row type is the same, which makes its Table base a separate
// instantiation from that for pills.
class CMaterialBaseRate_Equip_wqTable
    : public Table<CMaterialBaseRate_Equip_wqTable, CMaterialBaseRate_Equip_wqPair> {
public:
    static constexpr std::string_view kTable = "MaterialBaseRate_Equip_wq";
    // Refers to the pill table's list instead of copying it. This works only while both row names
    // mean one type; a separate struct would need its own list.
    static constexpr auto& kColumns = CMaterialBaseRate_Elixir_wqTable::kColumns;

    const CMaterialBaseRate_Equip_wqPair* GetMaterialBaseRate_Equip_wqPair(std::int32_t nQuality) const {
        return Find(nQuality);
    }
};

/// How a level of the life skill raises those chances.
struct CMaterialLevelRate_Elixir_wqPair {
    std::int32_t m_nLV = 0;
    // ReadRates turns the text into pairs of product quality and percent: 3 with 120 in this cell
    // becomes m_dcitQualityRates[1][3] = 120.
    std::string m_strRate1;  // for material quality 1, the others for 2 to 5
    std::string m_strRate2;
    std::string m_strRate3;
    std::string m_strRate4;
    std::string m_strRate5;
    std::string m_strName;
    /// By material quality: percents of the base chance by product quality.
    std::map<std::int32_t, std::map<std::int32_t, std::int32_t>> m_dcitQualityRates;
};
using CMaterialLevelRate_Equip_wqPair = CMaterialLevelRate_Elixir_wqPair;

/// For alchemy.
class CMaterialLevelRate_Elixir_wqTable
    : public Table<CMaterialLevelRate_Elixir_wqTable, CMaterialLevelRate_Elixir_wqPair> {
public:
    static constexpr std::string_view kTable = "MaterialLevelRate_Elixir_wq";
    static inline const Column<CMaterialLevelRate_Elixir_wqPair> kColumns[] = {
        &CMaterialLevelRate_Elixir_wqPair::m_nLV,      &CMaterialLevelRate_Elixir_wqPair::m_strRate1,
        &CMaterialLevelRate_Elixir_wqPair::m_strRate2, &CMaterialLevelRate_Elixir_wqPair::m_strRate3,
        &CMaterialLevelRate_Elixir_wqPair::m_strRate4, &CMaterialLevelRate_Elixir_wqPair::m_strRate5,
        &CMaterialLevelRate_Elixir_wqPair::m_strName,
    };

    const CMaterialLevelRate_Elixir_wqPair* GetMaterialLevelRate_Elixir_wqPair(std::int32_t nLevel) const {
        return Find(nLevel);
    }

    // Logs at most one bad cell for a row, the first, even when several are bad.
    void LoadPair(CMaterialLevelRate_Elixir_wqPair& row);
};

/// For forging.
class CMaterialLevelRate_Equip_wqTable
    : public Table<CMaterialLevelRate_Equip_wqTable, CMaterialLevelRate_Equip_wqPair> {
public:
    static constexpr std::string_view kTable = "MaterialLevelRate_Equip_wq";
    // A column added to the alchemy list is bound here too.
    static constexpr auto& kColumns = CMaterialLevelRate_Elixir_wqTable::kColumns;

    const CMaterialLevelRate_Equip_wqPair* GetMaterialLevelRate_Equip_wqPair(std::int32_t nLevel) const {
        return Find(nLevel);
    }

    void LoadPair(CMaterialLevelRate_Equip_wqPair& row);
};
