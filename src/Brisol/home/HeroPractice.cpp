/*
 * Follows a hero's practice from its start to its result. The answers to start, result and take
 * all put the server's record into the player's features, and Follow works out from its start time
 * when it ends. Update notices that end and asks for the result once; if the server finds it too
 * early, the end moves a little and the question is repeated. The state is worked out anew at each
 * call from the record, the followed times and the server's clock.
 */
#include "Brisol/home/HeroPractice.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/CappedSum.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

/// Who takes the hero out reads two reasons in other words than who starts.
std::string Refusal(std::int32_t result, bool taking) {
    using Take = Msg_S_C_Ack_Tovu_Take_Practice;
    // The two codes with words of their own are checked before the table, which serves both
    // starting and taking.
    if (taking && result == Take::emRE_InvalidParam)
        return UICommon::GetString(eEnumType_WQ_Hero_Practice_Condition_Err7);
    if (taking && result == Take::emRE_MaterialNotFound)
        return UICommon::GetString(eEnumType_WQ_Hero_Practice_Condition_Err10);
    // By Msg_S_C_Ack_Tovu_Start_Practice::emResult, from emRE_MaterialIncorrect on.
    constexpr eString_client_EnumType kReasons[] = {
        eEnumType_WQ_Hero_Practice_Condition_Err8,  eEnumType_WQ_Hero_Practice_Condition_Err9,
        eEnumType_WQ_Hero_Practice_Condition_Err2,  eEnumType_WQ_Hero_Practice_Condition_Err5,
        eEnumType_WQ_Hero_Practice_Condition_Err4,  eEnumType_WQ_Hero_Practice_Condition_Err11,
        eEnumType_WQ_Hero_Practice_Condition_Err12, eEnumType_WQ_Hero_Practice_Condition_Err13,
        eEnumType_WQ_Hero_Practice_Condition_Err14, eEnumType_WQ_Hero_Practice_Condition_Err15,
        eEnumType_WQ_Hero_Practice_Condition_Err16, eEnumType_WQ_Profile_AddEXP_Condition_Err2,
    };
    // Widened to 64 bits first, so that no code can overflow the subtraction.
    // emRE_MaterialIncorrect itself gives 0 and Err8, the code two above it gives Err2, and a code
    // below it or twelve above it falls outside the table and reads as a plain failure.
    const std::int64_t index = std::int64_t{result} - Msg_S_C_Ack_Tovu_Start_Practice::emRE_MaterialIncorrect;
    if (index < 0 || index >= std::ssize(kReasons)) return UICommon::GetString(eEnumType_Fail);
    return UICommon::GetString(kReasons[index], Cfg_Data::Instance()->HeroLevel_Difference_Value);
}

}  // namespace

HeroPractice* HeroPractice::Instance() {
    // Made at the first call and not deleted: the handlers registered below keep this pointer.
    static auto* const s_instance = new HeroPractice;
    return s_instance;
}

void HeroPractice::RegisterMessages() {
    OnAnswer<&HeroPractice::OnRecord<Msg_S_C_Ack_Tovu_Start_Practice>>(Instance());
    OnAnswer<&HeroPractice::OnRecord<Msg_S_C_Ack_Tovu_Result_Practice>>(Instance());
    OnAnswer<&HeroPractice::OnRecord<Msg_S_C_Ack_Tovu_Take_Practice>>(Instance());
    OnMessage<&HeroPractice::OnLog>();
    // Assigns over the same object, so the registered pointer stays good. With m_start back at 0,
    // Follow takes up the new character's practice as a new one.
    CharacterChange::Add([] { *Instance() = {}; });
}

const Practice_Hero& HeroPractice::GetRecord() const {
    // Static, because a reference to it is returned.
    static const Practice_Hero kNone;
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Features().sPracticeHero : kNone;
}

