#pragma once
#include <map>
#include <set>
#include <string>

#include "server/GameTalk.h"

/// Finds out what a player could have asked for and never did, and what lies in his bag for nothing.
class Unused {
public:
    explicit Unused(GameTalk& talk);

    /// The names of requests that were never granted, and of things that were never used, by the reason why
    /// he did without them. Those without a reason come first, under an empty one.
    std::map<std::string_view, std::string> ByReason() const;

private:
    GameTalk& m_talk;
    std::set<int> m_granted, m_used;  // types of requests, items
};
