/*
 * Declares the welfare window as one class whose page files share m_page, the request times and
 * the sign-in state. Each page has an Init that binds its clicks, called from InitData, and a
 * Refresh of its own, called from the common one when the page is chosen. Click handlers send
 * requests, and static handlers take the answers. Sign-in and fund progress live with the player,
 * not here, so a redraw works them out anew.
 */
#pragma once
#include <optional>

#include "Brisol/shop/WQ_FuliUI.h"
#include "Brisol/ui/Logic.h"

// Declared only by name, so that including this header doesn't pull in the tables and messages;
// the page files include those themselves.
struct CDailyTasks_wqPair;
struct CXunbao_DigCfg;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim;
struct Msg_S_C_Ack_Tovu_Daily_Tasks_Claim;
struct Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang;
struct Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign;
struct Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign;
struct Msg_S_C_Ack_Tovu_XunBao_Push;
struct Msg_S_C_Tell_Tovu_Daily_Tasks_Get;
struct Msg_S_C_Tell_Tovu_Daily_Tasks_Single;
struct Msg_S_C_Tell_Tovu_Monthly_Calendar_Get;
struct Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get;
struct Msg_S_C_Tell_Tovu_XunBao_Info;

/// What the player is given: for the tasks of the day, for coming each day, for digging in a treasure map,
/// and for growing. Each page has a file of its own: WQ_Fuli_RiChange.cpp, _QianDao.cpp, _XunBao.cpp,
/// _JiJin.cpp.
class WQ_FuliLogic : public LogicOf<WQ_FuliLogic, WQ_FuliUI> {
public:
    enum class emFuliPage { emRiChange, emQianDan, emXunBao, emChengZhangJiJin };

    // Needs no window: the handlers it binds are static, and AckMonthly_Calendar_Sign looks for
    // the window itself.
    static void RegisterMessages();

    // Opens the window on a page, or switches an open one; the choice lasts until the window
    // closes.
    void ShowPage(emFuliPage emPage);
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    void UpdateUI(const FrameTime& time) override;
    void CheckAlert() override;
    bool HasAlert() const override;
    void OnCharacterChanged() override;

    // Whether a page has something to take.
    static bool NeedRedPoint_RiChange();
    // Not static like the others, as it also reads m_signedDay.
    bool NeedRedPoint_QianDan() const;
    static bool NeedRedPoint_XunBao();
    static bool NeedRedPoint_JiJin();

protected:
    void InitData() override;

private:
    void OnPage(SceneObject* tab);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    /// Asks the server for what it doesn't tell by itself.
    void AskNews();

    void InitRiChange();
    void RefreshRiChange();
    void FillTask(RC_ItemCtrl& row, const CDailyTasks_wqPair& task);
    void OnTaskClaim(SceneObject* button);
    void OnTaskGoOn(SceneObject* button);
    void OnTaskBox(SceneObject* box);
    static void TellDailyTasksGet(const MsgHeader& header, const Msg_S_C_Tell_Tovu_Daily_Tasks_Get& message);
    static void AckDailyTasksSingle(const MsgHeader& header,
                                    const Msg_S_C_Tell_Tovu_Daily_Tasks_Single& message);
    static void AckDailyTasksClaim(const MsgHeader& header,
                                   const Msg_S_C_Ack_Tovu_Daily_Tasks_Claim& message);
    static void AckDailyTasksClaimBaoXiang(const MsgHeader& header,
                                           const Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang& message);

    void InitQianDao();
    void RefreshQianDao();
    // True from the server's answer on, even before the player's own data says so. Needs a player.
    bool TodayHasSign() const;
    /// The day whose reward the player can take now; 0 for none.
    std::int32_t GetDayToSign() const;
    // Days to make up for, without today as long as it can still be signed; not below 0.
    std::int32_t GetMissedDays() const;
    // Takes the cell or a widget inside it, and finds the cell from there.
    void OnDay(SceneObject* widget);
    void Button_QD_BuQianOnButtonClick(SceneObject*);
    static void TellMonthly_Calendar_Get(const MsgHeader& header,
                                         const Msg_S_C_Tell_Tovu_Monthly_Calendar_Get& message);
    static void AckMonthly_Calendar_Sign(const MsgHeader& header,
                                         const Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign& message);
    static void AckMonthly_Calendar_ReSign(const MsgHeader& header,
                                           const Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign& message);

    void InitXunBao();
    void RefreshXunBao();
    void RefreshXunBaoTime();
    void OnGrid(SceneObject* cell);
    void AskDig(std::size_t gridIdx);
    void Dig(std::size_t gridIdx, const CXunbao_DigCfg& price);
    void OnXunBaoBox(SceneObject* box);
    void Button_XB_ResetOnButtonClick(SceneObject*);
    void Button_ShowItemOnButtonClick(SceneObject*);
    void Button_CloseShowItemOnButtonClick(SceneObject*);
    void OnShownItem(SceneObject* cell);
    static void AckXunBao_Push(const MsgHeader& header, const Msg_S_C_Ack_Tovu_XunBao_Push& message);
    static void AckXunBao_Info(const MsgHeader& header, const Msg_S_C_Tell_Tovu_XunBao_Info& message);
    static void AckXunBao_BaoXiangGet(const MsgHeader& header,
                                      const Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get& message);

    void InitJiJin();
    void RefreshJiJin();
    void OnFundGet(SceneObject* button);
    void Button_JiJin_ByOnButtonClick(SceneObject*);
    static void AckChengZhangJiJin_Claim(const MsgHeader& header,
                                         const Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim& message);

    emFuliPage m_page = emFuliPage::emRiChange;
    // Set by UpdateUI, and 0 until its first call.
    double m_now = 0;                          // of the real clock
    double m_nextTasks = 0, m_nextXunBao = 0;  // when to ask again
    std::int64_t m_signedDay = 0;              // since 1970; the server's variable tells it a moment later
    // Without a value for none, since 0 is an index like the others.
    std::optional<std::size_t> m_selGrid;
};
