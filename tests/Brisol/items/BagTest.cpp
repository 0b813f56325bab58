/*
 * Tests the player's bag at three depths: the bare containers, the sorting and stacking planned
 * over them, and the bag of a running client that follows a server. The tests on CItemBag2Test
 * load a small item table and fill one bag by hand. Those on BagTest change the server's player
 * through Server(), after which the client's copy can be looked at straight away; messages pushed
 * by hand through m_server.Push() reach it only with the following Settle(). Item table, PackData,
 * atlases and textures are shared by the whole process, so a test that changes them for itself
 * puts them back.
 */
#include <gtest/gtest.h>

#include "Brisol/combat/CEquipData.h"
#include "Brisol/items/CSortItem.h"
#include "Brisol/items/OverlapItem.h"
#include "Brisol/items/PackData.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CPlayerSuits.h"
#include "Brisol/player/CSkillBag.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "platform/Random.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "server/WireFields.h"
#include "support/GameFixture.h"
#include "support/TestItems.h"

namespace {

constexpr std::uint16_t kOre = 201, kSword = 401, kCoat = 402, kBoots = 403;

// Each call draws a new nOnlyInt, so two stacks of the same id and count can still be told apart.
// The sort test and EquipIsDress depend on that.
SCharItem Pieces(std::uint16_t id, std::uint16_t count) {
    static std::int64_t s_lastId = 0;
    SCharItem item;
    item.itembaseinfo = {.ustItemID = id, .nOnlyInt = ++s_lastId, .ustItemCount = count};
    return item;
}

TEST(CSkillBagTest, KeepsItsSkillsTogether) {
    std::array<SCharSkill, 3> places;
    // The bag works on the caller's array and not on a copy: its size is the limit, and places[1]
    // below shows what the bag did.
    CSkillBag bag(places);
    EXPECT_TRUE(bag.AddSkill(11, 1) && bag.AddSkill(12, 2) && bag.AddSkill(13, 3));
    EXPECT_FALSE(bag.AddSkill(14, 1));
    EXPECT_TRUE(bag.RemoveSkill(11));
    // Both calls must fail. By now a place is free, so skill 12 is turned down because it is
    // already there, even at another level.
    EXPECT_FALSE(bag.RemoveSkill(11) || bag.AddSkill(12, 5));
    // Skills 11, 12, 13 without the first become 12, 13: the later ones move down and keep their
    // order, leaving no gap.
    EXPECT_EQ(places[1].ustSkillID, 13);
    // A second bag over the same array finds the same two skills, so the number follows from the
    // array and not from the bag object that filled it.
    EXPECT_EQ(CSkillBag(places).GetSkillNum(), 2u);
    EXPECT_EQ(bag.GetSkillByID(13)->stSkillLevel, 3);
    bag.ClearAllSkills();
    EXPECT_EQ(CSkillBag(places).GetSkillNum(), 0u);
}

class CItemBag2Test : public testing::Test {
protected:
    void SetUp() override {
        TestItems items;
        items.Add<CItemCommon>(kOre, enumItemType::ITEMTYPE_OTHER, "铁",
                               [](CItemCommon& item) { item.bExclusive2 = 1; });
        items.Add<CItemCommon>(kOre + 1, enumItemType::ITEMTYPE_OTHER, "铜",
                               [](CItemCommon& item) { item.bExclusive2 = 1; });
        items.Add<CItemEquip>(kSword, enumItemType::ITEMTYPE_WEAPON, "剑");
        // Only the coat names profession 1, the one the ordering test sorts for; this is what sets
        // it apart from the boots there.
        items.Add<CItemEquip>(kCoat, enumItemType::ITEMTYPE_ARMOUR, "衣", [](CItemEquip& item) {
            item.ustLevel = 2;
            item.abEquipProfessionReq[1] = 1;
        });
        items.Add<CItemEquip>(kBoots, enumItemType::ITEMTYPE_ARMOUR, "靴");
        CItemDetail::GetTheItemDetail()->Load(items.File());
        m_bag.SetPackSize(10);
    }
    /// "ore5 - sword1": what lies in the first places.
    std::string Places(std::int32_t count = 4) const {
        // Whatever isn't kSword is written as "ore", so this suits only tests that put in ore and
        // swords. The count must not exceed the places of the bag, as first() demands.
        std::string text;
        for (const CCharItem& item : m_bag.GetPackItems().first(static_cast<std::size_t>(count)))
            text += item.IsNull() ? "- "
                                  : (item.itembaseinfo.ustItemID == kSword ? "sword" : "ore") +
                                        std::to_string(item.itembaseinfo.ustItemCount) + " ";
        return text;
    }
    CItemBag2 m_bag;
};

TEST_F(CItemBag2Test, TakesInAndGivesOut) {
    using enum CItemBag2::Result;
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 990)), Done);
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 5)), Done);
    // 995 + 10 would be 1005, so the ten go whole into the next free place; the first stack isn't
    // topped up to 999.
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 10)), Done);  // would pass 999
    // Of a sword only one piece arrives although three are handed over, and the answer is still
    // Done.
    EXPECT_EQ(m_bag.PushItem(Pieces(kSword, 3)), Done);
    EXPECT_EQ(Places(), "ore995 ore10 sword1 - ");
    // The last argument names a place: 2 holds the sword, and 10 is one past the end of ten
    // places. The middle one is the number of pieces: 2 is more than the single piece given, while
    // 0 takes the stack as it is.
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 1), 0, 2), OtherItem);
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 1), 0, 10), NoRoom);
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 1), 2), NotEnough);
    EXPECT_EQ(m_bag.PushItem(Pieces(9999, 1)), Unknown);

    // The two stacks hold 995 + 10 = 1005. Taking 1000 empties place 0 and takes the other 5 from
    // place 1, which keeps 5.
    EXPECT_EQ(m_bag.PopItemByID(kOre, 1000), Done);
    EXPECT_EQ(Places(), "- ore5 sword1 - ");
    // Asked for 9 of 5, the place gives up what it has and still answers NotEnough. That is why
    // the next call finds it Empty.
    EXPECT_EQ(m_bag.PopItem(1, 9), NotEnough);
    EXPECT_EQ(m_bag.PopItem(1, 1), Empty);
    EXPECT_EQ(m_bag.PopItem(-1, 1), NoPlace);
    EXPECT_EQ(Places(), "- - sword1 - ");
    EXPECT_EQ(m_bag.GetNullItemCount(), 9);

    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 5)), Done);
    // Place 0 is locked from here on. A push aimed at it goes to the empty place 1 instead and
    // doesn't join the five ores.
    m_bag.SetItemProperty(0, true);
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 1), 0, 0), Done);
    EXPECT_EQ(Places(), "ore5 ore1 sword1 - ");
    // With three places no empty one is left: 0 is locked, 1 and 2 are taken. The push then
    // answers Locked and doesn't fall back on the ore in place 1.
    m_bag.SetPackSize(3);
    EXPECT_EQ(m_bag.PushItem(Pieces(kOre, 1), 0, 0), Locked);
}

