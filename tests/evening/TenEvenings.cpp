#include "evening/TenEvenings.h"

#include <functional>
#include <iostream>
#include <set>

#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/CQiangHuMgr.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/ShopTables.h"
#include "server/People.h"
#include "server/Quests.h"
#include "support/StoryPlayer.h"

namespace {

constexpr int kCoins = 1, kInsights = 5892;
constexpr int kSecondChapter = 3037, kDailyQuest = 3039;

/// Something that the player would like to have.
struct Wish {
    std::string name;
    std::int64_t price = 0;  // coins
    std::function<void()> buy;
};

class Regular {
public:
    explicit Regular(std::uint32_t luck) : m_story(luck) {}

    void Play(int evening) {
        m_news.clear();
        if (evening > 1) SleepUntilTomorrow();
        int chapter = 1;
        for (const int quest : m_story.Story())
            if ((chapter += quest == kSecondChapter) == evening) m_story.Do(quest);
        if (evening > 2) DoDailyThings();
        if (evening > 1) {
            Grow();
            Spend();
            Grow();
            ClimbTower();
            FightInArena();
            RobCarts();
        }
        Tell(evening);
    }

private:
    void SleepUntilTomorrow() {
        const std::int64_t played = std::exchange(m_minutes, 0);
        m_game.Leave(m_player);
        m_game.PassTime(std::chrono::hours(24) - std::chrono::minutes(played));
        m_game.Enter(m_player);
    }
    void Pass(int minutes) {
        for (int i = 0; i < minutes; ++i) m_game.PassTime(std::chrono::minutes(1));
        m_minutes += minutes;
    }

    // What a day offers.

    void DoDailyThings() {
        constexpr int kFreeBattles = 2, kTasks = 12;
        m_talk.Say(Msg_C_S_Req_Tovu_Monthly_Calendar_Sign{});
        m_talk.Say(Msg_C_S_Req_BiWuDaHui_Reward{});
        for (int i = 0; i < kFreeBattles; ++i) m_talk.Say(MSG_C_S_REQ_QuickBattle{});
        m_talk.Say(Msg_C_S_REQ_PaTaSaoDang{Msg_C_S_REQ_PaTa::ePaTa_Match});
        m_story.Do(kDailyQuest);
        for (int cart = 0; cart < 3; ++cart) {
            m_talk.Say(Msg_C_S_Req_Tovu_YunBiao{true});
            Pass(10);
            m_talk.Say(Msg_C_S_Req_Tovu_YunBiao{false});
        }
        for (const char* source : {"Spar", "Practice", "Pill", "Refine", "Explore", "Explore", "Alchemy"})
            CountForDailyTasks(m_player, source, 0);
        for (std::uint16_t task = 1; task <= kTasks; ++task)
            m_talk.Say(Msg_C_S_Req_Tovu_Daily_Tasks_Claim{task});
        for (const std::uint16_t points : {30, 60, 90, 120, 150})
            m_talk.Say(Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang{points});
    }

    // What makes stronger and costs no coins.

