/*
 * Checks a dictionary with enum keys and the helpers that list, name and parse enum values. The
 * dictionary keeps the order of insertion and refuses duplicate keys. The lists can be bounded and
 * reversed, and Unknown has a place of its own in them.
 */
#include "foundation/shared/EnumDictionary.h"
#include "foundation/spare/EnumUtility.h"

#include <gtest/gtest.h>

namespace Common {
namespace {

using enum Types::MonsterGrade;
using Types::MonsterGrade;
using Types::TeamType;
using Grades = std::vector<MonsterGrade>;

TEST(EnumDictionaryTest, KeepsOneValueForEachKeyInOrder) {
    Generic::EnumDictionary<MonsterGrade, std::string> names;
    std::string name = "old";
    // A failed lookup still overwrites its output, so "old" does not survive it.
    EXPECT_FALSE(names.TryGetValue(Epic, name));
    EXPECT_EQ(name, "");
    EXPECT_THROW(names[Epic], Engine::KeyNotFoundError);

    // Taken while the dictionary is empty, yet compared after three additions: the keys are a live
    // view and not a copy.
    const auto keys = names.Keys();
    names.Add(Epic, "epic");
    names.Add(Common, "common");
    names.Add(MonsterGrade(99), "none");
    EXPECT_THROW(names.Add(Epic, "other"), Engine::DuplicateKeyError);
    EXPECT_EQ(names[Epic], "epic");
    names.Set(Epic, "other");
    EXPECT_EQ(names[Epic], "other");
    // Epic was added first and stays first, although its value is above Common's. A value without
    // a name, 99, is a key like the others.
    EXPECT_TRUE(std::ranges::equal(keys, Grades{Epic, Common, MonsterGrade(99)}));
    EXPECT_TRUE(names.ContainsValue("none"));

    // Removing a pair needs the value to match as well, and Set has replaced "epic" by now.
    EXPECT_FALSE(names.Remove({Epic, "epic"}));
    EXPECT_TRUE(names.Remove({Epic, "other"}));
    EXPECT_FALSE(names.Remove(Epic));
    EXPECT_EQ(names.Count(), 2u);
}

TEST(EnumDictionaryTest, ChangingItOnTheWayIsAnError) {
    Generic::EnumDictionary<MonsterGrade, int> numbers;
    numbers.Add(Rare, 1);
    const auto addInside = [&] {
        for (const auto& [grade, number] : numbers)
            numbers.Add(Epic, number);
    };
    // The error must leave the loop even with a single entry, where the addition comes during the
    // last step.
    EXPECT_THROW(addInside(), Engine::InvalidOperationError);
}

TEST(EnumUtilityTest, ListsValuesWithinBounds) {
    using Utility::EnumExtensions::GetEnumList;
    EXPECT_EQ(GetEnumList<MonsterGrade>(0), (Grades{Common, Rare, Epic, Legendary}));
    EXPECT_EQ(GetEnumList<MonsterGrade>(0, {}, true), (Grades{Legendary, Epic, Rare, Common}));
    // Unknown lies below 0: a lower bound of 0 drops it and an upper bound of 1 lets it in. It is
    // listed last all the same, also when the order is reversed.
    EXPECT_EQ(GetEnumList<MonsterGrade>({}, 1), (Grades{Common, Rare, Unknown}));
    EXPECT_EQ(GetEnumList<MonsterGrade>(), (Grades{Common, Rare, Epic, Legendary, Unknown}));
    EXPECT_EQ(GetEnumList<MonsterGrade>({}, {}, true), (Grades{Legendary, Epic, Rare, Common, Unknown}));
}

TEST(EnumUtilityTest, InfoIsSortedByValueAndParsesExactNames) {
    using Info = Utility::EnumInfo<MonsterGrade>;
    EXPECT_EQ(Info::GetValues(), (Grades{Unknown, Common, Rare, Epic, Legendary}));
    // Get takes a position in the sorted list and not an enum value, so 0 gives Unknown and 5 is
    // past the end of five.
    EXPECT_EQ(Info::Get(0), "Unknown");
    EXPECT_THROW(Info::Get(5), Engine::IndexError);
    EXPECT_EQ(Utility::EnumInfo<TeamType>::Parse("White"), TeamType::White);
    try {
        Utility::EnumInfo<TeamType>::Parse("white");
        // Reached only if Parse accepts the wrong case; FAIL does not throw, so the catch below
        // cannot swallow it.
        FAIL();
    } catch (const Engine::Error& error) {
        EXPECT_STREQ(error.what(), "Enum [TeamType] name [white] not found!");
    }
}

TEST(EnumUtilityTest, GrayHasNoOppositeSide) {
    using Utility::EnumExtensions::GetOppositeType;
    EXPECT_EQ(GetOppositeType(TeamType::Black), TeamType::White);
    EXPECT_EQ(GetOppositeType(TeamType::White), TeamType::Black);
    // A caller that looks for an opponent gets the same side back for Gray, not an error.
    EXPECT_EQ(GetOppositeType(TeamType::Gray), TeamType::Gray);
}

}
}
