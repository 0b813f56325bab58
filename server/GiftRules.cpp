/*
 * Looks a typed code up in a fixed table, hands out its items and marks it as used in the player's
 * kept data.
 */
#include "Brisol/messages/PaymentMessages.h"
#include "platform/Text.h"
#include "server/Game.h"

namespace {

/// Gift codes, which may be typed in small letters; each character can use each once.
const std::map<std::string, ItemCounts, std::less<>> kGifts = {
    {"jianghu", {{1, 5000}, {2, 100}, {5701, 3}}},
    {"qingfeng", {{5711, 2}, {201, 20}, {211, 20}}},
};

void UseCode(Player& player, const Msg_C_S_ReqUsePropsCard& request) {
    using enum Msg_S_C_AckUsePropsCard::EPCARD;
    const auto answer = [&player](Msg_S_C_AckUsePropsCard::EPCARD result) {
        player.Send(Msg_S_C_AckUsePropsCard{result});
    };
    const auto gift = kGifts.find(LowerCase(request.m_szItemCard));
    if (gift == kGifts.end()) return answer(EPCARDTYPE_PCardIDError);
    // The mark goes by the code's place in the sorted map, jianghu 0 and qingfeng 1, so a new code
    // that sorts before one of them would shift the marks already kept.
    bool& used = player.Kept<KeptMap<std::int32_t, bool>>(
        "gifts")[static_cast<std::int32_t>(std::distance(kGifts.begin(), gift))];
    if (used) return answer(EPCARDTYPE_PCardHaveUsed);
    if (!player.GiveGift(gift->second)) {
        player.Tell("背包已满。");
        return answer(EPCARDTYPE_PCardCanNotUse);
    }
    // Set only after the items were given, so a full bag leaves the code usable.
    used = true;
    answer(EPCARDTYPE_Success);
}

const Rules kGiftCodes("Gifts", [](Game& game) { game.OnRequest(UseCode); });

}  // namespace
