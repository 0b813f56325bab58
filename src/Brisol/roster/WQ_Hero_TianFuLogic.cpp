/*
 * Runs the window that shows a hero's aptitude and talents, draws talents anew and exchanges an
 * innate one. Two pages share the window, and m_changing alone decides which is open: 0 means the
 * list of talents, any other value the page for exchanging that talent. Clicks either alter the
 * local choices (m_locks, m_changing, m_target) and call Refresh, or send a request. The hero's
 * own data is written only by the handlers for answers at the end, which then ask for the
 * interface to be updated. m_wait keeps two draws from following each other too closely.
 */
#include "Brisol/roster/WQ_Hero_TianFuLogic.h"

#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/HeldButton.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Number{1512};

using Talent = CTianFu_wqPair;

// RefreshTalents reads the hero's talents up to this index, so it must not exceed the size of that
// array. ButtonReset looks at the whole array, including the places that aren't listed.
constexpr std::size_t kListed = 5;       // of the ten places for talents
constexpr double kBetweenDraws = 0.5;    // seconds
constexpr std::int32_t kChanges = 1101;  // the variable that counts exchanges; the first one is free

// Null stands for a free place as well as for an id without a row in the table. Where the
// difference matters, as in ButtonReset, the id has to be compared with 0 too.
const Talent* FindTalent(std::int32_t id) {
    return id != 0 ? CTianFu_wqTable::Instance()->GetTianFu_wqPair(id) : nullptr;
}
// The label reads the brackets as markup: the first pair sets the colour, and "[-]" ends it so
// that later text keeps its own.
std::string NameOf(const Talent& talent) {
    return "[" + talent.m_strColor + "]" + talent.m_strItemName + "[-]";
}
/// The lists sort by name: what a hero is born with comes first, free places last.
std::string RowName(const Talent* talent, std::size_t index) {
    // Pads the index to three digits, because names are compared as text and "10" would come
    // before "2". Index 4 gives "1004" and then "004". This holds up to index 999; 1000 would give
    // "000" again.
    const std::string number = std::to_string(1000 + index).substr(1);
    // The letter outweighs the number: an innate main talent in place 4 becomes "a004" and
    // precedes "c000". The main kind is tested first, so it gets its "a" even if it counts as
    // innate as well.
    return (!talent ? "z" : talent->IsMainXianTian() ? "a" : talent->IsXianTian() ? "b" : "c") + number;
}
// Costs nothing while the counter stands at 0, and the configured number of items from 1 on.
// Without a player it also yields 0, so callers need no check of their own.
std::int32_t ChangeCost() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetCharVar(kChanges) > 0
               ? SystemCommon::Instance()->m_nTianFu_ChangeNeedItemCount
               : 0;
}
// The button sits somewhere below its row, so the row is searched for upwards. Without one the
// result is 0, the same as for a free place.
std::uint16_t TalentOfRow(const SceneObject* button) {
    const auto* row = button->GetAbove<Item_TianFuInfoCtrl>();
    return row ? row->TalentID : std::uint16_t{0};
}

}  // namespace

// Sets texts and visibility for both cases, so nothing remains from a talent the row showed
// before. All three buttons end up hidden; RefreshTalents then shows the ones that apply, while
// RefreshChange leaves them hidden.
void Item_TianFuInfoCtrl::ShowTianFuInfo(std::uint16_t talentId, std::size_t index) {
    const Talent* talent = FindTalent(talentId);
    TalentID = talentId;
    // Goes by the id and not by the table. An id without a row therefore isn't shown as a free
    // place: it gets an empty name and a substitute description, though RowName still sorts it to
    // the end.
    const bool free = talentId == 0;
    ShowWidget(GetLabel_XuQiuTsObject(), free);
    for (Label* label : {GetLabel_NameObject(), GetLabel_TypeObject(), GetLabel_DescObject()})
        ShowWidget(label, !free);
    for (Button* button : {GetButton_LockObject(), GetButton_UnlockObject(), GetButton_ChangeObject()})
        ShowWidget(button, false);
    SetText(GetLabel_IndexObject(), UICommon::GetString(kText_Number, index + 1));
    // Places count from 0 in the code but from 1 in the rules and on the screen, so index 3 asks
    // for the requirement of place 4.
    SetText(GetLabel_XuQiuTsObject(),
            UICommon::GetString(eEnumType_WQ_HeroZiZhi_Tips3, SystemCommon::Instance()->GetTianFuUnLockMin(
                                                                  static_cast<std::int32_t>(index) + 1)));
    SetText(GetLabel_NameObject(), talent ? NameOf(*talent) : "");
    SetText(GetLabel_TypeObject(), talent ? talent->GetTianFuTypeStr() : "");
    SetText(GetLabel_DescObject(), talent ? talent->m_strDesc : UICommon::GetString(eEnumType_NoHaveItem));
    // The name is what the list sorts by, so it has to be set again whenever the talent changes.
    Owner()->SetName(RowName(talent, index));
}

