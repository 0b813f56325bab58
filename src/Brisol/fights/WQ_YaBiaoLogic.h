#pragma once
#include <optional>
#include <string>
#include <vector>

#include "Brisol/fights/Tovu_YaBiaoDataMgr.h"
#include "Brisol/fights/WQ_YaBiaoUI.h"
#include "Brisol/ui/Logic.h"

struct CYaBiao_wqPair;
struct MsgHeader;
struct Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog;
struct Msg_S_C_ACK_TOVU_BiaoChePlayerName;
struct Msg_S_C_ACK_TOVU_ChongZhiBiaoChe;
struct Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe;
struct Msg_S_C_ACK_TOVU_QiangJie;
struct Msg_S_C_ACK_TOVU_WanChengYaBiao;
struct Msg_S_C_ACK_TOVU_YunBiao;

/// Escorts: a cart of one of five qualities is sent out, others may rob it on its way, and the player may rob
/// theirs. The server decides everything; whether a cart is out is in the player's record.
class WQ_YaBiaoLogic : public LogicOf<WQ_YaBiaoLogic, WQ_YaBiaoUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    bool HasAlert() const override { return Tovu_YaBiaoDataMgr::HasArrived(); }
    void OnCharacterChanged() override;

protected:
    void InitData() override;

private:
    static constexpr int kCarts = 7;

    void RefreshCounts();
    void RefreshBiaoChe();
    void RefreshOtherBiaoChe();
    void RefreshNames();
    void RefBeiJieLog();
    /// The cart that is out, else the one that can be sent.
    const CYaBiao_wqPair* Cart() const;

    void OnTab(SceneObject* tab);
    void Button_StartOnButtonClick(SceneObject* button);
    void Button_ClaimOnButtonClick(SceneObject* button);
    void Button_UpgradeOnButtonClick(SceneObject* button);
    void Button_RefreshOnButtonClick(SceneObject* button);
    void Button_JieQuInfoOnButtonClick(SceneObject* button);
    void Button_ProtectReportOnButtonClick(SceneObject* button);
    void Button_AddJieBiaoCountOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void JieBiaoCtrlClick(SceneObject* button);
    void ShowChosen();
    void Button_OKOnButtonClick(SceneObject* button);

    void OnStarted(const MsgHeader& header, const Msg_S_C_ACK_TOVU_YunBiao& message);
    void OnClaimed(const MsgHeader& header, const Msg_S_C_ACK_TOVU_WanChengYaBiao& message);
    void OnUpgraded(const MsgHeader& header, const Msg_S_C_ACK_TOVU_ChongZhiBiaoChe& message);
    void OnOthers(const MsgHeader& header, const Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe& message);
    void OnRobbed(const MsgHeader& header, const Msg_S_C_ACK_TOVU_QiangJie& message);
    void OnNames(const MsgHeader& header, const Msg_S_C_ACK_TOVU_BiaoChePlayerName& message);
    void OnReport(const MsgHeader& header, const Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog& message);

    bool m_isRobbing = false;             // which of the two pages is shown
    std::optional<std::size_t> m_chosen;  // the place of the cart to rob, whichever stands there
    std::vector<std::string> m_lstNames;
    std::vector<TOVU_QiangJieLog> m_lstReport;
    int m_nRobbed = 0;
};
