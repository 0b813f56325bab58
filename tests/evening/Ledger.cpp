/*
 * Compares what the client holds and shows with what the server keeps for the same player.
 * DifferenceToServer asks one comparison after another: amounts, features, bag, heroes, the screen
 * and variables. Each returns a piece of text for what differs and an empty one otherwise, and the
 * pieces are strung together, so that an empty result means agreement or that there was nothing to
 * compare. Records are taken apart by their types at compile time, while windows are read as the
 * player reads them, with the server's numbers as the measure.
 */
#include "evening/Ledger.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ProductionTables.h"
#include "server/GameServer.h"
#include "server/Offers.h"
#include "support/Screen.h"

namespace {

// The piece ends in "; " so that others can follow: Told("money", 5, 7) is "money is 5 here, 7
// there; ".
std::string Told(const std::string& what, std::int64_t here, std::int64_t there) {
    return here == there
               ? ""
               : what + " is " + std::to_string(here) + " here, " + std::to_string(there) + " there; ";
}

std::string CompareAmounts(const SCharInfoClient2& here, const SCharInfoClient2& there) {
    using Record = SCharInfoClient2;
    // One row for each amount. The lambdas capture nothing and so fit into plain function
    // pointers; a new amount needs just its name and the way to it.
    constexpr std::pair<const char*, std::int64_t (*)(const Record&)> kAmounts[] = {
        {"level", [](const Record& r) -> std::int64_t { return r.baseinfo.liveinfo.ustLevel; }},
        {"money", [](const Record& r) -> std::int64_t { return r.baseinfo.liveinfo.dwMoney; }},
        {"silver", [](const Record& r) -> std::int64_t { return r.baseinfo.liveinfo.dwSilver; }},
        {"potential",
         [](const Record& r) -> std::int64_t { return r.baseinfo.liveinfo.dwAutomaticPotential; }},
        {"stamina", [](const Record& r) -> std::int64_t { return r.baseinfo.TemporaryInfo.sEnergy.stValue; }},
        {"justice", [](const Record& r) -> std::int64_t { return r.baseinfo.liveinfo.ustTransfer; }},
        {"tickets",
         [](const Record& r) -> std::int64_t { return r.otherdataclient_9.m_sLotteryLog.nLotteryTicket; }},
        {"samurai points",
         [](const Record& r) -> std::int64_t { return r.otherdataclient_9.m_sWuShiShopLog.nWuShiPoint; }},
        {"fame",
         [](const Record& r) -> std::int64_t {
             return r.otherdataclient_9.m_sShengWangShopLog.nShengWangPoint;
         }},
        {"pet food", [](const Record& r) -> std::int64_t { return r.otherdataclient_9.nPetLevelupItemNum; }},
        {"pet grade", [](const Record& r) -> std::int64_t { return r.otherdataclient_9.nPetGradelvItemNum; }},
    };
    std::string text;
    for (const auto& [name, amount] : kAmounts) text += Told(name, amount(here), amount(there));
    return text;
}

// Declared ahead because it and CompareMembers call each other, down to the plain values.
template <typename T>
std::string CompareRecords(const std::string& name, const T& here, const T& there);

/// Of all members, also of those inside, the first that differs. They have numbers here, from 1 on.
template <typename T>
std::string CompareMembers(const std::string& name, const T& here, const T& there) {
    std::string text;
    // Two visits, one inside the other, lay the members of both records side by side, so that the
    // pack expansion pairs the first with the first and so on. The number also goes up after a
    // difference, but nothing more is compared. In "Log.2.1" the first member of the second member
    // differs.
    VisitMembers(here, [&](const auto&... mine) {
        VisitMembers(there, [&](const auto&... theirs) {
            int number = 0;
            const auto compare = [&](const auto& a, const auto& b) {
                ++number;
                if (text.empty()) text = CompareRecords(name + "." + std::to_string(number), a, b);
            };
            (compare(mine, theirs), ...);
        });
    });
    return text;
}

// The type picks one branch at compile time. The exceptions stand first, and std::int64_t has to
// come before the other numbers, which would take it without the leeway for times.
template <typename T>
std::string CompareRecords(const std::string& name, const T& here, const T& there) {
    if constexpr (std::is_same_v<T, SMasterDataInfo>) {
        return "";  // where the monsters of quests stand, which the client decides
    } else if constexpr (std::is_same_v<T, Practice_Hero_Log>) {
        using Clock = ConvertDataTimeHelper;  // the client forgets by itself what was yesterday
        const std::int64_t today = Clock::DayOf(CServerTime::Instance()->GetNowTime());
        return Clock::DayOf(there.nLastResetTime) == today ? CompareMembers(name, here, there) : "";
    } else if constexpr (std::is_same_v<T, std::int64_t>) {
        constexpr std::int64_t kYears = 1'000'000'000;  // of times, both read their own clock
        // 1,700,000,000 and 1,700,000,002 pass as the same time, a distance of 3 doesn't. Small
        // numbers such as 5 and 6 are amounts and have to be equal.
        const bool isTime = std::min(here, there) > kYears && std::abs(here - there) < 3;
        return isTime ? "" : Told(name, here, there);
    } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
        return Told(name, static_cast<std::int64_t>(here), static_cast<std::int64_t>(there));
    } else if constexpr (detail::kIsArray<T>) {
        std::string text;
        for (std::size_t i = 0; i < here.size() && text.empty(); ++i)
            text = CompareRecords(name + "[" + std::to_string(i) + "]", here[i], there[i]);
        return text;
    } else if constexpr (requires { T::kWire; }) {
        // What has a wire form of its own is compared as the bytes that are written for it, so the
        // text can't tell which part differs.
        Bytes mine, theirs;
        WriteBody(here, mine);
        WriteBody(there, theirs);
        return mine == theirs ? "" : name + " differs; ";
    } else {
        return CompareMembers(name, here, there);
    }
}

