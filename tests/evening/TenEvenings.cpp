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
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/tables/ShopTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Heroes.h"
#include "server/People.h"
#include "server/Quests.h"
#include "support/StoryPlayer.h"

namespace {

constexpr int kCoins = 1, kSilver = 2, kPotential = 4, kPrestige = 108, kPetFood = 109, kBookPowder = 111;
constexpr int kInsights = 5892;
constexpr int kSecondChapter = 3037, kDailyQuest = 3039;

/// For the sizes that messages have.
template <typename Number>
std::uint16_t Short(Number number) {
    return static_cast<std::uint16_t>(number);
}

/// Something that the player would like to have.
struct Wish {
    std::string name;
    int currency = kCoins;
    std::int64_t price = 0;
    std::function<void()> buy = {};
    bool isOnlyToday = false;  // nobody saves for it
};

class Regular {
public:
    explicit Regular(std::uint32_t luck) : m_story(luck) {}

    void Play(int evening) {
        if (evening > 1) SleepUntilTomorrow();
        int chapter = 1;
        for (const int quest : m_story.Story())
            if ((chapter += quest == kSecondChapter) == evening) m_story.Do(quest);
        if (evening > 2) DoDailyThings();
        Prepare();
        Spend();
        if (evening > 1) Train();
        ClimbTower();
        FightInArena();
        RobCarts();
        Tell(evening);
    }

private:
    void SleepUntilTomorrow() {
        m_game.Leave(m_player);
        m_game.PassTime(std::chrono::hours(24) - std::chrono::minutes(std::exchange(m_minutes, 0)));
        m_game.Enter(m_player);
    }
    void Pass(int minutes) {
        for (int i = 0; i < minutes; ++i) m_game.PassTime(std::chrono::minutes(1));
        m_minutes += minutes;
    }
    /// Says it again and again, until it no longer changes the number.
    template <typename Request, typename NumberOf>
    void Repeat(const Request& request, NumberOf numberOf) {
        for (auto before = numberOf() - 1; before != numberOf();) {
            before = numberOf();
            m_talk.Say(request);
        }
    }

    // What a day offers.

    void DoDailyThings() {
        constexpr int kFreeBattles = 2, kCarts = 3, kMinutesOfCart = 10;
        for (const CWorldMapCfgPair& map : m_game.Table<CWorldMapCfgTable>().Rows())
            m_talk.Say(Msg_C_S_REQ_ChangeHangMapID{map.m_nMapId});  // the last that is open brings most
        m_talk.Say(Msg_C_S_Req_Tovu_Monthly_Calendar_Sign{});
        m_talk.Say(Msg_C_S_Req_BiWuDaHui_Reward{});
        for (int i = 0; i < kFreeBattles; ++i) m_talk.Say(MSG_C_S_REQ_QuickBattle{});
        m_talk.Say(Msg_C_S_REQ_PaTaSaoDang{Msg_C_S_REQ_PaTa::ePaTa_Match});
        Practise();
        m_story.Do(kDailyQuest);
        for (int cart = 0; cart < kCarts; ++cart) {
            m_talk.Say(Msg_C_S_Req_Tovu_YunBiao{true});
            Pass(kMinutesOfCart);
            m_talk.Say(Msg_C_S_Req_Tovu_YunBiao{false});
        }
        for (const char* source : {"Spar", "Pill", "Refine", "Explore", "Explore", "Alchemy"})
            CountForDailyTasks(m_player, source, 0);
        for (std::uint16_t task = 1; task <= 12; ++task) m_talk.Say(Msg_C_S_Req_Tovu_Daily_Tasks_Claim{task});
        for (const std::uint16_t points : {30, 60, 90, 120, 150})
            m_talk.Say(Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang{points});
    }