TEST_F(CItemBag2Test, EachRuleHasAnOrderOfItsOwn) {
    using enum ESORTRULE;
    m_bag.CreateFromData({}, 10);
    // Place 4 is left empty on purpose: the orders below list only filled places. Each order names
    // the place whose item comes first, then the second, and so on.
    const std::pair<int, SCharItem> kItems[] = {{0, Pieces(kSword, 1)}, {1, Pieces(kOre, 5)},
                                                {2, Pieces(kBoots, 1)}, {3, Pieces(kOre + 1, 7)},
                                                {5, Pieces(kCoat, 1)},  {6, Pieces(kOre, 9)}};
    for (const auto& [place, item] : kItems) m_bag.SetItem(item, place);
    constexpr int kProfession = 1;
    // By ER_ITEMTYPE the weapon in place 0 is met first, then ore, then armour; within a kind the
    // higher id leads, so 202 (place 3) precedes 201, and 9 pieces (place 6) precede 5 (place 1).
    // ER_ITEMID goes down from 403 to 201 and leaves equal ids in the order of their places, 1
    // before 6. ER_USER_DEFINED_1 gives no order at all.
    const std::pair<ESORTRULE, std::vector<std::int32_t>> kOrders[] = {
        {ER_PROPRIORITY, {3, 1, 6, 5, 2, 0}},  // things, what the player can wear, what he can't, weapons
        {ER_ITEMTYPE, {0, 3, 6, 1, 2, 5}},     // kinds as they are met; the fuller place first
        {ER_ITEMID, {2, 5, 0, 3, 1, 6}},
        {ER_USER_DEFINED_1, {}}};
    for (const auto& [rule, order] : kOrders)
        EXPECT_EQ(CSortItem::SortIndex(m_bag.GetPackItems(), {}, rule, kProfession), order)
            << static_cast<int>(rule);
}

