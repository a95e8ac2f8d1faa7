/*
 * Checks how described records are read from and written to JSON and MessagePack. The example
 * records carry defaults on purpose, so a test can tell a field that was read from one that was
 * left alone or added to. DESCRIBE_RECORD lists the fields that the readers and writers go by.
 * Reading is lenient about names and forms of values but throws on what does not fit.
 */
#include "foundation/shared/JsonText.h"
#include "foundation/shared/Types.h"

#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"
#include "engine/reflect/Describe.h"

#include <gtest/gtest.h>

#include <cmath>

namespace JsonExample {

using Common::Types::MonsterGrade;

struct Push {
    float Speed = 2;
    int Weight = 7;
};
// Abstract, so a reader cannot create one from the declared type alone; the text has to name a
// kind with "@type".
struct Composition {
    virtual ~Composition() = default;
    virtual int Worth() const = 0;
};
struct Money : Composition {
    int Gold = 0;
    int Worth() const override { return Gold; }
};
// The two names differ only in case, which makes a lookup that ignores case ambiguous.
struct Twins {
    int Id = 0;
    int id = 0;
};
struct Body {
    int Id = 3;
    MonsterGrade Grade = MonsterGrade::Unknown;
    std::string Name = "none";
    std::vector<int> Cards = {1};
    // Differs from Push's own defaults of 2 and 7, so a weight of 9 after reading proves that this
    // very record was filled.
    std::shared_ptr<Push> Pushed = std::make_shared<Push>(Push{5, 9});
    std::shared_ptr<Composition> Pays;
    std::map<int, std::vector<Push>> ByLevel;
    Engine::DateTime Start;
    uint64_t Owner = 0;
    float Rate = 0;
    int Hidden = 1;
};

}

// The last parentheses name the fields, in the order in which JSON writes them. SubKinds makes
// Money available to "@type", and JsonIgnored keeps Hidden out of JSON.
DESCRIBE_RECORD(JsonExample::Push, (), (Speed, Weight))
DESCRIBE_RECORD(JsonExample::Composition, (), (), SubKinds<JsonExample::Money>())
DESCRIBE_RECORD(JsonExample::Money, (JsonExample::Composition), (Gold))
DESCRIBE_RECORD(JsonExample::Twins, (), (Id, id))
DESCRIBE_RECORD(JsonExample::Body, (),
                (Id, Grade, Name, Cards, Pushed, Pays, ByLevel, Start, Owner, Rate, Hidden),
                JsonIgnored("Hidden"))

