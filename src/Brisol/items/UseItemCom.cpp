/*
 * Checks and sends the requests to wear, mount or use something from the bag or to give a pill to
 * a hero, and words the tips for the hero's answer. UseItem chooses the message by the item's
 * table entry; equipment passes through PutOn and EquipItemWithAlter to ReqEquip. UseOnHero tests
 * what the client can know and asks the server, whose answer comes to OnUsedOnHero later. EffectOf
 * supplies the wording of a pill's effect for both tips and descriptions. Nothing here changes the
 * bag itself: a result of true means that the checks passed, not that the server agreed.
 */
#include "Brisol/items/UseItemCom.h"

#include <set>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/DataAnalyst.h"
#include "Brisol/items/PackData.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Returns false so that a caller can show the tip and leave in one statement.
bool Refuse(eString_client_EnumType reason) {
    MessageTipsLogic::Tip(reason);
    return false;
}

// Relies on UseItem for having found a player and an item at this place. A wrong profession and
// missing experience are told by a tip, while a place that is not enabled is refused without one
// here.
bool PutOn(const CItemEquip& equip, std::int32_t place) {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    // Set before the checks, so it points to this place even when the piece is refused.
    PackData::GetInstance()->ItemInBagIndex = place;
    if (!PackData::IsItemReqProfession(&equip, player.GetProfession()))
        return Refuse(eEnumType_ProfessionLimit);
    if (!player.GetBag().IsEnables(place)) return false;
    if (player.GetData(TYPE_EXP) < equip.nNeedExp) return Refuse(eEnumType_MissFightExp);
    // With false for bAlter this goes straight to ReqEquip, which takes the part of the body from
    // the table and not from the last argument.
    UseItemCom::EquipItemWithAlter(false, place, equip.Is(enumItemType::ITEMTYPE_WEAPON) ? 0 : -1);
    return true;
}

// Two types have texts of their own, because EffectOf gives them no amount; the rest name the
// effect and its amount.
std::string SuccessText(const CHero& hero, const CItemCommon& item) {
    using enum emDanYaoShowType;
    const auto type = static_cast<emDanYaoShowType>(item.nAddResult_Type);
    if (type == eTypeDanYao_YaBiao) return UICommon::GetString(eEnumType_WQ_YaBiao_Err21);
    if (type == eType_TuPo)
        return UICommon::GetString(
            eEnumType_WQ_HeroUseDanYao_Tips, LogicCommon::GetHeroName(hero),
            LogicCommon::GetItemColorName(item.ustItemID) + "[-]", std::string(),
            CString_clientTable::GetString(Cfg_Data::Instance()->GetBreachStringClientID(item.ustItemID)));
    const UseItemCom::PillEffect effect = UseItemCom::EffectOf(item);
    return UICommon::GetString(eEnumType_WQ_HeroUseDanYao_Tips, LogicCommon::GetHeroName(hero),
                               item.strItemName, effect.what, effect.amount);
}

// Shared by the server's refusal and the client's own health check in UseOnHero, so both read the
// same.
std::string FullText(const CHero& hero, const CItemCommon& item) {
    return UICommon::GetString(eEnumType_WQ_HeroUseDanYao_ValueFull, LogicCommon::GetHeroName(hero),
                               UseItemCom::EffectOf(item).what);
}

void OnUsedOnHero(const MsgHeader&, const Msg_S_C_Ack_Tovu_UseItem& message) {
    using Answer = Msg_S_C_Ack_Tovu_UseItem;
    using enum emDanYaoShowType;
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(message.dwOnlyHeroID);
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(message.ustItemID);
    // Gives back nothing, which lets the checks below log and leave with a single return.
    const auto missing = [](std::string_view what, std::int64_t id) {
        DebugCustom::Log("Msg_S_C_Ack_Tovu_UseItem " + std::string(what) + "[" + std::to_string(id) +
                         "] not found");
    };
    if (!hero) return missing("dwOnlyHeroID", message.dwOnlyHeroID);
    if (!item) return missing("ItemID", message.ustItemID);
    // The main hero is exempt: his entry in the hero table is not looked up.
    if (!hero->IsMainHero() && !CHeroTable::Instance()->Find(hero->HeroID()))
        return missing("CsvHeroID", hero->HeroID());
    const auto type = static_cast<emDanYaoShowType>(item->nAddResult_Type);
    // Leaves before text() runs, so a success of this type sends no "UseItem" event either.
    if (type == eTypeDanYao_ZiZhi) return;  // the hero's profile tells the new aptitude
    // Silences the success alone; a failure with the same type still gets its tip.
    const bool tellsItself = type == eType_Justice && message.ustResult == Answer::e_UseItem_Succeed;
    const auto text = [&]() -> std::string {
        switch (message.ustResult) {
            case Answer::e_UseItem_Succeed:
                DataAnalyst::GAOnGameEventAttribute(
                    "UseItem", {{"Name", item->strItemName}, {"Count", std::to_string(message.ustCount)}});
                return SuccessText(*hero, *item);
            case Answer::e_UseItem_UseCountMax:
                return type == eTypeDanYao_YaBiao
                           ? UICommon::GetString(eEnumType_WQ_YaBiao_Err20)
                           : UICommon::GetString(eEnumType_WQ_HeroUseDanYao_CountMax,
                                                 LogicCommon::GetHeroName(*hero), item->strItemName);
            case Answer::e_UseItem_ValueFull:
                return FullText(*hero, *item);
            case Answer::e_UseItem_NotMainHero:
                return UICommon::GetString(eEnumType_WQ_Profile_AddEXP_Condition_Err1);
            case Answer::e_UseItem_LevelTooHigh:
                return UICommon::GetString(eEnumType_WQ_Profile_AddEXP_Condition_Err2,
                                           Cfg_Data::Instance()->HeroLevel_Difference_Value);
            // Results without a case of their own get the general text of failure.
            default:
                return UICommon::GetString(eEnumType_Fail);
        }
    };
    // Called even when the tip will be held back, because the success case also reports the event
    // to DataAnalyst.
    const std::string told = text();
    if (!tellsItself) MessageTipsLogic::Tip(told);
}

}  // namespace

