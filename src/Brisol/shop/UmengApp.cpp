/*
 * Turns what players do into calls of DataAnalyst, which takes events by name and not by number.
 * NameOf does the translation for both forms of Event and for Longin, while Buy uses a name of its
 * own and Pay a separate call for money. The component makes itself the instance in OnAwake.
 */
#include "Brisol/shop/UmengApp.h"

#include "Brisol/config/DataAnalyst.h"
#include "Utilites/DebugCustom.h"

namespace {

Ref<UmengApp> s_instance;

// The names stand in the order of EEvent, and the value is the index: eRegister is 0, eAdsFail is
// 18. A new event needs its name at the same place. eEventMax only marks the end and has no name,
// so it must not be passed.
std::string NameOf(UmengApp::EEvent event) {
    static constexpr std::string_view kNames[] = {
        "Register",       "Guild_XinShouDuiHua1", "Guild_ChuangDang2", "Guild_ChuanZhuangBei3",
        "Guild_RenWu4",   "Guild_WuGong5",        "Guild_JinMai6",     "Guild_Finish",
        "AcceptQuest",    "DoneQuest",            "QuestState",        "Login",
        "PrePurchase",    "FinishPurchase",       "UseItem",           "PurchaseItem",
        "LevelUp",        "AdsSuccess",           "AdsFail"};
    return std::string(kNames[static_cast<std::size_t>(event)]);
}

}  // namespace

UmengApp* UmengApp::Instance() {
    if (!s_instance) DebugCustom::LogError("Find instance null ");
    return s_instance.Get();
}

void UmengApp::OnAwake() {
    s_instance = this;
}

void UmengApp::Fields(FieldVisitor& v) {
    v("AppKey", AppKey);
    v("Channel", Channel);
    v("EnableLog", EnableLog);
}

void UmengApp::Event(EEvent event, const std::string& label) const {
    DataAnalyst::GAOnGameEvent(NameOf(event), label);
}
void UmengApp::Event(EEvent event, const Attributes& attributes, std::int32_t value) const {
    DataAnalyst::GAOnGameEventAttributeValue(NameOf(event), attributes, value);
}
void UmengApp::Pay(double cash, GA::PaySource source, double coin) const {
    DataAnalyst::GABEvent(cash, static_cast<std::int32_t>(source), "", 1, coin);
}
void UmengApp::Buy(const std::string& item, std::int32_t amount, double price) const {
    // Attributes are text, so the price is rounded to a whole number first, halves away from zero:
    // 2.5 is reported as "3".
    DataAnalyst::GAOnGameEventAttribute(
        "Buy",
        {{"item", item}, {"amount", std::to_string(amount)}, {"price", std::to_string(std::llround(price))}});
}
void UmengApp::Longin(const std::string& account) const {
    // EnableLog governs this log line only; the report goes out either way.
    if (EnableLog) DebugCustom::Log("Umeng Longin");
    DataAnalyst::GAOnGameEventAttribute(NameOf(EEvent::eLogin), {{"name", account}});
}
