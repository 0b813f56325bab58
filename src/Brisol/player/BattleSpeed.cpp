/*
 * Chooses the row of the speed table that battles run at. The player's choice is kept in
 * BattleState::nHeroSpeed: FirstHeroFightSpeed sets it from the hero's score, Step moves it on,
 * and Current adds nBuffSpeed to it when looking up the row. Step compares the score with the next
 * row and, when it falls short, has GetSpeedUpNextTips word the hint.
 */
#include "Brisol/player/BattleSpeed.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

bool BattleSpeed::IsOffered() {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    return hero && hero->GetLevel() >= SystemCommon::Instance()->m_SpeedUpFight_ShowLevel;
}

bool BattleSpeed::CanX2Speed() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    return player && hero && hero->GetLevel() >= SystemCommon::Instance()->m_SpeedUpFight_OpenLevel &&
           player->QZ_IsMonthlyCard(1) && player->QZ_IsMonthlyCard(2);
}

const CSpeedUpFight_wqPair* BattleSpeed::Current() {
    const CSpeedUpFight_wqTable* table = CSpeedUpFight_wqTable::Instance();
    // Added in 64 bits, so that the sum can't overflow before it is compared with the last index.
    const std::int64_t both = std::int64_t{BattleState::nHeroSpeed} + BattleState::nBuffSpeed;
    // A sum beyond the table drops the bonus instead of stopping at the last row: with a last
    // index of 5, choice 4 and bonus 2 give row 4.
    return table->GetSpeedUpFight_wqPair(both <= table->GetMaxIndex() ? static_cast<std::int32_t>(both)
                                                                      : BattleState::nHeroSpeed);
}

void BattleSpeed::FirstHeroFightSpeed() {
    BattleState::nHeroSpeed =
        IsOffered()
            ? CSpeedUpFight_wqTable::Instance()->GetFightSpeedByScore(LogicCommon::CalcFightSpeedUpScore())
            : 1;
}

std::string BattleSpeed::Step() {
    // Counts from the player's own choice, without the bonus. With no current row it aims at 2, as
    // though 1 were in use.
    const CSpeedUpFight_wqPair* next = CSpeedUpFight_wqTable::Instance()->GetSpeedUpFight_wqPair(
        Current() ? BattleState::nHeroSpeed + 1 : 2);
    const bool isOpen = next && LogicCommon::CalcFightSpeedUpScore() >= next->m_nNeedScore;
    // The choice falls back to 1 both when the score is too low and when there is no next row.
    // Just the first case has a hint to give.
    BattleState::nHeroSpeed = isOpen ? next->m_nIndex : 1;
    return next && !isOpen ? GetSpeedUpNextTips(*next) : "";
}

std::string BattleSpeed::GetSpeedUpNextTips(const CSpeedUpFight_wqPair& next) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    const CMartialCheatsTable* manuals = CMartialCheatsTable::Instance();
    if (!player) return "";
    // Missing cards are named before any manual; the hints below are for players who hold both.
    if (!player->QZ_IsMonthlyCard(1) || !player->QZ_IsMonthlyCard(2))
        return UICommon::GetString(eEnumType_WQ_MainBattle_FightSpeedUp_Tips_VIP, next.m_strName);
    if (!hero) return "";
    const auto& fast = SystemCommon::Instance()->GetFightSpeedUpMijiID();
    const auto isFast = [&fast](std::int32_t id) {
        return std::find(fast.begin(), fast.end(), id) != fast.end();
    };
    // The first learned skill from a listed manual decides the hint, which names the level after
    // its present one.
    for (const TOVUHeroSkillData& skill : hero->GetSkillList()) {
        const CItemSkill* definition = CItemDetail::GetTheItemDetail()->GetSkillByID(skill.ustSkillID);
        const CMartialCheatsPair* manual = definition && isFast(definition->nMijiId)
                                               ? manuals->GetMartialCheatsPair(definition->nMijiId)
                                               : nullptr;
        if (manual)
            return UICommon::GetString(eEnumType_WQ_MainBattle_FightSpeedUp_Tips_Skill_Update, next.m_strName,
                                       manual->m_strMijiName, skill.JianYanLevel() + 1);
    }
    // Reached when no skill of the hero led to a listed manual: suggests the first one in the list
    // that has a row.
    for (const std::int32_t id : fast)
        if (const CMartialCheatsPair* manual = manuals->GetMartialCheatsPair(id))
            return UICommon::GetString(eEnumType_WQ_MainBattle_FightSpeedUp_Tips_Skill_Learned,
                                       next.m_strName, manual->m_strMijiName);
    return "";
}
