// What the player's record says about cards, work at home and the like.
#include <bit>
#include <chrono>
#include <numeric>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/BattleSpeed.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/CappedSum.h"

namespace {

constexpr std::int64_t kSecondsOfDay = 86400;

std::int64_t Now() {
    return CServerTime::Instance()->GetNowTime();
}
bool SameDay(std::int64_t a, std::int64_t b) {
    return CServerTime::DayToDataTime(a) == CServerTime::DayToDataTime(b);
}

// The forge and the cauldron keep the same record.
bool Producing(const auto& job) {
    // Doesn't look at ustCurNum: a job that has made all its pieces still counts as producing
    // while its start time stands, so Producing and Ending can both be true.
    return job.ustBookID != 0 && job.ustNum != 0 && job.nStartTime > 0;
}
bool Ending(const auto& job) {
    return job.ustBookID != 0 && job.ustNum != 0 && job.ustCurNum == job.ustNum;
}
bool Idle(const auto& job) {
    return job.ustBookID == 0 || job.ustNum == 0 || job.nStartTime == 0;
}
std::int32_t SumProduct(const auto& job) {
    // Leaves out the first element, so the counts 4, 2, 3 give 5. The array must have at least one
    // element, or begin() + 1 would pass its end.
    return std::accumulate(job.ustProductItemCount.begin() + 1, job.ustProductItemCount.end(), 0);
}

/// Where the times of a monthly card stand, or -1 for a card that does not exist.
struct CardTimes {
    std::int32_t expiry = -1, lastGift = -1;
};
CardTimes TimesOf(std::int32_t card) {
    if (card == 1) return {7, 1};
    if (card == 2) return {8, 3};
    // Both stay -1, for which GetLastTime answers 0, so an unknown card reads as not owned and its
    // gift as not received.
    return {};
}

bool Holds(const auto& books, std::int32_t id) {
    // Replace leaves unused places at 0, so without the first test id 0 would be found as a
    // learned book.
    return id > 0 && std::find(books.begin(), books.end(), id) != books.end();
}
void Replace(auto& books, const std::vector<std::uint8_t>& ids) {
    // An empty list keeps the known books instead of wiping them. Any other list replaces them
    // whole: clearing first sets the places behind a shorter list to 0, and ids beyond the array's
    // size are dropped.
    if (ids.empty()) return;
    books = {};
    std::copy_n(ids.begin(), std::min(ids.size(), books.size()), books.begin());
}

/// Sums what the cards and tokens add that the player owns.
std::int32_t SumVip(const LocalPlayer& player, std::int32_t CDiamondPair::*column) {
    std::int32_t sum = 0;
    // A card is owned while the character variable numbered m_nBuyTaskID is above 0. Negative
    // values in the column add nothing, so owned cards with 5, -1 and 10 sum to 15.
    for (const CDiamondPair& row : CDiamondTable::Instance()->Rows())
        if (row.IsMonthlyCard() && player.GetCharVar(row.m_nBuyTaskID) > 0) sum += std::max(row.*column, 0);
    return sum;
}

}  // namespace

bool LocalPlayer::IsHaveVIP(std::int32_t nVIPLevel) const {
    const CDiamondPair* row = CDiamondTable::Instance()->GetDiamondByVIPLevel(nVIPLevel);
    return row && row->m_nID > 0 && GetCharVar(row->m_nBuyTaskID) > 0;
}

