/*
 * Plays quests by sending requests through the GameTalk and reading the outcome from the player's
 * own state. Do trains until the level is enough, then alternates between Meet, which talks with
 * the person of the present state, and DoStep, which does what that state wants. DoStep raises the
 * counters through DoOnce and gets the things through Fetch, which gathers or buys. The time that
 * work takes passes only in Wait, so a request that collects a result has to come after it. The
 * methods share the player, who is part of the talk, and the place where one leaves him is where
 * the next begins.
 */
#include "support/StoryPlayer.h"

#include <sstream>
#include <stdexcept>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/TaskTables.h"
#include "server/Battles.h"
#include "server/Maps.h"

namespace {

// kDone is what the variable of a quest holds once it is over for good; kStory is the task type of
// the main story.
constexpr int kDone = -1, kStory = 2;
using enum eMapPoint_MatchType;

void Require(bool condition, const std::string& what) {
    if (!condition) throw std::runtime_error(what);
}

/// For the sizes that messages have.
std::uint16_t Short(std::int64_t number) {
    // Keeps the lower 16 bits without a check: 65536 would become 0.
    return static_cast<std::uint16_t>(number);
}

}  // namespace

StoryPlayer::StoryPlayer(std::uint32_t luck) {
    // Replaces the generator with which the talk was built, and seeds the shared one alike, so
    // that the same luck gives the same draws.
    talk.game.random = Random::Shared() = Random(luck);
}

std::vector<int> StoryPlayer::Story() const {
    std::vector<int> quests;
    // The order of the table is the order of the story; LastWild relies on it.
    for (const CTaskHelpPair& help : player.game.Table<CTaskHelpTable>().Rows())
        if (help.m_nTaskType == kStory) quests.push_back(help.m_nId);
    return quests;
}
std::vector<int> StoryPlayer::Errands() const {
    std::vector<int> quests;
    for (const CTaskHelpPair& help : player.game.Table<CTaskHelpTable>().Rows()) {
        const QuestText& text = *book.Find(help.m_nId);
        const auto isDone = [this](int before) { return player.Variable(before) == kDone; };
        // An errand is open when it isn't done, the level is enough, all quests before it are done
        // and today's number isn't used up. With timesADay 3 it drops out at the third time; 0
        // sets no limit.
        if (help.m_nTaskType != kStory && player.Variable(help.m_nId) != kDone &&
            player.Level() >= text.level && std::ranges::all_of(text.before, isDone) &&
            (text.timesADay == 0 || player.TaskCount(help.m_nId) < text.timesADay))
            quests.push_back(help.m_nId);
    }
    return quests;
}

std::vector<TOVUHeroInfo*> StoryPlayer::Squad() {
    std::vector<TOVUHeroInfo*> squad;
    // Places without a hero are left out, so an index here can be lower than the place in the
    // squad.
    for (const std::int64_t id : player.squad)
        if (TOVUHeroInfo* hero = player.FindHero(id)) squad.push_back(hero);
    return squad;
}

void StoryPlayer::Wait(std::int64_t seconds) {
    // In steps of at most a minute: 150 seconds pass as 60, 60 and 30. Zero or less passes
    // nothing.
    for (; seconds > 0; seconds -= 60)
        talk.game.PassTime(std::chrono::seconds(std::min<std::int64_t>(seconds, 60)));
}

void StoryPlayer::Do(int quest) {
    practice = 0;
    const QuestText& text = *book.Find(quest);
    // Monster 0 lets Fight choose the foe. After 50 fights the quest is tried even if the level is
    // still too low.
    for (; player.Level() < text.level && practice < 50; ++practice) Fight(LastWild(quest), 0);
    Meet(quest);
    // A quest that can be repeated goes back to 0 at its end, others stay at kDone.
    const int end = text.repeats ? 0 : kDone;
    // Nine rounds at most, so a quest whose state no longer moves ends in the exception below and
    // not in an endless loop.
    for (int i = 0; i < 9 && player.Variable(quest) != end; ++i) {
        DoStep(quest, text.steps.at(player.Variable(quest)));
        // Hands in the step just done; the next round reads the state that this has brought.
        Meet(quest);
    }
    Require(player.Variable(quest) == end, "the quest " + std::to_string(quest) + " doesn't end");
}

