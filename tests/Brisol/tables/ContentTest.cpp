/*
 * Checks that the ids in the game's content lead somewhere. Two lists name the places that hold
 * ids: kReferences for columns of tables and kSettingsReferences for attributes of settings files.
 * For each place the tests hand the text to FindLost, which takes it apart and looks up each id
 * with IsItem or among the Keys of the target table. The Content fixture reads a table at its
 * first use and keeps it for the whole run. Two more tests compare pictures: those of carts with
 * their atlas, and those of heroes with those of other characters.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <set>

#include "PellorEngine/CsvEx.h"
#include "PellorEngine/ListCell.h"
#include "PellorEngine/Settings.h"
#include "platform/io/Files.h"

namespace {
/// A column that holds ids: of the rows of a table, or of items. In a list each part has one at a place of
/// its values.
struct Reference {
    // The file name under content/tables without its extension.
    std::string_view table;
    // Must be spelled as in the table's English header, where Column looks for it.
    std::string_view column;
    // The name "item" is special: it leads to the ranges of IsItem and not to a file. Any other
    // name is a table whose key column must contain the id.
    std::string_view target;
    // Counts from 0 among the values that '*' separates within a part. With place 1 the part 2*301
    // is checked for 301, with place 0 for 2.
    std::size_t place = 0;
};

// An entry whose table or target has no file is passed over, so it can stand here before the
// content does. Once both files exist, a column name that is not in the header fails the test.
constexpr Reference kReferences[] = {
    {"AddBagSize", "NeedItemID", "item"},
    {"AddStorageGrid", "NeedItemID", "item"},
    {"AltarBuff", "EffectID", "Effect"},
    {"AttributePet_GradeLevel_wq", "APetID", "AttributePet_wq"},
    {"AttributePet_GradeLevel_wq", "NeedItemID", "item"},
    {"AttributePet_Level_wq", "APetID", "AttributePet_wq"},
    {"AttributePet_Level_wq", "NeedItemID", "item"},
    {"AttributePet_TianFu_wq", "ZhuanShuHeroCsvID", "Hero"},
    {"AttributePet_wq", "UnlockTF", "AttributePet_TianFu_wq", 1},
    {"Auras", "EffectID", "Effect"},
    {"Auras", "TargetEffectID", "Effect"},
    {"BabelTowerCheckPoint", "EnterFloorID", "BabelTowerFloor"},
    {"BabelTowerCheckPoint", "UnlockFloorID", "BabelTowerFloor"},
    {"BiWuDaHui", "Reward", "item"},
    {"BiWuDaHui", "ShowItem", "item"},
    {"BiWuDaHui_ShowRank", "NewRewardItem", "item"},
    {"BiWuDaHui_ShowRank", "OldRewardItem", "item"},
    {"BiWuZhiLu", "FreeReward", "item"},
    {"BiWuZhiLu", "VipReward", "item"},
    {"Book_Elixir_wq", "ItemID", "item"},
    {"Book_Elixir_wq", "ItemID_Q1", "item"},
    {"Book_Elixir_wq", "ItemID_Q2", "item"},
    {"Book_Elixir_wq", "ItemID_Q3", "item"},
    {"Book_Elixir_wq", "ItemID_Q4", "item"},
    {"Book_Elixir_wq", "ItemID_Q5", "item"},
    {"Book_Elixir_wq", "NeedItem", "item"},
    {"Book_Equip_wq", "ItemID", "item"},
    {"Book_Equip_wq", "NeedItem", "item"},
    {"Book_Equip_wq", "ProductItemID", "item"},
    {"Bwdh_FightReward", "Reward", "item"},
    {"Canwu", "NeedItem", "item"},
    {"Canwu", "SkillID", "ClientSkill"},
    {"ClientSkill", "beattackEffect", "Effect"},
    {"ClientSkill", "preSkill", "ClientSkill"},
    {"CollectRes_wq", "ShowIDs", "item"},
    {"DailyTasks_BaoXiang_wq", "RewardItems", "item"},
    {"Diamond", "GetItem", "item"},
    {"Diamond", "Name", "item"},
    {"Discount_wq", "DiamondID", "Diamond"},
    {"Discount_wq", "GetIten", "item"},
    {"Discount_wq", "Item", "item"},
    {"Discount_wq", "ProfessionItem", "item", 1},
    {"EquipSuit_wq", "EquipID1", "item"},
    {"EquipSuit_wq", "EquipID2", "item"},
    {"EquipSuit_wq", "EquipID3", "item"},
    {"EquipSuit_wq", "EquipID4", "item"},
    {"Guide", "NeedPreID", "Guide"},
    {"Guide", "Steps", "GuideStepCfg"},
    {"GuideStepCfg", "NpcID", "Npc"},
    {"Hero", "BronSkill", "ClientSkill"},
    {"HeroJingMai_wq", "NeedItem", "item"},
    {"HeroQuality", "NeedItem", "item"},
    {"HeroTianFu_wq", "ID", "Hero"},
    {"HeroTianFu_wq", "MainTFID", "TianFu_wq"},
    {"HeroTianFu_wq", "XainTian", "TianFu_wq"},
    {"HeroXueWei_wq", "JIngMainID", "HeroJingMai_wq"},
    {"HeroXueWei_wq", "NeedMaterial", "item"},
    {"JingLian_wq", "AffixCount", "item"},
    {"JumpToShop_wq", "ItemID", "item"},
    {"LotteryItem_wq", "ItemID", "item"},
    {"MapPoint", "SceneID", "WorldMapCfg"},
    {"MapPoint", "TargetMapID", "WorldMapCfg"},
    {"MartialCheats", "ItemId", "item"},
    {"MartialCheats", "OnlyTheyCanLearn", "Hero"},
    {"MartialCheats", "OnlyTheyCanNotLearn", "Hero"},
    {"MartialCheats", "UnlockSkills", "ClientSkill"},
    {"MartialConvert", "MijiId", "MartialCheats"},
    {"MartialOfferRewardTask_wq", "NpcId", "Npc"},
    {"MartialRecycle_wq", "ItemId", "item"},
    {"Monster", "SkillID", "ClientSkill"},
    {"MonthlyCalendarSign_wq", "GiveItem", "item"},
    {"NewFeatureNotice", "UnlockTaskID", "TaskHelp"},
    {"Npc", "LandId", "WorldMapCfg"},
    {"NpcQieCuo", "NpcID", "Npc"},
    {"NpcQieCuo", "ShowIDs", "item"},
    {"NpcShopItem", "ItemId", "item"},
    {"NpcShopList", "NpcID", "Npc"},
    {"NpcShopList", "NpcShopID", "NpcShopItem"},
    {"PaTa", "MatchDropConfigID", "item"},
    {"PaTa", "MatchDropItem", "item"},
    {"PaTa", "MatchDropItemServer", "item"},
    {"PaTa", "MatchMonsterID", "SceneMapPoint"},
    {"RandomShop_wq", "ItemID", "item"},
    {"Rebates_wq", "Item", "item"},
    {"RelationshipHero_wq", "HeroID", "Hero"},
    {"SceneMapPoint", "AdventureIDs", "Npc"},
    {"SceneMapPoint", "AltarIDs", "Npc"},
    {"SceneMapPoint", "BossIDs", "Monster"},
    {"SceneMapPoint", "DropInfo", "item"},
    {"SceneMapPoint", "MaterialIDs", "CollectRes_wq"},
    {"SceneMapPoint", "MonsterIDs", "Monster"},
    {"SceneMapPoint", "NPCIDs", "Npc"},
    {"SceneMapPoint", "TreasureBoxIDs", "CollectRes_wq"},
    {"SceneMapPoint", "SpecialNPCIDs", "Npc"},
    {"ShengWangShop_wq", "ItemID", "item"},
    {"ShopCenter", "id", "item"},
    {"skill", "SkillID", "ClientSkill"},
    {"Skill_TuPo_wq", "Advanced_Consume", "item"},
    {"Skill_TuPo_wq", "Basis_Consume", "item"},
    {"Skill_TuPo_wq", "Dies_Consume", "item"},
    {"Skill_TuPo_wq", "Superior_Consume", "item"},
    {"Skill_TuPo_wq", "TownSchool_Consume", "item"},
    {"SystemLimit_wq", "TaskId", "TaskHelp"},
    {"Task_AddExp_wq", "ID", "TaskHelp"},
    {"TaskHelp", "FinishNpcId", "Npc"},
    {"TaskHelp", "Guide", "WorldMapCfg"},
    {"TaskHelp", "GuideNpc", "Npc", 3},
    {"TaskHelp", "NpcId", "Npc"},
    {"TianShu_Lv", "ConsumeItem", "item"},
    {"TianShu_Lv", "ThroughItem", "item"},
    {"TianShu_Reset", "SkillID", "TianShu_ZS"},
    {"useitem", "ItemId", "item"},
    {"WorldCityCfg", "Id", "WorldMapCfg"},
    {"WorldCityCfg", "TargetCityID", "WorldMapCfg"},
    {"WorldMapCfg", "NeighbourCitys", "WorldMapCfg"},
    {"WorldMapCfg", "NextMap", "WorldMapCfg"},
    {"WorldMapCfg", "NPCs", "Npc"},
    {"WorldMapCfg", "PreMap", "WorldMapCfg"},
    {"WorldMapCfg", "RandMonsterMaxLevel", "SceneMapPoint"},
    {"WorldMapCfg", "Rewards", "item"},
    {"WorldMapCfg", "SceneID", "Scene"},
    {"WorldMapCfg", "ActTask", "TaskHelp"},
    {"WuShiShop_wq", "ItemID", "item"},
    {"XunBao_Ku_wq", "KUItemID", "item"},
    {"XunBao_Ku_wq", "XBID", "XunBao_Tu_wq"},
    {"XunBao_Tu_wq", "BaoXiang30", "item"},
    {"XunBao_Tu_wq", "BaoXiang60", "item"},
    {"XunBao_Tu_wq", "BaoXiang90", "item"},
    {"XunBao_Tu_wq", "ZhuYaoItemID", "item"},
    {"YaBiao_wq", "Reward", "item"},
};

/// An attribute of a settings file that holds such ids.
struct SettingsReference {
    std::string_view file;
    std::string_view path;
    std::string_view attribute;
    std::string_view target;
    std::size_t place = 0;
};

// Stricter than kReferences: each entry must meet at least one attribute with text in it, so an
// entry has to go when its setting goes. The target tables must have files too.
constexpr SettingsReference kSettingsReferences[] = {
    {"achieve.xml", "data/*", "item", "item"},
    {"AcrossMapFindPath.xml", "Map", "mapid", "WorldMapCfg"},
    {"AcrossMapFindPath.xml", "Map", "FatherMap", "WorldMapCfg"},
    {"AcrossMapFindPath.xml", "Map/MapConveyPos", "targetMapID", "WorldMapCfg"},
    {"common.xml", "boss", "sweepitemid", "item"},
    {"common.xml", "boss", "fightitemid", "item"},
    {"common.xml", "RandEvent", "mapLimiteID", "WorldMapCfg"},
    {"common.xml", "RoleEffect", "rolesj", "Effect"},
    {"common.xml", "RoleEffect", "roleroll", "Effect"},
    {"common.xml", "TianXiaBang", "win", "item"},
    {"common.xml", "TianXiaBang", "fail", "item"},
    {"common.xml", "Tovu_BabelTowerCfg/Escape", "need_item_id", "item"},
    {"common.xml", "Tovu_BabelTowerCfg/TabPage/page", "begin_id", "BabelTowerFloor"},
    {"common.xml", "Tovu_BabelTowerCfg/TabPage/page", "end_id", "BabelTowerFloor"},
    {"common.xml", "Tovu_BatchDelItem/*", "Title_String_csv_id", "String_client"},
    {"common.xml", "Tovu_BatchDelItem/*", "Child_Title_String_csv_id", "String_client"},
    {"common.xml", "Tovu_BatchDelItem/*/element", "String_csv_id", "String_client"},
    {"common.xml", "Tovu_Breach_UseItemList", "itemtid", "item"},
    {"common.xml", "Tovu_Breach_UseItemList/*", "id", "item"},
    {"common.xml", "Tovu_Breach_UseItemList/*", "String_client_ID", "String_client"},
    {"common.xml", "Tovu_Breach_UseItemList/*", "UseItemTips_StrID", "String_client"},
    {"common.xml", "Tovu_EventMonitor", "npcid", "Npc"},
    {"common.xml", "Tovu_FirstChargeGiftBag/hero/*", "heroid", "Hero"},
    {"common.xml", "Tovu_FirstChargeGiftBag/item", "itemid", "item"},
    {"common.xml", "Tovu_FirstChargeGiftBag/miji/*", "itemid", "item"},
    {"common.xml", "Tovu_Practice_UseItemList/*", "id", "item"},
    {"common.xml", "Tovu_Profile_UseItemList/*", "id", "item"},
    {"common.xml", "Tovu_Wuxue/forgetFee", "itemid", "item"},
    {"FightCfg.xml", "normal", "skillid", "ClientSkill"},
    {"IntensifyInfoConfig.xml", "IntensifyInfo/ReduceItem", "ItemID", "item"},
    {"map.xml", "liveness", "reward", "item", 1},
    {"RechargeGift.xml", "*", "ID", "item"},
    {"SystemCommon.xml", "BiWuZhiLu", "buyVip", "Diamond"},
    {"SystemCommon.xml", "CanelAutoMap/Map", "ID", "WorldMapCfg"},
    {"SystemCommon.xml", "EctypeSweep", "NeedItemID", "item"},
    {"SystemCommon.xml", "MainBattle/SpeedUp_Miji", "id", "MartialCheats"},
    {"SystemCommon.xml", "MingGe", "LotteryItemID", "item"},
    {"SystemCommon.xml", "MonsterNormalSkill/element", "SkillID", "ClientSkill"},
    {"SystemCommon.xml", "ReturnCity", "itemID", "item"},
    {"SystemCommon.xml", "ShengHuoLing", "itemid", "item"},
    {"SystemCommon.xml", "TianShu", "ResetItemID", "item"},
    {"SystemCommon.xml", "Tovu_TianFuCfg", "ItemID_CS", "item"},
    {"SystemCommon.xml", "Tovu_TianFuCfg", "ItemID_GG", "item"},
    {"SystemCommon.xml", "train", "itemid", "item"},
    {"SystemCommon.xml", "YueKaCfg/item", "RewardItemID", "item"},
    {"XiangQian.xml", "Cfg/COFGem/COFItem", "GemItemID", "item"},
    {"XiangQian.xml", "Cfg/Gem/GemCfg", "GemItemIDStart", "item"},
};

