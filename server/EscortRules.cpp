/*
 * Runs the escort game. A player sends out a cart with Start, may raise the quality of the next
 * one with Upgrade, and collects with Claim after the travel time, less a share for each
 * successful robbery. LieInWait lets the server's people attack it, while Rob lets a player attack
 * a cart from the list that CartsFor builds. Both attacks end in CountAttack, which updates the
 * owner's counts and log. The cart itself is in the player's record, the rest in the kept Escorts.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/tables/CYaBiao_wqTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/People.h"
#include "server/Quests.h"

// Carts that players send out. Other players lie in wait for them, and so do the server's people, who have
// carts of their own.

namespace {

// kMostRobbed limits two things: the successful robberies after which Rob refuses a cart, and the
// attacks, won or lost, after which LieInWait leaves it alone.
constexpr int kMostUpgrades = 5, kBest = 5, kMostRobbed = 2;
constexpr std::size_t kOthers = 7;

/// Of one of the server's people.
struct Cart {
    std::int32_t person = 0;
    std::uint8_t quality = 0;
    std::int64_t start = 0;
    std::uint8_t robbed = 0;
};
// Start resets the two counts and sets nextAttack for each cart; the log goes on from one cart to
// the next.
struct Escorts {
    std::uint8_t attacks = 0, robbed = 0;  // of the cart that is out
    std::int64_t nextAttack = 0;
    KeptList<TOVU_QiangJieLog> log{};  // the newest last
    KeptList<Cart> others{};
};
Escorts& EscortsOf(Player& player) {
    return player.Kept<Escorts>("escorts");
}
// A quality of 0 means that no cart is out. It stays set after the arrival, until Claim empties
// the record.
SMyYaBiaoLog& Out(Player& player) {
    return player.record.otherdataclient_9.m_sYaBiao;
}
const SystemCommon& Settings() {
    return *SystemCommon::Instance();
}
const CYaBiao_wqPair* Kind(Player& player, int quality) {
    return player.game.Table<CYaBiao_wqTable>().Find(quality);
}
// The quality of the next cart, while Out holds that of the one on the road. A variable not set
// yet reads as 1. The same id is also used with TaskCount, where Upgrade counts its tries.
int Quality(Player& player) {
    return std::clamp(player.Variable(Settings().m_nTask_bcpz), 1, kBest);
}

/// At night no cart leaves.
bool IsOpen(const Player& player) {
    // Time passed since midnight; both ends of the opening time still count as open.
    const std::int64_t inDay = player.game.Now() - ConvertDataTimeHelper::Midnight(player.game.Today());
    return inDay >= Settings().m_nStartTime_yb && inDay <= Settings().m_nEndTime_yb;
}

// Built anew for each list, so it shows the owner's present squad. Without a kind the end equals
// the start, which CartsFor takes as arrived.
TOVU_YaBiao Describe(Player& owner) {
    const SMyYaBiaoLog& out = Out(owner);
    const CYaBiao_wqPair* kind = Kind(owner, out.ustEscortQuality);
    TOVU_YaBiao cart{.n64CharacterID = owner.id,
                     .szCharName = NameInContests(owner),
                     .nCharLevel = static_cast<std::uint16_t>(owner.Level()),
                     .n64CreateTime = out.n64StartTime,
                     .n64EndTime = out.n64StartTime + (kind ? kind->m_nYbTime : 0),
                     .nEscortQuality = static_cast<std::uint8_t>(out.ustEscortQuality),
                     .nRobbingEscort = EscortsOf(owner).robbed};
    cart.stHeroInfo.HeroInfo = SquadRecords(owner);
    return cart;
}

void SendCarts(Player& player);

// The own cart.

void Start(Player& player) {
    using Answer = Msg_S_C_ACK_TOVU_YunBiao;
    const int today = player.TaskCount(Settings().m_nTaskid_yb);
    if (Out(player).ustEscortQuality != 0) return player.Send(Answer{Answer::emRE_InProgress});
    if (!IsOpen(player)) return player.Send(Answer{Answer::emRE_NotTime});
    if (today >= Settings().m_nCount_yb) return player.Send(Answer{Answer::emRE_NotCount});
    player.SetTaskCount(Settings().m_nTaskid_yb, today + 1);
    // The quality is fixed at departure, from the variable that Upgrade raises.
    Out(player) = {static_cast<std::uint16_t>(Quality(player)), player.game.Now()};
    Escorts& escorts = EscortsOf(player);
    // Must precede Describe, which reads robbed; otherwise the new cart would show the robberies
    // of the last one.
    escorts.attacks = escorts.robbed = 0;
    escorts.nextAttack = player.game.Now() + player.game.random.Int(60, 400);
    player.Send(Answer{Answer::emRE_Success, Describe(player)});
    // The new cart can now stand in the lists of others, so those online get theirs again.
    for (Player& other : player.game.Players())
        if (&other != &player && other.Online()) SendCarts(other);
}

void Claim(Player& player) {
    using Answer = Msg_S_C_ACK_TOVU_WanChengYaBiao;
    // A copy, since the record is emptied before this function ends.
    const SMyYaBiaoLog out = Out(player);
    const CYaBiao_wqPair* kind = Kind(player, out.ustEscortQuality);
    if (!kind) return player.Send(Answer{Answer::emRE_NotQuality});
    if (player.game.Now() < out.n64StartTime + kind->m_nYbTime)
        return player.Send(Answer{Answer::emRE_NotTime});
    // The part of the reward that is left, in percent. With a deduction of 20 for each robbery,
    // two robberies leave 100 - 2 * 20 = 60.
    const int left = 100 - EscortsOf(player).robbed * Settings().m_nHuBiaoShiBaiKouChu;
    // The reward is given before the record is emptied. With a full bag the cart stays, and the
    // player can claim again later.
    if (!player.GiveGift(kind->RewardShare(left))) {
        player.Tell("背包满了。");
        return player.Send(Answer{Answer::emRE_Fail});
    }
    Out(player) = {};
    // The robbery count outlasts the emptied record; Start is what resets it.
    if (EscortsOf(player).robbed == 0) ++player.Kept<std::int32_t>("safe escorts");
    // A raised quality holds for one cart, and the next begins at 1 again.
    player.SetVariable(Settings().m_nTask_bcpz, 1);
    player.Send(Answer{Answer::emRE_Success, 1});
    CountForQuests(player, "Escort", 1);
}

void Upgrade(Player& player, const Msg_C_S_Req_Tovu_ChongZhiBiaoChe&) {
    using Answer = Msg_S_C_ACK_TOVU_ChongZhiBiaoChe;
    const int quality = Quality(player), tries = player.TaskCount(Settings().m_nTask_bcpz);
    if (quality == kBest) return player.Send(Answer{Answer::emRE_QualityMax, quality});
    // No upgrade while a cart is out: it would not change that cart, and Claim would set the
    // quality back to 1.
    if (!IsOpen(player) || tries >= kMostUpgrades || Out(player).ustEscortQuality != 0)
        return player.Send(Answer{Answer::emRE_Fail, quality});
    // The silver and the try are spent before the draw, so a failed draw costs both but leaves the
    // quality as it was.
    if (!player.Take(kSilverItem, Settings().m_nShengPinZhi_yb))
        return player.Send(Answer{Answer::emRE_MoneyNotEnough, quality});
    player.SetTaskCount(Settings().m_nTask_bcpz, tries + 1);
    // The draw gives 0 to 99. With a chance of 30, the numbers 0 to 29 succeed and 30 to 99 fail.
    if (player.game.random.Int(0, 100) >= Settings().m_nShengPinZhijilv1_yb)
        return player.Send(Answer{Answer::emRE_Fail, quality});
    player.SetVariable(Settings().m_nTask_bcpz, quality + 1);
    player.Send(Answer{Answer::emRE_Success, quality + 1});
}

// Who robs it.

void SendReport(Player& player) {
    Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog report{EscortsOf(player).robbed};
    // The log's length is held down by kMostReports in CountAttack. If that is raised, the
    // message's array must have room for as many.
    std::copy(EscortsOf(player).log.begin(), EscortsOf(player).log.end(), report.log.begin());
    player.Send(report);
}

/// The owner hears of it, or reads the report when he comes back.
void CountAttack(Player& owner, const std::string& robber, bool won, std::int64_t when) {
    constexpr std::size_t kMostReports = 10;
    Escorts& escorts = EscortsOf(owner);
    // Lost attacks count here too, which is what LieInWait looks at. Only won ones raise robbed,
    // which lowers the reward in Claim.
    ++escorts.attacks;
    if (won) ++escorts.robbed;
    // The oldest report goes before the new one is added, so the log never grows past ten.
    if (escorts.log.size() == kMostReports) escorts.log.erase(escorts.log.begin());
    escorts.log.push_back({.n64Time = when,
                           .szCharName = robber,
                           .bWin = won,
                           .bEscortQuality = static_cast<std::uint8_t>(Out(owner).ustEscortQuality)});
    owner.Tell(won ? "你的镖车被劫走了部分货物！" : "有人来劫镖，被你的侠客击退了。");
    SendReport(owner);
}

void LieInWait(Player& player) {
    Escorts& escorts = EscortsOf(player);
    const std::int64_t now = player.game.Now();
    const CYaBiao_wqPair* kind = Kind(player, Out(player).ustEscortQuality);
    // The due time, not the present, is compared with the arrival. A cart that left at 1000 and
    // travels 1800 arrives at 2800: an attack due at 1300 still takes place if this first runs at
    // 5000, but the one after it is due past 2800 and doesn't.
    if (!kind || escorts.attacks >= kMostRobbed || now < escorts.nextAttack ||
        escorts.nextAttack > Out(player).n64StartTime + kind->m_nYbTime)  // it has arrived
        return;
    // The report gets the time when the attack was due. The next one is set 120 to 599 after now.
    const std::int64_t when = std::exchange(escorts.nextAttack, now + player.game.random.Int(120, 600));
    // Somebody of the player's level, a little stronger or weaker.
    const int number = PersonOfLevel(player.Level() + player.game.random.Int(-4, 7));
    const Person robber = MakePerson(player, number);
    auto robbers = FightersOf(player, robber.squad), guards = SquadOf(player);
    CountAttack(player, robber.name, Decide(robbers, guards).won, when);
}

// The carts of others.

void ChooseCarts(Player& player) {
    Random& random = player.game.random;
    KeptList<Cart>& others = EscortsOf(player).others;
    others.clear();
    // Keeps the 17 numbers from middle - 4 to middle + 12 between 1 and kPeople. The lowest
    // middle, 5, gives 1 to 17.
    const int middle = std::clamp(PersonOfLevel(player.Level()), 5, kPeople - 12);
    std::vector<int> people;
    for (int number = middle - 4; number <= middle + 12; ++number) people.push_back(number);
    while (others.size() < kOthers) {
        const int index = random.Int(0, static_cast<int>(people.size()));
        const auto quality = static_cast<std::uint8_t>(random.Int(1, kBest + 1));
        // The start lies up to 299 in the past, so the carts seem to be on their way already.
        others.push_back(
            {people[static_cast<std::size_t>(index)], quality, player.game.Now() - random.Int(0, 300), 0});
        // Whoever was drawn leaves the list, so the seven carts have different owners. Rob needs
        // this, as it finds a cart by its owner's id.
        people.erase(people.begin() + index);
    }
}

/// Those of other players stand where some of the server's people would.
std::vector<TOVU_YaBiao> CartsFor(Player& player) {
    std::vector<TOVU_YaBiao> carts;
    for (Player& other : player.game.Players()) {
        // Leaves out the player's own cart, so Rob can't find it either, and stops adding at
        // seven.
        if (&other == &player || Out(other).ustEscortQuality == 0 || carts.size() == kOthers) continue;
        TOVU_YaBiao cart = Describe(other);
        if (cart.n64EndTime > player.game.Now()) carts.push_back(std::move(cart));
    }
    const KeptList<Cart>& others = EscortsOf(player).others;
    // Starts behind the players' carts: with two of those, places 0 and 1 of the kept list are
    // hidden and 2 to 6 are shown. Each quality from 1 to kBest needs a row in the table, since
    // the row is used without a check.
    for (std::size_t place = carts.size(); place < others.size(); ++place) {
        const Cart& cart = others[place];
        const Person owner = MakePerson(player, cart.person);
        carts.push_back({.n64CharacterID = owner.id,
                         .szCharName = owner.name,
                         .nCharLevel = static_cast<std::uint16_t>(owner.level),
                         .n64CreateTime = cart.start,
                         .n64EndTime = cart.start + Kind(player, cart.quality)->m_nYbTime,
                         .nEscortQuality = cart.quality,
                         .nRobbingEscort = cart.robbed});
        carts.back().stHeroInfo.HeroInfo = owner.squad;
    }
    return carts;
}

void SendCarts(Player& player) {
    using Answer = Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe;
    const auto answer = std::make_unique<Answer>();
    answer->emResualt = Answer::emRE_Success;
    const std::vector<TOVU_YaBiao> carts = CartsFor(player);
    // The message must have room for kOthers carts, the most that CartsFor returns. Places beyond
    // the list keep their defaults.
    std::copy(carts.begin(), carts.end(), answer->stOtherBiaoChe.stYaBiao.begin());
    player.Send(*answer);
}

void OtherCarts(Player& player, const Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe&) {
    using Answer = Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe;
    const int today = player.TaskCount(Settings().m_nTaskid_jbsx);
    if (today >= Settings().m_nCount_jbsx) return player.Send(Answer{Answer::emRE_NotCount});
    // Each new choice uses up one of the day's. It replaces the server's people only; carts of
    // other players are looked up anew for each list.
    player.SetTaskCount(Settings().m_nTaskid_jbsx, today + 1);
    ChooseCarts(player);
    SendCarts(player);
}

void Rob(Player& player, const Msg_C_S_Req_Tovu_QiangJie& request) {
    using Answer = Msg_S_C_ACK_TOVU_QiangJie;
    // The list is built again rather than taken from what was sent, so robberies and arrivals
    // since then count.
    const std::vector<TOVU_YaBiao> carts = CartsFor(player);
    const auto cart = std::find_if(carts.begin(), carts.end(), [&request](const TOVU_YaBiao& one) {
        return one.n64CharacterID == request.n64CharacterID;
    });
    const int today = player.TaskCount(Settings().m_nTaskid_jb);
    if (cart == carts.end()) {  // it has arrived since the player was told of it
        player.Tell("这辆镖车已经走远了。");
        SendCarts(player);
        return player.Send(Answer{Answer::emRE_Other});
    }
    if (today >= Settings().m_nCount_jb) return player.Send(Answer{Answer::emRE_NotCount});
    if (cart->nRobbingEscort >= kMostRobbed) return player.Send(Answer{Answer::emRE_BiaoCheCount});
    // Spent before the battle, so a lost one costs a try as well. The refusals above cost none.
    player.SetTaskCount(Settings().m_nTaskid_jb, today + 1);

    const std::array<TOVUHeroInfo, 5>& owners = cart->stHeroInfo.HeroInfo;
    auto squad = SquadOf(player), guards = FightersOf(player, owners);
    const Battle battle = Decide(squad, guards);
    // A lost battle asks for a share of 0. What the owner loses is not this loot but the deduction
    // in Claim.
    const ItemCounts loot =
        Kind(player, cart->nEscortQuality)->RewardShare(battle.won ? Settings().m_nQiangJieHuoDe : 0);
    // Picks single items out of the loot for the battle's totals, 0 for those that it lacks.
    const auto amount = [&loot](int id) {
        const auto found = loot.find(static_cast<std::uint16_t>(id));
        return found == loot.end() ? 0 : static_cast<std::int32_t>(found->second);
    };
    player.Send(Answer{Answer::emRE_Success});
    Msg_S_C_Ack_Tovu_PVPHeroInfo rivals;
    rivals.info.HeroInfo = owners;
    player.Send(rivals);
    ShowBattle(player, battle,
               {.nTotalMoney = amount(1), .nTotalExp = amount(3), .nTotalPotential = amount(4)}, loot);
    GiveOrPost(player, loot, false);
    // The carts in the list are copies, so the robbery is written to the kept one. Otherwise the
    // same cart could be robbed without end.
    for (Cart& other : EscortsOf(player).others)
        if (battle.won && PersonId(other.person) == cart->n64CharacterID) ++other.robbed;
    // Found when the cart belongs to a player, whose counts and log are then updated even if the
    // robber lost.
    if (Player* owner = player.game.Find(static_cast<std::uint32_t>(cart->n64CharacterID)))
        CountAttack(*owner, NameInContests(player), battle.won, player.game.Now());
    SendCarts(player);
}

void Names(Player& player, const Msg_C_S_Req_Tovu_BiaoChePlayerName&) {
    constexpr int kGood = 4;
    Msg_S_C_ACK_TOVU_BiaoChePlayerName answer;
    std::size_t place = 0;
    for (const TOVU_YaBiao& cart : CartsFor(player))
        if (cart.nEscortQuality >= kGood) answer.szInfo[place++] = cart.szCharName;
    player.Send(answer);
}

void Enter(Player& player) {
    if (player.Variable(Settings().m_nTask_bcpz) < 1) player.SetVariable(Settings().m_nTask_bcpz, 1);
    // Each day others are on the road. Not at midnight: what is sent then changes the page that one looks at.
    auto& day = player.Kept<std::int64_t>("carts");
    // True at the first arrival of a day. The choice comes before SendCarts, so the list sent
    // already holds the new carts.
    if (std::exchange(day, player.game.Today()) != player.game.Today()) ChooseCarts(player);
    SendCarts(player);
    SendReport(player);
}

const Rules kEscorts("Escorts", [](Game& game) {
    game.OnEnter(Enter);
    game.OnSecond(LieInWait);
    // One request serves both ends of the journey, and its flag tells sending out from collecting.
    // The plus turns the lambda into a plain function pointer, like the named functions registered
    // beside it.
    game.OnRequest(+[](Player& player, const Msg_C_S_Req_Tovu_YunBiao& request) {
        if (request.bYaYun)
            Start(player);
        else
            Claim(player);
    });
    game.OnRequest(Upgrade);
    game.OnRequest(OtherCarts);
    game.OnRequest(Rob);
    game.OnRequest(Names);
    game.OnRequest(+[](Player& player, const Msg_C_S_Req_Tovu_BiaoCheBeiJieLog&) { SendReport(player); });
});

}  // namespace
