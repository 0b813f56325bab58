/*
 * Lets the player choose kinds and qualities of material, lists the matching pieces of the bag and
 * asks the server to destroy them. ShowBatchDelItem loads the options, whose DefSel flags then
 * serve as the current choice; each accepted click goes through Choose, which changes the flag and
 * saves the group. The listing button runs Find and keeps ids and counts in m_listed, and the
 * confirm button compares these with the bag once more before sending. Showing or hiding the
 * listing empties m_listed, so a confirmation acts on the latest list alone.
 */
#include "Brisol/items/WQ_BatchDelItemLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "platform/io/Preferences.h"

using enum eString_client_EnumType;

namespace {

using Self = WQ_BatchDelItemLogic;

// The keys below exist once and not per account, so this name tells whose values they hold.
const std::string kOwner = "_batch_del_cfg_key";  // the account whose choice is kept
const std::string kLevels = "_batch_del_cfg_zhuzao", kHerbs = "_batch_del_cfg_danyao",
                  kQualityOfZhuZao = "_batch_del_cfg_common_quality_from_zhuzao",
                  kQualityOfDanYao = "_batch_del_cfg_common_quality_from_danyao";

// Both types use the same class for their qualities, and separate keys keep one choice from
// overwriting the other.
const std::string& QualityKey(Self::emBatchDelType type) {
    return type == Self::emDanYao ? kQualityOfDanYao : kQualityOfZhuZao;
}
bool IsOwnChoice() {
    return Preferences::Get().GetText(kOwner) == GameFrame::GetInstance()->GetUseName();
}

template <typename Group>
Group Load(const std::string& key, const Group& usual) {
    // The usual options step in when the kept ones belong to another account, and also when the
    // text does not yield a group.
    return (IsOwnChoice() ? Group::ToObject(Preferences::Get().GetText(key)) : std::nullopt).value_or(usual);
}
template <typename Group>
void Save(const std::string& key, const Group& group) {
    // The first save of another account removes the four old choices. Otherwise the three keys not
    // written now would pass for its own as soon as the owner's name changes, which is why this
    // comes before the name is set.
    if (!IsOwnChoice())
        for (const std::string& other : {kLevels, kHerbs, kQualityOfZhuZao, kQualityOfDanYao})
            Preferences::Get().Remove(other);
    Preferences::Get().SetText(kOwner, GameFrame::GetInstance()->GetUseName());
    Preferences::Get().SetText(key, group.ToString());
}

}  // namespace

