/*
 * Plays one regular player through a number of evenings and prints what became of him.
 * TellEvenings builds a single Regular and calls Play once for each evening; Play goes through
 * story, daily things, training, spending and contests, and Tell closes the evening with a row of
 * the table. Requests go out through m_talk and m_story, and what they did is read back from
 * m_player. Wins, losses and news start afresh with each row, while savings and unavenged defeats
 * last from one evening to the next.
 */
#include "evening/TenEvenings.h"

#include <iostream>
#include <set>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "evening/Ladders.h"
#include "evening/Training.h"
#include "evening/Unused.h"
#include "evening/Wishes.h"
#include "server/Battles.h"
#include "server/Heroes.h"
#include "server/Maps.h"
#include "server/People.h"

namespace {

constexpr int kSecondChapter = 3037;

// Narrows for the 16-bit fields of requests. Only 0 to 65535 pass unchanged: 65536 would become 0,
// so check that a number is positive before it comes here.
std::uint16_t Short(std::int64_t number) {
    return static_cast<std::uint16_t>(number);
}

// Several members are references into m_story, so a copied Regular would still talk through the
// first one.
class Regular {
public:
    explicit Regular(std::uint32_t luck) : m_story(luck) {}

    // Mails and daily things come before Spend, so what they bring can be spent the same evening.
    // Train runs again after Spend to use what was bought.
    void Play(int evening) {
        if (evening > 1) SleepUntilTomorrow();
        m_market.BeginDay();
        int chapter = 1;
        // The quest 3037 itself already counts to chapter 2, because the sum is raised before it
        // is compared. Evening 1 plays what stands before it, evening 2 the rest, and later
        // evenings match nothing as long as 3037 is listed once.
        for (const int quest : m_story.Story())
            if ((chapter += quest == kSecondChapter) == evening) m_story.Do(quest);
        for (const int errand : m_story.Errands()) m_story.Do(errand);
        OpenMails();
        if (evening > 2) DoDailyThings();
        Prepare();
        if (evening > 1) Train(m_story, m_market);
        Spend();
        if (evening > 1) Train(m_story, m_market);
        if (evening > 2) TakeDailyPrizes();
        ClimbTower();
        FightInArena();
        RobCarts();
        if (evening > 2) ExploreBabel();
        Prepare();  // there were chests
        Tell(evening);
    }
    /// False when he has left something unused for no reason.
    bool TellUnused() const {
        const std::map<std::string_view, std::string> unused = m_unused.ByReason();
        std::cout << "\nNever used:\n";
        for (const auto& [why, names] : unused)
            std::cout << "- " << (why.empty() ? "NOBODY KNOWS WHY, and Unused.cpp should" : why) << ":"
                      << names << "\n";
        return !unused.contains("");
    }
    /// From here on he counts what comes in.
    void BeginToCount() { m_ladders.emplace(m_talk); }
    bool TellLadders(int evenings) const { return m_ladders->Tell(evenings); }

private:
    /// Until the same hour of the next day.
    void SleepUntilTomorrow() {
        constexpr std::int64_t kDay = 86400;
        m_game.Leave(m_player);
        // Counts from the start of the last evening, not from its end, so the hour doesn't drift.
        // After an evening of 3000 seconds, 83400 pass here.
        m_game.PassTime(std::chrono::seconds(m_began + kDay - m_game.Now()));
        m_game.Enter(m_player);
        m_began = m_game.Now();
    }

    // What a day offers.

    static constexpr std::int64_t kEnough = 20;  // of a pill or a material

