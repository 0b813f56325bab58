/*
 * Ranks widgets by the news they promise: touches raise a widget's own number, and it takes over a
 * lower one from what it leads to, plus one per widget on the way.
 */
#include "evening/Memory.h"

#include <algorithm>

int Memory::NumberOf(const std::string& name) {
    const auto [at, isNew] = m_numbers.try_emplace(name, static_cast<int>(m_widgets.size()));
    if (isNew) m_widgets.emplace_back();
    return at->second;
}

void Memory::Learn(int touched, std::vector<int> shown, bool hasHelped) {
    constexpr int kTouch = 3, kInVain = 9;  // in steps that are worth going for something less known
    Widget& widget = m_widgets[std::size_t(touched)];
    ++widget.touches;
    widget.known += hasHelped ? kTouch : kInVain;
    widget.leadsTo = std::move(shown);
    for (Widget& one : m_widgets) one.steps = one.known;
    // Repeats until nothing sinks: known 9, leading to one with 2, becomes 3. Loops end, as going
    // round one only adds steps.
    for (bool hasChanged = true; hasChanged;) {
        hasChanged = false;
        for (Widget& one : m_widgets)
            for (const int next : one.leadsTo) {
                const int steps = m_widgets[std::size_t(next)].steps + 1;
                if (steps >= one.steps) continue;
                one.steps = steps;
                hasChanged = true;
            }
    }
}

std::size_t Memory::Touched() const {
    return std::size_t(std::ranges::count_if(m_widgets, [](const Widget& one) { return one.touches > 0; }));
}
