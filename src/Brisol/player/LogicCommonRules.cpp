/*
 * Answers whether the player may use a system or can pay for something, sends shop purchases to
 * the server, and orders heroes and items for lists. The checks stop at the first unmet condition,
 * and a refusal can put up a tip through Enough or Refuse. Without a player the money and item
 * checks fail silently. The sorting methods rearrange the caller's list in place.
 */
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/ui/MessageTipsLogic.h"

using enum eString_client_EnumType;

namespace {

// Every level from 0 up would reach -1, so the level check must test for this value before it
// compares.
constexpr std::int32_t kNeverOpen = -1;

LocalPlayer* Player() {
    return GameMain::m_GameMainPlayer;
}

/// Whether there is as much as is needed; else tells what is missing and how much of it.
bool Enough(std::int64_t have, std::int64_t need, const std::string& missing) {
    if (have < need) MessageTipsLogic::Tip(missing + "*" + std::to_string(need - have));
    return have >= need;
}

// It gives false in either case, so a check can end in `|| Refuse(...)` and tip only when its
// condition fails.
bool Refuse(const std::string& reason, bool tells) {
    if (tells) MessageTipsLogic::Tip(reason);
    return false;
}

}  // namespace

bool LogicCommon::CheckSystemUnlocked(std::int32_t nSystemId, std::int64_t nHeroOnlyId, bool bShowTips) {
    using enum eSystemLimit_wq_LimitType;
    const CSystemLimit_wqPair* limit = CSystemLimit_wqTable::Instance()->GetSystemLimit_wqPair(nSystemId);
    if (limit && limit->LimitType == eLimitType_Level)
        return CheckSystemUnlocked_Level(*limit, nHeroOnlyId, bShowTips);
    // A system without a row, or with a limit that is neither level nor task, is open.
    return !limit || limit->LimitType != eLimitType_Task || CheckSystemUnlocked_Task(*limit, bShowTips);
}

bool LogicCommon::CheckSystemUnlocked_Level(const CSystemLimit_wqPair& limit, std::int64_t nHeroOnlyId,
                                            bool bShowTips) {
    if (!Player()) return false;
    const std::int32_t need = limit.GetNeedLevel();
    if (need == 0) return true;
    if (need == kNeverOpen)
        return Refuse(CString_clientTable::GetString(eEnumType_TemporarilyNotOpened), bShowTips);
    const GameHeroMgr* heroes = GameHeroMgr::GetInstance();
    // An id above 0 names one hero, and anything else means the main hero. A hero that isn't found
    // counts as level 0 and fails a need of 1 or more.
    const CHero* hero = nHeroOnlyId > 0 ? heroes->FindHero(nHeroOnlyId) : heroes->GetMainHero();
    return (hero ? hero->GetLevel() : 0) >= need || Refuse(limit.m_strTips, bShowTips);
}

bool LogicCommon::CheckSystemUnlocked_Task(const CSystemLimit_wqPair& limit, bool bShowTips) {
    if (!Player()) return false;
    const std::int32_t need = limit.GetNeedID();
    if (need == 0) return true;
    if (need == kNeverOpen)
        return Refuse(CString_clientTable::GetString(eEnumType_TemporarilyNotOpened), bShowTips);
    const auto quest = Player()->FindQuestInfoById(need);
    // A finished quest passes whatever its state, another one once its state reaches m_nStatus,
    // and a quest that isn't found is refused.
    return (quest && (quest->bDone || quest->chState >= limit.m_nStatus)) ||
           Refuse(limit.m_strTips, bShowTips);
}

bool LogicCommon::HaveThisMoney(std::int32_t nNeed) {
    return Player() &&
           Enough(Player()->GetAllMoney(), nNeed, CString_clientTable::GetString(eEnumType_NotMoney));
}
bool LogicCommon::HaveThisSilver(std::int32_t nNeed) {
    return Player() &&
           Enough(Player()->GetAllSliver(), nNeed, CString_clientTable::GetString(eEnumType_NotSilver));
}
bool LogicCommon::HaveThisItem(std::uint16_t ustItemID, std::int32_t nCount) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(ustItemID);
    return Player() && item &&
           Enough(Player()->GetItemCount(ustItemID), nCount,
                  CString_clientTable::GetString(eEnumType_Missing) + item->strItemName);
}