    void DoDailyThings() {
        constexpr int kFreeBattles = 2, kFreeCarts = 3, kCheapDigs = 3;
        for (const CWorldMapCfgPair& map : m_game.Table<CWorldMapCfgTable>().Rows())
            m_talk.Say(Msg_C_S_REQ_ChangeHangMapID{map.m_nMapId});  // the last that is open brings most
        m_talk.Say(Msg_C_S_TBowl_ReqFetchItem{});
        m_talk.Say(Msg_C_S_Req_Tovu_Monthly_Calendar_Sign{});
        m_talk.Say(Msg_C_S_Req_BiWuDaHui_Reward{});
        m_talk.Say(Msg_C_S_Req_BiWuZhiLu{});
        // Only packs that cost neither diamonds nor silver are asked for here.
        for (const CDiscount_wqPair& pack : m_game.Table<CDiscount_wqTable>().Rows())
            if (pack.m_nDiamondID == 0 && pack.m_nSilver == 0)
                m_talk.Say(Msg_C_S_Req_Tovu_Discount{Short(pack.m_nID)});
        for (int i = 0; i < kFreeBattles; ++i) m_talk.Say(MSG_C_S_REQ_QuickBattle{});
        m_talk.Say(Msg_C_S_REQ_PaTaSaoDang{Msg_C_S_REQ_PaTa::ePaTa_Match});
        Practise();
        GatherAll();
        for (int cart = 0; cart < kFreeCarts; ++cart) m_story.SendCart();
        Spar();
        const auto& treasure = m_player.record.otherdataclient_9.m_sTovuXunBao;
        // Only cells that still hold 0 are dug, and only those count as digs; cells already open
        // are passed over. It ends after three digs or with the last cell.
        for (std::uint8_t cell = 0, digs = 0; digs < kCheapDigs && cell < treasure.usrXBKu.size(); ++cell)
            if (treasure.usrXBKu[cell] == 0) m_talk.Say(Msg_C_S_Req_Tovu_XunBao_Push{cell}), ++digs;
        m_story.Repeat(Msg_C_S_Req_Tovu_Lottery_Item{1, false, true});
        // If nobody puts the piece on, DressAll smelts it when Play comes to Prepare.
        m_story.Forge(1);  // to melt it
        // Brewing goes first, so that SellLeftovers sees only the herbs that no pill has used.
        BrewAll();
        SellLeftovers();
    }
    void TakeDailyPrizes() {
        for (std::uint16_t task = 1; task <= 12; ++task) m_talk.Say(Msg_C_S_Req_Tovu_Daily_Tasks_Claim{task});
        for (const std::uint16_t points : {30, 60, 90, 120, 150})
            m_talk.Say(Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang{points});
    }
    void OpenMails() {
        using Open = Msg_C_S_MailReqUpdateMail;
        m_talk.Say(Msg_C_S_MailReqMailList{});
        // The ids are copied first, because the requests below delete mails and may change the
        // list that is being read.
        std::vector<std::int64_t> ids;
        for (const SMailData& mail : m_player.Kept<KeptList<SMailData>>("mails"))
            ids.push_back(mail.n64MailID);
        for (const std::int64_t id : ids) {
            // What is attached has to be fetched before the mail is deleted.
            m_talk.Say(Open{id, Open::eMail_Update_GetAnnex});
            m_talk.Say(Msg_C_S_MailReqDeleteMail{id});
        }
    }
    void Spar() {
        constexpr int kMatch = 1;
        m_story.Answer(StoryPlayer::kTeacher, "请赐教。");
        m_talk.Say(Msg_C_S_Req_Tovu_LotteryQieCuoItem{kMatch});
    }
    /// The weakest of the squad, until tomorrow.
    void Practise() {
        constexpr int kIncense = 5714;
        m_talk.Say(Msg_C_S_Req_Tovu_Take_Practice{});
        // Incense is bought only when none is left, since the request below needs one to name.
        if (m_player.Count(kIncense) == 0) m_story.Buy(kIncense, 1);
        // ChooseSquad sends the heroes by falling power, so the last is the weakest. The squad
        // must not be empty here; on later evenings it is the one chosen the evening before.
        m_talk.Say(Msg_C_S_Req_Tovu_Start_Practice{m_story.Squad().back()->nOnlyHeroID, kIncense});
    }