    /// The weakest of the squad, until tomorrow.
    void Practise() {
        constexpr int kSeller = 3025, kGoods = 32, kIncense = 5714;
        m_talk.Say(Msg_C_S_Req_Tovu_Take_Practice{});
        m_talk.Say(Msg_C_S_Req_Tovu_ShowNpcShopItem{kSeller});
        m_talk.Say(Msg_C_S_Req_Tovu_BuyNpcShopItem{0, kGoods, kIncense, 1});
        m_talk.Say(Msg_C_S_Req_Tovu_Start_Practice{Squad().back()->nOnlyHeroID, kIncense});
    }

    // What makes stronger and costs no money.

    void Prepare() {
        const auto isToOpen = [](int item) { return (item >= 511 && item <= 514) || item / 10 == 71; };
        for (std::uint16_t place = 0; place < m_player.BagSize(); ++place)
            if (isToOpen(m_player.bag[place].itembaseinfo.ustItemID))  // chests and young pets
                Repeat(MsgUseGoods{.ustItemIndex = place},
                       [&] { return m_player.bag[place].itembaseinfo.ustItemCount; });
        ChooseSquad();
        DressAll();
    }
    /// The main hero and the strongest others.
    void ChooseSquad() {
        std::vector<std::pair<std::int64_t, std::int64_t>> heroes;
        for (const TOVUHeroInfo& hero : m_player.heroes)
            heroes.emplace_back(hero.bMain ? INT64_MAX : Power({hero}), hero.nOnlyHeroID);
        std::ranges::sort(heroes, std::greater());
        Msg_C_S_Req_Tovu_Hero_Battle squad;
        const int places = SystemCommon::Instance()->GetMaxFightHero(m_player.Level());
        for (std::size_t i = 0; i < heroes.size() && std::cmp_less(i, places); ++i)
            squad.dwOnlyHeroID[i] = heroes[i].second;
        m_talk.Say(squad);
    }
    std::vector<TOVUHeroInfo*> Squad() {
        std::vector<TOVUHeroInfo*> squad;
        for (const std::int64_t id : m_player.squad)
            if (TOVUHeroInfo* hero = m_player.FindHero(id)) squad.push_back(hero);
        return squad;
    }
    /// What nobody wears becomes whetstones, and they go into what the main hero wears.
    void DressAll() {
        for (const TOVUHeroInfo* hero : Squad()) m_story.Dress(*hero);
        for (const SCharItem& item : m_player.bag)
            if (const ItemRow* row = m_game.Items().Find(item.itembaseinfo.ustItemID);
                !item.IsNull() && row && row->kind == "armour")
                m_talk.Say(Msg_C_S_Req_Tovu_Smelt{{item.itembaseinfo.nOnlyInt}});
        for (const SCharItem& worn : m_player.MainHero().vEquip)
            Repeat(Msg_C_S_Req_Tovu_Equip_Refine{worn.itembaseinfo.nOnlyInt, m_player.MainHero().nOnlyHeroID},
                   [&worn] { return int{worn.equipdata.m_nIntensifyLevelES}; });
    }
    void Train() {
        for (const TOVUHeroInfo* hero : Squad()) {
            const std::int64_t id = hero->nOnlyHeroID;
            m_talk.Say(Msg_C_S_Req_Tovu_Skill_AutoBreachTime{{id}});
            for (const CMartialCheatsPair& manual : m_game.Table<CMartialCheatsTable>().Rows()) {
                m_talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{id, Short(manual.m_nMijiId)});
                Repeat(Msg_C_S_Req_Tovu_MIJI_UpLevel{id, Short(manual.m_nMijiId)},
                       [this] { return m_player.Count(kPotential) + m_player.Count(kInsights); });
                m_talk.Say(
                    Msg_C_S_Req_Tovu_MIJI_UpLevel{id, Short(manual.m_nMijiId), true});  // until tomorrow
            }
            for (const CHeroJingMai_wqPair& vein : m_game.Table<CHeroJingMai_wqTable>().Rows())
                OpenMeridian(*hero, vein);
            for (std::uint16_t pill = 5701; pill < 5740; ++pill)
                if (const std::int64_t count = m_player.Count(pill))
                    m_talk.Say(Msg_C_S_Req_Tovu_UseItem{id, pill, Short(count)});
        }
        const std::int64_t main = m_player.MainHero().nOnlyHeroID;
        Repeat(Msg_C_S_Req_TianShu_UpLevel{main}, [this] { return m_player.Count(kBookPowder); });
        for (const STovu_AttributePetData& pet : m_player.Kept<STovu_AllAPetData>("pets").apetData) {
            if (pet.Null()) continue;
            m_talk.Say(Msg_C_S_Req_TOVU_APet_Wear{pet.n64APetOnlyID, main});
            Repeat(Msg_C_S_Req_TOVU_APet_Upgrade_Level{pet.n64APetOnlyID},
                   [this] { return m_player.Count(kPetFood); });
        }
    }

