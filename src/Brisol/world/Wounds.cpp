#include "Brisol/world/Wounds.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/Creatures.h"

void Wounds::SetHp(std::int32_t hp, std::int32_t max) {
    m_max = std::max(max, 1);
    m_hp = std::clamp(hp, 0, m_max);
    BiologyHUDLogic* hud = m_owner.GetHUD();
    if (!hud) return;
    hud->ShowState(m_hp > 0 && m_hp < m_max);
    hud->UpdateHPInfo(static_cast<float>(m_hp) / static_cast<float>(m_max));
}

void Wounds::AddDamageResult(const SAttTargetResult& result, double seconds) {
    m_blows.push_back({seconds, result});
}

void Wounds::Update(double seconds) {
    m_enmity.UpdateEnmity(seconds);
    if (m_blows.empty()) return;
    std::vector<SAttTargetResult> home;
    std::erase_if(m_blows, [&](Blow& blow) {
        if ((blow.seconds -= seconds) > 0) return false;
        home.push_back(blow.result);
        return true;
    });
    for (const SAttTargetResult& result : home) Take(result);
}

void Wounds::Take(const SAttTargetResult& result) {
    const FightNumberType type = GameHUDMgr::GetFightNumberType(result);
    GameHUDMgr* numbers = GameHUDMgr::getSingleton();
    if (numbers && m_owner.m_bInSight)
        numbers->ShowFightNumber(m_owner.GetUid(), m_owner.GetFigure().Root(), type,
                                 std::abs(result.stTagNum));
    if (m_max > 0) SetHp(result.nTagHp, m_max);  // else nobody has told how healthy it was
    m_owner.m_bKilled |= m_max > 0 && m_hp == 0;
    if (m_owner.m_bKilled || type == FightNumberType::FNT_Restore || type == FightNumberType::FNT_Miss)
        return;
    m_owner.State().PushCommand(StateID::Strike);
    m_enmity.FastFillEnmity(result.stAttackerWho, result.stTagNum);
    const CBiology* enemy = Creatures::Instance()->FindBiology(m_enmity.GetMaxEnmityChar());
    if (enemy && !m_owner.IsPlayer()) m_owner.Walk().LookAt(enemy->GetPlace());
}
