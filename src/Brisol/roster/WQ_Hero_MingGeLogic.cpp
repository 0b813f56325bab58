/*
 * Runs the window in which one hero's sockets are filled, exchanged and emptied. A tap on a socket
 * opens either the info panel or the list of stones, and m_hero, m_socket and m_stone remember
 * what the player is working on. The equip and take-out buttons only send a request built from
 * these. The hero's record changes when the answer arrives, and the window is then drawn again
 * from the records. Heroes are kept by id and looked up at each use, so a hero that has gone is
 * noticed.
 */
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"

#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/FateStones.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/WQ_Hero_MingGe_ShopLogic.h"
#include "Brisol/roster/WQ_Profile_TipsLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

// Binds the buttons and registers for the three answers. The lambdas fetch the UI again at the
// click instead of holding on to the reference taken here.
void WQ_Hero_MingGeLogic::InitData() {
    using Self = WQ_Hero_MingGeLogic;
    const WQ_Hero_MingGeUI& ui = *GetUI();
    // The widgets are numbered from 1, but the handler gets the socket counted from 0, as m_socket
    // and sMingGe have it.
    for (std::int32_t i = 0; i < FateStones::kSockets; ++i)
        OnClick(ui.GetHeroMingGeObject(i + 1), [this, i](SceneObject*) { ButtonClick(i); });
    OnClick(ui.GetButton_CloseObject(), [this](SceneObject*) { SetVisible(false); });
    OnClick(ui.GetButton_CloseInfoObject(),
            [this](SceneObject*) { ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), false); });
    OnClick(ui.GetButton_CloseSelectorObject(),
            [this](SceneObject*) { ShowWidget(GetUI()->GetPanel_MingGeSelectObject(), false); });
    // Exchanging opens the same list as a free socket does; the flag travels on to the request
    // that equips.
    OnClick(ui.GetButton_TiHuanObject(), [this](SceneObject*) { ShowSelect(true); });
    OnClick(ui.GetButton_QiangHuaObject(), [this](SceneObject*) {
        ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), false);
        m_intensify.Show();
    });
    OnClick(ui.GetButton_MingGeProObject(), [this](SceneObject* button) {
        if (auto* tips = WQ_Profile_TipsLogic::GetInstance())
            tips->ShowTips(true, eTipsType::eTips_MingGePro, button, m_hero);
    });
    BindClick(ui.GetButton_XieXiaObject(), &Self::Button_XieXiaOnButtonClick);
    BindClick(ui.GetButton_EquipObject(), &Self::Button_EquipOnButtonClick);
    BindClick(ui.GetButton_GetMingGeObject(), &Self::Button_GetMingGeOnButtonClick);
    m_intensify.InitData();
    OnAnswer<&Self::OnMosaic>(this);
    OnAnswer<&Self::OnUpLevel>(this);
    OnAnswer<&Self::OnBag>(this);
}

const CHero* WQ_Hero_MingGeLogic::Hero() const {
    return GameHeroMgr::GetInstance()->FindHero(m_hero);
}
// Points into the hero's own record, so use it at once and don't store it. The index needs no
// check here because ButtonClick, which gets 0 to 7, is the one place that sets m_socket.
const SHeroMingGe* WQ_Hero_MingGeLogic::Stone() const {
    const CHero* hero = Hero();
    return hero ? &hero->m_HeroInfo.sMingGe[static_cast<std::size_t>(m_socket)] : nullptr;
}

void WQ_Hero_MingGeLogic::ShowHeroMingGe(std::int64_t heroOnlyId) {
    if (!GetUI()) return;
    // Has to run before m_hero changes hands: an open panel still refers to a socket and a stone
    // picked for the previous hero. Showing the same hero again leaves the panels as they are.
    if (heroOnlyId != m_hero) ClosePanels();
    m_hero = heroOnlyId;
    SetVisible(true);
    // Comes after SetVisible, because CheckAlert does nothing while the window is hidden.
    CheckAlert();
}

void WQ_Hero_MingGeLogic::SetVisible(bool bShow) {
    // What they would change belongs to the hero that was shown.
    if (!bShow) ClosePanels();
    Logic::SetVisible(bShow);
}
void WQ_Hero_MingGeLogic::ClosePanels() {
    // SetVisible may be called while there is no UI yet, so this has to cope with that.
    if (!GetUI()) return;
    ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), false);
    ShowWidget(GetUI()->GetPanel_MingGeSelectObject(), false);
    m_intensify.Close();
}

