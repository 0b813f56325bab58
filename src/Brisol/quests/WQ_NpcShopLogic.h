#pragma once
#include <vector>

#include "Brisol/quests/WQ_NpcShopUI.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/NumberChooser.h"

struct CNpcShopItemPair;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_BuyNpcShopItem;
struct Msg_S_C_Ack_Tovu_ShowNpcShopItem;
struct Msg_S_C_Tell_Tovu_Profiteer_ShopIds;

/// What somebody sells for copper coins, or the travelling profiteer, who sells whole lots and has others
/// after a while. The server opens it.
class WQ_NpcShopLogic : public LogicOf<WQ_NpcShopLogic, WQ_NpcShopUI> {
public:
    static void RegisterMessages();

    void ShowNormalNpcShop(std::int32_t nNpcID);
    /// Closes the panel in which one chooses how many to buy.
    void HideSelectItemPanel();

    void Refresh() override;
    void RefreshTime() override;
    void OnCharacterChanged() override { SetVisible(false); }

protected:
    void InitData() override;

private:
    static constexpr std::int32_t kProfiteer = 0;

    void RefreshGoods();
    void FillRow(Entry_ProfiteerShopItemCtrl& row, std::int32_t shopItemId, std::size_t place);
    /// How many of a good the player may still buy; less than 0 for any number.
    std::int32_t PurchasesLeft(std::int32_t shopItemId) const;
    NumberChooser::Range Pieces();
    void ShowTotal();

    void OnGood(SceneObject* row);
    void OnIcon(SceneObject* icon);
    void OnChosenIcon(SceneObject*);
    void Button_ConfirmOnButtonClick(SceneObject*);
    void Button_CloseConfirmNumOnButtonClick(SceneObject*) { HideSelectItemPanel(); }
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    static void OnShow(const MsgHeader& header, const Msg_S_C_Ack_Tovu_ShowNpcShopItem& message);
    static void OnBuy(const MsgHeader& header, const Msg_S_C_Ack_Tovu_BuyNpcShopItem& message);
    static void OnProfiteer(const MsgHeader& header, const Msg_S_C_Tell_Tovu_Profiteer_ShopIds& message);

    std::int32_t m_npcId = kProfiteer;
    std::int32_t m_chosen = 0;  // row of CNpcShopItemTable; 0 while nothing is being bought
    std::size_t m_place = 0;    // of it among the profiteer's lots
    NumberChooser m_num;
};