/// The ids that items have (content/tables/README.md).
bool IsItem(int id) {
    // Both ends belong to a range: {20, 22} covers 20, 21 and 22, and {5771, 5771} a single id. An
    // item added to the content needs its id in here, or every reference to it counts as lost.
    constexpr std::pair<int, int> kItems[] = {
        {1, 6},       {20, 22},     {107, 113},   {201, 227},   {301, 317},   {401, 439},   {501, 514},
        {531, 570},   {601, 610},   {611, 626},   {701, 706},   {711, 713},   {5701, 5715}, {5721, 5727},
        {5731, 5733}, {5741, 5743}, {5751, 5753}, {5761, 5762}, {5771, 5771}, {5892, 5892}, {60053, 60055}};
    // A plain search through all ranges, so their order does not matter.
    return std::any_of(std::begin(kItems), std::end(kItems),
                       [id](const auto& range) { return id >= range.first && id <= range.second; });
}

// The helpers are static and share two caches that outlive the single test. They only read the
// content, so the tests can run in any order.
class Content : public testing::Test {
protected:
    /// The text of a table; none while there is no file.
    static const CsvEx* Find(std::string_view table) {
        // std::less<> lets find() take a string_view without making a string. Entries of a
        // std::map keep their address when others are added, so the pointers returned here stay
        // valid for the whole run.
        static std::map<std::string, CsvEx, std::less<>> s_texts;
        const auto found = s_texts.find(table);
        if (found != s_texts.end()) return &found->second;
        const std::string file = PROJECT_DIR "/content/tables/" + std::string(table) + ".csv";
        // Nothing is stored for a table without a file, and callers take the null as a sign to
        // skip it or to have no keys.
        if (!std::filesystem::exists(file)) return nullptr;
        CsvEx& text = s_texts[std::string(table)];
        // EXPECT and not ASSERT, because the ASSERT macros return without a value and so can't be
        // used in a function that has a result. The entry is already stored, so a file that does
        // not load is reported once and not at each use.
        EXPECT_TRUE(text.Load(file)) << table;
        return &text;
    }