bool LocalPlayer::QZ_IsMonthlyCard(std::int32_t nCard) const {
    const std::int64_t expiry = QZ_GetMonthlyCardActivationTime(nCard);
    return expiry > 0 && expiry >= Now();
}
std::int64_t LocalPlayer::QZ_GetMonthlyCardActivationTime(std::int32_t nCard) const {
    return GetLastTime(TimesOf(nCard).expiry);
}
void LocalPlayer::QZ_SetMonthlyCardActivationTime(std::int32_t nCard, std::int64_t nTime) {
    Update_LastSaveTime(TimesOf(nCard).expiry, nTime);
}
void LocalPlayer::QZ_SetMonthlyCardLastReceiveTime(std::int32_t nCard, std::int64_t nTime) {
    Update_LastSaveTime(TimesOf(nCard).lastGift, nTime);
}
std::int32_t LocalPlayer::QZ_GetMonthlyCardRemainingDays(std::int32_t nCard) const {
    const std::int64_t left = QZ_GetMonthlyCardActivationTime(nCard) - Now();
    // Rounds down to whole days: 90000 seconds left give 1, and 86399 give 0 although
    // QZ_IsMonthlyCard still says yes. An expired or unknown card has a negative rest, which is
    // raised to 0.
    return static_cast<std::int32_t>(std::max(left, std::int64_t{0}) / kSecondsOfDay);
}
bool LocalPlayer::QZ_ReceivedGiveBySameDay(std::int32_t nCard) const {
    const std::int64_t last = GetLastTime(TimesOf(nCard).lastGift);
    return last > 0 && SameDay(last, Now());
}

std::int32_t LocalPlayer::GetVipAddQuickBattleCnt() const {
    return SumVip(*this, &CDiamondPair::m_nAddQuickBattleCnt);
}
std::int32_t LocalPlayer::GetVipDecTime() const {
    return SumVip(*this, &CDiamondPair::m_nDecTime);
}
std::int32_t LocalPlayer::GetVipCangJingGe() const {
    return SumVip(*this, &CDiamondPair::m_nCangJingGe);
}
float LocalPlayer::GetVipAutomatic() const {
    // The sum is in percent: 25 gives 0.25.
    return static_cast<float>(SumVip(*this, &CDiamondPair::m_nAddExp)) / 100;
}

bool LocalPlayer::IsSmithProducing() const {
    return Producing(Features().sSmithPro);
}
bool LocalPlayer::IsSmithEnding() const {
    return Ending(Features().sSmithPro);
}
bool LocalPlayer::IsSmithIdle() const {
    return Idle(Features().sSmithPro);
}
std::int32_t LocalPlayer::SumProductSmith() const {
    return SumProduct(Features().sSmithPro);
}
bool LocalPlayer::IsAlchemyProducing() const {
    return Producing(Features().sAlchemyPro);
}
bool LocalPlayer::IsAlchemyEnding() const {
    return Ending(Features().sAlchemyPro);
}
bool LocalPlayer::IsAlchemyIdle() const {
    return Idle(Features().sAlchemyPro);
}
std::int32_t LocalPlayer::SumProductAlchemy() const {
    return SumProduct(Features().sAlchemyPro);
}

bool LocalPlayer::IsHeroPractice() const {
    const Practice_Hero& practice = Features().sPracticeHero;
    return practice.nOnlyHeroID > 0 && practice.nStartTime > 0 && !IsHeroPracticeEnd();
}
// The practice is over from the second in which start and duration add up to now: begun at 1000
// with a duration of 3600, it ends at 4600. IsHeroPractice relies on this for its upper limit, so
// at one moment the two are never both true.
bool LocalPlayer::IsHeroPracticeEnd() const {
    const Practice_Hero& practice = Features().sPracticeHero;
    return practice.nOnlyHeroID > 0 && practice.nStartTime > 0 &&
           practice.nStartTime + Cfg_Data::Instance()->GetHeroPracticeTime() <= Now();
}
bool LocalPlayer::IsHeroPracticeIdle() const {
    const Practice_Hero& practice = Features().sPracticeHero;
    return practice.nOnlyHeroID == 0 || practice.ustItemID == 0 || practice.nStartTime == 0;
}
std::int32_t LocalPlayer::GetPracticeLogCount(std::int64_t nHeroOnlyID) const {
    for (const Practice_Log& entry : Features().sPracticeHeroLog.stPracticeLog)
        if (entry.nOnlyHeroID == nHeroOnlyID) return entry.ustCount;
    return 0;
}
void LocalPlayer::CheckPracticeLogCount() {
    Practice_Hero_Log& log = Features().sPracticeHeroLog;
    if (!SameDay(log.nLastResetTime, Now())) log.stPracticeLog = {};
}

