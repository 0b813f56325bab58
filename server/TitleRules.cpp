/*
 * Opens titles to players for what they have done and shows the one worn to everybody who sees
 * them. kDeeds pairs titles with tests; GiveTitles opens what is newly earned and returns it, and
 * of its two callers Honour tells the player while HonourThePast does not. The open titles, the
 * worn one and the flag that Show flips all lie in the player's live info.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/tables/CreputelistTable.h"
#include "Brisol/world/ReputeListMgr.h"
#include "server/Game.h"
#include "server/Sight.h"

namespace {

SCharLiveInfo& InfoOf(Player& player) {
    return player.record.baseinfo.liveinfo;
}

/// Also to those who see it over the player's head.
template <typename T>
void TellAll(Player& player, const T& message, MsgIds ids = {}) {
    player.Send(message, ids);
    for (Player* other : Onlookers(player)) other->Send(message, ids);
}

void Wear(Player& player, int title) {
    const auto index = static_cast<std::uint8_t>(title);
    InfoOf(player).chCurTitleIndex = index;
    TellAll(player, Msg_S_C_TitleOpenTitleIndex{player.Ids().object, index, {}, true});
}
// A title that is not open is passed over without an answer, so a request cannot put it on.
void Choose(Player& player, const Msg_C_S_TitleReqSetCurTitleIndex& request) {
    if (ReputeListMgr::is_open_index_title(InfoOf(player), request.chTitleIndex))
        Wear(player, request.chTitleIndex);
}
void Show(Player& player, const MsgReqChangeOwnAttribute& request) {
    if (request.type != 0) return;
    // Flips the lowest bit alone: the 1 from Begin becomes 0, and the next request makes it 1
    // again. The request itself then serves as the answer.
    InfoOf(player).ownAttribute ^= 1;
    TellAll(player, request, player.Ids());
}
/// What players have done, by title.
struct Deed {
    int title;
    bool (*isDone)(Player& player);
};
/// A master has, even if nobody has seen it.
template <int Quest>
bool HasDone(Player& player) {
    constexpr int kDone = -1, kMaster = 40;
    return player.Variable(Quest) == kDone || player.Level() >= kMaster;
}
int TimesHealed(Player& player) {
    int times = 0;
    for (const TOVUHeroInfo& hero : player.heroes)
        for (const std::uint16_t medicine : Cfg_Data::Instance()->m_lstProfile_UseItem_Health)
            times += player.Pills(hero).GetDanYaoUseCount(medicine);
    return times;
}
// The order counts: whoever earns 5 and 7 in one pass puts on 5, then 7, and keeps wearing 7.
const Deed kDeeds[] = {
    {5, &HasDone<3000>},  // the wolves
    {6, &HasDone<3004>},  // the bandits
    {7, [](Player& player) { return player.Kept<std::int32_t>("safe escorts") >= 100; }},
    {8, [](Player& player) { return TimesHealed(player) >= 20; }},
    {9,
     [](Player& player) {
         constexpr int kLayers = 10;
         const SystemCommon& rules = *SystemCommon::Instance();
         // The tower keeps its layers in two variables, hundreds and rest: 0 and 10 make 10, 1 and
         // 5 make 105.
         return player.Variable(rules.m_nMatch_Cur100) * 100 + player.Variable(rules.m_nMatch_Cur0) >=
                kLayers;
     }},
    {10,
     [](Player& player) {
         constexpr int kLoneWanderer = 8;
         return std::ranges::any_of(
             player.heroes, [](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == kLoneWanderer; });
     }},
    {11, [](Player& player) { return player.Kept<std::int32_t>("days as the first") > 0; }},
};

std::vector<int> GiveTitles(Player& player) {
    std::vector<int> titles;
    for (const Deed& deed : kDeeds) {
        // An open title is skipped before its deed is tested, which spares the work each second
        // and keeps it from being returned again.
        if (ReputeListMgr::is_open_index_title(InfoOf(player), deed.title) || !deed.isDone(player)) continue;
        ReputeListMgr::set_index_title(InfoOf(player), deed.title, true);
        titles.push_back(deed.title);
    }
    return titles;
}

/// The newest one shows.
void Honour(Player& player) {
    for (const int title : GiveTitles(player)) {
        Wear(player, title);
        player.Tell("获得称号：" + player.game.Table<CreputelistTable>().Find(title)->m_strReputeName +
                    "，旁人都看得见。");
    }
}
/// For deeds from before the character came, or before there were titles.
void HonourThePast(Player& player) {
    for (const int title : GiveTitles(player)) Wear(player, title);
}

/// The first step counts, too, and everybody may see it.
void Begin(Player& player) {
    constexpr int kBeginner = 4;
    // Set directly, without a message. HonourThePast may put another title over it: one who starts
    // at level 40 has 5 and 6 at once.
    ReputeListMgr::set_index_title(InfoOf(player), kBeginner, true);
    InfoOf(player).chCurTitleIndex = kBeginner;
    InfoOf(player).ownAttribute = 1;
    HonourThePast(player);
}

const Rules kTitles("Titles", [](Game& game) {
    game.OnNewPlayer(Begin);
    game.OnEnter(HonourThePast);
    game.OnSecond(Honour);
    game.OnRequest(Choose);
    game.OnRequest(Show);
});

}  // namespace