    // Finds a column by name, so that the tests don't depend on the order of columns. The table
    // must have a file, as the header is read without asking.
    static int Column(std::string_view table, std::string_view name) {
        const std::vector<std::string>& names = Find(table)->GetArrEName();
        const auto column = std::find(names.begin(), names.end(), name);
        EXPECT_NE(column, names.end()) << table << " has no column " << name;
        // For an unknown name this is the number of names, one past the last valid index.
        // IdsLeadToARow checks the result against GetCols() before it reads a cell with it.
        return static_cast<int>(column - names.begin());
    }

    static const std::set<int>& Keys(std::string_view table) {
        static std::map<std::string, std::set<int>, std::less<>> s_keys;
        // Creates an empty set at the first request. It is filled once the table is found to have
        // rows; a table without a file is asked for again at each call and keeps an empty set.
        std::set<int>& keys = s_keys[std::string(table)];
        // TaskHelp has its key in the second column, the other tables in the first.
        const int column = table == "TaskHelp" ? 1 : 0;
        if (const CsvEx* text = Find(table); text && keys.empty())
            for (int row = 0; row < text->GetRows(); ++row) keys.insert(text->GetIntData(row, column));
        return keys;
    }

    /// The first id of a list that leads nowhere, or 0.
    static int FindLost(std::string_view list, std::string_view target, std::size_t place) {
        for (std::string_view part : ListParts(list)) {
            const int id = NumberAt<int>(Split(part, '*'), place);
            // Zero and negative numbers stand for no id and are passed over. With the parts 301*2
            // and 999*1, the target "item" and place 0, 301 lies in the range 301 to 317, while
            // 999 lies in none and is returned.
            if (id > 0 && !(target == "item" ? IsItem(id) : Keys(target).contains(id))) return id;
        }
        // Can't be mistaken for a lost id, since only ids above 0 are returned in the loop. A cell
        // with several lost ids reports just the first of them.
        return 0;
    }
};
}  // namespace

