/*
 * Checks that talents, stones, suits, pets and moves have an effect in battle, and that the
 * numbers in their descriptions are the ones the hero gets. Fight turns a combatant into a list of
 * blows, and two such lists are compared, one with the promise and one without. The fixture strips
 * the hero, Ready reckons his values anew, ExpectUse gives him something, and ExpectKept empties a
 * table entry he already profits from. Whatever is changed for one comparison has to be put back
 * or overwritten before the next, because hero, player and tables are shared within a test.
 */
#include <gtest/gtest.h>

#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/tables/TianShuTables.h"
#include "server/Battles.h"
#include "server/Equipment.h"
#include "server/GameTalk.h"
#include "server/Heroes.h"
#include "server/Pets.h"

// Whatever tables promise of fights changes fights, for somebody who gets it.

namespace {

using Course = std::vector<std::int64_t>;

/// What happens to that hero, alone, in many long battles against people as strong as he is, each a little
/// faster than the one before him.
Course Fight(Combatant hero) {
    constexpr int kBattles = 50, kFoes = 5, kHealth = 20000, kForLong = 9000;
    // With poison in play, a promise that concerns nothing but poison can show in the course too.
    const Status poison{.id = 2402, .time = kForLong, .changes = {{&Combatant::poison, 20}}};
    std::vector<Combatant> squad{hero}, foes;
    // Defence rises from 100 to 128 in steps of 7, so the same blow can do different harm to
    // different foes.
    for (int i = 0; i < kFoes; ++i)
        foes.push_back({.id = i + 1,
                        .attack = 300,
                        .defence = 100 + 7 * i,
                        .maxHealth = kHealth,
                        .hit = 60,
                        .dodge = 40,
                        .ward = 40,
                        .endurance = 50,
                        .moves = {{.id = 1007, .harm = 40, .foes = {poison}}}});
    Course course;
    for (int i = 0; i < kBattles; ++i) {
        for (Combatant& foe : foes) {
            // The same combatants serve in all fifty battles, so health is set anew before each.
            foe.health = kHealth;
            // Battle 0 has speeds 1 to 5 and battle 49 has 246 to 250, so each speed from 1 to 250
            // occurs once. Even one point more for the hero can then change who strikes first
            // somewhere.
            foe.speed = i * kFoes + static_cast<int>(foe.id);
        }
        squad[0].health = hero.maxHealth;
        for (const AttackData& blow : Decide(squad, foes).blows) {
            // Attacker, target, health and damage all go in, so two courses are equal only if the
            // same blows fell in the same order with the same harm.
            course.push_back(blow.AttackerID);
            for (const AttackTargetInfo& target : blow.GetTargets())
                course.insert(course.end(), {target.TargetID, target.HP, target.Damage});
        }
    }
    return course;
}

/// A hero who has nothing but what a test gives him.
class FightPromisesTest : public testing::Test {
protected:
    FightPromisesTest() : hero(player.MainHero()) {
        // Gear, skills and talents go, the attribute points are fixed at 40 each, and the bag is
        // emptied but keeps its number of places.
        hero.vEquip = {};
        hero.vCharSkill = {};
        hero.ubyTianFu = {};
        hero.ustBaseAttrAddPoint = {40, 40, 40, 40};
        player.bag.assign(player.bag.size(), {});
    }
    // Must be called after each change to the hero or the tables, as the combatant is made from
    // values reckoned here. Chance restarts from the same seed, so two calls differ by that change
    // alone.
    Combatant Ready() {
        UpdateFightData(player, hero);
        game.random = Random(1);
        return FightersOf(player, std::span(&hero, 1)).front();
    }
    /// The hero fights otherwise once he has it.
    template <typename Get>
    void ExpectUse(const std::string& name, Get get) {
        // Only the hero is put back afterwards. What a caller changes elsewhere, such as the
        // blessing in the player's record, it has to clear itself.
        const TOVUHeroInfo before = hero;
        const Course without = Fight(Ready());
        get();
        EXPECT_TRUE(Fight(Ready()) != without) << name << " changes no battle";
        hero = before;
    }
    /// The hero fights otherwise than he would if the tables didn't say this.
    template <typename Promise>
    void ExpectKept(const std::string& name, const Promise& promise) {
        const Course with = Fight(Ready());
        // Swaps the entry in the game's own table for an empty one and keeps the old value. It is
        // put back after the second course, since later comparisons read the same table.
        const Promise said = std::exchange(const_cast<Promise&>(promise), {});
        EXPECT_TRUE(Fight(Ready()) != with) << name << " changes no battle";
        const_cast<Promise&>(promise) = said;
    }