void UseItemCom::RegisterMessages() {
    OnAnswer<&OnUsedOnHero>();
}

UseItemCom::PillEffect UseItemCom::EffectOf(const CItemCommon& pill) {
    using enum emDanYaoShowType;
    const auto type = static_cast<emDanYaoShowType>(pill.nAddResult_Type);
    const std::int32_t which = pill.nAddResult_VarType, value = pill.nAddResult_Var;
    // The empty amount matters to DescriptionOf, which then adds no line for the effect.
    if (type == eTypeDanYao_YaBiao) return {pill.strItemName, {}};
    if (type == eType_TuPo)
        return {CString_clientTable::GetString(Cfg_Data::Instance()->GetBreachUseItemTipsID(pill.ustItemID)),
                {}};
    // For this type the two table values are the bounds of a range and not an attribute and its
    // amount: 3 and 8 give "+3~8".
    if (type == eTypeDanYao_ZiZhi)  // by luck, between the two
        return {UICommon::GetString(eEnumType_WQ_HeroZiZhi), FormatText("+{0}~{1}", which, value)};
    // Of attributes that have numbers, those from 100 on are raised by per cent.
    const bool numbered = type == eType_BaseAtt || type == eType_XiuWeiSkill || type == eType_FightAtt;
    // For a numbered type, 105 with value 10 means attribute 5 and "+10%", while 5 with value 10
    // is the same attribute and "+10". For the other types anything above 0 means per cent, and
    // the number goes to the name lookup unchanged.
    const bool percent = which > (numbered ? 99 : 0);
    // A value of 0 leaves the amount empty. A negative one brings its own minus sign, so the plus
    // is added to positive values alone.
    return {TableCommon::GetDanYaoArrName(type, numbered ? which % 100 : which),
            value == 0 ? "" : (value > 0 ? "+" : "") + std::to_string(value) + (percent ? "%" : "")};
}

std::string UseItemCom::DescriptionOf(const CItemCommon& item) {
    // Anything that is not a pill keeps an empty effect, and so its plain description; the result
    // fields of its table entry are not read.
    const bool isPill = item.Is(enumItemType::ITEMTYPE_RESTORE);
    const PillEffect effect = isPill ? EffectOf(item) : PillEffect{};
    return effect.amount.empty() ? item.strItemDesc : item.strItemDesc + "\n" + effect.Text();
}

std::vector<std::uint16_t> UseItemCom::_filterBagRestoreItems(emDanYaoShowType eType) {
    // The set drops the repeats that several stacks of one pill would give, and its reversed order
    // puts the highest id first.
    std::set<std::uint16_t, std::greater<>> ids;
    const Cfg_Data& rules = *Cfg_Data::Instance();
    // For experience and health the configuration names the pills that count. Null means no such
    // limit, whereas an empty list would let nothing through.
    const std::vector<std::uint16_t>* only =
        eType == emDanYaoShowType::eType_Exp      ? &rules.m_lstProfile_UseItem_Exp
        : eType == emDanYaoShowType::eType_Health ? &rules.m_lstProfile_UseItem_Health
                                                  : nullptr;
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        for (const SCharItem& item : player->GetBag().GetPackItems()) {
            const std::uint16_t id = item.itembaseinfo.ustItemID;
            // Empty places and used-up stacks get no table lookup and drop out at the null test
            // below.
            const CItemCommon* pill = item.IsNull() || item.itembaseinfo.ustItemCount == 0
                                          ? nullptr
                                          : CItemDetail::GetTheItemDetail()->GetItemByID(id);
            if (pill && pill->Is(enumItemType::ITEMTYPE_RESTORE) &&
                CItemDetail::GetTheItemDetail()->GetItemDanYaoType(id) == eType &&
                (!only || std::find(only->begin(), only->end(), id) != only->end()))
                ids.insert(id);
        }
    return {ids.begin(), ids.end()};
}