    /// Layer after layer, as long as each costs a tenth of what he has; somebody sells the herbs.
    void OpenMeridian(const TOVUHeroInfo& hero, const CHeroJingMai_wqPair& vein) {
        using Answer = Msg_S_C_Ack_Tovu_JingMai_Grasp;
        constexpr int kPills = 5721, kAcupoints = 7;  // a pill for each proficiency
        const std::int64_t id = hero.nOnlyHeroID;
        const std::uint16_t number = Short(vein.m_nID);
        for (;;) {
            const auto result =
                m_talk.Ask<Answer>(Msg_C_S_Req_Tovu_Hero_JingMai_Grasp{id, number})->m_emResualt;
            if (result == Answer::emRE_Success) continue;
            const int pill = result == Answer::emRE_XiuWeiTooLow ? kPills + vein.sNeddAttribute.stIndex : 0;
            ItemCounts needs;
            if (pill) needs[Short(pill)] = 1;
            if (result == Answer::emRE_MaterialNotEnough)
                needs[vein.sNeedItem.stItemID] = vein.sNeedItem.stItemCount;
            if (result == Answer::emRE_AlreadyLearned)
                for (const CHeroXueWei_wqPair* point :
                     m_game.Table<CHeroXueWei_wqTable>().GetXueWei(number, hero.vJingMai[number - 1u].nCeng))
                    needs[point->m_nItemID] += point->m_nItemCount;
            std::int64_t price = 0;
            for (const auto& [item, count] : needs) price += m_game.Items().Find(item)->cost * count;
            if (price == 0 || price * 10 > m_player.Count(kCoins)) return;
            m_player.Take(kCoins, price);
            m_player.Give(needs);
            if (pill) m_talk.Say(Msg_C_S_Req_Tovu_UseItem{id, Short(pill), 1});
            if (result == Answer::emRE_MaterialNotEnough) m_news["bought"].push_back(vein.m_strName);
            for (std::uint16_t point = 1; point <= kAcupoints; ++point)
                m_talk.Say(Msg_C_S_Req_Tovu_Hero_JingMai_Practice{id, number, point});
        }
    }

    // What costs money: first what he has saved for, then the cheapest. What he can't pay he saves for.

    void Spend() {
        m_talk.Say(Msg_C_S_Req_Tovu_RandomShop_Reset{true});
        m_talk.Say(Msg_C_S_Req_Tovu_RecruitHero_Reset{true});
        m_talk.Say(Msg_C_S_Req_Tovu_ShengWangShop_Reset{true});
        m_wanted.clear();
        for (const int currency : {kSilver, kPrestige, kCoins})
            while (BuyCheapest(currency)) Prepare();
    }
    bool BuyCheapest(int currency) {
        std::vector<Wish> wishes;
        AddGear(wishes);
        AddStrength(wishes);
        AddHeroes(wishes);
        AddFates(wishes);
        const std::int64_t before = m_player.Count(currency);
        std::erase_if(wishes, [&](const Wish& wish) {
            return wish.currency != currency || (wish.isOnlyToday && wish.price > before);
        });
        const auto next = std::ranges::min_element(wishes, {}, [&](const Wish& wish) {
            return std::pair(wish.price > before || !m_saves.contains(wish.name), wish.price);
        });
        if (next == wishes.end()) return false;
        if (next->price > before) {
            m_saves.insert(next->name);
            m_wanted.push_back(next->name + " " + std::to_string(next->price));
            return false;
        }
        next->buy();
        (m_saves.erase(next->name) > 0 ? m_news["bought at last"] : m_news["bought"]).push_back(next->name);
        return m_player.Count(currency) < before;
    }