// Draws everything again from the hero's current record. The info panel and the list are skipped
// while hidden, since ButtonClick and ShowSelect fill them on opening.
void WQ_Hero_MingGeLogic::Refresh() {
    const CHero* hero = Hero();
    if (!GetUI() || !hero) return;
    UICommon::SetQualityText(GetUI()->GetLabel_HeroNameObject(), LogicCommon::GetHeroName(*hero),
                             hero->GetQuality());
    SetText(GetUI()->GetLabel_HeroLevelObject(), std::to_string(hero->GetLevel()));
    RefreshSockets(*hero);
    if (IsPartShown(GetUI()->GetPanel_MingGeInfoObject())) RefreshCurMingGe();
    if (IsPartShown(GetUI()->GetPanel_MingGeSelectObject())) RefreshMingGeSelect();
    m_intensify.Refresh();
}

// Hands each socket to its cell, then writes the three lines that tell how far the hero's stones
// go towards unlocking a class of skill.
void WQ_Hero_MingGeLogic::RefreshSockets(const CHero& hero) {
    for (std::int32_t i = 0; i < FateStones::kSockets; ++i)
        if (const Button* socket = GetUI()->GetHeroMingGeObject(i + 1))
            socket->Owner()->GetOrAdd<HeroMingGeCtr>()->InitData(hero, i);
    // The order matters: entry 0 goes to tips label 1, entry 2 to label 3.
    constexpr std::pair<enumTovu_SkillClass, eString_client_EnumType> kClasses[] = {
        {enumTovu_SkillClass::eWqSkillClass_QingGong, eEnumType_WQ_MingGe_Err13},
        {enumTovu_SkillClass::eWqSkillClass_NeiGong, eEnumType_WQ_MingGe_Err14},
        {enumTovu_SkillClass::eWqSKillClass_WaiGong, eEnumType_WQ_MingGe_Err15},
    };
    for (int i = 0; i < 3; ++i) {
        const auto [skillClass, text] = kClasses[i];
        const bool met = hero.IsUnLockSkill_MingGe(skillClass);
        // The first colour opens the line and the second is passed to the text along with the
        // count. A condition that is met uses one colour for both; otherwise the passed colour
        // stands out from the rest.
        SetText(GetUI()->GetLabel_MingGeTipsObject(i + 1),
                (met ? "[02a00b]" : "[787677]") + UICommon::GetString(text, met ? "[02a00b]" : "[ed2c03]",
                                                                      hero.CountMingGeFor(skillClass)));
    }
}

// The draw button carries the alert when the feature is unlocked for this hero and the player
// holds at least one lottery item. It looks for one item, not for the price of a draw.
void WQ_Hero_MingGeLogic::CheckAlert() {
    const Button* button = IsShow() ? GetUI()->GetButton_GetMingGeObject() : nullptr;
    if (!button) return;
    constexpr auto kFeature = static_cast<std::int32_t>(eSystemLimit_wq_OpenType::eOpenType_MingGe);
    UICommon::ShowAlertEx(button->Owner(),
                          LogicCommon::CheckSystemUnlocked(kFeature, m_hero, false) &&
                              UICommon::GetItemCount(SystemCommon::Instance()->nMingGe_LotteryItemID) > 0);
}

void WQ_Hero_MingGeLogic::ButtonClick(std::int32_t socket) {
    const CHero* hero = Hero();
    if (!hero) return;
    // Checked before m_socket is set, so a tap on a locked socket only shows a tip and leaves the
    // socket in use alone. With an opening level of 30, a hero of level 29 is turned away and one
    // of level 30 gets in.
    if (const std::int32_t level = FateStones::OpeningLevel(socket); hero->GetLevel() < level)
        return MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_BookStore_UnlockLv, level));
    // Must precede Stone(), which reads m_socket. Stone() can't be null below, as the hero was
    // found above.
    m_socket = socket;
    // A free socket has nothing to describe, so it goes straight to the list, as a first fill and
    // not an exchange.
    if (!FateStones::Find(Stone()->ustMingGeID)) return ShowSelect(false);
    ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), true);
    RefreshCurMingGe();
}