    /// As long as he has energy, from the farthest places on, which have the best.
    void GatherAll() {
        constexpr int kTea = 5742, kSeconds = 10;
        m_talk.Say(
            Msg_C_S_Req_Tovu_UseItem{m_player.MainHero().nOnlyHeroID, kTea, Short(m_player.Count(kTea))});
        const auto& maps = m_game.Table<CWorldMapCfgTable>().Rows();
        // A pass visits all maps and tries each kind once on each. Another pass follows only if
        // this one found something and energy is left, so bare maps can't keep him here for ever.
        for (bool finds = true; finds && m_player.Count(kEnergyItem) > 0;) {
            finds = false;
            for (auto map = maps.rbegin(); map != maps.rend(); ++map)
                for (const CCollectRes_wqPair& kind : m_game.Table<CCollectRes_wqTable>().Rows())
                    if (m_story.GoTo(map->m_nMapId) && m_story.Collect(kind.m_nID)) {
                        m_story.Wait(kSeconds);
                        finds = true;
                    }
        }
    }
    /// What he has more of than any recipe asks for.
    void SellLeftovers() {
        for (std::uint16_t place = 0; place < m_player.BagSize(); ++place) {
            const SItemBaseInfo& thing = m_player.bag[place].itembaseinfo;
            const ItemRow* row = m_game.Items().Find(thing.ustItemID);
            // The total is counted anew for each place, and no more is sold than lies in it. With
            // 50 in stacks of 30 and 20, the first gives min(30, 30) = 30; the second then gives
            // min(0, 20) = 0 and stays.
            const std::int64_t spare =
                std::min<std::int64_t>(m_player.Count(thing.ustItemID) - kEnough, thing.ustItemCount);
            if (row && spare > 0 && (IsOreOrHerb(*row) || row->kind == "restore"))
                m_talk.Say(MsgBuyOrSellGoods{thing.ustItemID, place, Short(spare)});
        }
    }
    static bool IsOreOrHerb(const ItemRow& row) {
        constexpr int kOre = 3, kHerb = 5;
        return row.material == kOre || row.material == kHerb;
    }
    /// The best pills that his herbs are enough for.
    void BrewAll() {
        const auto& known = m_player.record.otherdataclient_9.Elixir_Book;
        const auto& books = m_game.Table<CBook_Elixir_wqTable>().Rows();
        // From the last book to the first, so later books get the herbs and the money before
        // earlier ones.
        for (auto book = books.rbegin(); book != books.rend(); ++book) {
            std::int64_t most = 0;
            // The largest quotient counts, not the smallest: the listed herbs stand in for each
            // other, and one kind alone must be enough. With 34 of one herb and 3 needed for a
            // pill, that makes 11.
            for (const std::uint16_t herb : book->m_lstMaterialItemIDs)
                most = std::max(most, m_player.Count(herb) / book->m_nNeedItemNum);
            // Each book may use up a tenth of his money at most. With 5000 and a price of 100 that
            // is 5000 / 10 / 100 = 5 pills, even if the herbs would do for 11. Both divisors come
            // from the table and must not be 0.
            most = std::min({most, m_player.Count(kMoneyItem) / 10 / book->m_nNeedMoney, kEnough});
            const bool isMissing = m_player.Count(book->m_aryQualityItemID[1]) < kEnough;
            if (most > 0 && isMissing && std::ranges::count(known, book->m_nID) > 0)
                m_story.Brew(book->m_nID, static_cast<int>(most));
        }
    }

    // What makes stronger and costs no money.

