#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/TaskTables.h"
#include "server/Battles.h"
#include "server/GameTalk.h"
#include "server/Maps.h"
#include "server/QuestBook.h"
#include "server/Quests.h"

namespace {

constexpr int kDone = -1;
constexpr int kSecondChapter = 3037;
using enum eMapPoint_MatchType;

/// A new player who does what the quests say, and nothing else.
class Newcomer {
public:
    explicit Newcomer(std::uint32_t luck) { talk.game.random = Random(luck); }

    int fights = 0, practice = 0, defeats = 0;

    std::vector<int> Story() {
        constexpr int kMain = 2;
        std::vector<int> quests;
        for (const CTaskHelpPair& help : player.game.Table<CTaskHelpTable>().Rows())
            if (help.m_nTaskType == kMain) quests.push_back(help.m_nId);
        return quests;
    }

    void Do(int quest) {
        practice = 0;
        const QuestText& text = *book.Find(quest);
        for (; player.Level() < text.level && practice < 50; ++practice) Fight(LastWild(quest), 0);
        Meet(quest);
        for (int i = 0; i < 9 && player.Variable(quest) != kDone; ++i) {
            DoStep(quest, text.steps.at(player.Variable(quest)));
            Meet(quest);
        }
        ASSERT_EQ(player.Variable(quest), kDone);
    }

private:
    /// Talks with the person of the quest's state, and agrees.
    void Meet(int quest) {
        const CTaskHelpPair& help = *player.game.Table<CTaskHelpTable>().Find(quest);
        const auto npc = static_cast<std::int16_t>(help.GetGuildNpc(player.Variable(quest)).nNpcID);
        talk.Say(MsgReqScript{npc});
        talk.Say(MsgScriptAckShowQuestDlg{static_cast<std::int16_t>(quest)});
        talk.Say(MsgReqScript{npc, 0});
    }

    /// The map behind the gate to which the quest leads; 0 for none.
    int WildOf(int quest, int step) {
        const auto& places = player.game.Table<CTaskHelpTable>().Find(quest)->m_mapGuidePos;
        const auto place = places.find(step);
        if (place == places.end()) return 0;
        const CMapPointPair* gate =
            player.game.Table<CMapPointTable>().FindIf([&to = place->second](const CMapPointPair& point) {
                constexpr float kNear = 3;
                return point.m_nSceneID == to.nMapID && point.m_nTargetMapID > 0 &&
                       std::hypot(point.m_fX - static_cast<float>(to.nPosX),
                                  point.m_fY - static_cast<float>(to.nPosY)) < kNear;
            });
        return gate ? gate->m_nTargetMapID : 0;
    }
    int LastWild(int quest) {
        int last = 0;
        for (const int before : Story()) {
            if (before == quest) break;
            for (const int step : {1, 2, 3})
                if (const int map = WildOf(before, step)) last = map;
        }
        return last;
    }

    void GoTo(int map) {
        if (CurrentMap(player) != map) talk.Say(Msg_C_S_Req_Tovu_FlyToMap{map});
        ASSERT_EQ(CurrentMap(player), map);
    }
    /// Against the first ones of that kind, or whoever stands there but the leader.
    void Fight(int map, int monster) {
        ASSERT_NO_FATAL_FAILURE(GoTo(map));
        const auto& points = MapOf(player, map).points;
        const auto foe = std::find_if(points.begin(), points.end(), [this, monster](const auto& point) {
            return point.m_iID > 0 && (monster ? UsualKind(talk.game, point.m_iID) == monster
                                               : point.m_type == eMatchType_Monster);
        });
        ASSERT_NE(foe, points.end()) << "no " << monster << " on " << map;
        talk.Say(Msg_C_S_Req_CheckpointChallenge{map, foe->m_iTileIndex, 0});
        ++fights;
        defeats += !talk.News<MSG_S_C_ACK_CheckpointChallenge>()->bWin;
        for (const std::int64_t hero : std::array(player.squad))  // whose experience has come
            if (hero != 0) talk.Say(Msg_C_S_Req_Tovu_Hero_Info{hero});
    }

