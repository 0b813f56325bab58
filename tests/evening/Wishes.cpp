/*
 * Lists what a player could save for, each wish with its name, currency, price and the action that
 * fulfils it. Building the list buys nothing: prices and needs are worked out from the player's
 * present state, and requests go out only when an action runs. Shop goods pass through one common
 * test of usefulness, while heroes, friends, fates, recipes, lessons, manuals and bounties have
 * rules of their own. Prices in coins often come from the market, which the actions then buy from
 * before they use what they bought. As the state changes with each purchase, the list should be
 * made anew rather than kept.
 */
#include "evening/Wishes.h"

#include <set>
#include <sstream>

#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CQiangHuMgr.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MartialExchangeTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/tables/ShopTables.h"
#include "Brisol/tables/TianShuTables.h"
#include "server/Heroes.h"

namespace {

constexpr int kCoins = kMoneyItem, kSilver = kSilverItem;

/// For the sizes that messages have.
template <typename Number>
std::uint16_t Short(Number number) {
    // The cast cuts off anything above 65535, so it is meant for ids, places and counts that fit.
    return static_cast<std::uint16_t>(number);
}

// Lives only while the list is built. The actions outlive it, so they capture the story, the
// market, table rows or copies, and must not capture this.
class Wisher {
public:
    // The order of these calls is the order of the wishes in the list.
    Wisher(StoryPlayer& story, Market& market) : m_story(story), m_market(market) {
        AddGear();
        AddStrength();
        AddHeroes();
        AddFriends();
        AddFates();
        AddRecipes();
        AddLessons();
        AddManuals();
        AddBounties();
    }
    std::vector<Wish> wishes;

private:
    // Things

