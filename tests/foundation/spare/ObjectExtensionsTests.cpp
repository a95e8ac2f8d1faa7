/*
 * Checks that Copy makes an independent graph of records and that Replace gives an existing record
 * new contents while it keeps its address. The record types are described to reflection first, and
 * the tests pass them as pointers to the base Card. Shared and circular pointers are the hard
 * part: what was one object in the source must be one object in the result.
 */
#include "foundation/spare/ObjectExtensions.h"

#include <gtest/gtest.h>

namespace Example {

enum class Element { Fire = 1, Water = 2 };

struct Spot {
    float X = 0;
};
struct Effect {
    std::string Path;
};
struct Card {
    virtual ~Card() = default;
    int Id = 0;
    Element Kind = Element::Fire;
    std::vector<std::shared_ptr<Effect>> Effects;
    std::shared_ptr<Effect> Main;
};
struct MonsterCard : Card {
    Spot Place;
    std::vector<int> Levels;
    std::shared_ptr<Card> Next;
    // It is absent from the description below, yet Copy and Replace are expected to carry it over.
    int HitCount = 0; // worked out after loading
};
struct SkillCard : Card {};

}

DESCRIBE_ENUM(Example::Element, (Fire, Water))
DESCRIBE_RECORD(Example::Spot, (), (X))
DESCRIBE_RECORD(Example::Effect, (), (Path))
DESCRIBE_RECORD(Example::Card, (), (Id, Kind, Effects, Main),
                SubKinds<Example::MonsterCard, Example::SkillCard>())
DESCRIBE_RECORD(Example::MonsterCard, (Example::Card), (Place, Levels, Next))
DESCRIBE_RECORD(Example::SkillCard, (Example::Card), ())

namespace Common::Utility {
namespace {

using namespace Example;

// Every value follows from the id, so 3 gives "effect 3", the levels 3 and 4 and a hit count of
// 30. The same effect stands in Main and at both ends of Effects, with a null between them, to
// test shared and empty pointers at once.
std::shared_ptr<MonsterCard> MakeCard(int id) {
    auto card = std::make_shared<MonsterCard>();
    card->Id = id;
    card->Main = std::make_shared<Effect>("effect " + std::to_string(id));
    card->Effects = {card->Main, nullptr, card->Main};
    card->Levels = {id, id + 1};
    card->Place.X = 2.5f;
    card->HitCount = id * 10;
    return card;
}

TEST(ObjectExtensionsTest, ACopySharesNothingWithItsSource) {
    const std::shared_ptr<Card> source = MakeCard(3);
    const auto copy = std::dynamic_pointer_cast<MonsterCard>(ObjectExtensions::Copy(source));
    ASSERT_NE(copy, nullptr);
    EXPECT_NE(copy, source);
    EXPECT_EQ(copy->Id, 3);
    EXPECT_EQ(copy->HitCount, 30);
    EXPECT_NE(copy->Main, source->Main);
    EXPECT_EQ(copy->Main->Path, "effect 3");
    ASSERT_EQ(copy->Effects.size(), 3u);
    // The shared effect is copied once, so the copied list and Main must still point to the same
    // object.
    EXPECT_EQ(copy->Effects[0], copy->Main);
    EXPECT_EQ(copy->Effects[1], nullptr);
    EXPECT_EQ(copy->Effects[2], copy->Main);
    EXPECT_EQ(ObjectExtensions::Copy(std::shared_ptr<Card>()), nullptr);
}

TEST(ObjectExtensionsTest, AHeldRecordShowsTheNewValuesAndWhatWasTakenFromItTheOld) {
    const auto held = MakeCard(1);
    held->Next = MakeCard(7);
    const std::shared_ptr<Effect> oldEffect = held->Main;
    const auto fresh = MakeCard(2);
    // The record names itself, so a walk that did not remember visited objects would never end.
    fresh->Next = fresh;

    // The new contents come first and the record to be overwritten second.
    ObjectExtensions::Replace<Card>(fresh, held);
    EXPECT_EQ(held->Id, 2);
    EXPECT_EQ(held->Levels, (std::vector{2, 3}));
    EXPECT_EQ(held->Place.X, 2.5f);
    EXPECT_EQ(held->HitCount, 20);
    EXPECT_EQ(held->Main->Path, "effect 2");
    EXPECT_NE(held->Main, fresh->Main);
    EXPECT_EQ(held->Effects[0], held->Main);
    EXPECT_EQ(held->Next, held) << "a record that names itself names the held one afterwards";
    // The effect taken out earlier keeps its text, so the new one has to be put in its place and
    // not written over it.
    EXPECT_EQ(oldEffect->Path, "effect 1");
    EXPECT_EQ(fresh->Next, fresh);

    // A null source leaves the held record as it was.
    ObjectExtensions::Replace<Card>(nullptr, held);
    EXPECT_EQ(held->Id, 2);
    // Each card owns itself through Next, and without these two lines neither would be freed.
    held->Next = nullptr;
    fresh->Next = nullptr;
}

TEST(ObjectExtensionsTest, ARecordOfAnotherClassReplacesNothing) {
    const std::shared_ptr<Card> held = MakeCard(1);
    const auto skill = std::make_shared<SkillCard>();
    skill->Id = 5;
    EXPECT_THROW(ObjectExtensions::Replace<Card>(skill, held), Engine::ArgumentError);
    // The refusal must come before anything is written, so the old id is still there.
    EXPECT_EQ(held->Id, 1);
}

}
}