namespace Common::Utility {
namespace {

using namespace JsonExample;

TEST(JsonTextTest, ReadsWhatATextNamesAndKeepsTheRest) {
    const auto body = FromJson<Body>(R"({
        "id": 12, "GRADE": "epic", "cards": [4, 5], "unknown": {"id": 1},
        "Pushed": {"Speed": 2.5}, "Pays": {"@type": "Money", "Gold": 30},
        "ByLevel": {"2": [{"Weight": 1}, {}]},
        "Start": "2020-01-01T09:30:00+09:00", "Owner": 18446744073709551615, "Rate": "NaN", "Hidden": 5 /* */ })");
    EXPECT_EQ(body.Id, 12);
    EXPECT_EQ(body.Grade, MonsterGrade::Epic);
    EXPECT_EQ(body.Name, "none");
    // Elements that are read go after those the constructor put in: 1 stays and 4 and 5 follow.
    EXPECT_EQ(body.Cards, (std::vector<int>{1, 4, 5}));
    EXPECT_EQ(body.Pushed->Speed, 2.5f);
    EXPECT_EQ(body.Pushed->Weight, 9) << "the constructor's own record is filled, not replaced";
    ASSERT_NE(body.Pays, nullptr);
    EXPECT_EQ(body.Pays->Worth(), 30);
    ASSERT_EQ(body.ByLevel.at(2).size(), 2u);
    EXPECT_EQ(body.ByLevel.at(2)[0].Weight, 1);
    // 09:30 at an offset of nine hours is 00:30 in UTC, the form in which times are written.
    EXPECT_EQ(body.Start.ToIsoText(), "2020-01-01T00:30:00Z");
    EXPECT_EQ(body.Owner, UINT64_MAX);
    EXPECT_TRUE(std::isnan(body.Rate));
    EXPECT_EQ(body.Hidden, 1);
}

TEST(JsonTextTest, TheExactNameComesFirst) {
    const auto twins = FromJson<Twins>(R"({"id": 1})");
    EXPECT_EQ(twins.id, 1);
    // Id is declared first and would match if case were ignored from the start.
    EXPECT_EQ(twins.Id, 0);
}

TEST(JsonTextTest, TakesAValueInEveryFormThatFits) {
    struct {
        const char* Text;
        int Id;
    } const cases[] = {
        {R"({"id": 1})", 1}, {R"({"Id": 2})", 2}, {R"({"Id": "8"})", 8}, {R"({"Id": 4.0})", 4}};
    for (const auto& [text, id] : cases)
        EXPECT_EQ(FromJson<Body>(text).Id, id) << text;
    // An unknown kind leaves the pointer null and is no error.
    EXPECT_EQ(FromJson<Body>(R"({"Pays": {"@type": "Debt"}})").Pays, nullptr);
    // A null element is dropped from the list, so level 1 exists without records.
    EXPECT_TRUE(FromJson<Body>(R"({"ByLevel": {"1": [null], "2": null}})").ByLevel.at(1).empty());
}

TEST(JsonTextTest, RefusesWhatDoesNotFitAndNamesTheField) {
    // 1.5 is no whole number, whereas 4.0 passes above. 2021 has no 29 February, and 1e999 counts
    // as a wrong format here, not as an overflow.
    for (const char* text :
         {"", "null", "[]", "{\"Id\": 1.5}", "{\"Id\": {}}", "{\"Cards\": 1}", "{\"Start\": \"soon\"}",
          "{\"Start\": \"2021-02-29\"}", "{\"Grade\": \"Pink\"}", "{\"Id\": 1", "{\"Rate\": 1e999}"})
        EXPECT_THROW(FromJson<Body>(text), Engine::FormatError) << text;
    // Whole numbers outside the field's range: 3000000000 is above the int limit of 2147483647,
    // and an unsigned field takes no -1.
    for (const char* text : {"{\"Id\": 3000000000}", "{\"Id\": 18446744073709551615}", "{\"Owner\": -1}"})
        EXPECT_THROW(FromJson<Body>(text), Engine::OverflowError) << text;
    try {
        FromJson<Body>(R"({"ByLevel": {"1": [{"Speed": "fast"}]}})");
        ADD_FAILURE();
    } catch (const Engine::FormatError& error) {
        // The message names the innermost record and its field, not the path from Body down to it.
        EXPECT_EQ(std::string(error.what()), "JsonExample.Push.Speed: \"fast\" is not a number");
    }
}

TEST(JsonTextTest, WritesCompactlyInTheOrderOfDeclaration) {
    Body body;
    body.Grade = MonsterGrade::Rare;
    body.Name = "a \"b\"\n한";
    body.Pays = std::make_shared<Money>();
    body.ByLevel[2] = {{0.1f, 1}};
    // The grade is written as its number, although names can be read. 0.1f appears as 0.1 without
    // the digits of its binary value, Hidden is left out and "@type" appears only where the kind
    // differs from the declared one.
    EXPECT_EQ(ToJson(body),
              R"({"Id":3,"Grade":1,"Name":"a \"b\"\n한","Cards":[1],"Pushed":{"Speed":5,"Weight":9},)"
              R"("Pays":{"@type":"Money","Gold":0},"ByLevel":{"2":[{"Speed":0.1,"Weight":1}]},)"
              R"("Start":"0001-01-01T00:00:00Z","Owner":0,"Rate":0})");
}

TEST(JsonTextTest, MessagePackKeepsKindsAndIgnoredFields) {
    auto body = std::make_shared<Body>();
    body->Hidden = 6;
    body->Cards = {1, 2};
    body->Pays = std::make_shared<Money>();
    const std::string bytes = WriteMessagePack({{body, &Engine::TypeOf<Body>()}});
    const std::vector<SomeRecord> read = ReadMessagePack(bytes, Engine::TypeOf<Body>());
    ASSERT_EQ(read.size(), 1u);
    const std::shared_ptr<Body> copy = read[0].As<Body>();
    EXPECT_EQ(copy->Hidden, 6);
    // Lists are replaced here and not added to; otherwise the default 1 would come first and give
    // 1, 1, 2.
    EXPECT_EQ(copy->Cards, body->Cards);
    EXPECT_NE(copy->Pays, nullptr);
    // Bytes that break off in the middle must throw and not give a half-filled record.
    EXPECT_THROW(ReadMessagePack(bytes.substr(0, 9), Engine::TypeOf<Body>()), Engine::FormatError);
}

}
}