/// Talks with the person of the quest's state, and agrees.
void StoryPlayer::Meet(int quest) {
    // The person depends on the state, so it is looked up anew each time. Three requests follow in
    // order: address the person, confirm the quest's dialogue, and choose answer 0. Whether it
    // worked shows only in the quest's variable, which Do checks.
    const CTaskHelpPair& help = *player.game.Table<CTaskHelpTable>().Find(quest);
    const GuideNpc person = help.GetGuildNpc(player.Variable(quest));
    const auto npc = static_cast<std::int16_t>(person.nNpcID);
    if (person.nMapID) GoTo(person.nMapID);
    talk.Say(MsgReqScript{npc});
    talk.Say(MsgScriptAckShowQuestDlg{static_cast<std::int16_t>(quest)});
    talk.Say(MsgReqScript{npc, 0});
}

// The script's text is split at spaces: the first word is the speech, the others are the answers,
// numbered from 0. In "a b c" the answer "c" is sent as 1. True says that the answer was given,
// not what came of it.
bool StoryPlayer::Answer(int npc, std::string_view answer) {
    talk.Say(MsgReqScript{static_cast<std::int16_t>(npc)});
    const auto said = talk.News<MsgAckScript>();
    std::istringstream words(said ? said->szString : "");
    std::string word;
    words >> word;  // what the person says
    for (std::int8_t i = 0; words >> word; ++i)
        if (word == answer) return talk.Say(MsgReqScript{static_cast<std::int16_t>(npc), i}), true;
    return false;
}

/// The map to which the quest leads, behind a gate or before it; 0 for none.
int StoryPlayer::MapFor(int quest, int step) const {
    // A map behind a gate goes before the map on which the gate stands, since the work is done
    // there.
    const auto& places = player.game.Table<CTaskHelpTable>().Find(quest)->m_mapGuidePos;
    const auto place = places.find(step);
    const int wild = WildOf(quest, step);
    return wild || place == places.end() ? wild : place->second.nMapID;
}
int StoryPlayer::WildOf(int quest, int step) const {
    const auto& places = player.game.Table<CTaskHelpTable>().Find(quest)->m_mapGuidePos;
    const auto place = places.find(step);
    if (place == places.end()) return 0;
    // A gate is a point on the same map that leads to another one and lies less than 3 away from
    // the place. For a place at (10, 20), a gate at (12, 21) is about 2.2 away and counts; one at
    // (13, 20) doesn't.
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
    // Later finds replace earlier ones until the quest itself is reached. For an errand, which
    // isn't in the story, the whole story is searched.
    for (const int before : Story()) {
        if (before == quest) break;
        for (const int step : {1, 2, 3})
            if (const int map = WildOf(before, step)) last = map;
    }
    return last;
}

bool StoryPlayer::GoTo(int map) {
    if (CurrentMap(player) != map) talk.Say(Msg_C_S_Req_Tovu_FlyToMap{map});
    // The answer is read from where the player is now, so a refused flight gives false.
    return CurrentMap(player) == map;
}

bool StoryPlayer::Collect(int kind) {
    using Found = Msg_S_C_Ack_Tovu_Collect;
    const auto type = talk.game.Table<CCollectRes_wqTable>().GetPointType(kind);
    // Runs over a copy, because a request may change the points of the map. A point that yields
    // nothing is passed over for the next of that kind.
    for (const TOVU_SceneItemPoint& point : std::array(MapOf(player, CurrentMap(player)).points))
        if (point.m_iID == kind && point.m_type == type &&
            talk.Ask<Found>(Msg_C_S_Req_Tovu_Collect{point.m_iTileIndex})->ustResult == Found::e_Ct_Succeed)
            return true;
    return false;
}
bool StoryPlayer::Gather(int item) {
    // Tries each kind that shows the item until one can be collected. True means that something
    // was collected; Fetch counts the item itself.
    for (const CCollectRes_wqPair& kind : talk.game.Table<CCollectRes_wqTable>().Rows())
        if (std::ranges::count(kind.m_lstShowItemIDs, item) > 0 && Collect(kind.m_nID)) return true;
    return false;
}

