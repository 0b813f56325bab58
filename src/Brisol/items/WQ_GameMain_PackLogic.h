#pragma once
#include <span>
#include <vector>

#include "Brisol/items/WQ_GameMain_PackUI.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/Logic.h"

/// The bag among the main pages.
class WQ_GameMain_PackLogic : public LogicOf<WQ_GameMain_PackLogic, WQ_GameMain_PackUI> {
public:
    enum EShowType { eType_All, eType_Equip, eType_Elixir, eType_MijiReel, eType_Other, eType_Max };

    /// Opens with the things that have no tab of their own.
    void SetVisible(bool bShow) override;
    void ShowPack(EShowType type);
    void Refresh() override;
    void OnCharacterChanged() override { ShowAutoUse(false); }
    /// For chests that can be opened.
    bool HasAlert() const override;

    /// What a tab shows of the bag or the warehouse, in its order. It lives as long as the places do.
    static std::vector<const CCharItem*> FilterShowItems(EShowType type, std::span<const CCharItem> items);
    /// Asks whether to buy one more place, or tells what is missing for it.
    void Button_AddPackCellOnButtonClick(SceneObject* = nullptr);

protected:
    void InitData() override;

private:
    std::array<Toggle*, eType_Max> Tabs() const;
    void ScrollToStart() const;
    void OnTab(SceneObject* tab);
    void OnItem(SceneObject* cell);
    void ShowTabTitles(std::span<const CCharItem> items) const;
    void Button_SortOnButtonClick(SceneObject*);
    void BuyPlace();
    void Button_AutoUseOnButtonClick(SceneObject*);
    void Button_YesOnButtonClick(SceneObject*);
    void Button_NoOnButtonClick(SceneObject*);
    void ShowAutoUse(bool on);
    void ShowQuestion(bool show);

    EShowType m_type = eType_Other;
    bool m_bAutoUseItem = false;  // buys without asking
};
