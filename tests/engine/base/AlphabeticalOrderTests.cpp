/*
 * Checks ComesBefore against a list already in order, where Åland sorts among the A names.
 */
#include "engine/base/AlphabeticalOrder.h"

#include <gtest/gtest.h>

#include <vector>

namespace Engine {
namespace {

TEST(AlphabeticalOrderTest, CaseAndAccentsCountLast) {
    const std::vector<std::string_view> names = {
        "Afghanistan", "Åland",    "Albania", "Costa Rica", "Cote", "Côte", "Croatia",
        "eSwatini",    "Ethiopia", "Réunion", "Romania",    "가나", "각국", "한국"};
    // Tries each pair both ways and each name with itself, which must give false.
    for (size_t a = 0; a < names.size(); ++a)
        for (size_t b = 0; b < names.size(); ++b)
            EXPECT_EQ(ComesBefore(names[a], names[b]), a < b) << names[a] << ", " << names[b];
}

}
}