TEST_F(CItemBag2Test, EverySortComesOutAsWanted) {
    // The fixed seed makes a failing run repeatable; its number is printed with the failure.
    Random random(3);
    for (int run = 0; run < 300; ++run) {
        m_bag.CreateFromData({}, 10);
        for (int place = 0; place < 10; ++place)
            if (random.Int(0, 3) != 0)
                m_bag.SetItem(Pieces(static_cast<std::uint16_t>(kOre + random.Int(0, 2)),
                                     static_cast<std::uint16_t>(1 + random.Int(0, 900))),
                              place);
        // The higher id first, and of one kind the fuller place.
        std::vector<SItemBaseInfo> wanted;
        for (const CCharItem& item : m_bag.GetPackItems())
            if (!item.IsNull()) wanted.push_back(item.itembaseinfo);
        // The sort must be stable: stacks with equal id and count keep the order of their places,
        // and the check below compares nOnlyInt, so it would notice a swap of equals.
        std::ranges::stable_sort(wanted, [](const SItemBaseInfo& a, const SItemBaseInfo& b) {
            return std::pair(a.ustItemID, a.ustItemCount) > std::pair(b.ustItemID, b.ustItemCount);
        });
        const auto order = CSortItem::SortIndex(m_bag.GetPackItems(), {}, ESORTRULE::ER_ITEMTYPE, 0);
        // The order only says where things should come from. GenerateLink turns it into exchanges
        // of two places, which are carried out one after another on the same bag.
        for (const auto& link : CSortItem::GenerateLink(order)) m_bag.ExchangeItem(link);
        // Behind the last wanted item each place must be empty, which shows as an nOnlyInt of 0;
        // so the gaps have to end up at the back.
        for (std::size_t place = 0; place < 10; ++place)
            ASSERT_EQ(m_bag.GetPackItems()[place].itembaseinfo.nOnlyInt,
                      place < wanted.size() ? wanted[place].nOnlyInt : 0)
                << run;
    }
}

TEST_F(CItemBag2Test, StacksFillUpFromTheFront) {
    // Lays the counts as ore side by side in a new bag and writes the planned moves as
    // "source>destination:count". The moves are only listed, not carried out.
    const auto moves = [this](std::initializer_list<int> counts) {
        m_bag.CreateFromData({}, 10);
        std::int32_t place = 0;
        for (int count : counts) m_bag.SetItem(Pieces(kOre, static_cast<std::uint16_t>(count)), place++);
        std::string text;
        for (const SMovePosInfo& move :
             COverlapItemConcrete().OverlapItemMovePosInfo(m_bag.GetPackItems(), {}))
            text += std::to_string(move.nSrcIndex) + ">" + std::to_string(move.nDstIndex) + ":" +
                    std::to_string(move.nCount) + " ";
        return text;
    };
    EXPECT_EQ(moves({300, 400}), "1>0:400 ");
    // Each 900 has room for 99, so the last stack gives away 297 and keeps 3.
    EXPECT_EQ(moves({900, 900, 900, 300}), "3>0:99 3>1:99 3>2:99 ");
    // The first place takes 399 to reach 999; the remaining 201 go to the second, which then holds
    // 801.
    EXPECT_EQ(moves({600, 600, 600}), "2>0:399 2>1:201 ");
    // 2200 pieces need three places, 999 + 999 + 202. Places 3 and 4 are emptied into place 0,
    // making 800; place 2 then adds 199 there and 99 to place 1, and keeps 202.
    EXPECT_EQ(moves({100, 900, 500, 400, 300}), "3>0:400 4>0:300 2>0:199 2>1:99 ");
    // A full stack takes nothing, so there is no move to make.
    EXPECT_EQ(moves({999, 500}), "");
}

