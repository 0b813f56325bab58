#pragma once
#include <map>
#include <string>
#include <vector>

/// What the player remembers of the widgets he has seen: how well he knows each, and what it led to. Widgets
/// of one name count as one.
class Memory {
public:
    int NumberOf(const std::string& name);
    /// The fewer, the more news the widget promises: few touches of it, or few steps to one that hardly
    /// anybody has touched.
    int StepsToNews(int widget) const { return m_widgets[std::size_t(widget)].steps; }
    /// After a touch: what can be touched now, and whether anything came of it.
    void Learn(int touched, std::vector<int> shown, bool hasHelped);
    /// No finger reaches it where it lies now.
    void Miss(int widget) { ++m_widgets[std::size_t(widget)].known; }
    /// How many different widgets were touched.
    std::size_t Touched() const;

private:
    struct Widget {
        int touches = 0;
        int known = 0;  // touches that brought nothing tell more: there is nothing to find
        int steps = 0;
        std::vector<int> leadsTo{};
    };
    std::map<std::string, int> m_numbers;
    std::vector<Widget> m_widgets;
};
