#pragma once
#include <cstdint>
#include <vector>

class CHero;

/// The order in which a window lists the heroes. It stays until the window sorts anew, or the list would jump
/// under the player's finger.
class HeroOrder {
public:
    /// The main hero, the squad, then the best; from now on.
    void Sort();
    /// Heroes that are new come last.
    std::vector<CHero*> Heroes();

private:
    std::vector<std::int64_t> m_ids;
};
