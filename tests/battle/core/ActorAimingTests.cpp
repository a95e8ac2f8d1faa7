/*
 * Checks aiming from both ends: the arrow shown for an opponent's pull, and the hints for a player
 * who presses the monster instead of the ground beside it. The fixture replaces the input
 * controllers with a recorder, so the tests see the points that an Actor passes on. The opponent's
 * points arrive through SyncOthersArrow and are spread over frames, while the player's own go in
 * through Press, Drag and Release.
 */
#include "battle/core/actors/IInputController.h"
#include "battle/core/controllers/DontDragMonsterController.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/CoroutineManager.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;
using Common::Types::SyncArrowState;

class ActorAimingTest : public CoreTest {
protected:
    // Notes the x of drags and of the release and accepts both by returning true. The tests move
    // along x only, so one number is enough.
    struct Arrow : IInputController {
        void Init() override {}
        void Enable() override {}
        void Disable() override {}
        void Shot() override {}
        void SetShotDraggablePosition(glm::vec3) override {}
        void SetGuideLinePosition(glm::vec3, bool, bool) override {}
        void Press(glm::vec3) override {}
        bool Drag(glm::vec3 point) override { return Dragged.push_back(point.x), true; }
        bool Release(glm::vec3 point, glm::vec3&, float&, glm::vec3&) override {
            return ReleasedAt = point.x, true;
        }
        bool HasGripAt(glm::vec3) const override { return false; }
        std::optional<glm::vec3> PullStart() const override { return std::nullopt; }
        bool HasProcessDuty() const override { return true; }

        std::vector<float> Dragged;
        float ReleasedAt = 0;
    };

    ActorAimingTest() {
        BuildArena(ArenaBuilder::Usual(),
                   {.InputController = [](Actor&, ActorContainer&) { return std::make_unique<Arrow>(); }});
    }
};

TEST_F(ActorAimingTest, TheOpponentsArrowGlidesFromPointToPointUntilTheRelease) {
    Actor& enemy = ActorOf(21);
    const auto& arrow = static_cast<Arrow&>(*enemy.InputController());
    HeardEvents<Event::OnActiveMonsterPress, Event::OnHideShotDragUI> heard;
    enemy.SyncOthersArrow(SyncArrowState::Press, {2, 0, 0});
    Step();
    enemy.SyncOthersArrow(SyncArrowState::Drag, {8, 0, 0});
    Wait(0.5);
    // The first point lies between the press at 2 and the middle of the way to 8, so the arrow
    // glides there and does not jump.
    EXPECT_GT(arrow.Dragged.front(), 2);
    EXPECT_LT(arrow.Dragged.front(), 5);
    EXPECT_EQ(arrow.Dragged.back(), 8);

    enemy.SyncOthersArrow(SyncArrowState::Drag, {20, 0, 0});
    // The release comes before the glide from 8 to 20 has had a frame. It must cut the glide
    // short, so no point reaches the middle at 14, and the release is passed on at 21.
    enemy.SyncOthersArrow(SyncArrowState::Release, {21, 0, 0});
    Wait(0.5);
    EXPECT_LT(arrow.Dragged.back(), 14);
    EXPECT_EQ(arrow.ReleasedAt, 21);
    // These events belong to the player's own aiming, and an opponent's arrow must not set them
    // off.
    EXPECT_THAT(heard.Take(), IsEmpty());

    enemy.SyncOthersArrow(SyncArrowState::Drag, {30, 0, 0});
    Foundation::CoroutineManager::ManuallyUpdate = true; // a recovery has begun
    // With the coroutines updated by hand the release must still stop the glide, so that no later
    // point comes near 30.
    enemy.SyncOthersArrow(SyncArrowState::Release, {31, 0, 0});
    Wait(0.5);
    EXPECT_LT(arrow.Dragged.back(), 25);
    Foundation::CoroutineManager::Release();
}

TEST_F(ActorAimingTest, WhoPressesTheMonsterItselfGetsHintsUntilTheyDragBesideIt) {
    Actor& monster = ActorOf(11);
    BeginTurn(11);
    HeardEvents<Event::OnActiveMonsterPress, Event::OnShowShotDragUI, Event::OnHideShotDragUI> heard;
    // One unit from the centre still counts as pressing the monster itself, which brings up the
    // hint.
    monster.Press(monster.Position() + glm::vec3(1, 0, 0));
    monster.Drag({0, 0, 0});
    monster.Release(false);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnActiveMonsterPress, Event::OnShowShotDragUI));

    const int turns = Tables().DirectingInfo()->DontPressMonsterAlarmTurn;
    DontDragMonsterController::OnChangeTurn(TeamType::White, &ActorOf(21));
    // White's turn does not use up an alarm turn, Black's does. The hint returns if any remain,
    // hence one event when the table has more than one turn and none otherwise.
    DontDragMonsterController::OnChangeTurn(TeamType::Black, &monster);
    EXPECT_EQ(DontDragMonsterController::RemainAlarmTurn(), turns - 1);
    EXPECT_THAT(heard.Take(), SizeIs(turns > 1));

    // The monster stands far from here, so this pull is done as intended: the hint goes and the
    // remaining turns drop to 0 at once.
    monster.Press({5, 0, 5});
    monster.Drag({0, 0, 0});
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnHideShotDragUI));
    EXPECT_EQ(DontDragMonsterController::RemainAlarmTurn(), 0);
}
