/*
 * Runs the item tips window: Open stores which item, which piece and where it was asked from, then
 * fills the buttons, texts and icon from that. The click handlers later work from the same stored
 * ids and look the piece up in the bag again, because the bag can change while the window is up.
 * Some clicks send a request to the server, others close this window and hand the piece on to
 * another one. InitLogic has to find the widgets first, since Open does nothing without them.
 */
#include "Brisol/items/ItemTipsLogic.h"

#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CHeChengMgr.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/items/HeroEquips.h"
#include "Brisol/items/ItemTipsUI.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/items/WQ_BatchDelItemLogic.h"
#include "Brisol/items/WQ_Common_EquipInfoLogic.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/CommonTexts.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Gems{1527}, kText_AskCombine{1529}, kText_Combine{1530},
    kText_Use{1531}, kText_Exchange{1532}, kText_Wear{1533};

// Has no widgets of its own: the cloned template is itself the label, so ShowRows takes the Label
// from the row's owner.
struct TextRow : RowBinder {};

// Runs after the player has answered, so the piece is looked up anew and may be gone or locked by
// then. The count is capped at what is left: asked for 5 with 3 there, it sends 3.
void Throw(std::int64_t onlyId, std::uint16_t count) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CCharItem* item = player ? player->GetBag().GetItemByOnlyeID(onlyId) : nullptr;
    if (!item) return;
    if (item->storageinfo.bIsLocked) return MessageBoxLogic::ShowAlarm(eEnumType_ItemHaveBeenLocked);
    Send(Msg_C_S_Req_Tovu_ThrowAwayItems{onlyId, std::min(count, item->itembaseinfo.ustItemCount)});
}

/// Whether the bag has a gem for the piece that the hero wears.
bool TakesGem(const CItemCommon& item, std::int64_t heroOnlyId) {
    // A piece without a position for this hero takes no gem, so the bag isn't searched for it.
    const auto position = CXiangQianMgr::PositionOf(item, heroOnlyId);
    return position &&
           CXiangQianMgr::Instance()->CheckXPositionNeedGemExistInPack(*position) == eEquipChance::Possible;
}

/// Asks whether the player wants a gem of the next level for several of this one.
void CombineGems(Button* button, const CItemCommon& gem) {
    // A chain of lookups: the recipe that uses this gem, the gem it makes, and the price for that
    // gem's level. Each step gives null when the one before did.
    const CHC_Item* recipe = CHeChengMgr::Instance()->GetHCItemCfgbyMaterialsID(gem.ustItemID);
    const CItemCommon* product =
        recipe ? CItemDetail::GetTheItemDetail()->GetItemByID(recipe->m_ustItemID) : nullptr;
    const CXQ_GemLevelCfg* price =
        product ? XiangQianConfig::Instance()->GetGemLevelCfg(CXiangQianMgr::LevelOf(product->ustItemID))
                : nullptr;
    // Price is set only when recipe and product are, so this one test covers all three pointers
    // used below.
    if (!price) return;
    const std::string needed = UICommon::GetString(kText_Gems, recipe->m_materials[0].count, gem.strItemName);
    // Too few materials end here with a tip that names what is needed, before any question or
    // request.
    if (!CHeChengMgr::Instance()->CheckIsCanHeCheng(recipe->m_ustItemID))
        return MessageTipsLogic::Tip(UICommon::GetString(kText_Needs, needed));
    // The answer comes after this function has returned, so the lambda holds the recipe's item id
    // by value and the button through a Ref, and no locals by reference.
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(kText_AskCombine,
                            CXiangQianMgr::PriceText(price->m_unCOFMoney, price->m_unCOFGold), needed,
                            product->strItemName, recipe->m_bySuccessRate),
        [button = Ref<Button>(button), item = recipe->m_ustItemID](bool yes) {
            if (yes) AskServer(button.Get(), Msg_C_S_Req_HeCheng{item});
        },
        eShowYesOrNoType::eTypeYesNo);
}

}  // namespace

