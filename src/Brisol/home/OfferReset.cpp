/*
 * Decides when an offer changes and asks the server for the next one. Update, called each frame,
 * sends a request once the change is due, while Pay first asks the player, if there is a question,
 * and checks his silver. Both end in Send, which opens a waiting time that holds back further
 * requests until Answered is called or five seconds pass.
 */
#include "Brisol/home/OfferReset.h"

#include "Brisol/config/ShopOfferCfg.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/CappedSum.h"
#include "platform/Component.h"

std::int64_t OfferReset::NextChange(const ShopOfferCfg& rules, std::int64_t made) {
    using Clock = ConvertDataTimeHelper;
    // The limit keeps the sums below from overflowing.
    constexpr std::int64_t kFar = std::int64_t{1} << 60;  // whatever the server has told
    made = std::clamp(made, -kFar, kFar);
    // Made at 20:00 with a daily change at 5:00, the offer lasts until 5:00 tomorrow; a cooldown
    // of three hours brings that forward to 23:00.
    std::int64_t next = Clock::Midnight(Clock::DayOf(made)) + rules.m_hrResetDaily;
    if (next <= made) next += Clock::kDay;
    constexpr std::int32_t kRank = 1;  // that of every player
    const std::int64_t pause = rules.m_ResetCoolDown.Get(kRank);
    return pause > 0 ? std::min(next, made + pause) : next;
}

std::string OfferReset::TimeLeft(std::int64_t nextChange) {
    return LogicCommon::GetTimeSpanString(CappedSum(nextChange, -CServerTime::Instance()->GetNowTime()));
}

void OfferReset::Update(std::int64_t nextChange, double now) {
    m_now = now;
    if (std::exchange(m_offer, nextChange) != nextChange) m_refusalTold = false;
    const CServerTime& clock = *CServerTime::Instance();
    if (clock.IsInitedTime() && clock.GetNowTime() >= nextChange && !Waits() && m_due.IsTime(nextChange, now))
        Send(nullptr, true);
}

// A paid request leaves m_refusalTold alone; a due one gives true once, then false until Update
// sees another offer.
bool OfferReset::TellsRefusal() {
    return m_paid || !std::exchange(m_refusalTold, true);
}

void OfferReset::Send(Component* button, bool bTimeEnd) {
    constexpr double kPatience = 5;
    m_paid = !bTimeEnd;
    m_waitsUntil = m_now + kPatience;
    m_request(button, bTimeEnd);
}

void OfferReset::Pay(Component* button, const Wish& wish) {
    if (Waits()) return MessageTipsLogic::Tip(wish.waits);
    if (wish.question.empty()) return SendPaid(button, wish);
    MessageBoxLogic::ShowAlarm(
        wish.question,
        [this, pressed = Ref<Component>(button), wish, offer = m_offer](bool yes) {
            // The offer may have changed while the question was open, and a request may have gone
            // out, so SendPaid looks at Waits again.
            if (yes && offer == m_offer) SendPaid(pressed.Get(), wish);
        },
        eShowYesOrNoType::eTypeYesNo);
}

void OfferReset::SendPaid(Component* button, const Wish& wish) {
    if (Waits()) return MessageTipsLogic::Tip(wish.waits);
    if (!UICommon::CheckNeed(kSilverItem, wish.price))
        return wish.tooDear ? MessageTipsLogic::Tip(*wish.tooDear) : LogicCommon::NotSilverTip();
    Send(button, false);
}

std::string OfferPrice::Text() const {
    return InSilver() ? std::to_string(silver) : LogicCommon::FormatMoneyString(money, true);
}
bool OfferPrice::CanPay() const {
    return InSilver() ? UICommon::CheckNeed(kSilverItem, silver) : UICommon::CheckNeed(kMoneyItem, money);
}