/// The bag of a player in the game.
class BagTest : public GameFixture {
protected:
    static CItemBag2& Bag() { return GameMain::m_GameMainPlayer->GetBag(); }
};

TEST_F(BagTest, IsStackedAndSortedTogetherWithTheServer) {
    const auto places = [](std::span<const SCharItem> items) {
        std::string text;
        for (const SCharItem& item : items)
            text += std::to_string(item.itembaseinfo.ustItemID) + "x" +
                    std::to_string(item.itembaseinfo.ustItemCount) + " ";
        return text;
    };
    Server([](Player& player) {
        player.bag.assign(player.bag.size(), {});
        // Three single ores and a sword lie scattered, with gaps between them, so that both
        // stacking and sorting have work to do.
        for (int place : {3, 9, 1, 30}) {
            SCharItem& item = player.bag[static_cast<std::size_t>(place)];
            item.itembaseinfo = {.ustItemID = static_cast<std::uint16_t>(place == 30 ? kSword : kOre),
                                 .nOnlyInt = player.game.NewId(),
                                 .ustItemCount = 1};
        }
    });
    // Writing into player.bag tells the client nothing. Each place is shown, the empty ones too,
    // so that the client also drops what it had there before.
    Server([](Player& player) {
        for (const SCharItem& item : player.bag) player.ShowItem(item);
    });
    ASSERT_EQ(Bag().GetItemCount(kOre), 3);
    OverlapItem::GetInstance()->OverlapItemInfo(GameMain::m_GameMainPlayer, EOVERLAPTYPE::EO_PACK);
    for (int answer = 0; answer < 3; ++answer) Settle();  // moved, told so, sorted
    // An empty place reads as id 65535 with count 0.
    EXPECT_EQ(places(Bag().GetPackItems().first(3)), "201x3 401x1 65535x0 ");
    m_server.Play([&](Game& game) {
        const Player& player = game.Players().front();
        // The texts agree only if the client shows exactly 60 places, as the server's bag is cut
        // to that number.
        EXPECT_EQ(places(std::span(player.bag).first(60)), places(Bag().GetPackItems()));
    });
}

TEST_F(BagTest, WhatLiesInItIsUsed) {
    Server([](Player& player) {
        player.bag.assign(player.bag.size(), {});
        player.Give(511, 2);  // a box
        player.Give(kSword);
    });
    Server([](Player& player) {
        for (const SCharItem& item : player.bag) player.ShowItem(item);
    });
    EXPECT_TRUE(UseItemCom::UseItem(Bag().GetItemIndexById(511)));
    EXPECT_TRUE(UseItemCom::UseItem(Bag().GetItemIndexById(kSword)));
    // Nothing lies in place 59, so there is nothing to use.
    EXPECT_FALSE(UseItemCom::UseItem(59));
    Settle();
    EXPECT_EQ(Bag().GetItemCount(511), 1);
    // Only the sword is sent as a request to equip; using the box doesn't add one of these
    // messages.
    EXPECT_EQ(m_server.Received(MsgEquipToWhere::kMsg.type).size(), 1u);

    const std::int64_t hero = GameHeroMgr::GetInstance()->GetMainHero()->OnlyID();
    EXPECT_FALSE(UseItemCom::UseOnHero(5702, 1, hero));
    // Six bytes are the two Chinese characters, at three bytes each in UTF-8.
    EXPECT_EQ(Tips().back().substr(0, 6), "缺少");
    Server([](Player& player) { player.Give(5702, 1, false); });
    EXPECT_TRUE(UseItemCom::UseOnHero(5702, 1, hero));
    Settle();
    EXPECT_EQ(Bag().GetItemCount(5702), 0);
    EXPECT_EQ(Tips().back(), "青衫客服用大力丸，臂力+1");
}