    /// Whether somebody of the squad can wear it and has worse.
    bool IsWanted(const ItemRow& row) {
        const std::vector<int> need = Numbers(m_game.Items().Cell(row.id, "sNeedWearPro"));
        return row.kind == "armour" && std::ranges::any_of(Squad(), [&](const TOVUHeroInfo* hero) {
                   const FightingHeroDataLV2& fight = hero->m_FightLV2;
                   const int values[] = {fight.sBiLi.final, fight.sShenFa.final, fight.sGenGu.final,
                                         fight.sNeiLi.final};
                   const SCharItem& worn = hero->vEquip[static_cast<std::size_t>(row.part)];
                   return row.level <= hero->nLevel && (need.size() < 2 || values[need[0]] >= need[1]) &&
                          (worn.IsNull() ||
                           m_game.Items().Find(worn.itembaseinfo.ustItemID)->level < row.level);
               });
    }
    void AddGear(std::vector<Wish>& wishes) {
        const auto add = [&](int itemId, std::int64_t price, std::function<void()> buy,
                             bool isOnlyToday = false, int currency = kCoins) {
            const ItemRow* row = m_game.Items().Find(itemId);
            if (price > 0 && row && (IsWanted(*row) || (row->kind == "pet" && !HasPet())))
                wishes.push_back({row->name, currency, price, std::move(buy), isOnlyToday});
        };
        const auto& log = m_player.record.otherdataclient_9;
        for (std::size_t i = 0; i < log.m_sRandomShopLog.stRandomShopItem.size(); ++i)
            if (const auto* offer = m_game.Table<CRandomShop_wqTable>().Find(
                    log.m_sRandomShopLog.stRandomShopItem[i].ustRandomShopID))
                add(
                    offer->m_nItemID, offer->m_nMoneyPrice,
                    [this, i, offer] {
                        m_talk.Say(Msg_C_S_Req_Tovu_RandomShop_Buy{Short(i), Short(offer->m_nID)});
                    },
                    true);
        for (std::size_t i = 0; i < log.m_sShengWangShopLog.stShengWangShopItems.size(); ++i)
            if (const auto* offer = m_game.Table<CShengWangShop_wqTable>().Find(
                    log.m_sShengWangShopLog.stShengWangShopItems[i].ustShengWangShopID))
                add(
                    offer->m_nItemID, offer->m_nPrice,
                    [this, i, offer] {
                        m_talk.Say(Msg_C_S_Req_Tovu_ShengWangShopBy{Short(i), Short(offer->m_nID), 1});
                    },
                    true, kPrestige);
        for (const CNpcShopListPair& shelf : m_game.Table<CNpcShopListTable>().Rows())
            if (const auto* goods = m_game.Table<CNpcShopItemTable>().Find(shelf.m_nNpcShopID);
                goods && shelf.m_nNpcID > 0)
                add(goods->m_nItemId, goods->m_nSilverPrice, [this, &shelf, goods] {
                    m_talk.Say(Msg_C_S_Req_Tovu_ShowNpcShopItem{Short(shelf.m_nNpcID)});
                    m_talk.Say(
                        Msg_C_S_Req_Tovu_BuyNpcShopItem{0, Short(goods->m_nID), Short(goods->m_nItemId), 1});
                });
        for (const CBook_Equip_wqPair& book : m_game.Table<CBook_Equip_wqTable>().Rows()) {
            const int material = book.m_lstMaterialItemIDs.front();
            const std::int64_t materials = m_game.Items().Find(material)->cost * book.m_nNeedItemNum;
            const bool isKnown = std::ranges::count(log.Equip_Book, book.m_nID) > 0;
            if (book.m_nUnlockLv <= m_player.Level())
                add(book.m_nProductItemID, materials + book.m_nNeedMoney + (isKnown ? 0 : book.m_nPrice),
                    [this, &book, material, materials] { Forge(book, material, materials); });
        }
    }
    void Forge(const CBook_Equip_wqPair& book, int material, std::int64_t price) {
        m_talk.Say(Msg_C_S_Req_Tovu_Buy_Equip_Book{Short(book.m_nID)});
        m_player.Take(kCoins, price);  // somebody sells it
        m_player.Give(material, book.m_nNeedItemNum);
        m_talk.Say(Msg_C_S_Req_Tovu_Start_Smith{Short(book.m_nID), Short(material), 1});
        Pass(book.m_nNeedTime / 60 + 1);
        m_talk.Say(Msg_C_S_Req_Tovu_Take_Smith{});
    }
    bool HasPet() {
        return std::ranges::any_of(m_player.Kept<STovu_AllAPetData>("pets").apetData,
                                   [](const STovu_AttributePetData& pet) { return !pet.Null(); });
    }
    /// All positions together reach the next bonus.
    void AddStrength(std::vector<Wish>& wishes) {
        constexpr int kPositions = CQiangHuMgr::kPositions;
        const SQiangHuInfo& levels = m_player.Kept<SQiangHuInfo>("strengthened");
        int total = 0;
        for (const SQiangHuValue& position : levels.m_sQHValue) total += position.m_ustQHLev;
        for (const auto& [number, tier] : QiangHuaConfig::Instance()->m_mapQHGreatMasterCfg) {
            const int wanted = (tier.m_ustNeedTotalLev + kPositions - 1) / kPositions;
            if (tier.m_ustNeedTotalLev <= total) continue;
            if (wanted > CQiangHuMgr::HighestLevel(m_player.Level())) return;
            std::int64_t price = 0;
            for (std::size_t position = 0; position < kPositions; ++position)
                for (int level = levels.m_sQHValue[position].m_ustQHLev; level < wanted; ++level)
                    price += CQiangHuMgr::GetQHNeedMoney(level + 1);
            return wishes.push_back(
                {"强化" + std::to_string(tier.m_ustNeedTotalLev), kCoins, price, [this, &levels, wanted] {
                     for (std::uint16_t position = 0; position < kPositions; ++position)
                         while (levels.m_sQHValue[position].m_ustQHLev < wanted)
                             m_talk.Say(Msg_C_S_Req_QHOP{position});
                 }});
        }
    }
    void AddHeroes(std::vector<Wish>& wishes) {
        const auto& offers = m_player.record.otherdataclient_9.m_sRecruitHeroShopLog.ustRecruitID;
        for (std::size_t place = 0; place < offers.size(); ++place) {
            constexpr int kHero = 1;
            const auto* offer = m_game.Table<CRecruitShops_wqTable>().Find(offers[place]);
            if (!offer || offer->m_nItemType != kHero) continue;
            const bool silver = offer->m_nSilverPrice > 0;
            wishes.push_back(
                {m_game.Table<CHeroTable>().Find(offer->m_nItemID)->m_strName, silver ? kSilver : kCoins,
                 silver ? offer->m_nSilverPrice : offer->m_nMoneyPrice, [this, place, offer] {
                     m_talk.Say(Msg_C_S_Req_Tovu_RecruitHero_Buy{Short(place), Short(offer->m_nID)});
                 }});
        }
    }
    void AddFates(std::vector<Wish>& wishes) {
        const SystemCommon& rules = *SystemCommon::Instance();
        if (m_player.Level() < rules.GetMingGeUnlockLevelByIndex(1)) return;
        wishes.push_back({"命格", kSilver, rules.nMingGe_ManyLottery, [this] {
                              m_talk.Say(Msg_C_S_Req_Tovu_MingGeRandom{false, true});
                              for (std::uint8_t place = 0; place < 8; ++place)
                                  for (const MingGeBagItem& stone :
                                       std::array(m_player.record.otherdataclient_9.m_sMingGeBag.sMingGeBag))
                                      m_talk.Say(Msg_C_S_Req_Tovu_MingGeMosaic{
                                          m_player.MainHero().nOnlyHeroID, place, stone.ustMingGeID});
                          }});
    }

