/*
 * Listens to a player's talk with the game and afterwards tells what was left over. The handler
 * set in the constructor fills two sets, granted request types and taken items, while the play
 * goes on. ByReason then compares them with the named request types and with the bag, so it
 * belongs at the end, and the object has to exist before the first request that should count. Each
 * leftover is filed under the reason whose word list contains its name; a thing without such a
 * word falls back on its kind.
 */
#include "evening/Unused.h"

#include <algorithm>
#include <limits>
#include <sstream>

#include "Brisol/tables/SharedEnums.h"

namespace {

/// Why somebody who plays well and pays nothing does without them.
constexpr std::pair<std::string_view, std::string_view> kReasons[] = {
    {"is paid with real money, or with an advert",
     "MsgC_PM_QuarnPay MsgReqAliOrder Msg_P_C_OrderEnd Msg_C_S_Req_YueKa_Reward Msg_C_S_REQ_VIPReward "
     "Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive Msg_C_S_Req_Tovu_ChengZhang_JiJin_Claim "
     "Msg_C_S_Req_Tovu_FirstCharge_ClaimGift Msg_C_S_Req_Tovu_Rebates Msg_C_S_Ads_ReqPlay1 Msg_C_S_Adv_Log "
     "Msg_C_S_REQ_GameAdsReward Msg_C_S_Req_Tovu_GameAdsReward_BabelTower"},
    {"needs a code", "Msg_C_S_ReqUsePropsCard"},
    {"shows something, or tells how far the client is",
     "MsgQueryCharInfo MsgScriptCancel MsgTelOverlapItemEnd Msg_C_S_CheckMovePos Msg_C_S_ReturnMainCity "
     "Msg_C_S_REQ_DoneGuild Msg_C_S_Req_Tovu_Event_Monitor_Guide Msg_C_S_Req_Tovu_MapLoaded "
     "Msg_C_S_Req_Tovu_SaveMapElement Msg_C_S_Req_Tovu_FightFront Msg_C_S_Req_Tovu_FightResult "
     "Msg_C_S_Req_Tovu_Result_Smith Msg_C_S_Req_Tovu_Result_Alchemy Msg_C_S_Req_Tovu_Result_Practice "
     "Msg_C_S_Req_Tovu_Hero_ItemUseInfo Msg_C_S_Req_Tovu_XunBao_Get Msg_C_S_Req_Tovu_Daily_Tasks_Get "
     "Msg_C_S_Req_Tovu_Monthly_Calendar_Get Msg_C_S_Req_Tovu_Storage_Info Msg_C_S_Req_BiWuDaHui_Log "
     "Msg_C_S_Req_BiWuDaHui_Top Msg_C_S_Req_Tovu_BiaoChePlayerName Msg_C_S_Req_Tovu_BiaoCheBeiJieLog"},
    {"changes looks, names and places alone",
     "MsgReqChangeOwnAttribute Msg_C_S_TitleReqSetCurTitleIndex Msg_C_S_Req_Tovu_Change_HeadIcon "
     "Msg_C_S_Req_TOVU_APet_Show Msg_C_S_Req_TianShu_ChangeName Msg_C_S_Req_Tovu_Miji_Queue MsgMoveGoods "
     "MsgReqSortItem"},
    {"does what another request has done",
     "Msg_C_S_Req_Tovu_Hero_Medicine_HealthState Msg_C_S_Req_Tovu_Hero_Medicine_Exp "
     "Msg_C_S_Req_Tovu_Miji_Unlock Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime"},
    {"is for who walks through a town with a sword in his hand",
     "MsgQueryAttack2 MsgPickItem Msg_C_S_Req_ChangeMonsterPos"},
    {"takes back what he would do again",
     "MsgUnEquip Msg_C_S_Req_Tovu_Hero_ResetBit Msg_C_S_Req_Tovu_Miji_Delete Msg_C_S_Req_Tovu_Dissolve_Hero "
     "Msg_C_S_Req_Tovu_Hero_TianFu_Change 归元散 换骨丹 "
     "Msg_C_S_Req_Tovu_Hero_TianFu_Reset 忘忧露"},
    {"costs silver, which he keeps for heroes and stars",
     "Msg_C_S_Req_Tovu_XunBao_Refresh Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get Msg_C_S_Req_Tovu_Lottery_Reset "
     "Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign Msg_C_S_Req_Tovu_Miji_OfferReward_Reset "
     "Msg_C_S_Req_Tovu_ChongZhiBiaoChe Msg_C_S_Req_Tovu_JumpToShop_Buy Msg_C_S_Req_Tovu_Shops_Buy "
     "Msg_C_S_Req_Tovu_Buy_ExitItem_BabelTower"},
    {"makes room, and his bag was never full",
     "Msg_C_S_Req_Tovu_ThrowAwayItems Msg_C_S_Req_Batch_Del_Items "
     "Msg_C_S_Req_Tovu_Change_PackSize Msg_C_S_Req_Tovu_Storage_Take Msg_C_S_Req_Tovu_Storage_Unlock"},
    {"gives manuals away, and he reads them", "Msg_C_S_Req_Tovu_Miji_Recycle Msg_C_S_Req_Tovu_Convert_Miji"},
    {"is for who has fallen", "Msg_C_S_Req_Tovu_Retain_Reward_BabelTower 气血丹 疗伤散 还魂丹"},
    {"is saved until somebody offers a pet", "Msg_C_S_Req_Tovu_ShengWangShopBy 声望"},
    {"waits for the next breakthrough", "洗髓丹 通络散 破关丹"},
    {"is a name that one has", "正义"},
};

/// Of things that have no word above.
std::string_view ReasonForKind(const ItemRow& item) {
    // The kind is asked first, and what the item raises only when no kind fits. An empty answer
    // means that nobody has explained the item, and it ends under the empty key.
    return item.kind == "material" ? "waits until there is enough of it to forge, brew or refine with"
           : item.kind == "reel"   ? "waits until somebody is good enough for it"
           : item.kind == "gem"    ? "waits for a free hole"
           : item.raises == static_cast<int>(emDanYaoShowType::eType_Relation)
               ? "is for new friends, and he has met everybody"
               : "";
}

}  // namespace

