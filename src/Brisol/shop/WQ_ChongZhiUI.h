#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

class Logic;
struct CDiamondPair;

/// An amount of silver for real money. The main shop has the same rows.
struct Entry_ChongZhi_BerItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_BG, "", "")
    UI_WIDGET(Button, Item, "", "")
    UI_WIDGET(Label, Label_YuanBao, "", "")
    UI_WIDGET(Label, Label_FirstBerDoubleTag, "", "")
    UI_WIDGET(Label, Label_NormalBerTag, "", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    std::int32_t GoodsIdx = 0;

    /// Has its cell and its button do what they are for, in that window.
    void BindClicks(Logic& window);
    void SetGoodsInfo(const CDiamondPair& tier);
    /// What is on sale.
    static std::vector<const CDiamondPair*> Tiers();

protected:
    /// The item that a touch of the cell tells about; 0 for none.
    virtual std::int32_t ItemToTell(const CDiamondPair& tier) const;

private:
    void Button_BuyOnButtonClick(SceneObject*);
    void OnItem(SceneObject*);
};

struct WQ_ChongZhiUI : Binder {
    WQ_ChongZhiUI() : Binder("WQ_ChongZhi") {}
    UI_WIDGET(Button, Button_MaskClose, "", "")
    UI_WIDGET(SceneObject, ChongZhi, "", "")
    UI_WIDGET(SceneObject, YuanBao, "ChongZhi", "")
    UI_WIDGET(Label, Label_YuanBao, "YuanBao", "")
    UI_WIDGET(Button, Button_YuanBao, "YuanBao", "hidden")
    UI_WIDGET(Button, Button_Close, "ChongZhi", "")
    UI_WIDGET(SceneObject, Panel_BerItems, "ChongZhi", "")
    UI_WIDGET(ScrollView, ScrollView_BerItems, "Panel_BerItems", "")
    UI_WIDGET(Grid, Grid_BerItem, "ScrollView_BerItems", "")
    UI_WIDGET(Button, Entry_ChongZhi_BerItem, "Panel_BerItems", "template", Entry_ChongZhi_BerItemCtrl)
};
