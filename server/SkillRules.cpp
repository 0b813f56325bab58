/*
 * Lets heroes learn skills from manuals, raise them by steps and breakthroughs, refine, order and
 * forget them. A slot of vCharSkill holds the number of the present skill, and the manual is found
 * again from that number, so a hero has one skill for each manual. After a change of stage or
 * refinement ChooseSkill must run, since either can replace the skill; ShowSkills then renews the
 * fight data and tells the client. A breakthrough that takes time is kept in the hero, one at a
 * time, until EndBreakthrough finishes it. AddSkills turns the slots into fight attributes.
 */
#include <algorithm>
#include <utility>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MingGeTables.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Quests.h"
#include "server/Shops.h"

namespace {

constexpr std::size_t kFirstFateSlot = 33;  // one for each class of skills
constexpr int kLastOfStage = 10;            // of the steps before a breakthrough

using Manual = CMartialCheatsPair;

const Manual* FindManual(Player& player, int manualId) {
    return player.game.Table<CMartialCheatsTable>().Find(manualId);
}
// Goes from the skill's number to its item row and from there to the manual. Null for an empty
// slot, or when either row is missing.
const Manual* ManualOf(Player& player, const TOVUHeroSkillData& skill) {
    const ItemRow* row = skill.IsNull() ? nullptr : player.game.Items().Find(skill.ustSkillID);
    return row ? FindManual(player, row->manual) : nullptr;
}
/// What the hero knows of a manual: one skill, which later ones replace. None when it has not learned it.
TOVUHeroSkillData* FindSkill(Player& player, TOVUHeroInfo& hero, int manualId) {
    // Manuals are compared, not skill numbers, because the number changes as the skill rises. The
    // result points into the hero's record, so changes through it stay.
    for (TOVUHeroSkillData& skill : hero.vCharSkill)
        if (const Manual* manual = ManualOf(player, skill); manual && manual->m_nMijiId == manualId)
            return &skill;
    return nullptr;
}

void ShowSkills(Player& player, TOVUHeroInfo& hero) {
    // Comes first, so that what is sent afterwards rests on the new skills.
    UpdateFightData(player, hero);
    player.Send(Msg_S_C_Tell_Tovu_Hero_MijiSkillData{hero.nOnlyHeroID, hero.vCharSkill});
    player.ShowHero(hero);
}

/// The manual's skill for the stage and refinement that the hero has reached.
void ChooseSkill(Player& player, const TOVUHeroInfo& hero, const Manual& manual, TOVUHeroSkillData& skill) {
    // Stays as it is when no step fits. Else the highest stage reached wins: with skills at stages
    // 1, 3 and 5, a hero at stage 4 gets that of 3.
    std::uint16_t id = skill.ustSkillID;
    std::uint16_t reached = 0;
    for (const Manual::CMijiBreachSkill& step : manual.m_pArrBreachSkills)
        if (step.ustSkillID != 0 && step.ustUnlockBreach <= skill.ustBreach &&
            step.ustUnlockBreach >= reached) {
            id = step.ustSkillID;
            reached = step.ustUnlockBreach;
        }
    // A refined skill goes before that of the stage, if the manual has a row for both numbers.
    // Refinement 2 takes entry 1 of the list; without refinement the list isn't touched, so the
    // index can't fall below 0.
    const std::uint16_t refined = skill.JianYanLevel();
    if (const auto* cfg =
            refined > 0 ? manual.GetMijiUpgradeSkillCfgByJingYanLevel(refined, skill.ustBreach) : nullptr)
        id = cfg->ulstUpgradeSkill[refined - 1u];
    // The exchange stores the new number and gives the old one, so the client hears only of a real
    // change.
    if (std::exchange(skill.ustSkillID, id) != id)
        player.Send(Msg_S_C_Tell_Tovu_Hero_LearnNewSkill{hero.nOnlyHeroID, id});
}

// Manuals that the player has opened.

std::array<std::uint8_t, 120>& Opened(Player& player) {
    // Numbers of manuals, a byte each, with 0 for a free place. So 120 manuals fit, and their
    // numbers must lie between 1 and 255.
    return player.record.otherdataclient_9.cMartialCheats;
}
bool IsOpened(Player& player, int manualId) {
    const auto& opened = Opened(player);
    return std::find(opened.begin(), opened.end(), manualId) != opened.end();
}
void SendOpened(Player& player) {
    player.Send(Msg_S_C_Tell_Tovu_Unlock_Miji{Opened(player)});
}
bool Open(Player& player, const Manual& manual) {
    const auto free = std::find(Opened(player).begin(), Opened(player).end(), 0);
    // Taking the book stands last, so that none is spent on a manual that is open already or has
    // no place left.
    if (IsOpened(player, manual.m_nMijiId) || free == Opened(player).end() || !player.Take(manual.m_nItemId))
        return false;
    *free = static_cast<std::uint8_t>(manual.m_nMijiId);
    SendOpened(player);
    return true;
}
void OpenBook(Player& player, const Msg_C_S_Req_Tovu_Miji_Unlock& request) {
    const SCharItem* item = player.FindItem(request.lnItemOnlyID);
    if (!item) return;
    const int itemId = item->itembaseinfo.ustItemID;
    const Manual* manual = player.game.Table<CMartialCheatsTable>().FindIf(
        [itemId](const Manual& row) { return row.m_nItemId == itemId; });
    // One answer serves for every failure: an item that is no manual, one opened before, no place,
    // or no book to take.
    if (!manual || !Open(player, *manual)) player.Refuse("这本秘籍已经参透了。");
}

// Learning.

int SkillsOf(Player& player, const TOVUHeroInfo& hero, int skillClass) {
    // The fate slots aren't counted, so a skill there doesn't use up a usual place of its class.
    int count = 0;
    for (std::size_t slot = 0; slot < kFirstFateSlot; ++slot)
        if (const Manual* manual = ManualOf(player, hero.vCharSkill[slot]))
            count += manual->m_nMartialTyp == skillClass;
    return count;
}

/// Enough good fate stones open one more place in each class.
bool FateSlotIsOpen(Player& player, const TOVUHeroInfo& hero, int skillClass) {
    // A stone counts when both its level and its quality reach the rule.
    const SMingGeUnlockSkillCfg rule = SystemCommon::Instance()->GetMingGeUnlockSkillCfgByType(skillClass);
    const auto counts = [&](const SHeroMingGe& stone) {
        const auto* row = player.game.Table<CMingGe_wqTable>().Find(stone.ustMingGeID);
        return row && stone.ustLevel >= rule.nLevel && row->m_nQuality >= rule.nQuality;
    };
    // A rule with a count of 0 keeps the place closed; without that test it would be open to
    // everybody.
    return rule.nCount > 0 && std::count_if(hero.sMingGe.begin(), hero.sMingGe.end(), counts) >= rule.nCount;
}

TOVUHeroSkillData* FreeSlot(Player& player, TOVUHeroInfo& hero, int skillClass, bool fate) {
    if (fate) {
        // Classes begin at 1: class 1 has slot 33 and class 2 has slot 34.
        TOVUHeroSkillData& slot = hero.vCharSkill[kFirstFateSlot + static_cast<std::size_t>(skillClass - 1)];
        return slot.IsNull() && FateSlotIsOpen(player, hero, skillClass) ? &slot : nullptr;
    }
    // The usual places of a class grow with the hero's best proficiency in it. All classes share
    // the slots before kFirstFateSlot, so a place also needs an empty slot among those.
    const auto skilled = hero.GetSkillClassMaxXiuwei(static_cast<enumTovu_SkillClass>(skillClass));
    if (SkillsOf(player, hero, skillClass) >= Cfg_Data::Instance()->GetTovuWuxueUnlockSlots(skilled))
        return nullptr;
    const auto end = hero.vCharSkill.begin() + kFirstFateSlot;
    const auto free = std::find_if(hero.vCharSkill.begin(), end,
                                   [](const TOVUHeroSkillData& slot) { return slot.IsNull(); });
    return free == end ? nullptr : &*free;
}

/// "number*value", with '|' between them; the value of each number is asked for.
template <typename ValueOf>
bool Meets(std::string_view needs, ValueOf valueOf) {
    // For "1*20|3*5", value 1 must be at least 20 and value 3 at least 5. An empty text asks for
    // nothing, and a piece with fewer than two numbers is passed over.
    while (!needs.empty()) {
        const std::size_t end = std::min(needs.find('|'), needs.size());
        const std::vector<int> need = Numbers(needs.substr(0, end));
        // The last piece has no '|' behind it, so the length limits what is cut off.
        needs.remove_prefix(std::min(end + 1, needs.size()));
        if (need.size() >= 2 && valueOf(need[0]) < need[1]) return false;
    }
    return true;
}

bool MayLearn(Player& player, const TOVUHeroInfo& hero, const Manual& manual) {
    // An exclusive manual is only for the heroes it names; any other is for all but those it shuts
    // out.
    if (manual.IsItAExclusiveSkill() ? !manual.IsItAExclusiveSkillByHeroCsvID(hero.ustHeroCsvID)
                                     : manual.OnlyICanNotLearn(hero.ustHeroCsvID))
        return false;
    const ItemList& items = player.game.Items();
    // The needs stand in the item row of the manual's first skill, not in the manual.
    const int skill = manual.GetMijiBaseSkill().ustSkillID;
    const std::array attributes = BaseAttributes(hero);
    return Meets(items.Cell(skill, "sNeedRepair"), [&](int kind) { return hero.GetXiuWeiVar(kind); }) &&
           Meets(items.Cell(skill, "sNeedPro"), [&](int attribute) {
               // An attribute that the hero doesn't have counts as 0, so any need above 0 fails
               // instead of reading past the array.
               return attribute >= 0 && attribute < std::ssize(attributes)
                          ? attributes[static_cast<std::size_t>(attribute)]
                          : 0;
           });
}

void Learn(Player& player, const Msg_C_S_Req_Tovu_Miji_Learn& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    const Manual* manual = FindManual(player, request.ustMijiID);
    if (!hero || !manual) return;
    // Everything is checked before a book is taken, so a refusal costs nothing.
    TOVUHeroSkillData* slot = FreeSlot(player, *hero, manual->m_nMartialTyp, request.bMingGe);
    if (!slot || FindSkill(player, *hero, manual->m_nMijiId) || !MayLearn(player, *hero, *manual))
        return player.Refuse("现在还学不了。");
    // When manuals are shared, one book opens the manual for all heroes, and learning it again
    // takes none. Otherwise each hero's learning takes a book.
    const bool shared = Cfg_Data::Instance()->Tovu_Wuxue_MijiUnlockShare;
    if (shared ? !IsOpened(player, manual->m_nMijiId) && !Open(player, *manual)
               : !player.Take(manual->m_nItemId))
        return player.Refuse("还缺一本秘籍。");
    *slot = {manual->GetMijiBaseSkill().ustSkillID, 1, 1, 1};
    player.Send(Msg_S_C_Tell_Tovu_Hero_LearnNewSkill{hero->nOnlyHeroID, slot->ustSkillID});
    ShowSkills(player, *hero);
    CountSquad(player);
}

// Steps and breakthroughs.

void ShowBreakthrough(Player& player, const TOVUHeroInfo& hero) {
    player.Send(
        Msg_S_C_Ack_Tovu_HeroBreachTime{hero.nOnlyHeroID, hero.ustBreachMiJiID, hero.lnBreachStartTime});
}

void LeaveBreakthrough(Player& player, TOVUHeroInfo& hero) {
    // 0 means that no breakthrough runs. Both fields are cleared together, and the client hears of
    // it at once.
    hero.ustBreachMiJiID = 0;
    hero.lnBreachStartTime = 0;
    ShowBreakthrough(player, hero);
}

void GoOn(Player& player, TOVUHeroInfo& hero, const Manual& manual, TOVUHeroSkillData& skill) {
    // Steps go from 1 to 10. From step 10 the next one leads to step 1 of the following stage.
    if (skill.ustAdvanced < kLastOfStage) {
        ++skill.ustAdvanced;
    } else {
        ++skill.ustBreach;
        skill.ustAdvanced = 1;
        // Paying can finish a breakthrough that was already running on time. One of another manual
        // isn't touched.
        if (hero.ustBreachMiJiID == manual.m_nMijiId) LeaveBreakthrough(player, hero);
    }
    // Needs the new stage, and must come before the skills are shown.
    ChooseSkill(player, hero, manual, skill);
    ShowSkills(player, hero);
    CountForQuests(player, "Skill", manual.m_nMijiId);
}

void RaiseSkill(Player& player, const Msg_C_S_Req_Tovu_MIJI_UpLevel& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    const Manual* manual = FindManual(player, request.ustMijiID);
    TOVUHeroSkillData* skill = hero && manual ? FindSkill(player, *hero, request.ustMijiID) : nullptr;
    if (!skill) return;
    const CSkill_TuPo_wqTable& steps = player.game.Table<CSkill_TuPo_wqTable>();
    // No row for the next level means the end of the table; the grade of the manual may set an
    // earlier end.
    const CSkill_TuPo_wqPair* next = steps.Find(skill->NowBaseLevel() + 1);
    const int grade = manual->m_nSkillQuality;
    if (!next || skill->NowBaseLevel() >= steps.GetPinJieMaxLevel(grade)) return;
    const bool breakthrough = skill->ustAdvanced >= kLastOfStage;
    // While another manual's breakthrough runs, only breakthroughs are held back; usual steps of
    // this skill go on.
    if (breakthrough && hero->ustBreachMiJiID != 0 && hero->ustBreachMiJiID != manual->m_nMijiId) return;
    if (request.bTime) {  // for patience instead of insights
        // Only a breakthrough can be waited for, and the hero has room for one.
        if (!breakthrough || hero->ustBreachMiJiID != 0) return;
        hero->ustBreachMiJiID = request.ustMijiID;
        // The start may lie before now. If tokens have done 600 of 3600 seconds, it is 600 seconds
        // ago and 3000 remain.
        hero->lnBreachStartTime = StartWithTokens(player, next->GetMijiBreachTime(grade));
        return ShowBreakthrough(player, *hero);
    }
    // The way with materials, for steps and breakthroughs alike. It takes effect at once.
    if (!player.Take(next->GetMijiLevelupCossume(grade))) return player.Refuse("材料不足。");
    GoOn(player, *hero, *manual, *skill);
}

/// Ends the hero's breakthrough when at most so many seconds are left.
void EndBreakthrough(Player& player, TOVUHeroInfo& hero, std::int64_t secondsLeft) {
    const Manual* manual = FindManual(player, hero.ustBreachMiJiID);
    TOVUHeroSkillData* skill = manual ? FindSkill(player, hero, manual->m_nMijiId) : nullptr;
    if (!skill) return LeaveBreakthrough(player, hero);  // of a manual that isn't the hero's
    const auto* next = player.game.Table<CSkill_TuPo_wqTable>().Find(skill->NowBaseLevel() + 1);
    // The whole time, since what the tokens have done is already in the start.
    const std::int64_t time = next ? next->GetMijiBreachTime(manual->m_nSkillQuality) : 0;
    // Started at 1000 and taking 600, a breakthrough has 100 seconds left at 1500: it ends when
    // 100 or more are allowed, and not yet when 0 are.
    if (hero.lnBreachStartTime + time - player.game.Now() <= secondsLeft) GoOn(player, hero, *manual, *skill);
}
void EndEarly(Player& player, const Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    // The request must name the manual whose breakthrough is running; the setting says how many
    // seconds may still be left.
    if (hero && hero->ustBreachMiJiID != 0 && hero->ustBreachMiJiID == request.ustMijiID)
        EndBreakthrough(player, *hero, SystemCommon::Instance()->m_nTovu_MijiTuPo_Time);
}
/// Clients ask each second while a breakthrough runs.
void EndInTime(Player& player, const Msg_C_S_Req_Tovu_Skill_AutoBreachTime& request) {
    // Heroes without a running breakthrough are skipped, or each question would send them a
    // message that clears it.
    for (const std::int64_t id : request.dwOnlyHeroID)
        if (TOVUHeroInfo* hero = player.FindHero(id); hero && hero->ustBreachMiJiID != 0)
            EndBreakthrough(player, *hero, 0);
}

// Refinement takes more copies of the manual.

const Manual* RefinedWith(Player& player, const Manual& manual) {
    // 0 means that a manual is refined with copies of itself. Another number names the manual to
    // use, and the result is null if that has no row.
    return manual.m_nJingYanConsumeMijiID == 0 ? &manual : FindManual(player, manual.m_nJingYanConsumeMijiID);
}
void Refine(Player& player, const Msg_C_S_Req_Tovu_Hero_Miji_Upgrade& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    const Manual* manual = FindManual(player, request.ustMijiID);
    TOVUHeroSkillData* skill = hero && manual ? FindSkill(player, *hero, request.ustMijiID) : nullptr;
    if (!skill || skill->JianYanLevel() >= manual->MijiMaxJingYanLevel) return;
    // Price and skill are those of the level to be reached, not of the present one.
    const auto level = static_cast<std::uint16_t>(skill->JianYanLevel() + 1);
    const auto* price = player.game.Table<CMartialCheats_UpgradeTable>().Find(level);
    const Manual* with = RefinedWith(player, *manual);
    // The present stage must allow the new refinement. This is checked before copies are taken.
    if (!price || !with || !manual->GetMijiUpgradeSkillCfgByJingYanLevel(level, skill->ustBreach))
        return player.Refuse("火候还不到。");
    if (!player.Take(with->m_nItemId,
                     price->CmeValue(static_cast<enumTovu_Skill_Pinjie>(manual->m_nSkillQuality))))
        return player.Refuse("秘籍不足。");
    ++skill->ustSkillLevel;
    ChooseSkill(player, *hero, *manual, *skill);
    ShowSkills(player, *hero);
}

void Forget(Player& player, const Msg_C_S_Req_Tovu_Miji_Delete& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    const Manual* manual = FindManual(player, request.ustMijiID);
    TOVUHeroSkillData* skill = hero && manual ? FindSkill(player, *hero, request.ustMijiID) : nullptr;
    if (!skill) return;
    // Otherwise the hero would keep a breakthrough for a manual that is no longer his.
    if (hero->ustBreachMiJiID == manual->m_nMijiId) return player.Refuse("该武功正在突破，不能遗忘");
    const int grade = manual->m_nSkillQuality;
    ItemCounts back;
    // The row of the present level gives what comes back for the steps.
    if (const auto* step = player.game.Table<CSkill_TuPo_wqTable>().Find(skill->NowBaseLevel()))
        back = step->GetMijiLevelupRefund(grade);
    // Copies spent on refinement come back too. They are added to the refund, in case the same
    // item is already in it.
    const auto* refined = player.game.Table<CMartialCheats_UpgradeTable>().Find(skill->JianYanLevel());
    if (const Manual* with = RefinedWith(player, *manual); refined && with)
        if (const auto count = refined->RefundValue(static_cast<enumTovu_Skill_Pinjie>(grade)); count > 0)
            back[static_cast<std::uint16_t>(with->m_nItemId)] += count;
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const int feeItem = rules.m_ustTovu_Wuxue_ForgetFee_Itemid;
    // The fee is counted first, then the refund is given, which can fail, and only then is the fee
    // taken. So a full bag costs nothing and the skill stays.
    if (player.Count(feeItem) < rules.m_unTovu_Wuxue_ForgetFee_Value) return player.Refuse("元宝不足。");
    if (!player.Give(back)) return player.Tell("背包满了。");
    player.Take(feeItem, rules.m_unTovu_Wuxue_ForgetFee_Value);
    // A forgotten manual can't stay the preferred one of its class.
    std::replace(hero->ustJifaMijiID.begin(), hero->ustJifaMijiID.end(), request.ustMijiID, std::uint16_t{0});
    *skill = {};
    ShowSkills(player, *hero);
}

/// The request names all skills anew; the places that were filled take them in that order.
void Order(Player& player, const Msg_C_S_Req_Tovu_Miji_Queue& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return;
    // Copies, because the slots are overwritten from them below.
    std::vector<TOVUHeroSkillData> ordered;
    for (const std::uint16_t id : request.lstSkillID)
        for (const TOVUHeroSkillData& skill : hero->vCharSkill)
            if (id != 0 && skill.ustSkillID == id) ordered.push_back(skill);
    const auto filled = std::count_if(hero->vCharSkill.begin(), hero->vCharSkill.end(),
                                      [](const TOVUHeroSkillData& skill) { return !skill.IsNull(); });
    std::vector<std::uint16_t> ids;
    for (const TOVUHeroSkillData& skill : ordered) ids.push_back(skill.ustSkillID);
    std::sort(ids.begin(), ids.end());
    // The request must name each skill once. With two skills, A and A has the right count but
    // fails as a repetition. Filled slots take the new order and empty ones stay: A, empty, B
    // asked as B, A becomes B, empty, A.
    if (std::ssize(ordered) == filled && std::adjacent_find(ids.begin(), ids.end()) == ids.end())
        for (std::size_t slot = 0, next = 0; slot < hero->vCharSkill.size(); ++slot)
            if (!hero->vCharSkill[slot].IsNull()) hero->vCharSkill[slot] = ordered[next++];
    // Sent even when the order was turned down, so that the client gets back the one that holds.
    ShowSkills(player, *hero);
}

/// The manual of each class that the hero fights with.
void Prefer(Player& player, const Msg_C_S_Req_Tovu_JifaMiji& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    const Manual* manual = FindManual(player, request.ustJifaMijiID);
    if (!hero || !manual || !FindSkill(player, *hero, manual->m_nMijiId)) return;
    // Classes begin at 1, places at 0. A class outside the array throws here instead of writing
    // elsewhere.
    hero->ustJifaMijiID.at(static_cast<std::size_t>(manual->m_nMartialTyp - 1)) = request.ustJifaMijiID;
    player.Send(Msg_S_C_Ack_Tovu_JifaMiji{hero->nOnlyHeroID, hero->ustJifaMijiID});
}

/// What the texts of MartialCheats.csv promise for each refinement.
void AddRefinement(const Manual& manual, int refinement, FightBonus& bonus) {
    using enum enumTovu_FightingLV2;
    // The values are for one refinement and grow evenly. Refinement 2 of a NeiGong manual of
    // quality 3 adds 40 * 3 * 2 = 240 to eFightingLV2_sHPMax.
    const auto add = [&](enumTovu_FightingLV2 attribute, int value) {
        bonus.AddFight(static_cast<int>(attribute), value * refinement);
    };
    switch (static_cast<enumTovu_SkillClass>(manual.m_nMartialTyp)) {
        case enumTovu_SkillClass::eWqSKillClass_WaiGong:
            add(eFightingLV2_sHit, 3);
            add(eFightingLV2_sWardCutPer, 1);
            break;
        case enumTovu_SkillClass::eWqSkillClass_NeiGong:
            add(eFightingLV2_sHPMax, 40 * manual.m_nSkillQuality);
            add(eFightingLV2_sDamCut, 3);
            add(eFightingLV2_sDamCutPer, 1);
            break;
        case enumTovu_SkillClass::eWqSkillClass_QingGong:
            add(eFightingLV2_sDodge, 4);
            add(eFightingLV2_sSpeed, 2);
            add(eFightingLV2_sWard, 3);
            break;
        default:
            break;
    }
}

/// The first three attributes of each skill, as the client shows them, and what proficiency adds to them.
void AddSkills(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    const ItemList& items = player.game.Items();
    for (const TOVUHeroSkillData& skill : hero.vCharSkill) {
        if (skill.IsNull()) continue;
        // The three cells are lists side by side: entry i of each belongs to the same attribute.
        const std::vector<int> attributes = Numbers(items.Cell(skill.ustSkillID, "ustAddAttrIndex"), '|');
        std::vector<int> values = Numbers(items.Cell(skill.ustSkillID, "nAddAttrValue"), '|');
        std::vector<int> growth = Numbers(items.Cell(skill.ustSkillID, "nAddAttrValue_Grow"), '|');
        // Shorter lists are filled up with zeros, so the index of an attribute is good in all
        // three.
        values.resize(attributes.size());
        growth.resize(attributes.size());
        const Manual* manual = ManualOf(player, skill);
        // Where the manual has no breakthrough row for the stage, ten steps are added: step 4
        // counts as 14.
        const int level =
            skill.ustAdvanced + (manual && !manual->GetMijiBreachInfo(skill.ustBreach) ? kLastOfStage : 0);
        const auto kind = static_cast<std::uint16_t>(manual ? manual->m_nChildTyp : 0);
        // A factor, not a sum: the setting for the manual's kind times all that the hero has of
        // that proficiency.
        const float proficiency = Cfg_Data::Instance()->GetWuxue_XiuweiAddArrtValue(kind) *
                                  hero.GetKungFunRepairAll(static_cast<enumTovu_XiuWei>(kind));
        for (std::size_t i = 0; i < 3 && i < attributes.size(); ++i) {
            // Growth counts from the second level. 50 with a growth of 5 makes 65 at level 4; a
            // proficiency of 0.1 adds 6.5, cut to 6, so 71 in all.
            const int value = values[i] + growth[i] * (level - 1);
            bonus.AddFight(attributes[i], value + static_cast<int>(proficiency * static_cast<float>(value)));
        }
        if (manual) AddRefinement(*manual, RefinementOf(skill), bonus);
    }
}

const Rules kSkills("Skills", [](Game& game) {
    game.OnEnter(SendOpened);
    // AddSkills isn't called by the handlers; it is handed over here as the source of fight data
    // for skills.
    game.OnFightData(AddSkills, Game::FightSource::Skills);
    game.OnRequest(OpenBook);
    game.OnRequest(Learn);
    game.OnRequest(RaiseSkill);
    game.OnRequest(EndEarly);
    game.OnRequest(EndInTime);
    game.OnRequest(Refine);
    game.OnRequest(Forget);
    game.OnRequest(Order);
    game.OnRequest(Prefer);
});

}  // namespace
