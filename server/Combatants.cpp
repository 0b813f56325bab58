/*
 * Fights a whole battle at once and returns it as a list of timed blows. Course sorts all
 * combatants by speed in each round and gives those who live their turns, in which statuses end or
 * begin, a blow is struck and others may answer it. Time isn't measured but follows from the
 * number of blows told so far, so the moment at which a blow enters the list matters to all
 * statuses. Statuses change the members of Combatant directly and take the same amounts back when
 * they end. Nothing is drawn at random: the same combatants give the same battle.
 */
#include "server/Combatants.h"

#include <algorithm>

namespace {

constexpr int kFirstBlow = 400, kBetweenBlows = 1000;  // 800 are a second
constexpr std::size_t kMostBlows = 60;
constexpr int kPause = 3;  // blows, from one move to the next
constexpr double kAll = 100;
constexpr double kHalving = 400;  // so much endurance

bool Lives(const Combatant& who) {
    return who.health > 0;
}
bool Stands(const std::vector<Combatant>& side) {
    return std::any_of(side.begin(), side.end(), Lives);
}

// Multiplied in 64 bits, so that great health doesn't overflow; the fraction is dropped: 7
// hundredths of 50 are 3.
int Share(int all, int hundredths) {
    return static_cast<int>(all * std::int64_t{hundredths} / 100);
}

/// Evenly, so that no battle is decided by chance.
bool Comes(double& luck, double rate) {
    // A rate of 30 gives 30, 60, 90, 120: it comes at the fourth time, and 20 stay for the next.
    luck += rate;
    if (luck < kAll) return false;
    luck -= kAll;
    return true;
}
bool Comes(BookSkill& skill) {
    return Comes(skill.luck, skill.rate);
}

void PutOn(Combatant& who, const Status& status, int now) {
    if (status.healing > 0)
        who.health = std::min(who.health + Share(who.maxHealth, status.healing), who.maxHealth);
    // The same status neither adds up nor lasts longer when put on again; its healing above works
    // each time.
    if (std::any_of(who.acting.begin(), who.acting.end(),
                    [&status](const Combatant::Acting& acting) { return acting.id == status.id; }))
        return;
    Combatant::Acting acting{status.id, status.time > 0 ? now + status.time : 0, status.changes};
    for (Status::Change& change : acting.changes) {
        // Turned into a fixed amount in this copy: 20 percent of an attack of 50 becomes 10.
        // TakeOff subtracts just that, even if the attack has changed meanwhile.
        if (change.isPercent) change.by = Share(who.*change.what, change.by);
        who.*change.what += change.by;
    }
    who.acting.push_back(std::move(acting));
}

template <typename Test>
void TakeOff(Combatant& who, Test isOver) {
    // The test also takes the changes back. That is sound because erase_if asks once for each
    // element of a vector.
    std::erase_if(who.acting, [&](const Combatant::Acting& acting) {
        if (!isOver(acting)) return false;
        for (const Status::Change& change : acting.changes) who.*change.what -= change.by;
        return true;
    });
}
void EndTurn(Combatant& who) {
    // An end of 0 marks what has no time of its own, whether he or an enemy put it on.
    TakeOff(who, [](const Combatant::Acting& acting) { return acting.end == 0; });
}

// Attack 100 against defence 40 leaves 80, endurance 400 makes it 40, and a skill for two targets
// does 20 to each, even if only one stands. May fall below 0; Hit sees to the least harm.
double HarmOf(const Combatant& attacker, const Skill& skill, const Combatant& enemy) {
    const double defence = enemy.defence * std::max(kAll - attacker.pierce, 0.0) / kAll,
                 share = std::max(kAll + skill.might + attacker.fury - enemy.shelter, 0.0) / kAll;
    return (attacker.attack + skill.harm - defence / 2) * share * kHalving /
           (kHalving + std::max(enemy.endurance, 0)) / skill.targets;
}
/// Of a hundred blows.
double DodgesOf(const Combatant& enemy, const Combatant& attacker) {
    constexpr double kHit = 3;  // a dodge that equals the attacker's hit lets one blow of four pass
    const double dodge = std::max(enemy.dodge, 0), hit = kHit * std::max(attacker.hit, 0);
    // Dodge 100 against hit 100 gives 100 * 100 / 400 = 25. Without any hit the answer is 0, which
    // also avoids dividing 0 by 0.
    return attacker.sure > 0 || hit == 0 ? 0 : kAll * dodge / (dodge + hit);
}
double ParriesOf(const Combatant& enemy, const Combatant& attacker) {
    // Ward 100 and breach 50 leave 50, which parry 50 / 150, a third. However great the ward, the
    // rate stays below a hundred.
    const double ward = std::max(enemy.ward, 0) * std::max(kAll - attacker.breach, 0.0) / kAll;
    return kAll * ward / (ward + kAll);
}

// One battle. The order points into both vectors, so neither may grow or shrink while it runs.
class Course {
public:
    Course(std::vector<Combatant>& side, std::vector<Combatant>& others) : m_side(side), m_others(others) {
        for (Combatant& who : side) m_order.push_back({&who, &others});
        for (Combatant& who : others) m_order.push_back({&who, &side});
    }