HeroPractice::State HeroPractice::GetState() const {
    const Practice_Hero& record = GetRecord();
    if (record.nOnlyHeroID <= 0 || record.nStartTime <= 0) return State::None;
    // m_end belongs to the practice that began at m_start. Until Follow has taken up a new record,
    // the old end says nothing about it, and the practice counts as still going on.
    const bool over = record.nStartTime == m_start && CServerTime::Instance()->GetNowTime() >= m_end;
    return over ? State::Ending : State::Practicing;
}

std::int64_t HeroPractice::Left() const {
    // Never more than the whole length, even if the clock is behind the start, but negative once
    // the end has passed. From 1000 to 1600, a clock at 990 gives 600 and not 610, and one at 1700
    // gives -100.
    return std::min(CappedSum(m_end, -CServerTime::Instance()->GetNowTime()), m_end - m_start);
}

void HeroPractice::Follow() {
    const Practice_Hero& record = GetRecord();
    // Does nothing for a practice already followed, so an end that OnRecord has moved stays moved.
    // Without the server's time GetState couldn't judge the end, so it waits for that.
    if (record.nStartTime == m_start || !CServerTime::Instance()->IsInitedTime()) return;
    m_start = record.nStartTime;
    m_end = CappedSum(m_start, Cfg_Data::Instance()->GetHeroPracticeTime());
    // Comes after both times are set, since GetState reads them. A practice already over at first
    // sight isn't waited for, and Update doesn't ask about it.
    m_counts = GetState() == State::Practicing;
}

void HeroPractice::Update() {
    Follow();
    if (!m_counts || GetState() != State::Ending) return;
    // Cleared before sending, or the request would go out every frame while the state is Ending.
    m_counts = false;
    Send(Msg_C_S_Req_Tovu_Result_Practice{});
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

template <typename T>
void HeroPractice::OnRecord(const MsgHeader&, const T& answer) {
    constexpr bool kStart = std::is_same_v<T, Msg_S_C_Ack_Tovu_Start_Practice>;
    constexpr bool kTake = std::is_same_v<T, Msg_S_C_Ack_Tovu_Take_Practice>;
    constexpr bool kResult = std::is_same_v<T, Msg_S_C_Ack_Tovu_Result_Practice>;
    if (kResult && answer.m_emResualt == T::emRE_Fail && m_start > 0 && answer.stInfo.nStartTime == m_start) {
        // Too early by the server's clock. The player has asked for nothing, and hears of no refusal.
        constexpr std::int64_t kSoon = 3;
        // Refused at 1600, the end becomes 1603: the state goes back to Practicing, and Update
        // asks again three seconds later.
        m_end = CServerTime::Instance()->GetNowTime() + kSoon;
        m_counts = true;
        return UIUpdate::NeedUpdateUI();
    }
    if (answer.m_emResualt != T::emRE_Success) {
        // The last reason of the other answers means that something else is wrong.
        const bool known = kStart || answer.m_emResualt != T::emRE_Other;
        MessageTipsLogic::Tip(known ? Refusal(answer.m_emResualt, kTake)
                                    : UICommon::GetString(eEnumType_Fail));
        // A refusal may tell what an earlier answer would have told, had it arrived.
        bool isNews = answer.stInfo.nOnlyHeroID != 0;
        // Only the answer to taking needs to have this code, hence the if constexpr. It lets the
        // record be stored even when it names no hero.
        if constexpr (kTake) isNews |= answer.m_emResualt == T::emRE_HeroNotFound;
        if (!isNews) return;
    }
    if (!GameMain::m_GameMainPlayer) return;
    GameMain::m_GameMainPlayer->Features().sPracticeHero = answer.stInfo;
    // Must come before the end is cut below: for a new practice Follow would set m_end again from
    // the configured length.
    Follow();
    if (kResult && answer.m_emResualt == T::emRE_Success)
        m_end = std::min(m_end, CServerTime::Instance()->GetNowTime());  // the server says that it is over
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void HeroPractice::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_Practice_Log& answer) {
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().sPracticeHeroLog = answer.stLog;
    UIUpdate::NeedUpdateUI();
}
