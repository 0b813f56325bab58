/*
 * Runs the gathering window through three states: information about a place, the progress bar, and
 * the result. ShowCollect opens the first, the start button begins the second, and UpdateUI sends
 * the request through ReqCollect once the gathering time has passed. OnAckCollect then shows what
 * was found, or a tip on failure. ReqCollect can also be called without the first two states, so
 * m_asked remembers which thing each request was for, and TakeAsked matches the answers to it.
 */
#include "Brisol/quests/WQ_NpcCollectLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/CCollect.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UISliderEffect.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;
using Type = eCollectRes_wq_MatType;

namespace {

constexpr eString_client_EnumType kText_TooHard{1564};

// Used twice: for how long a request stays in m_asked, and for how long the window waits after the
// gathering time is up.
constexpr double kLongestAnswer = 5;  // seconds

const CCollectRes_wqPair* FindRow(std::int32_t id) {
    return CCollectRes_wqTable::Instance()->GetCollectRes_wqPair(id);
}

/// The player's, for such things. Who has never tried can do the easiest.
std::int32_t SkillLevel(Type type) {
    // Whatever isn't ore, jars included, is measured by the other skill.
    const auto skill =
        type == Type::eMatType_KuangShi ? eLiveSkill_wq_Type::eType_WaKuang : eLiveSkill_wq_Type::eType_CaiJi;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? std::max(player->GetLiveSkillLevel(static_cast<std::int32_t>(skill)), 1) : 1;
}

}  // namespace

void WQ_NpcCollectLogic::RegisterMessages() {
    OnAnswer<&WQ_NpcCollectLogic::OnAckCollect>();
}

