/*
 * Makes pills in the cauldron and equipment at the forge, and teaches the recipes for both. Begin
 * checks a request, takes material and money and notes the batch in the player's record; Finish
 * draws the outcome once the time is over, whenever somebody asks; Take hands it over and frees
 * the place for the next batch. The steps are templates over Alchemy and Smith, which name the
 * tables, messages and parts of the record. Forged pieces wait in a kept list of their own, pills
 * merely as counts by quality. Learn enters a recipe, bought or read from a scroll, in the list
 * that Begin consults.
 */
#include "Brisol/home/CLiveSkillRate.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ProductionTables.h"
#include "server/Crafts.h"
#include "server/Equipment.h"
#include "server/Game.h"
#include "server/Quests.h"

// Cauldron and forge. A batch goes on while the player is away: only its start is kept.

namespace {

using Start = Msg_S_C_Ack_Tovu_Start_Smith;
using Forged = KeptList<SCharItem>;

// What the templates need to know about the cauldron. Smith has the same names, so a member added
// to one for a template is needed in the other too.
struct Alchemy {
    using Books = CBook_Elixir_wqTable;
    using BaseRates = CMaterialBaseRate_Elixir_wqTable;
    using LevelRates = CMaterialLevelRate_Elixir_wqTable;
    using StartAnswer = Msg_S_C_Ack_Tovu_Start_Alchemy;
    using TakeAnswer = Msg_S_C_Ack_Tovu_Take_Alchemy;
    static constexpr Craft kCraft = Craft::Alchemy;
    static constexpr std::string_view kSource = "Alchemy";
    // The most in one batch, and the guide that ends when a batch starts.
    static constexpr int kMost = 99, kGuide = 3016;
    static auto& Job(Player& player) { return player.record.otherdataclient_9.sAlchemyPro; }
    static auto& Learned(Player& player) { return player.record.otherdataclient_9.Elixir_Book; }
};
struct Smith {
    using Books = CBook_Equip_wqTable;
    using BaseRates = CMaterialBaseRate_Equip_wqTable;
    using LevelRates = CMaterialLevelRate_Equip_wqTable;
    using StartAnswer = Msg_S_C_Ack_Tovu_Start_Smith;
    using TakeAnswer = Msg_S_C_Ack_Tovu_Take_Smith;
    static constexpr Craft kCraft = Craft::Smithing;
    static constexpr std::string_view kSource = "Smith";
    static constexpr int kMost = 10, kGuide = 3017;
    static auto& Job(Player& player) { return player.record.otherdataclient_9.sSmithPro; }
    static auto& Learned(Player& player) { return player.record.otherdataclient_9.Equip_Book; }
};

// Filled by Finish and emptied when the pieces are given. Pieces carry affixes, so counts by
// quality wouldn't do for them.
Forged& ForgedOf(Player& player) {
    return player.Kept<Forged>("forged");
}

template <typename Kind>
Start::emResult Begin(Player& player, int bookId, int itemId, int count) {
    Product_Smith& job = Kind::Job(player);
    // A book of 0 means that the place is free. Equal numbers mean that the outcome is drawn and
    // waits to be taken; that happens in Finish, so a batch whose time is over counts as going on
    // until somebody asks for it.
    if (job.ustBookID != 0)
        return job.ustCurNum == job.ustNum ? Start::emRE_WaitTakeItem : Start::emRE_AlreadyProduct;
    const auto* book = player.game.Table<typename Kind::Books>().Find(bookId);
    if (!book) return Start::emRE_BookNotFound;
    const auto& learned = Kind::Learned(player);
    if (std::find(learned.begin(), learned.end(), bookId) == learned.end()) return Start::emRE_NoSkill;
    if (count < 1 || count > Kind::kMost) return Start::emRE_InvalidParam;
    const auto& materials = book->m_lstMaterialItemIDs;
    if (std::find(materials.begin(), materials.end(), itemId) == materials.end())
        return Start::emRE_MaterialIncorrect;
    // Widened before the product, so that a costly recipe times 99 doesn't overflow.
    const std::int64_t money = std::int64_t{book->m_nNeedMoney} * count;
    // Only counted for now. Taking the material can still fail, and then the player must not have
    // paid.
    if (player.Count(kMoneyItem) < money) return Start::emRE_MoneyNotEnough;
    if (!player.Take(itemId, std::int64_t{book->m_nNeedItemNum} * count))
        return Start::emRE_MaterialNotEnough;
    player.Take(kMoneyItem, money);
    // Nothing made yet, no second material, and the counts by quality start empty again.
    job = {static_cast<std::uint16_t>(bookId),
           {static_cast<std::uint16_t>(itemId), 65535},
           static_cast<std::uint16_t>(count),
           0,
           player.game.Now()};
    EndGuide(player, Kind::kGuide);
    return Start::emRE_Success;
}

template <typename Kind>
int DrawQuality(Player& player, int itemId) {
    const CLiveSkillRate rates(player.game.Table<typename Kind::BaseRates>().Rows(),
                               player.game.Table<typename Kind::LevelRates>().Rows());
    const int material = player.game.Items().Find(itemId)->quality;
    const auto* chances = rates.GetQualityRate(material, CraftLevel(player, Kind::kCraft));
    // Without a row for the player's level, the one for level 0 serves.
    if (!chances) chances = rates.GetQualityRate(material, 0);
    // Each chance is subtracted until the number falls below 0. With 2000 and 5000 first, 6500
    // becomes 4500 and then -500, which is quality 1. Quality 0 is a failure, also the result
    // without any chances; 5 is what remains after five.
    int drawn = player.game.random.Int(0, 10000), quality = 0;
    while (chances && quality < 5 && (drawn -= (*chances)[static_cast<std::size_t>(quality)]) >= 0) ++quality;
    return quality;
}

/// The better the outcome, the more affixes of those that the recipe allows.
SCharItem MakePiece(Player& player, const CBook_Equip_wqPair& book, int quality) {
    // For qualities 1 to 5: the first gives the least, the last the most. With 1 to 5 affixes,
    // quality 3 gives 1 + 4 * 2 / 4 = 3. Fractions are dropped.
    const int range = book.ustMaxAffixNum - book.ustMinAffixNum;
    const int affixes = book.ustMinAffixNum + range * (quality - 1) / 4;
    SCharItem piece = MakeEquipment(player.game, book.m_nProductItemID, affixes);
    // So that two pieces of the same recipe can be told apart.
    piece.itembaseinfo.nOnlyInt = player.game.NewId();
    return piece;
}

/// False while there is nothing, or time is left.
template <typename Kind>
bool Finish(Player& player) {
    Product_Smith& job = Kind::Job(player);
    const auto* book = player.game.Table<typename Kind::Books>().Find(job.ustBookID);
    // The batch is ready as a whole: 10 pieces of 60 seconds each after 600, and none before. No
    // book means no batch.
    if (!book || player.game.Now() < job.nStartTime + std::int64_t{job.ustNum} * book->m_nNeedTime)
        return false;
    // Only before a draw. A later call finds the numbers equal and must leave the waiting pieces
    // alone.
    if constexpr (std::is_same_v<Kind, Smith>)
        if (job.ustCurNum < job.ustNum) ForgedOf(player).clear();
    // Moves ustCurNum up to ustNum, so the draw happens once: looking at the result again, or
    // taking it, can't change it.
    for (; job.ustCurNum < job.ustNum; ++job.ustCurNum) {
        const int quality = DrawQuality<Kind>(player, job.ustItemID[0]);
        ++job.ustProductItemCount[static_cast<std::size_t>(quality)];
        // Failures are counted above but leave no piece.
        if constexpr (std::is_same_v<Kind, Smith>)
            if (quality > 0) ForgedOf(player).push_back(MakePiece(player, *book, quality));
    }
    return true;
}

bool GiveProducts(Player& player, const CBook_Elixir_wqPair& book) {
    // Gathered first and given with one call. Added up, because two qualities may yield the same
    // item.
    ItemCounts pills;
    for (std::size_t quality = 1; quality < book.m_aryQualityItemID.size(); ++quality) {
        const int count = Alchemy::Job(player).ustProductItemCount[quality];
        if (count > 0)
            pills[static_cast<std::uint16_t>(book.m_aryQualityItemID[quality])] +=
                count * book.m_aryQualityItemCount[quality];
    }
    // A batch that failed altogether counts as given, or its place would stay taken for good.
    return pills.empty() || player.Give(pills);
}
bool GiveProducts(Player& player, const CBook_Equip_wqPair&) {
    // Asked for all pieces beforehand, since they are given one by one and a full bag halfway
    // would split the batch.
    if (player.FreePlaces() < std::ssize(ForgedOf(player))) return false;
    for (const SCharItem& piece : ForgedOf(player)) player.Give(piece);
    ForgedOf(player).clear();
    return true;
}

template <typename Kind>
void Take(Player& player) {
    using Answer = typename Kind::TakeAnswer;
    Product_Smith& job = Kind::Job(player);
    const auto* book = player.game.Table<typename Kind::Books>().Find(job.ustBookID);
    // Stays if time is left or the bag is full. The batch is kept then, and the player can ask
    // again.
    auto result = Answer::emRE_Fail;
    if (!book) {
        result = Answer::emRE_BookNotFound;
    } else if (Finish<Kind>(player) && GiveProducts(player, *book)) {
        // While the job is still there to be read. Failures bring experience too, as the whole
        // number counts.
        GainCraft(player, Kind::kCraft, job.ustNum * book->m_nRewardExp);
        // Once for a batch, however many succeeded, but not if all failed.
        if (job.ustProductItemCount[0] < job.ustNum) CountForQuests(player, Kind::kSource, job.ustBookID);
        // Frees the place for Begin; the answer below shows it empty.
        job = {};
        result = Answer::emRE_Success;
    }
    player.Send(Answer{result, job});
}

void StartAlchemy(Player& player, const Msg_C_S_Req_Tovu_Start_Alchemy& request) {
    const auto result = Begin<Alchemy>(player, request.ustAlchemyID, request.ustItemID, request.ustMakeNum);
    // The job goes along after a refusal too, so that the client sees the batch that stands.
    player.Send(Msg_S_C_Ack_Tovu_Start_Alchemy{result, Alchemy::Job(player)});
}
void StartSmith(Player& player, const Msg_C_S_Req_Tovu_Start_Smith& request) {
    const auto result = Begin<Smith>(player, request.ustSmithID, request.ustItemID, request.ustMakeNum);
    player.Send(Msg_S_C_Ack_Tovu_Start_Smith{result, Smith::Job(player)});
}
void ShowAlchemy(Player& player, const Msg_C_S_Req_Tovu_Result_Alchemy&) {
    using Answer = Msg_S_C_Ack_Tovu_Result_Alchemy;
    // More than a look: the first call after the time is over draws the outcome.
    const auto result = Finish<Alchemy>(player) ? Answer::emRE_Success : Answer::emRE_Fail;
    player.Send(Answer{result, Alchemy::Job(player)});
}
void ShowSmith(Player& player, const Msg_C_S_Req_Tovu_Result_Smith&) {
    Msg_S_C_Ack_Tovu_Result_Smith answer;
    answer.m_emResualt = Finish<Smith>(player) ? answer.emRE_Success : answer.emRE_Fail;
    answer.stInfo = Smith::Job(player);
    // Copies; the pieces themselves stay in the list until they are taken.
    answer.stItems.assign(ForgedOf(player).begin(), ForgedOf(player).end());
    answer.ucItemCnt = static_cast<std::uint8_t>(answer.stItems.size());
    player.Send(answer);
}
void TakeAlchemy(Player& player, const Msg_C_S_Req_Tovu_Take_Alchemy&) {
    Take<Alchemy>(player);
}
void TakeSmith(Player& player, const Msg_C_S_Req_Tovu_Take_Smith&) {
    Take<Smith>(player);
}

// The books

template <typename Kind>
Msg_S_C_Ack_Buy_Equip_Book::emResult Learn(Player& player, int bookId, bool hasScroll = false) {
    using Answer = Msg_S_C_Ack_Buy_Equip_Book;
    const auto* book = player.game.Table<typename Kind::Books>().Find(bookId);
    // The list of learned books holds single bytes, so a greater number would be cut to another
    // book's.
    if (!book || bookId > 255) return Answer::emRE_BookNotFound;
    auto& learned = Kind::Learned(player);
    if (std::find(learned.begin(), learned.end(), bookId) != learned.end())
        return Answer::emRE_AlreadyLearned;
    if (player.Level() < book->m_nUnlockLv) return Answer::emRE_LevelTooLow;
    // A 0 marks a free place.
    const auto place = std::find(learned.begin(), learned.end(), 0);
    if (place == learned.end()) return Answer::emRE_Fail;
    // The last check, so that nobody pays and is then refused. With a scroll nothing is charged.
    if (!hasScroll && !player.Take(kMoneyItem, book->m_nPrice)) return Answer::emRE_MoneyNotEnough;
    *place = static_cast<std::uint8_t>(bookId);
    return Answer::emRE_Success;
}
void BuySmithBook(Player& player, const Msg_C_S_Req_Tovu_Buy_Equip_Book& request) {
    const auto result = Learn<Smith>(player, request.ustBookID);
    player.Send(Msg_S_C_Ack_Buy_Equip_Book{result, Smith::Learned(player)});
}
void BuyAlchemyBook(Player& player, const Msg_C_S_Req_Tovu_Buy_Elixir_Book& request) {
    const auto result = Learn<Alchemy>(player, request.ustBookID);
    player.Send(Msg_S_C_Ack_Buy_Elixir_Book{result, Alchemy::Learned(player)});
}
template <typename Kind, typename Answer>
bool Read(Player& player, const ItemRow& scroll) {
    // A scroll is known by the item that the recipe names; one that belongs to no recipe of this
    // kind gets no answer.
    const auto* book = player.game.Table<typename Kind::Books>().FindIf(
        [&scroll](const auto& row) { return row.m_nItemID == scroll.id; });
    if (!book) return false;
    const auto result = Learn<Kind>(player, book->m_nID, true);
    player.Send(Answer{result, Kind::Learned(player)});
    // Learn returns this type for both crafts, whatever the Answer is.
    if (result != Msg_S_C_Ack_Buy_Equip_Book::emRE_Success) return false;
    player.Tell("学会了" + scroll.name);
    return true;
}
bool ReadScroll(Player& player, const ItemRow& scroll) {
    // The second is tried whenever the first returns false, be it for want of a recipe or because
    // learning was refused.
    return Read<Smith, Msg_S_C_Ack_Buy_Equip_Book>(player, scroll) ||
           Read<Alchemy, Msg_S_C_Ack_Buy_Elixir_Book>(player, scroll);
}
/// Everybody has seen the simplest things made.
void LearnFirst(Player& player) {
    // Recipe 1 in the first place; Learn fills the free ones behind it.
    Smith::Learned(player)[0] = 1;
    Alchemy::Learned(player)[0] = 1;
}

const Rules kCrafts("Crafts", [](Game& game) {
    game.OnNewPlayer(LearnFirst);
    game.OnRequest(StartAlchemy);
    game.OnRequest(ShowAlchemy);
    game.OnRequest(TakeAlchemy);
    game.OnRequest(StartSmith);
    game.OnRequest(ShowSmith);
    game.OnRequest(TakeSmith);
    game.OnRequest(BuySmithBook);
    game.OnRequest(BuyAlchemyBook);
    game.OnUse(ReadScroll);
});

}  // namespace