void ItemTipsLogic::InitLogic(const std::string& strRootName) {
    using Self = ItemTipsLogic;
    // The base must run first, as GetRoot is read right after it. Without a root m_ui stays unset,
    // and Open tests for that.
    Logic::InitLogic(strRootName);
    if (!GetRoot()) return;
    m_ui = AddWidgets(*GetRoot());
    LocalizeLabels(*m_ui);
    BindClick(m_ui->GetButton_CloseMakeObject(), &Self::Button_CloseMakeOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(m_ui->GetButton_DelObject(), &Self::Button_DelOnButtonClick);
    BindClick(m_ui->GetButton_UseObject(), &Self::Button_UseOnButtonClick);
    BindClick(m_ui->GetButton_Equip_ChangeObject(), &Self::Button_Equip_ChangeOnButtonClick);
    BindClick(m_ui->GetButton_Equip_TakeoffObject(), &Self::Button_Equip_TakeoffOnButtonClick);
    BindClick(m_ui->GetButton_Equip_UplevelObject(), &Self::Button_Equip_UplevelOnButtonClick);
    BindClick(m_ui->GetButton_StorePack_ChangeObject(), &Self::Button_StorePack_ChangeOnButtonClick);
    BindClick(m_ui->GetButton_Equip_RongLianObject(), &Self::Button_Equip_RongLianOnButtonClick);
    BindClick(m_ui->GetButton_Restore_UseObject(), &Self::Button_Restore_UseOnButtonClick);
    BindClick(m_ui->GetButton_Material_BatchDelObject(), &Self::Button_Material_BatchDelOnButtonClick);
}

// Other items leave the window alone. If the shown piece is still in the bag, Open runs again with
// the same ids, so count and buttons are made afresh; otherwise the window closes. Open gets
// m_from by reference here and assigns it to itself, which has to stay harmless.
void ItemTipsLogic::ItemRemove_RefreshShow(std::uint16_t ustItemID) {
    if (!IsShow() || m_itemId != ustItemID) return;
    // Who opens one box after another finds the button where it was.
    if (const CCharItem* left = BagItem())
        Open(m_itemId, m_itemOnlyId, left, m_from);
    else
        SetVisible(false);
}

void ItemTipsLogic::Open(std::uint16_t itemId, std::int64_t itemOnlyId, const CCharItem* piece,
                         const ItemTipsFrom& from) {
    // An unknown id leaves the window as it was, with the old item still stored.
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!item || !m_ui) return;
    // These three are stored before ShowButtons, which reads m_itemOnlyId and m_from instead of
    // taking them as arguments.
    m_itemId = itemId;
    m_itemOnlyId = itemOnlyId;
    m_from = from;
    SetVisible(true);
    ShowButtons(*item, piece);
    const ItemTipsText text = MakeItemTipsText(itemId, piece, from);
    SetText(m_ui->GetLabel_EquipItem_TypePosObject(), text.part);
    SetText(m_ui->GetLabel_ItemSubtitleObject(), text.subtitle);
    ShowRows(text.rows);
    if (piece)
        UICommon::SetItemBaseIcon(m_ui->GetItemBaseInfoObject(), *piece, {.bShowItemName = true});
    else
        UICommon::SetItemBaseIcon(m_ui->GetItemBaseInfoObject(), itemId, {.bShowItemName = true});
}

void ItemTipsLogic::ShowRows(const std::vector<std::string>& rows) const {
    // The row count is whatever the text has, one copy of the template label for each string,
    // blank strings included as spacing.
    FillList<TextRow>(
        m_ui->GetTableObject(), m_ui->GetLabel_RowDescriptObject(), rows.size(), [](TextRow&) {},
        [&rows](TextRow& row, std::size_t i) { SetText(row.Owner()->Get<Label>(), rows[i]); });
    // Back to the top, or the scroll position of the item shown before would carry over to this
    // one.
    if (ScrollView* view = m_ui->GetScrollView_SkillListObject()) view->ResetPosition();
}

