/*
 * Plays a list of blows on the battle's clock. ProcessFight takes a turn out of
 * MainBattleData::TurnDatas when its time has come, Begin numbers it, puts it into m_flying and
 * lets the attacker strike, and OnHit takes it out again so that StrikeHome shows what it does to
 * the targets. Numbers in m_flying rise from front to back and a blow lands together with those
 * before it, so the order holds whoever calls OnHit. StartFight fills the same list from bouts,
 * and EndFight empties it at once. The sides kept by TryAttack belong to fights in the world and
 * have no part in this.
 */
#include "Brisol/fights/GameFightMgr.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/config/FightCfg.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/PhotoFighter.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CskillTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/WorldFights.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"

using enum FightNumberType;

namespace {

// A StartTime of 400 is thus 0.5 seconds on the clock, and 1000 is 1.25 seconds.
constexpr double kUnits = 800;        // of the server's times, in a second
constexpr double kLatestHit = 1;      // seconds after the beginning of a blow
constexpr double kLongestPause = 10;  // seconds; nobody waits longer for a blow
constexpr double kForLong = 99;       // seconds
constexpr std::size_t kStatuses = 5;  // of those that a skill may list, so many count
constexpr std::int32_t kHeroBlow = 1000;
// ShowTarget adds a mark under this sum and ShowAttacker removes it under the same one, so both
// must change together.
constexpr std::int32_t kBookStatus = 2571;  // to the kind of its number: stunned, held, weakened
constexpr std::int32_t kPoison = 2, kBleeding = 3, kHealing = 5;

struct Number {
    FightNumberType type = FNT_NULL;
    std::int32_t value = 0;
};

/// What a status tells when it begins.
Number NumberOf(const CItemStatus& status, std::int64_t maxHp) {
    // Indexed by nChangeAttrIndex[0]. An index outside the table, or an entry of FNT_NULL, gives a
    // number that Show drops.
    constexpr FightNumberType kAttributes[] = {FNT_NULL,         FNT_Tovu_GongJi, FNT_Tovu_FangYu,
                                               FNT_NULL,         FNT_NULL,        FNT_Tovu_MingZhong,
                                               FNT_Tovu_DuoShan, FNT_Tovu_SuDu,   FNT_Tovu_ZhaoJia};
    switch (status.stType) {
        case 1:
            return {FNT_Tovu_ShangHaiJiaShen, status.nToxicDeepenPer};
        case kPoison:
            return {FNT_Tovu_ZhongDu, status.nZhongDu};
        case kBleeding:
            return {FNT_Tovu_LiuXue, status.nLiuXue};
        case kHealing:
            // A share of the full health in percent: with 2000 at most and nHuiFu 15 the number is
            // 300.
            return {FNT_Tovu_HuiFu, static_cast<std::int32_t>(maxHp * status.nHuiFu / 100)};
        case 6:
            return {FNT_Tovu_XiXue, status.nXiXue};
        case 10: {
            const std::int32_t attribute = status.nChangeAttrIndex[0];
            const bool known = attribute >= 0 && attribute < std::ssize(kAttributes);
            return {known ? kAttributes[attribute] : FNT_NULL, status.nChangeAttrValue[0]};
        }
        case 15:
            return {FNT_Tovu_BiZhong, 1};
        case 16:
            return {FNT_Tovu_BiPo, 1};
        default:
            return {};
    }
}

void Show(const PhotoFighter& fighter, Number number, bool isBook = false) {
    // Callers needn't check first: a status without a number and a value of 0 or less are dropped
    // here.
    if (number.type != FNT_NULL && number.value > 0)
        GameHUDMgr::getSingleton()->ShowFightNumberEx(fighter.Who().uid, number.type, number.value,
                                                      fighter.NumberPlace(), isBook);
}

template <std::size_t N>
std::vector<const CItemStatus*> StatusesOf(const std::array<SSkillAddStatus, N>& entries) {
    // Reads the first five entries, so the array must have at least that many. Level 0 marks an
    // empty entry, and a status that can't be found is left out, so the pointers in the result are
    // not null.
    std::vector<const CItemStatus*> found;
    for (std::size_t i = 0; i < kStatuses; ++i)
        if (const CItemStatus* status = entries[i].ustSkillLevel == 0
                                            ? nullptr
                                            : CItemDetail::GetTheItemDetail()->GetStatus(
                                                  entries[i].ustStatusID[0], entries[i].ustSkillLevel))
            found.push_back(status);
    return found;
}

void AddStatus(const PhotoFighter& fighter, const CItemStatus& status) {
    constexpr double kMilliseconds = 1000;
    // The end is a time on the battle's clock, not a duration: 3000 milliseconds added at 12.5
    // seconds end at 15.5. A fighter without a row has nowhere to show it.
    if (fighter.Row())
        fighter.Row()->AddStatu(status.ustItemID,
                                GameFightMgr::GetInstance()->Now() + status.iDurationTime / kMilliseconds);
}

const CClientSkillPair* LookOf(std::int32_t skill) {
    return CClientSkillTable::Instance()->GetClientSkillPair(skill);
}

}  // namespace

