/*
 * Works out what a player who starts with nothing can reach, and from which level on. Ways objects
 * only note their functions; the first call of Instance runs these to collect the ways, then
 * explores. Explore treats spots that no way brings as given, spreads levels along the ways until
 * none changes, and notes for each missing spot what depends on it. NameOf and Explain put the
 * result into words.
 */
#include "support/Reach.h"

#include <algorithm>

#include "Brisol/tables/HeroGrowthTables.h"

namespace {

// Static objects of other files add to it before main, in no fixed order, so the list is made on
// first use.
std::vector<void (*)(Reach&)>& Parts() {
    static std::vector<void (*)(Reach&)> s_parts;
    return s_parts;
}

/// A line of an explanation; none without names.
std::string Line(const std::string& title, const std::set<std::string>& names) {
    constexpr std::size_t kMost = 6;
    std::string line;
    std::size_t count = 0;
    for (const std::string& name : names)
        if (count++ < kMost) line += (line.empty() ? "\n  " + title + ": " : "; ") + name;
    // The count runs over all names, though only six are written: eight names end with "and 2
    // more".
    return count > kMost ? line + " and " + std::to_string(count - kMost) + " more" : line;
}

}  // namespace

Ways::Ways(void (*add)(Reach& reach)) {
    Parts().push_back(add);
}

Spots Things(const ItemCounts& items) {
    Spots things;
    // What has no positive count becomes id 0, for which Thing gives nothing.
    for (const auto& [id, count] : items) things = things + Thing(count > 0 ? id : 0);
    return things;
}

Reach& Reach::Instance() {
    static Reach s_reach;
    if (s_reach.m_ways.empty()) {
        for (const auto add : Parts()) {
            // Keeps the window and key of one part from passing to the next.
            s_reach.At("");
            add(s_reach);
        }
        s_reach.Explore();
    }
    return s_reach;
}

void Reach::At(std::string window, Spots key) {
    m_window = std::move(window);
    m_key = std::move(key);
}
void Reach::Add(std::string name, const Spots& needs, Spots gives, int level) {
    // The key of the window joins the needs, so a way is open only to those who can open its
    // window.
    m_ways.push_back({std::move(name), m_window, m_key + needs, std::move(gives), level});
}

std::optional<int> Reach::Find(const Levels& reached, const Spot& spot) {
    const auto found = reached.find(spot);
    return found == reached.end() ? std::nullopt : std::optional(found->second);
}
// All needs must be reached, and the latest of them decides: a way of level 10 whose needs come at
// 5 and 20 is open from 20 on. Above the highest level there is none.
std::optional<int> Reach::Find(const Levels& reached, const Way& way) const {
    int level = way.level;
    for (const Spot& need : way.needs) {
        const std::optional<int> from = Find(reached, need);
        if (!from) return std::nullopt;
        level = std::max(level, *from);
    }
    return level > m_highest ? std::nullopt : std::optional(level);
}

void Reach::GoOn(Levels& reached) const {
    for (bool isMore = true; std::exchange(isMore, false);)
        for (const Way& way : m_ways)
            if (const std::optional<int> level = Find(reached, way))
                for (const Spot& spot : way.gives) {
                    const auto [known, isNew] = reached.try_emplace(spot, *level);
                    // Compared before the lower level is stored. If a spot known at 30 now comes
                    // at 12, another round is needed, as ways that take it may open earlier too.
                    // Levels only fall, so the rounds come to an end.
                    isMore |= isNew || known->second > *level;
                    known->second = std::min(known->second, *level);
                }
}

void Reach::Explore() {
    m_highest = Rows<CExpAndLevelTable>().back().m_nLV;
    std::set<Spot> wanted, given;
    for (const auto& [spot, name] : m_names) wanted.insert(spot);
    for (const Way& way : m_ways) {
        wanted.insert(way.needs.begin(), way.needs.end());
        // A way above the highest level gives nothing, so what only it brings counts as missing.
        if (way.level <= m_highest) given.insert(way.gives.begin(), way.gives.end());
    }
    for (const Spot& spot : wanted)
        if (!given.contains(spot)) m_reached[spot] = 1;
    // Copied before GoOn, as LostWithout has to start from the assumed spots alone.
    const Levels missing = m_reached;
    GoOn(m_reached);
    for (const Spot& spot : wanted)
        if (missing.contains(spot) || !LevelOf(spot))  // those without a level only lead to each other
            m_missing[spot] = LostWithout(spot, missing);
}
// Explores again without this one spot, on a copy of its own. Only spots that vanish count, not
// those reached later, and steps, craft levels and single maps are left out. For a spot that was
// not assumed, nothing changes and the list is empty.
Spots Reach::LostWithout(const Spot& missing, Levels others) const {
    Spots lost;
    others.erase(missing);
    GoOn(others);
    for (const auto& [spot, level] : m_reached)
        if (spot != missing && spot.at == 0 && !others.contains(spot)) lost.push_back(spot);
    return lost;
}

std::string Reach::NameOf(const Spot& spot) const {
    // Indexed by Kind, so both must keep the same order.
    constexpr std::string_view kKinds[] = {"thing",    "hero",    "quest",  "map",      "person",
                                           "monster",  "place",   "window", "shop",     "match",
                                           "blessing", "feature", "craft",  "talent",   "stone",
                                           "pet",      "title",   "manual", "meridian", "payment"};
    // Looked up without `at`, so that a step of a quest is told with the quest's name.
    const auto name = m_names.find({spot.kind, spot.id});
    return std::string(kKinds[static_cast<std::size_t>(spot.kind)]) + " " + std::to_string(spot.id) +
           (name == m_names.end() ? "" : " " + name->second) +
           (spot.at == 0 || spot.at == kDone ? "" : " (" + std::to_string(spot.at) + ")");
}

// Only for spots in Missing(); for others, at() throws.
std::string Reach::Explain(const Spot& missing) const {
    std::set<std::string> ways, asks, lost;
    for (const Way& way : m_ways) {
        if (std::ranges::count(way.needs, missing) > 0) asks.insert(way.name);
        if (std::ranges::count(way.gives, missing) > 0)
            ways.insert(way.name + ", from level " + std::to_string(way.level) + " on");
    }
    for (const Spot& spot : m_missing.at(missing)) lost.insert(NameOf(spot));
    return Line("ways there", ways) + Line("asked for by", asks) + Line("so are, for want of it", lost);
}
