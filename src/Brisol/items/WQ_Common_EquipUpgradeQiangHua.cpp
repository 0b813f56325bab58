/*
 * Shows and requests the strengthening of the position a piece is worn at, and holds two helpers
 * that the gem code shares: Position and CanPay. The strengthening level is stored by position, so
 * it doesn't belong to the piece. CheckXPosition decides both what ShowQiangHua displays and what
 * a click on either button does in QiangHua. That click tests the state again instead of relying
 * on what was drawn.
 */
#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/items/EquipTexts.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/CommonTexts.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

namespace {

void ShowWaysTo(std::int32_t item) {
    if (auto* ways = WQ_JumpToLogic::GetInstance()) ways->ShowInfo(item, "", eUI_WQ_Common_EquipUpgrade);
}

// Any type other than attack or HP is named as defence.
std::string AttributeName(emQHPrtType type) {
    using enum enumTovu_FightingLV2;
    const enumTovu_FightingLV2 attribute = type == emPrtType_Attack ? eFightingLV2_sAttack
                                           : type == emPrtType_HP   ? eFightingLV2_sHPMax
                                                                    : eFightingLV2_sDef;
    return TableCommon::GetFightAttriTitle(static_cast<std::int32_t>(attribute));
}

}  // namespace

// Combines the item's definition with m_heroOnlyId, so it gives the right answer only for the
// piece this window is about. A null item gives no position, which lets callers pass the result of
// FindEquip unchecked.
std::optional<std::size_t> WQ_Common_EquipUpgradeLogic::Position(const CCharItem* item) const {
    const CItemCommon* definition =
        item ? CItemDetail::GetTheItemDetail()->GetItemByID(item->itembaseinfo.ustItemID) : nullptr;
    return definition ? CXiangQianMgr::PositionOf(*definition, m_heroOnlyId) : std::nullopt;
}

bool WQ_Common_EquipUpgradeLogic::CanPay(std::uint32_t money, std::uint32_t silver) {
    // Money is tested before silver and the first shortage ends the check, so a player short of
    // both sees only the ways to money. A price of 0 passes with nothing held.
    for (const auto& [item, price] : {std::pair{kMoneyItem, money}, std::pair{kSilverItem, silver}}) {
        if (UICommon::GetItemCount(item) >= price) continue;
        ShowWaysTo(item);
        return false;
    }
    return true;
}

void WQ_Common_EquipUpgradeLogic::ShowQiangHua(const CCharItem& item) {
    const std::optional<std::size_t> position = Position(&item);
    ShowWidget(GetUI()->GetPanel_QiangHuaObject(), position.has_value());
    if (!position) return;
    const CQiangHuMgr& places = *CQiangHuMgr::Instance();
    const CHero& hero = *GameHeroMgr::GetInstance()->GetMainHero();
    const std::int32_t level = places.QiangHuInfo().m_sQHValue[*position].m_ustQHLev;
    // A camp of 0 is raised to 1 for the lookup.
    const auto value =
        places.GetXPositionQHValue(std::max<std::int32_t>(hero.m_HeroInfo.ustCamp, 1), *position);
    const eEquipChance chance = places.CheckXPosition(*position);
    // The closed state is tested first, so the opening level is shown even if a value exists. An
    // open position without a value reads as level 0.
    SetText(GetUI()->GetLabel_QiangHuaObject(),
            chance == eEquipChance::Closed
                ? UICommon::GetString(kText_StrengthenOpens, QiangHuaConfig::Instance()->m_bySysOpenLev)
            : value ? UICommon::GetString(kText_StrengthenGives, level, AttributeName(value->m_emPrtType),
                                          value->m_unPrtValue)
                    : UICommon::GetString(kText_Level, 0));
    // Money is looked up by the level to be reached: going from 4 to 5 asks for the price of 5.
    // The refining table differs, being keyed by the present level. The price is hidden when there
    // is no further level.
    const bool goesOn = CQiangHuMgr::CheckQHLev(level + 1);
    ShowWidget(GetUI()->GetLabel_QiangHuaMoneyObject(), goesOn);
    SetText(GetUI()->GetLabel_QiangHuaMoneyObject(),
            LogicCommon::FormatMoneyString(CQiangHuMgr::GetQHNeedMoney(level + 1)));
    // Money shortage, a closed system and a reached limit all show as not ready; QiangHua gives
    // the reason on a click.
    const bool ready = chance == eEquipChance::Possible;
    UICommon::ShowReady(GetUI()->GetButton_QiangHuaObject(), ready);
    UICommon::ShowReady(GetUI()->GetButton_QiangHuaMaxObject(), ready, "button");
}

void WQ_Common_EquipUpgradeLogic::QiangHua(Button* button, bool most) {
    const auto position = Position(FindEquip(m_itemOnlyId, m_heroOnlyId));
    if (!position) return;
    const CQiangHuMgr& places = *CQiangHuMgr::Instance();
    switch (places.CheckXPosition(*position)) {
        case eEquipChance::Possible: {
            // The request is built now, so an answer given after the window has moved to another
            // piece still concerns this position and hero. The button is held through Ref and read
            // only when the answer arrives.
            const auto ask = [button = Ref<Button>(button),
                              request =
                                  Msg_C_S_Req_QHOP{static_cast<std::uint16_t>(*position), most,
                                                   static_cast<std::uint32_t>(m_heroOnlyId)}](bool yes) {
                if (yes) AskServer(button.Get(), request);
            };
            // A single step is sent at once. Only the long rise is confirmed first, because it may
            // spend much more; FarthestRise supplies the total money and the number of levels for
            // the question.
            if (!most) return ask(true);
            const CQiangHuMgr::Rise rise = places.FarthestRise(*position);
            return MessageBoxLogic::ShowAlarm(
                UICommon::GetString(kText_StrengthenAsk, LogicCommon::FormatMoneyString(rise.money),
                                    rise.levels),
                ask, eShowYesOrNoType::eTypeYesNo);
        }
        case eEquipChance::Money:
            return ShowWaysTo(kMoneyItem);
        case eEquipChance::Closed:
            return MessageTipsLogic::Tip(
                UICommon::GetString(kText_StrengthenOpensAt, QiangHuaConfig::Instance()->m_bySysOpenLev));
        case eEquipChance::Level:
            return MessageTipsLogic::Tip(kText_StrengthenLimit);
        // Whatever is not handled above is reported as the highest level, so a new eEquipChance
        // value needs its own case.
        default:
            return MessageTipsLogic::Tip(kText_StrengthenHighest);
    }
}
