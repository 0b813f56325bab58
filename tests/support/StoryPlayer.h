#pragma once
#include "server/GameTalk.h"
#include "server/QuestBook.h"

/// A new player who does what the quests of the main story say, and nothing else until he is beaten, with
/// requests like those of the client. What can't be done throws std::runtime_error.
class StoryPlayer {
public:
    explicit StoryPlayer(std::uint32_t luck);

    /// The quests in their order.
    std::vector<int> Story() const;
    /// From the first talk to the last, with practice before it while the level is too low.
    void Do(int quest);

    /// Fights against the first ones of that kind on a map, or whoever stands there but the leader. True for
    /// a victory.
    bool Fight(int map, int monster);
    /// On the lowest attribute each, since good pieces ask for all of them.
    void UsePoints(const TOVUHeroInfo& hero);
    /// In the best pieces of the bag that the hero can wear, by the level that they are for.
    void Dress(const TOVUHeroInfo& hero);
    /// As far as potential goes.
    void RaiseSkills(const TOVUHeroInfo& hero);
    /// The map where the quests before this one had the last fights.
    int LastWild(int quest) const;

    GameTalk talk{1};
    Player& player = talk.player;
    int fights = 0, practice = 0, defeats = 0;  // `practice`: fights before the last quest

private:
    void Meet(int quest);
    int WildOf(int quest, int step) const;
    void GoTo(int map);
    void DoStep(int quest, const QuestStep& step);
    void DoOnce(const QuestCount& count, int wild);
    bool RaiseSkill(const TOVUHeroInfo& hero);
    void BreakThrough(const TOVUHeroInfo& hero);
    std::uint16_t ManualOf(const TOVUHeroSkillData& skill) const;

    const QuestBook book{talk.game.Items()};
};