// Fills a row with a talent that can be chosen. The mark is set on every call, so moving the
// choice to another row also clears the old mark.
void Item_TianFuChangeCtrl::ShowTianFuInfo(const Talent& talent, std::size_t index, bool selected) {
    TalentID = static_cast<std::uint16_t>(talent.m_nID);
    SetText(GetLabel_NameObject(), NameOf(talent));
    SetText(GetLabel_DescObject(), talent.m_strDesc);
    ShowWidget(GetSrpite_SelObject(), selected);
    Owner()->SetName(RowName(&talent, index));
}

// Binds the buttons and registers the handlers for the three answers. The handlers for rows are
// bound in RefreshTalents and RefreshChange, where the rows are made.
void WQ_Hero_TianFuLogic::InitData() {
    using Self = WQ_Hero_TianFuLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_ChangeObject(), &Self::Button_ChangeOnButtonClick);
    BindClick(GetUI()->GetButton_UseItemObject(), &Self::Button_UseItemOnButtonClick);
    OnClick(GetUI()->GetButton_ResetObject(), [this](SceneObject*) { ButtonReset(); });
    // Slightly longer than the 0.5 of kBetweenDraws, so the wait from one draw has run out when a
    // held button comes round again. Should a click and a repeat fall together, m_wait lets only
    // one of them send.
    constexpr float kRepeat = 0.6f;
    HeldButton::Add(GetUI()->GetButton_ResetObject(), kRepeat, [this](bool) { return ButtonReset(); });
    OnClick(GetUI()->GetButton_DetailObject(), [this](SceneObject*) {
        SetText(GetUI()->GetLabel_HelpObject(), UICommon::GetString(eEnumType_WQ_HeroZiZhi_Tips6));
        ShowWidget(GetUI()->GetPanel_TipsObject(), true);
    });
    OnClick(GetUI()->GetPanel_TipsObject(), [](SceneObject* panel) { ShowWidget(panel, false); });
    OnAnswer<&Self::OnZiZhi>(this);
    OnAnswer<&Self::OnTianFu>(this);
    OnAnswer<&Self::OnTianFuChange>(this);
}

// Looks the hero up on each call instead of keeping a pointer, as the hero may be gone by the next
// one. Callers have to check for null.
const CHero* WQ_Hero_TianFuLogic::Hero() const {
    return GameHeroMgr::GetInstance()->FindHero(m_hero);
}
// Frees both locks and also returns to the main page, since m_changing becomes 0.
void WQ_Hero_TianFuLogic::ForgetChoices() {
    m_locks = {};
    m_changing = m_target = 0;
}

void WQ_Hero_TianFuLogic::ShowHeroInfo(std::int64_t heroOnlyId) {
    if (heroOnlyId != m_hero) ForgetChoices();  // the next hero would pay for them
    m_hero = heroOnlyId;
    SetVisible(true);
}

// Closing drops the locks and the open exchange, so the window next opens on the main page with
// nothing locked.
void WQ_Hero_TianFuLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!GetUI() || bShow) return;
    ForgetChoices();
    ShowWidget(GetUI()->GetPanel_TipsObject(), false);
}

// Counts in real time, so a change in the speed of the game doesn't alter the wait. It stops at 0,
// which is what ButtonReset tests for.
void WQ_Hero_TianFuLogic::UpdateUI(const FrameTime& time) {
    m_wait = std::max(0.0, m_wait - time.realDelta);
}