    Battle Run() {
        for (int round = 0; !IsOver(); ++round) {
            const std::size_t before = m_blows.size();
            // Anew in each round, since statuses change speed. Equals keep their order, at the
            // start the first side before the others.
            std::stable_sort(m_order.begin(), m_order.end(),
                             [](const Place& a, const Place& b) { return a.who->speed > b.who->speed; });
            for (const Place& place : m_order)
                if (Lives(*place.who) && !IsOver()) TakeTurn(*place.who, *place.enemies, round);
            // With everybody dazed no blow is told and the time would stand still, so a daze with
            // an end would never be over.
            if (m_blows.size() == before) m_waited += kBetweenBlows;  // until somebody can move again
        }
        return {Stands(m_side) && !Stands(m_others), std::move(m_blows)};
    }

private:
    struct Place {
        Combatant* who;
        std::vector<Combatant>* enemies;
    };

    bool IsOver() const { return !Stands(m_side) || !Stands(m_others) || m_blows.size() >= kMostBlows; }
    // The third blow starts at 2400 if nobody waited. Until a blow is in the list, all that
    // belongs to it happens at the same time.
    int Now() const { return kFirstBlow + kBetweenBlows * static_cast<int>(m_blows.size()) + m_waited; }

    void TakeTurn(Combatant& who, std::vector<Combatant>& enemies, int round) {
        // First, so that a daze that is over by now doesn't cost the turn.
        EndStatuses();
        if (who.dazed > 0) return EndTurn(who);
        AttackData blow{.AttackerID = who.id};
        // Rounds 0 to 2 take the first skill, 3 to 5 the second, and so on around the list.
        const auto next = [round](const std::vector<Skill>& skills) {
            return skills.empty() ? nullptr
                                  : &skills[static_cast<std::size_t>(round / kPause) % skills.size()];
        };
        const Skill plain{who.skill};
        const bool isThird = round % kPause == kPause - 1;
        const Skill* move = isThird ? next(who.moves) : nullptr;
        if (const Skill* art = isThird ? next(who.arts) : nullptr) Use(*art, who, blow.NeiGong);
        // Steps come in rounds 0, 3, 6 and moves in 2, 5, 8, so the two don't overwrite each other
        // in QingGong.
        if (const Skill* step = round % kPause == 0 ? next(who.steps) : nullptr)
            Use(*step, who, blow.QingGong);
        // The client shows what a move does for its own man only where the steps are told.
        if (move && !move->own.empty()) Use(*move, who, blow.QingGong);
        Strike(who, enemies, move ? *move : plain, blow);
        // Asked again because an answer to the first strike may have felled him or ended the
        // battle.
        if (!IsOver() && Lives(who) && Comes(who.book[kStrikeTwice])) {
            EndStatuses();
            Strike(who, enemies, plain, {.AttackerID = who.id, .byTianShu = kStrikeTwice});
        }
        EndTurn(who);
    }

    void EndStatuses() {
        const auto isOver = [now = Now()](const Combatant::Acting& acting) {
            return acting.end > 0 && acting.end <= now;
        };
        for (const Place& place : m_order) TakeOff(*place.who, isOver);
    }

    void Use(const Skill& skill, Combatant& who, std::uint16_t& told) {
        told = static_cast<std::uint16_t>(skill.id);
        for (const Status& status : skill.own) PutOn(who, status, Now());
    }

