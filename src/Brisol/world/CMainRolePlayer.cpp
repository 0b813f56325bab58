#include "Brisol/world/CMainRolePlayer.h"

#include "Brisol/roster/GameHeroMgr.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/world/CAPet.h"

CMainRolePlayer::CMainRolePlayer(std::int64_t uid) : CBiology(uid, tEntity_Class::tEntity_Class_Player) {}

void CMainRolePlayer::Configure() {
    const CPlayerConfigTable* table = CPlayerConfigTable::Instance();
    const CPlayerConfigPair* looks = table ? table->Find(0) : nullptr;  // all players share it
    if (!looks) return;
    GetFigure().Show(static_cast<std::int32_t>(looks->m_uBone));
    if (looks->m_ubaseSpeed > 0) Walk().speed = static_cast<float>(looks->m_ubaseSpeed);
}

void CMainRolePlayer::Update(const FrameTime& time) {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (const std::int32_t look = hero ? hero->GetResID() : 0; look > 0) GetFigure().Show(look);
    CBiology::Update(time);
    m_report.Update(Walk(), time.realDelta);
    CAPet::ShowBeside(*this);
}
