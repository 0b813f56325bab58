/*
 * Draws the gem holes of the upgrade window and handles setting gems and taking them out. A click
 * reaches OnGem, which finds the hole and calls TakeGemOut for a filled one or SetGem otherwise.
 * Both check the price, ask the player and send a request only after a yes; nothing here changes
 * the gem data itself. Gems are stored by position and hole, not in the piece of equipment. Holes
 * count from 0 in the data, while their widgets count from 1.
 */
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/items/EquipTexts.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/CommonTexts.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

namespace {

std::string NameOf(std::uint16_t gem) {
    return LogicCommon::GetItemColorName(gem, 0, false);
}

// The indices aren't checked: position must come from Position() and hole must be below
// CXiangQianMgr::kHoles.
const CXQ_HoleCfg& HoleCfg(std::size_t position, std::size_t hole) {
    return XiangQianConfig::Instance()->m_sXPosition[position].m_sHoleCfg[hole];
}

}  // namespace

void WQ_Common_EquipUpgradeLogic::ShowGems(const CCharItem& item) {
    const std::optional<std::size_t> position = Position(&item);
    // Pieces without a position can't take gems, so their whole panel is hidden and the rest is
    // skipped.
    ShowWidget(GetUI()->GetPanel_GemsObject(), position.has_value());
    if (!position) return;
    const CXiangQianMgr& gems = *CXiangQianMgr::Instance();
    std::string goals;
    for (const auto& [text, all] : {std::pair{kText_StrengthenNext, CQiangHuMgr::Instance()->QHGreatMster()},
                                    std::pair{kText_GemTotal, gems.GemGreatMaster()}})
        if (all.m_ustNextLevNeedPrtLev > 0)
            goals += UICommon::GetString(text, all.m_ustCurPrtTotalLev, all.m_ustNextLevNeedPrtLev);
    // The closing text about the bonus follows only if there is at least one goal; otherwise the
    // label is emptied.
    SetText(GetUI()->GetLabel_GemGreatMasterObject(),
            goals.empty() ? goals : goals + UICommon::GetString(kText_BonusAtFull));
    for (std::size_t hole = 0; hole < CXiangQianMgr::kHoles; ++hole) {
        Button* cell = GetUI()->GetIcon_GemObject(static_cast<int>(hole) + 1);
        const CXQ_HoleCfg& cfg = HoleCfg(*position, hole);
        const CXQ_GemCfg* kind = XiangQianConfig::Instance()->GetGemCfgByGemType(cfg.m_byXGemTypeID);
        // A hole whose configured gem type is unknown gets no cell.
        ShowWidget(cell, kind != nullptr);
        if (!cell || !kind) continue;
        const bool filled = gems.CheckHoleCanOP_FoldDown(*position, hole);
        // Only an empty hole can show as locked. With an open level of 30, a level 25 player sees
        // the lock and the level text, and a level 30 player sees the gem type's name.
        const bool locked = !filled && GameMain::m_GameMainPlayer->GetLevel() < cfg.m_byOpenLevel;
        // An empty hole shows the first gem id of its type, in gray, as a hint of what fits.
        const std::uint16_t gem =
            filled ? gems.XiangQian().m_sMember[*position].m_sHole[hole].ustGemItemID : kind->m_ustGemStartID;
        UICommon::SetItemBaseIcon(cell->Owner(), gem, {.bShowGray = !filled, .bLocked = locked});
        // The alert marks holes for which GetGemsFor finds something, filled holes included.
        UICommon::ShowAlertEx(cell->Owner(), !gems.GetGemsFor(*position, hole).empty());
        SetText(GetUI()->GetLabel_GemObject(static_cast<int>(hole) + 1),
                filled   ? NameOf(gem)
                : locked ? UICommon::GetString(kText_Level, cfg.m_byOpenLevel)
                         : kind->m_strGemType);
    }
}

// The handler gets only the clicked object, so the hole is found by comparing it with the owner of
// each cell. The position is worked out anew; without one the loop doesn't run.
void WQ_Common_EquipUpgradeLogic::OnGem(SceneObject* cell) {
    const CCharItem* item = FindEquip(m_itemOnlyId, m_heroOnlyId);
    const auto position = Position(item);
    for (std::size_t hole = 0; position && hole < CXiangQianMgr::kHoles; ++hole) {
        const Button* icon = GetUI()->GetIcon_GemObject(static_cast<int>(hole) + 1);
        if (!icon || icon->Owner() != cell) continue;
        if (CXiangQianMgr::Instance()->CheckHoleCanOP_FoldDown(*position, hole))
            TakeGemOut(*position, hole);
        else
            SetGem(*position, hole);
    }
}