// Finding out whether a seller can be reached means flying there, so the search moves the player
// and may leave him in another town than that of the offer.
std::optional<StoryPlayer::Offer> StoryPlayer::CheapestOffer(int item) {
    constexpr int kMostAtOnce = 99;
    std::optional<Offer> cheapest;
    for (const CNpcShopListPair& shelf : talk.game.Table<CNpcShopListTable>().Rows()) {
        const CNpcShopItemPair* goods = talk.game.Table<CNpcShopItemTable>().Find(shelf.m_nNpcShopID);
        // A shelf with a daily limit of 5, of which 2 are used up, has 3 left; one without a limit
        // counts as 99.
        const int left =
            shelf.m_nTaskCount > 0 ? shelf.m_nTaskCount - player.TaskCount(shelf.m_nTaskID) : kMostAtOnce;
        // These checks come before the flight, so only a shelf that would be cheaper costs a
        // journey. At equal prices the earlier one stays.
        if (!goods || goods->m_nItemId != item || left < 1 ||
            (cheapest && cheapest->price <= goods->m_nSilverPrice))
            continue;
        const CMapPointPair* seller =
            talk.game.Table<CMapPointTable>().FindIf([&shelf](const CMapPointPair& point) {
                return point.m_nNpcID == shelf.m_nNpcID &&
                       CMapPointTable::GetMatchType(point.m_strMatchType) == eMatchType_NPC;
            });
        if (seller && GoTo(seller->m_nSceneID))
            cheapest = {seller->m_nSceneID, shelf.m_nNpcID, shelf.m_nNpcShopID, left, goods->m_nSilverPrice};
    }
    return cheapest;
}
bool StoryPlayer::Buy(int item, std::int64_t count) {
    using Answer = Msg_S_C_Ack_Tovu_BuyNpcShopItem;
    const std::optional<Offer> offer = CheapestOffer(item);
    // He travels again, since the search may have ended elsewhere.
    if (!offer || !GoTo(offer->map)) return false;
    talk.Say(Msg_C_S_Req_Tovu_ShowNpcShopItem{Short(offer->npc)});
    const auto answer =
        talk.Ask<Answer>(Msg_C_S_Req_Tovu_BuyNpcShopItem{0, Short(offer->goods), Short(item), Short(count)});
    return answer->ustResult == Answer::e_Buy_Succeed;
}

int StoryPlayer::FindMaterial(const SRecipeBook& recipe, int count) {
    // Widened before multiplying, so that the product can't overflow an int. One material must
    // cover all of it: 3 for each of 4 pills means 12 of the same kind.
    const std::int64_t need = std::int64_t{recipe.m_nNeedItemNum} * count;
    // All materials are looked up in the bag before any is bought, so one that he has goes before
    // one that stands earlier in the list.
    for (const int item : recipe.m_lstMaterialItemIDs)
        if (player.Count(item) >= need) return item;
    // Buys only the rest: with 5 of 12 at hand, 7.
    for (const int item : recipe.m_lstMaterialItemIDs)
        if (Buy(item, need - player.Count(item))) return item;
    return 0;
}
bool StoryPlayer::Brew(int recipe, int count) {
    using Taken = Msg_S_C_Ack_Tovu_Take_Alchemy;
    const CBook_Elixir_wqPair& pill = *talk.game.Table<CBook_Elixir_wqTable>().Find(recipe);
    talk.Say(Msg_C_S_Req_Tovu_Buy_Elixir_Book{Short(recipe)});  // refused when he knows it
    // FindMaterial runs before the request is sent, so its journeys and purchases are over when
    // the work starts. If it finds nothing, 0 is sent, and the answer to the last request decides.
    talk.Say(Msg_C_S_Req_Tovu_Start_Alchemy{Short(recipe), Short(FindMaterial(pill, count)), Short(count)});
    // The time is for one pill, so the wait grows with the count; taking them comes after it.
    Wait(std::int64_t{pill.m_nNeedTime} * count);
    return talk.Ask<Taken>(Msg_C_S_Req_Tovu_Take_Alchemy{})->m_emResualt == Taken::emRE_Success;
}
// The same course as Brew, but for a single piece.
bool StoryPlayer::Forge(int recipe) {
    using Taken = Msg_S_C_Ack_Tovu_Take_Smith;
    const CBook_Equip_wqPair& piece = *talk.game.Table<CBook_Equip_wqTable>().Find(recipe);
    talk.Say(Msg_C_S_Req_Tovu_Buy_Equip_Book{Short(recipe)});
    talk.Say(Msg_C_S_Req_Tovu_Start_Smith{Short(recipe), Short(FindMaterial(piece, 1)), 1});
    Wait(piece.m_nNeedTime);
    return talk.Ask<Taken>(Msg_C_S_Req_Tovu_Take_Smith{})->m_emResualt == Taken::emRE_Success;
}