// Sorts the case into worn, inBag or moves, of which at most one holds, and derives each button
// from that. With a unique id, justShow false and neither warehouse side set, heroOnlyId 0 means
// inBag and any other hero id means worn. With the defaults of ItemTipsFrom none holds and all
// buttons are off.
void ItemTipsLogic::ShowButtons(const CItemCommon& item, const CCharItem* piece) const {
    using enum enumItemType;
    // Doesn't look at justShow: in the warehouse window the move button shows even when justShow
    // is left true.
    const bool moves = m_from.storage || m_from.pack;
    const bool acts = m_itemOnlyId != 0 && !m_from.justShow && !moves;
    const bool worn = acts && m_from.heroOnlyId != 0;
    const bool inBag = acts && !worn;
    TovuModuleCfgMgr& rules = GameLogicManager::GetInstance()->ModuleCfg();
    const bool fast = inBag && rules.PackFastOP_Open();
    // Null for whatever isn't a material, which keeps the batch button off below.
    const auto* material = dynamic_cast<const CCreateMaterial*>(&item);
    const auto show = [](const Button* button, bool on) {
        if (button) button->Owner()->SetActive(on);
    };
    const auto name = [](const Button* button, eString_client_EnumType text) {
        const SceneObject* title = button ? button->Owner()->Child("Label_Title") : nullptr;
        if (title) SetText(title->Get<Label>(), UICommon::GetString(text));
    };
    const bool isGem = item.Is(ITEMTYPE_GEM);
    show(m_ui->GetButton_DelObject(), inBag && !item.Is(ITEMTYPE_TASK));
    // What makes an item usable depends on its kind: a gem needs a recipe that takes it as
    // material, a manual needs the module rule, and the rest need their own bPickUseitem flag.
    show(m_ui->GetButton_UseObject(),
         inBag && piece &&
             (isGem ? CHeChengMgr::Instance()->GetHCItemCfgbyMaterialsID(item.ustItemID) != nullptr
              : item.Is(ITEMTYPE_REEL) ? rules.MijiUnlockShare()
                                       : item.bPickUseitem != 0));
    name(m_ui->GetButton_UseObject(), isGem ? kText_Combine : kText_Use);
    // One button serves two cases, so its title has to change along with its visibility: exchange
    // for a worn piece, wear for equipment in the bag.
    show(m_ui->GetButton_Equip_ChangeObject(), worn || (inBag && item.IsEquip()));
    name(m_ui->GetButton_Equip_ChangeObject(), worn ? kText_Exchange : kText_Wear);
    show(m_ui->GetButton_Equip_TakeoffObject(), worn);
    show(m_ui->GetButton_Equip_UplevelObject(), worn);
    // Marks the upgrade button when the bag holds a gem that this worn piece can take.
    if (worn && m_ui->GetButton_Equip_UplevelObject())
        UICommon::ShowAlert(m_ui->GetButton_Equip_UplevelObject()->Owner(),
                            TakesGem(item, m_from.heroOnlyId));
    // Task items can't be put into the warehouse, but one that already lies there can still be
    // taken out.
    show(m_ui->GetButton_StorePack_ChangeObject(), moves && !(m_from.pack && item.Is(ITEMTYPE_TASK)));
    show(m_ui->GetButton_Equip_RongLianObject(), fast && item.IsEquip());
    const bool isGift = item.nAddResult_Type == static_cast<std::int32_t>(emDanYaoShowType::eType_Relation);
    // Needs bPickUseitem to be 0, while Use needs it set for items that are neither gem nor
    // manual, so such an item offers one of the two, not both.
    show(m_ui->GetButton_Restore_UseObject(),
         fast && (item.Is(ITEMTYPE_RESTORE) || isGift) && item.bPickUseitem == 0);
    show(m_ui->GetButton_Material_BatchDelObject(),
         fast && material && WQ_BatchDelItemLogic::IsKind(material->stMaterialType));
    show(m_ui->GetButton_Reel_ReclaimObject(), false);
    if (const Button* move = m_ui->GetButton_StorePack_ChangeObject())
        SetText(
            move->Owner()->GetOrAdd<ItemTipsMove>()->Getbase_nameObject(),
            UICommon::GetString(m_from.storage ? eEnumType_WQ_TakeOutStorage : eEnumType_WQ_TakeInStorage));
}

