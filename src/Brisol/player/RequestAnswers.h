#pragma once
#include <array>

/// What the server answers to a request that a player makes with a button: a row of RequestAnswers.cpp.
struct RequestAnswers {
    int request;
    /// The server would take money, things or a try for each: a second one must not leave while the first is
    /// unanswered.
    bool costs;
    std::array<int, 5> answers;  // any of these ends the wait
};

/// Null for a request that isn't in the list.
const RequestAnswers* FindRequestAnswers(int request);