TEST_F(BagTest, SuitsCountWhatIsWorn) {
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    // A reference into the player's record: the pieces are changed there without a message, so
    // UpdateSuits() has to run before the counts are asked for.
    auto& worn = player.Record().visual.equipitem;
    worn[3] = Pieces(402, 1);
    worn[5] = Pieces(408, 1);
    worn[6] = Pieces(405, 1);
    for (SCharItem& item : worn) item.equipdata.m_szQualityES = 200;
    player.UpdateSuits();
    // 408 belongs to suit 1, and so does one of the other two pieces. Without 408 the count falls
    // to 1 below.
    EXPECT_EQ(player.GetSuits().GetEquipCount(1), 2);
    EXPECT_EQ(player.GetSuits().GetEquipCount(3), 0);
    EXPECT_TRUE(player.GetSuits().IsEquipPart(408, 1));
    EXPECT_TRUE(player.GetSuits().IsEquipPart(408));
    EXPECT_FALSE(player.GetSuits().IsEquipPart(408, 2));
    EXPECT_TRUE(player.EquipIsDress(&worn[5]));
    // The same id as the worn piece but another nOnlyInt: being of the same kind doesn't make it
    // the one that is worn.
    const SCharItem another = Pieces(408, 1);
    EXPECT_FALSE(player.EquipIsDress(&another));
    worn[5] = {};
    player.UpdateSuits();
    EXPECT_EQ(player.GetSuits().GetEquipCount(1), 1);
}

TEST_F(BagTest, EachIconIsFoundWhereItsKindIsSought) {
    // Textures of one pixel are enough, since the test asks only whether an icon is found and
    // never looks at the picture.
    for (const char* sheet : {"ui", "frames"}) Texture::Register(sheet, std::make_shared<Texture>(1, 1));
    for (const char* name : {"ui", "items", "skills", "heroes", "fate_stones"}) {
        const std::string file = PROJECT_DIR "/content/ui/art/" + std::string(name) + ".xml";
        Atlas::Register(name, Atlas::Read(AsText(*ReadFile(file)), nullptr, file));
    }
    Texture::Register("login_background", std::make_shared<Texture>(1, 1));
    const IconAtlasLogic* icons = Open<IconAtlasLogic>();
    ASSERT_TRUE(icons->GetComAtlas());
    for (std::int32_t id = 1; id < kNoItem; ++id) {
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(id);
        // Those of statuses lie with the windows' own, those of pets with the heroes'.
        if (!item || item->strIconInItemBag.empty() || item->Is(enumItemType::ITEMTYPE_STATUS) ||
            item->Is(enumItemType::ITEMTYPE_PET))
            continue;
        EXPECT_TRUE(icons->GetItemAtlas(id)) << id << " " << item->strIconInItemBag;
    }
    // One name, two answers: the show type decides where it is looked for, and this head is found
    // only among the heroes.
    EXPECT_FALSE(icons->GetItemAtlas("head_monk", eAtlasShowType::eShowType_Item));
    EXPECT_TRUE(icons->GetItemAtlas("head_monk", eAtlasShowType::eShowType_Hero));
    EXPECT_FALSE(icons->GetStoryTexture("nothing"));
    EXPECT_TRUE(icons->GetStoryTexture("login_background"));
    // Both registries are static and would carry these entries into later tests.
    Atlas::UnregisterAll();
    Texture::UnregisterAll();
}

TEST_F(BagTest, AnAnswerWithoutABodyTakesNothingAway) {
    Server([](Player& player) {
        player.bag[0] = {};
        player.bag[0].itembaseinfo = {
            .ustItemID = kSword, .nOnlyInt = player.game.NewId(), .ustItemCount = 1};
        player.ShowItem(player.bag[0]);
    });
    const std::int32_t free = Bag().GetNullItemCount();
    ASSERT_EQ(Bag().GetItemIndexById(kSword), 0);
    // The message is as long as its header and has no fields behind it. The sword in place 0 must
    // survive it, which the number of free places shows.
    m_server.Push({NewMessage(MsgUseGoods::kMsg.type, wire_size<MsgHeader>)});
    Settle();
    EXPECT_EQ(Bag().GetNullItemCount(), free);
}

