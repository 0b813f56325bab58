/*
 * Shows the player's running buffs as icons with the time left, and the details of one that is
 * clicked. A server message replaces the stored statuses and asks for a UI update. Refresh builds
 * the list anew from those statuses, the buff table and the server's time. Each icon keeps its
 * buff's id, by which the click finds the row for the tips; a click on the tips' own area hides
 * them.
 */
#include "Brisol/worldmap/WQ_GameMain_FightBuffs.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// The row belongs to the table and is only pointed to; BuffsOfPlayer lets no null row in.
struct Buff {
    const CAltarBuffPair* row;
    std::int64_t left;  // seconds
};

/// Those that last, each once.
std::vector<Buff> BuffsOfPlayer() {
    std::vector<Buff> buffs;
    // Read once, so that all buffs are measured against the same second.
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    for (const CMainRoleStatusInfo& status :
         GameMain::m_GameMainPlayer->Features().m_sMainRoleBuff.sMainRoleBuff) {
        // Empty slots and ids that the table does not know both end as null and are left out
        // below.
        const CAltarBuffPair* row =
            status.IsNull() ? nullptr : CAltarBuffTable::Instance()->Find(status.nStatusID);
        // Of two running statuses with the same row the first is kept, even if the second has more
        // time. One that has run out was never added, so it does not keep a later one away.
        const bool known =
            std::any_of(buffs.begin(), buffs.end(), [row](const Buff& one) { return one.row == row; });
        // The server's second may be ahead of the client's.
        const std::int64_t left =
            std::min<std::int64_t>(status.dwRealStartTime + status.nActualTime - now, status.nActualTime);
        // A start at 1000 with 60 seconds, seen at 990, would give 70 and is cut to 60; seen at
        // 1060 it gives 0 and is left out.
        if (row && !known && left > 0) buffs.push_back({row, left});
    }
    return buffs;
}

std::string TimeText(std::int64_t seconds) {
    constexpr std::int64_t kSoonOver = 59;
    // At 60 seconds the first colour still holds, from 59 down the second. The colour string has
    // to come before the text that it colours.
    const ColorConfigure color =
        seconds > kSoonOver ? ColorConfigure::CC_CHATCHN_HYPER_QUALITY_2 : ColorConfigure::CC_NotMeet_Color;
    return CColor_Configure::Instance()->getColorString(color) + ClockText(seconds, false);
}

}  // namespace

void WQ_GameMain_FightBuffs::RegisterMessages() {
    OnAnswer<&WQ_GameMain_FightBuffs::Ack_MainroleStatusInfo>();
}

void WQ_GameMain_FightBuffs::Ack_MainroleStatusInfo(const MsgHeader&,
                                                    const Msg_S_C_Ack_MainroleStatusInfo& message) {
    // Without a player there is nowhere to keep the statuses, so the message is dropped.
    if (!GameMain::m_GameMainPlayer) return;
    // The whole set is replaced and not merged, so a buff that the message lacks is gone from the
    // list.
    GameMain::m_GameMainPlayer->Features().m_sMainRoleBuff = message.sMRStatuseInfo;
    UIUpdate::NeedUpdateUI();
}

void WQ_GameMain_FightBuffs::Init() {
    BindClick(UI().GetBuffInfoObject(), &WQ_GameMain_FightBuffs::BuffInfoOnButtonClick);
}

void WQ_GameMain_FightBuffs::Refresh() {
    const std::vector<Buff> buffs = BuffsOfPlayer();
    FillList<Btn_buffCtrl>(
        UI().GetGridObject(), UI().GetBtn_buffObject(), buffs.size(),
        [this](Btn_buffCtrl& icon) { BindClick(&icon, &WQ_GameMain_FightBuffs::Button_BufferOnClick); },
        [&buffs](Btn_buffCtrl& icon, std::size_t i) {
            const auto& [row, left] = buffs[i];
            // Read back by the click handler, which gets only the icon's object.
            icon.BufferID = row->m_nID;
            icon.Owner()->SetName(std::to_string(row->m_nID));
            UICommon::SetItemBaseIcon(
                icon.Owner(), row->m_strIconName,
                {.nQuality = row->m_nQuality, .eShowAtlasType = eAtlasShowType::eShowType_SkillBook});
            // The time is written only here, so it moves on only as often as Refresh runs.
            SetText(icon.GetLabel_TimeObject(), TimeText(left));
        });
}

void WQ_GameMain_FightBuffs::Button_BufferOnClick(SceneObject* icon) {
    const Btn_buffCtrl* buff = icon->Get<Btn_buffCtrl>();
    // Looked up afresh by id, so nothing depends on the list that Refresh built. If no row is
    // found, the tips stay as they were.
    const CAltarBuffPair* row = buff ? CAltarBuffTable::Instance()->Find(buff->BufferID) : nullptr;
    if (!row) return;
    ShowWidget(UI().GetBuffTipsObject(), true);
    IconAtlasLogic::SetSpriteInfo(UI().GetBuff_IconObject(), row->m_strIconName,
                                  eAtlasShowType::eShowType_SkillBook);
    if (Sprite* frame = UI().GetBuff_qaObject())
        frame->SetSpriteName("Icon_" + std::to_string(row->m_nQuality));
    SetText(UI().GetBuff_NameObject(), UICommon::QualityColorString(row->m_nQuality) + row->m_strName);
    SetText(UI().GetBuff_DescObject(), row->m_strDesc);
}

void WQ_GameMain_FightBuffs::BuffInfoOnButtonClick(SceneObject*) {
    ShowWidget(UI().GetBuffTipsObject(), false);
}
