/*
 * Shows the discount packs on three pages, for the day, the week and the level, and marks the tabs
 * where a free pack waits. GetPacks decides what a page lists; the rows, the alerts and IsListNull
 * all build on it. Packs for a level also run out: GetEndTime starts and stores their time, IsOver
 * reads it without starting it, and RefreshTime has the list filled again when a row's time is up.
 * The server's answer to a purchase comes in at AckDiscount.
 */
#include "Brisol/shop/WQ_DiscountLogic.h"

#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/CharInfo.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;
using enum WQ_DiscountLogic::EShowType;

namespace {
// Ties a page to its tab and its background through pointers to the UI's getters, so that binding,
// drawing and alerts can run over one table. A new page needs a row in kPages.
struct Page {
    WQ_DiscountLogic::EShowType type;
    Button* (WQ_DiscountUI::*tab)() const;
    SceneObject* (WQ_DiscountUI::*board)() const;
};
constexpr Page kPages[] = {
    {eType_Day, &WQ_DiscountUI::GetButton_DayObject, &WQ_DiscountUI::GetOb_DayBgObject},
    {eType_Week, &WQ_DiscountUI::GetButton_WeekObject, &WQ_DiscountUI::GetOb_WeekBgObject},
    {eType_Level, &WQ_DiscountUI::GetButton_LevelObject, &WQ_DiscountUI::GetOb_LevelBgObject},
};

/// By pack, as texts.
auto& EndTimes() {
    // Goes through the player without a test, so callers must make sure that there is one.
    // GetPacks does it for IsOver.
    return GameMain::m_GameMainPlayer->GetCharInfo().m_otherinfo->m_dictDiscountTime;
}
/// Not one that the player hasn't seen yet.
bool IsOver(const CDiscount_wqPair& pack) {
    // Looks with find, because operator[] would add an entry for a pack that was merely asked
    // about. No entry, or a text that isn't a number, means not over. The end itself counts as
    // over: with an end of 4600 the pack is gone at 4600.
    const auto end = EndTimes().find(pack.m_nID);
    const auto time = end == EndTimes().end() ? std::nullopt : ParseNumber<std::int64_t>(end->second);
    return time && *time <= CServerTime::Instance()->GetNowTime();
}
}  // namespace

void WQ_DiscountLogic::RegisterMessages() {
    OnAnswer<&WQ_DiscountLogic::AckDiscount>();
}

