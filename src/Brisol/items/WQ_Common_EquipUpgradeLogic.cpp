/*
 * Shows what the next refining level of a piece brings and costs, and sends the request to refine
 * it. Refresh finds the piece from the two stored ids and passes it to the methods for materials,
 * attributes, strengthening and gems. ShowMaterials also records which item each cell holds, and
 * OnMaterial depends on that record. The upgrade button checks everything again by itself, since
 * the bag may have changed after the last drawing. The piece is not altered here; a new level
 * shows when Refresh reads it.
 */
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;

namespace {

const CItemCommon* DefinitionOf(const CCharItem& item) {
    return CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
}
/// What the next step takes; none at the highest level.
const CJingLian_wqPair* NextStep(const CCharItem& item) {
    // The table is keyed by the level the piece has now, so row 4 holds the cost of going from 4
    // to 5. With a highest level of 10, level 9 still reads row 9 and level 10 gives null.
    const std::int32_t level = item.equipdata.m_nIntensifyLevelES;
    return level < TableCommon::GetJingLianMaxLevel(DefinitionOf(item))
               ? CJingLian_wqTable::Instance()->GetJingLian_wqPair(level)
               : nullptr;
}

// count is the amount still missing, not the whole amount needed.
void ShowWaysTo(std::int32_t itemId, std::int64_t count) {
    if (auto* ways = WQ_JumpToLogic::GetInstance())
        ways->ShowInfo(itemId, "", {eUI_WQ_Common_EquipUpgrade}, static_cast<std::int32_t>(count));
}

}  // namespace

void WQ_Common_EquipUpgradeLogic::InitData() {
    using Self = WQ_Common_EquipUpgradeLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_EquipUpgradeObject(), &Self::Button_EquipUpgradeOnButtonClick);
    // Cells are numbered from 1 in the widget names, while m_materials counts from 0.
    for (int cell : {1, 2}) BindClick(GetUI()->GetItemIconObject(cell), &Self::OnMaterial);
    for (int cell : {1, 2, 3, 4, 5}) BindClick(GetUI()->GetIcon_GemObject(cell), &Self::OnGem);
    // Both strengthening buttons share one handler and differ only in the flag. The lambda copies
    // the button pointer and the flag, because the pairs of this loop are gone by the time of a
    // click.
    for (const auto& [button, most] : {std::pair{GetUI()->GetButton_QiangHuaObject(), false},
                                       {GetUI()->GetButton_QiangHuaMaxObject(), true}})
        if (button)
            BindClick(button->Owner(),
                      [this, button = button, most = most](SceneObject*) { QiangHua(button, most); });
}

// A hero id of 0 or less means the bag; otherwise only that hero's equipment is searched. Callers
// look the piece up again for each action instead of keeping the pointer, since the piece may be
// gone by then.
const CCharItem* WQ_Common_EquipUpgradeLogic::FindEquip(std::int64_t itemOnlyId, std::int64_t heroOnlyId) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (itemOnlyId <= 0 || !player) return nullptr;
    if (heroOnlyId <= 0) return player->GetBag().GetItemByOnlyeID(itemOnlyId);
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(heroOnlyId);
    return hero ? hero->GetHeroEquipByOnlyID(itemOnlyId) : nullptr;
}

// Both ids must be set before the window becomes visible, so that a refresh on showing finds the
// new piece.
void WQ_Common_EquipUpgradeLogic::ShowEquipUpgrade(std::int64_t itemOnlyId, std::int64_t heroOnlyId) {
    m_itemOnlyId = itemOnlyId;
    m_heroOnlyId = heroOnlyId;
    SetVisible(true);
}

void WQ_Common_EquipUpgradeLogic::Refresh() {
    const CCharItem* item = FindEquip(m_itemOnlyId, m_heroOnlyId);
    const CItemCommon* definition = item ? DefinitionOf(*item) : nullptr;
    if (!GetUI()) return;
    const bool isEquip = definition && definition->IsEquip();
    // Runs even without a valid piece: a null step clears m_materials and hides the cells, so no
    // click can act on old materials.
    ShowMaterials(isEquip ? NextStep(*item) : nullptr);
    if (!isEquip) return;
    UICommon::SetItemBaseIcon(GetUI()->GetItemBaseIconObject(), *item, {.bShowItemName = true});
    ShowAttributes(*item);
    ShowQiangHua(*item);
    ShowGems(*item);
}

// Fills the cells in the order of the step's materials, then hides the unused ones and shows the
// price in a colour that tells whether it can be paid.
void WQ_Common_EquipUpgradeLogic::ShowMaterials(const CJingLian_wqPair* step) {
    m_materials = {};
    std::size_t used = 0;
    if (step)
        for (const auto& [material, count] : step->m_dictAffixCount) {
            // The size test keeps the write below inside m_materials. Materials without a
            // definition take no cell, so if the first of three is unknown, the second goes to
            // cell 1 and the third to cell 2.
            if (used == m_materials.size() || !CItemDetail::GetTheItemDetail()->GetItemByID(material))
                continue;
            // After the increment, used is also the number of the cell: the first material is
            // stored at index 0 and drawn in cell 1.
            m_materials[used++] = material;
            if (const Button* cell = GetUI()->GetItemIconObject(static_cast<int>(used)))
                UICommon::SetItemBaseIcon(cell->Owner(), material,
                                          {.nCount = count,
                                           .eCount = IconLook::Count::Held,
                                           .eMeetColorType = eMeetTextColorType::eType_MeetSet2});
        }
    // With one material, used is 1, so cell 1 is shown and cell 2 hidden.
    for (std::size_t i = 0; i < m_materials.size(); ++i)
        if (const Button* cell = GetUI()->GetItemIconObject(static_cast<int>(i) + 1))
            cell->Owner()->SetActive(i < used);
    Label* money = GetUI()->GetLabel_MoneyObject();
    // Without a step the price text is left alone; at the highest level ShowAttributes hides the
    // panel it lies in.
    if (!step || !money) return;
    money->SetText(LogicCommon::FormatMoneyString(step->m_nMoney));
    // Holding exactly the price is enough.
    const bool enough = GameMain::m_GameMainPlayer->GetAllMoney() >= step->m_nMoney;
    money->SetTint(CColor_Configure::Instance()->getColorex(enough ? ColorConfigure::CC_Meet2_Color
                                                                   : ColorConfigure::CC_NotMeet2_Color));
}

