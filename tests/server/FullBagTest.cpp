/*
 * Sends drawn requests to a game whose player has no room left, and checks that no thing
 * disappears unless it was taken as a price and that a refusal leaves the saved state alone. Try
 * repeats this for one kind of request: Fill restores the belongings, Draw makes up the contents,
 * and Owned and State are compared before and after. A last test checks that finds from battles
 * arrive by letter when the bag can't hold them.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "server/GameTalk.h"
#include "server/Mails.h"

namespace {

/// A rich master whose bag is full, and to whom things still come from everywhere.
class FullBagTest : public testing::Test {
protected:
    using Mails = KeptList<SMailData>;
    auto& Stored() { return player.Kept<SCharStorageData>("storage").stStorageItems; }
    auto& Bowl() { return player.record.baseinfo.liveinfo.stTbowlItem; }

    /// The bag holds one of each thing that has a use, and swords. Letters, warehouse and bowl hold others.
    void Fill() {
        // Adds what is missing up to 100000, so what one round spends doesn't leave the next one
        // poor.
        for (const int money : {1, 2, 4, 5, 6, 20, 107, 108})
            player.Give(money, 100000 - player.Count(money), false);
        player.bag.assign(player.bag.size(), {});
        for (const int thing : {301, 302, 305, 511, 512, 531, 701, 5701, 5702, 5711})
            player.Give(thing, 1, false);
        // Runs until Give reports failure, which is how the bag is known to be full.
        while (player.Give(401, 1, false)) {
        }
        player.Kept<Mails>("mails").clear();
        PostPrize(player, "镖局", "一路平安。", {{203, 3}, {402, 1}});
        // Gets a new id each round, so requests drawn later name the thing that lies there now.
        Stored()[0].itembaseinfo = {.ustItemID = 403, .nOnlyInt = game.NewId(), .ustItemCount = 1};
        Bowl()[0] = {204, 7};
        game.Advance(std::chrono::hours(1));
        talk.Say(Msg_C_S_MailReqMailList{});  // letters grow old when somebody looks
    }
    /// Names something that there is, or may be.
    template <typename T>
    void Draw(T& value) {
        if constexpr (std::is_same_v<T, std::int64_t>) {
            // Int never returns its upper bound: Int(0, 4) picks one of these four entries, and
            // Int(0, 12) one of the first twelve places in the bag.
            const std::int64_t ids[] = {
                player.bag[static_cast<std::size_t>(random.Int(0, 12))].itembaseinfo.nOnlyInt,
                player.Kept<Mails>("mails")[0].n64MailID, Stored()[0].itembaseinfo.nOnlyInt,
                player.MainHero().nOnlyHeroID};
            value = ids[random.Int(0, 4)];
        } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            // Wider numbers come from 0 to 2, 0 to 29 or 201 to 419. One-byte values get the first
            // entry only, as Int(0, 1) is 0.
            const int numbers[] = {random.Int(0, 3), random.Int(0, 30), random.Int(201, 420)};
            value = static_cast<T>(numbers[random.Int(0, sizeof(T) == 1 ? 1 : 3)]);  // bytes: kinds and pages
        } else if constexpr (detail::kIsArray<T>) {
            for (auto& entry : value) Draw(entry);
        } else if constexpr (!requires { T::kWire; }) {
            // Structures are filled member by member, down to the numbers. Types that have a kWire
            // of their own keep their default value.
            VisitMembers(value, [&](auto&... members) { (Draw(members), ...); });
        }
    }
    /// By item, wherever it lies.
    std::map<int, std::int64_t> Owned() {
        // A thing that moves from one place to another leaves its sum unchanged, so only real
        // losses show.
        std::map<int, std::int64_t> owned;
        const auto add = [&owned](const auto& items) {
            for (const SCharItem& item : items)
                if (!item.IsNull()) owned[item.itembaseinfo.ustItemID] += item.itembaseinfo.ustItemCount;
        };
        add(player.bag);
        add(Stored());
        // A letter already emptied is skipped, or its things would be counted here and again where
        // they went.
        for (const SMailData& mail : player.Kept<Mails>("mails"))
            if (!mail.bReceived) add(mail.itemData);
        for (const TOVUHeroInfo& hero : player.heroes) add(hero.vEquip);
        for (const CCharItemOverview& place : Bowl()) owned[place.m_ustItemID] += place.m_ustItemCount;
        return owned;
    }
    /// All that the server keeps of the player, by feature.
    KeptValues::Saved State() {
        // Goes through the save file, so features are compared without being listed here. The
        // values are read straight after the skipped head, so that length must fit what Save
        // writes first.
        Bytes file;
        game.Save(file);
        MessageReader in(file);
        in.Take(24);  // the last id, the clock, one player, and who it is
        KeptValues::Saved saved;
        saved.Read(in);
        saved.erase("chosen pack");  // what the player looks at
        return saved;
    }
    template <typename Request>
    void Try() {
        for (int i = 0; i < 150; ++i) {
            Fill();
            Request request;
            Draw(request);
            // Taken after Fill and Draw and right before the request, so differences come from the
            // request alone.
            const auto before = State();
            const auto had = Owned();
            talk.Say(request);
            const Player::Heard& heard = player.LastHeard();
            auto has = Owned();
            // What the server says it took is added back: 100000 less a price of 300 leaves 99700,
            // and with the 300 nothing is missing.
            for (const auto& [item, count] : heard.taken) has[item] += count;
            // More than before is allowed. A thing that is gone altogether counts as 0 and is
            // reported.
            for (const auto& [item, count] : had)
                EXPECT_GE(has[item], count) << TypeName<Request>() << " loses " << item;
            // A request that was granted may change the state, so only refusals go on to the
            // comparison.
            if (heard.refusal.empty()) continue;
            // A feature that is first stored during the request has nothing to be compared with
            // and is passed over.
            for (const auto& [feature, value] : State())
                EXPECT_TRUE(!before.contains(feature) || before.at(feature) == value)
                    << heard.refusal << " changes " << feature;
        }
    }

    GameTalk talk{40};
    Game& game = talk.game;
    Player& player = talk.player;
    // A fixed seed makes the draws the same on each run, so a failure can be repeated.
    Random random{5};
};

/// What isn't taken as a price is still there after any request, and a refusal changes nothing.
TEST_F(FullBagTest, NothingIsLost) {
    // The pointer only carries the list of types and is never followed, so a null one will do.
    const auto tryAll = [this]<typename... Requests>(std::tuple<Requests...>*) { (Try<Requests>(), ...); };
    // The requests share one row of random numbers, so a new one put in the middle changes the
    // draws of those behind it.
    tryAll(static_cast<std::tuple<
               Msg_C_S_TBowl_ReqFetchItem, Msg_C_S_MailReqUpdateMail, Msg_C_S_MailReqDeleteMail,
               Msg_C_S_Req_Tovu_Storage_Take, Msg_C_S_Req_Tovu_Hero_WearEquip, Msg_C_S_Req_Tovu_UseItem,
               Msg_C_S_Req_Tovu_Start_Smith, Msg_C_S_Req_Tovu_Take_Smith, Msg_C_S_Req_Tovu_Start_Alchemy,
               Msg_C_S_Req_Tovu_Take_Alchemy, Msg_C_S_Req_Tovu_Smelt, Msg_C_S_Req_HeCheng, MsgUnEquip,
               Msg_C_S_Req_Tovu_Shops_Buy, Msg_C_S_Req_Tovu_JumpToShop_Buy, Msg_C_S_Req_Tovu_BuyNpcShopItem,
               Msg_C_S_Req_Tovu_RandomShop_Buy, Msg_C_S_Req_Tovu_RecruitHero_Buy,
               Msg_C_S_Req_Tovu_ShengWangShopBy, Msg_C_S_Req_Tovu_WuShiShop_Buy, Msg_C_S_Req_Tovu_Discount,
               Msg_C_S_Req_Tovu_Rebates, Msg_C_S_Req_Tovu_Lottery_Item, Msg_C_S_Req_Tovu_Convert_Miji,
               Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange, Msg_C_S_Req_Tovu_Miji_Recycle,
               Msg_C_S_Req_Tovu_Monthly_Calendar_Sign, Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign,
               Msg_C_S_Req_Tovu_FirstCharge_ClaimGift, Msg_C_S_Req_Tovu_XunBao_Get>*>(nullptr));
}

/// Neither what was paid for, nor what a night has brought.
TEST_F(FullBagTest, WhatTheSquadFindsComesByLetter) {
    auto& mails = player.Kept<Mails>("mails");
    for (const bool isAway : {false, true}) {
        Fill();
        // The useful things make way for swords too, so no find can join one of their stacks.
        for (SCharItem& thing : player.bag) thing = {};
        while (player.Give(401, 1, false)) {
        }
        // Fill posts a letter itself, which would otherwise satisfy the check below.
        mails.clear();
        if (isAway) {
            game.Leave(player);
            game.Advance(std::chrono::hours(12));
            game.Enter(player);
        } else {
            talk.Say(MSG_C_S_REQ_QuickBattle{});
        }
        EXPECT_FALSE(mails.empty()) << isAway;
    }
}

}  // namespace