// The map must be reachable and have a fitting foe, or an exception ends the play; a lost fight
// only returns false. With a monster given, the point's usual kind must match; with 0, any point
// of the plain monster type will do.
bool StoryPlayer::Fight(int map, int monster) {
    Require(GoTo(map), "no way to the map " + std::to_string(map));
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
    // Training after a defeat prepares the next try; the caller decides whether there is one.
    if (!won)  // then he remembers what he has learned: to use points, to wear the best, to practise
        for (const TOVUHeroInfo& hero : player.heroes) Dress(hero), RaiseSkills(hero);
    for (const std::int64_t hero : std::array(player.squad))  // whose experience has come
        if (hero != 0) talk.Say(Msg_C_S_Req_Tovu_Hero_Info{hero});
    return won;
}

void StoryPlayer::DoStep(int quest, const QuestStep& step) {
    // Read once: the whole step works for the state in which it began.
    const int state = player.Variable(quest), wild = WildOf(quest, state);
    if (const int map = MapFor(quest, state)) Require(GoTo(map), "no way to the map " + std::to_string(map));
    for (const QuestCount& count : book.Counts()) {
        if (count.quest != quest || count.step != state) continue;
        // A count with a variable is measured by that, any other by the number of items he has.
        const auto isMissing = [&] {
            return count.variable ? player.Variable(count.variable) < count.count
                                  : player.Count(count.itemId) < count.count;
        };
        // Each try does the deed once and looks again, so three wanted victories take at least
        // three tries. After nine the step counts as impossible.
        for (int i = 0; i < 9 && isMissing(); ++i) DoOnce(count, wild);
        Require(!isMissing(),
                std::to_string(quest) + ", " + std::to_string(state) + " still wants " + count.source);
    }
    const auto fetch = [this](const QuestNeed& need) { return Fetch(need); };
    // Everything in `all` is fetched first; of `any`, the search stops at the first that can be
    // had, so no second one is bought.
    Require(
        std::ranges::all_of(step.all, fetch) && (step.any.empty() || std::ranges::any_of(step.any, fetch)),
        std::to_string(quest) + ", " + std::to_string(state) + " wants a thing that can't be had");
}

/// It grows where the quest leads, or somebody sells it.
bool StoryPlayer::Fetch(const QuestNeed& need) {
    // A need without an item can only be checked, not fetched.
    if (!need.itemId) return player.Variable(need.variable) >= need.count;
    // Gathers while something grows here, and buys the rest when nothing is left: with 3 of 5
    // gathered, 2 are bought.
    while (player.Count(need.itemId) < need.count)
        if (!Gather(need.itemId)) return Buy(need.itemId, need.count - player.Count(need.itemId));
    return true;
}

// The source names the deed. Nothing is returned: DoStep sees from its count whether it helped,
// and a source without a branch here ends in its exception.
void StoryPlayer::DoOnce(const QuestCount& count, int wild) {
    TOVUHeroInfo& main = player.MainHero();
    constexpr std::uint16_t kBreathing = 7;
    if (count.source == "Monster") Fight(wild, count.sourceId);
    if (count.source == "Collect") Collect(count.sourceId);
    if (count.source == "Spar") Answer(kTeacher, "请赐教。");
    if (count.source == "Learned") talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{main.nOnlyHeroID, kBreathing});
    // A breakthrough is tried only when no skill could be raised with potential.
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
    if (count.source == "Talk") talk.Say(MsgReqScript{static_cast<std::int16_t>(count.sourceId)});
    if (count.source == "Zone") talk.Say(Msg_C_S_Req_Tovu_Zone{Short(count.sourceId)});
    if (count.source == "Alchemy") Brew(1);
    if (count.source == "Smith") Forge(1);
    if (count.source == "Escort") SendCart();
    if (count.source == "Fate") {
        talk.Say(Msg_C_S_Req_Tovu_MingGeRandom{});
        // A copy again, since setting a star can change the bag under the loop.
        for (const MingGeBagItem& star : std::array(player.record.otherdataclient_9.m_sMingGeBag.sMingGeBag))
            talk.Say(Msg_C_S_Req_Tovu_MingGeMosaic{main.nOnlyHeroID, 0, star.ustMingGeID});
    }
    if (count.source == "Arena") {
        // The list of enemies is refreshed first, because the fight needs the id of its first one.
        talk.Say(Msg_C_S_Req_BiWuDaHui_Refresh{});
        talk.Say(
            Msg_C_S_Req_BiWuDaHui_Fight{player.record.otherdataclient_9.sBwdhEnemy.sEnemy[0].n64CharacterID});
    }
}