void WQ_Hero_TianFuLogic::Refresh() {
    const CHero* hero = Hero();
    if (!GetUI() || !hero) return;
    UICommon::SetQualityText(GetUI()->GetLabel_HeroNameObject(), LogicCommon::GetHeroName(*hero),
                             hero->GetQuality());
    // Can be 0 or less, in which case the bar stays empty instead of dividing by zero. Otherwise
    // the casts keep the fraction: 30 of 120 sets 0.25, where whole numbers would give 0.
    const std::int32_t most = CHeroTianFu_wqTable::Instance()->GetMostZiZhi(hero->HeroID());
    SetText(GetUI()->GetLabel_ZiZhiObject(), FormatText("{0}/{1}", hero->ZiZhi(), most));
    if (Slider* bar = GetUI()->GetSlider_ZiZhiObject())
        bar->SetValue(most > 0 ? static_cast<float>(hero->ZiZhi()) / static_cast<float>(most) : 0);
    SetText(GetUI()->GetLabel_ZiZhiBaseAttDescObject(),
            UICommon::GetString(eEnumType_WQ_HeroTianFu_BaseAddDesc, hero->GetBaseAttributeByZizhi() + 1));
    // The two conditions exclude each other, so exactly one page is visible, and only that one is
    // filled below.
    ShowWidget(GetUI()->GetPane_TianFuObject(), CurShowType() == emShowMainPage);
    ShowWidget(GetUI()->GetPane_XianTianTianFuObject(), CurShowType() == emShowChagePage);
    if (CurShowType() == emShowMainPage)
        RefreshTalents(*hero);
    else
        RefreshChange();
    RefreshCost();
}

// One label serves both pages, so item and amount follow the open page. On the main page the
// amount depends on how many talents are locked, which is why OnLock and OnUnlock refresh the
// window.
void WQ_Hero_TianFuLogic::RefreshCost() {
    const SystemCommon& rules = *SystemCommon::Instance();
    const std::int32_t item =
        CurShowType() == emShowMainPage ? rules.m_nTianFu_ChongSu_ItemID : rules.m_nTianFu_GengGai_ItemID;
    const std::int32_t need =
        CurShowType() == emShowMainPage ? rules.GetResetTianFuItemCount(NowLockTFCount()) : ChangeCost();
    Label* label = GetUI()->GetLabel_XiaoHaoObject();
    if (!label) return;
    const std::int64_t have = UICommon::GetItemCount(item);
    // Having just enough counts as enough: 3 of 3 takes the first text, 2 of 3 the second. A free
    // exchange needs 0 and so also takes the first.
    label->SetText(UICommon::GetString(have >= need ? eEnumType_EnoughShowCount : eEnumType_NoEnoughShowCount,
                                       have, need));
    UICommon::SetItemBaseIcon(label->Owner(), item);
}

// The first function binds the buttons of a row, the second fills it for a place. The handlers
// read the talent from the row at the time of the click, so they stay right when the row later
// shows another one.
void WQ_Hero_TianFuLogic::RefreshTalents(const CHero& hero) {
    FillList<Item_TianFuInfoCtrl>(
        GetUI()->GetGrid_TianFuInfoObject(), GetUI()->GetItem_TianFuInfoObject(), kListed,
        [this](Item_TianFuInfoCtrl& row) {
            BindClick(row.GetButton_LockObject(), &WQ_Hero_TianFuLogic::OnLock);
            BindClick(row.GetButton_UnlockObject(), &WQ_Hero_TianFuLogic::OnUnlock);
            BindClick(row.GetButton_ChangeObject(), &WQ_Hero_TianFuLogic::OnChange);
        },
        [&](Item_TianFuInfoCtrl& row, std::size_t i) {
            const std::uint16_t id = hero.m_HeroInfo.ubyTianFu[i];
            row.ShowTianFuInfo(id, i);
            const Talent* talent = FindTalent(id);
            if (!talent) return;
            // At most one of this pair is visible, depending on whether the talent is locked.
            // Innate talents get neither, as they can't be locked.
            ShowWidget(row.GetButton_LockObject(), !talent->IsXianTian() && IsLockTianFu(id));
            ShowWidget(row.GetButton_UnlockObject(), !talent->IsXianTian() && !IsLockTianFu(id));
            ShowWidget(row.GetButton_ChangeObject(), talent->IsMainXianTian() && hero.IsMainHero());
        });
    UICommon::ShowReady(GetUI()->GetButton_ResetObject(), HeroCanResetTianFu(hero));
}