    void Strike(Combatant& who, std::vector<Combatant>& enemies, const Skill& skill, AttackData blow) {
        blow.SkillID = static_cast<std::uint16_t>(skill.id);
        blow.StartTime = Now();
        // The wild begin further on with each blow told: after 4 blows, with three enemies, at
        // index 5 % 3 = 2. The others begin at the front.
        const std::size_t first = who.wild ? m_blows.size() + 1 : 0;
        std::vector<std::pair<Combatant*, int>> harmed;
        for (std::size_t i = 0; i < enemies.size() && blow.TargetCount < skill.targets; ++i) {
            Combatant& enemy = enemies[(first + i) % enemies.size()];
            if (!Lives(enemy)) continue;
            AttackTargetInfo& target = blow.Targets.at(blow.TargetCount++);
            Hit(who, enemy, skill, target);
            // Harm of 0 means dodged, since a hit does at least 1.
            if (target.Damage == 0 || !Lives(enemy)) continue;
            if (harmed.empty()) Disturb(who, enemy, target);
            harmed.emplace_back(&enemy, target.Damage);
        }
        // Before the answers, so that they follow it in the list and start later.
        m_blows.push_back(blow);
        for (const auto& [enemy, harm] : harmed)
            if (!IsOver() && Lives(who) && Comes(enemy->book[kStrikeBack])) StrikeBack(*enemy, who, harm);
    }

    void Hit(Combatant& who, Combatant& enemy, const Skill& skill, AttackTargetInfo& target) {
        target.TargetID = enemy.id;
        target.HP = enemy.health;
        if (Comes(enemy.dodges, DodgesOf(enemy, who))) return;
        // Before the harm is reckoned, so that a status that lowers defence already helps this
        // hit.
        for (const Status& status : skill.foes) PutOn(enemy, status, Now());
        target.bZhaoJia = Comes(enemy.parries, ParriesOf(enemy, who));
        target.Damage = std::max(static_cast<int>(HarmOf(who, skill, enemy) / (target.bZhaoJia ? 2 : 1)), 1);
        // Both are shares of the harm after a parry: 80 with bleeding 10 and poison 30 less
        // antidote 10 take 80 + 8 + 16.
        target.LiuXue = Share(target.Damage, enemy.bleeding);
        target.ZhongDu = Share(target.Damage, std::max(enemy.poison - enemy.antidote, 0));
        TakeHarm(enemy, target.Damage + target.LiuXue + target.ZhongDu, target);
    }

    void Disturb(Combatant& who, Combatant& enemy, AttackTargetInfo& target) {
        for (const BookMove move : {kDaze, kSeal, kWeaken})
            if (target.byTianShu == kNoMove && Comes(who.book[move])) {
                target.byTianShu = move;
                PutOn(enemy, who.book[move].status, Now());
            }
    }

    /// With the harm that he has just taken.
    void StrikeBack(Combatant& who, Combatant& enemy, int harm) {
        // Defence, dodge and parry don't count here, and no answer follows an answer.
        AttackData blow{.StartTime = Now(),
                        .AttackerID = who.id,
                        .SkillID = static_cast<std::uint16_t>(who.skill),
                        .TargetCount = 1,
                        .byTianShu = kStrikeBack};
        blow.Targets[0] = {.TargetID = enemy.id, .Damage = harm};
        TakeHarm(enemy, harm, blow.Targets[0]);
        m_blows.push_back(blow);
    }

    static void TakeHarm(Combatant& who, int harm, AttackTargetInfo& target) {
        who.health = std::max(who.health - harm, 0);
        // Asked only at a deadly blow, so its luck grows by those alone.
        if (!Lives(who) && Comes(who.book[kSurvive])) {
            who.health = 1;
            target.byTianShu = kSurvive;
        }
        target.HP = who.health;
    }

    std::vector<Combatant>&m_side, &m_others;
    std::vector<Place> m_order;
    std::vector<AttackData> m_blows;
    int m_waited = 0;  // while nobody could strike
};

}  // namespace

Battle Decide(std::vector<Combatant>& side, std::vector<Combatant>& others) {
    return Course(side, others).Run();
}
