/*
 * Plays through the world's tables to see that quests, sources and wanderers can really be
 * reached. MayGo does the travelling for the tests, and the points of the player's map tell what
 * stands there. The quest test sets the story back before each quest, while the player himself and
 * his level carry over from one to the next. The others repeat visits or evenings and let time
 * pass in between, because what stands in the wild changes.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Battles.h"
#include "server/GameTalk.h"
#include "server/Heroes.h"
#include "server/Maps.h"
#include "server/QuestBook.h"

// What stands in the world, and whether somebody who plays on gets there.

namespace {

// A quest's variable counts its steps upwards from 0 and holds -1 once the quest is over.
constexpr int kDone = -1;

bool MayGo(GameTalk& talk, int map) {
    // A refused flight leaves the player where he was, so the map he is on afterwards is the
    // answer. Who is there already sends nothing, and his map isn't entered anew.
    if (CurrentMap(talk.player) != map) talk.Say(Msg_C_S_Req_Tovu_FlyToMap{map});
    return CurrentMap(talk.player) == map;
}
const CCollectRes_wqPair* FindSource(Game& game, const TOVU_SceneItemPoint& point) {
    const CCollectRes_wqTable& sources = game.Table<CCollectRes_wqTable>();
    // A point's id belongs to a source only if the table gives that id the point's own type; a
    // creature may bear the same number.
    return sources.GetPointType(point.m_iID) == point.m_type ? sources.Find(point.m_iID) : nullptr;
}

/// Somebody who has done nothing but what the quest asks for.
void PrepareOnlyFor(GameTalk& talk, const QuestBook& book, int quest) {
    for (const CTaskHelpPair& help : talk.game.Table<CTaskHelpTable>().Rows())
        talk.player.SetVariable(help.m_nId, 0);
    // Marks everything before the quest as done, back to the beginning of the story, but not the
    // quest itself. The chain must not lead back to itself, or this would not end.
    const auto finish = [&](const auto& self, int id) -> void {
        for (const int before : book.Find(id)->before) {
            talk.player.SetVariable(before, kDone);
            self(self, before);
        }
    };
    finish(finish, quest);
    // Experience comes in portions of 500 until both level limits are met. Nothing here lowers a
    // level again.
    while (talk.player.Level() < std::max(book.Find(quest)->level, book.Find(quest)->minLevel))
        GainExperience(talk.player, talk.player.MainHero(), 500);
}

/// On the player's map there is all that the step wants of the wild.
void ExpectThings(GameTalk& talk, const QuestBook& book, int quest, int state) {
    Game& game = talk.game;
    const auto& points = MapOf(talk.player, CurrentMap(talk.player)).points;
    for (const QuestCount& count : book.Counts()) {
        if (count.quest != quest || count.step != state) continue;
        if (count.source != "Monster" && count.source != "Collect") continue;
        EXPECT_TRUE(std::ranges::any_of(
            points,
            [&](const TOVU_SceneItemPoint& point) {
                // A creature may stand there under another id if UsualKind gives the same for
                // both; a source must match exactly.
                return point.m_iID > 0 && (point.m_iID == count.sourceId ||
                                           (count.source == "Monster" &&
                                            UsualKind(game, point.m_iID) == UsualKind(game, count.sourceId)));
            }))
            << count.source << ' ' << count.sourceId;
    }
    for (const QuestNeed& need : book.Find(quest)->steps.at(state).all) {
        const auto gives = [&need](const CCollectRes_wqPair& source) {
            return source.m_nAddExp > 0 && std::ranges::count(source.m_lstShowItemIDs, need.itemId) > 0;
        };
        // What no source with experience gives must come from elsewhere, so it isn't looked for on
        // the map.
        if (!game.Table<CCollectRes_wqTable>().FindIf(gives)) continue;
        EXPECT_TRUE(std::ranges::any_of(points,
                                        [&](const TOVU_SceneItemPoint& point) {
                                            const CCollectRes_wqPair* source = FindSource(game, point);
                                            // A source above level 1 doesn't count, since a
                                            // beginner could not use it.
                                            return source && source->m_nLevel <= 1 && gives(*source);
                                        }))
            << "item " << need.itemId;
    }
}

TEST(PlacesTest, QuestsLeadWhereTheWayIsOpenAndTheirThingsAre) {
    GameTalk talk(1);
    const QuestBook book(talk.game.Items());
    std::vector<const CTaskHelpPair*> quests =
        talk.game.Table<CTaskHelpTable>().FindAll([](const CTaskHelpPair&) { return true; });
    // The level only rises from quest to quest, so the low ones come first; otherwise they would
    // be tried by somebody too strong for them.
    std::ranges::stable_sort(quests, {}, [&book](const auto* help) { return book.Find(help->m_nId)->level; });
    for (const CTaskHelpPair* help : quests) {
        const int quest = help->m_nId;
        PrepareOnlyFor(talk, book, quest);
        // State 0, before the quest is taken, is tried even without a step of its own. After it
        // the steps must follow each other without a gap, for the first missing one ends the loop.
        for (int state = 0; state == 0 || book.Find(quest)->steps.contains(state); ++state) {
            SCOPED_TRACE(std::to_string(quest) + " " + std::to_string(state));
            talk.player.SetVariable(quest, state);
            EXPECT_TRUE(MayGo(talk, help->GetGuildNpc(state).nMapID));
            const auto place = help->m_mapGuidePos.find(state);
            if (place == help->m_mapGuidePos.end()) continue;
            EXPECT_TRUE(MayGo(talk, place->second.nMapID));
            // A marker less than 3 from a gate means the way through it: with the gate at (12, 11)
            // and the marker at (10, 10) it is about 2.2. The player then goes on, and
            // ExpectThings looks at the map behind the gate.
            for (const CMapPointPair& gate : talk.game.Table<CMapPointTable>().Rows())
                if (gate.m_nSceneID == place->second.nMapID && gate.m_nTargetMapID > 0 &&
                    glm::distance(Vec2(gate.m_fX, gate.m_fY),
                                  Vec2(place->second.nPosX, place->second.nPosY)) < 3) {
                    EXPECT_TRUE(MayGo(talk, gate.m_nTargetMapID));
                }
            if (state > 0) ExpectThings(talk, book, quest, state);
        }
    }
}

/// First what he hasn't seen yet, then the richest places, and no more than a dozen of each craft. Boxes cost
/// nothing.
void GatherOneEvening(GameTalk& talk, std::set<int>& places, std::set<int>& items) {
    std::vector<const CCollectRes_wqPair*> sources = talk.game.Table<CCollectRes_wqTable>().FindAll(
        [](const CCollectRes_wqPair& row) { return !row.m_lstShowItemIDs.empty(); });
    std::ranges::stable_sort(sources, {}, [&places](const CCollectRes_wqPair* source) {
        // False sorts before true and the experience is negated: an unseen source with 10 comes
        // before a seen one with 50, but after an unseen one with 50.
        return std::pair(places.contains(source->m_nID), -source->m_nAddExp);
    });
    std::map<std::string, int> times;
    for (const CCollectRes_wqPair* source : sources)
        for (const CWorldMapCfgPair& map : talk.game.Table<CWorldMapCfgTable>().Rows()) {
            if (map.IsMainCity() || map.IsTongTianTaMap() || !MayGo(talk, map.m_nMapId)) continue;
            // The loop runs over a copy, because collecting changes the points of the map itself.
            for (const TOVU_SceneItemPoint point : std::array(MapOf(talk.player, map.m_nMapId).points)) {
                if (FindSource(talk.game, point) != source || times[source->m_strMatType] == 12) continue;
                const auto answer =
                    talk.Ask<Msg_S_C_Ack_Tovu_Collect>(Msg_C_S_Req_Tovu_Collect{point.m_iTileIndex, 1});
                if (!answer || answer->ustResult != Msg_S_C_Ack_Tovu_Collect::e_Ct_Succeed) continue;
                // Adds 1 only where there is experience to gain, so a box doesn't use up the
                // dozen.
                times[source->m_strMatType] += source->m_nAddExp > 0;
                places.insert(source->m_nID);
                for (const CCharItemOverview& item : answer->sGetItem) items.insert(item.m_ustItemID);
            }
        }
}

TEST(PlacesTest, WhoGathersSomeEachEveningHasSeenAllOfItAfterTen) {
    GameTalk talk(30);
    // A roomy bag, so that lack of space isn't what ends the gathering.
    talk.player.record.baseinfo.TemporaryInfo.ustNowBagSize = 100;
    std::set<int> places, items;
    for (int evening = 1; evening <= 10; ++evening) {
        GatherOneEvening(talk, places, items);
        talk.game.PassTime(std::chrono::hours(24));
    }
    for (const CCollectRes_wqPair& source : talk.game.Table<CCollectRes_wqTable>().Rows())
        for (const int item : source.m_lstShowItemIDs) {
            if (talk.game.Items().Find(item)->kind == "task") continue;  // only for who is asked for it
            EXPECT_TRUE(places.contains(source.m_nID)) << source.m_strName;
            EXPECT_TRUE(items.contains(item)) << source.m_strName << " without " << item;
        }
}

TEST(PlacesTest, WhoeverWandersInTheWildIsMetOneDay) {
    GameTalk talk(30);
    Player& player = talk.player;
    const auto isPerson = [](const TOVU_SceneItemPoint& point) {
        using enum eMapPoint_MatchType;
        return point.m_iID > 0 && (point.m_type == eMatchType_NPC || point.m_type == eMatchType_SpecialNPC ||
                                   point.m_type == eMatchType_Adventure);
    };
    for (const CWorldMapCfgPair& map : talk.game.Table<CWorldMapCfgTable>().Rows()) {
        // The map's m_nRandMonsterMaxLevel serves as the key of its row here, not as a level.
        const auto* row = talk.game.Table<CSceneMapPointTable>().Find(map.m_nRandMonsterMaxLevel);
        if (!map.IsExploreMap() || !row) continue;
        SCOPED_TRACE(map.m_strMapName);
        std::set<int> awaited;
        // Altars are awaited too, so they must stand there as one of the three types isPerson
        // accepts.
        for (const auto* kinds :
             {&row->m_lstNpcID, &row->m_lstSpecialNPCID, &row->m_lstAltarID, &row->m_lstAdventureID})
            for (const auto& kind : *kinds) awaited.insert(kind.ID);
        EXPECT_FALSE(awaited.empty());
        for (int visit = 0; visit < 100 && !awaited.empty(); ++visit) {
            // Without leaving first, MayGo would do nothing and the map would not be entered
            // again.
            MayGo(talk, 7);
            talk.game.PassTime(std::chrono::hours(1));
            ASSERT_TRUE(MayGo(talk, map.m_nMapId));
            for (const TOVU_SceneItemPoint& point : MapOf(player, map.m_nMapId).points)
                if (isPerson(point) && awaited.erase(point.m_iID) > 0) {
                    EXPECT_TRUE(talk.Ask<MsgAckScript>(MsgReqScript{static_cast<std::int16_t>(point.m_iID)}));
                }
        }
        // The message is only put together on failure, when the set still has a first element.
        EXPECT_TRUE(awaited.empty()) << *awaited.begin();
    }
}

TEST(PlacesTest, AStoneBlessesWhoStandsBeforeItUntilHeIsInATown) {
    constexpr int kWild = 12, kTown = 2;
    constexpr std::int16_t kStone = 901;
    GameTalk talk;
    Player& player = talk.player;
    const auto attack = [&player] { return player.MainHero().m_FightLV2.sAttack.final + 0; };
    // The first message speaks to the stone, the second chooses its first answer.
    const auto touch = [&talk] {
        talk.Say(MsgReqScript{kStone});
        talk.Say(MsgReqScript{kStone, 0});
    };
    const int before = attack();
    ASSERT_TRUE(MayGo(talk, kTown));
    // No stone stands in the town, so asking for it from there must change nothing.
    touch();
    EXPECT_EQ(attack(), before);
    for (int visit = 0; visit < 100 && !IsThere(player, kStone); ++visit) {
        MayGo(talk, kTown);
        talk.game.PassTime(std::chrono::hours(1));
        MayGo(talk, kWild);
    }
    touch();
    // Compared before the clock moves on, as the blessing starts at the moment of the touch.
    EXPECT_EQ(player.record.otherdataclient_9.m_sMainRoleBuff.sMainRoleBuff[0].dwRealStartTime,
              talk.game.Now());
    talk.game.PassTime(std::chrono::seconds(1));
    // With 200 before, anything from 218 to 222 will do.
    EXPECT_NEAR(attack(), 1.1 * before, 2);  // what he wears may have per cents of its own
    MayGo(talk, kTown);
    talk.game.PassTime(std::chrono::seconds(1));
    EXPECT_EQ(attack(), before);
}

}  // namespace
