#include "support/StoryPlayer.h"

#include <stdexcept>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/TaskTables.h"
#include "server/Battles.h"
#include "server/Maps.h"
#include "server/Quests.h"

namespace {

constexpr int kDone = -1;
using enum eMapPoint_MatchType;

void Require(bool condition, const std::string& what) {
    if (!condition) throw std::runtime_error(what);
}

}  // namespace

StoryPlayer::StoryPlayer(std::uint32_t luck) {
    talk.game.random = Random(luck);
}

std::vector<int> StoryPlayer::Story() const {
    constexpr int kMain = 2;
    std::vector<int> quests;
    for (const CTaskHelpPair& help : player.game.Table<CTaskHelpTable>().Rows())
        if (help.m_nTaskType == kMain) quests.push_back(help.m_nId);
    return quests;
}

void StoryPlayer::Do(int quest) {
    practice = 0;
    const QuestText& text = *book.Find(quest);
    for (; player.Level() < text.level && practice < 50; ++practice) Fight(LastWild(quest), 0);
    Meet(quest);
    const int end = text.repeats ? 0 : kDone;
    for (int i = 0; i < 9 && player.Variable(quest) != end; ++i) {
        DoStep(quest, text.steps.at(player.Variable(quest)));
        Meet(quest);
    }
    Require(player.Variable(quest) == end, "the quest " + std::to_string(quest) + " doesn't end");
}

/// Talks with the person of the quest's state, and agrees.
void StoryPlayer::Meet(int quest) {
    const CTaskHelpPair& help = *player.game.Table<CTaskHelpTable>().Find(quest);
    const auto npc = static_cast<std::int16_t>(help.GetGuildNpc(player.Variable(quest)).nNpcID);
    talk.Say(MsgReqScript{npc});
    talk.Say(MsgScriptAckShowQuestDlg{static_cast<std::int16_t>(quest)});
    talk.Say(MsgReqScript{npc, 0});
}