/// What the features keep in the record.
std::string CompareFeatures(const SCharOtherDataClient_9& here, const SCharOtherDataClient_9& there) {
    std::string text;
    VisitMembers(here, [&](const auto&... mine) {
        VisitMembers(there, [&](const auto&... theirs) {
            const auto compare = [&text]<typename T>(const T& a, const T& b) {
                // Unlike in CompareMembers, each feature has its say, not just the first that
                // differs, and the name is that of its type.
                text += CompareRecords(std::string(TypeName<T>()), a, b);
            };
            (compare(mine, theirs), ...);
        });
    });
    return text;
}

std::string CompareBags(const CItemBag2& bag, const Player& player) {
    std::string text = Told("bag size", bag.GetNowBagSize(), player.BagSize());
    // Ends after the first place that differs, and at once if the sizes do. With equal sizes, each
    // place up to there exists on both sides.
    for (int place = 0; place < player.BagSize() && text.empty(); ++place) {
        const CCharItem* item = bag.GetItemByIndex(place);
        const SCharItem& other = player.bag[std::size_t(place)];
        const std::string where = "place " + std::to_string(place) + " of the bag: ";
        const bool isFree = !item || item->IsNull();
        if (isFree && other.IsNull()) continue;
        // A free place counts as item 0. If just one side is free, that has been told here, and
        // the rest is passed over.
        text += Told(where + "item", isFree ? 0 : item->itembaseinfo.ustItemID,
                     other.IsNull() ? 0 : other.itembaseinfo.ustItemID);
        if (isFree || other.IsNull()) continue;
        text += Told(where + "id", item->itembaseinfo.nOnlyInt, other.itembaseinfo.nOnlyInt);
        text += Told(where + "count", item->itembaseinfo.ustItemCount, other.itembaseinfo.ustItemCount);
    }
    return text;
}