bool LocalPlayer::IsLearnEquipBook(std::int32_t nBookID) const {
    return Holds(Features().Equip_Book, nBookID);
}
bool LocalPlayer::IsLearnElixirBook(std::int32_t nBookID) const {
    return Holds(Features().Elixir_Book, nBookID);
}
void LocalPlayer::UpdateEquipBookIDs(const std::vector<std::uint8_t>& bookIDs) {
    Replace(Features().Equip_Book, bookIDs);
}
void LocalPlayer::UpdateElixirBookIDs(const std::vector<std::uint8_t>& bookIDs) {
    Replace(Features().Elixir_Book, bookIDs);
}

const SLiveSkillData* LocalPlayer::GetLiveSkill(std::int32_t nLiveSkillID) const {
    // The test for above 0 keeps a question for skill 0 from matching an empty place. The answer
    // points into the record, so a later UpdateLiveSkillData can change what it shows.
    for (const SLiveSkillData& skill : Features().sLiveSkillData)
        if (skill.stSkillID > 0 && skill.stSkillID == nLiveSkillID) return &skill;
    return nullptr;
}
std::int32_t LocalPlayer::GetLiveSkillLevel(std::int32_t nLiveSkillID) const {
    const SLiveSkillData* skill = GetLiveSkill(nLiveSkillID);
    return skill ? skill->nSkillLv : 0;
}
void LocalPlayer::UpdateLiveSkillData(const SLiveSkillData& info) {
    // Takes the first place that is empty or holds this skill, whichever comes first. This works
    // as long as the learned skills stand without gaps from the front; behind a gap the skill
    // would end up in the array twice. With all places taken by other skills, nothing is stored.
    for (SLiveSkillData& skill : Features().sLiveSkillData)
        if (skill.stSkillID <= 0 || skill.stSkillID == info.stSkillID) {
            skill = info;
            return;
        }
}

std::int32_t LocalPlayer::GetRecruitRelationshipHeroValue(std::int32_t nCfgId) const {
    for (const Relationship_Log& entry : Features().m_sRelationshipHeroLog.stRelationshipLog)
        if (entry.ustRelationshipID == nCfgId) return entry.ustValue;
    return 0;
}

void LocalPlayer::ClearShopItem(std::int32_t nIndex) {
    auto& lots = Features().cShopNpcSellItem;
    if (nIndex >= 0 && nIndex < std::ssize(lots)) lots[static_cast<std::size_t>(nIndex)] = 0;
}

bool LocalPlayer::ChangHeroSquad(std::int32_t nSrcIndex, std::int32_t nTargetIndex) {
    auto& squad = Features().sHeroSquad;
    const auto exists = [&squad](std::int32_t place) { return place >= 0 && place < std::ssize(squad); };
    // The target may be empty, and the swap then simply moves the hero there. A move from an empty
    // place is refused.
    if (!exists(nSrcIndex) || !exists(nTargetIndex) || squad[nSrcIndex].nOnlyHeroID == 0) return false;
    std::swap(squad[nSrcIndex], squad[nTargetIndex]);
    return true;
}
CHeroData LocalPlayer::GetHeroSquadDataByID(std::int32_t nHeroID) const {
    const auto& squad = Features().sHeroSquad;
    // For nHeroID 0 this can stop at an empty place; IsFightHero therefore checks nOnlyHeroID of
    // what comes back and not whether something was found.
    const auto hero = std::ranges::find(squad, nHeroID, &CHeroData::ustHeroCsvID);
    return hero == squad.end() ? CHeroData() : *hero;
}
CHeroData LocalPlayer::GetHeroSquadDataByIndex(std::int32_t nIndex) const {
    const auto& squad = Features().sHeroSquad;
    return nIndex >= 0 && nIndex < std::ssize(squad) ? squad[nIndex] : CHeroData();
}
std::int32_t LocalPlayer::GetBattleHeroCount() const {
    const auto fights = [](const CHeroData& hero) { return hero.nOnlyHeroID != 0; };
    return static_cast<std::int32_t>(std::ranges::count_if(Features().sHeroSquad, fights));
}
bool LocalPlayer::IsFightHero(std::int32_t nHeroID) const {
    return GetHeroSquadDataByID(nHeroID).nOnlyHeroID != 0;
}
bool LocalPlayer::IsFightHeroByOnlyID(std::int64_t lOnlyID) const {
    return lOnlyID != 0 && std::ranges::count(Features().sHeroSquad, lOnlyID, &CHeroData::nOnlyHeroID) > 0;
}

