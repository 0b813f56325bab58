#pragma once
#include "server/GameTalk.h"
#include "server/QuestBook.h"

struct SRecipeBook;

/// A new player who does what the quests of the main story say, and nothing else until he is beaten, with
/// requests like those of the client. What can't be done throws std::runtime_error.
class StoryPlayer {
public:
    explicit StoryPlayer(std::uint32_t luck);

    /// The quests in their order.
    std::vector<int> Story() const;
    /// What others want of him now.
    std::vector<int> Errands() const;
    /// From the first talk to the last, with practice before it while the level is too low.
    void Do(int quest);

    /// Fights against the first ones of that kind on a map, or whoever stands there but the leader. True for
    /// a victory.
    bool Fight(int map, int monster);
    /// False when the way there is closed.
    bool GoTo(int map);
    /// On the present map: a herb or a vein of that kind (CollectRes_wq.csv), or whatever gives the item.
    /// False when none is there or he can't have it.
    bool Collect(int kind);
    bool Gather(int item);
    /// Who sells the item for the least, in a town to which he can go, and how many there are today.
    struct Offer {
        int map, npc, goods, most;
        std::int64_t price;
    };
    std::optional<Offer> CheapestOffer(int item);
    /// From there. False when nobody sells it, or money or room is short.
    bool Buy(int item, std::int64_t count);
    /// Learns the recipe, gets what it needs and waits for it. False when that can't be.
    bool Brew(int recipe, int count = 1);
    bool Forge(int recipe);
    /// Out, and back.
    void SendCart();
    /// While he is there.
    void Wait(std::int64_t seconds);
    /// Says it again and again, as long as it takes something from him.
    template <typename Request>
    void Repeat(const Request& request) {
        do talk.Say(request);
        while (!player.LastHeard().taken.empty());
    }
    /// Who fights, by place.
    std::vector<TOVUHeroInfo*> Squad();
    /// Talks with somebody and gives that answer; false when there is none like it.
    bool Answer(int npc, std::string_view answer);
    static constexpr int kTeacher = 3008;  // he gives everybody a match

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
    int MapFor(int quest, int step) const;
    /// Behind the gate to which the quest leads; 0 for none.
    int WildOf(int quest, int step) const;
    void DoStep(int quest, const QuestStep& step);
    bool Fetch(const QuestNeed& need);
    /// He has it, or buys it; 0 when he can't.
    int FindMaterial(const SRecipeBook& recipe, int count);
    void DoOnce(const QuestCount& count, int wild);
    bool RaiseSkill(const TOVUHeroInfo& hero);
    void BreakThrough(const TOVUHeroInfo& hero);
    std::uint16_t ManualOf(const TOVUHeroSkillData& skill) const;

    const QuestBook book{talk.game.Items()};
};
