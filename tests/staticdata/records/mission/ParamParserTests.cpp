/*
 * These tests define which spellings a condition's parameters may have and which errors the others
 * raise. Each parameter pairs a kind with a text; the getters select entries by kind and convert
 * the text when asked. Single getters take the first match and fail without one, while the All
 * getters collect matches in order and may return an empty list.
 */
#include "staticdata/records/mission/ParamParser.h"

#include "engine/base/Errors.h"

#include <gmock/gmock.h>

namespace Common::Utility::ParamParser {
namespace {

using enum ConditionParamType;
using testing::ElementsAre;
using Types::TeamType;
using List = std::vector<StaticData::Mission::ConditionParam>;

TEST(ParamParserTest, ReadsValuesAsAuthorsWriteThem) {
    EXPECT_EQ(GetInt(List{{Count, " +42 "}}, Count), 42);
    // Floats accept thousands separators and exponents: 1,000.5 times ten is 10005. GetInt refuses
    // the comma.
    EXPECT_EQ(GetFloat(List{{Time, "1,000.5e1"}}, Time), 10005);
    EXPECT_TRUE(GetBool(List{{Enable, " TRUE"}}, Enable));
    // A team may be written as a name, a number or a list of names that is read as one value.
    for (const char* text : {"White", " White ", "1", "Black, White"})
        EXPECT_EQ(GetTeam(List{{Team, text}}), TeamType::White) << text;
    // A number without a named team is still accepted, so callers can receive a value outside the
    // enum.
    EXPECT_EQ(GetTeam(List{{Team, "7"}}), TeamType(7));
    // The brackets are optional, and a fourth number is ignored.
    for (const char* text : {"(1,2,3)", "1, 2, 3", "1,2,3,4"})
        EXPECT_EQ(GetVector3(List{{Position, text}}, Position), Logic::Vector3(1, 2, 3)) << text;
}

TEST(ParamParserTest, RefusesWhatIsNoSuchValue) {
    for (const char* text : {"", "4.0", "0x10", "1,000"})
        EXPECT_THROW(GetInt(List{{Count, text}}, Count), Engine::FormatError) << text;
    // This is one more than the largest 32-bit integer, which is reported apart from a malformed
    // number.
    EXPECT_THROW(GetInt(List{{Count, "2147483648"}}, Count), Engine::OverflowError);
    EXPECT_THROW(GetBool(List{{Enable, "1"}}, Enable), Engine::FormatError);
    // Team names are matched by case, and the empty part behind a trailing comma is an error.
    for (const char* text : {"", "white", "White,"})
        EXPECT_THROW(GetTeam(List{{Team, text}}), Engine::ArgumentError) << text;
    // An opened bracket must be closed, and three filled parts are required.
    for (const char* text : {"(1,2,3", "1,2", "1,,3"})
        EXPECT_THROW(GetVector3(List{{Position, text}}, Position), Engine::Error) << text;
}

TEST(ParamParserTest, PicksTheEntriesOfOneKind) {
    // The kinds are interleaved so that a getter that ignored the kind would meet a text it cannot
    // convert.
    const List params = {{Count, "3"},      {Position, "(0,1)"},  {Name, "Boss"}, {Count, "5"},
                         {Position, "2,3"}, {Additional, "boss"}, {Team, "Gray"}, {Team, "Black"}};
    EXPECT_EQ(GetInt(params, Count), 3);
    EXPECT_THAT(GetIntAll(params, Count), ElementsAre(3, 5));
    EXPECT_THAT(GetVector2All(params, Position), ElementsAre(Logic::Vector2(0, 1), Logic::Vector2(2, 3)));
    EXPECT_THAT(GetEnumAll<TeamType>(params, Team), ElementsAre(TeamType::Gray, TeamType::Black));
    EXPECT_TRUE(AdditionalExists(params, "boss"));
    EXPECT_FALSE(AdditionalExists(params, "Boss"));
    EXPECT_THAT(GetIntAll(params, Index), ElementsAre());
    EXPECT_THAT([&] { GetInt(params, Index); },
                testing::ThrowsMessage<Engine::Error>(testing::StrEq("Param not found, type : Index")));
}

}
}