void WQ_NpcCollectLogic::InitData() {
    BindClick(GetUI()->GetButton_StartObject(), &WQ_NpcCollectLogic::Button_StartOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_NpcCollectLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // Both ways out of the result share one handler, so closing it also lets the quest go on.
    for (Button* button : {GetUI()->GetButton_ResultOkObject(), GetUI()->GetButton_CloseResultObject()})
        BindClick(button, &WQ_NpcCollectLogic::Button_ResultOkOnButtonClick, &Logic::OnBtnCloseWindowPress);
}

// Clears the clock and the request flag, so that each opening can time a gathering and send its
// request afresh. The state is set before SetVisible, so anything drawn from there on sees the new
// values.
void WQ_NpcCollectLogic::Open(EShowType type, std::int32_t collectId) {
    m_curShowType = type;
    m_collectID = collectId;
    m_usedTime = 0;
    m_hasRequestResult = false;
    SetVisible(true);
    if (!GetUI()) return;
    for (Grid* list : {GetUI()->GetGrid_CollectItemListObject(), GetUI()->GetGrid_ResultItemsObject()})
        if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_NpcCollectLogic::ShowCollect(std::int32_t nPointIndex, std::int32_t nCollectID,
                                     std::int64_t nOnlyID) {
    // The numbers are captured by value and the members written inside, so that the call may run
    // after ShowCollect has returned, and a window that isn't open yet leaves the current state
    // alone. Old finds are cleared because ShowItems fills the result list in every state.
    OpenInTurn([=, this] {
        m_pointIndex = nPointIndex;
        m_onlyID = nOnlyID;
        m_found.clear();
        Open(EShowType::eType_ShowInfo, nCollectID);
    });
}

void WQ_NpcCollectLogic::ShowResult(std::int32_t nCollectID, std::int64_t nOnlyID,
                                    const std::vector<Found>& found) {
    // The capture copies the vector behind the reference, which matters because OnAckCollect
    // passes a local one.
    OpenInTurn([=, this] {
        m_onlyID = nOnlyID;
        m_found = found;
        Open(EShowType::eType_Ending, nCollectID);
    });
}

void WQ_NpcCollectLogic::OpenInTurn(const Delegate<void()>& show) {
    if (IsShow()) return show();  // it goes on with what the player does
    WindowTurns::Open(*this, show);
}

void WQ_NpcCollectLogic::Refresh() {
    const CCollectRes_wqPair* row = FindRow(m_collectID);
    if (!GetUI()) return;
    // The panels, the button and the bar follow the state even when the table has no such row;
    // only the titles and items need one.
    const bool ends = m_curShowType == EShowType::eType_Ending;
    if (SceneObject* panel = GetUI()->GetPanel_CommonObject()) panel->SetActive(!ends);
    if (SceneObject* panel = GetUI()->GetPanel_ResultObject()) panel->SetActive(ends);
    ShowWidget(GetUI()->GetButton_StartObject(), m_curShowType == EShowType::eType_ShowInfo);
    ShowWidget(GetUI()->GetSlider_ProgressObject(), m_curShowType == EShowType::eType_Collecting);
    if (!row) return;
    ShowTitles(*row);
    ShowItems(*row);
}

void WQ_NpcCollectLogic::ShowTitles(const CCollectRes_wqPair& row) {
    const WQ_NpcCollectUI& ui = *GetUI();
    const Type type = CCollectRes_wqTable::GetMatType(row.m_strMatType);
    // Each kind has its own set of labels, of which one set is shown at most. A kind that is none
    // of these three hides them all.
    const bool herbs = type == Type::eMatType_CaoYao, ore = type == Type::eMatType_KuangShi,
               jar = type == Type::eMatType_PingGuan;
    for (Label* title : {ui.GetLabel_Title_CaoYaoObject(), ui.GetLabel_Title_NeedLv_CaoYaoObject(),
                         ui.GetLabel_Title_Out_CaoYaoObject(), ui.GetLabel_Title_Button_CaoYaoObject(),
                         ui.GetLabel_Title_Probar_CaoYaoObject(), ui.GetLabel_Title_Result_CaoYaoObject()})
        ShowWidget(title, herbs);
    for (Label* title :
         {ui.GetLabel_Title_KuangShiObject(), ui.GetLabel_Title_NeedLv_KuangShiObject(),
          ui.GetLabel_Title_Out_KuangShiObject(), ui.GetLabel_Title_Button_KuangShiObject(),
          ui.GetLabel_Title_Probar_KuangShiObject(), ui.GetLabel_Title_Result_KuangShiObject()})
        ShowWidget(title, ore);
    for (Label* title : {ui.GetLabel_Title_PingGuanObject(), ui.GetLabel_Title_Result_PingGuanObject()})
        ShowWidget(title, jar);
    SetText(ui.GetLabel_Title_PingGuanObject(), row.m_strName);
    SetText(ui.GetLabel_Title_Result_PingGuanObject(), row.m_strDesc);

    SetText(ui.GetLabel_ItemNameObject(), row.m_strName);
    SetText(ui.GetLabel_NeedLvObject(), std::to_string(row.m_nLevel));
    // The same comparison as in Button_StartOnButtonClick, so the colour tells beforehand whether
    // the skill will do.
    UICommon::SetTextColor(ui.GetLabel_NeedLvObject(), SkillLevel(type) >= row.m_nLevel);
    SetText(ui.GetLabel_ItemDescObject(), row.m_strDesc);
    const auto most = herbs ? eEnumType_WQ_NpcCollect_ItemNum_Preview_CaoYao
                            : eEnumType_WQ_NpcCollect_ItemNum_Preview_KuangShi;
    // For jars the text is empty, so it doesn't matter that the choice above falls to the ore text
    // for them.
    SetText(ui.GetLabel_ItemNum_PreviewObject(),
            herbs || ore ? UICommon::GetString(most, row.m_nMaxNum) : "");
}

void WQ_NpcCollectLogic::ShowItems(const CCollectRes_wqPair& row) {
    // Serves both lists, so a result cell must also be usable as an Entry_CollectItemCtrl; OnItem
    // relies on this too when it reads ItemID.
    const auto bind = [this](Entry_CollectItemCtrl& cell) { BindClick(&cell, &WQ_NpcCollectLogic::OnItem); };
    const std::vector<std::uint16_t> items(row.m_lstShowItemIDs.begin(), row.m_lstShowItemIDs.end());
    FillList<Entry_CollectItemCtrl>(GetUI()->GetGrid_CollectItemListObject(),
                                    GetUI()->GetEntry_CollectItemObject(), items.size(), bind,
                                    [&items](Entry_CollectItemCtrl& cell, std::size_t i) {
                                        cell.ItemID = items[i];
                                        UICommon::SetItemBaseIcon(cell.GetItemBaseIconObject(), items[i]);
                                    });
    FillList<Entry_CollectResultItemCtrl>(
        GetUI()->GetGrid_ResultItemsObject(), GetUI()->GetEntry_CollectResultItemObject(), m_found.size(),
        bind, [this](Entry_CollectResultItemCtrl& cell, std::size_t i) {
            cell.ItemID = m_found[i].item;
            UICommon::SetItemBaseIcon(cell.GetItemBaseIconObject(), m_found[i].item,
                                      {.nCount = m_found[i].count, .eCount = IconLook::Count::Number});
        });
}

void WQ_NpcCollectLogic::OnItem(SceneObject* cell) {
    // Only cells of the result list have this component, which tells the two lists apart for the
    // log.
    DebugCustom::Log(cell->Get<Entry_CollectResultItemCtrl>() ? "Evt_SelectResultItemClick"
                                                              : "Evt_SelectCollectItemClick");
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(cell->Get<Entry_CollectItemCtrl>()->ItemID);
}

void WQ_NpcCollectLogic::Button_StartOnButtonClick(SceneObject*) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    // One free slot is enough to start, however many items the place may list.
    if (player->GetNullItemCount() < 1) return MessageTipsLogic::Tip(eEnumType_AckFetchItem4);
    const CCollectRes_wqPair* row = FindRow(m_collectID);
    if (row && SkillLevel(CCollectRes_wqTable::GetMatType(row->m_strMatType)) < row->m_nLevel)
        return MessageTipsLogic::Tip(UICommon::GetString(kText_TooHard, row->m_nLevel));
    // Nothing is sent to the server yet: this only starts the clock, and UpdateUI asks when the
    // time is up.
    m_curShowType = EShowType::eType_Collecting;
    m_usedTime = 0;
    m_hasRequestResult = false;
    const CBiology* thing = Creatures::Instance()->FindBiology(m_onlyID);
    // DoPick comes before the test of the thing, so the player starts picking even if the thing
    // can't be found; only turning towards it needs its place.
    if (CMainRolePlayer* body = player->Body(); body && row && body->DoPick(row->m_nCollectTime) && thing)
        body->Walk().LookAt(thing->GetPlace());
    Refresh();
}

void WQ_NpcCollectLogic::Button_CloseOnButtonClick(SceneObject*) {
    // While gathering runs, the button does nothing.
    if (m_curShowType != EShowType::eType_Collecting) SetVisible(false);
}

void WQ_NpcCollectLogic::Button_ResultOkOnButtonClick(SceneObject*) {
    SetVisible(false);
    QuestWay::GoOnFrom(m_onlyID);
}

void WQ_NpcCollectLogic::UpdateUI(const FrameTime& time) {
    // The ageing comes before the checks of the window's state, so requests that others made
    // through ReqCollect run out as well.
    for (Asked& one : m_asked) one.waited += time.realDelta;
    std::erase_if(m_asked, [](const Asked& one) { return one.waited > kLongestAnswer; });
    const CCollectRes_wqPair* row = FindRow(m_collectID);
    if (m_curShowType != EShowType::eType_Collecting || !IsShow() || !row) return;
    // A negative time counts as 0. The bar is then full at once, and the request goes out on the
    // first frame.
    const double total = std::max(row->m_nCollectTime, 0);
    m_usedTime += time.delta;
    if (Slider* bar = GetUI()->GetSlider_ProgressObject()) {
        bar->SetValue(total > 0 ? static_cast<float>(std::min(m_usedTime / total, 1.0)) : 1);
        if (auto* shade = bar->Owner()->GetBelow<UISliderEffect>(true)) {
            const auto left = static_cast<float>(std::max(total - m_usedTime, 0.0));
            // The shade is started once with the whole time and then follows what is left. With
            // nothing left it isn't started again, but one still showing gets a last update to 0.
            if (left > 0 && shade->ShowCoolTime() <= 0) shade->SetCoolTime(static_cast<float>(total));
            if (shade->ShowCoolTime() > 0) shade->UpdateCoolTime(left);
        }
    }
    if (m_usedTime < total) return;
    // The flag keeps later frames from sending again. With a gathering time of 3 seconds, the
    // request goes out at 3; if the window is still gathering at 8, it shows the failure and
    // returns to the information, where the player can start anew.
    if (!m_hasRequestResult) {
        m_hasRequestResult = true;
        if (!ReqCollect(m_pointIndex, m_onlyID)) SetVisible(false);
    } else if (m_usedTime >= total + kLongestAnswer) {
        MessageTipsLogic::Tip(eEnumType_WQ_Collect_Faid);
        Open(EShowType::eType_ShowInfo, m_collectID);
    }
}

bool WQ_NpcCollectLogic::ReqCollect(std::int32_t nPointIndex, std::int64_t nOnlyID) {
    // Compared with the squared distance on the ground, so the reach is about 3.16 units and
    // height doesn't count. An offset of 3 and 1 gives 10 and passes; 3 and 2 gives 13 and is
    // refused.
    constexpr float kReach = 10;  // as a square
    // Of maps that are made; those of the others are rows of the table, with higher numbers.
    constexpr std::int32_t kLastMadePoint = 50, kFirstFixedPoint = 10000;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return false;
    // The comma shows the tip and then returns false. Numbers from 1 to 50 pass, 51 to 9999 are
    // refused without a tip, and from 10000 on the table must have the point.
    if (nPointIndex < 1) return MessageTipsLogic::Tip(eEnumType_WQ_Collect_ID), false;
    if (nPointIndex > kLastMadePoint && nPointIndex < kFirstFixedPoint) return false;
    if (nPointIndex >= kFirstFixedPoint && !CMapPointTable::Instance()->Find(nPointIndex))
        return MessageTipsLogic::Tip(eEnumType_WQ_Collect_MapPoint_NoIndex), false;
    // The cast gives null both for an unknown number and for a creature that can't be gathered, so
    // both get the same tip.
    const auto* thing = dynamic_cast<const CCollect*>(Creatures::Instance()->FindBiology(nOnlyID));
    if (!thing || thing->IsDied()) return MessageTipsLogic::Tip(eEnumType_WQ_Collect_NoIndex), false;
    const Vec3 away = player->GetPos() - thing->GetPos();
    if (away.x * away.x + away.z * away.z > kReach)
        return MessageTipsLogic::Tip(eEnumType_WQ_Collect_Faid_Pos), false;
    // The table number is noted along with the thing's own, because the answer is matched by it in
    // TakeAsked.
    if (WQ_NpcCollectLogic* window = GetInstance()) window->m_asked.push_back({nOnlyID, thing->CollectID()});
    Send(Msg_C_S_Req_Tovu_Collect{nPointIndex, nOnlyID});
    return true;
}

std::int64_t WQ_NpcCollectLogic::TakeAsked(std::int32_t nCollectID) {
    // Finds the oldest match, since new requests are added at the end. If things 7 and 8 of kind 3
    // were asked for in that order, the first answer for 3 takes 7 and the second takes 8. A
    // request that has run out is no longer found.
    const auto asked = std::find_if(m_asked.begin(), m_asked.end(), [nCollectID](const Asked& one) {
        return nCollectID == 0 || one.collectId == nCollectID;
    });
    if (asked == m_asked.end()) return 0;
    // Copied first, because the erase invalidates the iterator.
    const std::int64_t thing = asked->onlyId;
    m_asked.erase(asked);
    return thing;
}

void WQ_NpcCollectLogic::OnAckCollect(const MsgHeader&, const Msg_S_C_Ack_Tovu_Collect& message) {
    using enum Msg_S_C_Ack_Tovu_Collect::emResult;
    WQ_NpcCollectLogic* window = GetInstance();
    if (!window) return;
    // Taken before the result is looked at, so that a refused request leaves the list too and
    // can't be matched to a later answer.
    const std::int64_t thing = window->TakeAsked(message.nCollectCsvID);
    if (message.ustResult != e_Ct_Succeed) {
        MessageTipsLogic::Tip(message.ustResult == e_Ct_Faid_Pos       ? eEnumType_WQ_Collect_Faid_Pos
                              : message.ustResult == e_Ct_Faid_NoIndex ? eEnumType_WQ_Collect_NoIndex
                                                                       : eEnumType_WQ_Collect_Faid);
        return window->SetVisible(false);
    }
    FadingThing::Remove(thing);
    std::vector<Found> found;
    for (const CCharItemOverview& item : message.sGetItem) {
        // Empty entries are skipped and equal items added up: item 5 twice, with counts 2 and 3,
        // becomes one cell with 5.
        if (item.m_ustItemID == 0 || item.m_ustItemCount == 0) continue;
        const auto same = std::find_if(found.begin(), found.end(),
                                       [&item](const Found& one) { return one.item == item.m_ustItemID; });
        if (same == found.end())
            found.push_back({item.m_ustItemID, item.m_ustItemCount});
        else
            same->count += item.m_ustItemCount;
    }
    // The thing goes along because the result's button passes it to QuestWay::GoOnFrom. The window
    // opens even if nothing was found.
    window->ShowResult(message.nCollectCsvID, thing, found);
}
