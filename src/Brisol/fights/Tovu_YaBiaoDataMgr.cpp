/*
 * Tells from the player's record and the server's clock whether the cart is under way or home, and
 * has the alerts refreshed when that changes.
 */
#include "Brisol/fights/Tovu_YaBiaoDataMgr.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CYaBiao_wqTable.h"

Tovu_YaBiaoDataMgr* Tovu_YaBiaoDataMgr::Instance() {
    static auto* const s_instance = new Tovu_YaBiaoDataMgr;
    return s_instance;
}

// Needs a player; HasArrived tests for one before it comes here.
SMyYaBiaoLog& Tovu_YaBiaoDataMgr::MyYaYun() {
    return GameMain::m_GameMainPlayer->Features().m_sYaBiao;
}
bool Tovu_YaBiaoDataMgr::IsYaYun() {
    return MyYaYun().ustEscortQuality != 0 && MyYaYun().n64StartTime > 0;
}

bool Tovu_YaBiaoDataMgr::HasArrived() {
    const CYaBiao_wqPair* cart =
        GameMain::m_GameMainPlayer && IsYaYun()
            ? CYaBiao_wqTable::Instance()->GetYaBiao_wqPair(MyYaYun().ustEscortQuality)
            : nullptr;
    // A cart that started at 1000 and takes 600 is home from 1600 on, that moment included.
    return cart && CServerTime::Instance()->GetNowTime() - MyYaYun().n64StartTime >= cart->m_nYbTime;
}

void Tovu_YaBiaoDataMgr::Update() {
    const bool hasArrived = HasArrived();
    // The exchange stores the new state and yields the old one, so the alerts are refreshed on a
    // change either way and not each frame.
    if (std::exchange(m_hasArrived, hasArrived) != hasArrived) UIUpdate::NowUpdateAlert();
}