// Talents that stay.

bool WQ_Hero_TianFuLogic::IsLockTianFu(std::uint16_t talent) const {
    // The test for 0 is needed because free places in m_locks hold 0 too; without it an empty
    // talent would count as locked.
    return talent != 0 && std::find(m_locks.begin(), m_locks.end(), talent) != m_locks.end();
}
// Counts the places in use: with {17, 0} one of two is free, so the result is 1.
std::uint16_t WQ_Hero_TianFuLogic::NowLockTFCount() const {
    return static_cast<std::uint16_t>(
        m_locks.size() - static_cast<std::size_t>(std::count(m_locks.begin(), m_locks.end(), 0)));
}

// Answers the button on a talent that isn't locked, and locks it. It is refused with a tip when
// both places are taken or when the hero's aptitude is too low for one more lock.
void WQ_Hero_TianFuLogic::OnUnlock(SceneObject* button) {
    const CHero* hero = Hero();
    const std::uint16_t talent = TalentOfRow(button);
    const auto free = std::find(m_locks.begin(), m_locks.end(), 0);
    // A talent that is already locked must not take the second place as well, which would raise
    // the price for nothing.
    if (!hero || IsLockTianFu(talent)) return;
    if (free == m_locks.end())
        return MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_Tianfu_MaxLockCount, m_locks.size()));
    // The requirement is that of the count after this lock: with {17, 0} it asks for the aptitude
    // that 2 locks need.
    const auto count = static_cast<std::uint16_t>(NowLockTFCount() + 1);
    const std::uint16_t need = SystemCommon::Instance()->GetTianFuLockNeedZiZhi(count);
    if (hero->ZiZhi() < need)
        return MessageTipsLogic::Tip(
            UICommon::GetString(eEnumType_WQ_Tianfu_LockCountNeedZizhi, count, need));
    *free = talent;
    Refresh();
}
// Answers the button on a locked talent, and frees it. The other lock keeps its place: {17, 23}
// becomes {0, 23}, and the next lock goes into the first place.
void WQ_Hero_TianFuLogic::OnLock(SceneObject* button) {
    std::replace(m_locks.begin(), m_locks.end(), TalentOfRow(button), std::uint16_t{0});
    Refresh();
}

// New talents.

bool WQ_Hero_TianFuLogic::HeroCanResetTianFu(const CHero& hero) {
    // A hero with 3 talents of which 2 are innate has one to draw anew, while one with just its 2
    // innate ones has none. A hero without a row in the table isn't held back.
    const CHeroTianFu_wqPair* born = CHeroTianFu_wqTable::Instance()->GetHeroTianFu_wqPair(hero.HeroID());
    return !born || hero.m_HeroInfo.GetTianFuCount() > born->GetXianTianCount();
}

// Serves the click and the held button alike. The result tells the held button whether to go on:
// true after a draw was sent or while one must wait, false when something is missing, impossible
// or has to be confirmed first.
bool WQ_Hero_TianFuLogic::ButtonReset() {
    const SystemCommon& rules = *SystemCommon::Instance();
    const CHero* hero = Hero();
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(rules.m_nTianFu_ChongSu_ItemID);
    if (!hero || !item) return false;
    // Nothing is sent yet, but true keeps the held button going until the wait is over.
    if (m_wait > 0) return true;
    if (!HasOrLearnsWhere(item->ustItemID, rules.GetResetTianFuItemCount(NowLockTFCount()),
                          UICommon::GetString(eEnumType_WQ_JumpUI_Title, item->strItemName),
                          {GetLogicType()}))
        return false;
    const auto& talents = hero->m_HeroInfo.ubyTianFu;
    // For a talent that the table doesn't know, nobody can tell whether it is innate or rare, so a
    // single one blocks the draw.
    const auto unknown = [](std::uint8_t id) { return id != 0 && !FindTalent(id); };
    if (!HeroCanResetTianFu(*hero) || std::any_of(talents.begin(), talents.end(), unknown)) {
        MessageTipsLogic::Tip(eEnumType_WQ_TianFu_CantResetNow);
        return false;
    }
    // A copy of the hero and the locks as they are now. The player may answer the box later, and
    // what is sent then must be what the question was about, even if the window has changed
    // meanwhile.
    const Draw draw{m_hero, m_locks};
    // Only talents that the draw would replace count: neither innate nor locked, and of at least
    // the configured quality. Free places have no table row and are skipped.
    const bool losesRare = std::any_of(talents.begin(), talents.end(), [&](std::uint8_t id) {
        const Talent* talent = FindTalent(id);
        return talent && !talent->IsXianTian() && !IsLockTianFu(id) &&
               talent->m_nQuality >= rules.m_nResetTianFuNeedBoxTipsQuality;
    });
    if (!losesRare) {
        Send(draw);
        return true;
    }
    MessageBoxLogic::ShowAlarm(
        eEnumType_WQ_Tianfu_HightQuality_TipsLock,
        [this, draw](bool yes) {
            if (yes) Send(draw);
        },
        eShowYesOrNoType::eTypeYesNo);
    // Ends the repeating, so a button held down doesn't open one box after another.
    return false;
}