    void Prepare() {
        // Room is made before the chests are opened, since their contents need places. The squad
        // is chosen before DressAll, which dresses just those in it.
        MakeRoom();
        const auto isToOpen = [](int item) {  // chests, recipes and young pets
            // The last test divides as whole numbers, so it takes 710 to 719.
            return (item >= 511 && item <= 514) || (item > 600 && item <= 626) || item / 10 == 71;
        };
        for (std::uint16_t place = 0; place < m_player.BagSize(); ++place)
            if (isToOpen(m_player.bag[place].itembaseinfo.ustItemID))
                m_story.Repeat(MsgUseGoods{.ustItemIndex = place});
        ChooseSquad();
        DressAll();
    }
    void MakeRoom() {
        constexpr int kRoom = 5;
        if (m_player.FreePlaces() < kRoom) m_story.Repeat(Msg_C_S_Req_Tovu_Change_PackSize{1});
    }
    /// The main hero and the strongest others.
    void ChooseSquad() {
        std::vector<std::pair<std::int64_t, std::int64_t>> heroes;
        // The highest possible number puts the main hero first, whatever his power. Pairs compare
        // by power and then by id, so equal heroes keep a fixed order.
        for (const TOVUHeroInfo& hero : m_player.heroes)
            heroes.emplace_back(hero.bMain ? INT64_MAX : Power({hero}), hero.nOnlyHeroID);
        std::ranges::sort(heroes, std::greater());
        Msg_C_S_Req_Tovu_Hero_Battle squad;
        const int places = SystemCommon::Instance()->GetMaxFightHero(m_player.Level());
        // Places that aren't filled keep the default of the request. The number of places for his
        // level must not exceed what dwOnlyHeroID holds.
        for (std::size_t i = 0; i < heroes.size() && std::cmp_less(i, places); ++i)
            squad.dwOnlyHeroID[i] = heroes[i].second;
        m_talk.Say(squad);
    }
    /// What nobody wears becomes whetstones, and they go into what the main hero wears.
    void DressAll() {
        // Dressing goes first: armour still in the bag after it is what nobody has taken, and only
        // that may be smelted.
        for (const TOVUHeroInfo* hero : m_story.Squad()) m_story.Dress(*hero);
        for (const SCharItem& item : m_player.bag)
            if (const ItemRow* row = m_game.Items().Find(item.itembaseinfo.ustItemID);
                !item.IsNull() && row && row->kind == "armour")
                m_talk.Say(Msg_C_S_Req_Tovu_Smelt{{item.itembaseinfo.nOnlyInt}});
        for (const SCharItem& worn : m_player.MainHero().vEquip) Refine(worn);
    }
    /// He buys whetstones as long as those for a step cost a hundredth of what he has.
    void Refine(const SCharItem& worn) {
        do {
            const auto* step = m_game.Table<CJingLian_wqTable>().Find(worn.equipdata.m_nIntensifyLevelES);
            // There is no price when the table has no row for the level reached, or when the
            // market can't name one; then nothing is bought.
            const auto price = step ? m_market.PriceOf(step->m_dictAffixCount) : std::nullopt;
            // At a price of 30 he buys from 3000 on.
            if (price && *price * 100 <= m_player.Count(kMoneyItem)) m_market.Buy(step->m_dictAffixCount);
            // Asked even when nothing was bought, since the bag may already hold enough. A step
            // that takes nothing ends the loop.
            m_talk.Say(
                Msg_C_S_Req_Tovu_Equip_Refine{worn.itembaseinfo.nOnlyInt, m_player.MainHero().nOnlyHeroID});
        } while (!m_player.LastHeard().taken.empty());
    }

    // What costs money: first what he has saved for, then the cheapest. What he can't pay he saves for.

    void Spend() {
        m_talk.Say(Msg_C_S_Req_Tovu_RandomShop_Reset{true});
        m_talk.Say(Msg_C_S_Req_Tovu_RecruitHero_Reset{true});
        m_talk.Say(Msg_C_S_Req_Tovu_ShengWangShop_Reset{true});
        m_talk.Say(Msg_C_S_Req_Tovu_WuShiShop_Reset{true});
        // Only the table's column starts anew; m_saves keeps the names until they are bought.
        m_wanted.clear();
        // One currency after the other, until BuyCheapest returns false. Prepare follows each
        // purchase, so chests are opened and new pieces worn before the next wishes are drawn up.
        for (const int currency : {kSilverItem, kShengWangPointItem, kMoneyItem, kWuShiPointItem})
            while (BuyCheapest(currency)) Prepare();
    }
    bool BuyCheapest(int currency) {
        std::vector<Wish> wishes = WishesOf(m_story, m_market);
        const std::int64_t before = m_player.Count(currency);
        // A wish that lasts only today and is too dear is dropped, for saving until tomorrow
        // wouldn't help.
        std::erase_if(wishes, [&](const Wish& wish) {
            return wish.currency != currency || (wish.isOnlyToday && wish.price > before);
        });
        // False sorts before true, so what he saved for and can now pay comes first, then all else
        // by price. With 500, a saved wish for 400 goes before a new one for 50, while a saved one
        // for 600 waits among the rest.
        const auto next = std::ranges::min_element(wishes, {}, [&](const Wish& wish) {
            return std::pair(wish.price > before || !m_saves.contains(wish.name), wish.price);
        });
        if (next == wishes.end()) return false;
        // When the chosen one is too dear, nothing on the list can be paid, since any cheaper wish
        // would have come before it.
        if (next->price > before) {
            m_saves.insert(next->name);
            ++m_wanted[next->name + " " + std::to_string(next->price)];
            return false;
        }
        const bool isFree = next->price == 0;
        next->buy();
        ++(m_saves.erase(next->name) > 0 ? m_news["bought at last"] : m_news["bought"])[next->name];
        // A purchase that left the currency untouched was refused, and false keeps Spend from
        // trying it for ever. Free wishes count as bought, so WishesOf must stop offering them
        // once they are taken.
        return isFree || m_player.Count(currency) < before;
    }