TEST_F(Content, IdsLeadToARow) {
    for (const Reference& reference : kReferences) {
        const CsvEx* text = Find(reference.table);
        // Items are excepted from the search for a target file because IsItem knows them by their
        // ranges.
        if (!text || (reference.target != "item" && !Find(reference.target))) continue;
        const int column = Column(reference.table, reference.column);
        // Ends the whole test, since no cell of this column could be read.
        ASSERT_LT(column, text->GetCols());
        for (int row = 0; row < text->GetRows(); ++row) {
            EXPECT_EQ(FindLost(text->GetData(row, column), reference.target, reference.place), 0)
                << reference.table << ".csv, line " << text->GetLine(row) << ", " << reference.column
                << ": no " << reference.target;
        }
    }
}

TEST_F(Content, EachKindOfCartHasItsPicture) {
    const Bytes atlas = ReadFile(PROJECT_DIR "/content/ui/art/carts.xml").value_or(Bytes());
    // The views point into the tables that Find keeps, so no text needs to be copied.
    std::set<std::string_view> pictures;
    for (int row = 0; row < Find("YaBiao_wq")->GetRows(); ++row) {
        const std::string_view picture = Find("YaBiao_wq")->GetData(row, Column("YaBiao_wq", "Icon"));
        // Fails when a second row uses the same picture.
        EXPECT_TRUE(pictures.insert(picture).second) << picture;
        // The quotes make the whole name match: without them "cart1" would also be found within
        // "cart10".
        EXPECT_NE(AsText(atlas).find('"' + std::string(picture) + '"'), std::string_view::npos) << picture;
    }
}