TEST_F(BagTest, AVipLevelOnlyRises) {
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    player.UpdateData(TYPE_VIPLEVEL, 1);
    // Sends a level addressed to one player id and returns the level the client holds afterwards.
    // From 1 it rises to 3; the lower 2 and the 5 meant for another id change nothing.
    const auto tell = [&](int level, std::int64_t who) {
        m_server.Push({WriteMessage(MsgUpdateVipLevel{level}, {static_cast<std::int16_t>(who)})});
        Settle();
        return player.GetData(TYPE_VIPLEVEL);
    };
    EXPECT_EQ(tell(3, player.GetUid()), 3);
    EXPECT_EQ(tell(2, player.GetUid()), 3);
    EXPECT_EQ(tell(5, player.GetUid() + 1), 3);
}

TEST_F(BagTest, TheServerSaysWhatThePlayerWears) {
    MsgUpdateVisualEquip worn;
    worn.equip[3].itembaseinfo = {.ustItemID = kSword, .nOnlyInt = 9, .ustItemCount = 1};
    // All three messages are handled within one Settle(). The exit comes last, and the record
    // still holds what the first two brought.
    m_server.Push(
        {WriteMessage(worn), WriteMessage(MsgTellExploit{.dwExploit = 70}),
         WriteMessage(MsgExit{}, {static_cast<std::int16_t>(GameMain::m_GameMainPlayer->GetUid())})});
    Settle();
    const SCharInfoClient2& record = GameMain::m_GameMainPlayer->Record();
    EXPECT_EQ(record.visual.equipitem[3].itembaseinfo.ustItemID, kSword);
    EXPECT_EQ(record.baseinfo.liveinfo.dwExploit, 70u);
    EXPECT_EQ(Message(), "与服务器断开连接，请重新进入游戏");
}

TEST_F(BagTest, BetterEquipmentIsAnnouncedUntilItIsWorn) {
    // The same number as kCoat, which belongs to the small table of CItemBag2Test.
    constexpr std::uint16_t kIronSword = 402;
    PackData& data = *PackData::GetInstance();
    data.FightPower = [](const SCharItem& item, const CItemEquip&) { return CEquipData(item).m_nFightPower; };
    Server([](Player& player) {
        player.bag.assign(player.bag.size(), {});
        for (const SCharItem& item : player.bag) player.ShowItem(item);
        player.Give(kIronSword);
    });
    EXPECT_TRUE(data.IsHaveBetterItem(0));
    EXPECT_FALSE(data.IsHaveBetterItem(1));
    // Wearing the sword is played in two steps: it leaves the bag, then appears in position 0 of
    // the visible equipment. After that nothing better is left to announce.
    Server([](Player& player) { player.Take(kIronSword, player.Count(kIronSword)); });
    MsgUpdateVisualEquip worn;
    worn.equip[0].itembaseinfo = {.ustItemID = kIronSword, .nOnlyInt = 9, .ustItemCount = 1};
    m_server.Push({WriteMessage(worn)});
    Settle();
    EXPECT_FALSE(data.IsHaveBetterItem(0));
    // PackData outlives the test, so the function put in above is taken out again.
    data.FightPower = {};
}

TEST_F(BagTest, FollowsTheServer) {
    const std::int64_t before = Bag().GetItemCount(kOre);
    Server([](Player& player) { player.Give(kOre, 1200); });
    EXPECT_EQ(Bag().GetItemCount(kOre), before + 1200);
    Server([](Player& player) { player.Take(kOre, 1100); });
    EXPECT_EQ(Bag().GetItemCount(kOre), before + 100);
    // Place 59 doesn't hold the ore, yet ten pieces still go from where it does lie: 100 - 10 =
    // 90.
    m_server.Push({WriteMessage(MsgRemoveItem{kOre, 10, 59})});  // it doesn't lie there
    m_server.Push({WriteMessage(MsgChangeBagSize{600})});
    Settle();
    EXPECT_EQ(Bag().GetItemCount(kOre), before + 90);
    // The size told by the message is 60 more than the one reported here: 600 - 60 = 540.
    EXPECT_EQ(Bag().GetNowBagSize(), 540);
}

}  // namespace
