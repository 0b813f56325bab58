/*
 * Checks how blows are reckoned, what they report and when they cost health. Creatures are made
 * with bare numbers written straight into their fight data, then struck through Cast(),
 * WorldFights::Strike or the functions of CFormula. With a server a blow merely fills in its
 * record, and the health of the target stays as it was. With GlobleConfig::LocalVersion set, the
 * client takes the health itself. Rates are parts of 10'000.
 */
#include "Brisol/world/CFormula.h"

#include <gtest/gtest.h>

#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/SkillCastInfo.h"
#include "Brisol/world/WorldFights.h"
#include "PellorEngine/GlobleConfig.h"
#include "support/GameFixture.h"
#include "support/TestItems.h"

namespace {

class CFormulaTest : public GameFixture {
protected:
    // Makes a monster with the given health out of 500. Creatures owns it, so the reference ends
    // when they are cleared.
    static CBiology& Add(std::int32_t hp) {
        Creatures& all = *Creatures::Instance();
        CBiology& creature = all.Add(std::make_unique<CMonster>(all.NewId(), 1, 2001));
        creature.GetWounds().SetHp(hp, 500);
        return creature;
    }
    // The living data and not a copy, so a test changes the next blow by writing to it.
    static FightingDataLV2& Data(CBiology& creature) { return creature.GetFighter()->Info().m_sFightLV2; }

    static constexpr std::uint32_t kSkill = 1000;
    // The formula leaves its results in the cast, one for each target it has counted, in the order
    // given.
    std::vector<SAttTargetResult> Cast(CBiology& attacker, const std::vector<CBiology*>& targets) {
        SkillCastInfo cast;
        cast.uSkillID = kSkill;
        m_formula.OnceCalcByLocalVersion(targets, attacker, cast);
        return cast.m_listResult;
    }

