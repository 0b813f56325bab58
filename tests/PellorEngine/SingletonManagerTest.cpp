/*
 * Checks the order in which the manager runs the three phases of its singletons. Every Recorder
 * appends its letter and the digit of the phase to one shared string, so a single comparison shows
 * who ran, when and after whom; the string has to be cleared before each new round.
 */
#include "PellorEngine/SingletonManager.h"

#include <gtest/gtest.h>

#include "PellorEngine/Singleton.h"

namespace {
std::string s_calls;

struct Recorder : Singleton {
    Recorder(char name, bool autoUpdate) : Singleton(autoUpdate), m_name(name) {}
    void SingletonBeforeUpdate(const FrameTime&) override { s_calls += m_name, s_calls += '1'; }
    void SingletonUpdate(const FrameTime&) override { s_calls += m_name, s_calls += '2'; }
    void SingletonAfterUpdate(const FrameTime&) override { s_calls += m_name, s_calls += '3'; }
    char m_name;
};
}  // namespace

TEST(SingletonManager, RunsWhatUpdatesItselfInOrderAndTheOthersLast) {
    s_calls.clear();
    SingletonManager manager;
    Recorder b('b', true), off('x', false), a('a', true), late('l', true);
    // The late phases need no name and run even while nothing has been added, so the first update
    // gives "l2" alone.
    manager.AddLatePhases({&late, &Recorder::SingletonBeforeUpdate}, {&late, &Recorder::SingletonUpdate},
                          {&late, &Recorder::SingletonAfterUpdate});
    manager.SingletonsUpdate({});
    EXPECT_EQ(s_calls, "l2");

    s_calls.clear();
    manager.AddSingleton("B", &b);
    manager.AddSingleton("Off", &off);
    manager.AddSingleton("A", &a);
    // A taken name keeps its first owner, so "A" still leads to a.
    manager.AddSingleton("A", &off);
    manager.RemoveSingleton("unknown");
    EXPECT_EQ(manager.GetSingleton("A"), &a);
    EXPECT_EQ(manager.GetSingleton("Off"), &off);
    manager.SingletonsBeforeUpdate({});
    manager.SingletonsUpdate({});
    manager.SingletonAfterUpdate({});
    // Within a phase the order is that of adding, b before a, and x, made with false, stays
    // silent.
    EXPECT_EQ(s_calls, "b1a1l1b2a2l2b3a3l3");

    s_calls.clear();
    manager.RemoveSingleton("B");
    EXPECT_EQ(manager.GetSingleton("B"), nullptr);
    manager.SingletonsUpdate({});
    EXPECT_EQ(s_calls, "a2l2");
}