    // Contests.

    /// Of the last battle; none when there wasn't any.
    std::optional<bool> Fought(const std::string& who) {
        const auto result = m_talk.News<MSG_S_C_ACK_CheckpointChallenge>();
        if (!result) return {};
        ++(result->bWin ? m_won : m_lost);
        if (!result->bWin && m_losses.insert(who).second) m_news["lost"].push_back(who);
        if (result->bWin && m_losses.erase(who) > 0) m_news["won at last"].push_back(who);
        return result->bWin;
    }
    void ClimbTower() {
        const SystemCommon& rules = *SystemCommon::Instance();
        for (std::optional<bool> won = true; won && *won;) {
            const int floor =
                m_player.Variable(rules.m_nMatch_Cur100) * 100 + m_player.Variable(rules.m_nMatch_Cur0) + 1;
            m_talk.Say(Msg_C_S_Req_CheckpointChallenge{0, 0, floor});
            won = Fought("第" + std::to_string(floor) + "层");
        }
    }
    /// Always the one who stands highest: the others bring little.
    void FightInArena() {
        for (int i = 0; i < 5; ++i) {
            const std::int64_t rival = m_player.record.otherdataclient_9.sBwdhEnemy.sEnemy[2].n64CharacterID;
            m_talk.Say(Msg_C_S_Req_BiWuDaHui_Fight{rival});
            Fought(PersonName(static_cast<int>(rival - PersonId(0))));
        }
    }
    /// Always the one with the best goods.
    void RobCarts() {
        for (int i = 0; i < 4; ++i) {
            m_talk.Say(Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe{});
            const auto carts = m_talk.News<Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe>();
            if (!carts) return;
            const TOVU_YaBiao& best =
                *std::ranges::max_element(carts->stOtherBiaoChe.stYaBiao, {}, &TOVU_YaBiao::nEscortQuality);
            m_talk.Say(Msg_C_S_Req_Tovu_QiangJie{best.n64CharacterID});
            Fought(std::string(best.szCharName));
        }
    }

