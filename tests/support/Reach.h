#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Brisol/tables/ItemCounts.h"
#include "server/GameTalk.h"

enum class eSystemLimit_wq_OpenType : std::int32_t;

// What somebody can come to who starts with nothing. Each part of the game tells its ways: what they take and
// what they bring. From these it is worked out what can be reached.
//
//     const Ways kPostShop([](Reach& reach) {
//         reach.At("WQ_PostShop", Feature(eOpenType_PostShop));  // the window, and what opens it
//         for (const CPostShopPair& good : reach.Rows<CPostShopTable>())
//             reach.Add("邮票铺", Thing(kSilverItem), Thing(good.m_nItemID), good.m_nMinLevel);
//     });
//
// A price is a way, too, though it brings nothing: it is what its things are good for.

enum class Kind {
    Thing,  // of items.csv, coins and points too
    Hero,
    Quest,
    Map,
    Person,
    Monster,
    Place,     // of CollectRes_wq.csv, to gather at or to open
    Window,    // a Tovu_OpenClientUI that a person opens
    Shop,      // what a person sells
    Match,     // of NpcQieCuo.csv, with a person
    Blessing,  // of a stone
    Feature,   // of SystemLimit_wq.csv
    Craft,
    Talent,
    Stone,
    Pet,
    Title,
    Manual,    // that a hero has learned
    Meridian,  // that a hero has opened
    Payment,   // of real money: nobody has to
};
constexpr int kDone = 100;  // the step of a quest that is over

struct Spot {
    Kind kind;
    int id;
    int at = 0;  // the step of a quest, the level of a craft; for what belongs to maps a map, or 0 for any
    auto operator<=>(const Spot&) const = default;
};
using Spots = std::vector<Spot>;

inline Spots operator+(Spots spots, const Spots& more) {
    spots.insert(spots.end(), more.begin(), more.end());
    return spots;
}
inline Spots Of(Kind kind, int id, int at = 0) {
    return {{kind, id, at}};
}
inline Spots Feature(eSystemLimit_wq_OpenType type) {
    return Of(Kind::Feature, static_cast<int>(type));
}
/// 0 is none.
inline Spots Thing(int id) {
    return id > 0 ? Of(Kind::Thing, id) : Spots();
}
Spots Things(const ItemCounts& items);
template <typename Ids>
Spots Things(const Ids& ids) {
    Spots things;
    for (const auto id : ids) things = things + Thing(id);
    return things;
}

struct Way {
    std::string name, window;
    Spots needs, gives;
    int level = 1;  // of the player
};

class Reach {
public:
    /// With all ways that there are.
    static Reach& Instance();

    // For ways.

    /// Where players find those that are added next: a window or nothing, and what opens it.
    void At(std::string window, Spots key = {});
    void Add(std::string name, const Spots& needs, Spots gives, int level = 1);
    /// As the server's rules have it: what the request takes and brings, unless they refuse it.
    template <typename Request>
    void Try(const std::string& name, GameTalk& talk, const Request& request) {
        talk.Say(request);
        const Player::Heard& heard = talk.player.LastHeard();
        if (heard.refusal.empty()) Add(name, Things(heard.taken), Things(heard.given));
    }
    /// What has a name should be reached.
    void Name(const Spot& spot, const std::string& name) { m_names[spot] = name; }

    template <typename Table>
    const Table& In() {
        return m_game.Table<Table>();
    }
    template <typename Table>
    const auto& Rows() {
        return In<Table>().Rows();
    }
    const ItemList& Items() { return m_game.Items(); }

    // What comes of them.

    const std::vector<Way>& AllWays() const { return m_ways; }
    const std::map<Spot, std::string>& Names() const { return m_names; }
    /// What no way leads to, though it has a name or a way takes it, and what else can't be reached for want
    /// of it. Everything else here is told as if these were there.
    const std::map<Spot, Spots>& Missing() const { return m_missing; }
    std::string Explain(const Spot& missing) const;
    int HighestLevel() const { return m_highest; }
    /// The lowest level of a player who can come there.
    std::optional<int> LevelOf(const Spot& spot) const { return Find(m_reached, spot); }
    std::optional<int> LevelOf(const Way& way) const { return Find(m_reached, way); }
    std::string NameOf(const Spot& spot) const;

private:
    using Levels = std::map<Spot, int>;
    static std::optional<int> Find(const Levels& reached, const Spot& spot);
    std::optional<int> Find(const Levels& reached, const Way& way) const;
    /// Until nothing new is reached.
    void GoOn(Levels& reached) const;
    void Explore();
    Spots LostWithout(const Spot& missing, Levels others) const;

    Game m_game;
    std::string m_window;
    Spots m_key;
    std::vector<Way> m_ways;
    std::map<Spot, std::string> m_names;
    std::map<Spot, Spots> m_missing;
    Levels m_reached;
    int m_highest = 1;  // level of a player
};

/// Adds the ways of a part of the game.
struct Ways {
    explicit Ways(void (*add)(Reach& reach));
};
