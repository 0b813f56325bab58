/*
 * Shows who the player is and lists hero portraits to pick from. Refresh redraws the window from
 * the player's record and the hero manager, with one row for each id that Portraits returns. A
 * click on a row goes to OnHero, which reads the id Refresh left in that row and sends it to the
 * server. The active mark follows the record, while m_clicked holds only the choice made since the
 * window was opened.
 */
#include "Brisol/login/WQ_SelectHeadIconLogic.h"

#include <set>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

// The portrait rows aren't bound here: they come from a template, and Refresh binds them as it
// fills the list.
void WQ_SelectHeadIconLogic::InitData() {
    BindClick(GetUI()->GetButton_HeadIconBgObject(), &WQ_SelectHeadIconLogic::OnBackground);
    BindClick(GetUI()->GetButton_SystemSettingObject(), &WQ_SelectHeadIconLogic::OnSystemSetting);
    BindClick(GetUI()->GetButton_JusticeDescObject(), &WQ_SelectHeadIconLogic::OnJusticeDesc);
    BindClick(GetUI()->GetButton_CloseTipsObject(), &WQ_SelectHeadIconLogic::OnCloseTips);
}

void WQ_SelectHeadIconLogic::SetVisible(bool bShow) {
    if (bShow) {
        // Reset before the window appears, so a highlight or an open tips panel from the last
        // visit isn't carried over.
        m_clicked = 0;
        OnCloseTips(nullptr);
    }
    Logic::SetVisible(bShow);
    if (!bShow) return;
    if (Grid* grid = GetUI()->GetGrid_HeadIconListObject())
        UICommon::ResetPosition_ScrollViewInParent(grid->Owner());
}

// Owned ids go in ahead of the table's, because the first hero with a picture keeps it. With 7
// owned, table rows 3, 7 and 9, and one picture for 3 and 7, the candidates are 7, 3, 7, 9 and the
// result is 7, 9. In table order the locked 3 would hide the owned 7.
std::vector<std::uint16_t> WQ_SelectHeadIconLogic::Portraits() {
    const CHeroTable* table = CHeroTable::Instance();
    std::vector<std::uint16_t> heroes, shown;
    for (const CHero* hero : GameHeroMgr::GetInstance()->GetHeroList()) heroes.push_back(hero->HeroID());
    for (const CHeroPair& row : table->Rows())
        if (row.m_nID > 0) heroes.push_back(static_cast<std::uint16_t>(row.m_nID));
    std::set<std::string_view> pictures;
    // An id without a table row is dropped before its picture is looked at.
    for (const std::uint16_t id : heroes)
        if (const CHeroPair* row = table->GetHeroPair(id); row && pictures.insert(row->m_strIconFile).second)
            shown.push_back(id);
    return shown;
}

void WQ_SelectHeadIconLogic::Refresh() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    // Gives 0 for a hero that isn't owned.
    const auto quality = [&heroes](std::uint16_t id) {
        const CHero* hero = heroes.FindHeroByCsvID(id);
        return hero ? hero->GetQuality() : 0;
    };
    const std::uint8_t current = player->Record().baseinfo.aptotic.ucHeadPic;
    SetText(GetUI()->GetLabel_RoleNameObject(), player->GetPlayersName());
    SetText(GetUI()->GetLabel_RoleJusticeObject(),
            std::to_string(player->Record().baseinfo.liveinfo.ustTransfer));
    // A stored 0 shows hero 1 at the top, but current stays 0, so row 1 isn't marked as active.
    const std::uint16_t head = current != 0 ? current : 1;
    UICommon::SetHeroBaseIcon(GetUI()->GetHeroHeadIconObject(), head, 0, {.nQuality = quality(head)});
    const std::string& group = GameLogicManager::GetInstance()->GroupNubmer;
    SetText(GetUI()->GetLabel_QQObject(),
            group.empty() ? std::string() : UICommon::GetString(eEnumType_JoinQQGroup, group));

    const std::vector<std::uint16_t> portraits = Portraits();
    // The second callback borrows locals of this call, so it has to run before Refresh returns.
    FillList<SelectHeadIconCtrl>(
        GetUI()->GetGrid_HeadIconListObject(), GetUI()->GetSelectHeadIconObject(), portraits.size(),
        [this](SelectHeadIconCtrl& row) { BindClick(&row, &WQ_SelectHeadIconLogic::OnHero); },
        [&](SelectHeadIconCtrl& row, std::size_t i) {
            row.HeroId = portraits[i];
            const bool owned = heroes.FindHeroByCsvID(row.HeroId);
            UICommon::SetHeroBaseIcon(row.GetHeroBaseIconObject(), row.HeroId, 0,
                                      {.nQuality = quality(row.HeroId),
                                       .bSelected = owned && row.HeroId == m_clicked,
                                       .bActive = row.HeroId == current});
            // Rows of heroes not owned keep their click; OnHero answers it with a tip.
            UICommon::SetIconEnable(row.GetHeroBaseIconObject(), owned);
        });
}

void WQ_SelectHeadIconLogic::OnHero(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectHeadIconClick");
    const auto* row = cell->Get<SelectHeadIconCtrl>();
    if (!row) return;
    if (!GameHeroMgr::GetInstance()->FindHeroByCsvID(row->HeroId))
        return MessageTipsLogic::Tip(eEnumType_WQ_SelectHeadIconUI_Unlock_Hero);
    m_clicked = row->HeroId;
    Send(Msg_C_S_Req_Tovu_Change_HeadIcon{.ucHeroId = static_cast<std::uint8_t>(row->HeroId)});
}

void WQ_SelectHeadIconLogic::OnBackground(SceneObject*) {
    SetVisible(false);
}
void WQ_SelectHeadIconLogic::OnSystemSetting(SceneObject*) {
    GameLogicManager::GetInstance()->UILogic()->ChangeTo(eUI_WQ_SelectHeadIcon, eUI_WQ_SystemSetting);
}
void WQ_SelectHeadIconLogic::OnJusticeDesc(SceneObject*) {
    SetText(GetUI()->GetLabel_JusticeDescObject(), UICommon::GetString(eEnumType_WQ_SystemUI_Justice_desc));
    if (SceneObject* panel = GetUI()->GetPanel_JusticeTipsObject()) panel->SetActive(true);
}
void WQ_SelectHeadIconLogic::OnCloseTips(SceneObject*) {
    if (SceneObject* panel = GetUI()->GetPanel_JusticeTipsObject()) panel->SetActive(false);
}
