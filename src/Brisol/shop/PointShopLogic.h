#pragma once
#include <string>

#include "Brisol/home/OfferReset.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/NumberChooser.h"

struct CPointShopPair;
struct MsgHeader;

/// A shop that takes points and no money. The server chooses five goods for the player, and others after a
/// while, for which the open window asks. `Shop` says what differs: its points, its goods, its widgets and
/// its messages.
template <typename Shop>
class PointShopLogic : public LogicOf<typename Shop::Window, typename Shop::Widgets> {
public:
    static void RegisterMessages();

    void SetVisible(bool bShow) override;
    void Refresh() override;
    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override;

protected:
    PointShopLogic();
    void InitData() override;

private:
    using Base = LogicOf<typename Shop::Window, typename Shop::Widgets>;
    using Row = typename Shop::Row;

    static void OnReset(const MsgHeader& header, const typename Shop::AckReset& message);
    static void OnBuy(const MsgHeader& header, const typename Shop::AckBuy& message);
    static void OnLog(const MsgHeader& header, const typename Shop::AckLog& message);

    static void TakeLog(const auto& log);

    /// The server's time at which the goods change.
    static std::int64_t CalcNextReset();
    void FillRow(Row& row, int index);
    static const CPointShopPair* GoodAt(int index);
    /// How many pieces the player may still buy from a place; 0 for an empty one.
    static std::int64_t LeftAt(int index);

    void OnRowBuy(SceneObject* button);
    void OnRowIcon(SceneObject* icon);
    void ShowItemInfo(int index);
    NumberChooser::Range Pieces();
    void ShowTotal();
    void ShowConfirm(bool shown);
    void ItemBaseInfoOnButtonClick(SceneObject*) { ShowItemInfo(m_selIndex); }
    void Button_ConfirmOnButtonClick(SceneObject*);
    void Button_CloseConfirmNumOnButtonClick(SceneObject*) { ShowConfirm(false); }
    void Button_HelpTipsOnButtonClick(SceneObject*);
    void Button_CloseHelpBoxOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { this->SetVisible(false); }

    int m_selIndex = -1;         // the place of the good that is being bought
    std::int32_t m_selGood = 0;  // and what it held when the player chose it
    NumberChooser m_num;
    std::int64_t m_nextReset = 0;  // as it was when the shop opened or its goods changed
    OfferReset m_reset;
};
