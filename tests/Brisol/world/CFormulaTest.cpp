#include "Brisol/world/CFormula.h"

#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/GlobleConfig.h"
#include "support/GameFixture.h"
#include "support/TestItems.h"

namespace {

constexpr std::int16_t kMiss = 2, kCriticalHit = 16;

class CFormulaTest : public GameFixture {
protected:
    static CBiology& Add(std::int32_t hp) {
        Creatures& all = *Creatures::Instance();
        CBiology& creature = all.Add(std::make_unique<CMonster>(all.NewId(), 1, 2001));
        creature.GetWounds().SetHp(hp, 500);
        return creature;
    }
    static FightingDataLV2& Data(CBiology& creature) { return creature.GetFighter()->Info().m_sFightLV2; }

    Random m_random{7};
    CFormula m_formula{m_random};
};

TEST_F(CFormulaTest, TheChanceToHitIsWhatDodgingLeaves) {
    EXPECT_EQ(CFormula::BalanceMiss(9000, 0), 89);
    EXPECT_EQ(CFormula::BalanceMiss(9000, 3000), 60);
    EXPECT_EQ(CFormula::BalanceMiss(-100, 0), 0);
    EXPECT_EQ(CFormula::BalanceMiss(50'000, 0), 100);
}

TEST_F(CFormulaTest, ACastHitsShowsAndIsReported) {
    CBiology &attacker = Add(300), &strong = Add(500), &weak = Add(40), &dead = Add(0);
    Data(attacker).sAtt.nbase = 60;
    Data(attacker).sHitRate.nbase = 20'000;
    const auto results = m_formula.OnceCalcByLocalVersion(attacker, {&strong, &weak, &dead});
    ASSERT_EQ(results.size(), 3u);
    EXPECT_EQ(results[0].stTagNum, 60);
    EXPECT_EQ(results[0].nTagHp, 440);
    EXPECT_EQ(results[1].nTagHp, 0);
    EXPECT_EQ(weak.GetWounds().GetHp(), 40);  // the server decides
    EXPECT_TRUE(weak.GetWounds().GetEnmity().HasEnmity(attacker.GetUid()));
    // The dead one isn't killed again.
    ASSERT_TRUE(Until([this] { return !m_server.Received(Msg_C_S_Req_MonsterDead::kMsg.type).empty(); }));
    EXPECT_FALSE(CFormula::ApplyResults(results, {}));
    EXPECT_EQ(m_formula.OnceCalcByLocalVersion(attacker, std::vector<CBiology*>(17, &strong)).size(), 16u);
}

TEST_F(CFormulaTest, DodgersAreMissedAndLuckCounts) {
    CBiology &attacker = Add(300), &target = Add(500);
    Data(attacker).sAtt.nbase = 2'000'000'000;
    Data(attacker).sHitRate.nbase = 8000;
    Data(attacker).sCritRate.nbase = 5000;
    Data(attacker).sCritMul.nbase = 2;
    Data(target).sDodgeRate.nbase = 3000;
    int missed = 0, critical = 0;
    for (int i = 0; i < 1000; ++i) {
        const SAttTargetResult result = m_formula.OnceCalcByLocalVersion(attacker, {&target}).front();
        missed += result.ucStatus == kMiss;
        critical += result.ucStatus == kCriticalHit;
        EXPECT_EQ(result.stTagNum, result.ucStatus == kCriticalHit ? INT32_MAX
                                   : result.ucStatus == kMiss      ? 0
                                                                   : 2'000'000'000);
    }
    EXPECT_NEAR(missed, 500, 60);
    EXPECT_NEAR(critical, 250, 60);
}

TEST_F(CFormulaTest, WithoutAServerBlowsCostHealth) {
    CBiology &attacker = Add(300), &weak = Add(40), &struck = Add(200);
    Data(attacker).sAtt.nbase = 60;
    Data(attacker).sHitRate.nbase = 20'000;
    attacker.GetFighter()->Effects().nKillHp = 25;
    CClientSkillPair skill;
    const auto cast = [&] {
        const auto results = m_formula.OnceCalcByLocalVersion(attacker, {&weak});
        return CFormula::ApplyResults(results, skill);
    };
    EXPECT_FALSE(cast());
    EXPECT_FALSE(CFormula::Restore(struck, 10, 0));
    EXPECT_EQ(attacker.GetWounds().GetHp(), 300);
    GlobleConfig::LocalVersion = true;
    EXPECT_TRUE(cast());
    EXPECT_TRUE(CFormula::ApplyMagicDamage(struck, 150, 5));
    EXPECT_TRUE(CFormula::Restore(struck, 10, 0));
    weak.GetWounds().Update(1);
    GlobleConfig::LocalVersion = false;
    EXPECT_EQ(weak.GetWounds().GetHp(), 0);
    EXPECT_EQ(attacker.GetWounds().GetHp(), 325);  // it has killed
    EXPECT_EQ(struck.GetWounds().GetHp(), 60);
}

TEST_F(CFormulaTest, ABlowTakesStatusesAndTellsWhatIsLeft) {
    constexpr int kPoison = 2401, kWine = 2402, kBlessing = 2403;
    TestItems items;
    for (const std::uint16_t id : {kPoison, kWine, kBlessing})
        items.Add<CItemStatus>(id, enumItemType::ITEMTYPE_STATUS, "状态", [id](CItemStatus& status) {
            status.stType = static_cast<std::int16_t>(id - kPoison);
            status.iDurationTime = 5000;
        });
    CItemDetail::GetTheItemDetail()->Load(items.File());
    CBiology &attacker = Add(300), &beast = Add(200);
    CBiology& target = Creatures::Instance()->Add(std::make_unique<CPlayer>(900, 900));
    target.GetWounds().SetHp(100, 150);
    for (const int id : {kPoison, kWine, kBlessing})
        ASSERT_TRUE(target.GetFighter()->AddStatus(id, 1, attacker));

    SAttTargetResult record;
    EXPECT_FALSE(CFormula::ApplyStatusResult(target, &attacker, {}, record));
    EXPECT_EQ(record.nTagHp, 100);
    EXPECT_EQ(record.nSrcHp, 300);
    const CFormula::SResult blow{.m_iPhysicalDamage = 30,
                                 .m_iMagicDamage = 20,
                                 .m_dwSubComboStatus = 1 | 1 << 5,
                                 .m_dwClearStatus = {kBlessing},
                                 .m_bCriticalHit = true,
                                 .m_bResist = true};
    EXPECT_TRUE(CFormula::ApplyStatusResult(target, &attacker, blow, record));
    EXPECT_EQ(record.stTargetWho, 900);
    EXPECT_EQ(record.stTagNum, 50);
    EXPECT_EQ(record.nTagHp, 50);
    EXPECT_EQ(record.ucStatus, 16 | 512);
    EXPECT_EQ(target.GetWounds().GetHp(), 100);  // the server decides
    EXPECT_EQ(target.GetFighter()->Status().GetEnableStatusNum(), 1u);
    EXPECT_TRUE(target.GetFighter()->Status().IsHaveStatus(kWine));
    target.GetFighter()->ExitFight();
    EXPECT_EQ(target.GetWounds().GetHp(), 150);
    EXPECT_EQ(target.GetFighter()->Status().GetEnableStatusNum(), 0u);
    // More than the beast has.
    EXPECT_TRUE(CFormula::ApplyStatusResult(beast, nullptr, {.m_iPhysicalDamage = 999}, record));
    EXPECT_EQ(record.stTagNum, 200);
    EXPECT_EQ(record.nTagHp, 0);
}

TEST_F(CFormulaTest, InADuelDefenceCounts) {
    struct Case {
        int attack, defence, deepen, critical, element;
        bool isReturned;
        int damage, byElement;
    };
    const Case cases[] = {
        {100, 100, 0, 0, 0, false, 26, 0},     {100, 100, 5000, 0, 0, false, 26, 0},
        {0, 0, 0, 0, 0, false, 1, 0},          {100, 100, 0, 20'000, 2, false, 39, 20},
        {100, 100, 0, 20'000, 1, true, 26, 0}, {100'000, 0, 0, 0, 9, false, 100'001, 0},
    };
    for (const Case& c : cases) {
        CBiology &attacker = Add(300), &target = Add(500);
        Data(attacker).sHitRate.nbase = 10'000;
        Data(attacker).sAtt.nbase = c.attack;
        Data(attacker).fDamDeepen.nbase = c.deepen;
        Data(attacker).sCritRate.nbase = c.critical;
        Data(attacker).sCritMul.nbase = 15'000;
        Data(attacker).sElements[2].item_stAtt = 50;
        Data(target).sElements[2].item_stDef = 30;
        Data(target).sDef.nbase = c.defence;
        const CFormula::SATResult result = m_formula.CalcAttack(attacker, target, c.element, c.isReturned);
        EXPECT_EQ(result.stTagNum, c.damage) << c.attack << ' ' << c.critical;
        EXPECT_EQ(result.stElementNum, c.byElement);
        EXPECT_EQ(result.nTagHp, std::max(500 - c.damage - c.byElement, 0));
        EXPECT_EQ(result.ucStatus, c.critical > 0 && !c.isReturned ? kCriticalHit : 0);
    }
}

}  // namespace