std::string CompareHeroes(const Player& player) {
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    std::string text =
        Told("number of heroes", heroes.GetHeroListCount(), std::int64_t(player.heroes.size()));
    for (const TOVUHeroInfo& there : player.heroes) {
        const CHero* hero = heroes.FindHero(there.nOnlyHeroID);
        const std::string name = "hero " + std::to_string(there.ustHeroCsvID) + ": ";
        // Ends the comparison here: the heroes after this one and the squad aren't looked at.
        if (!hero) return text + name + "missing here";
        const TOVUHeroInfo& here = hero->m_HeroInfo;
        text += Told(name + "level", here.nLevel, there.nLevel);
        text += Told(name + "experience", here.nExp, there.nExp);
        text += Told(name + "quality", here.nQuality, there.nQuality);
        text += Told(name + "health", here.ustHealthState, there.ustHealthState);
        text += Told(name + "free points", here.ustAssignPoint, there.ustAssignPoint);
        for (std::size_t i = 0; i < here.vEquip.size(); ++i)
            text += Told(name + "equipment " + std::to_string(i), here.vEquip[i].itembaseinfo.nOnlyInt,
                         there.vEquip[i].itembaseinfo.nOnlyInt);
    }
    for (std::size_t i = 0; i < player.squad.size(); ++i)
        text += Told("squad " + std::to_string(i), heroes.GetBattleHeroList()[i], player.squad[i]);
    return text;
}

// What windows tell.

/// Where the player reads how much he has.
constexpr struct {
    std::string_view widget;
    int itemId;
} kPurses[] = {
    {"WQ_GameMain_Home/Label_Money", 1},           {"WQ_GameMain_Home/Label_Silver", 2},
    {"WQ_GameMain_Home/Label_Potential", 4},       {"WQ_GameMain_Fight/Label_MoneyProbe", 1},
    {"WQ_GameMain_Fight/Label_SilverProbe", 2},    {"WQ_GameMain_Fight/Label_PotentialProbe", 4},
    {"WQ_Home_Lottery/Label_Ticket", 20},          {"WQ_WuShiShop/Label_TotalCurrency", 107},
    {"WQ_ShengWangShop/Label_TotalCurrency", 108},
};

template <typename Books>
std::int64_t EndOf(Player& player, const Product_Smith& job) {
    // A job of 3 pieces at 60 seconds, begun at 1000, ends at 1180. Without a book the end is 0,
    // long past, so that CompareScreen leaves the clock alone.
    const auto* book = player.game.Table<Books>().Find(job.ustBookID);
    return book ? job.nStartTime + std::int64_t{job.ustNum} * book->m_nNeedTime : 0;
}
template <typename Log>
std::int64_t ChangeOf(Player& player, const ShopOfferCfg& rules, const Log& log) {
    // Searches for the last second at which the offer isn't due, by steps of 131072, 65536 and so
    // on down to 1. If it is due from now + 5 on, only the step of 4 is taken, and 4 + 1 is the
    // answer. This needs an offer that stays due once it is, and reaches 262144 seconds ahead,
    // about three days.
    std::int64_t time = player.game.Now();
    for (std::int64_t step = 1 << 17; step > 0; step /= 2)
        if (!IsDue(rules, log.nLastResetTime, time + step)) time += step;
    return time + 1;
}
/// Where he reads how long something takes, and when it ends.
constexpr struct {
    std::string_view widget;
    std::int64_t (*end)(Player& player, const SCharOtherDataClient_9& record);
} kClocks[] = {
    {"WQ_Home_Smith/Label_LeftTime",
     [](Player& player, const auto& record) { return EndOf<CBook_Equip_wqTable>(player, record.sSmithPro); }},
    {"WQ_Home_Alchemy/Label_LeftTime",
     [](Player& player, const auto& record) {
         return EndOf<CBook_Elixir_wqTable>(player, record.sAlchemyPro);
     }},
    {"WQ_Home_RandomShop/Label_LeftTime",
     [](Player& player, const auto& record) {
         return ChangeOf(player, Cfg_Data::Instance()->m_RandomShopOffer, record.m_sRandomShopLog);
     }},
    {"WQ_Home_RecruitHero/Label_LeftTime",
     [](Player& player, const auto& record) {
         return ChangeOf(player, Cfg_Data::Instance()->m_RecruitHeroOffer, record.m_sRecruitHeroShopLog);
     }},
};