/// The map behind the gate to which the quest leads; 0 for none.
int StoryPlayer::WildOf(int quest, int step) const {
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
int StoryPlayer::LastWild(int quest) const {
    int last = 0;
    for (const int before : Story()) {
        if (before == quest) break;
        for (const int step : {1, 2, 3})
            if (const int map = WildOf(before, step)) last = map;
    }
    return last;
}

void StoryPlayer::GoTo(int map) {
    if (CurrentMap(player) != map) talk.Say(Msg_C_S_Req_Tovu_FlyToMap{map});
    Require(CurrentMap(player) == map, "no way to the map " + std::to_string(map));
}

bool StoryPlayer::Fight(int map, int monster) {
    GoTo(map);
    const auto& points = MapOf(player, map).points;
    const auto foe = std::find_if(points.begin(), points.end(), [this, monster](const auto& point) {
        return point.m_iID > 0 &&
               (monster ? UsualKind(talk.game, point.m_iID) == monster : point.m_type == eMatchType_Monster);
    });
    Require(foe != points.end(), "no " + std::to_string(monster) + " on the map " + std::to_string(map));
    talk.Say(Msg_C_S_Req_CheckpointChallenge{map, foe->m_iTileIndex, 0});
    ++fights;
    const bool won = talk.News<MSG_S_C_ACK_CheckpointChallenge>()->bWin;
    defeats += !won;
    if (!won)  // then he remembers what he has learned: to use points, to wear the best, to practise
        for (const TOVUHeroInfo& hero : player.heroes) Dress(hero), RaiseSkills(hero);
    for (const std::int64_t hero : std::array(player.squad))  // whose experience has come
        if (hero != 0) talk.Say(Msg_C_S_Req_Tovu_Hero_Info{hero});
    return won;
}

void StoryPlayer::DoStep(int quest, const QuestStep& step) {
    const int state = player.Variable(quest), wild = WildOf(quest, state);
    if (wild != 0) GoTo(wild);
    for (const QuestCount& count : book.Counts()) {
        if (count.quest != quest || count.step != state) continue;
        const auto isMissing = [&] {
            return count.variable ? player.Variable(count.variable) < count.count
                                  : player.Count(count.itemId) < count.count;
        };
        for (int i = 0; i < 9 && isMissing(); ++i) DoOnce(count, wild);
        Require(!isMissing(),
                std::to_string(quest) + ", " + std::to_string(state) + " still wants " + count.source);
    }
    for (const QuestNeed& need : step.all)  // gathering doesn't make stronger
        if (need.itemId && player.Count(need.itemId) < need.count) player.Give(need.itemId, need.count);
}

void StoryPlayer::DoOnce(const QuestCount& count, int wild) {
    TOVUHeroInfo& main = player.MainHero();
    constexpr std::uint16_t kBreathing = 7;
    constexpr int kTeacher = 3008;
    if (count.source == "Monster") Fight(wild, count.sourceId);
    if (count.source == "Collect") CountForQuests(player, count.source, count.sourceId);
    if (count.source == "Spar") talk.game.Talk("Spar", player, kTeacher);
    if (count.source == "Learned") talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{main.nOnlyHeroID, kBreathing});
    if (count.source == "Skill" && !RaiseSkill(main)) BreakThrough(main);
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

void StoryPlayer::UsePoints(const TOVUHeroInfo& hero) {
    for (int left = -1; hero.ustAssignPoint > 0 && left != hero.ustAssignPoint;) {
        left = hero.ustAssignPoint;
        const FightingHeroDataLV2& fight = hero.m_FightLV2;
        const int values[] = {fight.sBiLi.final, fight.sShenFa.final, fight.sGenGu.final, fight.sNeiLi.final};
        Msg_C_S_Req_Tovu_Hero_AddBit one{hero.nOnlyHeroID};
        one.vBaseAttr.at(static_cast<std::size_t>(std::ranges::min_element(values) - values)) = 1;
        talk.Say(one);
    }
}

/// The first one for which potential is enough.
bool StoryPlayer::RaiseSkill(const TOVUHeroInfo& hero) {
    constexpr int kPotential = 4;
    const std::int64_t before = player.Count(kPotential);
    for (const TOVUHeroSkillData& skill : hero.vCharSkill)
        if (!skill.IsNull() && player.Count(kPotential) == before)
            talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero.nOnlyHeroID, ManualOf(skill)});
    return player.Count(kPotential) < before;
}
void StoryPlayer::BreakThrough(const TOVUHeroInfo& hero) {
    talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero.nOnlyHeroID, ManualOf(hero.vCharSkill[0]), true});
    talk.game.Advance(std::chrono::minutes(5));
    talk.Say(Msg_C_S_Req_Tovu_Skill_AutoBreachTime{{hero.nOnlyHeroID}});
}
std::uint16_t StoryPlayer::ManualOf(const TOVUHeroSkillData& skill) const {
    return static_cast<std::uint16_t>(player.game.Items().Find(skill.ustSkillID)->manual);
}
void StoryPlayer::RaiseSkills(const TOVUHeroInfo& hero) {
    while (RaiseSkill(hero)) {
    }
}

void StoryPlayer::Dress(const TOVUHeroInfo& hero) {
    UsePoints(hero);
    std::vector<std::pair<int, std::int64_t>> pieces;  // the best first
    for (const SCharItem& item : player.bag) {
        const ItemRow* row = player.game.Items().Find(item.itembaseinfo.ustItemID);
        if (!item.IsNull() && row && row->kind == "armour" && row->level <= hero.nLevel)
            pieces.emplace_back(row->level, item.itembaseinfo.nOnlyInt);
    }
    std::ranges::sort(pieces, std::greater());
    for (const auto& [level, id] : pieces) {
        Msg_C_S_Req_Tovu_Hero_WearEquip set{hero.nOnlyHeroID};
        for (std::size_t part = 0; part < hero.vEquip.size(); ++part)
            set.dwOnlyEquipID[part] = hero.vEquip[part].itembaseinfo.nOnlyInt;
        const ItemRow& piece = *player.game.Items().Find(player.FindItem(id)->itembaseinfo.ustItemID);
        const SCharItem& worn = hero.vEquip.at(static_cast<std::size_t>(piece.part));
        const ItemRow* now = worn.IsNull() ? nullptr : player.game.Items().Find(worn.itembaseinfo.ustItemID);
        if (now && now->level >= level) continue;
        set.dwOnlyEquipID.at(static_cast<std::size_t>(piece.part)) = id;
        talk.Say(set);  // refused when the hero lacks an attribute for it
    }
}