    void AddGear() {
        const auto& log = m_player.record.otherdataclient_9;
        // The place in the day's log and the id of the offer both go into the request, so i has to
        // be the index in the log and not a count of valid offers. A place whose id has no row is
        // passed over.
        for (std::size_t i = 0; i < log.m_sRandomShopLog.stRandomShopItem.size(); ++i)
            if (const auto* offer = m_game.Table<CRandomShop_wqTable>().Find(
                    log.m_sRandomShopLog.stRandomShopItem[i].ustRandomShopID))
                Add(offer->m_nItemID, offer->m_nMoneyPrice,
                    Msg_C_S_Req_Tovu_RandomShop_Buy{Short(i), Short(offer->m_nID)}, kCoins);
        for (std::size_t i = 0; i < log.m_sShengWangShopLog.stShengWangShopItems.size(); ++i)
            if (const auto* offer = m_game.Table<CShengWangShop_wqTable>().Find(
                    log.m_sShengWangShopLog.stShengWangShopItems[i].ustShengWangShopID))
                Add(offer->m_nItemID, offer->m_nPrice,
                    Msg_C_S_Req_Tovu_ShengWangShopBy{Short(i), Short(offer->m_nID), 1}, kShengWangPointItem);
        for (std::size_t i = 0; i < log.m_sWuShiShopLog.stWuShiShopItems.size(); ++i)
            if (const auto* offer = m_game.Table<CWuShiShop_wqTable>().Find(
                    log.m_sWuShiShopLog.stWuShiShopItems[i].ustWuShiShopID))
                Add(offer->m_nItemID, offer->m_nPrice,
                    Msg_C_S_Req_Tovu_WuShiShop_Buy{Short(i), Short(offer->m_nID), 1}, kWuShiPointItem);
        // Several merchants can have the same goods; the set lets an item through once.
        std::set<int> sold;
        for (const CNpcShopItemPair& goods : m_game.Table<CNpcShopItemTable>().Rows()) {
            const std::uint16_t item = Short(goods.m_nItemId);
            if (!IsWanted(item) || !sold.insert(item).second) continue;
            if (const auto& offer = m_market.OfferOf(item))
                wishes.push_back({NameOf(item), kCoins, offer->price,
                                  [&market = m_market, item, wanted = m_player.Count(item) + 1] {
                                      // The count was fixed when the wish was made: with two in
                                      // the bag, wanted is 3.
                                      market.Buy({{item, wanted}});
                                  }});
        }
        // Forging is a second way to the same gear, so an item can be wished for both from a
        // merchant and from a book.
        for (const CBook_Equip_wqPair& book : m_game.Table<CBook_Equip_wqTable>().Rows()) {
            if (book.m_nUnlockLv > m_player.Level() || !IsWanted(book.m_nProductItemID)) continue;
            const bool isKnown = std::ranges::count(log.Equip_Book, book.m_nID) > 0;
            // Without a price for at least one material there is no wish. Otherwise the cost is
            // material, fee and, if the book is still unknown, the book: 300 + 50 + 200 makes 550,
            // or 350 for a known one.
            if (const std::optional<std::int64_t> materials = PriceOfMaterial(book))
                wishes.push_back({NameOf(book.m_nProductItemID), kCoins,
                                  *materials + book.m_nNeedMoney + (isKnown ? 0 : book.m_nPrice),
                                  [&story = m_story, &book] { story.Forge(book.m_nID); }});
        }
    }
    /// From a shop that has other things tomorrow.
    template <typename Request>
    void Add(int item, std::int64_t price, const Request& request, int currency) {
        // Without a pet, these points are kept together: things that are merely good to have don't
        // count as cheap, though wanted ones still pass.
        const bool isForPet = currency == kShengWangPointItem && !HasPet();
        const int share = currency == kCoins ? 10 : 3;  // points buy nothing else
        // With 10000 coins a thing is cheap up to 1000; with 300 points, up to 100. Multiplying
        // the price avoids the rounding of a division.
        const bool isCheap = price * share <= m_player.Count(currency) && !isForPet;
        if (price > 0 && (IsWanted(item) || (isCheap && IsGoodToHave(item))))
            wishes.push_back({NameOf(item), currency, price,
                              [&talk = m_story.talk, request] { talk.Say(request); }, true});
    }
    // Only for ids that the item table has, since the row is used without asking.
    std::string NameOf(int item) { return m_game.Items().Find(item)->name; }
    /// Pills that raise attributes for good, insights, chests, gems, and tickets for stars.
    bool IsGoodToHave(int item) {
        constexpr int kInsights = 5892, kFirstChest = 511, kLastChest = 514;
        const ItemRow& row = *m_game.Items().Find(item);
        const auto raises = static_cast<emDanYaoShowType>(row.raises);
        return item == kInsights || row.kind == "gem" ||
               item == SystemCommon::Instance()->nMingGe_LotteryItemID ||
               (item >= kFirstChest && item <= kLastChest) || raises == emDanYaoShowType::eType_BaseAtt ||
               raises == emDanYaoShowType::eType_FightAtt || raises == emDanYaoShowType::eTypeDanYao_ZiZhi;
    }
    // The kind decides which test applies. Things of other kinds are wanted only for the heavenly
    // book or as pills for a lesson.
    bool IsWanted(int item) {
        const ItemRow& row = *m_game.Items().Find(item);
        return row.kind == "armour" ? IsBetter(row)
               : row.kind == "pet"  ? !HasPet()
               : row.kind == "reel" ? IsNewManual(row)
               : row.kind == "gem"  ? HasHoleFor(Short(item))
                                    : item == MissingForBook() || IsForLesson(Short(item));
    }
    /// Somebody of the squad can wear it and has worse.
    bool IsBetter(const ItemRow& row) {
        // The cell holds the index of an attribute and the least value it must have. {2, 30} asks
        // for 30 of sGenGu, so the order of values below must match the table's. Fewer than two
        // numbers ask for nothing.
        const std::vector<int> need = Numbers(m_game.Items().Cell(row.id, "sNeedWearPro"));
        return std::ranges::any_of(m_story.Squad(), [&](const TOVUHeroInfo* hero) {
            const FightingHeroDataLV2& fight = hero->m_FightLV2;
            const int values[] = {fight.sBiLi.final, fight.sShenFa.final, fight.sGenGu.final,
                                  fight.sNeiLi.final};
            const SCharItem& worn = hero->vEquip[static_cast<std::size_t>(row.part)];
            // Better means a higher item level, and nothing else is compared. An empty place loses
            // to whatever the hero can wear.
            return row.level <= hero->nLevel && (need.size() < 2 || values[need[0]] >= need[1]) &&
                   (worn.IsNull() || m_game.Items().Find(worn.itembaseinfo.ustItemID)->level < row.level);
        });
    }
    bool HasPet() {
        return std::ranges::any_of(m_player.Kept<STovu_AllAPetData>("pets").apetData,
                                   [](const STovu_AttributePetData& pet) { return !pet.Null(); });
    }
    bool IsNewManual(const ItemRow& row) {
        const CMartialCheatsPair* manual = m_game.Table<CMartialCheatsTable>().FindIf(
            [&row](const CMartialCheatsPair& one) { return one.m_nItemId == row.id; });
        // Somebody must be able to learn it right now: an empty list of pills says that his
        // proficiency suffices. Manuals that need pills first are left to AddLessons.
        return manual && !HasRead(*manual) &&
               std::ranges::any_of(m_story.Squad(), [&](const TOVUHeroInfo* hero) {
                   return SuitsManual(*hero, *manual) && PillsFor(*hero, *manual).empty();
               });
    }
    /// One copy is enough for all heroes.
    bool HasRead(const CMartialCheatsPair& manual) {
        // A copy in the bag counts like one already read, so a second one isn't bought, and
        // AddLessons can plan with it before it is learned.
        return m_player.Count(manual.m_nItemId) > 0 ||
               std::ranges::count(m_player.record.otherdataclient_9.cMartialCheats, manual.m_nMijiId) > 0;
    }
    /// The parts of a cell such as "1*50|2*40".
    std::vector<std::vector<int>> NeedsOf(const CMartialCheatsPair& manual, std::string_view column) {
        std::vector<std::vector<int>> needs;
        std::stringstream cell(
            std::string(m_game.Items().Cell(manual.GetMijiBaseSkill().ustSkillID, column)));
        // "1*50|2*40" becomes {1, 50} and {2, 40}. Parts without exactly two numbers are dropped,
        // so an empty cell gives no needs, and whoever checks them finds them met.
        for (std::string part; std::getline(cell, part, '|');)
            if (const std::vector<int> need = Numbers(part); need.size() == 2) needs.push_back(need);
        return needs;
    }
    bool SuitsManual(const TOVUHeroInfo& hero, const CMartialCheatsPair& manual) {
        // An exclusive manual suits only the heroes it names; for the others the test is turned
        // round and only barred heroes are turned away.
        if (manual.IsItAExclusiveSkill() ? !manual.IsItAExclusiveSkillByHeroCsvID(hero.ustHeroCsvID)
                                         : manual.OnlyICanNotLearn(hero.ustHeroCsvID))
            return false;
        const std::array attributes = BaseAttributes(hero);
        return std::ranges::all_of(NeedsOf(manual, "sNeedPro"), [&attributes](const std::vector<int>& need) {
            return attributes.at(static_cast<std::size_t>(need[0])) >= need[1];
        });
    }
    /// What the hero must take before he is good enough with that kind of weapon or breath.
    ItemCounts PillsFor(const TOVUHeroInfo& hero, const CMartialCheatsPair& manual) {
        constexpr int kFirst = 5721;  // one for each proficiency
        ItemCounts pills;
        for (const std::vector<int>& need : NeedsOf(manual, "sNeedRepair"))
            if (const int missing = need[1] - hero.GetXiuWeiVar(need[0]); missing > 0) {
                // The pills have consecutive ids in the order of the proficiencies, so the index
                // from the cell picks the pill. The count is rounded up: 45 missing at 20 a pill
                // gives (45 + 19) / 20 = 3.
                const int amount = m_game.Items().Find(kFirst + need[0])->amount;
                pills[Short(kFirst + need[0])] = (missing + amount - 1) / amount;
            }
        return pills;
    }
    bool HasHoleFor(std::uint16_t gem) {
        constexpr std::uint16_t kNoGem = 65535;
        const XiangQianConfig& config = *XiangQianConfig::Instance();
        const CXQ_GemCfg* kind = config.GetGemCfgByItemID(gem);
        // One loose gem in the bag is enough to stop the search, whatever holes are free; it has
        // to be set before another is wanted.
        if (!kind || m_player.Count(gem) > 0 || m_player.Level() < config.m_bySysOpenLevel) return false;
        const SXiangQian& gems = m_player.Kept<SXiangQian>("gems");
        for (std::uint8_t position = 0; position < gems.m_sMember.size(); ++position)
            for (std::uint8_t hole = 0; hole < gems.m_sMember[position].m_sHole.size(); ++hole) {
                const CXQ_HoleCfg* place = config.GetHoleCfg(position, hole);
                // A hole will do if it is empty, takes this type of gem and is already open at the
                // player's level. Holes without a configuration are passed over.
                if (gems.m_sMember[position].m_sHole[hole].ustGemItemID == kNoGem && place &&
                    place->m_byXGemTypeID == kind->m_byGemTypeID && place->m_byOpenLevel <= m_player.Level())
                    return true;
            }
        return false;
    }
    /// What the main hero's heavenly book needs next and he hasn't; 0 for nothing.
    int MissingForBook() {
        const STianShuData& book = m_player.MainHero().sTianShu;
        const CTianShu_LvPair* level = m_game.Table<CTianShu_LvTable>().Find(book.byLevel);
        if (!level || m_player.Level() < SystemCommon::Instance()->nTianShu_OpenTianShuLv) return 0;
        // While one of the three values is below its maximum, the book eats the ordinary item.
        // Only when all three are full does it need the one for the breakthrough.
        const bool isFull = book.ustAtt >= level->m_nAttMax && book.ustDef >= level->m_nDefMax &&
                            book.ustHp >= level->m_nHpMax;
        const SReward& need = isFull ? level->m_ThroughItem : level->m_ConsumeItem;
        // With 3 of 5 in the bag the item is still missing; with 5 the answer is 0.
        return m_player.Count(need.nItemID) < need.nItemCnt ? need.nItemID : 0;
    }
    // The materials are alternatives, so the cheapest counts and not the sum. Prices of 300, none
    // and 200 give 200; if none has a price, the result is empty.
    std::optional<std::int64_t> PriceOfMaterial(const SRecipeBook& book) {
        std::optional<std::int64_t> least;
        for (const std::uint16_t item : book.m_lstMaterialItemIDs)
            if (const auto price = m_market.PriceOf({{item, book.m_nNeedItemNum}});
                price && (!least || *price < *least))
                least = price;
        return least;
    }

