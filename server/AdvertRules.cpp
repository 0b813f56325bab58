#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/SharedEnums.h"
#include "platform/Format.h"
#include "server/Game.h"
#include "server/Shops.h"

// Adverts that players watch for a reward. No network stands behind this server: an advert that it has
// granted counts as watched once its reward is claimed.

namespace {

struct Adverts {
    std::int64_t day = 0;
    std::int32_t key = 0, type = 0;  // of the one that is granted; 0: none
};
Adverts& AdvertsOf(Player& player) {
    return player.Kept<Adverts>("adverts");
}
int Taken(Player& player) {
    return player.Variable(Cfg_Data::Instance()->m_nAdsTaskID);
}

void Grant(Player& player, const Msg_C_S_Ads_ReqPlay1& request) {
    constexpr int kKeys = 1'000'000;
    Adverts& adverts = AdvertsOf(player);
    adverts.key = player.game.random.Int(1, kKeys);
    adverts.type = request.nAdsRewardType;
    player.Send(
        Msg_S_C_Ads_Play1{.nAdsRewardType = adverts.type, .nRandKey = adverts.key, .szType = request.szType});
}

void Reward(Player& player, const Msg_C_S_REQ_GameAdsReward&) {
    const Cfg_Data& settings = *Cfg_Data::Instance();
    const bool isDue = Taken(player) < settings.m_nAdsMaxCount &&
                       UseAdvert(player, static_cast<int>(eFuncAdsType::FAT_Normal), AdvertsOf(player).key);
    if (isDue && player.GiveGift({{kLotteryTicketItem, settings.m_nAdsRewardCnt}}))
        player.SetVariable(settings.m_nAdsTaskID, Taken(player) + 1);
    player.Send(Msg_S_C_ACK_GameAdsReward{});
}

void Log(Player&, const Msg_C_S_Adv_Log&) {}

/// So many rewards a day, and an advert is on offer at once.
void BeginDay(Player& player) {
    if (std::exchange(AdvertsOf(player).day, player.game.Today()) == player.game.Today()) return;
    player.SetVariable(Cfg_Data::Instance()->m_nAdsTaskID, 0);
    player.Send(Msg_S_C_Ack_OnServerShowRedPoint{});
}
void Show(Player& player) {
    constexpr int kNetworks = 1201, kOffer = 1204;
    Msg_S_C_Control_ModelEX networks{.m_nIndex = kNetworks}, offer{.m_nIndex = kOffer};
    networks.m_strText = FormatText("1|0|{0}|5*60", Cfg_Data::Instance()->m_nAdsMaxCount);
    offer.m_strText = std::string("1*10*30*10*30*3*5*5*2*0");  // from the first day on
    player.Send(networks);
    player.Send(offer);
    player.Send(Msg_S_C_Ack_AdsUserInfo{.lLastPlayTime = player.game.Now(), .nRedPointTimeInterval = 60});
    BeginDay(player);
    player.Send(Msg_S_C_Ack_OnServerShowRedPoint{});
}

const Rules kAdverts("Adverts", [](Game& game) {
    game.OnRequest(Grant);
    game.OnRequest(Reward);
    game.OnRequest(Log);
    game.OnEnter(Show);
    game.OnSecond(BeginDay);
});

}  // namespace

bool UseAdvert(Player& player, int type, int key) {
    Adverts& adverts = AdvertsOf(player);
    const bool granted = adverts.key != 0 && adverts.key == key && adverts.type == type;
    if (granted) adverts.key = 0;
    return granted;
}