// Runs on opening and on each refresh while the panel is open, so it may find that the hero or the
// stone has gone meanwhile; the panel then closes itself.
void WQ_Hero_MingGeLogic::RefreshCurMingGe() {
    const SHeroMingGe* socket = Stone();
    const CMingGe_wqPair* stone = socket ? FateStones::Find(socket->ustMingGeID) : nullptr;
    if (!stone) return ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), false);  // it was taken out
    // Level 0 counts as 1, both in the text and for the attribute, which matches what the socket's
    // cell shows.
    const std::int32_t level = std::max<std::int32_t>(socket->ustLevel, 1);
    UICommon::SetQualityText(GetUI()->GetCurMingGe_NameObject(), stone->m_strName, stone->m_nQuality);
    SetText(GetUI()->GetCurMingGInfo_LevelObject(),
            FormatText("{0}  {1}", UICommon::GetString(eEnumType_WQ_LevelName), level));
    SetText(GetUI()->GetCurMingGe_ProObject(), FateStones::Attribute(*stone, level));
    FateStones::ShowIcon(GetUI()->GetCurMingGe_IconObject(), nullptr, *stone);
}

void WQ_Hero_MingGeLogic::ShowSelect(bool replaces) {
    m_replaces = replaces;
    // No stone has been picked yet; RefreshMingGeSelect turns the 0 into the first stone of the
    // list.
    m_stone = 0;
    ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), false);
    ShowWidget(GetUI()->GetPanel_MingGeSelectObject(), true);
    RefreshMingGeSelect();
    // Scrolls back only on opening. A tap on a row refreshes the list without this, so the player
    // keeps their place.
    if (const Grid* list = GetUI()->GetGrid_MingGeListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// No two sockets may raise the same attribute.
bool WQ_Hero_MingGeLogic::IsHaveProIndex(const CHero& hero, const CMingGe_wqPair& stone) const {
    // Compares by m_nProid, not by stone id, so two different stones with one attribute also
    // clash.
    for (std::int32_t i = 0; i < FateStones::kSockets; ++i) {
        const CMingGe_wqPair* worn =
            FateStones::Find(hero.m_HeroInfo.sMingGe[static_cast<std::size_t>(i)].ustMingGeID);
        // The chosen socket is left out because its stone would be replaced. If socket 2 wears
        // attribute 5, stones with attribute 5 are still offered for socket 2 but not for socket
        // 3.
        if (i != m_socket && worn && worn->m_nProid == stone.m_nProid) return true;
    }
    return false;
}

// Lists the stones from the bag that don't clash with the other sockets, and keeps m_stone
// pointing at one of them.
void WQ_Hero_MingGeLogic::RefreshMingGeSelect() {
    const CHero* hero = Hero();
    if (!hero) return;
    std::vector<FateStones::Held> stones = FateStones::InBag(true);
    std::erase_if(stones, [&](const FateStones::Held& held) { return IsHaveProIndex(*hero, *held.stone); });
    const bool there = std::any_of(stones.begin(), stones.end(), [this](const FateStones::Held& held) {
        return held.stone->m_nID == m_stone;
    });
    // Keeps the player's choice while it is still listed. With stone 12 chosen, a list of 7 and 12
    // keeps 12, a list of 7 and 9 moves to 7, and an empty one gives 0.
    if (!there) m_stone = stones.empty() ? 0 : stones.front().stone->m_nID;
    // The first lambda binds a row's click, the second fills the row; the click finds its stone
    // through the item that UpdateInfo stores.
    FillList<Entry_MingGeInfoCtrl>(
        GetUI()->GetGrid_MingGeListObject(), GetUI()->GetEntry_MingGeInfoObject(), stones.size(),
        [this](Entry_MingGeInfoCtrl& row) { BindClick(&row, &WQ_Hero_MingGeLogic::Evt_SelectMingGeClick); },
        [&](Entry_MingGeInfoCtrl& row, std::size_t i) {
            row.UpdateInfo(stones[i].item, stones[i].stone->m_nID == m_stone);
        });
    ShowWidget(GetUI()->GetLabel_NoEquipsTipsObject(), stones.empty());
    ShowWidget(GetUI()->GetButton_EquipObject(), !stones.empty());
}

void WQ_Hero_MingGeLogic::Evt_SelectMingGeClick(SceneObject* row) {
    m_stone = row->Get<Entry_MingGeInfoCtrl>()->m_MingGeInfo.ustMingGeID;
    // Drawing the list again moves the mark from the old row to the new one.
    RefreshMingGeSelect();
}

void WQ_Hero_MingGeLogic::Button_EquipOnButtonClick(SceneObject*) {
    // 0 means that the list was empty, so there is nothing to ask for.
    if (m_stone == 0) return;
    // Nothing changes locally here; OnMosaic writes the sockets once the server agrees.
    AskServer(GetUI()->GetButton_EquipObject(),
              Msg_C_S_Req_Tovu_MingGeMosaic{m_hero, static_cast<std::uint8_t>(m_socket),
                                            static_cast<std::uint16_t>(m_stone), m_replaces, false});
    ShowWidget(GetUI()->GetPanel_MingGeSelectObject(), false);
}
void WQ_Hero_MingGeLogic::Button_XieXiaOnButtonClick(SceneObject*) {
    // The same message as for equipping, but with stone 0 and the last flag set, which makes it a
    // request to take out.
    AskServer(GetUI()->GetButton_XieXiaObject(),
              Msg_C_S_Req_Tovu_MingGeMosaic{m_hero, static_cast<std::uint8_t>(m_socket), 0, false, true});
    ShowWidget(GetUI()->GetPanel_MingGeInfoObject(), false);
}
// Leaves this window for the shop and passes the hero along, so that the shop's close button can
// come back to the same one.
void WQ_Hero_MingGeLogic::Button_GetMingGeOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (auto* shop = WQ_Hero_MingGe_ShopLogic::GetInstance()) shop->ShowMingGeShop(m_hero);
}

