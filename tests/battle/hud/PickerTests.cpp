/*
 * Plays the choice of monsters to summon and of the spots to put them on. Offer opens it with
 * three cards and four spots, a placement is a press on a card and then on a spot, and
 * ExpectChoice checks that exactly one answer was sent and that both boxes have closed.
 */
#include "foundation/events/battle/StageEvents.h"
#include "tests/battle/hud/HudTest.h"
#include "tests/support/CaughtLog.h"

using namespace Events;

namespace {

class Picker : public HudTest {
protected:
    using Pairs = std::vector<std::pair<int, int>>;

    Picker() { Enter(); }
    static void Offer(int count, Pairs fixed = {}, Pairs guided = {}) {
        Send(Event::OnStartSelectSummonMonster,
             OnStartSelectSummonMonsterParam(count, {908, 910, 911}, {1, 2, 3},
                                             {{-12, 0}, {-4, 0}, {4, 0}, {12, 0}}, std::move(fixed),
                                             std::move(guided)));
        Step();
    }
    static void Card(int index) { PressAt(PlaceOf("Cards/" + std::to_string(index))); }
    static void Spot(int index) { PressAt(PlaceOf("SelectSummonPositionIconBase/" + std::to_string(index))); }
    void ExpectChoice(const std::vector<int>& cards, const std::vector<int>& spots) const {
        // Stops here if there was no answer, since the lines below read the last one.
        ASSERT_EQ(Choices.All.size(), 1u);
        EXPECT_EQ(Choices.Last().MonsterIdIndexes, cards);
        EXPECT_EQ(Choices.Last().PositionIndexes, spots);
        EXPECT_FALSE(IsShown("SelectSummonMonsterBox"));
        EXPECT_FALSE(IsShown("SelectSummonPositionIconBase"));
    }

    HeardRecords<Event::OnEndSelectSummonMonster, OnEndSelectSummonMonsterParam> Choices;
};

TEST_F(Picker, PlacementsCanBeReplacedAndUndoneUntilThereAreEnough) {
    Offer(2);
    Card(1), Spot(0), Spot(0); // undone
    // Card 1 goes to spot 3 and card 0 takes that spot from it, so one placement stands. Card 2 on
    // spot 1 is the second and ends the choice.
    Card(1), Spot(3);
    Card(0), Spot(3); // replaced
    Card(2), Spot(1);
    ExpectChoice({0, 2}, {3, 1});
}

TEST_F(Picker, AGuidedOrderAllowsNothingElse) {
    Offer(2, {}, {{1, 0}, {0, 2}});
    Card(0), Spot(0);
    // Spot 3 is refused but card 1 stays picked, so spot 0 completes the first pair. The same
    // holds for card 0 in the next line.
    Card(1), Spot(3), Spot(0);
    Card(2), Card(0), Spot(0), Spot(2);
    ExpectChoice({1, 0}, {0, 2});
}

TEST_F(Picker, AResultEndsTheChoice) {
    Offer(2);
    ASSERT_TRUE(IsShown("SelectSummonMonsterBox"));
    EndBattle();
    EXPECT_FALSE(IsShown("SelectSummonMonsterBox"));
    EXPECT_FALSE(IsShown("SelectSummonPositionIconBase"));
}

TEST_F(Picker, EnoughFixedPlacementsEndItAtOnceAndBadOnesAreSkipped) {
    const CaughtLog log;
    // Card 7 and spot -1 do not exist, so those pairs are skipped. Card 2 on spot 1 then meets the
    // count of 1, and neither the last pair nor the guided one is used.
    Offer(1, {{7, 0}, {0, -1}, {2, 1}, {0, 0}}, {{9, 9}});
    ExpectChoice({2}, {1});
    EXPECT_TRUE(log.Has("no card 7"));
}

}