GameFightMgr* GameFightMgr::GetInstance() {
    // Never deleted, so the hooks that the constructor hands out with its this pointer stay valid
    // until the program ends.
    static auto* const s_instance = new GameFightMgr;
    return s_instance;
}

GameFightMgr::GameFightMgr() : Singleton(true) {
    WorldFights::TryAttack = [this](CBiology& attack, CBiology& target) {
        return TryAttack(attack, target, false);
    };
    MapChange::OnChangeLand = [this](std::int32_t nMapID) {
        MainBattleData& battle = *MainBattleData::GetInstance();
        // Its windows close: the player would wait for the end of a fight that he doesn't see.
        battle.Skip();
        // The step is read after Skip, so it is the one that Skip leaves behind.
        if (battle.GetStep() == MainBattleData::Step::Result) battle.BreakOff();
        ChangeFightMap(nMapID);
    };
}

void GameFightMgr::Reset() {
    // m_lastNumber is deliberately not among these: numbers go on rising, so a late strike
    // callback from the last battle carries a number below those of the new one and lands none of
    // its blows.
    m_eState = eFight_CDTime;
    m_now = 0;
    m_flying.clear();
    m_nCurFightCnt = 0;
    m_hasStruck.clear();
}

const CFormula::SATResult& GameFightMgr::TryAttack(CBiology& attack, CBiology& target, bool bCounter) {
    // Puts the fighter at the end of its side exactly once, however often it strikes, and clears
    // out references whose creature is gone.
    const auto join = [](std::vector<Ref<CBiology>>& side, CBiology& who) {
        std::erase_if(side, [&who](const Ref<CBiology>& one) { return !one || one.Get() == &who; });
        side.emplace_back(&who);
    };
    for (CBiology* who : {&attack, &target}) join(who->IsBaseMonster() ? m_lstMonster : m_lstAttack, *who);
    // The reference points into the map. The next blow at the same target overwrites it, and
    // RemoveAllPlayer ends it, so a caller who needs the result longer must copy it.
    return m_mapResult[target.GetUid()] = CFormula().CalcAttack(attack, target, bCounter);
}

bool GameFightMgr::IsFriendPlayer(std::int64_t uID) const {
    return std::any_of(m_lstAttack.begin(), m_lstAttack.end(),
                       [uID](const Ref<CBiology>& who) { return who && who->GetUid() == uID; });
}

std::string GameFightMgr::GetAllTargetName() const {
    std::string names;
    for (const Ref<CBiology>& who : m_lstMonster)
        if (who) names += (names.empty() ? "" : ",") + who->GetName();
    return names;
}