// The order of the checks decides what the player is told: a dead player, an empty place or an
// item that can't be used is refused silently, before a forbidden state brings its tip.
bool UseItemCom::UseItem(std::int32_t place, std::uint16_t count) {
    using enum enumItemType;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || player->IsDied() || !player->GetBag().IsHaveItem(place)) return false;
    const CCharItem* item = player->GetBag().GetItemByIndex(place);
    if (!item->bCanUse) return false;
    // The hook may be unset, and then no state forbids the use.
    if (IsCanUseItem && !IsCanUseItem()) return Refuse(eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect);
    const CItemCommon* definition =
        CItemDetail::GetTheItemDetail()->GetItemByID(item->itembaseinfo.ustItemID);
    if (!definition) return false;
    // Equipment is known by the class of its table entry. It leaves here, so neither the count nor
    // the lock test below applies to it.
    if (const auto* equip = dynamic_cast<const CItemEquip*>(definition)) return PutOn(*equip, place);
    const auto index = static_cast<std::uint16_t>(place);
    if (definition->Is(ITEMTYPE_DROME)) {
        PackData::GetInstance()->ItemInBagIndex = place;
        Send(MsgEquip{index});
        return true;
    }
    // A lock does not keep these three types from being used; anything else that gets this far is
    // refused with an alarm box while it is locked.
    const bool lockCounts = !definition->Is(ITEMTYPE_RESTORE) && !definition->Is(ITEMTYPE_SUMMONTOOL) &&
                            !definition->Is(ITEMTYPE_PET);
    if (lockCounts && item->storageinfo.bIsLocked) {
        MessageBoxLogic::ShowAlarm(eEnumType_ItemHaveBeenLocked);
        return false;
    }
    // The player himself is the target. The count goes out as it was given, including the default
    // of 0.
    Send(MsgUseGoods{.ustItemIndex = index,
                     .stItemCount = count,
                     .stDstChar = static_cast<std::int16_t>(player->GetUid())});
    return true;
}

// Finds the place anew by the unique id, so a piece that has moved within the bag is still met;
// the other overload then makes its checks with a count of 0.
bool UseItemCom::UseItem(const CCharItem* item) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return item && player && UseItem(player->GetBag().GetItemIndexByOnlyID(item->itembaseinfo.nOnlyInt));
}

void UseItemCom::EquipItemWithAlter(bool bAlter, std::int32_t place, std::int32_t where) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CCharItem* item = player ? player->GetBag().GetItemByIndex(place) : nullptr;
    // Both ways end in ReqEquip. Only a piece with m_szQualityES of 2 or more that is not yet
    // bound, with bAlter set, has its place and target written to PackData first, where
    // SendEquipMsgToWhere reads them.
    if (!bAlter || !item || item->equipdata.m_szQualityES <= 1 || item->equipdata.bIsSoulBounded == 1)
        return ReqEquip(place, where);
    PackData::GetInstance()->ItemInBagIndex = place;
    PackData::GetInstance()->EquipToWhereIndex = where;
    SendEquipMsgToWhere();
}

void UseItemCom::SendEquipMsgToWhere() {
    ReqEquip(PackData::GetInstance()->ItemInBagIndex, PackData::GetInstance()->EquipToWhereIndex);
}

void UseItemCom::ReqEquip(std::int32_t place, std::int32_t) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Repeats checks of UseItem and PutOn, because EquipItemWithAlter is public and can lead here
    // without them.
    if (!player || !player->GetBag().IsHaveItem(place) || !player->GetBag().IsEnables(place)) return;
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(
        player->GetBag().GetItemByIndex(place)->itembaseinfo.ustItemID);
    // The part of the body follows from the piece.
    if (PackData::IsItemReqProfession(equip, player->GetProfession()))
        Send(MsgEquipToWhere{.ustPackIndex = static_cast<std::uint16_t>(place),
                             .ustWhere = equip->ustCanEquipPart});
}

bool UseItemCom::UseOnHero(std::uint16_t itemId, std::uint16_t count, std::int64_t heroOnlyId,
                           Component* button) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!player || !item) return false;
    // Asking for 5 with 3 in the bag leaves 2 missing, and the tip ends in "*2". Having exactly
    // enough gives 0 and passes.
    if (const std::int64_t missing = count - player->GetItemCount(itemId); missing > 0) {
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_Missing) + item->strItemName + "*" +
                              std::to_string(missing));
        return false;
    }
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(heroOnlyId);
    if (!hero) {
        DebugCustom::Log("Send_C_S_Tovu_UseItem dwOnlyHeroID not found");
        return false;
    }
    constexpr std::uint16_t kFullHealth = 100;
    // Health is the one limit tested before asking; other full values and used-up counts are told
    // by the server's answer.
    if (static_cast<emDanYaoShowType>(item->nAddResult_Type) == emDanYaoShowType::eType_Health &&
        hero->GetHealth() >= kFullHealth) {
        MessageTipsLogic::Tip(FullText(*hero, *item));
        return false;
    }
    // From here on the outcome is told by OnUsedOnHero.
    AskServer(button, Msg_C_S_Req_Tovu_UseItem{heroOnlyId, itemId, count});
    return true;
}