    // Contests.

    /// Of the last battle; none when there wasn't any.
    std::optional<bool> Fought(const std::string& who) {
        constexpr int kSeconds = 25;
        const auto result = m_talk.News<MSG_S_C_ACK_CheckpointChallenge>();
        if (!result) return {};
        ++(result->bWin ? m_won : m_lost);
        // Only the first defeat by someone is news; the name stays in m_losses until he is beaten,
        // which is news again.
        if (!result->bWin && m_losses.insert(who).second) ++m_news["lost"][who];
        if (result->bWin && m_losses.erase(who) > 0) ++m_news["won at last"][who];
        m_story.Wait(kSeconds);
        if (!result->bWin) Heal(m_story);
        return result->bWin;
    }
    // The two variables make one number: 3 in the first and 7 in the second mean 307.
    int Floors() const {
        const SystemCommon& rules = *SystemCommon::Instance();
        return m_player.Variable(rules.m_nMatch_Cur100) * 100 + m_player.Variable(rules.m_nMatch_Cur0);
    }
    void ClimbTower() {
        // Ends with the first defeat, and also when no battle came about, as an empty result
        // counts as false here.
        for (std::optional<bool> won = true; won && *won;) {
            const int floor = Floors() + 1;
            m_talk.Say(Msg_C_S_Req_CheckpointChallenge{0, 0, floor});
            won = Fought("第" + std::to_string(floor) + "层");
        }
    }
    /// Always the one who stands highest: the others bring little.
    void FightInArena() {
        for (int i = 0; i < 5; ++i) {
            // Read anew in each round, since the rivals may have changed after the last fight. A
            // defeat doesn't end the five rounds.
            const std::int64_t rival = m_player.record.otherdataclient_9.sBwdhEnemy.sEnemy[2].n64CharacterID;
            m_talk.Say(Msg_C_S_Req_BiWuDaHui_Fight{rival});
            // The distance from the id of person 0 gives the number that PersonName takes.
            Fought(PersonName(static_cast<int>(rival - PersonId(0))));
        }
    }
    /// Always the one with the best goods.
    void RobCarts() {
        for (int i = 0; i < 4; ++i) {
            m_talk.Say(Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe{});
            const auto carts = m_talk.News<Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe>();
            if (!carts) return;
            // Refers into carts, which must live until the fight is told. The list must not be
            // empty, as the result is used unchecked.
            const TOVU_YaBiao& best =
                *std::ranges::max_element(carts->stOtherBiaoChe.stYaBiao, {}, &TOVU_YaBiao::nEscortQuality);
            m_talk.Say(Msg_C_S_Req_Tovu_QiangJie{best.n64CharacterID});
            Fought(std::string(best.szCharName));
        }
    }
    /// Some floors of 通天塔, from the highest door that is open.
    void ExploreBabel() {
        constexpr int kFloorsAnEvening = 3;
        using Keep = Msg_C_S_Req_Tovu_Retain_Reward_BabelTower;
        const SBabelTowerLog& log = m_player.record.otherdataclient_9.m_sBabelTowerLog;
        // Tries doors 6 down to 1 and stops as soon as the log shows a floor, which means that he
        // is inside.
        for (std::uint16_t door = 6; door > 0 && log.m_stBabelTowerProg.m_ustCurFloorNum == 0; --door)
            m_talk.Say(Msg_C_S_Req_Tovu_Entry_BabelTower{door});
        for (int floor = 1; floor <= kFloorsAnEvening; ++floor) {
            ExploreFloor();
            // Not after the last floor: three floors need two steps.
            if (floor < kFloorsAnEvening) m_talk.Say(Msg_C_S_Req_Tovu_NextFloor_BabelTower{});
        }
        m_talk.Say(Msg_C_S_Req_Tovu_Escape_BabelTower{});
        m_talk.Say(Keep{Keep::eRetainType_CharVar});  // the first time that one falls it is free
        m_talk.Say(Msg_C_S_Req_Tovu_Quit_BabelTower{});
    }
    void ExploreFloor() {
        const int map = CurrentMap(m_player);
        // Goes over a copy, because the fights may change the points of the map meanwhile.
        for (const TOVU_SceneItemPoint& point : std::array(MapOf(m_player, map).points)) {
            if (point.m_type != eMapPoint_MatchType::eMatchType_Monster &&
                point.m_type != eMapPoint_MatchType::eMatchType_BOSS)
                continue;
            m_talk.Say(Msg_C_S_Req_CheckpointChallenge{map, point.m_iTileIndex, 0});
            // Only a real defeat equals false; when no battle came about the result is empty and
            // he goes on to the next point.
            if (Fought("通天塔第" + std::to_string(map % 100) + "层") == false) return;
        }
        // Reached only when no monster has beaten him.
        for (const CCollectRes_wqPair& kind : m_game.Table<CCollectRes_wqTable>().Rows())
            while (m_story.Collect(kind.m_nID)) m_story.Wait(1);
    }