bool GameFightMgr::IsNormalAttack(std::int32_t nNormalSkillID) {
    const std::vector<std::int32_t>& normal = FightCfg::Instance()->m_lstNormalSkill;
    return std::find(normal.begin(), normal.end(), nNormalSkillID) != normal.end();
}

void GameFightMgr::RemoveAllPlayer() {
    // Both lists are emptied before anybody is deleted, so the loop walks its own copy and the
    // members already show no fight.
    std::vector<Ref<CBiology>> all = std::exchange(m_lstMonster, {});
    for (const Ref<CBiology>& attacker : std::exchange(m_lstAttack, {})) all.push_back(attacker);
    for (const Ref<CBiology>& who : all) {
        if (!who) continue;
        if (!who->IsMainRole()) {
            Creatures::Instance()->DeleteBiology(who->GetUid());
            continue;
        }
        who->GetFighter()->ExitFight();
        who->GetFighter()->SetAttackSkill();
    }
    m_mapResult.clear();
    DebugCustom::LogWarning("fight:reset fight");
}

bool GameFightMgr::IsFinished() const {
    return m_flying.empty() && MainBattleData::GetInstance()->TurnDatas().empty();
}

void GameFightMgr::SingletonAfterUpdate(const FrameTime& time) {
    // In eFight_CDTime the clock stands still and no blow begins; in the other states,
    // eFight_EndReady included, it goes on, and so do the ends of statuses that are measured by
    // it.
    if (m_eState != eFight_CDTime) ProcessFight(time.delta);
}

void GameFightMgr::ProcessFight(double seconds) {
    m_now += seconds;
    std::vector<AttackData>& turns = MainBattleData::GetInstance()->TurnDatas();
    const auto next = std::min_element(
        turns.begin(), turns.end(), [](const auto& a, const auto& b) { return a.StartTime < b.StartTime; });
    // Long gaps are skipped, but only with nothing on its way. At 2 seconds, with the next blow at
    // StartTime 16000, which is 20 seconds, the clock jumps to 20; a blow at 11 seconds would be
    // waited for.
    if (m_flying.empty() && next != turns.end() && next->StartTime / kUnits > m_now + kLongestPause)
        m_now = next->StartTime / kUnits;
    const auto clock = static_cast<std::int64_t>(m_now * kUnits);
    for (std::size_t i = 0; i < turns.size();) {
        if (turns[i].StartTime > clock) {
            ++i;
            continue;
        }
        // Copied before the erase, which would leave a reference pointing at the following turn.
        // The index stays, since the next turn has moved into this place.
        const AttackData turn = turns[i];
        turns.erase(turns.begin() + static_cast<std::ptrdiff_t>(i));
        Begin(turn);
    }
    while (!m_flying.empty() && m_flying.front().latest <= m_now) OnHit(m_flying.front().number);
}