/// Of "1天02时03分04秒".
std::int64_t SecondsIn(std::string_view text) {
    constexpr std::pair<std::string_view, std::int64_t> kUnits[] = {
        {"天", 86400}, {"时", 3600}, {"分", 60}, {"秒", 1}};
    // The example gives 86400 + 2 * 3600 + 3 * 60 + 4 = 93784. Units may be missing, as each is
    // searched by itself and its digits are found backwards from it; without digits it adds 0.
    std::int64_t seconds = 0;
    for (const auto& [unit, size] : kUnits) {
        const std::size_t at = text.find(unit);
        if (at == text.npos) continue;
        std::size_t digit = at;
        while (digit > 0 && text[digit - 1] >= '0' && text[digit - 1] <= '9') --digit;
        seconds += size * std::atoll(std::string(text.substr(digit, at - digit)).c_str());
    }
    return seconds;
}

/// "3/5" beside the picture of a thing: three are there. Things may share a picture.
std::string CompareHeld(Player& player, const Screen::Thing& thing) {
    // Built at the first call, from the game of that player, and kept for all later ones, so that
    // the items aren't gone through again for each thing on the screen.
    static const std::multimap<std::string, int> s_byIcon = [&player] {
        std::multimap<std::string, int> items;
        for (const ItemRow* row : player.game.Items().FindAll([](const ItemRow&) { return true; }))
            items.emplace(player.game.Items().Cell(row->id, "strIconInItemBag"), row->id);
        return items;
    }();
    const std::size_t end = thing.count.find('/');
    const auto [first, last] = s_byIcon.equal_range(thing.icon);
    // A count without a slash, or a picture that belongs to no item, is not judged.
    if (end == std::string::npos || first == last) return "";
    const std::string held = thing.count.substr(0, end);
    // Right for one of the things with this picture is enough, since the screen doesn't tell which
    // is meant.
    const bool isRight = std::any_of(first, last, [&player, &held](const auto& item) {
        return Writes(held, item.second, player.Count(item.second));
    });
    return isRight ? ""
                   : thing.window + " shows " + thing.count + " of " + thing.icon + ", not " +
                         std::to_string(player.Count(first->second)) + "; ";
}

std::string CompareScreen(Player& player) {
    const Screen screen = Screen::Read();
    std::string text;
    for (const auto& [label, line] : screen.lines) {
        for (const auto& [widget, itemId] : kPurses)
            if (line.widget == widget && !Writes(line.text, itemId, player.Count(itemId)))
                text += line.widget + " says " + line.text + ", not " + std::to_string(player.Count(itemId)) +
                        "; ";
        for (const auto& [widget, end] : kClocks) {
            if (line.widget != widget) continue;
            // The end comes from the server's record, so the label is measured against the
            // server's clock. Up to 2 seconds of difference pass; a clock that has run out isn't
            // compared.
            const std::int64_t left = end(player, player.record.otherdataclient_9) - player.game.Now();
            if (left > 0 && std::abs(SecondsIn(line.text) - left) > 2)
                text += line.widget + " says " + line.text + ", not " + std::to_string(left) + " s; ";
        }
    }
    for (const Screen::Thing& thing : screen.things) text += CompareHeld(player, thing);
    return text;
}

}  // namespace

std::string DifferenceToServer(GameServer& server) {
    std::string text;
    LocalPlayer* here = GameMain::m_GameMainPlayer;
    // Before play has begun there is nothing to compare, and the empty text looks like agreement.
    if (!here || LoginSession::GetInstance()->GetStep() != LoginSession::Step::Play) return text;
    // What a battle has brought is shown when it is over.
    if (MainBattleData::GetInstance()->GetStep() != MainBattleData::Step::None) return text;
    // The function fills text by reference, so it has to have run when Play returns.
    server.Play([&](Game& game) {
        Player* there = game.Find(static_cast<std::uint32_t>(here->GetDBid()));
        if (!there || !there->Online()) return;
        text += CompareAmounts(here->Record(), there->record);
        text += CompareFeatures(here->Features(), there->record.otherdataclient_9);
        text += CompareBags(here->GetBag(), *there) + CompareHeroes(*there) + CompareScreen(*there);
        // The server's variables lead: each of them is looked up here by its number.
        for (const auto& [id, value] : there->variables)
            text += Told("variable " + std::to_string(id), here->GetCharVar(id), value);
    });
    return text;
}