    // Has to stand before m_formula, which is made from it. The fixed seed gives the same rolls in
    // each run, which the counts of misses and critical hits rely on.
    Random m_random{7};
    CFormula m_formula{m_random};
};

TEST_F(CFormulaTest, TheChanceToHitIsWhatDodgingLeaves) {
    // Without dodging, 90 still loses one and gives 89, while a dodge of 30 takes just 30. What
    // comes out is held between 0 and 100.
    EXPECT_EQ(NormalAttackBuffer::BalanceMiss(90, 0), 89);
    EXPECT_EQ(NormalAttackBuffer::BalanceMiss(90, 30), 60);
    EXPECT_EQ(NormalAttackBuffer::BalanceMiss(-1, 0), 0);
    EXPECT_EQ(NormalAttackBuffer::BalanceMiss(500, 0), 100);
}

TEST_F(CFormulaTest, ACastHitsShowsAndIsReported) {
    CBiology &attacker = Add(300), &strong = Add(500), &weak = Add(40), &dead = Add(0);
    Data(attacker).sAtt.nbase = 60;
    // Twice the full 10'000, so that no roll can miss.
    Data(attacker).sHitRate.nbase = 20'000;
    const auto results = Cast(attacker, {&strong, &weak, &dead});
    ASSERT_EQ(results.size(), 3u);
    // 500 - 60 leaves 440, and 40 - 60 is held at 0. The one already dead gets a result too.
    EXPECT_EQ(results[0].stTagNum, 60);
    EXPECT_EQ(results[0].nTagHp, 440);
    EXPECT_EQ(results[1].nTagHp, 0);
    EXPECT_EQ(weak.GetWounds().GetHp(), 40);  // the server decides
    EXPECT_TRUE(weak.GetWounds().GetEnmity().HasEnmity(attacker.GetUid()));
    // It hears of the one whose health it has told to be 0, and not of who would die by the client's count.
    const auto reports = [this] { return m_server.Received(Msg_C_S_Req_MonsterDead::kMsg.type); };
    // The report has to travel to the server first, so it is waited for.
    ASSERT_TRUE(Until([&] { return !reports().empty(); }));
    Msg_C_S_Req_MonsterDead report;
    // The body follows the header, which has to be skipped before reading.
    ReadBody(ByteView(reports()[0]).subspan(wire_size<MsgHeader>), report);
    EXPECT_EQ(report.nCount, 1);
    // A cast counts at most 16 targets: of 17 the last gets no result.
    EXPECT_EQ(Cast(attacker, std::vector<CBiology*>(17, &strong)).size(), 16u);
    // What is no normal blow does nothing by itself.
    m_formula.BalanceAttack(false);
    EXPECT_TRUE(m_formula.GetTargetLastResult(0)->m_bMiss);
}

TEST_F(CFormulaTest, DodgersAreMissedAndLuckCounts) {
    CBiology &attacker = Add(300), &beast = Add(500);
    CBiology& target = Creatures::Instance()->Add(std::make_unique<CPlayer>(900, 900));
    // So large that a critical hit no longer fits into 32 bits and has to stop at INT32_MAX
    // instead of turning negative.
    Data(attacker).sAtt.nbase = 2'000'000'000;
    Data(attacker).sHitRate.nbase = 8000;
    Data(attacker).sCritRate.nbase = 5000;
    Data(attacker).sCritMul.nbase = 2;
    Data(target).sDodgeRate.nbase = 3000;
    int missed = 0, critical = 0;
    for (int i = 0; i < 1000; ++i) {
        const SAttTargetResult result = Cast(attacker, {&target}).front();
        missed += result.ucStatus == eFIGHT_MISS;
        critical += result.ucStatus == eFIGHT_CRITICALHIT;
        EXPECT_EQ(result.stTagNum, result.ucStatus == eFIGHT_CRITICALHIT ? INT32_MAX
                                   : result.ucStatus == eFIGHT_MISS      ? 0
                                                                         : 2'000'000'000);
    }
    // 8000 - 3000 leaves a chance of 5000, so about 500 of 1000 miss, and half of the other 500
    // are critical. The 60 is about four standard deviations.
    EXPECT_NEAR(missed, 500, 60);
    EXPECT_NEAR(critical, 250, 60);
    Data(beast).sDodgeRate.nbase = 10'000;
    EXPECT_GE(Cast(attacker, {&beast}).front().stTagNum, 2'000'000'000);  // beasts don't dodge
}

TEST_F(CFormulaTest, WithoutAServerBlowsCostHealth) {
    CBiology &attacker = Add(300), &weak = Add(40), &struck = Add(200);
    Data(attacker).sAtt.nbase = 60;
    Data(attacker).sHitRate.nbase = 20'000;
    attacker.GetFighter()->Status().AddKillBiologyAttr(0, 25);
    const CClientSkillPair& skill = *CClientSkillTable::Instance()->GetSkillInfo(kSkill);
    // Run twice, first with a server and then without. The damage is told as 150 both times, but
    // only the second run takes health, and only then does Restore() say that it did something.
    const auto strike = [&] {
        WorldFights::Strike(attacker, skill, {&weak});
        SAttTargetResult record;
        bool isChanged = false;
        std::int32_t damage = 0;
        CFormula::ApplyMagicDamage(struck, {.m_iMagicDamage = 150, .m_nDamageMp = 5}, record, isChanged,
                                   damage);
        EXPECT_EQ(damage, 150);
        return CFormula::Restore(CFormula::ERT_HP, struck, 10);
    };
    EXPECT_FALSE(strike());
    EXPECT_EQ(attacker.GetWounds().GetHp(), 300);
    EXPECT_EQ(struck.GetWounds().GetHp(), 200);
    GlobleConfig::LocalVersion = true;
    EXPECT_TRUE(strike());
    // Lets a second pass for the struck one before its health is read, while the client still
    // decides.
    weak.GetWounds().Update({.realDelta = 1});
    // Shared by the whole program, so it has to be set back or the tests that follow would run
    // without their server.
    GlobleConfig::LocalVersion = false;
    EXPECT_EQ(weak.GetWounds().GetHp(), 0);
    EXPECT_EQ(attacker.GetWounds().GetHp(), 325);  // it has killed
    // 200 - 150 + 10: the damage and the healing of the second run alone.
    EXPECT_EQ(struck.GetWounds().GetHp(), 60);
}

TEST_F(CFormulaTest, WithoutAServerTwoAloneFightADuel) {
    CBiology &attacker = Add(300), &target = Add(200);
    Data(attacker).sAtt.nbase = 100;
    Data(attacker).sHitRate.nbase = 20'000;
    Data(target).sDef.nbase = 100;
    GlobleConfig::LocalVersion = true;
    // Just these two are in the world, so defence counts as in a duel.
    WorldFights::Strike(attacker, *CClientSkillTable::Instance()->GetSkillInfo(kSkill), {&target});
    target.GetWounds().Update({.realDelta = 1});
    GlobleConfig::LocalVersion = false;
    EXPECT_EQ(target.GetWounds().GetHp(), 174);  // 100 * 100 / 400, and one
    // Empties Creatures, so neither reference can be used after this.
    GameFightMgr::GetInstance()->RemoveAllPlayer();
    EXPECT_TRUE(Creatures::Instance()->All().empty());
}

TEST_F(CFormulaTest, AShieldAbsorbsUntilItIsUsedUp) {
    CBiology &attacker = Add(300), &target = Add(500);
    Data(attacker).sAtt.nbase = 60;
    Data(attacker).sHitRate.nbase = 20'000;
    Data(target).sSuckDamRate.nbase = 5000;
    target.GetFighter()->Status().AddSuckDamgeMax(40);
    // The shield takes half of each blow, 40 in all. Of the first 60 it takes 30, of the second
    // the 10 it has left, and of the third nothing, which gives 30, 50 and 60.
    for (const int damage : {30, 50, 60}) EXPECT_EQ(Cast(attacker, {&target}).front().stTagNum, damage);
}

TEST_F(CFormulaTest, ABlowTakesStatusesAndTellsWhatIsLeft) {
    constexpr int kPoison = 2401, kWine = 2402, kBlessing = 2403;
    TestItems items;
    for (const std::uint16_t id : {kPoison, kWine, kBlessing})
        items.Add<CItemStatus>(id, enumItemType::ITEMTYPE_STATUS, "状态", [id](CItemStatus& status) {
            // Gives the three the types 0, 1 and 2, which the bits of m_dwSubComboStatus refer to
            // further down.
            status.stType = static_cast<std::int16_t>(id - kPoison);
            status.iDurationTime = 5000;
        });
    // The statuses have to be known before AddStatus() can give them to anybody.
    CItemDetail::GetTheItemDetail()->Load(items.File());
    CBiology &attacker = Add(300), &beast = Add(200);
    CBiology& target = Creatures::Instance()->Add(std::make_unique<CPlayer>(900, 900));
    target.GetWounds().SetHp(100, 150);
    for (const int id : {kPoison, kWine, kBlessing})
        ASSERT_TRUE(target.GetFighter()->AddStatus(id, 1, attacker));

    SAttTargetResult record;
    // An empty blow gives false, yet the record still tells the health of both.
    EXPECT_FALSE(CFormula::ApplyStatusResult(target, &attacker, {}, record));
    EXPECT_EQ(record.nTagHp, 100);
    EXPECT_EQ(record.nSrcHp, 300);
    // Bit 0 takes the poison, whose type is 0, and bit 5 matches none of the three. The blessing
    // is named by its number, so the wine alone is left.
    const CFormula::SResult blow{.m_dwSubComboStatus = 1 | 1 << 5,
                                 .m_dwClearStatus = {kBlessing},
                                 .m_iPhysicalDamage = 30,
                                 .m_iMagicDamage = 20,
                                 .m_bCriticalHit = true,
                                 .m_bResist = true};
    EXPECT_TRUE(CFormula::ApplyStatusResult(target, &attacker, blow, record));
    EXPECT_EQ(record.stTargetWho, 900);
    // Both kinds of damage are added: 30 + 20 = 50, which leaves 50 of 100 in the record.
    EXPECT_EQ(record.stTagNum, 50);
    EXPECT_EQ(record.nTagHp, 50);
    EXPECT_EQ(record.ucStatus, 16 | 512);
    EXPECT_EQ(target.GetWounds().GetHp(), 100);  // the server decides
    EXPECT_EQ(target.GetFighter()->Status().GetEnableStatusNum(), 1u);
    EXPECT_TRUE(target.GetFighter()->Status().IsHaveStatus(kWine));
    // Leaving the fight fills the health up to its maximum of 150 and takes the last status away.
    target.GetFighter()->ExitFight();
    EXPECT_EQ(target.GetWounds().GetHp(), 150);
    EXPECT_EQ(target.GetFighter()->Status().GetEnableStatusNum(), 0u);
    // More than the beast has.
    EXPECT_TRUE(CFormula::ApplyStatusResult(beast, nullptr, {.m_iPhysicalDamage = 999}, record));
    // Damage is cut to the health there is, so 999 counts as 200. This blow also comes without an
    // attacker.
    EXPECT_EQ(record.stTagNum, 200);
    EXPECT_EQ(record.nTagHp, 0);
}

TEST_F(CFormulaTest, InADuelDefenceCounts) {
    struct Case {
        int attack, defence, deepen, critical, element;
        bool isReturned;
        int damage, byElement;
    };
    // The first is 100 * 100 / 400 + 1 = 26. Deepening doesn't change it, and an attack of 0 still
    // does 1. A critical hit makes 26 * 1.5 = 39, and element 2 adds 50 - 30 = 20. A returned blow
    // is never critical, even at 20'000. Elements 1 and 9 have no values here and add nothing.
    const Case cases[] = {
        {100, 100, 0, 0, 0, false, 26, 0},     {100, 100, 5000, 0, 0, false, 26, 0},
        {0, 0, 0, 0, 0, false, 1, 0},          {100, 100, 0, 20'000, 2, false, 39, 20},
        {100, 100, 0, 20'000, 1, true, 26, 0}, {100'000, 0, 0, 0, 9, false, 100'001, 0},
    };
    for (const Case& c : cases) {
        // New ones for each case, so nothing is left over from the case before.
        CBiology &attacker = Add(300), &target = Add(500);
        Data(attacker).sHitRate.nbase = 10'000;
        Data(attacker).sAtt.nbase = c.attack;
        Data(attacker).fDamDeepen.nbase = c.deepen;
        Data(attacker).sCritRate.nbase = c.critical;
        Data(attacker).sCritMul.nbase = 15'000;
        Data(attacker).sElements[2].item_stAtt = 50;
        Data(target).sElements[2].item_stDef = 30;
        Data(target).sDef.nbase = c.defence;
        attacker.GetFighter()->SetUseElementAtt(static_cast<std::int16_t>(c.element));
        const CFormula::SATResult result = m_formula.CalcAttack(attacker, target, c.isReturned);
        EXPECT_EQ(result.stTagNum, c.damage) << c.attack << ' ' << c.critical;
        EXPECT_EQ(result.stElementNum, c.byElement);
        // The element's damage counts as well: 500 - 39 - 20 = 441. The last case would fall far
        // below zero and is held at 0.
        EXPECT_EQ(result.nTagHp, std::max(500 - c.damage - c.byElement, 0));
        EXPECT_EQ(result.ucStatus, c.critical > 0 && !c.isReturned ? eFIGHT_CRITICALHIT : 0);
    }
}

}  // namespace