void StoryPlayer::SendCart() {
    constexpr int kOnTheRoad = 600;
    talk.Say(Msg_C_S_Req_Tovu_YunBiao{true});
    // The cart is called back only after its time on the road has passed.
    Wait(kOnTheRoad);
    talk.Say(Msg_C_S_Req_Tovu_YunBiao{false});
}

void StoryPlayer::UsePoints(const TOVUHeroInfo& hero) {
    // The hero is the player's own, so his points and values are current after each request. If
    // the points haven't gone down, the request was refused, and the loop ends.
    for (int left = -1; hero.ustAssignPoint > 0 && left != hero.ustAssignPoint;) {
        left = hero.ustAssignPoint;
        const FightingHeroDataLV2& fight = hero.m_FightLV2;
        // In the order of vBaseAttr, since the index of the lowest is used there. For 12, 9, 15, 9
        // it is 1: the first of equal ones gets the point.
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
    // A refused request takes no potential, so the next skill is tried; once the amount has
    // changed, the others are skipped.
    for (const TOVUHeroSkillData& skill : hero.vCharSkill)
        if (!skill.IsNull() && player.Count(kPotential) == before)
            talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero.nOnlyHeroID, ManualOf(skill)});
    return player.Count(kPotential) < before;
}
void StoryPlayer::BreakThrough(const TOVUHeroInfo& hero) {
    // Always for the skill in the first place. The breakthrough needs time, so the request that
    // concludes it follows the wait.
    talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero.nOnlyHeroID, ManualOf(hero.vCharSkill[0]), true});
    Wait(300);
    talk.Say(Msg_C_S_Req_Tovu_Skill_AutoBreachTime{{hero.nOnlyHeroID}});
}
std::uint16_t StoryPlayer::ManualOf(const TOVUHeroSkillData& skill) const {
    // Requests name the manual, not the skill; the skill's row among the items leads to it, and
    // must exist.
    return Short(player.game.Items().Find(skill.ustSkillID)->manual);
}
void StoryPlayer::RaiseSkills(const TOVUHeroInfo& hero) {
    // Each round that returns true has used up potential, so this comes to an end.
    while (RaiseSkill(hero)) {
    }
}

void StoryPlayer::Dress(const TOVUHeroInfo& hero) {
    // Points come first, because pieces ask for attributes.
    UsePoints(hero);
    // Ids are noted before anything is put on, as that can change the bag.
    std::vector<std::pair<int, std::int64_t>> pieces;  // the best first
    for (const SCharItem& item : player.bag) {
        const ItemRow* row = player.game.Items().Find(item.itembaseinfo.ustItemID);
        if (!item.IsNull() && row && row->kind == "armour" && row->level <= hero.nLevel)
            pieces.emplace_back(row->level, item.itembaseinfo.nOnlyInt);
    }
    std::ranges::sort(pieces, std::greater());
    for (const auto& [level, id] : pieces) {
        Msg_C_S_Req_Tovu_Hero_WearEquip set{hero.nOnlyHeroID};
        // The request names every part, so it starts from what is worn now and changes a single
        // one.
        for (std::size_t part = 0; part < hero.vEquip.size(); ++part)
            set.dwOnlyEquipID[part] = hero.vEquip[part].itembaseinfo.nOnlyInt;
        const ItemRow& piece = *player.game.Items().Find(player.FindItem(id)->itembaseinfo.ustItemID);
        const SCharItem& worn = hero.vEquip.at(static_cast<std::size_t>(piece.part));
        const ItemRow* now = worn.IsNull() ? nullptr : player.game.Items().Find(worn.itembaseinfo.ustItemID);
        // Of pieces for 30, 20 and 10 for the same part, the first is put on and the others are
        // skipped here; if it is refused, the one for 20 gets its turn.
        if (now && now->level >= level) continue;
        set.dwOnlyEquipID.at(static_cast<std::size_t>(piece.part)) = id;
        talk.Say(set);  // refused when the hero lacks an attribute for it
    }
}