    // The order of these members counts: game and player refer into talk, and the constructor
    // takes hero from player.
    GameTalk talk{30};
    Game& game = talk.game;
    Player& player = talk.player;
    TOVUHeroInfo& hero;
};

TEST_F(FightPromisesTest, TalentsStonesAffixesPillsAndBlessings) {
    for (const CTianFu_wqPair& talent : game.Table<CTianFu_wqTable>().Rows())
        ExpectUse(talent.m_strItemName, [&] { hero.ubyTianFu[0] = static_cast<std::uint8_t>(talent.m_nID); });
    for (const CMingGe_wqPair& stone : game.Table<CMingGe_wqTable>().Rows())
        ExpectUse(stone.m_strName, [&] { hero.sMingGe[0] = {static_cast<std::uint16_t>(stone.m_nID), 1}; });
    // Affixes need a piece to sit on. It is put on before the loop, so ExpectUse restores the hero
    // with it and both courses include the plain piece.
    hero.vEquip[0] = MakeEquipment(game, 401, 0);
    for (const CEquipAffix_wqPair& affix : game.Table<CEquipAffix_wqTable>().Rows())
        ExpectUse(affix.m_strItemName, [&] {
            // The affix gets the lowest value its row allows, the hardest one to notice in a
            // battle.
            hero.vEquip[0].equipdata.sEquipAffixAttribute[0] = {
                static_cast<std::uint16_t>(affix.m_nID), static_cast<std::uint16_t>(affix.m_nAddAttr_Min)};
        });
    using enum emDanYaoShowType;
    for (const ItemRow* pill : game.Items().FindAll([](const ItemRow& row) {
             const auto type = static_cast<emDanYaoShowType>(row.raises);
             return type == eType_BaseAtt || type == eType_FightAtt;
         }))
        ExpectUse(pill->name, [&] { player.Pills(hero).IncrementDanYaoUseCount(pill->id); });
    for (const ItemRow* pill : game.Items().FindAll([](const ItemRow& row) {
             return static_cast<emDanYaoShowType>(row.raises) == eType_XiuWeiSkill;
         })) {
        // The pill raises one kind of skill, so the hero first learns a manual of that kind. The
        // table must have one for each such pill, because the result is used unchecked.
        const auto* manual = game.Table<CMartialCheatsTable>().FindIf(
            [pill](const CMartialCheatsPair& row) { return row.m_nChildTyp == pill->raisesWhich; });
        // Learnt before ExpectUse, so both courses know the skill and only the pill makes the
        // difference.
        hero.vCharSkill[0] = {manual->GetMijiBaseSkill().ustSkillID, 1, 10, 10};
        ExpectUse(pill->name, [&] {
            // Gives as many pills as may be used and takes them in one request, through the
            // server's own rules.
            player.Give(pill->id, pill->maxUses);
            talk.Say(Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, static_cast<std::uint16_t>(pill->id),
                                              static_cast<std::uint16_t>(pill->maxUses)});
        });
    }
    CMainRoleStatusInfo& buff = player.record.otherdataclient_9.m_sMainRoleBuff.sMainRoleBuff[0];
    // Blessings that raise neither attack nor defence are passed over, as no change in battle is
    // asked of them.
    for (const CAltarBuffPair& blessing : game.Table<CAltarBuffTable>().Rows())
        if (blessing.m_fAllAtt > 0 || blessing.m_fAllDef > 0) {
            ExpectUse(blessing.m_strName, [&] { buff.nStatusID = blessing.m_nID; });
            buff = {};
        }
}