// Both ways to a draw, direct and confirmed, end here, so the wait starts with each request.
void WQ_Hero_TianFuLogic::Send(const Draw& draw) {
    m_wait = kBetweenDraws;
    AskServer(GetUI()->GetButton_ResetObject(), Msg_C_S_Req_Tovu_Hero_TianFu_Reset{draw.hero, draw.locks});
}

// Another innate talent.

void WQ_Hero_TianFuLogic::OnChange(SceneObject* button) {
    // Setting this to a talent is what opens the other page at the Refresh below. The target is
    // cleared so that nothing is chosen beforehand.
    m_changing = TalentOfRow(button);
    m_target = 0;
    Refresh();
    if (ScrollView* list = GetUI()->GetScrollView_XianTianTianFuListObject()) list->ResetPosition();
}

// Shows the talent to be given up at the top and below it the ones to be had for it.
void WQ_Hero_TianFuLogic::RefreshChange() {
    SceneObject* place = GetUI()->GetXianTian_CurTFObject();
    const Button* model = GetUI()->GetItem_TianFuInfoObject();
    if (place && model) {
        auto* row = place->GetBelow<Item_TianFuInfoCtrl>();
        // The row is copied from the template once and found again on later calls. Bind has to
        // come before ShowTianFuInfo, which uses the widgets of the row.
        if (!row) {
            SceneObject* copy = SceneObject::AddChild(place, *model->Owner());
            copy->SetActive(true);
            row = copy->GetOrAdd<Item_TianFuInfoCtrl>();
            row->Bind();
        }
        row->ShowTianFuInfo(m_changing, 0);
    }
    // A list of its own, so taking the current talent out of it below leaves the table untouched.
    std::vector<const Talent*> talents =
        CTianFu_wqTable::Instance()->GetTianFuListByTianFuType(Tovu_TianFuType::emTF_MainXianTian);
    std::erase_if(talents, [this](const Talent* talent) { return talent->m_nID == m_changing; });
    FillList<Item_TianFuChangeCtrl>(
        GetUI()->GetGrid_XianTianTianFuInfoObject(), GetUI()->GetItem_TianFuChangeObject(), talents.size(),
        [this](Item_TianFuChangeCtrl& row) { BindClick(&row, &WQ_Hero_TianFuLogic::OnCandidate); },
        [&](Item_TianFuChangeCtrl& row, std::size_t i) {
            row.ShowTianFuInfo(*talents[i], i, talents[i]->m_nID == m_target);
        });
    // Stays disabled until a candidate is picked; the click handler tests the target again.
    EnableButton(GetUI()->GetButton_ChangeObject(), m_target != 0);
}

void WQ_Hero_TianFuLogic::OnCandidate(SceneObject* row) {
    m_target = row->Get<Item_TianFuChangeCtrl>()->TalentID;
    Refresh();
}