void GameFightMgr::StartFight(std::span<const SDamageResultsData> bouts) {
    constexpr std::int32_t kLastBout = 99, kFirstBlow = 400, kBetweenBlows = 1000;
    struct Standing {
        std::int64_t uid, hp, most;
    };
    // The health is reckoned on copies, because the fighters in the window must keep theirs until
    // the blows are seen. Without a window both sides are empty and no turn comes out.
    std::array<std::vector<Standing>, 2> sides;
    const MainBattleLogic* window = MainBattleLogic::GetInstance();
    for (const bool isPlayers : {true, false})
        for (const PhotoFighter* fighter : window ? window->Side(isPlayers) : std::vector<PhotoFighter*>())
            sides[isPlayers ? 0 : 1].push_back({fighter->Who().uid, fighter->HP(), fighter->Who().maxHp});
    constexpr std::uint32_t kMost = std::numeric_limits<std::int32_t>::max();
    std::vector<AttackData>& turns = MainBattleData::GetInstance()->TurnDatas();
    turns.clear();
    for (const SDamageResultsData& bout : bouts) {
        const std::size_t number = turns.size();
        // Even numbers are the player's side, odd ones the other. Within a side the fighters take
        // turns: with three attackers, number 4 gives 4 / 2 % 3 = 2, the third of them.
        std::vector<Standing>& attackers = sides[number % 2];
        std::vector<Standing>& targets = sides[1 - number % 2];
        if (bout.nHuiHe == 0 || bout.nHuiHe == kLastBout || attackers.empty() || targets.empty()) break;
        Standing& attacker = attackers[number / 2 % attackers.size()];
        const auto target = targets.begin() + Random::Shared().Int(0, static_cast<int>(std::ssize(targets)));
        // Both amounts are capped at the largest std::int32_t before they go into the turn, whose
        // fields would turn negative beyond it. A dodged bout does no damage but still gives the
        // attacker its dwAddHP.
        const std::int64_t damage = bout.bDodge ? 0 : std::min(bout.dwDamage, kMost);
        target->hp = std::max<std::int64_t>(target->hp - damage, 0);
        attacker.hp = std::min(attacker.hp + bout.dwAddHP, attacker.most);
        AttackData& turn = turns.emplace_back();
        // The blows start at 400, 1400, 2400 and so on, which is 0.5, 1.75 and 3 seconds on the
        // clock.
        turn.StartTime = kFirstBlow + kBetweenBlows * static_cast<std::int32_t>(number);
        turn.AttackerID = attacker.uid;
        turn.SkillID = static_cast<std::uint16_t>(bout.nSkill > 0 ? bout.nSkill : kHeroBlow);
        // An unknown skill is only logged; the turn stays, so its damage still counts.
        if (!CskillTable::Instance()->GetskillPair(turn.SkillID))
            DebugCustom::LogError("fight:not find attack skill id:" + std::to_string(turn.SkillID));
        turn.XiXue = static_cast<std::int32_t>(std::min(bout.dwAddHP, kMost));
        turn.Targets[0] = {.TargetID = target->uid,
                           .Damage = static_cast<std::int32_t>(damage),
                           .HP = static_cast<std::int32_t>(target->hp)};
        // The fallen neither strike nor are struck in later bouts. When the last one goes, the
        // check at the top of the loop ends the battle.
        if (target->hp == 0) targets.erase(target);
    }
}

void GameFightMgr::EndFight() {
    std::vector<AttackData>& turns = MainBattleData::GetInstance()->TurnDatas();
    // What hasn't begun joins what is on its way, under higher numbers, so one OnHit lands
    // everything in order. These blows skip Begin: no strike, no bout count and nothing shown on
    // the attacker.
    for (const AttackData& turn : std::exchange(turns, {})) m_flying.push_back({turn, ++m_lastNumber, 0});
    OnHit(m_lastNumber);
    m_eState = eFight_EndReady;
}

void GameFightMgr::TriggerAttack(PhotoFighter& attacker) {
    attacker.Attack();
}

void GameFightMgr::CountBout(std::int64_t attacker) {
    // With A, B, A striking, A opens bout 1, B joins it, and the second blow of A can't be
    // inserted again, so it opens bout 2 with A alone in the set. At count 0 the first blow opens
    // a bout in any case.
    if (m_nCurFightCnt > 0 && m_hasStruck.insert(attacker).second) return;
    m_hasStruck = {attacker};
    ++m_nCurFightCnt;
    if (const MainBattleLogic* window = MainBattleLogic::GetInstance()) window->Refeash(m_nCurFightCnt);
}

