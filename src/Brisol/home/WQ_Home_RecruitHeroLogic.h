#pragma once
#include "Brisol/home/OfferReset.h"
#include "Brisol/home/RelationshipPage.h"
#include "Brisol/home/WQ_Home_RecruitHeroUI.h"
#include "Brisol/ui/Logic.h"

struct CRecruitShops_wqPair;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_RecruitHero_Buy;
struct Msg_S_C_Ack_Tovu_RecruitHero_Log;
struct Msg_S_C_Ack_Tovu_RecruitHero_Reset;
struct RecruitHeroShop_Log;

/// Where heroes are found: five on offer, and those that the player wins over by gifts (RelationshipPage).
class WQ_Home_RecruitHeroLogic : public LogicOf<WQ_Home_RecruitHeroLogic, WQ_Home_RecruitHeroUI> {
public:
    WQ_Home_RecruitHeroLogic();
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    void Refresh() override;
    void RefreshTime() override;
    void OnCharacterChanged() override { m_reset.Clear(); }

    /// Those on offer, or those that take gifts.
    void ShowPage(bool recruits);
    /// What a hero is born with, for both pages.
    void ShowHeroInfo(std::int32_t heroID);
    /// Presents somebody who has just joined.
    void Welcome(std::int32_t heroID);
    /// The picture of a hero with the glow of its quality.
    static void ShowHeroIcon(Button* cell, std::int32_t heroID);

protected:
    void InitData() override;

private:
    friend RelationshipPage;

    static std::int64_t NextChange();
    static std::int64_t CalcRecruitResetPrice();
    /// A hero is on offer that the player would be sorry to lose.
    static bool IsNeedAlertHeroQuality();
    /// Scrolls both pages to their start.
    void ResetLists();
    void FillRow(Entry_RecruitItemInfoCtrl& row, const CRecruitShops_wqPair& offer);
    void ShowPreview();
    /// The question before a purchase; empty for what can't be bought, which a tip tells.
    static std::string Question(const CRecruitShops_wqPair& offer);
    /// Whether the player can have it now; else a tip says why not.
    static bool CanRecruitShopHeroItem(std::size_t index, std::uint16_t id);

    void OnReset(const MsgHeader&, const Msg_S_C_Ack_Tovu_RecruitHero_Reset& answer);
    void OnBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_RecruitHero_Buy& answer);
    void OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_RecruitHero_Log& answer);
    void TakeLog(const RecruitHeroShop_Log& log);

    void RadioButton_PageOnCheckBoxChecked(SceneObject* toggle);
    void Button_RefreshHeroOnButtonClick(SceneObject*);
    void Button_RecruitHeroPreviewOnButtonClick(SceneObject*);
    void Button_HelpTipsOnButtonClick(SceneObject*);
    /// Closes the panel in which the button lies.
    void Button_ClosePanelOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Evt_RecruitHeroOnButtonClick(SceneObject* button);
    void Evt_SelectRecruitHeroIconClick(SceneObject* icon);
    void Evt_SelectPreviewHeroClick(SceneObject* row);

    OfferReset m_reset;
    RelationshipPage m_relationships{*this};
    bool m_recruits = true;  // the page that is shown
};