    std::int64_t Power(const std::array<TOVUHeroInfo, 5>& squad) { return PowerOf(m_player, squad); }

    void Tell(int evening) {
        if (evening == 1)
            std::cout
                << "| Evening | Level | Power, squad | Won, lost | Lost to | Won at last | Bought | Bought "
                   "at last | Saves for |\n|---|---|---|---|---|---|---|---|---|\n";
        std::cout << "| " << evening << " | " << m_player.Level() << " | " << Power({m_player.MainHero()})
                  << ", " << Power(SquadRecords(m_player)) << " | " << std::exchange(m_won, 0) << ", "
                  << std::exchange(m_lost, 0);
        m_news["saves for"] = m_wanted;
        for (const char* what : {"lost", "won at last", "bought", "bought at last", "saves for"}) {
            const char* before = " | ";
            for (const std::string& name : m_news[what]) std::cout << std::exchange(before, ", ") << name;
            if (m_news[what].empty()) std::cout << " | ";
        }
        std::cout << " |\n";
        m_news.clear();
    }

    StoryPlayer m_story;
    GameTalk& m_talk = m_story.talk;
    Game& m_game = m_talk.game;
    Player& m_player = m_talk.player;
    std::int64_t m_minutes = 0;  // played this evening
    int m_won = 0, m_lost = 0;
    std::map<std::string, std::vector<std::string>> m_news;
    std::vector<std::string> m_wanted;
    std::set<std::string> m_losses, m_saves;  // on which he hasn't had his way yet
};

}  // namespace

void TellEvenings(int count, std::uint32_t luck) {
    Regular player(luck);
    for (int evening = 1; evening <= count; ++evening) player.Play(evening);
}