SMapLevelsData LocalPlayer::GetMapData(std::int32_t nMapID) const {
    const auto& maps = m_charinfo->otherdataclient_8.sMapLevels;
    // A map's number is also its index. The place must name the same map, as one that was never
    // filled would otherwise pass for a record.
    const bool known = nMapID >= 0 && nMapID < std::ssize(maps) && maps[nMapID].stMapID == nMapID;
    return known ? maps[nMapID] : SMapLevelsData();
}
void LocalPlayer::SetMapData(const SMapLevelsData& info) {
    auto& maps = m_charinfo->otherdataclient_8.sMapLevels;
    if (info.stMapID >= 0 && info.stMapID < std::ssize(maps)) maps[info.stMapID] = info;
}

float LocalPlayer::GetCurFightSpeed() const {
    const CSpeedUpFight_wqPair* row = BattleSpeed::Current();
    return row ? row->m_fSpeedUpmultiple : 1;
}

bool LocalPlayer::IsDisgustingPlayer() const {
    // With 125 seconds left the tip gets 2 and 5. It is shown on every call that answers true, so
    // ask once per attempt and not every frame.
    const std::int64_t left = CappedSum(GetLastTime(14), -Now());
    if (GetLastTime(14) == 0 || left < 1) return false;
    MessageTipsLogic::Tip(
        UICommon::GetString(eString_client_EnumType::eEnumType_WQ_DisgustingPlayer, left / 60, left % 60));
    return true;
}

std::int32_t LocalPlayer::GetSigIn_CurMonth() const {
    const DateTime today = CServerTime::Instance()->GetServerTime();
    const std::chrono::year_month_day_last last{std::chrono::year(today.year) /
                                                std::chrono::month(static_cast<unsigned>(today.month)) /
                                                std::chrono::last};
    // Sets the bits from 0 to the last day: for a month of 30 days, (2 << 30) - 1 gives bits 0 to
    // 30, and bits beyond the month's end are not counted. With 31 days the shift reaches bit 32,
    // hence the 64-bit type.
    const std::uint64_t days = (std::uint64_t{2} << static_cast<unsigned>(last.day())) - 1;  // from bit 0 on
    return std::popcount(static_cast<std::uint32_t>(m_charinfo->otherdataclient_5.sSingIn.m_MonthFlag) &
                         days);
}
std::int32_t LocalPlayer::GetCurMonth() const {
    const std::int32_t month = m_charinfo->otherdataclient_5.sSingIn.sLastTime.wMonth;
    // A month of 0 means that the record has no last sign-in, and the server's month stands in.
    return month != 0 ? month : CServerTime::Instance()->GetServerTime().month;
}
bool LocalPlayer::Tovu_MonthlyCalendar_TodayHasSign() const {
    // The variable is compared as a day of the month, not as a flag: on the 14th, only 14 means
    // signed.
    return GetCharVar(Cfg_Data::Instance()->m_usTovu_MonthlyCalendarSign_IsClaimCharVar) ==
           CServerTime::Instance()->GetServerTime().day;
}
