#pragma once
#include <vector>

#include "Brisol/shop/WQ_ShopsUI.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/Logic.h"

struct CRebates_wqPair;
struct CShops_wqPair;
struct MSG_S_C_ACK_TOVU_Play;
struct MSG_S_C_ACK_TOVU_Rebates;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Shops_Buy;
struct Msg_S_C_Ack_YueKa_Reward;

/// The main shop: goods, heroes and packs for silver, the monthly cards, silver for money, and what is given
/// back of it. Each page has a file of its own: WQ_Shops_Goods.cpp, WQ_Shops_Cards.cpp, WQ_Shops_Rebates.cpp.
class WQ_ShopsLogic : public LogicOf<WQ_ShopsLogic, WQ_ShopsUI> {
public:
    enum class emShopPage { emShop, emCard, emBer /* silver for money */, emRebates, emLottery };
    using emGoodsShelf = emTOVU_Shops_GoodsShelf;

    static void RegisterMessages();

    /// `bFormFightUI`: who closes the shop is back in the fight tab.
    void ShowShops(emShopPage shopPage, bool bFormFightUI = false);
    /// To the silver that is sold for money, but not out of a battle.
    void DirectJumpToBerUI();
    void SetVisible(bool bShow) override;
    void Refresh() override;
    bool HasAlert() const override;
    /// There is something to take on the page of the monthly cards; of what is given back.
    static bool MonthlyCardTishi();
    bool RebatesTishi() const;
    void OnCharacterChanged() override;

protected:
    void InitData() override;

private:
    void OnPage(SceneObject* tab);
    void OnShelf(SceneObject* tab);
    void Button_YuanBaoOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*);
    void ShowTabs();
    /// Scrolls the page's list to its start.
    void ResetList();

    void InitGoods();
    void RefreshGoods();
    void RefreshPacks();
    void RefreshTiers();
    static std::vector<const CShops_wqPair*> GoodsOf(emGoodsShelf shelf);
    void FillGood(Entry_Shops_ShopItemCtrl& row, const CShops_wqPair& good);
    void OnGoodIcon(SceneObject* icon);
    void OnGoodBuy(SceneObject* button);
    void AskForHero(const CShops_wqPair& good);
    void BuyGoods(std::int32_t nItemID, std::int32_t nPrice, std::int32_t nGoodsIdx, std::int32_t nBuyCount);
    void ShowShops_HeroInfo(std::int32_t heroId);
    void Button_Panel_HeroInfo_CloseMakeOnButtonClick(SceneObject*);
    static void AckShopsBuy(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Shops_Buy& message);

    void InitCards();
    void RefreshCards();
    void OnCard(SceneObject* button);
    void Button_VipRewardOnButtonClick(SceneObject*);
    static void Ack_YueKaReward(const MsgHeader& header, const Msg_S_C_Ack_YueKa_Reward& message);

    void RefreshRebates();
    bool CanTake(const CRebates_wqPair& rebate) const;
    void FillRebate(Entry_RebatesItemCtrl& row, const CRebates_wqPair& rebate);
    void OnRebateItem(SceneObject* cell);
    void OnRebateTake(SceneObject* button);
    static void AckRebates(const MsgHeader& header, const MSG_S_C_ACK_TOVU_Rebates& message);
    static void AckPlay(const MsgHeader& header, const MSG_S_C_ACK_TOVU_Play& message);

    emShopPage m_page = emShopPage::emShop, m_lastPage = emShopPage::emShop;
    emGoodsShelf m_shelf = emGoodsShelf::eShopsGoodsShelf_Restore;
    std::int32_t m_nCurTotalPlay = 0;  // all that the player has paid, in yuan
    std::int32_t m_nPlayCount = 0;     // how often
    bool m_formFight = false;
    Ref<Component> m_buying;  // the button of the good for which the player chooses a number
};