TEST_F(FightPromisesTest, SuitsMeridiansAndPets) {
    for (const CEquipSuit_wqPair& suit : game.Table<CEquipSuit_wqTable>().Rows()) {
        for (std::size_t i = 0; i < suit.LstSuitPartItemId.size(); ++i)
            hero.vEquip.at(i) = MakeEquipment(game, suit.LstSuitPartItemId[i], 0);
        // The whole suit is worn, so the effects for fewer parts must count as well, and each step
        // is emptied on its own.
        for (const auto& [parts, effects] : suit.DictSuitEffects)
            ExpectKept(suit.m_strName + std::to_string(parts), effects);
    }
    hero.vEquip = {};
    for (const CHeroJingMai_wqPair& vein : game.Table<CHeroJingMai_wqTable>().Rows()) {
        // Ids begin at 1 and places at 0, so vein 1 lies at index 0.
        TOVUCharJingMai& known = hero.vJingMai.at(static_cast<std::size_t>(vein.m_nID - 1));
        for (const auto& [layer, effects] : vein.m_dictExtraEffect) {
            // Layer 0 must already work at rank 1, level 0. The other layers are tried at rank 10,
            // level 7.
            known = layer == 0 ? TOVUCharJingMai{1, 0} : TOVUCharJingMai{10, 7};
            ExpectKept(vein.m_strName + std::to_string(layer), effects);
        }
        known = {};
    }
    for (const CHeroXueWei_wqPair& point : game.Table<CHeroXueWei_wqTable>().Rows()) {
        TOVUCharJingMai& known = hero.vJingMai.at(static_cast<std::size_t>(point.m_nJIngMainID - 1));
        // The vein stands exactly at the rank and level of this point, whose total is the one then
        // emptied.
        known = {static_cast<std::uint16_t>(point.m_nRank), static_cast<std::uint16_t>(point.m_nLevel)};
        ExpectKept(point.m_strName + std::to_string(point.m_nID), point.m_lstTotalEffect);
        known = {};
    }
    for (const CAttributePet_wqPair& kind : game.Table<CAttributePet_wqTable>().Rows()) {
        player.Kept<STovu_AllAPetData>("pets").apetData[0] = {
            .byAttPetCsvID = static_cast<std::uint8_t>(kind.m_nAPetID),
            .stLevel = 1,
            .stGradeLevel = 9,
            .n64MasterHeroOnlyID = hero.nOnlyHeroID,
            .n64APetOnlyID = 1};
        // Unlocks whose id has no row among the talents are skipped. For the others only the
        // SPetAttributes part of the row is emptied, so its name stays for the message.
        for (const auto& [grade, id, unused] : kind.unlockTF)
            if (const auto* talent = game.Table<CAttributePet_TianFu_wqTable>().Find(static_cast<int>(id)))
                ExpectKept<SPetAttributes>(talent->m_strTFName, *talent);
    }
}

TEST_F(FightPromisesTest, RefinementGivesWhatItsWindowSays) {
    using Record = FightingHeroDataLV2;
    // The words of the window lead to the values they speak of. A word that isn't listed makes
    // at() throw, so an unknown promise can't pass unnoticed.
    const std::map<std::string, DataWeight::SStoreIntData Record::*> kNames = {
        {"气血", &Record::sHPMax},        {"减伤", &Record::sDamCut},       {"命中", &Record::sHit},
        {"闪避", &Record::sDodge},        {"速度", &Record::sSpeed},        {"招架", &Record::sWard},
        {"破招架", &Record::sWardCutPer}, {"伤害减免", &Record::sDamCutPer}};
    for (const CMartialCheatsPair& manual : game.Table<CMartialCheatsTable>().Rows())
        for (const auto& stage : manual.m_lstUpgradeSkillCfg) {
            const auto id = static_cast<std::uint16_t>(manual.m_nMijiId);
            hero.vCharSkill[0] = {stage.ulstUpgradeSkill[0], 1, stage.ustBreach, 10};
            // Has to come before the copy in the next line, because Ready is what reckons
            // m_FightLV2.
            const Combatant plain = Ready();
            const FightingHeroDataLV2 before = hero.m_FightLV2;
            Course last = Fight(plain);
            for (std::size_t i = 0; i < stage.ulstUpgradeSkill.size(); ++i) {
                SCOPED_TRACE(manual.m_strMijiName + " +" + std::to_string(i + 1));
                // Materials are handed out before each step, so that no refinement fails for want
                // of them.
                for (int item = 301; item <= 317; ++item)
                    player.Give({{static_cast<std::uint16_t>(item), 20}});
                talk.Say(Msg_C_S_Req_Tovu_Hero_Miji_Upgrade{hero.nOnlyHeroID, id});
                ASSERT_EQ(hero.vCharSkill[0].JianYanLevel(), i + 1);
                const Combatant refined = Ready();
                for (const auto* texts : {&stage.ulstUpgradeSkillDesc1, &stage.ulstUpgradeSkillDesc2,
                                          &stage.ulstUpgradeSkillDesc3}) {
                    // "命中 +15" splits into the name 命中 and the number 15. The number is compared
                    // with the unrefined hero, so it is the total up to this step and not the gain
                    // of one step.
                    const std::string& text = texts->at(i);
                    const std::size_t plus = text.find(" +");
                    const std::string name = text.substr(0, plus);
                    const int promised = std::stoi(text.substr(plus + 2));
                    // This word means the might of the move, which belongs to the combatant's
                    // first move and not to the hero's values.
                    if (name == "威力")
                        EXPECT_EQ(refined.moves.at(0).might - plain.moves.at(0).might, promised);
                    else
                        EXPECT_EQ((hero.m_FightLV2.*kNames.at(name)).final,
                                  (before.*kNames.at(name)).final + promised)
                            << text;
                }
                const Course now = Fight(refined);
                // Compared with the step before, so each refinement has to matter by itself.
                EXPECT_TRUE(now != last);
                last = now;
            }
        }
}

