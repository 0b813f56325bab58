/*
 * Shows what forgetting a manual gives back and costs, and sends the request once the player
 * agrees. Refresh collects the refund into one set of item counts, fills the list from it and
 * hands the fee to the window to show below. The button's handler doesn't rely on what Refresh
 * worked out: it reads the window's manual and the fee afresh, builds the request and asks the
 * player first. InitData ties the button to that handler, so it has to run before the button can
 * do anything.
 */
#include "Brisol/roster/SkillReturnPage.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;

namespace {

/// For its level, and copies of the manual that refined it.
ItemCounts GivenBack(const HeroSkill& skill) {
    ItemCounts back;
    const std::int32_t reached = skill.Data().NowBaseLevel();
    // A level without a row is logged and costs only the level's part of the refund; the copies
    // from refining are still added below.
    if (const auto* level = CSkill_TuPo_wqTable::Instance()->GetSkill_TuPo_wqPair(reached))
        back = level->GetMijiLevelupRefund(skill.Grade());
    else
        DebugCustom::LogError("WQ_Profile_SkillLevelUpLogic._refreshSkillReturn CSkill_TuPo_wqPair(" +
                              NumberText(reached) + ") not found");
    const auto* refined =
        CMartialCheats_UpgradeTable::Instance()->GetMartialCheats_UpgradePair(skill.Refinement());
    const CMartialCheatsPair* with = skill.RefinedWith();
    // Zero when the refinement has no row or the manual was not refined with anything, so `with`
    // is surely set wherever copies is above zero.
    const std::uint16_t copies =
        refined && with ? refined->RefundValue(static_cast<enumTovu_Skill_Pinjie>(skill.Grade())) : 0;
    // Adding merges with the level's part: 3 of an item from the level and 2 copies of the same
    // item make one row of 5. Without the check, operator[] would create an entry even for zero
    // copies, and the list would no longer count as empty.
    if (copies > 0) back[static_cast<std::uint16_t>(with->m_nItemId)] += copies;
    return back;
}

}  // namespace

void SkillReturnPage::InitData() {
    const auto& ui = *m_window.GetUI();
    SetText(ui.GetLabel_SKUPR_Empty_RefundObject(), UICommon::GetString(eEnumType_WQ_Skill_Empty_Refund));
    m_window.OnClick(ui.GetButton_SKReturnObject(),
                     [this](SceneObject* button) { Button_SKReturnOnButtonClick(button); });
}

void SkillReturnPage::Refresh(const HeroSkill& skill) {
    const auto& ui = *m_window.GetUI();
    const ItemCounts back = GivenBack(skill);
    ShowWidget(ui.GetLabel_SKUPR_Empty_RefundObject(), back.empty());
    FillList<Item_SKUP_ReturnCtrl>(
        ui.GetTable_BKRObject(), ui.GetItem_SKUP_ReturnObject(), back.size(),
        [this](Item_SKUP_ReturnCtrl& row) {
            // The handler reads ItemID at the click instead of capturing it, so a row that was
            // filled again tells of the item it has now.
            m_window.OnClick(&row, [](SceneObject* clicked) {
                WQ_GeneralItemTipsBoxLogic::ShowItemInfo(clicked->Get<Item_SKUP_ReturnCtrl>()->ItemID);
            });
        },
        [&back](Item_SKUP_ReturnCtrl& row, std::size_t i) {
            const auto& [item, count] = *std::next(back.begin(), static_cast<std::ptrdiff_t>(i));
            row.ItemID = item;
            UICommon::SetItemBaseIcon(
                row.GetItemSkillObject(), item,
                {.nCount = count, .eCount = IconLook::Count::Number, .bShowItemName = true});
        });
    const Cfg_Data& rules = *Cfg_Data::Instance();
    ItemCounts fee;
    fee[rules.m_ustTovu_Wuxue_ForgetFee_Itemid] = rules.m_unTovu_Wuxue_ForgetFee_Value;
    m_window.ShowBelow({.costs = fee});
}

void SkillReturnPage::Button_SKReturnOnButtonClick(SceneObject*) {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const auto skill = m_window.Skill();
    const CItemCommon* fee =
        CItemDetail::GetTheItemDetail()->GetItemByID(rules.m_ustTovu_Wuxue_ForgetFee_Itemid);
    // The question needs the names of both, so without a manual in the window or a definition of
    // the fee's item nothing is asked.
    if (!skill || !fee) return;
    // The window may show another manual by the time of the answer.
    const Msg_C_S_Req_Tovu_Miji_Delete request{m_window.HeroOnlyID(), m_window.MijiID()};
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_SkillUI_WuxueForgetSkill, fee->strItemName,
                            rules.m_unTovu_Wuxue_ForgetFee_Value, skill->Definition().strSkillName),
        [this, request](bool yes) {
            // The hero is looked up again by the id in the request, since the state may have
            // changed while the question was open.
            if (yes && HeroForRequest("Send_C_S_Hero_Skill_Delete", request.dwOnlyHeroID))
                AskServer(m_window.GetUI()->GetButton_SKReturnObject(), request);
        },
        eShowYesOrNoType::eTypeYesNo);
}
