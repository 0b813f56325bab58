#include "evening/Trade.h"

#include <algorithm>
#include <map>

#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/state/GameMain.h"
#include "platform/ui/Finger.h"
#include "server/Game.h"

namespace {

constexpr std::size_t kRemembered = 3;  // so many looks back: a question, and what lay below it
constexpr double kPatience = 20;        // until what has come is told, in seconds
constexpr double kDelay = 5;            // of what was asked for without a connection, once it is there again

}  // namespace

Trade::Trade(GameServer& server) : m_server(server) {
    server.Watch([this](ByteView request, const Player::Heard& heard) {
        if (!heard.taken.empty() || !heard.given.empty())
            m_heard.push_back({ReadHeader(request).m_stMsgType, heard.taken, heard.given});
    });
}

void Trade::Read(double now) {
    std::vector<Deal> deals;
    m_server.Play([&](Game& game) {
        deals = std::exchange(m_heard, {});
        for (Deal& deal : deals) {
            deal.widget = m_touched;
            Judge(game, deal, now);
        }
    });
    m_deals.insert(m_deals.end(), deals.begin(), deals.end());
    // What was touched when the connection was lost comes to the server by the next one.
    if (LoginSession::GetInstance()->GetStep() != LoginSession::Step::Play) m_lateUntil = now + kDelay;
    const bool isAway = Finger::Find("ProgressBar/Shade");
    if (!isAway) m_screens.push_back(Screen::Read());
    // What a fight brings is told when it is over, but to nobody who has left the game. No tip hides monsters
    // or lies over a loading map.
    if (!GameMain::m_GameMainPlayer) m_gains.clear();
    const bool waits = isAway || Finger::Find("MainBattle") || Finger::Find("WQ_Fight_MonsterInfo") ||
                       Finger::Find("LoadingMap");
    std::map<int, std::int64_t> sums;  // what comes together may be told as one
    for (const Gain& gain : m_gains) sums[gain.itemId] += gain.count;
    std::erase_if(m_gains, [&](Gain& gain) {
        Gain together = gain;
        together.count = sums[gain.itemId];
        if (IsTold(gain) || IsTold(together)) return true;
        if (waits) gain.until = now + kPatience;
        if (now < gain.until) return false;
        m_complaints += "request " + std::to_string(gain.request) + " has brought " +
                        std::to_string(gain.count) + " " + gain.name + ", and nothing told it\n";
        return true;
    });
    while (!m_isHeld && !IsLate(now) && m_screens.size() > kRemembered) m_screens.pop_front();
}

void Trade::Hold(bool held) {
    m_isHeld = held;
    m_server.Hold(held);
}

void Trade::Touch(const std::string& widget) {
    if (!widget.starts_with("MessageBox/") && !widget.starts_with("ProgressBar/")) m_touched = widget;
}

void Trade::Judge(Game& game, const Deal& deal, double now) {
    const auto net = [](const ItemCounts& of, const ItemCounts& other, std::uint16_t itemId) {
        const auto back = other.find(itemId);
        return of.at(itemId) - (back == other.end() ? 0 : back->second);
    };
    const auto gain = [&](std::uint16_t itemId, std::int64_t count) {
        return Gain{deal.request,
                    itemId,
                    count,
                    std::string(game.Items().Cell(itemId, "strItemName")),
                    std::string(game.Items().Cell(itemId, "strIconInItemBag")),
                    now + kPatience};
    };
    const std::string window = deal.widget.substr(0, deal.widget.find('/') + 1);
    for (const auto& [itemId, count] : deal.taken) {
        const std::int64_t price = net(deal.taken, deal.given, itemId);
        if (price < (IsAmount(itemId) ? 1 : 2)) continue;  // one thing needs no number
        // Some of it may be among what was won.
        const auto tells = [itemId = itemId, price, whole = count](const Screen& screen) {
            return screen.TellsPrice(itemId, price) || screen.TellsPrice(itemId, whole);
        };
        const std::string what = "request " + std::to_string(deal.request) + " has cost " +
                                 std::to_string(price) + " of item " + std::to_string(itemId);
        // Who buys places for the bag can wish not to be asked any more, and the list of quests tells what
        // people wait for.
        const bool mayBeSilent = deal.request == Msg_C_S_Req_Tovu_Change_PackSize::kMsg.type ||
                                 (deal.request == MsgReqScript::kMsg.type && !IsAmount(itemId));
        if (!mayBeSilent &&
            std::ranges::none_of(m_screens, [&](const Screen& screen) { return tells(screen.Of(window)); }) &&
            !IsTold(gain(itemId, price)))
            m_complaints += what + ", and no window said so before\n";
        const Screen question = m_screens.empty() ? Screen() : m_screens.back().Question();
        const bool hasNumber = std::ranges::any_of(question.lines, [](const auto& line) {
            return line.second.text.find_first_of("0123456789") != std::string::npos;
        });
        // Of missed days, as many are signed as find room for what they bring.
        const bool mayBeLess = deal.request == Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign::kMsg.type;
        // The server may hear of it only when the next question is open.
        const bool isAsked =
            std::ranges::any_of(m_screens, [&](const Screen& screen) { return tells(screen.Question()); });
        if (IsAmount(itemId) && hasNumber && !isAsked && !mayBeLess && !IsLate(now))
            m_complaints += what + ", and the question was: " + question.lines.begin()->second.text + "\n";
    }
    constexpr int kExperience = 3;  // heroes rise in silence
    for (const auto& [itemId, count] : deal.given)
        if (const std::int64_t got = net(deal.given, deal.taken, itemId); got > 0 && itemId != kExperience)
            m_gains.push_back(gain(itemId, got));
}

bool Trade::IsTold(const Gain& gain) const {
    return std::ranges::any_of(m_screens, [&gain](const Screen& screen) {
        return screen.TellsThing(gain.name, gain.icon, gain.count) ||
               (IsAmount(gain.itemId) && screen.Tells(gain.itemId, gain.count));
    });
}
