/*
 * Keeps the letters of each player, with what is enclosed, until they are deleted or too old.
 * PostPrize and GiveOrPost turn items into letters and end in PostMail, which stamps a letter,
 * stores it and tells the client the new counts. The box is reached through BoxOf, which first
 * brings the letters' times up to date and throws out the expired ones, so no timer is needed. The
 * client's requests list the letters, mark one as read, empty it or delete it.
 */
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Mails.h"

namespace {

using Answer = Msg_S_C_MailAckUpdateMail;
using MailBox = KeptList<SMailData>;
using enum enumMailResults;

// All in seconds; kNoEnd stands in the field for the remaining hours.
constexpr std::int64_t kHour = 3600, kKept = 7 * 24 * kHour, kNoEnd = -1;
constexpr std::uint32_t kNothing = 4294967295;

/// It would be lost with the letter.
bool HoldsGift(const SMailData& mail) {
    const auto holds = [](std::uint32_t amount) { return amount != 0 && amount != kNothing; };
    return !mail.bReceived && (mail.stAnnexItemCount > 0 || holds(mail.dwMoney) || holds(mail.dwSilver));
}

/// A letter goes after a week; one that has something in it, a week after that was taken.
void CountTime(SMailData& mail, std::int64_t now) {
    // Every count pushes the end a week ahead while something is in the letter, so the week begins
    // with the last count before it was emptied. 604800 / 3600 gives 168 hours then; parts of an
    // hour are dropped.
    if (HoldsGift(mail)) mail.n64SaveExpireTime = now + kKept;
    const std::int64_t hours = HoldsGift(mail) ? kNoEnd : (mail.n64SaveExpireTime - now) / kHour;
    mail.stSaveTimeRemaining = static_cast<std::int16_t>(hours);
}

MailBox& BoxOf(Player& player) {
    const std::int64_t now = player.game.Now();
    MailBox& box = player.Kept<MailBox>("mails");
    // Has to come before the erasing: a letter with a gift may have passed its old end while
    // nobody looked, and this renewal saves it.
    for (SMailData& mail : box) CountTime(mail, now);
    std::erase_if(box, [now](const SMailData& mail) { return mail.n64SaveExpireTime <= now; });
    return box;
}
// The pointer leads into the box itself, so what is changed through it is kept. Don't hold it
// while letters are added or erased.
SMailData* FindMail(Player& player, std::int64_t id) {
    for (SMailData& mail : BoxOf(player))
        if (mail.n64MailID == id) return &mail;
    return nullptr;
}

void TellCounts(Player& player) {
    Msg_S_C_MailTelReceivedNewMail counts;
    for (const SMailData& mail : BoxOf(player)) {
        // A letter that was read but still holds something goes on counting.
        if (mail.bIsRead && !HoldsGift(mail)) continue;
        ++(mail.sMailType == static_cast<int>(enumMailType::eMailType_NoticeMail) ? counts.sprivMailCount
                                                                                  : counts.ssystMailCount);
    }
    player.Send(counts);
}

void SendList(Player& player, const Msg_C_S_MailReqMailList&) {
    for (const SMailData& mail : BoxOf(player)) player.Send(Answer{mail, eMailMsg_Init});
    // An empty letter marks the end of the list; for an empty box it is the whole answer.
    player.Send(Answer{{}, eMailMsg_InitEnd});
}

enumMailResults TakeAnnex(Player& player, SMailData& mail) {
    if (mail.bReceived) return eMailMsg_GetAnnexFail;
    // The same item in several places is added up, so the room is checked for everything together.
    // Nothing is given before that, and a full bag leaves the letter untouched.
    ItemCounts brought;
    for (const SCharItem& item : mail.itemData)
        if (!item.IsNull()) brought[item.itembaseinfo.ustItemID] += item.itembaseinfo.ustItemCount;
    if (!player.HasRoomFor(brought)) return eMailMsg_BagSpaceNotEnough;
    for (const SCharItem& item : mail.itemData) {
        if (item.IsNull()) continue;
        const SItemBaseInfo& info = item.itembaseinfo;
        // Pieces that don't stack are handed over whole, with whatever else the letter stored
        // about them; for the others id and count are enough.
        if (player.game.Items().Find(info.ustItemID)->stacks)
            player.Give(info.ustItemID, info.ustItemCount, false);
        else
            player.Give(item, false);
        player.ShowGain(info.ustItemID, info.ustItemCount);
    }
    if (mail.dwMoney != kNothing) {
        player.Give(kMoneyItem, mail.dwMoney);
        player.ShowGain(kMoneyItem, mail.dwMoney);
    }
    if (mail.dwSilver != kNothing) player.Give(kSilverItem, mail.dwSilver);
    // From here on HoldsGift is false: a second taking is refused, the letter may be deleted, and
    // its week runs.
    mail.bReceived = mail.bIsRead = true;
    return eMailMsg_Success;
}

void Update(Player& player, const Msg_C_S_MailReqUpdateMail& request) {
    SMailData* mail = FindMail(player, request.nMailID);
    if (!mail) return player.Send(Answer{{}, eMailMsg_Fail});
    enumMailResults result = eMailMsg_Success;
    if (request.sOperatorType == request.eMail_Update_GetAnnex)
        result = TakeAnnex(player, *mail);
    else
        mail->bIsRead = true;
    // Once it is emptied, the remaining time turns from -1 to 168 hours, and this answer tells the
    // client.
    CountTime(*mail, player.game.Now());  // nothing may be left in it
    player.Send(Answer{*mail, result});
}

void Delete(Player& player, const Msg_C_S_MailReqDeleteMail& request) {
    const SMailData* mail = FindMail(player, request.nMailID);
    if (mail && HoldsGift(*mail)) return player.Send(Answer{{}, eMailMsg_Fail});
    // A copy, because the erasing would pull the letter from under the pointer. For one that is
    // gone, the answer carries just its id, so asking twice does no harm.
    const SMailData deleted = mail ? *mail : SMailData{.n64MailID = request.nMailID};  // or gone already
    std::erase_if(BoxOf(player),
                  [&deleted](const SMailData& one) { return one.n64MailID == deleted.n64MailID; });
    player.Send(Answer{deleted, eMailMsg_DeleteMailFail});
}

SMailData Letter(enumMailType type, const std::string& from, const std::string& text) {
    SMailData mail;
    mail.sMailType = static_cast<std::int16_t>(type);
    mail.szSendName = from;
    mail.szMailContent = text;
    return mail;
}

// Uses the next place in itemData without looking whether there is one; the caller has to stop in
// time, as PostPrize does.
void AddItem(Player& player, SMailData& mail, int itemId, int count) {
    SItemBaseInfo& info = mail.itemData[static_cast<std::size_t>(mail.stAnnexItemCount++)].itembaseinfo;
    info = {.ustItemID = static_cast<std::uint16_t>(itemId),
            .nOnlyInt = player.game.NewId(),
            .ustItemCount = static_cast<std::uint16_t>(count)};
}

/// What waits for somebody who comes to the town for the first time.
void Welcome(Player& player) {
    using enum enumMailType;
    PostMail(player,
             Letter(eMailType_NoticeMail, "陈伯",
                    "镇上的铺子夜里也有人应门，只是打着哈欠。\n\n"
                    "丹炉和铁匠铺不挑人，长点本事就能用。火生起来以后，人不必守着，到时候回来取就是。\n\n"
                    "镇外有狼，也有人。遇到狼，不要跑；遇到人，先看他的手。"));
    SMailData gift = Letter(eMialType_SystemMail, "罗掌柜", "头一回出远门，路上用得着。");
    AddItem(player, gift, 5701, 5);
    AddItem(player, gift, 201, 6);
    PostMail(player, gift);
    SMailData ticket = Letter(eMialType_SystemMail, "白掌柜", "一点盘缠，赢了算你的，输了算我的。");
    ticket.dwSilver = 50;
    PostMail(player, ticket);
    PostMail(player, Letter(eMialType_SystemMail, "周铁匠", "炉子修好了。长点力气，再来。"));
}

const Rules kMail("Mail", [](Game& game) {
    game.OnNewPlayer(Welcome);
    game.OnEnter(TellCounts);
    game.OnRequest(SendList);
    game.OnRequest(Update);
    game.OnRequest(Delete);
});

}  // namespace