void LogicCommon::NotSilverTip() {
    const bool hasFund = Player() && Player()->QZ_IsChengZhangJiJinVip();
    MessageTipsLogic::Tip(hasFund ? eEnumType_NotSilver : eEnumType_NotSilverBuyJiJin);
}

// Checks the confirmed purchase anew and stops at the first failure, each with a tip of its own.
// nExtendParam is the key of the offer's row, and the unnamed number isn't used.
void LogicCommon::JumpToShopBuyGoodsInfoConfirmCallBackFun(std::int32_t nItemID, std::int32_t,
                                                           std::int32_t nExtendParam,
                                                           std::int32_t nBuyCount) {
    const CJumpToShop_wqPair* offer = CJumpToShop_wqTable::Instance()->GetJumpToShop_wqPair(nExtendParam);
    if (!offer) return MessageTipsLogic::Tip(eEnumType_WQ_JumpToShop_Buy_Condition_Err1);
    if (offer->m_nItemID != nItemID) return MessageTipsLogic::Tip(eEnumType_WQ_JumpToShop_Buy_Condition_Err2);
    if (nBuyCount < 1 || nBuyCount > offer->m_nOnceMax)
        return MessageTipsLogic::Tip(eEnumType_WQ_JumpToShop_Buy_Condition_Err3);
    if (!CItemDetail::GetTheItemDetail()->GetItemByID(nItemID))
        return MessageTipsLogic::Tip(eEnumType_WQ_JumpToShop_Buy_Condition_Err4);
    // The product needs 64 bits: 100000 pieces at 50000 would be 5000000000, more than 32 bits
    // hold.
    const std::int64_t cost = std::int64_t{nBuyCount} * offer->m_nSilverPrice;
    if (cost <= 0 || !Player() || Player()->GetAllSliver() < cost)
        return MessageTipsLogic::Tip(eEnumType_WQ_JumpToShop_Buy_Condition_Err5);
    if (Player()->GetNullItemCount() <= 0)
        return MessageTipsLogic::Tip(eEnumType_WQ_JumpToShop_Buy_Condition_Err6);
    AskServer(nullptr, Msg_C_S_Req_Tovu_JumpToShop_Buy{.ustIdx = static_cast<std::uint16_t>(offer->m_nIndex),
                                                       .ustBuyCount = static_cast<std::uint16_t>(nBuyCount)});
}

void LogicCommon::SortComHero(std::vector<const CHero*>& heroes) {
    // Quality and level are negated so that higher ones come first: quality 5 at level 10 precedes
    // quality 4 at level 60. The id settles ties, as std::sort keeps no order among equals.
    const auto rank = [](const CHero* hero) {
        return std::tuple(-hero->GetQuality(), -hero->GetLevel(), hero->OnlyID());
    };
    std::sort(heroes.begin(), heroes.end(),
              [rank](const CHero* a, const CHero* b) { return rank(a) < rank(b); });
}

void LogicCommon::SortHero(std::vector<const CHero*>& heroes) {
    SortComHero(heroes);
    std::stable_partition(heroes.begin(), heroes.end(), [](const CHero* hero) { return hero->IsMainHero(); });
}

void LogicCommon::SortItemByNumWithQuality(std::vector<std::uint16_t>& lstItemID, std::int32_t nNeedNum) {
    if (!Player()) return;
    const auto rank = [nNeedNum](std::uint16_t id) {
        const std::int64_t count = Player()->GetItemCount(id);
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(id);
        // With a need below 1 the larger count comes first. Otherwise having enough is all that
        // matters: for a need of 5, counts of 7 and 9 rank alike and precede 3. Within a rank
        // unknown items go last and higher levels first.
        return std::tuple(nNeedNum < 1 ? -count : count < nNeedNum, !item, item ? -item->ustLevel : 0);
    };
    std::stable_sort(lstItemID.begin(), lstItemID.end(),
                     [rank](std::uint16_t a, std::uint16_t b) { return rank(a) < rank(b); });
}