// Searches on each call instead of keeping the pointer given to Open, which could be stale by the
// time of a click. Null also when there is no player yet.
const CCharItem* ItemTipsLogic::BagItem() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? player->GetBag().GetItemByOnlyeID(m_itemOnlyId) : nullptr;
}

void ItemTipsLogic::Button_DelOnButtonClick(SceneObject*) {
    const CCharItem* item = BagItem();
    if (!item) return;
    // The number is fixed when the question is asked. If it names 10 and 12 are there at the
    // answer, 10 go and 2 stay; if 4 are left, Throw sends 4.
    const std::uint16_t count = item->itembaseinfo.ustItemCount;
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(m_itemId);
    const auto answer = [this, onlyId = m_itemOnlyId, count](bool yes) {
        if (!yes) return;
        Throw(onlyId, count);  // pieces that came meanwhile stay
        SetVisible(false);
    };
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_ConfirmDiscardedItemsTips, definition->strItemName, count), answer,
        eShowYesOrNoType::eTypeYesNo);
}

void ItemTipsLogic::Button_UseOnButtonClick(SceneObject*) {
    const CCharItem* item = BagItem();
    if (!item) return;
    Button* use = m_ui->GetButton_UseObject();
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(m_itemId);
    // Gems go first and leave here: their button reads as combining, and they are not used up
    // through UseItem.
    if (definition && definition->Is(enumItemType::ITEMTYPE_GEM)) return CombineGems(use, *definition);
    // The window stays open in both cases. For ordinary items the button is turned off only if
    // UseItem returned true, since otherwise no answer would come to turn it on again.
    if (CItemDetail::GetTheItemDetail()->GetItemByID<CItemReel>(m_itemId))
        AskServer(use, Msg_C_S_Req_Tovu_Miji_Unlock{m_itemOnlyId});
    else if (UseItemCom::UseItem(GameMain::m_GameMainPlayer->GetBag().GetItemIndexByOnlyID(m_itemOnlyId), 1))
        TurnOffUntilAnswer<MsgUseGoods>(use);
}

// Closes itself before the upgrade window opens, and passes on both the piece and its wearer.
void ItemTipsLogic::Button_Equip_UplevelOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (auto* window = WQ_Common_EquipUpgradeLogic::GetInstance())
        window->ShowEquipUpgrade(m_itemOnlyId, m_from.heroOnlyId);
}

// Serves both titles of the button, wear and exchange. An id that isn't equipment gives null here,
// and the click then only closes the window.
void ItemTipsLogic::Button_Equip_ChangeOnButtonClick(SceneObject*) {
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(m_itemId);
    SetVisible(false);
    if (equip) HeroEquips::Offer(*equip, m_itemOnlyId);
}

void ItemTipsLogic::Button_Equip_TakeoffOnButtonClick(SceneObject*) {
    // When TakeOff returns false the window stays open, so the player still sees the piece.
    if (WQ_Common_EquipInfoLogic::TakeOff(m_itemOnlyId, m_from.heroOnlyId)) SetVisible(false);
}

void ItemTipsLogic::Button_StorePack_ChangeOnButtonClick(SceneObject*) {
    SetVisible(false);
    // An id of 0 means the item in general, so there is no piece to move. The direction follows
    // m_from.storage, the same flag that chose the button's text.
    if (m_itemOnlyId > 0)
        CallBack_StorePack_Click(m_itemOnlyId,
                                 m_from.storage ? emStoreTakeType::emTakeOut : emStoreTakeType::emTakeIn);
}

void ItemTipsLogic::Button_Material_BatchDelOnButtonClick(SceneObject*) {
    const auto* material = CItemDetail::GetTheItemDetail()->GetItemByID<CCreateMaterial>(m_itemId);
    SetVisible(false);
    // The cast relies on ShowButtons, which offers this button only for material types that IsKind
    // accepts.
    if (auto* window = WQ_BatchDelItemLogic::GetInstance(); window && material)
        window->ShowBatchDelItem(static_cast<WQ_BatchDelItemLogic::emBatchDelType>(material->stMaterialType));
}