void WQ_Common_EquipUpgradeLogic::SetGem(std::size_t position, std::size_t hole) {
    const CXQ_HoleCfg& cfg = HoleCfg(position, hole);
    // The level is tested before the gems, so a closed hole gives its opening level instead of
    // sending the player to look for gems.
    if (GameMain::m_GameMainPlayer->GetLevel() < cfg.m_byOpenLevel)
        return MessageTipsLogic::Tip(UICommon::GetString(kText_GemOpensAt, cfg.m_byOpenLevel));
    const std::vector<std::uint16_t> gems = CXiangQianMgr::Instance()->GetGemsFor(position, hole);
    // With no fitting gem, the ways to get the type's first gem are shown instead.
    if (gems.empty()) {
        const CXQ_GemCfg* kind = XiangQianConfig::Instance()->GetGemCfgByGemType(cfg.m_byXGemTypeID);
        if (auto* ways = WQ_JumpToLogic::GetInstance(); ways && kind)
            ways->ShowInfo(kind->m_ustGemStartID, "", eUI_WQ_Common_EquipUpgrade);
        return;
    }
    // The last entry is taken, so the order in which GetGemsFor returns the gems decides which one
    // is offered.
    const std::uint16_t gem = gems.back();
    const CXQ_GemLevelCfg* price = XiangQianConfig::Instance()->GetGemLevelCfg(CXiangQianMgr::LevelOf(gem));
    // No tip is needed here when money is short, since CanPay has already shown the ways to get
    // it.
    if (!price || !CanPay(price->m_unConsumeMoney, price->m_unConsumeGold)) return;
    std::string question = UICommon::GetString(
        kText_GemSetAsk, CXiangQianMgr::PriceText(price->m_unConsumeMoney, price->m_unConsumeGold),
        NameOf(gem));
    // The chance is mentioned only when setting can fail: a rate of 80 adds the line, 100 doesn't.
    if (price->m_bySuccessRate < 100)
        question += "\n" + UICommon::GetString(kText_GemSetChance, price->m_bySuccessRate);
    MessageBoxLogic::ShowAlarm(
        question,
        [this, position, hole, gem, hero = m_heroOnlyId](bool yes) {
            // The answer may come much later, so the gem is looked up in the bag again and its
            // index is read only now; if it is gone, nothing is sent. Position, hole, gem and hero
            // are captured copies, so they stay as they were when the question was asked.
            const CItemBag2& bag = GameMain::m_GameMainPlayer->GetBag();
            const CCharItem* piece = yes ? bag.GetItemByItemID(gem) : nullptr;
            if (piece)
                AskServer(
                    GetUI()->GetIcon_GemObject(static_cast<int>(hole) + 1),
                    MsgEquipToWhere{
                        static_cast<std::uint16_t>(bag.GetItemIndexByOnlyID(piece->itembaseinfo.nOnlyInt)),
                        CXiangQianMgr::WhereOf(position, hole), static_cast<std::uint32_t>(hero)});
        },
        eShowYesOrNoType::eTypeYesNo);
}

// Expects a filled hole, as OnGem makes sure of, because the gem id read from it selects the
// price. Taking out has its own money and gold prices, separate from those for setting.
void WQ_Common_EquipUpgradeLogic::TakeGemOut(std::size_t position, std::size_t hole) {
    const std::uint16_t gem =
        CXiangQianMgr::Instance()->XiangQian().m_sMember[position].m_sHole[hole].ustGemItemID;
    const CXQ_GemLevelCfg* price = XiangQianConfig::Instance()->GetGemLevelCfg(CXiangQianMgr::LevelOf(gem));
    if (!price || !CanPay(price->m_unFlodDownMoney, price->m_unFlodDownGold)) return;
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(kText_GemTakeOutAsk,
                            CXiangQianMgr::PriceText(price->m_unFlodDownMoney, price->m_unFlodDownGold),
                            NameOf(gem)),
        [this, position, hole](bool yes) {
            // The request names only the place, so the gem doesn't have to be looked up again
            // after the answer.
            if (yes)
                AskServer(GetUI()->GetIcon_GemObject(static_cast<int>(hole) + 1),
                          MsgUnEquip{.ustWhere = CXiangQianMgr::WhereOf(position, hole)});
        },
        eShowYesOrNoType::eTypeYesNo);
}