    // Strength and friends

    /// All positions together reach the next bonus.
    void AddStrength() {
        constexpr int kPositions = CQiangHuMgr::kPositions;
        const SQiangHuInfo& levels = m_player.Kept<SQiangHuInfo>("strengthened");
        int total = 0;
        for (const SQiangHuValue& position : levels.m_sQHValue) total += position.m_ustQHLev;
        for (const auto& [number, tier] : QiangHuaConfig::Instance()->m_mapQHGreatMasterCfg) {
            // The total is spread evenly and rounded up: with 10 positions, a bonus at 95 would
            // ask for level 10 of each.
            const int wanted = (tier.m_ustNeedTotalLev + kPositions - 1) / kPositions;
            if (tier.m_ustNeedTotalLev <= total) continue;
            // If the player's level doesn't allow this step, the search ends without a wish.
            if (wanted > CQiangHuMgr::HighestLevel(m_player.Level())) return;
            // Each missing level is paid for on its own: a position at 8 that should reach 10 adds
            // the prices of levels 9 and 10. Positions that are already there add nothing.
            std::int64_t price = 0;
            for (std::size_t position = 0; position < kPositions; ++position)
                for (int level = levels.m_sQHValue[position].m_ustQHLev; level < wanted; ++level)
                    price += CQiangHuMgr::GetQHNeedMoney(level + 1);
            // Returning here leaves the loop after the first bonus not yet reached, so there is at
            // most one such wish at a time.
            return wishes.push_back({"强化" + std::to_string(tier.m_ustNeedTotalLev), kCoins, price,
                                     [&talk = m_story.talk, &levels, wanted] {
                                         // The level is read again before each request, so
                                         // positions that have reached wanted are passed over.
                                         for (std::uint16_t position = 0; position < kPositions; ++position)
                                             while (levels.m_sQHValue[position].m_ustQHLev < wanted)
                                                 talk.Say(Msg_C_S_Req_QHOP{position});
                                     }});
        }
    }
    bool IsHere(int hero) {
        return std::ranges::any_of(m_player.heroes,
                                   [hero](const TOVUHeroInfo& one) { return one.ustHeroCsvID == hero; });
    }
    void AddHeroes() {
        const auto& offers = m_player.record.otherdataclient_9.m_sRecruitHeroShopLog.ustRecruitID;
        for (std::size_t place = 0; place < offers.size(); ++place) {
            constexpr int kHero = 1;
            const auto* offer = m_game.Table<CRecruitShops_wqTable>().Find(offers[place]);
            // The recruiting shop offers other things than heroes too; only heroes become wishes.
            if (!offer || offer->m_nItemType != kHero) continue;
            // A silver price, if there is one, decides both the currency and the amount.
            const bool silver = offer->m_nSilverPrice > 0;
            wishes.push_back(
                {m_game.Table<CHeroTable>().Find(offer->m_nItemID)->m_strName, silver ? kSilver : kCoins,
                 silver ? offer->m_nSilverPrice : offer->m_nMoneyPrice, [&talk = m_story.talk, place, offer] {
                     talk.Say(Msg_C_S_Req_Tovu_RecruitHero_Buy{Short(place), Short(offer->m_nID)});
                 }});
        }
        // This shelf doesn't depend on the day's offers. Heroes who have already joined are left
        // out.
        for (const CShops_wqPair& good : m_game.Table<CShops_wqTable>().Rows())
            if (good.m_nGoodsShelf == static_cast<int>(emTOVU_Shops_GoodsShelf::eShopsGoodsShelf_Hero) &&
                !IsHere(good.m_nGoodsID))
                wishes.push_back({m_game.Table<CHeroTable>().Find(good.m_nGoodsID)->m_strName, kSilver,
                                  good.m_nGroupPrice, [&talk = m_story.talk, &good] {
                                      talk.Say(Msg_C_S_Req_Tovu_Shops_Buy{Short(good.m_nIndex), 1});
                                  }});
    }
    /// Who likes his gifts joins.
    void AddFriends() {
        constexpr std::uint16_t kCakes = 5751;
        const int worth = m_game.Items().Find(kCakes)->amount;
        const auto& offer = m_market.OfferOf(kCakes);
        for (const CRelationshipHero_wqPair& row : m_game.Table<CRelationshipHero_wqTable>().Rows()) {
            // Without an offer for cakes no friend can be priced, so the whole loop yields
            // nothing.
            if (row.m_nStatus < 1 || !offer || IsHere(row.m_nHeroID)) continue;
            const auto& known = m_player.record.otherdataclient_9.m_sRelationshipHeroLog.stRelationshipLog;
            const auto log =
                std::ranges::find(known, row.m_nRelationID, &Relationship_Log::ustRelationshipID);
            // Somebody without an entry in the log starts from 0.
            const int missing = row.m_nRelationValue - (log == known.end() ? 0 : log->ustValue);
            // Rounded up, as a cake can't be divided: 100 needed, 30 reached and 20 a cake leave
            // 70, which takes 4 cakes. If exactly nothing is missing, the count is 0 and only the
            // recruiting is left to do.
            const std::int64_t count = (missing + worth - 1) / worth;
            const std::uint16_t relation = Short(row.m_nRelationID), hero = Short(row.m_nHeroID);
            wishes.push_back(
                {"结交" + m_game.Table<CHeroTable>().Find(hero)->m_strName, kCoins, offer->price * count,
                 [&story = m_story, relation, hero, count] {
                     // Cakes are bought and given one by one, and the invitation follows after the
                     // last, because it rests on the value that the gifts have built up.
                     for (std::int64_t i = 0; i < count; ++i) {
                         story.Buy(kCakes, 1);
                         story.talk.Say(Msg_C_S_Req_Tovu_RelationHero_GiveGift{relation, hero, kCakes, 1});
                     }
                     story.talk.Say(Msg_C_S_Req_Tovu_RelationHero_Recruit{relation, hero});
                 }});
        }
    }
    void AddFates() {
        const SystemCommon& rules = *SystemCommon::Instance();
        // Before the first of these is unlocked there is nothing to draw for.
        if (m_player.Level() < rules.GetMingGeUnlockLevelByIndex(1)) return;
        wishes.push_back({"命格", kSilver, rules.nMingGe_ManyLottery, [&talk = m_story.talk] {
                              talk.Say(Msg_C_S_Req_Tovu_MingGeRandom{false, true});
                          }});
    }

