#pragma once
#include <functional>

#include "evening/Market.h"

/// Something that the player would like to have.
struct Wish {
    std::string name;
    int currency;  // an item
    std::int64_t price = 0;
    std::function<void()> buy = {};
    bool isOnlyToday = false;  // nobody saves for it
};
std::vector<Wish> WishesOf(StoryPlayer& story, Market& market);