void WQ_BatchDelItemLogic::InitData() {
    BindClick(GetUI()->GetButton_BatchDel_OptionObject(), &Self::Button_BatchDel_OptionOnButtonClick);
    BindClick(GetUI()->GetButton_Confirm_BatchDelObject(), &Self::Button_Confirm_BatchDelOnButtonClick);
    BindClick(GetUI()->GetButton_CloseMake_OptionObject(), &Self::Button_CloseMake_OptionOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_CloseMake_ListingObject(), &Self::Button_CloseMake_ListingOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    SetText(GetUI()->GetLabel_Empty_ListingObject(), UICommon::GetString(eEnumType_EmptyBatchDelItemListing));
}

void WQ_BatchDelItemLogic::LoadOptions() {
    const Cfg_Data& usual = *Cfg_Data::Instance();
    m_levels = Load(kLevels, usual.m_BatchDel_ZhuZao);
    m_herbs = Load(kHerbs, usual.m_BatchDel_DanYao);
    m_quality = Load(QualityKey(m_type), usual.m_BatchDel_CommonQuality);
}

void WQ_BatchDelItemLogic::ShowBatchDelItem(emBatchDelType emType) {
    if (!GetUI()) return;
    // Has to be set before LoadOptions, which picks the key of the quality by it.
    m_type = emType;
    LoadOptions();
    SetVisible(true);
    ShowListing(false);
    // Generic because the two groups are different classes that share the names of their members.
    const auto titles = [this](const auto& group) {
        SetText(GetUI()->GetLabel_Title_OptionObject(),
                CString_clientTable::GetString(group.Title_String_csv_id));
        SetText(GetUI()->GetLabel_Title_OptionUPObject(),
                CString_clientTable::GetString(group.Child_Title_String_csv_id));
        ShowOptions(GetUI()->GetGrid_UP_OptionObject(), group, &Self::OnKind);
    };
    if (m_type == emDanYao)
        titles(m_herbs);
    else
        titles(m_levels);
    SetText(GetUI()->GetLabel_Title_OptionDOWNObject(),
            CString_clientTable::GetString(m_quality.Child_Title_String_csv_id));
    ShowOptions(GetUI()->GetGrid_DOWN_OptionObject(), m_quality, &Self::OnQuality);
}

template <typename Group>
void WQ_BatchDelItemLogic::ShowOptions(Grid* grid, const Group& group, void (Self::*onClick)(SceneObject*)) {
    const auto& options = group.m_lstElement;
    FillList<WQ_BatchDelItem_Option>(
        grid, GetUI()->GetButton_Toggle_Item_OptionObject(), options.size(),
        [this, onClick](WQ_BatchDelItem_Option& row) { BindClick(&row, onClick); },
        [&options](WQ_BatchDelItem_Option& row, std::size_t i) {
            // Choose finds the option again by this id.
            row.OptionID = options[i].ID;
            SetText(row.GetLabelObject(), CString_clientTable::GetString(options[i].String_csv_id));
            row.Owner()->template Get<Toggle>()->SetValue(options[i].DefSel);
        });
}

template <typename Group>
void WQ_BatchDelItemLogic::Choose(SceneObject* object, Group& group, const std::string& key) {
    Toggle* toggle = object->Get<Toggle>();
    // The toggle has already changed, but the group has not. A count of 1 therefore means that the
    // last chosen option was just switched off: it is switched on again and nothing is saved. With
    // 2 chosen, one may go.
    if (!toggle->Value() && group.NowSelCount() < 2) return toggle->SetValue(true);  // one stays chosen
    for (auto& option : group.m_lstElement)
        if (option.ID == object->Get<WQ_BatchDelItem_Option>()->OptionID) option.DefSel = toggle->Value();
    Save(key, group);
}
void WQ_BatchDelItemLogic::OnKind(SceneObject* toggle) {
    if (m_type == emDanYao)
        Choose(toggle, m_herbs, kHerbs);
    else
        Choose(toggle, m_levels, kLevels);
}
void WQ_BatchDelItemLogic::OnQuality(SceneObject* toggle) {
    Choose(toggle, m_quality, QualityKey(m_type));
}

// Needs a local player. The pointers lead into the bag, so they are for use at once; what must
// outlast the call is kept in m_listed by id and count.
std::vector<const CCharItem*> WQ_BatchDelItemLogic::Find() const {
    std::vector<std::pair<std::array<std::int64_t, 4>, const CCharItem*>> found;
    for (const CCharItem& item : GameMain::m_GameMainPlayer->GetBag().GetPackItems()) {
        const SItemBaseInfo& info = item.itembaseinfo;
        // Empty places and locked pieces become null and are passed over, so a locked piece is not
        // offered for destruction.
        const auto* material =
            item.IsNull() || item.storageinfo.bIsLocked
                ? nullptr
                : CItemDetail::GetTheItemDetail()->GetItemByID<CCreateMaterial>(info.ustItemID);
        if (!material || material->stMaterialType != m_type || !m_quality.IsSel(material->ustLevel)) continue;
        const bool chosen = m_type == emDanYao ? m_herbs.IsSel(material->stRestoreChildType)
                                               : m_levels.IsSel(material->stMaterialLevel);
        // Keys are sorted upwards, so a negated one puts the highest first: levels 5 and 3 become
        // -5 and -3, and 5 leads. Herbs keep their child type as it is and go from the lowest up.
        const std::int32_t order =
            m_type == emDanYao ? material->stRestoreChildType : -material->stMaterialLevel;
        // Quality counts first, then the order above, then the higher item id; the unique id
        // settles what is left, so equal pieces keep a steady order.
        if (chosen) found.push_back({{-material->ustLevel, order, -info.ustItemID, info.nOnlyInt}, &item});
    }
    std::sort(found.begin(), found.end());
    // Cut after sorting, so that of 70 matches the first 50 in order stay. This also bounds the
    // index into the request's arrays when the list is confirmed.
    found.resize(std::min(found.size(), Max_Batch_Del_Item_Count));
    std::vector<const CCharItem*> items;
    for (const auto& [keys, item] : found) items.push_back(item);
    return items;
}

void WQ_BatchDelItemLogic::ShowListing(bool show) {
    m_listed.clear();
    if (SceneObject* panel = GetUI()->GetPanel_ListingObject()) panel->SetActive(show);
}

void WQ_BatchDelItemLogic::Button_BatchDel_OptionOnButtonClick(SceneObject*) {
    if (!GameMain::m_GameMainPlayer) return;
    // Must come before the loop, because it empties m_listed; afterwards it would wipe the new
    // list, and confirming would find nothing.
    ShowListing(true);
    const auto items = Find();
    for (const CCharItem* item : items) {
        const SItemBaseInfo& info = item->itembaseinfo;
        // The count as the player sees it now, which later limits how many may be destroyed.
        m_listed.emplace_back(info.nOnlyInt, info.ustItemCount);
    }
    if (Label* empty = GetUI()->GetLabel_Empty_ListingObject()) empty->Owner()->SetActive(items.empty());
    FillList<Entry_Item_ListingCtrl>(
        GetUI()->GetGrid_ListingObject(), GetUI()->GetEntry_Item_ListingObject(), items.size(),
        [this](Entry_Item_ListingCtrl& cell) { BindClick(&cell, &Self::OnItem); },
        [&items](Entry_Item_ListingCtrl& cell, std::size_t i) { cell.ShowItem(*items[i]); });
}

void WQ_BatchDelItemLogic::OnItem(SceneObject* cell) {
    const auto* item = cell->Get<Entry_Item_ListingCtrl>();
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->ItemID, item->OnlyID);
}

void WQ_BatchDelItemLogic::Button_Confirm_BatchDelOnButtonClick(SceneObject*) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    Msg_C_S_Req_Batch_Del_Items request;
    std::size_t count = 0;
    for (const auto& [onlyId, listed] : m_listed) {
        // The bag may have changed since the list was made, so pieces that are gone or locked by
        // now are left out.
        const CCharItem* item = player ? player->GetBag().GetItemByOnlyeID(onlyId) : nullptr;
        if (!item || item->storageinfo.bIsLocked) continue;
        request.n64ItemOnlyIDs[count] = onlyId;
        // Never more than was shown or is there: 10 listed and 7 left sends 7, while 10 listed and
        // 15 there sends 10.
        request.ustItemCounts[count++] = std::min(item->itembaseinfo.ustItemCount, listed);
    }
    // The window stays open here, since nothing was sent.
    if (count == 0) return MessageTipsLogic::Tip(eEnumType_EmptyBatchDelItemListing);
    Send(request);
    // Closes without waiting for an answer. The old list remains in m_listed until the next
    // opening empties it through ShowListing.
    SetVisible(false);
}