void WQ_DiscountLogic::InitData() {
    for (const Page& page : kPages) BindClick((GetUI()->*page.tab)(), &WQ_DiscountLogic::OnPage);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_DiscountLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

std::int64_t WQ_DiscountLogic::GetEndTime(const CDiscount_wqPair& pack) {
    // A reference into the dictionary, so the assignment below stores the end. An entry that is
    // missing or isn't a number begins the time now: at 1000 with m_nEffectiveTime 3600 it stores
    // "4600", and later calls return 4600 however late they come.
    std::string& end = EndTimes()[pack.m_nID];
    if (const auto known = ParseNumber<std::int64_t>(end)) return *known;
    const std::int64_t first = CServerTime::Instance()->GetNowTime() + pack.m_nEffectiveTime;
    end = std::to_string(first);
    return first;
}

std::vector<const CDiscount_wqPair*> WQ_DiscountLogic::GetPacks(EShowType eType) {
    if (!GameMain::m_GameMainPlayer) return {};
    std::vector<const CDiscount_wqPair*> packs =
        CDiscount_wqTable::Instance()->GetMapDiscountCSV(static_cast<std::int32_t>(eType));
    // Only packs for a level are filtered; those of the day and the week stay in the list even
    // when bought or still locked.
    if (eType == eType_Level)
        std::erase_if(packs,
                      [level = GameHeroMgr::GetInstance()->GetMainHeroLevel()](const CDiscount_wqPair* pack) {
                          // The order matters: IsOver compares with the server's time, so it is
                          // asked only once that time is known. Until then no pack for a level is
                          // offered.
                          return !pack->IsUnlockLv(level) || pack->IsBuy() ||
                                 !CServerTime::Instance()->IsInitedTime() || IsOver(*pack);
                      });
    return packs;
}

bool WQ_DiscountLogic::CheckDiscountAlertByShowType(EShowType eType) {
    if (!GameHeroMgr::GetInstance()->GetMainHero()) return false;
    const std::vector<const CDiscount_wqPair*> packs = GetPacks(eType);
    return std::any_of(packs.begin(), packs.end(), [](const CDiscount_wqPair* pack) {
        // Level and purchase are tested here too, since GetPacks leaves them open for the day and
        // the week. Without this a free pack already taken would keep its alert.
        return pack->m_nBuckshee > 0 && pack->IsUnlockLv(GameHeroMgr::GetInstance()->GetMainHeroLevel()) &&
               !pack->IsBuy();
    });
}
bool WQ_DiscountLogic::HasAlert() const {
    return std::any_of(std::begin(kPages), std::end(kPages),
                       [](const Page& page) { return CheckDiscountAlertByShowType(page.type); });
}

void WQ_DiscountLogic::ShowDiscount(EShowType eType) {
    // Set before the window is shown, because Refresh reads it to choose the page.
    m_curShowType = eType;
    SetVisible(true);
}

void WQ_DiscountLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow) m_curShowType = eType_Level;  // the next visit begins there
    // Changing the page comes through here as well, by way of ShowDiscount, so the list begins at
    // its top on each page. There is nothing to scroll while the UI doesn't exist.
    if (!bShow || !GetUI()) return;
    if (Grid* list = GetUI()->GetGrid_BerItemObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_DiscountLogic::OnPage(SceneObject* tab) {
    // All tabs share this handler, and the one pressed is found by comparing scene objects. A tab
    // that the layout lacks is skipped.
    for (const Page& page : kPages)
        if (const Button* own = (GetUI()->*page.tab)(); own && own->Owner() == tab) ShowDiscount(page.type);
}

void WQ_DiscountLogic::Refresh() {
    for (const Page& page : kPages) {
        const bool shown = page.type == m_curShowType;
        ShowWidget((GetUI()->*page.board)(), shown);
        if (const Button* tab = (GetUI()->*page.tab)()) {
            ShowWidget(tab->Owner()->Child("Sprite_Sel"), shown);
            UICommon::ShowAlert(tab->Owner(), CheckDiscountAlertByShowType(page.type));
        }
    }
    // Fetched anew on each refresh, so a pack for a level that has been bought or has run out
    // drops off here. The callbacks below refer to this local list and must be done with it before
    // Refresh returns.
    const std::vector<const CDiscount_wqPair*> packs = GetPacks(m_curShowType);
    FillList<Discount_BerItemCtrl>(
        GetUI()->GetGrid_BerItemObject(), GetUI()->GetDiscount_BerItemObject(), packs.size(),
        [this](Discount_BerItemCtrl& row) { row.BindClicks(*this); },
        [&packs](Discount_BerItemCtrl& row, std::size_t i) { row.SetDiscountItemInfo(*packs[i]); });
}

void WQ_DiscountLogic::RefreshTime() {
    // Only packs for a level run out, so on the other pages there is no countdown to move.
    const Grid* list = m_curShowType == eType_Level ? GetUI()->GetGrid_BerItemObject() : nullptr;
    if (!list) return;
    // Each row updates its own time. The first one that is over ends the loop, because Refresh
    // fills the very list being walked; GetPacks then leaves out all that have run out, not just
    // this one.
    for (Discount_BerItemCtrl* row : list->Owner()->AllBelow<Discount_BerItemCtrl>())
        if (!row->ShowTimeLeft()) return Refresh();
}

void WQ_DiscountLogic::AckDiscount(const MsgHeader&, const Msg_S_C_Ack_Tovu_Discount& message) {
    using Ack = Msg_S_C_Ack_Tovu_Discount;
    // The new state isn't taken from this message; the windows are just asked to draw themselves
    // again.
    if (message.ustResult == Ack::emRE_Success) return UIUpdate::NeedUpdateUI();
    if (message.ustResult == Ack::emRE_NoSilver) return LogicCommon::NotSilverTip();
    if (message.ustResult == Ack::emRE_NoCount) return MessageTipsLogic::Tip(eEnumType_WQ_Discount_Tips3);
    if (message.ustResult == Ack::emRE_Fail) MessageTipsLogic::Tip(eEnumType_Fail);
}
