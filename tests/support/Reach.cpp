#include "support/Reach.h"

#include <algorithm>

#include "Brisol/tables/HeroGrowthTables.h"

namespace {

std::vector<void (*)(Reach&)>& Parts() {
    static std::vector<void (*)(Reach&)> s_parts;
    return s_parts;
}

std::string Join(const std::set<std::string>& names) {
    constexpr std::size_t kMost = 6;
    std::string all;
    std::size_t count = 0;
    for (const std::string& name : names)
        if (count++ < kMost) all += (all.empty() ? "" : "; ") + name;
    return count == 0      ? "none"
           : count > kMost ? all + " and " + std::to_string(count - kMost) + " more"
                           : all;
}

}  // namespace

Ways::Ways(void (*add)(Reach& reach)) {
    Parts().push_back(add);
}

Spots Things(const ItemCounts& items) {
    Spots things;
    for (const auto& [id, count] : items) things = things + Thing(count > 0 ? id : 0);
    return things;
}

Reach& Reach::Instance() {
    static Reach s_reach;
    if (s_reach.m_ways.empty()) {
        for (const auto add : Parts()) {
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
    m_ways.push_back({std::move(name), m_window, m_key + needs, std::move(gives), level});
}

void Reach::Explore() {
    m_highest = Rows<CExpAndLevelTable>().back().m_nLV;
    for (bool isMore = true; std::exchange(isMore, false);)
        for (const Way& way : m_ways)
            if (const std::optional<int> level = LevelOf(way))
                for (const Spot& spot : way.gives) {
                    const auto [known, isNew] = m_reached.try_emplace(spot, *level);
                    isMore |= isNew || known->second > *level;
                    known->second = std::min(known->second, *level);
                }
}

std::optional<int> Reach::LevelOf(const Spot& spot) const {
    const auto found = m_reached.find(spot);
    return found == m_reached.end() ? std::nullopt : std::optional(found->second);
}
std::optional<int> Reach::LevelOf(const Way& way) const {
    int level = way.level;
    for (const Spot& need : way.needs) {
        const std::optional<int> from = LevelOf(need);
        if (!from) return std::nullopt;
        level = std::max(level, *from);
    }
    return level > m_highest ? std::nullopt : std::optional(level);
}

std::string Reach::NameOf(const Spot& spot) const {
    constexpr std::string_view kKinds[] = {"thing",    "hero",    "quest",  "map",      "person",
                                           "monster",  "place",   "window", "shop",     "match",
                                           "blessing", "feature", "craft",  "talent",   "stone",
                                           "pet",      "title",   "manual", "meridian", "payment"};
    const auto name = m_names.find({spot.kind, spot.id});
    return std::string(kKinds[static_cast<std::size_t>(spot.kind)]) + " " + std::to_string(spot.id) +
           (name == m_names.end() ? "" : " " + name->second) +
           (spot.step == 0 || spot.step == kDone ? "" : " (" + std::to_string(spot.step) + ")");
}

std::string Reach::Explain(const Spot& spot) const {
    std::set<std::string> leads, asks;
    for (const Way& way : m_ways) {
        if (std::ranges::count(way.needs, spot) > 0) asks.insert(way.name);
        if (std::ranges::count(way.gives, spot) == 0) continue;
        const auto lacks =
            std::ranges::find_if(way.needs, [this](const Spot& need) { return !LevelOf(need); });
        leads.insert(way.name + (lacks != way.needs.end() ? ", which lacks " + NameOf(*lacks)
                                 : way.level > m_highest  ? " from level " + std::to_string(way.level) + " on"
                                                          : ""));
    }
    return "\n  ways there: " + Join(leads) + "\n  asked for by: " + Join(asks);
}