void PostMail(Player& player, SMailData mail) {
    mail.n64MailID = player.game.NewId();
    mail.dwMasterDBID = player.id;
    mail.szMasterName = player.Name();
    mail.n64SendTime = player.game.Now();
    // Must be set before the letter goes into the box: TellCounts calls BoxOf, which erases a
    // letter without a gift as soon as its end isn't in the future.
    mail.n64SaveExpireTime = mail.n64SendTime + kKept;
    BoxOf(player).push_back(mail);
    TellCounts(player);
}

void PostPrize(Player& player, const std::string& from, const std::string& text, const ItemCounts& things) {
    const SMailData empty = Letter(enumMailType::eMialType_SystemMail, from, text);
    SMailData mail = empty;
    for (const auto& [itemId, count] : things) {
        AddItem(player, mail, itemId, static_cast<int>(count));
        // Twelve kinds make letters of five, five and two. After ten, the second letter has just
        // gone and mail is empty again, so the last line sends nothing.
        if (mail.stAnnexItemCount < std::ssize(mail.itemData)) continue;
        PostMail(player, mail);
        mail = empty;
    }
    if (mail.stAnnexItemCount > 0) PostMail(player, mail);
}

bool GiveOrPost(Player& player, const ItemCounts& items, bool tell) {
    ItemCounts left;
    // Each kind is tried by itself, so one that doesn't fit doesn't hold back the others. Counts
    // of zero or less are passed over.
    for (const auto& [itemId, count] : items)
        if (count > 0 && !(tell ? player.GiveGift({{itemId, count}}) : player.Give(itemId, count, false)))
            left[itemId] = count;
    if (left.empty()) return true;
    PostPrize(player, "驿站", "背包满了，落下的东西替你捡了回来。", left);
    if (tell) player.Tell("背包满了，放不下的已经寄到你的信箱。");
    return false;
}