    // Books

    void AddRecipes() {
        const auto& known = m_player.record.otherdataclient_9.Elixir_Book;
        for (const CBook_Elixir_wqPair& book : m_game.Table<CBook_Elixir_wqTable>().Rows())
            if (std::ranges::count(known, book.m_nID) == 0 && book.m_nUnlockLv <= m_player.Level())
                wishes.push_back(
                    {book.m_strcomment + "方", kCoins, book.m_nPrice, [&talk = m_story.talk, &book] {
                         talk.Say(Msg_C_S_Req_Tovu_Buy_Elixir_Book{Short(book.m_nID)});
                     }});
    }
    /// Those that the main hero has and isn't ready for.
    void AddLessons() {
        const TOVUHeroInfo& main = m_player.MainHero();
        for (const CMartialCheatsPair& manual : m_game.Table<CMartialCheatsTable>().Rows()) {
            const ItemCounts pills = PillsFor(main, manual);
            const auto price = m_market.PriceOf(pills);
            // No pills means that he is ready and needs no money for it. No price means that the
            // pills can't be had.
            if (!HasRead(manual) || !SuitsManual(main, manual) || pills.empty() || !price) continue;
            wishes.push_back(
                {"学" + manual.m_strMijiName, kCoins, *price,
                 [&story = m_story, &market = m_market, &main, &manual, pills] {
                     // The pills have to be bought and taken before the request to learn, which
                     // needs the proficiency they give. They are captured by value because the
                     // list is local to the loop.
                     market.Buy(pills);
                     for (const auto& [pill, count] : pills)
                         story.talk.Say(Msg_C_S_Req_Tovu_UseItem{main.nOnlyHeroID, pill, Short(count)});
                     story.talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{main.nOnlyHeroID, Short(manual.m_nMijiId)});
                 }});
        }
    }
    // Applies the same conditions as AddLessons, price aside, so that a shop's offer of such a
    // pill is recognised as useful too.
    bool IsForLesson(std::uint16_t pill) {
        const TOVUHeroInfo& main = m_player.MainHero();
        return m_game.Table<CMartialCheatsTable>().FindIf([&](const CMartialCheatsPair& manual) {
            return HasRead(manual) && SuitsManual(main, manual) && PillsFor(main, manual).contains(pill);
        });
    }
    /// More copies of those that the main hero fights with.
    void AddManuals() {
        const TOVUHeroInfo& main = m_player.MainHero();
        const CMartialCheatsTable& manuals = m_game.Table<CMartialCheatsTable>();
        for (const TOVUHeroSkillData& skill : main.vCharSkill) {
            // An empty place, or a skill whose item belongs to no manual, leaves manual null and
            // is skipped below.
            const ItemRow* row = skill.IsNull() ? nullptr : m_game.Items().Find(skill.ustSkillID);
            const CMartialCheatsPair* manual = row ? manuals.Find(row->manual) : nullptr;
            const std::uint16_t level = Short(skill.JianYanLevel() + 1);
            const auto* step = m_game.Table<CMartialCheats_UpgradeTable>().Find(level);
            // The pointers are tested first, because the last condition calls through manual.
            // After the highest level the table has no further step, and the wish ends there.
            if (!manual || !step || !manual->GetMijiUpgradeSkillCfgByJingYanLevel(level, skill.ustBreach))
                continue;
            const int with = manual->m_nJingYanConsumeMijiID;
            // Some manuals are improved with copies of another one, named by its id; 0 means
            // copies of itself. How many are needed depends on the step and on the manual's
            // quality.
            const ItemCounts copies = {
                {Short((with ? manuals.Find(with) : manual)->m_nItemId),
                 step->CmeValue(static_cast<enumTovu_Skill_Pinjie>(manual->m_nSkillQuality))}};
            if (const auto price = m_market.PriceOf(copies))
                wishes.push_back({"精研" + manual->m_strMijiName + std::to_string(level), kCoins, *price,
                                  [&story = m_story, &market = m_market, copies, &main, manual] {
                                      market.Buy(copies);
                                      story.talk.Say(Msg_C_S_Req_Tovu_Hero_Miji_Upgrade{
                                          main.nOnlyHeroID, Short(manual->m_nMijiId)});
                                  }});
        }
    }
    /// Some people pay with martial points for a manual that a shop sells.
    void AddBounties() {
        for (const OfferRewardTask& task :
             m_player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog.stOfferRewardTask) {
            const auto* row = m_game.Table<CMartialOfferRewardTask_wqTable>().Find(task.ustOfferID);
            // A maximum of 0 means no limit. With a maximum of 3, the third exchange is the last.
            if (!row || (row->m_nMaxNum > 0 && task.ustExchangeCount >= row->m_nMaxNum)) continue;
            ItemCounts manuals;
            Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange request{task.ustOfferID};
            std::size_t place = 0;
            // Each named manual fills the next place of the request and is counted for the
            // purchase, so one that is asked for twice takes two places and two copies. Other
            // kinds of need fill none, which is noticed below.
            for (const SNeedMiji& need : row->m_lstNeedMiji)
                if (need.eNeedMijiType == SNeedMiji::ENeedMijiType::eType_MijiID)
                    ++manuals[request.aryItemID[place++] = Short(need.stIDorCat)];
            const auto price = m_market.PriceOf(manuals);
            const bool isCheap = price && *price * 10 <= m_player.Count(kCoins);
            // If place falls short of the list, some need didn't name a manual, and the request
            // would be incomplete. The price may be a tenth of the purse at most: up to 500 with
            // 5000 coins.
            if (place == row->m_lstNeedMiji.size() && isCheap)
                wishes.push_back({"悬赏：" + row->m_strComment, kCoins, *price,
                                  [&story = m_story, &market = m_market, manuals, request] {
                                      market.Buy(manuals);
                                      story.talk.Say(request);
                                  },
                                  true});
        }
    }

    // The game and the player below are initialised from the story, so it must stay declared
    // before them.
    StoryPlayer& m_story;
    Market& m_market;
    Game& m_game = m_story.talk.game;
    Player& m_player = m_story.player;
};

}  // namespace

std::vector<Wish> WishesOf(StoryPlayer& story, Market& market) {
    // The list is a member of a temporary, so it is moved out and not copied before the Wisher
    // goes.
    return Wisher(story, market).wishes;
}