    void DoStep(int quest, const QuestStep& step) {
        const int state = player.Variable(quest), wild = WildOf(quest, state);
        if (wild != 0) GoTo(wild);
        for (const QuestCount& count : book.Counts()) {
            if (count.quest != quest || count.step != state) continue;
            const auto isMissing = [&] {
                return count.variable ? player.Variable(count.variable) < count.count
                                      : player.Count(count.itemId) < count.count;
            };
            for (int i = 0; i < 9 && isMissing() && !testing::Test::HasFatalFailure(); ++i)
                DoOnce(count, wild);
            EXPECT_FALSE(isMissing()) << quest << ", " << state << ": " << count.source;
        }
        for (const QuestNeed& need : step.all)  // gathering doesn't make stronger
            if (need.itemId && player.Count(need.itemId) < need.count) player.Give(need.itemId, need.count);
    }
    void DoOnce(const QuestCount& count, int wild) {
        TOVUHeroInfo& main = player.MainHero();
        constexpr std::uint16_t kFirstManual = 1, kBreathing = 7;
        constexpr int kTeacher = 3008;
        if (count.source == "Monster") Fight(wild, count.sourceId);
        if (count.source == "Collect") CountForQuests(player, count.source, count.sourceId);
        if (count.source == "Spar") talk.game.Talk("Spar", player, kTeacher);
        if (count.source == "Learned") talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{main.nOnlyHeroID, kBreathing});
        if (count.source == "Skill") talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{main.nOnlyHeroID, kFirstManual});
        if (count.source == "Wear") Dress(main);
        if (count.source == "Squad") {
            Msg_C_S_Req_Tovu_Hero_Battle all;
            for (std::size_t i = 0; i < player.heroes.size(); ++i)
                all.dwOnlyHeroID.at(i) = player.heroes[i].nOnlyHeroID;
            talk.Say(all);
        }
        if (count.source == "Points")
            for (const TOVUHeroInfo& hero : player.heroes) UsePoints(hero);
    }
    /// One attribute after the other, as far as the level allows.
    void UsePoints(const TOVUHeroInfo& hero) {
        for (std::size_t attribute = 0; attribute < hero.ustBaseAttrAddPoint.size(); ++attribute)
            for (int left = -1; hero.ustAssignPoint > 0 && left != hero.ustAssignPoint;) {
                left = hero.ustAssignPoint;
                Msg_C_S_Req_Tovu_Hero_AddBit one{hero.nOnlyHeroID};
                one.vBaseAttr.at(attribute) = 1;
                talk.Say(one);
            }
    }
    /// What one can wear only later is better.
    void Dress(const TOVUHeroInfo& hero) {
        Msg_C_S_Req_Tovu_Hero_WearEquip set{hero.nOnlyHeroID};
        std::array<int, std::tuple_size_v<decltype(hero.vEquip)>> levels{};
        const auto consider = [&](const SCharItem& item) {
            const ItemRow* row = player.game.Items().Find(item.itembaseinfo.ustItemID);
            if (item.IsNull() || !row || row->kind != "armour" || row->level > hero.nLevel) return;
            const auto part = static_cast<std::size_t>(row->part);
            if (row->level > std::exchange(levels.at(part), std::max(levels.at(part), row->level)))
                set.dwOnlyEquipID.at(part) = item.itembaseinfo.nOnlyInt;
        };
        for (const SCharItem& item : hero.vEquip) consider(item);
        for (const SCharItem& item : player.bag) consider(item);
        talk.Say(set);
    }

    GameTalk talk{1};
    Player& player = talk.player;
    const QuestBook book{talk.game.Items()};
};

TEST(StoryPaceTest, WhoDoesWhatTheStorySaysIsStrongEnoughForIt) {
    for (std::uint32_t luck = 1; luck <= 10; ++luck) {
        Newcomer player(luck);
        for (const int quest : player.Story()) {
            SCOPED_TRACE(quest);
            if (quest == kSecondChapter) player.fights = 0;
            ASSERT_NO_FATAL_FAILURE(player.Do(quest));
            EXPECT_EQ(player.defeats, 0);
            EXPECT_LE(player.practice, 3);  // more would be a wall
            EXPECT_LE(player.fights, 40);   // each chapter is an evening's
        }
    }
}

}  // namespace
