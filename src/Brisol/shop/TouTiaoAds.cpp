/*
 * Passes events of the game on to the advert network's SDK, and does so only when
 * RuvoSdk::AdvtisePlatform is eTouTiao. Starting, registering, purchases and custom messages go
 * through RuvoSDKBridge and are then logged; user id, character name, level and focus end in the
 * log. The component enters itself as the instance in OnAwake, so Instance has nothing to give
 * before that. Numbers cross the bridge as text.
 */
#include "Brisol/shop/TouTiaoAds.h"

#include <chrono>
#include <ctime>

#include "Brisol/shop/RuvoSdk.h"
#include "Brisol/state/GameMain.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"

namespace {
Ref<TouTiaoAds> s_instance;

bool IsForIt() {
    return RuvoSdk::AdvtisePlatform == AdvertisePlatform::eTouTiao;
}
}  // namespace

TouTiaoAds* TouTiaoAds::Instance() {
    if (!s_instance) DebugCustom::LogError("Find Talking data null ");
    return s_instance.Get();
}

void TouTiaoAds::OnAwake() {
    s_instance = this;
}

void TouTiaoAds::Fields(FieldVisitor& v) {
    // Hands over the settings by name. bInited isn't among them, being a state of the run.
    v("appID", appID);
    v("channelID", channelID);
    v("EnableLog", EnableLog);
    v("EnableSession", EnableSession);
    v("RegisterPlatform", RegisterPlatform);
}

void TouTiaoAds::Init() {
    // The platform is tested first, so bInited stays false in a build for another network.
    // std::exchange sets the flag and tells its old value in one step, which lets only the first
    // call through.
    if (IsForIt() && !std::exchange(bInited, true)) TTADS_Init(appID, channelID, EnableLog, EnableSession);
}

void TouTiaoAds::TTADS_Init(const std::string& appid, const std::string& channel, int enableLog,
                            int enableSession) {
    // Doesn't look at bInited, so a direct call reports a start each time; Init is the way to do
    // it once. The two switches arrive as 0 or 1 when they come from Init's bools.
    if (!IsForIt()) return;
    RuvoSDKBridge::TTADS_Init(appid, channel, std::to_string(enableLog), std::to_string(enableSession));
    DebugCustom::Log("TTADS_Init " + appid);
}
void TouTiaoAds::TTADS_SetUserID(const std::string& id) {
    if (IsForIt()) DebugCustom::Log("TTADS_SetUserID " + id);
}
void TouTiaoAds::TTADS_CreateGameRole(const std::string& name) {
    if (IsForIt()) DebugCustom::Log("TTADS_CreateGameRolee " + name);
}
void TouTiaoAds::TTADS_Register() {
    if (!IsForIt()) return;
    RuvoSDKBridge::TTADS_Register(RegisterPlatform);
    DebugCustom::Log("TTADS_Register " + RegisterPlatform);
}
void TouTiaoAds::TTADS_Purchase(const std::string& type, const std::string& name, const std::string& id,
                                int count, const std::string& payWay, int money, int) {
    DebugCustom::Log("pre OrderID  ");
    // A missing player is only noted in the log and doesn't stop the report. These lines come
    // before the test of the platform, so they show up in other builds too.
    if (!GameMain::m_GameMainPlayer) DebugCustom::Log("m_GameMainPlayer == null ");
    DebugCustom::Log("FinishPurchase  ");
    if (!IsForIt()) return;
    RuvoSDKBridge::TTADS_Purchase(type, name, id, std::to_string(count), payWay, std::to_string(money));
    DebugCustom::Log("TTADS_Purchase " + name + " " + std::to_string(money));
}
void TouTiaoAds::TTADS_UpdateLevel(int level) {
    if (IsForIt()) DebugCustom::Log(" TTADS_UpdateLevel " + std::to_string(level));
}
void TouTiaoAds::TTADS_CustomMsg(const std::string& infos) {
    if (!IsForIt()) return;
    RuvoSDKBridge::TTADS_CustomMsg(infos);
    DebugCustom::Log("TTADS_CustomMsg " + infos);
}
void TouTiaoAds::TTADS_OnFocus(const std::string& infos) {
    if (IsForIt()) DebugCustom::Log("TTADS_OnFocus " + infos);
}

std::string TouTiaoAds::GetRandom1() {
    const auto now = std::chrono::system_clock::now();
    const std::time_t seconds = std::chrono::system_clock::to_time_t(now);
    std::tm local{};
    localtime_r(&seconds, &local);
    // Counts steps of 100 microseconds, 10000 to the second, which is why the zone's offset in
    // seconds is multiplied by 10000. The last six digits therefore start over every 100 seconds.
    const auto tenths =
        std::chrono::duration_cast<std::chrono::microseconds>(now.time_since_epoch()).count() / 100 +
        std::int64_t{local.tm_gmtoff} * 10000;
    constexpr std::int64_t kSixDigits = 1'000'000;
    char text[40];
    // Joins "ST", the month as a hex digit, the day without padding, the six digits, the first
    // five digits of the seconds since 1970 and two digits of chance. On 5 December it begins with
    // "STC5". At most 18 characters, so the buffer has room to spare.
    std::snprintf(text, sizeof text, "ST%X%d%06lld%.5s%02d", static_cast<unsigned>(local.tm_mon + 1),
                  local.tm_mday, static_cast<long long>(tenths % kSixDigits), std::to_string(seconds).c_str(),
                  Random::Shared().Int(0, 99));
    return text;
}
