#pragma once
#include "Brisol/items/ItemTipsText.h"
#include "Brisol/ui/Logic.h"

class CItemCommon;
struct ItemTipsUI;

/// Tells about an item and offers what the player can do with it there. Two windows do so: one for pills,
/// materials and the like, one for everything else. WQ_GeneralItemTipsBoxLogic::ShowItemInfo opens the right
/// one.
class ItemTipsLogic : public Logic {
public:
    void InitLogic(const std::string& strRootName) override;
    /// Pieces of an item have left the bag: what is said of it may be wrong now.
    void ItemRemove_RefreshShow(std::uint16_t ustItemID);
    /// `piece`: with its own values; none for the item in general.
    void Open(std::uint16_t itemId, std::int64_t itemOnlyId, const CCharItem* piece,
              const ItemTipsFrom& from);

    /// Moves a piece between bag and warehouse; the warehouse's window sets it.
    using OnCallBack_StorePack_Click = Delegate<void(std::int64_t n64ItemID, emStoreTakeType emTakeType)>;
    OnCallBack_StorePack_Click CallBack_StorePack_Click;

protected:
    using Logic::Logic;
    virtual ItemTipsUI* AddWidgets(SceneObject& root) = 0;

private:
    void ShowButtons(const CItemCommon& item, const CCharItem* piece) const;
    void ShowRows(const std::vector<std::string>& rows) const;
    /// The piece that is shown, if it lies in the bag.
    const CCharItem* BagItem() const;

    void Button_CloseMakeOnButtonClick(SceneObject*) { SetVisible(false); }
    void Button_DelOnButtonClick(SceneObject*);
    void Button_UseOnButtonClick(SceneObject*);
    void Button_Equip_ChangeOnButtonClick(SceneObject*);
    void Button_Equip_TakeoffOnButtonClick(SceneObject*);
    void Button_Equip_UplevelOnButtonClick(SceneObject*);
    void Button_StorePack_ChangeOnButtonClick(SceneObject*);
    void Button_Material_BatchDelOnButtonClick(SceneObject*);
    // To where the item is of use, see ItemTipsPlaces.cpp.
    void Button_Equip_RongLianOnButtonClick(SceneObject*);
    void Button_Restore_UseOnButtonClick(SceneObject*);

    Ref<ItemTipsUI> m_ui;
    std::uint16_t m_itemId = 0;
    std::int64_t m_itemOnlyId = 0;  // 0 for the item in general
    ItemTipsFrom m_from;
};

/// What the window registry asks of a window class.
template <typename Self, typename UI>
class ItemTipsWindow : public ItemTipsLogic {
public:
    using Widgets = UI;

    static Self* GetInstance() { return TheWindow<Self>(); }

protected:
    ItemTipsUI* AddWidgets(SceneObject& root) override { return root.GetOrAdd<UI>(); }
};