// The handler holds this, so the object must stay where it is for as long as the talk can still
// call it.
Unused::Unused(GameTalk& talk) : m_talk(talk) {
    talk.onHeard = [this](int request, const Player::Heard& heard) {
        // One grant is enough to strike a request off for good. A request that was refused each
        // time still counts as unused.
        if (heard.refusal.empty()) m_granted.insert(request);
        for (const auto& [item, count] : heard.taken) m_used.insert(item);
    };
}

// The keys are views of string literals, so they stay valid after this object is gone. The empty
// key sorts first in the map.
std::map<std::string_view, std::string> Unused::ByReason() const {
    std::map<std::string_view, std::string> all;
    // Here why is the fallback, and a list that contains the name overrides it. Were a name in two
    // lists, the later one would win.
    const auto add = [&all](std::string_view name, std::string_view why) {
        for (const auto& [reason, names] : kReasons) {
            // Splitting at blanks compares whole words, so a name that is only the beginning of a
            // longer one doesn't match it.
            std::istringstream words{std::string(names)};
            if (std::count(std::istream_iterator<std::string>(words), {}, name) > 0) why = reason;
        }
        all[why] += " " + std::string(name);
    };
    // Tries the numbers 0 to 32766 and passes over those without a name.
    for (int type = 0; type < std::numeric_limits<std::int16_t>::max(); ++type)
        if (const std::string_view name = m_talk.game.NameOf(type);
            !name.empty() && !m_granted.contains(type))
            add(name, "");
    // Only what still lies in the bag is of interest. Having used one of five is enough to leave
    // the other four out.
    for (const ItemRow* item : m_talk.game.Items().FindAll([](const ItemRow&) { return true; }))
        if (m_talk.player.Count(item->id) > 0 && !m_used.contains(item->id))
            add(item->name, ReasonForKind(*item));
    return all;
}