// On success the server's full set of sockets replaces the local one. A refusal is told even if
// the hero can't be found, and a redraw is asked for in either case.
void WQ_Hero_MingGeLogic::OnMosaic(const MsgHeader&, const Msg_S_C_Ack_Tovu_MingGeMosaic& message) {
    constexpr eString_client_EnumType kRefusals[] = {
        eEnumType_Fail,           eEnumType_WQ_MingGe_Err1,  eEnumType_WQ_MingGe_Err3,
        eEnumType_WQ_MingGe_Err9, eEnumType_WQ_MingGe_Err10, eEnumType_WQ_MingGe_Err11,
        eEnumType_WQ_MingGe_Err12};
    CHero* hero = HeroOfAnswer("Ack_Tovu_MingGeMosaic", message.nHeroOnlyId);
    if (message.emResualt != Msg_S_C_Ack_Tovu_MingGeMosaic::emRE_Success)
        TellRefusal(message.emResualt, kRefusals);
    else if (hero)
        hero->m_HeroInfo.sMingGe = message.sMingGe;
    UIUpdate::NeedUpdateUI();
}

// Works like OnMosaic, but also has to deal with the stones chosen as food in the intensify panel.
void WQ_Hero_MingGeLogic::OnUpLevel(const MsgHeader&, const Msg_S_C_Ack_Tovu_MingGeUpLevel& message) {
    constexpr eString_client_EnumType kRefusals[] = {eEnumType_Fail,           eEnumType_WQ_MingGe_Err1,
                                                     eEnumType_WQ_MingGe_Err2, eEnumType_WQ_MingGe_Err3,
                                                     eEnumType_WQ_MingGe_Err4, eEnumType_WQ_MingGe_Err5,
                                                     eEnumType_WQ_MingGe_Err6, eEnumType_WQ_MingGe_Err7};
    CHero* hero = HeroOfAnswer("Ack_Tovu_MingGeUpLevel", message.nHeroOnlyId);
    if (message.emResualt != Msg_S_C_Ack_Tovu_MingGeUpLevel::emRE_Success) {
        TellRefusal(message.emResualt, kRefusals);
    } else if (hero) {
        hero->m_HeroInfo.sMingGe = message.sMingGe;
        // The chosen stones are dropped only when the answer is for the hero on show; a late
        // answer for another hero must not wipe a choice made since. A refusal keeps the choice
        // too.
        if (message.nHeroOnlyId == m_hero) m_intensify.ClearChoice();
    }
    UIUpdate::NeedUpdateUI();
}

void WQ_Hero_MingGeLogic::OnBag(const MsgHeader&, const Msg_S_C_Ack_Tovu_MingGeBag& message) {
    // The message carries the whole bag, so it replaces the old one instead of being merged in.
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().m_sMingGeBag = message.stBag;
    UIUpdate::NeedUpdateUI();
}
