/*
 * Builds the part of a graph that tells what a player can reach through maps, people, gathering
 * and quests, then checks game tables against it. Each Ways function adds ways to Reach: the spots
 * that are needed, the spots they give and sometimes a level. Much of this is found by playing:
 * GameTalk players enter maps and answer people, so the graph holds what the server does there.
 * The tests ask the shared Reach for the level of a spot, or search its ways. A spot's third
 * number depends on its kind: map, quest step or craft level.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/TowerTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Babel.h"
#include "server/Battles.h"
#include "server/Crafts.h"
#include "server/Heroes.h"
#include "server/Maps.h"
#include "server/QuestBook.h"
#include "server/Sight.h"
#include "support/Reach.h"

// The ways of the world: what the server really places there, what people do, and quests.

namespace {

using enum eSystemLimit_wq_OpenType;
using enum eMapPoint_MatchType;

constexpr char kWorldMap[] = "WQ_GameMain_Fight", kTower[] = "WQ_Fight_BabelTower";

// Whatever is neither a monster nor gathered or opened counts as a person, gates too; AddPoint
// therefore deals with gates before it asks.
Kind KindOf(eMapPoint_MatchType type) {
    if (type == eMatchType_Monster || type == eMatchType_BOSS) return Kind::Monster;
    return type == eMatctType_CaiJi || type == eMatctType_WaKuang || type == eMatchType_TreasureBox
               ? Kind::Place
               : Kind::Person;
}
/// The quest that opens a map.
Spots KeyOf(const CWorldMapCfgPair& map) {
    // Without a quest or with state 0 the map needs no key, and the empty list adds nothing to the
    // needs of a way.
    return map.m_nActTaskID > 0 && map.m_nActTaskState != 0
               ? Of(Kind::Quest, map.m_nActTaskID, map.m_nActTaskState)
               : Spots();
}

/// What comes of each answer that one can give a person, when there is no quest to talk about.
Spots TalkWith(GameTalk& talk, int npcId) {
    constexpr std::int8_t kMostAnswers = 5;
    const auto npc = static_cast<std::int16_t>(npcId);
    auto& buffs = talk.player.record.otherdataclient_9.m_sMainRoleBuff;
    // A copy, put back at the end: the same player goes on to other people and maps, where his
    // quests count.
    const auto quests = talk.player.variables;
    // While each quest of the table stands at -1, answers lead to what the person offers by
    // himself.
    for (const CTaskHelpPair& quest : talk.game.Table<CTaskHelpTable>().Rows())
        talk.player.variables[static_cast<std::int16_t>(quest.m_nId)] = -1;
    // Emptied first, so that the blessings found after the last answer come from this person
    // alone.
    buffs = {};
    Spots comes;
    for (std::int8_t answer = 0; answer < kMostAnswers; ++answer) {
        // The talk is opened anew for each answer, because the answer before may have ended it or
        // led elsewhere.
        talk.Say(MsgReqScript{.stNpcId = npc});
        talk.Say(MsgReqScript{.stNpcId = npc, .chSelItem = answer});
        if (const auto window = talk.News<MsgOpenUI>())
            comes.push_back({Kind::Window, static_cast<int>(window->uiFlag)});
        using Shop = Msg_S_C_Ack_Tovu_ShowNpcShopItem;
        if (const auto shop = talk.News<Shop>(); shop && shop->ustResult == Shop::e_Buy_Succeed)
            comes.push_back({Kind::Shop, shop->ustNpcID});
        if (const auto battle = talk.News<MSG_S_C_ACK_CheckpointChallenge>())
            comes.push_back({Kind::Match, battle->nNpcQieCuoId});
    }
    for (const CMainRoleStatusInfo& buff : buffs.sMainRoleBuff)
        if (!buff.IsNull()) comes.push_back({Kind::Blessing, buff.nStatusID});
    talk.player.variables = quests;
    return comes;
}

// Turns one point of a visited map into ways: first how to get to what stands there, then what it
// gives. For a gate the id is that of the map behind it, and the way also needs that map's key and
// level.
void AddPoint(Reach& reach, GameTalk& talk, const CWorldMapCfgPair& map, eMapPoint_MatchType type, int id) {
    const Spots here = Of(Kind::Map, map.m_nMapId);
    if (const auto* next = type == eMatchType_Transport ? reach.In<CWorldMapCfgTable>().Find(id) : nullptr)
        return reach.Add("the gate of " + map.m_strMapName, here + KeyOf(*next), Of(Kind::Map, id),
                         next->m_nEnterLevel);
    const Kind kind = KindOf(type);
    const Spot one{kind, id, map.m_nMapId};
    // Given twice, without and with the map: a quest's count asks for it anywhere, the talk that
    // ends a step on one map.
    reach.Add(map.m_strMapName, here, Of(kind, id) + Spots{one});
    if (const CNpcPair* npc = kind == Kind::Person ? reach.In<CNpcTable>().Find(id) : nullptr)
        reach.Add("a talk with " + npc->m_strNpcName, {one}, TalkWith(talk, id));
    if (const CMonsterPair* monster = kind == Kind::Monster ? reach.In<CMonsterTable>().Find(id) : nullptr) {
        const int usual = UsualKind(talk.game, id);  // by which quests count it
        reach.Add(map.m_strMapName, here, Of(kind, usual) + Of(kind, usual, map.m_nMapId));
        reach.Add(monster->m_strMonsterName, {one},
                  Things(ItemCounts{{kMoneyItem, monster->m_nDropMoney},
                                    {kExpItem, monster->m_nExp},
                                    {kPotentialItem, monster->m_nPotential},
                                    {kJusticeItem, monster->m_nChivalrous}}));
    }
}

/// Some are there only now and then, and what is left behind isn't always the same.
void AddMap(Reach& reach, GameTalk& talk, const CWorldMapCfgPair& map) {
    constexpr int kTimes = 100;
    // Each pair of type and id becomes ways once, however many visits or points show it.
    std::set<std::pair<eMapPoint_MatchType, int>> seen;
    std::set<Spot> left;
    // Repeated visits catch what is rare: something there on one visit in twenty is missed by a
    // hundred visits about 6 times in 1000.
    for (int i = 0; i < kTimes; ++i) {
        EnterMap(talk.player, map.m_nMapId, true);
        // Loops over a copy of the points, since AddPoint talks to people with this same player
        // and the answers may change the map.
        for (const TOVU_SceneItemPoint& point : std::array(MapOf(talk.player, map.m_nMapId).points))
            if (point.m_iID > 0 && seen.emplace(point.m_type, point.m_iID).second)
                AddPoint(reach, talk, map, point.m_type, point.m_iID);
        for (const Spot& thing : Things(MapPrize(talk.player).items)) left.insert(thing);
        talk.game.TakeOutbox(talk.player);
    }
    // Beasts are asked for apart from the points above; BeastAt gives 0 where there is none for
    // this player.
    for (const CMapPointPair& point : reach.Rows<CMapPointTable>())
        if (const int beast = point.m_nSceneID == map.m_nMapId ? BeastAt(talk.player, point.m_nID) : 0)
            if (seen.emplace(eMatchType_Monster, beast).second)
                AddPoint(reach, talk, map, eMatchType_Monster, beast);
    // Comes last, when seen and left are complete: any monster of the map is taken to leave any of
    // the things found.
    for (const auto& [type, id] : seen)
        if (KindOf(type) == Kind::Monster)
            reach.Add("what is left on " + map.m_strMapName, Of(Kind::Monster, id, map.m_nMapId),
                      {left.begin(), left.end()});
}

const Ways kMaps([](Reach& reach) {
    GameTalk beginner(1), master(45);  // gangs grow with the story
    GameTalk asked(1);                 // for what only shows itself to who looks for it
    const QuestBook book(asked.game.Items());
    // A later count of the same quest overwrites the earlier one, so the player stands at the last
    // such step in the book.
    for (const QuestCount& count : book.Counts())
        if (count.source == "Collect") asked.player.SetVariable(count.quest, count.step);
    for (const CWorldMapCfgPair& map : reach.Rows<CWorldMapCfgTable>()) {
        const Spot here{Kind::Map, map.m_nMapId};
        reach.Name(here, map.m_strMapName);
        reach.At(map.IsTongTianTaMap() ? kTower : kWorldMap);
        if (map.IsMainCity() || map.m_bIsCity) reach.Add("江湖图", KeyOf(map), {here}, map.m_nEnterLevel);
        // Three players go through the map because what stands there can depend on who enters;
        // main cities are left out.
        for (GameTalk* talk : {&beginner, &master, &asked})
            if (!map.IsMainCity()) AddMap(reach, *talk, map);
        reach.At("WQ_QuickBattle");
        if (map.m_bIsCity)
            reach.Add("staying in " + map.m_strMapName, {here},
                      Things(map.m_dicRewardItem) + Things(std::array{kMoneyItem, kExpItem, kPotentialItem}));
    }
    reach.At(kTower, Feature(eOpenType_BabelTower_Level) + Feature(eOpenType_BabelTower_Task));
    // The first floor needs no other; each next one needs the map of the floor before, so the rows
    // must run from the bottom up.
    Spots below;
    for (const CBabelTowerFloorPair& floor : reach.Rows<CBabelTowerFloorTable>()) {
        const Spots here = Of(Kind::Map, floor.m_nMapId);
        reach.Add("通天塔", std::exchange(below, here), here);
    }
    for (const CMonsterPair& row : reach.Rows<CMonsterTable>())
        if (row.GetMonsterType() < eMonster_MonsterType::eMonsterType_Max)
            reach.Name({Kind::Monster, row.m_nMonsterID}, row.m_strMonsterName);
});

const Ways kPeople([](Reach& reach) {
    constexpr int kLastSign = 1;  // the first ones are no people
    reach.At(kWorldMap);
    for (const CNpcPair& npc : reach.Rows<CNpcTable>())
        if (npc.m_nNpcID > kLastSign) reach.Name({Kind::Person, npc.m_nNpcID}, npc.m_strNpcName);
    for (const CAltarBuffPair& row : reach.Rows<CAltarBuffTable>())
        reach.Name({Kind::Blessing, row.m_nID}, row.m_strName);
    for (const CNpcQieCuoPair& row : reach.Rows<CNpcQieCuoTable>()) {
        const Spot match{Kind::Match, row.m_nID};
        const std::string name = "a match with " + row.m_strNpcName;
        reach.Name(match, row.m_strNpcName);
        reach.Add(name, {match}, Things(row.m_lstShowItemIDs));
        for (const CMonsterPair& monster : reach.Rows<CMonsterTable>())
            if (monster.m_strMonsterName == row.m_strNpcName)
                reach.Add(name, {match}, Of(Kind::Monster, monster.m_nMonsterID));
    }
    for (const CNpcShopListPair& row : reach.Rows<CNpcShopListTable>()) {
        const Spots shop = Of(Kind::Shop, row.m_nNpcID);
        const CNpcPair* npc = reach.In<CNpcTable>().Find(row.m_nNpcID);
        reach.Name(shop[0], npc ? npc->m_strNpcName : "");
        if (const CNpcShopItemPair* good = reach.In<CNpcShopItemTable>().Find(row.m_nNpcShopID))
            reach.Add("buying " + good->m_strcomment, shop + Thing(kMoneyItem), Thing(good->m_nItemId));
    }
});

/// The more somebody can, the more the next level takes. Who plays on gathers so often on each level of his
/// own.
const Ways kGathering([](Reach& reach) {
    constexpr int kTimesALevel = 10;
    constexpr std::tuple<Craft, eMapPoint_MatchType, std::int64_t CLiveSkillExp_wqPair::*> kCrafts[] = {
        {Craft::Mining, eMatctType_WaKuang, &CLiveSkillExp_wqPair::m_lKuangExp},
        {Craft::Herbs, eMatctType_CaiJi, &CLiveSkillExp_wqPair::m_lCaiJiExp}};
    const CCollectRes_wqTable& places = reach.In<CCollectRes_wqTable>();
    reach.At(kWorldMap);
    for (const auto& [craft, type, need] : kCrafts) {
        const int id = static_cast<int>(craft);
        const std::string& name = reach.In<CLiveSkill_wqTable>().Find(id)->m_strName;
        reach.Name({Kind::Craft, id}, name);
        // Gatherings up to the current row, kept as a fraction so that rounding doesn't add up
        // over the levels.
        double times = 0;
        for (const CLiveSkillExp_wqPair& row : reach.Rows<CLiveSkillExp_wqTable>()) {
            // The best experience this level can get from one gathering; starting at 1 keeps the
            // division below from dividing by zero.
            int teaches = 1;
            for (const CCollectRes_wqPair& place : places.Rows())
                if (places.GetPointType(place.m_nID) == type && place.m_nLevel <= row.m_nLevel)
                    teaches = std::max(teaches, place.m_nAddExp);
            // Uses the sum before this row's own need is added, as that leads to the next level. A
            // first row with need 100 and 5 a time takes 20 gatherings, so the second row comes at
            // level 1 + 20 / 10 = 3.
            reach.Add(name, {}, Of(Kind::Craft, id) + Of(Kind::Craft, id, row.m_nLevel),
                      1 + static_cast<int>(times / kTimesALevel));
            times += static_cast<double>(row.*need) / teaches;
        }
    }
    for (const CCollectRes_wqPair& place : places.Rows()) {
        reach.Name({Kind::Place, place.m_nID}, place.m_strName);
        Spots needs = Of(Kind::Place, place.m_nID) + Thing(place.m_nNeedJinglI > 0 ? kEnergyItem : 0);
        // Matches the craft levels given above: a place of level 3 needs the spot that the row of
        // level 3 gives.
        for (const auto& [craft, type, need] : kCrafts)
            if (places.GetPointType(place.m_nID) == type)
                needs.push_back({Kind::Craft, static_cast<int>(craft), place.m_nLevel});
        reach.Add(place.m_strName, needs, Things(place.m_lstShowItemIDs));
    }
});

// Quests.

/// What the sources of content/quests/notes/counts.csv take.
Spots SourceOf(const QuestCount& count) {
    static const std::map<std::string_view, Kind> kKinds = {{"Monster", Kind::Monster},
                                                            {"Collect", Kind::Place},
                                                            {"Spar", Kind::Match},
                                                            {"Talk", Kind::Person},
                                                            {"Squad", Kind::Hero}};
    static const std::map<std::string_view, eSystemLimit_wq_OpenType> kFeatures = {
        {"Alchemy", eOpenType_Alchemy}, {"Smith", eOpenType_Smith}, {"Escort", eOpenType_YaBiao},
        {"Fate", eOpenType_MingGe},     {"Arena", eOpenType_BiWu},  {"Points", eOpenType_HeroAttribute}};
    if (const auto kind = kKinds.find(count.source); kind != kKinds.end())
        return Of(kind->second, count.sourceId);
    const auto feature = kFeatures.find(count.source);
    return feature == kFeatures.end() ? Spots() : Feature(feature->second);
}

/// What a person adds when a step ends: "hero*2" or "706*1".
Spots GiftOf(const QuestTalk& talk) {
    // Only what it is counts: hero*2 gives hero 2, 706*1 gives thing 706, and the number after
    // that star is unused.
    const std::size_t star = talk.gives.find('*');
    if (star == std::string::npos) return {};
    return talk.gives.starts_with("hero") ? Of(Kind::Hero, Numbers(talk.gives.substr(star + 1)).at(0))
                                          : Thing(Numbers(talk.gives).at(0));
}

// Adds the ways through one step: what its counts ask for, the talk that ends it and what follows.
// Needs in all are joined into each way, while each need in any makes a way of its own: with two
// of them there are two ways, and either is enough.
void AddStep(Reach& reach, const QuestBook& book, const CTaskHelpPair& row, int number, const QuestStep& step,
             Spots gives) {
    const Spots now = Of(Kind::Quest, row.m_nId, number);
    std::map<int, Spots> counted;  // by variable
    for (const QuestCount& count : book.Counts()) {
        if (count.quest != row.m_nId || count.step != number) continue;
        if (count.variable > 0) counted[count.variable] = counted[count.variable] + SourceOf(count);
        // Some things are there only for who is asked for them.
        if (count.itemId > 0) reach.Add(row.m_strName, now + SourceOf(count), Thing(count.itemId));
    }
    const auto take = [&counted](const QuestNeed& need) {
        return Thing(need.itemId) + counted[need.variable];
    };
    const GuideNpc person = row.GetGuildNpc(number);
    for (const QuestTalk* talk : book.Talks(person.nNpcID, row.m_nId, number)) gives = gives + GiftOf(*talk);
    Spots needs = now + Of(Kind::Person, person.nNpcID, person.nMapID);
    for (const QuestNeed& need : step.all) needs = needs + take(need);
    if (step.any.empty()) reach.Add(row.m_strName, needs, gives);
    for (const QuestNeed& need : step.any) reach.Add(row.m_strName, needs + take(need), gives);
}

const Ways kQuests([](Reach& reach) {
    const QuestBook book(reach.Items());
    reach.At(kWorldMap);
    for (const CTaskHelpPair& row : reach.Rows<CTaskHelpTable>()) {
        reach.Name({Kind::Quest, row.m_nId}, row.m_strName);
        const QuestText* quest = book.Find(row.m_nId);
        if (!quest) continue;
        const GuideNpc person = row.GetGuildNpc(0);
        Spots before = Of(Kind::Person, person.nNpcID, person.nMapID);
        for (const int id : quest->before) before.push_back({Kind::Quest, id, kDone});
        reach.Add(row.m_strName, before, Of(Kind::Quest, row.m_nId, 1),
                  std::max(quest->level, quest->minLevel));
        Spots end = Things(quest->rewards);  // who asks for a step is content with the end, too
        // So a map that opens at step 3 stays open to whoever has finished.
        for (int step = 0; step <= kDone; ++step) end.push_back({Kind::Quest, row.m_nId, step});
        for (auto step = quest->steps.begin(); step != quest->steps.end(); ++step) {
            const auto next = std::next(step);
            // A step gives the next one in the list, whatever its number: with steps 1, 2 and 4,
            // step 2 gives step 4. Only the last gives the end.
            AddStep(reach, book, row, step->first, step->second,
                    next == quest->steps.end() ? end : Of(Kind::Quest, row.m_nId, next->first));
        }
    }
});

// Three checks: a gathering point must hold a place of its own type, the people a map lists must
// be reachable on that map, and what tower floors count must stand on some floor.
TEST(WorldReachTest, MapsHaveWhatTheyTellOf) {
    Reach& reach = Reach::Instance();
    const CCollectRes_wqTable& places = reach.In<CCollectRes_wqTable>();
    for (const CMapPointPair& point : reach.Rows<CMapPointTable>()) {
        const eMapPoint_MatchType type = CMapPointTable::GetMatchType(point.m_strMatchType);
        if ((type == eMatctType_CaiJi || type == eMatctType_WaKuang) &&
            places.GetPointType(point.m_nNpcID) != type)
            ADD_FAILURE() << "MapPoint.csv " << point.m_nID << " " << point.m_strName << " is "
                          << reach.NameOf({Kind::Place, point.m_nNpcID});
    }
    for (const CWorldMapCfgPair& map : reach.Rows<CWorldMapCfgTable>())
        for (const int npc : map.m_lstShowNpc)
            EXPECT_TRUE(reach.LevelOf(Spot{Kind::Person, npc, map.m_nMapId}))
                << map.m_strMapName << " has no " << reach.NameOf({Kind::Person, npc});
    for (const eMapPoint_MatchType type : {eMatctType_CaiJi, eMatctType_WaKuang, eMatchType_TreasureBox}) {
        const auto stands = [&](const CBabelTowerFloorPair& floor) {
            return std::ranges::any_of(places.Rows(), [&](const CCollectRes_wqPair& place) {
                return places.GetPointType(place.m_nID) == type &&
                       reach.LevelOf(Spot{Kind::Place, place.m_nID, floor.m_nMapId});
            });
        };
        const auto counts = [type](const CBabelTowerFloorPair& floor) {
            return floor.GetElementProbeValue(static_cast<int>(type)) > 0;
        };
        const auto& floors = reach.Rows<CBabelTowerFloorTable>();
        // Fails only when a type is counted somewhere and found nowhere; it doesn't compare floor
        // by floor.
        if (std::ranges::any_of(floors, counts) && std::ranges::none_of(floors, stands))
            ADD_FAILURE() << "BabelTowerFloor.csv counts what stands on no floor: "
                          << kMapPoint_MatchType[static_cast<std::size_t>(type)].name;
    }
}

// A step that needs more than the start does shows here: begun at 12 with a monster behind a gate
// of level 15, the quest is done at 15. If neither can be reached, both are empty and equal.
TEST(WorldReachTest, QuestsCanBeDoneAtTheirLevel) {
    Reach& reach = Reach::Instance();
    for (const CTaskHelpPair& row : reach.Rows<CTaskHelpTable>()) {
        const Spot begun{Kind::Quest, row.m_nId, 1}, done{Kind::Quest, row.m_nId, kDone};
        EXPECT_EQ(reach.LevelOf(done), reach.LevelOf(begun)) << row.m_strName;
    }
}

/// Where a guide leads: to a place on the map, or through the gate there.
int MapBehind(Reach& reach, const CTaskHelpPair::GuidePos& guide) {
    constexpr float kNear = 4;
    // The first gate less than 4 away wins: from (10, 10) a gate at (12, 12) is 2.8 away and
    // taken, one at (13, 13) is 4.2 away and not.
    for (const CMapPointPair& point : reach.Rows<CMapPointTable>())
        if (point.m_nSceneID == guide.nMapID && point.m_nTargetMapID > 0 &&
            glm::distance(Vec2(point.m_fX, point.m_fY), Vec2(guide.nPosX, guide.nPosY)) < kNear)
            return point.m_nTargetMapID;
    return guide.nMapID;
}

/// Whether who is of that level finds it there, or somebody or something that leads to it.
bool IsOn(const Reach& reach, const Spot& spot, int map, int level) {
    switch (spot.kind) {
        case Kind::Person:
        case Kind::Monster:
        case Kind::Place:
            return reach.LevelOf(Spot{spot.kind, spot.id, map}).value_or(level + 1) <= level;
        case Kind::Thing:
        case Kind::Window:
        case Kind::Shop:
            return std::ranges::any_of(reach.AllWays(), [&](const Way& way) {
                return std::ranges::count(way.gives, spot) > 0 &&
                       reach.LevelOf(way).value_or(level + 1) <= level &&
                       std::ranges::any_of(way.needs, [&](const Spot& need) {
                           // Things don't count as a lead, which keeps the search from going round
                           // through goods made of one another.
                           return need.kind != Kind::Thing && IsOn(reach, need, map, level);
                       });
            });
        default:
            return false;
    }
}

TEST(WorldReachTest, GuidesLeadToWhatQuestsAskFor) {
    Reach& reach = Reach::Instance();
    for (const CTaskHelpPair& row : reach.Rows<CTaskHelpTable>())
        for (const auto& [step, guide] : row.m_mapGuidePos) {
            const Spot now{Kind::Quest, row.m_nId, step};
            const int level = reach.LevelOf(now).value_or(0), map = MapBehind(reach, guide);
            const auto isThere = [&](const Spot& need) {
                // Only these three kinds are tied to the map; needs of other kinds, such as people
                // and quests, pass wherever they are.
                const bool isOfMaps =
                    need.kind == Kind::Thing || need.kind == Kind::Monster || need.kind == Kind::Place;
                return !isOfMaps || IsOn(reach, need, map, level);
            };
            const auto isDoneThere = [&](const Way& way) {
                // One way is enough, but it must need this very step and have all its needs pass
                // for the map.
                return std::ranges::count(way.needs, now) > 0 && std::ranges::all_of(way.needs, isThere);
            };
            EXPECT_TRUE(std::ranges::any_of(reach.AllWays(), isDoneThere))
                << "TaskHelp.csv: " << reach.NameOf(now) << " leads to " << reach.NameOf({Kind::Map, map})
                << ", where it can't be done at level " << level;
        }
}

TEST(WorldReachTest, WhoIsSentToATownFindsItThere) {
    Reach& reach = Reach::Instance();
    for (const CJumpToUI_wqPair& row : reach.Rows<CJumpToUI_wqTable>())
        for (const CWorldMapCfgPair* town : reach.In<CWorldMapCfgTable>().GetShowCityList())
            for (const int id : row.m_lstJumpID) {
                const Spot thing{Kind::Thing, id};
                // Ids that aren't named things are passed over. The highest level is used because
                // the question is whether the town has the thing at all, not how early.
                if (town->m_strMapName == row.m_strTitle && reach.Names().contains(thing) &&
                    !IsOn(reach, thing, town->m_nMapId, reach.HighestLevel()))
                    ADD_FAILURE() << "JumpToUI_wq.csv " << row.m_nID << ": " << row.m_strTitle << " has no "
                                  << reach.NameOf(thing);
            }
}

}  // namespace