TEST_F(FightPromisesTest, GemsGiveWhatTheySay) {
    using Record = FightingHeroDataLV2;
    // An array and not a map, because the order here is the order of the words in the description
    // built below.
    const std::pair<const char*, DataWeight::SStoreIntData Record::*> kNames[] = {{"攻击", &Record::sAttack},
                                                                                  {"防御", &Record::sDef},
                                                                                  {"气血", &Record::sHPMax},
                                                                                  {"闪避", &Record::sDodge}};
    // Called only to reckon the hero's values without a gem.
    Ready();
    const Record before = hero.m_FightLV2;
    for (const ItemRow* gem : game.Items().FindAll([](const ItemRow& row) { return row.kind == "gem"; })) {
        const auto id = static_cast<std::uint16_t>(gem->id);
        // Each gem replaces the last one in the same hole, so their effects don't add up.
        player.Kept<SXiangQian>("gems").m_sMember[0].m_sHole[0] = {
            id, static_cast<std::uint16_t>(CXiangQianMgr::LevelOf(id))};
        Ready();
        std::string given;
        // A gem that adds 10 attack and nothing else gives "攻击提高10。", and the item's description
        // must be exactly that behind its fixed opening. Values that don't change are left out.
        for (const auto& [name, attribute] : kNames)
            if (const int more = (hero.m_FightLV2.*attribute).final - (before.*attribute).final; more != 0)
                given += name + ("提高" + std::to_string(more)) + "。";
        EXPECT_EQ(game.Items().Cell(id, "strItemDesc"), "镶在装备上，" + given) << gem->name;
    }
}

TEST_F(FightPromisesTest, StatusesOfMoves) {
    for (const ItemRow* skill : game.Items().FindAll([](const ItemRow& row) { return row.manual > 0; })) {
        hero.vCharSkill[0] = {static_cast<std::uint16_t>(skill->id), 1, 1, 1};
        const Combatant with = Ready();
        // Each round starts from a fresh copy and clears one list of statuses of the first skill
        // of that kind. Empty kinds and lists are skipped, as there is nothing to take away.
        for (const auto kind : {&Combatant::moves, &Combatant::arts, &Combatant::steps})
            for (const auto statuses : {&Skill::own, &Skill::foes})
                if (Combatant without = with; !(with.*kind).empty() && !((with.*kind)[0].*statuses).empty()) {
                    ((without.*kind)[0].*statuses).clear();
                    EXPECT_TRUE(Fight(without) != Fight(with)) << skill->name << " changes no battle";
                }
    }
}

TEST_F(FightPromisesTest, MovesOfHeavenlyBooks) {
    // The book is there in both courses, so the move alone makes the difference.
    hero.sTianShu.byLevel = 1;
    for (const CTianShu_ZSPair& move : game.Table<CTianShu_ZSTable>().Rows())
        ExpectUse(move.m_strName,
                  [&] { hero.sTianShu.bySkillID[0] = static_cast<std::uint8_t>(move.m_nID); });
}

}  // namespace