    // A shorter list such as {hero} leaves the other places with default records, so it measures
    // one hero alone.
    std::int64_t Power(const std::array<TOVUHeroInfo, 5>& squad) { return PowerOf(m_player, squad); }

    void Tell(int evening) {
        if (evening == 1)
            std::cout
                << "| Evening | Level | Power, squad | Floors | Book | Won, lost | Lost to | Won at last "
                   "| Bought | Bought at last | Saves for |\n"
                   "|---|---|---|---|---|---|---|---|---|---|---|\n";
        std::cout << "| " << evening << " | " << m_player.Level() << " | " << Power({m_player.MainHero()})
                  << ", " << Power(SquadRecords(m_player)) << " | " << Floors() << " | "
                  << int{m_player.MainHero().sTianShu.byLevel} << " | " << std::exchange(m_won, 0) << ", "
                  << std::exchange(m_lost, 0);
        m_news["saves for"] = m_wanted;
        // These names must match the keys used elsewhere and the order of the last five headings.
        for (const char* what : {"lost", "won at last", "bought", "bought at last", "saves for"}) {
            // The first name gets the column's bar and the others a comma: one A and three B
            // become " | A, B ×3". An empty column still prints its bar, or the row would be too
            // short.
            const char* before = " | ";
            for (const auto& [name, count] : m_news[what]) {
                std::cout << std::exchange(before, ", ") << name;
                if (count > 1) std::cout << " ×" << count;
            }
            if (m_news[what].empty()) std::cout << " | ";
        }
        std::cout << " |\n";
        m_news.clear();
    }

    // Must stay first: the members below are built from it in the order in which they are
    // declared, and m_began needs m_game.
    StoryPlayer m_story;
    Unused m_unused{m_story.talk};
    // Empty until BeginToCount; TellLadders needs it filled.
    std::optional<Ladders> m_ladders;
    Market m_market{m_story};
    GameTalk& m_talk = m_story.talk;
    Game& m_game = m_talk.game;
    Player& m_player = m_talk.player;
    std::int64_t m_began = m_game.Now();  // this evening
    int m_won = 0, m_lost = 0;
    using Names = std::map<std::string, int>;  // and how often
    std::map<std::string, Names> m_news;
    Names m_wanted;
    std::set<std::string> m_losses, m_saves;  // on which he hasn't had his way yet
};

}  // namespace

bool TellEvenings(int count, std::uint32_t luck) {
    Regular player(luck);
    constexpr int kSettled = 30;  // from then on one evening is like the others
    for (int evening = 1; evening <= count; ++evening) {
        // Stands before Play, so that evening 30 is counted as a whole.
        if (evening == kSettled) player.BeginToCount();
        player.Play(evening);
    }
    // Needs at least 60 evenings. With 60, evenings 30 to 60 are counted, which are 60 - 30 + 1 =
    // 31.
    const bool hasLadders = count < 2 * kSettled || player.TellLadders(count - kSettled + 1);
    // TellUnused stands on the left so that its list is printed even when the ladders have failed.
    return player.TellUnused() && hasLadders;
}
