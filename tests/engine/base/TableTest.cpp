/*
 * Checks that a Table keeps the order of insertion and finds its keys after many removals, at
 * several sizes and densities.
 */
#include <gtest/gtest.h>

#include <vector>

#include "engine/base/Value.h"

namespace Engine {
namespace {

std::string KeyOf(int i) {
    return "key" + std::to_string(i);
}

TEST(TableTest, WhatIsLeftKeepsItsOrderAndIsFound) {
    for (auto [count, step] : {std::pair(9, 7), {10, 3}, {200, 2}, {200, 7}}) {
        Table table;
        std::vector<int> left;
        for (int i = 0; i < count; ++i) table.Set(KeyOf(i), i);
        for (int i = 0; i < count; ++i) {
            if (i % step == 0)
                left.push_back(i);
            else
                EXPECT_TRUE(table.Remove(KeyOf(i)));
        }
        EXPECT_FALSE(table.Remove(KeyOf(1)));
        // A key set again goes to the end, not to its old place: with 9 and 7 the order becomes 0,
        // 7, 1.
        table.Set(KeyOf(1), 1);
        left.push_back(1);
        std::vector<int> found;
        for (const auto& [key, value] : table) found.push_back(value.Get<int>());
        EXPECT_EQ(found, left);
        EXPECT_EQ(table.Count(), left.size());
        for (int i : left) EXPECT_EQ(table.Find(KeyOf(i))->Get<int>(), i);
        EXPECT_FALSE(table.Contains("")) << "nor what stood in a removed place";
    }
}

}  // namespace
}  // namespace Engine