void GameFightMgr::Begin(const AttackData& turn) {
    // What the same fighter was still at is seen first.
    const auto earlier = std::find_if(m_flying.begin(), m_flying.end(), [&turn](const Flying& flying) {
        return flying.turn.AttackerID == turn.AttackerID;
    });
    if (earlier != m_flying.end()) OnHit(earlier->number);
    const int number = ++m_lastNumber;
    // Queued before the attacker is looked up, so that a blow whose attacker isn't found still
    // reaches its targets when its latest time comes.
    m_flying.push_back({turn, number, m_now + kLatestHit});
    PhotoFighter* attacker = MainBattleLogic::FindFighter(turn.AttackerID);
    if (!attacker) return;
    if (turn.byTianShu == 0) CountBout(turn.AttackerID);  // what books add comes between the bouts
    ShowAttacker(turn, *attacker);
    // A blow may have several targets; the attacker goes for the first one that is present in the
    // window.
    const PhotoFighter* target = nullptr;
    for (const AttackTargetInfo& hit : turn.Targets)
        if (!target && hit.TargetID != 0) target = MainBattleLogic::FindFighter(hit.TargetID);
    const MainBattleLogic& window = *MainBattleLogic::GetInstance();
    std::vector<PhotoFighter*> others = window.Side(true);
    for (PhotoFighter* other : window.Side(false)) others.push_back(other);
    // The callback carries the number, not the turn. If the blow has landed meanwhile, by its
    // latest time or by a later blow, OnHit finds no such number at the front and does nothing.
    attacker->Strike(target, LookOf(turn.SkillID), others, {attacker, [this, number] { OnHit(number); }});
}

void GameFightMgr::ShowAttacker(const AttackData& turn, PhotoFighter& attacker) {
    MainBattleLogic& window = *MainBattleLogic::GetInstance();
    window.ShowSkill(attacker, turn.SkillID);
    // Marks that books have put on the fighter end when it strikes again, long before the 99
    // seconds that ShowTarget gives them.
    if (FightInfo* row = attacker.Row())
        for (const FightNumberType mark : {FNT_TianShu_DanHun, FNT_TianShu_FengXue, FNT_TianShu_XuRuo})
            row->RemoveStatu(static_cast<std::int32_t>(mark) + kBookStatus);

    const auto& items = *CItemDetail::GetTheItemDetail();
    const CItemSkill* inner = turn.NeiGong ? items.GetSkillByID(turn.NeiGong) : nullptr;
    // Of the inner skill only the first status counts, while all listed ones of the movement skill
    // are shown below. A healing status also raises the health at once, by the number shown.
    if (const auto statuses = inner ? StatusesOf(inner->ustMeAddStatusID) : std::vector<const CItemStatus*>();
        !statuses.empty()) {
        const CItemStatus& status = *statuses.front();
        const Number number = NumberOf(status, attacker.Who().maxHp);
        AddStatus(attacker, status);
        Show(attacker, number);
        if (status.stType == kHealing) attacker.SetHP(attacker.HP() + number.value);
    }
    if (const CItemSkill* movement = turn.QingGong ? items.GetSkillByID(turn.QingGong) : nullptr)
        for (const CItemStatus* status : StatusesOf(movement->ustMeAddStatusID)) {
            AddStatus(attacker, *status);
            Show(attacker, NumberOf(*status, attacker.Who().maxHp));
        }
    // Health that is drawn from the blow is added when the blow begins, not when it lands.
    if (turn.XiXue > 0) {
        if (const CItemSkill* skill = items.GetSkillByID(turn.SkillID))
            for (const CItemStatus* status : StatusesOf(skill->ustMeAddStatusID))
                AddStatus(attacker, *status);
        Show(attacker, {FNT_Tovu_XiXue, turn.XiXue});
        attacker.SetHP(attacker.HP() + turn.XiXue);
    }
    constexpr std::uint8_t kInstant = 5, kReversal = 6;
    if (turn.byTianShu != kInstant && turn.byTianShu != kReversal) return;
    window.ShowBook(attacker);
    Show(attacker, {turn.byTianShu == kInstant ? FNT_TianShu_ShunJi : FNT_TianShu_NiFan, 1}, true);
}