// Builds pairs of texts, the present level on the left and the next on the right, and turns them
// into table rows. It also switches between the panels for refining and the one for the highest
// level.
void WQ_Common_EquipUpgradeLogic::ShowAttributes(const CCharItem& item) {
    const std::int32_t level = item.equipdata.m_nIntensifyLevelES;
    const std::int32_t highest = TableCommon::GetJingLianMaxLevel(DefinitionOf(item));
    const bool canRise = level < highest;
    const auto show = [](SceneObject* panel, bool on) {
        if (panel) panel->SetActive(on);
    };
    show(GetUI()->GetPanel_MaxLevelObject(), !canRise);
    show(GetUI()->GetPanel_MaterialsObject(), canRise);
    show(GetUI()->GetPanel_OperateObject(), canRise);

    // At the highest level next equals level, so both lookups below ask for a level that exists
    // and both columns show the same values.
    const std::int32_t next = canRise ? level + 1 : level;
    // The first row holds the level titles. With a highest level of 10, a piece at 9 gets the
    // titles of 9 and 10, and a piece at 10 gets its own title and the text for the highest level.
    std::vector<std::pair<std::string, std::string>> rows{
        {TableCommon::GetJingLianTitle(level, !canRise),
         canRise ? TableCommon::GetJingLianTitle(next, next == highest)
                 : UICommon::GetString(eEnumType_WQ_EquipUpgrade_MaxLevel)}};
    const auto values = [&item](std::int32_t at) {
        return LogicCommon::GetEquipJingLianAddAttribute(item.itembaseinfo.ustItemID, at,
                                                         item.CountAffixNum());
    };
    const auto later = values(next);
    for (const auto& [attribute, value] : values(level)) {
        // Values are paired by attribute, not by order; an attribute without a value at the next
        // level gets no row.
        const auto found = later.find(attribute);
        if (found == later.end()) continue;
        const std::string name = TableCommon::GetFightAttriTitle(attribute);
        rows.emplace_back(FormatText("{0} +{1}", name, value), FormatText("{0} +{1}", name, found->second));
    }
    FillList<Entry_EqupUpAttributeCtrl>(
        GetUI()->GetTable_BaseAttributeObject(), GetUI()->GetEntry_EqupUpAttributeObject(), rows.size(),
        [](Entry_EqupUpAttributeCtrl&) {},
        [&rows](Entry_EqupUpAttributeCtrl& row, std::size_t i) {
            SetText(row.GetLabel_CurValueObject(), rows[i].first);
            SetText(row.GetLabel_NextNextObject(), rows[i].second);
        });
}

void WQ_Common_EquipUpgradeLogic::OnMaterial(SceneObject* cell) {
    // Cell i shows the material at index i - 1, as ShowMaterials stored it.
    for (int i : {1, 2})
        if (const Button* icon = GetUI()->GetItemIconObject(i); icon && icon->Owner() == cell)
            WQ_GeneralItemTipsBoxLogic::ShowItemInfo(m_materials[static_cast<std::size_t>(i - 1)]);
}

// Checks the piece, its definition, its level, the step, the materials and the money in that
// order, and stops at the first failure with its own tip. The later checks rely on the earlier
// ones, so the order matters.
void WQ_Common_EquipUpgradeLogic::Button_EquipUpgradeOnButtonClick(SceneObject*) {
    const CCharItem* item = FindEquip(m_itemOnlyId, m_heroOnlyId);
    if (!item) return MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err1);
    const CItemCommon* definition = DefinitionOf(*item);
    if (!definition) return MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err2);
    if (item->equipdata.m_nIntensifyLevelES >= TableCommon::GetJingLianMaxLevel(definition))
        return MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err3);
    const CJingLian_wqPair* step = NextStep(*item);
    if (!step) return MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err4);
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    for (const auto& [id, count] : step->m_dictAffixCount) {
        const CItemCommon* material = CItemDetail::GetTheItemDetail()->GetItemByID(id);
        if (!material) return MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err5);
        if (player.GetItemCount(id) >= count) continue;
        MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err6);
        // Only the first material that falls short is reported, with the missing amount: 5 needed
        // and 3 held asks for 2.
        return ShowWaysTo(id, count - player.GetItemCount(id));
    }
    if (player.GetAllMoney() < step->m_nMoney) {
        MessageTipsLogic::Tip(eEnumType_WQ_EquipUpgrade_Condition_Err7);
        // For money a count of 1 is passed, not the missing sum.
        return ShowWaysTo(kMoneyItem, 1);
    }
    // The request carries only the piece and its wearer; neither the level nor the cost is sent.
    AskServer(GetUI()->GetButton_EquipUpgradeObject(),
              Msg_C_S_Req_Tovu_Equip_Refine{item->itembaseinfo.nOnlyInt, m_heroOnlyId});
}
