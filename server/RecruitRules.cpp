/*
 * Brings heroes to the player in two ways: bought from a changing list of offers, or won over by
 * gifts. The list and the progress of each relation are kept in two logs of the player's record,
 * and each answer carries the log it concerns. A request first goes through its checks, whose
 * order decides which error the client sees, and only then changes anything of value. Both ways
 * end in AddHero and share the same limit on heroes and the same test for heroes already owned.
 */
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "server/Heroes.h"
#include "server/Offers.h"
#include "server/Quests.h"

namespace {

constexpr int kHero = 1;
// Checked before a purchase and before a hero won by gifts joins: with 29 heroes one more may
// come, with 30 none.
constexpr std::size_t kMostHeroes = 30;

RecruitHeroShop_Log& LogOf(Player& player) {
    return player.record.otherdataclient_9.m_sRecruitHeroShopLog;
}
bool Owns(const Player& player, int heroId) {
    return std::any_of(player.heroes.begin(), player.heroes.end(),
                       [heroId](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == heroId; });
}

// On offer

void Reset(Player& player, const Msg_C_S_Req_Tovu_RecruitHero_Reset& request) {
    using Answer = Msg_S_C_Ack_Tovu_RecruitHero_Reset;
    RecruitHeroShop_Log& log = LogOf(player);
    const Change change = PayChange(player, log, Cfg_Data::Instance()->m_RecruitHeroOffer, request.bTimeEnd);
    if (change == Change::Done) {
        // Places that the draw can't fill keep 0, which is also what a sold place holds.
        log.ustRecruitID = {};
        std::size_t place = 0;
        // As many rows are asked for as there are places. The index has no check of its own, so
        // the draw must never give more than that.
        for (const CRecruitShops_wqPair* offer :
             DrawRows(player.game, player.game.Table<CRecruitShops_wqTable>().Rows(), log.ustRecruitID.size(),
                      [&player](const CRecruitShops_wqPair& row) {
                          // Goods other than heroes always qualify. A hero doesn't if the player
                          // has him or will get him from the story, where he costs nothing.
                          return row.m_nItemType != kHero ||
                                 (!Owns(player, row.m_nItemID) && !WillJoinByQuests(player, row.m_nItemID));
                      }))
            log.ustRecruitID[place++] = static_cast<std::uint16_t>(offer->m_nID);
    }
    // Only a lack of silver is reported as a failure; after any other outcome the client gets the
    // offers as they now stand.
    player.Send(Answer{change == Change::TooPoor ? Answer::e_SilverNotEnough : Answer::e_Succeed, log});
}

Msg_S_C_Ack_Tovu_RecruitHero_Buy::emResult BuyOffer(Player& player, int index, int id) {
    using Answer = Msg_S_C_Ack_Tovu_RecruitHero_Buy;
    const CRecruitShops_wqPair* offer = player.game.Table<CRecruitShops_wqTable>().Find(id);
    if (!offer) return Answer::e_CfgNotFound;
    auto& places = LogOf(player).ustRecruitID;
    if (index >= std::ssize(places)) return Answer::e_IndexIncorrect;
    std::uint16_t& place = places[static_cast<std::size_t>(index)];
    // The client names both place and offer, so a request made from an outdated list can't buy
    // whatever has since taken that place.
    if (place != id) return Answer::e_ItemNoInSale;
    const bool silver = offer->m_nSilverPrice > 0;
    const int coin = silver ? 2 : 1, price = silver ? offer->m_nSilverPrice : offer->m_nMoneyPrice;
    if (player.Count(coin) < price) return silver ? Answer::e_SilverNotEnough : Answer::e_MoneyNotEnough;
    if (offer->m_nItemType == kHero) {
        // The draw left out owned heroes, but this one may have joined since then by another way.
        if (Owns(player, offer->m_nItemID)) return Answer::e_HasSameHero;
        if (player.heroes.size() >= kMostHeroes) return Answer::e_TooManyHero;
        // Every failure up to here and in the bag below returns before the payment, so the player
        // loses nothing and the offer stays.
        if (!AddHero(player, offer->m_nItemID, LevelOfRecruits(player))) return Answer::e_FailAddHero;
    } else if (!player.Give(offer->m_nItemID, offer->m_nItemCount)) {
        return Answer::e_ItemBagFull;
    }
    player.Take(coin, price);
    place = 0;
    return Answer::e_Succeed;
}
void Buy(Player& player, const Msg_C_S_Req_Tovu_RecruitHero_Buy& request) {
    const auto result = BuyOffer(player, request.ustIndex, request.ustRecruitId);
    player.Send(
        Msg_S_C_Ack_Tovu_RecruitHero_Buy{result, request.ustIndex, request.ustRecruitId, LogOf(player)});
}

// Won over by gifts

RelationshipHero_Log& RelationsOf(Player& player) {
    return player.record.otherdataclient_9.m_sRelationshipHeroLog;
}
/// None when the player has begun with too many.
Relationship_Log* RelationOf(Player& player, int relationId) {
    // Finds the relation's entry or claims the first free one, which id 0 marks. Entries fill from
    // the front and none is freed here, so a free entry means that the relation isn't further
    // back. Merely asking for a relation therefore takes up an entry.
    for (Relationship_Log& relation : RelationsOf(player).stRelationshipLog)
        if (relation.ustRelationshipID == relationId || relation.ustRelationshipID == 0) {
            relation.ustRelationshipID = static_cast<std::uint16_t>(relationId);
            return &relation;
        }
    return nullptr;
}

Msg_S_C_Ack_Tovu_RelationHero_GiveGift::emResult Give(Player& player,
                                                      const Msg_C_S_Req_Tovu_RelationHero_GiveGift& gift) {
    using Answer = Msg_S_C_Ack_Tovu_RelationHero_GiveGift;
    const auto* row = player.game.Table<CRelationshipHero_wqTable>().GetRelationshipHero_wqPairByRelationId(
        gift.ustRelationId);
    // Looked up early but tested only after the checks of the relation, so a wrong relation is
    // reported before a wrong item.
    const ItemRow* item = player.game.Items().Find(gift.ustItemId);
    if (!row) return Answer::e_CfgNotFound;
    if (row->m_nStatus < 1) return Answer::e_CfgNotOpen;
    if (row->m_nHeroID != gift.ustHeroId) return Answer::e_CfgHeroIdNotMatch;
    if (Owns(player, row->m_nHeroID)) return Answer::e_HasSameHero;
    if (!item) return Answer::e_ItemNotFound;
    if (item->raises != static_cast<int>(emDanYaoShowType::eType_Relation)) return Answer::e_ItemInvalid;
    Relationship_Log* relation = RelationOf(player, gift.ustRelationId);
    if (!relation) return Answer::e_RelationLogMax;
    // Tested before the gift is taken: a relation that is already full costs no more items.
    if (relation->ustValue >= row->m_nRelationValue) return Answer::e_RelationMax;
    // Taking is itself the test whether the player has enough. A count of 0 is refused first, as
    // it would otherwise pass for a gift.
    if (gift.ustItemCount < 1 || !player.Take(item->id, gift.ustItemCount)) return Answer::e_ItemNotEnough;
    // The value stops at what the hero asks for. At 90 of 100, three gifts worth 20 each would
    // make 150; all three are used up and 100 is kept.
    relation->ustValue = static_cast<std::uint16_t>(
        std::min(relation->ustValue + item->amount * gift.ustItemCount, row->m_nRelationValue));
    return Answer::e_Success;
}
void GiveGift(Player& player, const Msg_C_S_Req_Tovu_RelationHero_GiveGift& gift) {
    const auto result = Give(player, gift);
    player.Send(Msg_S_C_Ack_Tovu_RelationHero_GiveGift{
        result, gift.ustRelationId, gift.ustHeroId, gift.ustItemId, gift.ustItemCount, RelationsOf(player)});
}

Msg_S_C_Ack_Tovu_RelationHero_Recruit::emResult Join(Player& player, int relationId, int heroId) {
    using Answer = Msg_S_C_Ack_Tovu_RelationHero_Recruit;
    const auto* row =
        player.game.Table<CRelationshipHero_wqTable>().GetRelationshipHero_wqPairByRelationId(relationId);
    if (!row) return Answer::e_CfgNotFound;
    if (row->m_nHeroID != heroId) return Answer::e_CfgHeroIdNotMatch;
    if (Owns(player, heroId)) return Answer::e_HasSameHero;
    const Relationship_Log* relation = RelationOf(player, relationId);
    // The value must have reached the full amount. It isn't spent on joining; what stops a second
    // recruiting is the test for an owned hero above.
    if (!relation || relation->ustValue < row->m_nRelationValue) return Answer::e_RelationNotEnough;
    if (player.heroes.size() >= kMostHeroes) return Answer::e_TooManyHero;
    return AddHero(player, heroId, LevelOfRecruits(player)) ? Answer::e_Succeed : Answer::e_FailAddHero;
}
void Recruit(Player& player, const Msg_C_S_Req_Tovu_RelationHero_Recruit& request) {
    const auto result = Join(player, request.ustRelationId, request.ustHeroId);
    player.Send(Msg_S_C_Ack_Tovu_RelationHero_Recruit{result, request.ustRelationId, request.ustHeroId,
                                                      RelationsOf(player)});
}

const Rules kRecruit("Recruit", [](Game& game) {
    game.OnRequest(Reset);
    game.OnRequest(Buy);
    game.OnRequest(GiveGift);
    game.OnRequest(Recruit);
});

}  // namespace