void GameFightMgr::OnHit(int number) {
    while (!m_flying.empty() && m_flying.front().number <= number) {
        // Copied and taken off the list before it is shown, so that a call back into OnHit from
        // there can't land the same blow twice.
        const AttackData turn = m_flying.front().turn;
        m_flying.pop_front();
        StrikeHome(turn);
    }
}

void GameFightMgr::StrikeHome(const AttackData& turn) {
    PhotoFighter* attacker = MainBattleLogic::FindFighter(turn.AttackerID);
    for (const AttackTargetInfo& hit : turn.Targets) {
        // Id 0 marks an unused place among the targets.
        if (hit.TargetID == 0) continue;
        if (PhotoFighter* target = MainBattleLogic::FindFighter(hit.TargetID))
            ShowTarget(turn, hit, *target, attacker);
        else if (attacker && !attacker->Who().isHero)
            DebugCustom::LogError("target == null");
    }
}

void GameFightMgr::ShowTarget(const AttackData& turn, const AttackTargetInfo& hit, PhotoFighter& target,
                              PhotoFighter* attacker) {
    target.BeHit(LookOf(turn.SkillID));
    if (target.IsPlayers() && hit.Damage > 0)
        MainBattleLogic::GetInstance()->RefeashFightEnter(
            true, static_cast<float>(hit.Damage) / static_cast<float>(target.Who().maxHp));
    GameHUDMgr& numbers = *GameHUDMgr::getSingleton();
    const std::int64_t uid = target.Who().uid;
    // A parry without damage shows the dodge sprite and no number. With damage it shows both the
    // number and the block sprite, and a plain blow of 0 still shows its 0.
    const bool isVoid = hit.bZhaoJia && hit.Damage < 1;
    if (!isVoid)  // without harm it says that the blow was dodged
        numbers.ShowFightNumberEx(uid, FNT_MonsterAttackPlayerNormal, hit.Damage, target.NumberPlace());
    if (hit.bZhaoJia)
        numbers.ShowFightEffectSprite(uid, isVoid ? eFightEffectType::E_Hedge : eFightEffectType::E_GeDang,
                                      target.NumberPlace());
    // Statuses come only with damage. Poison and bleeding are left out unless the hit carries an
    // amount for them, so no status appears without its number below.
    if (const CItemSkill* skill =
            hit.Damage > 0 ? CItemDetail::GetTheItemDetail()->GetSkillByID(turn.SkillID) : nullptr)
        for (const CItemStatus* status : StatusesOf(skill->ustDstAddStatusID))
            if (!(status->stType == kPoison && hit.ZhongDu < 1) &&
                !(status->stType == kBleeding && hit.LiuXue < 1))
                AddStatus(target, *status);
    Show(target, {FNT_Tovu_ZhongDu, hit.ZhongDu});
    Show(target, {FNT_Tovu_LiuXue, hit.LiuXue});

    MainBattleLogic& window = *MainBattleLogic::GetInstance();
    if (hit.byTianShu == 1) {
        window.ShowBook(target);
        Show(target, {FNT_TianShu_XuMing, 1}, true);
    } else if (hit.byTianShu >= 2 && hit.byTianShu <= 4) {
        // Values 2 to 4 are the three kinds that follow FNT_TianShu_XuMing in the enum, 2 giving
        // the next one, so the order of the enum matters here. Value 1, above, is the target's own
        // book; these are the attacker's.
        const std::int32_t type = static_cast<std::int32_t>(FNT_TianShu_XuMing) + hit.byTianShu - 1;
        if (attacker) window.ShowBook(*attacker);
        Show(target, {static_cast<FightNumberType>(type), 1}, true);
        if (target.Row()) target.Row()->AddStatu(type + kBookStatus, m_now + kForLong);
    }
    // The turn's own figure replaces whatever the window showed, so earlier sums on the client
    // can't add up to a drift.
    target.SetHP(hit.HP);
    window.ShowFoe(target.IsPlayers() ? attacker : &target);
}
