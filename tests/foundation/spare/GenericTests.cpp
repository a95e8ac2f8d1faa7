/*
 * Checks three independent helpers: comparison of lists and maps, construction from untyped
 * arguments, and the walk over all positions of a multidimensional array.
 */
#include "foundation/spare/ArrayExtensions.h"
#include "foundation/spare/Constructor.h"
#include "foundation/spare/EqualityUtility.h"

#include <gtest/gtest.h>

#include <map>

namespace Common::Utility {
namespace {

using List = std::vector<int>;
using Map = std::map<int, List>;

TEST(EqualityUtilityTest, ListsAreEqualInOrderAndWhenBothAreMissing) {
    const List empty, ascending{1, 2}, descending{2, 1};
    // Two missing lists are equal, but a missing list differs from an empty one. The element type
    // is spelled out because nullptr gives nothing to deduce it from.
    EXPECT_TRUE(EqualityUtility::DefaultEquals_ListEquals<int>(nullptr, nullptr));
    EXPECT_FALSE(EqualityUtility::DefaultEquals_ListEquals<int>(nullptr, &empty));
    EXPECT_FALSE(EqualityUtility::DefaultEquals_ListEquals(&ascending, &descending));

    // Two separate objects with the same value: the Equatable form compares what the pointers lead
    // to, the Default form the pointers themselves.
    const std::vector one{std::make_shared<int>(1)}, alsoOne{std::make_shared<int>(1)};
    EXPECT_TRUE(EqualityUtility::Equatable_T_ListEquals(&one, &alsoOne));
    EXPECT_FALSE(EqualityUtility::DefaultEquals_ListEquals(&one, &alsoOne));
}

TEST(EqualityUtilityTest, MapsNeedTheSameKeysWithEqualLists) {
    const Map map{{1, {1}}, {2, {2}}}, otherKey{{1, {1}}, {3, {2}}}, otherList{{1, {1}}, {2, {3}}};
    // All three functions share one signature, which lets a single loop run them through the same
    // cases.
    for (auto* equals : {&EqualityUtility::Equatable_ListValue_Equals<Map>,
                         &EqualityUtility::EquatableKey_DictionaryEquals<Map>,
                         &EqualityUtility::EquatableKey_EquatableValue_Equals<Map>}) {
        EXPECT_TRUE(equals(map, map));
        // Both maps hold two entries, so comparing sizes alone would not tell them apart.
        EXPECT_FALSE(equals(map, otherKey));
        EXPECT_FALSE(equals(map, otherList));
        EXPECT_FALSE(equals(map, {}));
    }
}

struct Shape {
    virtual ~Shape() = default;
    std::string Text;
};
struct Dot : Shape {
    Dot() { Text = "dot"; }
    Dot(int x, const std::string& colour) { Text = colour + std::to_string(x); }
};

TEST(ConstructorTest, MakesAnObjectFromUntypedArguments) {
    const auto make = Constructor<Shape>::Compile<Dot, int, std::string>();
    // The string is built explicitly, as a bare literal would be stored as a char pointer and fail
    // the cast. The third argument is surplus and is ignored.
    const std::vector<std::any> arguments{3, std::string("red"), 1.5};
    EXPECT_EQ(make(arguments)->Text, "red3");
    EXPECT_THROW(make(std::vector<std::any>{3, 4}), Engine::InvalidCastError);
    EXPECT_THROW(make(std::vector<std::any>{3}), Engine::IndexError);

    const auto makeDefault = Constructor<Shape>::CompileDefaultConstructor<Dot>();
    EXPECT_EQ(makeDefault({})->Text, "dot");
    // Unlike the compiled constructor above, the default one refuses surplus arguments.
    EXPECT_THROW(makeDefault(arguments), Engine::ArgumentError);
}

TEST(ArrayExtensionsTest, TheFirstDimensionVariesFastest) {
    std::vector<List> visited;
    const auto visit = [&](std::span<const int> position) {
        // A span owns nothing, so each position is copied to outlive the call.
        visited.emplace_back(position.begin(), position.end());
    };
    ArrayExtensions::ForEach(List{2, 3}, visit);
    EXPECT_EQ(visited, (std::vector<List>{{0, 0}, {1, 0}, {0, 1}, {1, 1}, {0, 2}, {1, 2}}));
    visited.clear();
    // One dimension of length 0 leaves no position at all, whatever the other lengths are.
    ArrayExtensions::ForEach(List{2, 0}, visit);
    EXPECT_TRUE(visited.empty());
}

}
}