TEST_F(Content, HeroesShareFaceAndBodyWithNobody) {
    // One map counts the texts of all six columns together, so a hero's icon that is spelled like
    // a monster's model counts as shared too.
    std::map<std::string_view, int> uses;
    // The first entry spells out std::pair to give the list its type, which can't be deduced from
    // bare braces.
    for (const auto& [table, column] : {std::pair("Hero", "IconFile"),
                                        {"Hero", "ResID"},
                                        {"Npc", "ImgPath"},
                                        {"Npc", "ModelId"},
                                        {"Monster", "IconId"},
                                        {"Monster", "ResID"}})
        for (int row = 0; row < Find(table)->GetRows(); ++row)
            ++uses[Find(table)->GetData(row, Column(table, column))];
    for (const std::string_view column : {"IconFile", "ResID"})
        for (int row = 0; row < Find("Hero")->GetRows(); ++row) {
            const std::string_view look = Find("Hero")->GetData(row, Column("Hero", column));
            // The one use is the hero's own cell; a second hero, a person or a monster with the
            // same look makes it 2.
            EXPECT_EQ(uses[look], 1) << look;
        }
}

TEST_F(Content, IdsOfSettingsLeadToARow) {
    for (const SettingsReference& reference : kSettingsReferences) {
        const std::string file(reference.file);
        // A file that can't be read counts as empty, so its entries fail below by name and the
        // loop goes on.
        const Bytes bytes = ReadFile(PROJECT_DIR "/content/config/" + file).value_or(Bytes());
        bool found = false;
        ReadSettings(AsText(bytes), file, [&](std::string_view path, const SettingsElement& element) {
            if (!MatchesPath(reference.path, path)) return;
            const std::string ids = element.Text(reference.attribute);
            // One attribute with text is enough, as a path can match many elements of which some
            // go without it.
            found = found || !ids.empty();
            // Unlike in IdsLeadToARow, a target table without a file is not skipped: it has no
            // keys, so each id counts as lost.
            EXPECT_EQ(FindLost(ids, reference.target, reference.place), 0)
                << file << ", " << path << ", " << reference.attribute << ": no " << reference.target;
        });
        // Without this a misspelled path or attribute would check nothing and still pass.
        EXPECT_TRUE(found) << file << ' ' << reference.path << ' ' << reference.attribute;
    }
}
