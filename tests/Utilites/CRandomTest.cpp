/*
 * Draws whole passes from CRandom and checks that each holds every number below its size once.
 */
#include "Utilites/CRandom.h"

#include <gtest/gtest.h>

#include <set>

TEST(CRandom, GivesEachNumberOnceBeforeAnyComesAgain) {
    CRandom one(1), five(5);
    std::set<std::vector<int>> orders;
    for (int pass = 0; pass < 50; ++pass) {
        EXPECT_EQ(one.GetRandom(), 0);
        std::vector<int> order;
        for (int i = 0; i < 5; ++i) order.push_back(five.GetRandom());
        EXPECT_EQ(std::set<int>(order.begin(), order.end()), (std::set<int>{0, 1, 2, 3, 4}));
        orders.insert(order);
    }
    // A fixed order would leave a single entry after fifty passes.
    EXPECT_GT(orders.size(), 1u);
}
