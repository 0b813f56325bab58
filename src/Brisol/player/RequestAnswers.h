#pragma once
#include <array>

/// What a request costs, each time that it is sent.
enum class RequestCost {
    Free,
    Once,  // money or things, but a second one is refused: what it begins or buys is there once
    Each,  // money, things or a try: a second one must not leave while the first is unanswered
};

/// What the server answers to a request that a player makes with a button: a row of RequestAnswers.cpp.
struct RequestAnswers {
    int request;
    RequestCost cost;
    std::array<int, 5> answers;  // any of these ends the wait
};

/// Null for a request that isn't in the list.
const RequestAnswers* FindRequestAnswers(int request);