    void Grow() {
        OpenBoxes();
        ChooseSquad();
        for (const std::int64_t id : m_player.squad) {
            TOVUHeroInfo* hero = m_player.FindHero(id);
            if (!hero) continue;
            m_story.UsePoints(*hero);
            m_story.Dress(*hero);
            Learn(*hero);
            OpenVeins(*hero);
            Eat(*hero);
        }
        for (int last = -1; m_player.Count(111) != last;) {
            last = int(m_player.Count(111));
            m_talk.Say(Msg_C_S_Req_TianShu_UpLevel{m_player.MainHero().nOnlyHeroID});
        }
    }
    void OpenBoxes() {
        for (std::uint16_t place = 0; place < m_player.BagSize(); ++place)
            for (const SCharItem& item = m_player.bag[place]; item.itembaseinfo.ustItemID >= 511 &&
                                                              item.itembaseinfo.ustItemID <= 514 &&
                                                              m_player.FreePlaces() > 8;)
                m_talk.Say(MsgUseGoods{.ustItemIndex = place});
    }
    /// The main hero and the strongest others.
    void ChooseSquad() {
        std::vector<std::pair<std::int64_t, std::int64_t>> heroes;
        for (const TOVUHeroInfo& hero : m_player.heroes)
            heroes.emplace_back(hero.bMain ? INT64_MAX : Power({hero}), hero.nOnlyHeroID);
        std::ranges::sort(heroes, std::greater());
        for (std::size_t size = std::min<std::size_t>(heroes.size(), 5); size > 0; --size) {
            Msg_C_S_Req_Tovu_Hero_Battle squad;
            for (std::size_t i = 0; i < size; ++i) squad.dwOnlyHeroID[i] = heroes[i].second;
            m_talk.Say(squad);
            if (m_player.squad == squad.dwOnlyHeroID) return;
        }
    }
    void Learn(const TOVUHeroInfo& hero) {
        for (const CMartialCheatsPair& manual : m_game.Table<CMartialCheatsTable>().Rows()) {
            const auto id = static_cast<std::uint16_t>(manual.m_nMijiId);
            m_talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{hero.nOnlyHeroID, id});
            for (std::int64_t left = -1; left != m_player.Count(4) + m_player.Count(kInsights);) {
                left = m_player.Count(4) + m_player.Count(kInsights);
                m_talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero.nOnlyHeroID, id});
            }
        }
    }
    void OpenVeins(const TOVUHeroInfo& hero) {
        for (std::uint16_t vein = 1; vein <= 8; ++vein) {
            m_talk.Say(Msg_C_S_Req_Tovu_Hero_JingMai_Grasp{hero.nOnlyHeroID, vein});
            const TOVUCharJingMai& state = hero.vJingMai[vein - 1u];
            for (int before = -1; before != state.nCeng * 10 + state.nXueWei;) {
                before = state.nCeng * 10 + state.nXueWei;
                m_talk.Say(Msg_C_S_Req_Tovu_Hero_JingMai_Practice{
                    hero.nOnlyHeroID, vein, static_cast<std::uint16_t>(state.nXueWei + 1)});
            }
        }
    }
    void Eat(const TOVUHeroInfo& hero) {
        for (std::uint16_t pill = 5701; pill < 5740; ++pill)
            if (const std::int64_t count = m_player.Count(pill))
                m_talk.Say(Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, pill, std::uint16_t(count)});
    }

    // What costs coins: the cheapest first, and the next one is what he saves for.

    void Spend() {
        m_talk.Say(Msg_C_S_Req_Tovu_RandomShop_Reset{true});
        while (true) {
            std::vector<Wish> wishes = Gear();
            if (std::optional<Wish> strength = Strength()) wishes.push_back(*strength);
            const auto next = std::ranges::min_element(wishes, {}, &Wish::price);
            m_wanted = next == wishes.end() ? Wish() : *next;
            if (next == wishes.end() || next->price > m_player.Count(kCoins)) return;
            const std::int64_t before = m_player.Count(kCoins);
            next->buy();
            const bool saved = next->price > m_coinsYesterday;
            m_news["bought"].push_back(next->name + (saved ? "*" : ""));
            if (m_player.Count(kCoins) == before) return;
        }
    }
    int WornLevel(int part) {
        const SCharItem& worn = m_player.MainHero().vEquip[static_cast<std::size_t>(part)];
        const ItemRow* row = worn.IsNull() ? nullptr : m_game.Items().Find(worn.itembaseinfo.ustItemID);
        return row ? row->level : 0;
    }
    bool IsBetter(const ItemRow* row) {
        return row && row->kind == "armour" && row->level <= m_player.Level() &&
               row->level > WornLevel(row->part);
    }
    std::vector<Wish> Gear() {
        std::vector<Wish> wishes;
        const auto& offers = m_player.record.otherdataclient_9.m_sRandomShopLog.stRandomShopItem;
        for (std::uint16_t place = 0; place < offers.size(); ++place) {
            const auto* offer = m_game.Table<CRandomShop_wqTable>().Find(offers[place].ustRandomShopID);
            const ItemRow* row = offer ? m_game.Items().Find(offer->m_nItemID) : nullptr;
            if (!IsBetter(row) || offer->m_nMoneyPrice == 0) continue;
            wishes.push_back({row->name, offer->m_nMoneyPrice, [this, place, id = offer->m_nID] {
                                  m_talk.Say(Msg_C_S_Req_Tovu_RandomShop_Buy{place, std::uint16_t(id)});
                                  m_story.Dress(m_player.MainHero());
                              }});
        }
        const auto& learned = m_player.record.otherdataclient_9.Equip_Book;
        for (const CBook_Equip_wqPair& book : m_game.Table<CBook_Equip_wqTable>().Rows()) {
            const ItemRow* row = m_game.Items().Find(book.m_nProductItemID);
            if (!IsBetter(row) || book.m_nUnlockLv > m_player.Level()) continue;
            const bool isKnown = std::ranges::count(learned, book.m_nID) > 0;
            const int material = book.m_lstMaterialItemIDs.front();
            const std::int64_t materials = m_game.Items().Find(material)->cost * book.m_nNeedItemNum;
            wishes.push_back({"forged " + row->name,
                              materials + book.m_nNeedMoney + (isKnown ? 0 : book.m_nPrice),
                              [this, &book, material, materials] { Forge(book, material, materials); }});
        }
        return wishes;
    }
    void Forge(const CBook_Equip_wqPair& book, int material, std::int64_t price) {
        const auto id = static_cast<std::uint16_t>(book.m_nID);
        m_talk.Say(Msg_C_S_Req_Tovu_Buy_Equip_Book{id});
        m_player.Take(kCoins, price);  // somebody sells it
        m_player.Give(material, book.m_nNeedItemNum);
        m_talk.Say(Msg_C_S_Req_Tovu_Start_Smith{id, static_cast<std::uint16_t>(material), 1});
        Pass(book.m_nNeedTime / 60 + 1);
        m_talk.Say(Msg_C_S_Req_Tovu_Take_Smith{});
        m_story.Dress(m_player.MainHero());
    }
    /// All positions together reach the next bonus.
    std::optional<Wish> Strength() {
        const SQiangHuInfo& levels = m_player.Kept<SQiangHuInfo>("strengthened");
        int total = 0;
        for (const SQiangHuValue& position : levels.m_sQHValue) total += position.m_ustQHLev;
        for (const auto& [number, tier] : QiangHuaConfig::Instance()->m_mapQHGreatMasterCfg) {
            constexpr int kPositions = CQiangHuMgr::kPositions;
            if (tier.m_ustNeedTotalLev <= total) continue;
            const int wanted = (tier.m_ustNeedTotalLev + kPositions - 1) / kPositions;
            if (wanted > CQiangHuMgr::HighestLevel(m_player.Level())) return {};
            std::int64_t price = 0;
            for (int position = 0; position < kPositions; ++position)
                for (int level = levels.m_sQHValue[std::size_t(position)].m_ustQHLev; level < wanted; ++level)
                    price += CQiangHuMgr::GetQHNeedMoney(level + 1);
            return Wish{"strength " + std::to_string(tier.m_ustNeedTotalLev), price, [this, &levels, wanted] {
                            for (std::uint16_t position = 0; position < kPositions; ++position)
                                while (levels.m_sQHValue[position].m_ustQHLev < wanted)
                                    m_talk.Say(Msg_C_S_Req_QHOP{position});
                        }};
        }
        return {};
    }

    // Contests.

    bool Won() {
        const auto result = m_talk.News<MSG_S_C_ACK_CheckpointChallenge>();
        return result && result->bWin;
    }
    void Remember(bool won, const std::string& who) {
        if (!won) m_lost.insert(who);
        m_news[!won ? "lost" : m_lost.erase(who) > 0 ? "won at last" : "won"].push_back(who);
    }
    void ClimbTower() {
        for (bool won = true; won;) {
            const SystemCommon& rules = *SystemCommon::Instance();
            const int floor =
                m_player.Variable(rules.m_nMatch_Cur100) * 100 + m_player.Variable(rules.m_nMatch_Cur0) + 1;
            m_talk.Say(Msg_C_S_Req_CheckpointChallenge{0, 0, floor});
            if (!m_talk.News<MSG_S_C_ACK_CheckpointChallenge>()) return;  // there is no such floor
            Remember(won = Won(), "floor " + std::to_string(floor));
        }
    }
    /// Always the one who stands highest: the others bring little.
    void FightInArena() {
        for (int i = 0; i < 5; ++i) {
            const std::int64_t rival = m_player.record.otherdataclient_9.sBwdhEnemy.sEnemy[2].n64CharacterID;
            m_talk.Say(Msg_C_S_Req_BiWuDaHui_Fight{rival});
            if (m_talk.News<MSG_S_C_ACK_CheckpointChallenge>())
                Remember(Won(), PersonName(int(rival - PersonId(0))));
        }
    }
    void RobCarts() {
        for (int i = 0; i < 4; ++i) {
            m_talk.Say(Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe{});
            const auto carts = m_talk.News<Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe>();
            if (!carts) return;
            const TOVU_YaBiao& best =
                *std::ranges::max_element(carts->stOtherBiaoChe.stYaBiao, {}, &TOVU_YaBiao::nEscortQuality);
            m_talk.Say(Msg_C_S_Req_Tovu_QiangJie{best.n64CharacterID});
            if (m_talk.News<MSG_S_C_ACK_CheckpointChallenge>())
                Remember(Won(), "cart of " + std::string(best.szCharName));
        }
    }

    std::int64_t Power(const std::array<TOVUHeroInfo, 5>& squad) { return PowerOf(m_player, squad); }

    void Tell(int evening) {
        std::cout << "evening " << evening << ": level " << m_player.Level() << ", power "
                  << Power({m_player.MainHero()}) << " / " << Power(SquadRecords(m_player)) << ", coins "
                  << m_player.Count(kCoins) << ", potential " << m_player.Count(4) << ", silver "
                  << m_player.Count(2) << ", insights " << m_player.Count(kInsights) << "\n";
        for (const auto& [what, names] : m_news) {
            std::cout << "    " << what << " " << names.size() << ":";
            for (std::size_t i = 0; i < names.size(); ++i)
                if (i < 3 || i + 3 >= names.size() || what != "won") std::cout << " " << names[i] << ",";
            std::cout << "\n";
        }
        if (m_wanted.price > 0)
            std::cout << "    wants " << m_wanted.name << " for " << m_wanted.price << "\n";
        m_coinsYesterday = m_player.Count(kCoins);
    }

    StoryPlayer m_story;
    GameTalk& m_talk = m_story.talk;
    Game& m_game = m_talk.game;
    Player& m_player = m_talk.player;
    std::int64_t m_minutes = 0, m_coinsYesterday = 0;
    std::map<std::string, std::vector<std::string>> m_news;
    std::set<std::string> m_lost;
    Wish m_wanted;
};

}  // namespace

void TellEvenings(int count, std::uint32_t luck) {
    Regular player(luck);
    for (int evening = 1; evening <= count; ++evening) player.Play(evening);
}