// Asks for the exchange and returns to the main page without waiting for the answer. The old
// talent is shown until OnTianFuChange brings the new ones.
void WQ_Hero_TianFuLogic::Button_ChangeOnButtonClick(SceneObject*) {
    const std::int32_t itemId = SystemCommon::Instance()->m_nTianFu_GengGai_ItemID;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (m_target == 0 || !item || !HeroOfAnswer("Msg_S_C_Ack_Tovu_TianFu", m_hero) ||
        !HasOrLearnsWhere(itemId, ChangeCost(),
                          UICommon::GetString(eEnumType_WQ_JumpUI_Title, item->strItemName),
                          {GetLogicType()}))
        return;
    // Has to come before the choices are cleared below, as the request takes its two talents from
    // them.
    AskServer(GetUI()->GetButton_ChangeObject(),
              Msg_C_S_Req_Tovu_Hero_TianFu_Change{m_hero, m_changing, m_target});
    m_wait = kBetweenDraws;  // the button for draws appears in the same place
    m_changing = m_target = 0;
    Refresh();
}

// On the exchange page this button only leads back to the talents and drops the choice; the locks
// remain.
void WQ_Hero_TianFuLogic::Button_CloseOnButtonClick(SceneObject*) {
    if (CurShowType() == emShowMainPage) return SetVisible(false);
    m_changing = m_target = 0;
    Refresh();
}

void WQ_Hero_TianFuLogic::Button_UseItemOnButtonClick(SceneObject*) {
    if (auto* tab = WQ_GameMain_ProfileLogic::GetInstance())
        tab->ShowElixirSelector(emDanYaoShowType::eTypeDanYao_ZiZhi);
}

// Answers.

void WQ_Hero_TianFuLogic::OnZiZhi(const MsgHeader&, const Msg_S_C_Ack_Tovu_ZiZhi& message) {
    using Answer = Msg_S_C_Ack_Tovu_ZiZhi;
    // Null when there is no such hero. The tip for a failure is shown even then, as it needs
    // nothing from the hero.
    CHero* hero = HeroOfAnswer("Msg_S_C_Ack_Tovu_ZiZhi", message.dwOnlyHeroID);
    if (message.ustResult == Answer::emRE_Fail) MessageTipsLogic::Tip(eEnumType_WQ_HeroZiZhi_Tips2);
    if (!hero || (message.ustResult != Answer::emRE_Success && message.ustResult != Answer::emRE_Other))
        return;
    // Has to precede the assignment below, since the gain is the difference to the old value: from
    // 100 to 120 it tells 20 and 120. The result emRE_Other updates the value without a tip.
    if (message.ustResult == Answer::emRE_Success)
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_HeroZiZhi_Tips1,
                                                  message.uZiZhi - hero->ZiZhi(), message.uZiZhi));
    hero->m_HeroInfo.ustZiZhi = message.uZiZhi;
    UIUpdate::NeedUpdateUI();
}

void WQ_Hero_TianFuLogic::OnTianFu(const MsgHeader&, const Msg_S_C_Ack_Tovu_TianFu& message) {
    // The message and the hero store ids in different widths, so the talents are converted one by
    // one rather than assigned as a whole.
    if (CHero* hero = HeroOfAnswer("Msg_S_C_Ack_Tovu_TianFu", message.dwOnlyHeroID))
        std::transform(message.ustTianFu.begin(), message.ustTianFu.end(), hero->m_HeroInfo.ubyTianFu.begin(),
                       [](std::uint16_t id) { return static_cast<std::uint8_t>(id); });
    UIUpdate::NeedUpdateUI();
}

void WQ_Hero_TianFuLogic::OnTianFuChange(const MsgHeader&, const Msg_S_C_Ack_Tovu_TianFu_Change& message) {
    // Passed on together with the result code, so the order of the entries matters.
    constexpr eString_client_EnumType kRefusals[] = {
        eEnumType_Fail,
        eEnumType_WQ_HeroTianFu_Tips3,
        eEnumType_WQ_HeroTianFu_Tips4,
        eEnumType_WQ_HeroTianFu_Tips5,
        eEnumType_WQ_HeroTianFu_Tips6,
        eEnumType_WQ_HeroTianFu_Tips7,
    };
    // A refusal leaves the talents as they were, and the player is told why whether or not the
    // hero is found.
    CHero* hero = HeroOfAnswer("Msg_S_C_Ack_Tovu_TianFu_Change", message.dwOnlyHeroID);
    if (message.ustResult != Msg_S_C_Ack_Tovu_TianFu_Change::emRE_Success)
        TellRefusal(message.ustResult, kRefusals);
    else if (hero)
        hero->m_HeroInfo.ubyTianFu = message.ustTianFu;
    UIUpdate::NeedUpdateUI();
}
