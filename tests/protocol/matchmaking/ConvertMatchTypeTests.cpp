/*
 * Checks the conversion of match types number by number, including numbers that stand for no
 * match.
 */
#include "protocol/matchmaking/ConvertMatchType.h"

#include "protocol/matchmaking/MatchMaker.pb.h"

#include <gtest/gtest.h>

namespace Common::Types {
namespace {

TEST(ConvertMatchTypeTest, NumbersWithoutMeaningAreNoMatch) {
    // 7 has no match type and gives -1, as -1 itself does.
    const std::pair<int, int> matches[] = {{0, 4},  {1, 8},  {2, 1040}, {3, 2064}, {4, 4112},
                                           {5, 32}, {6, 64}, {7, -1},   {-1, -1}};
    for (const auto& [from, to] : matches)
        EXPECT_EQ(int(ConvertMatchType::To(Protocol::MatchMaking::MatchType(from))), to) << from;
    // The unknown 5 falls back to 0.
    const std::pair<int, int> friendly[] = {{0, 0}, {1, 1}, {2, 2}, {5, 0}};
    for (const auto& [from, to] : friendly)
        EXPECT_EQ(int(ConvertMatchType::To(Protocol::MatchMaking::FriendlyMatchGameType(from))), to) << from;
}

}
}
