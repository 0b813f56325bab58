/*
 * Runs what the pages of the welfare window share: tabs, visibility, alert marks and timed
 * requests. m_page decides which panel is shown, which page is redrawn and what the server is
 * asked for. A tab click goes through ShowPage, which sets m_page and then lets SetVisible ask for
 * news and scroll the lists back. UpdateUI keeps the clock and asks again while the window is
 * open; the answers arrive in the handlers bound by RegisterMessages.
 */
#include "Brisol/shop/WQ_FuliLogic.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum WQ_FuliLogic::emFuliPage;
using UI = WQ_FuliUI;

namespace {
// Least time between two requests of the same kind: after one for the tasks at second 100, the
// next can go out at 160.
constexpr double kTasksSeconds = 60, kXunBaoSeconds = 10;

struct Page {
    WQ_FuliLogic::emFuliPage page;
    Button* (UI::*tab)() const;
    SceneObject* (UI::*panel)() const;
};
// Order matters: CheckAlert pairs entry i with alert i of its own list, so a new page goes to the
// same place in both.
constexpr Page kPages[] = {
    {emRiChange, &UI::GetButton_RiChangObject, &UI::GetPanel_RiChangeObject},
    {emQianDan, &UI::GetButton_QianDaoObject, &UI::GetPanel_QianDaoObject},
    {emXunBao, &UI::GetButton_XunBaoObject, &UI::GetPanel_XunBaoObject},
    {emChengZhangJiJin, &UI::GetButton_JiJinObject, &UI::GetPanel_JiJinObject},
};
}  // namespace

void WQ_FuliLogic::RegisterMessages() {
    OnAnswer<&WQ_FuliLogic::TellDailyTasksGet>();
    OnAnswer<&WQ_FuliLogic::AckDailyTasksSingle>();
    OnAnswer<&WQ_FuliLogic::AckDailyTasksClaim>();
    OnAnswer<&WQ_FuliLogic::AckDailyTasksClaimBaoXiang>();
    OnAnswer<&WQ_FuliLogic::TellMonthly_Calendar_Get>();
    OnAnswer<&WQ_FuliLogic::AckMonthly_Calendar_Sign>();
    OnAnswer<&WQ_FuliLogic::AckMonthly_Calendar_ReSign>();
    OnAnswer<&WQ_FuliLogic::AckXunBao_Push>();
    OnAnswer<&WQ_FuliLogic::AckXunBao_Info>();
    OnAnswer<&WQ_FuliLogic::AckXunBao_BaoXiangGet>();
    OnAnswer<&WQ_FuliLogic::AckChengZhangJiJin_Claim>();
}

void WQ_FuliLogic::InitData() {
    for (const Page& page : kPages) BindClick((GetUI()->*page.tab)(), &WQ_FuliLogic::OnPage);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_FuliLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    InitRiChange();
    InitQianDao();
    InitXunBao();
    InitJiJin();
}

// What belongs to the former character goes: the waiting times, so that the new one's data is
// asked for at once, and the signed day, which would otherwise count as signed for the new one
// too.
void WQ_FuliLogic::OnCharacterChanged() {
    m_page = emRiChange;
    m_nextTasks = m_nextXunBao = 0;
    m_signedDay = 0;
    m_selGrid.reset();
}

void WQ_FuliLogic::ShowPage(emFuliPage emPage) {
    // Set before SetVisible, whose AskNews asks for the data of m_page.
    m_page = emPage;
    SetVisible(true);
}

void WQ_FuliLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow) m_page = emRiChange;  // the next visit begins there
    if (!bShow || !GetUI()) return;
    ShowWidget(GetUI()->GetPanel_ShowItemObject(), false);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // The 0 lets AskNews below ask without waiting out the 10 seconds.
    if (player && player->Features().m_sTovuXunBao.byCurXBID == 0) m_nextXunBao = 0;  // nothing to dig in yet
    AskNews();
    for (ScrollView* list : {GetUI()->GetRC_ScrollViewObject(), GetUI()->GetQD_ScrollViewObject(),
                             GetUI()->GetJiJin_ScrollViewObject()})
        if (list) list->ResetPosition();
}

void WQ_FuliLogic::OnPage(SceneObject* tab) {
    for (const Page& page : kPages)
        if (const Button* own = (GetUI()->*page.tab)(); own && own->Owner() == tab) ShowPage(page.page);
}

void WQ_FuliLogic::UpdateUI(const FrameTime& time) {
    // Stored even while the window is hidden, so that SetVisible compares with a recent time when
    // it asks.
    m_now = time.realNow;
    if (IsShow()) AskNews();
}

void WQ_FuliLogic::AskNews() {
    if (!GameMain::m_GameMainPlayer) return;
    if (m_page == emRiChange && m_now >= m_nextTasks) {
        m_nextTasks = m_now + kTasksSeconds;
        Send(Msg_C_S_Req_Tovu_Daily_Tasks_Get{});
    }
    if (m_page == emXunBao && m_now >= m_nextXunBao) {
        m_nextXunBao = m_now + kXunBaoSeconds;
        Send(Msg_C_S_Req_Tovu_XunBao_Get{});
    }
}

void WQ_FuliLogic::Refresh() {
    // The redraws of the sign-in and fund pages read the player unchecked and rely on this test.
    if (!GameMain::m_GameMainPlayer) return;
    for (const Page& page : kPages) {
        ShowWidget((GetUI()->*page.panel)(), page.page == m_page);
        if (const Button* tab = (GetUI()->*page.tab)())
            ShowWidget(tab->Owner()->Child("Sprite_Sel"), page.page == m_page);
    }
    ShowWidget(GetUI()->GetButton_JiJinObject(), LogicCommon::m_bOpenRc);
    CheckAlert();
    if (m_page == emRiChange) RefreshRiChange();
    if (m_page == emQianDan) RefreshQianDao();
    if (m_page == emXunBao) RefreshXunBao();
    if (m_page == emChengZhangJiJin) RefreshJiJin();
}

void WQ_FuliLogic::RefreshTime() {
    if (m_page == emXunBao) RefreshXunBaoTime();
}

void WQ_FuliLogic::CheckAlert() {
    if (!GetUI()) return;
    const bool alerts[] = {NeedRedPoint_RiChange(), NeedRedPoint_QianDan(), NeedRedPoint_XunBao(),
                           NeedRedPoint_JiJin()};
    for (std::size_t i = 0; i < std::size(kPages); ++i)
        if (const Button* tab = (GetUI()->*kPages[i].tab)()) UICommon::ShowAlert(tab->Owner(), alerts[i]);
}

bool WQ_FuliLogic::HasAlert() const {
    return NeedRedPoint_RiChange() || NeedRedPoint_QianDan() || NeedRedPoint_XunBao();
}
