/*
 * Runs a whole arena and watches what it sets going around it: the camera, the skill bar, the
 * opening cheer and the AI seat. ArenaBuilder supplies the battle and Init starts it. After that,
 * input events, turn changes and waits drive the arena, and results are read from the camera, the
 * sent events, the playing effects and the log.
 */
#include "battle/ai/AbstractAI.h"
#include "battle/arena/ArenaEntity.h"
#include "battle/arena/turn/TurnOpening.h"
#include "engine/base/Clock.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/battle/support/PlayingEffect.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"

namespace {

using namespace Battle;
using Engine::Ref;
using Events::EventAttributeType;

using ArenaEntityTest = BattleTest;

TEST_F(ArenaEntityTest, TheCameraMakesRoomForAFarPullAndComesHomeWithTheShot) {
    LoadMap();
    const auto director = Presentation::CameraManager::Instance()->Director();
    const glm::vec3 home = director->Position();
    const Ref<ArenaEntity> arena = ArenaEntity::CreateArena();
    arena->Init(ArenaBuilder::Usual());
    Wait(2); // the glance at the summoners
    arena->ChangeShotActor(11);
    // The camera follows the pull over several frames, so the drag is repeated for 60 of them
    // before the height is read.
    for (int frame = 0; frame < 60; ++frame) {
        Events::Send(EventAttributeType::OnInputDrag, Events::OnInputDragParam({0, 0, 0}, {17, 0, 0}));
        Step();
    }
    EXPECT_GT(director->Position().y, home.y + 5);
    Events::Send(EventAttributeType::OnInputRelease, Events::OnInputReleaseParam(true));
    // The way back has to be over within 0.4 seconds of the release, to a hundredth of a unit.
    Wait(0.4);
    EXPECT_LT(glm::distance(director->Position(), home), 0.01f);
}

TEST_F(ArenaEntityTest, TheSummonersSkillHasNoPlaceOnTheBar) {
    HeardEvents<EventAttributeType::OnInitSkill> heard;
    std::vector<std::pair<int, int>> slots;
    // Has to be set before Init, because the slots are announced while the arena is being set up.
    heard.Look = [&](auto* record) {
        const auto& slot = dynamic_cast<Events::OnInitSkillParam&>(*record).Info;
        slots.emplace_back(slot.Id, slot.Index);
    };
    LoadMap(TeamType::White);
    ArenaEntity::CreateArena()->Init(ArenaBuilder::Usual()
                                         .Skill(TeamType::Black, 90005)
                                         .Skill(TeamType::White, 90100)
                                         .Skill(TeamType::White, 90001)
                                         .Skill(TeamType::White, 90002));
    // The player is White, so Black's 90005 is not announced. White's first skill, 90100, belongs
    // to the summoner and gets -1. The bar itself counts from 0 with the skills after it.
    EXPECT_EQ(slots, (std::vector<std::pair<int, int>>{{90100, -1}, {90001, 0}, {90002, 1}}));
}

TEST_F(ArenaEntityTest, WhoBeginsTheBattleCheers) {
    LoadMap();
    const Ref<ArenaEntity> arena = ArenaEntity::CreateArena();
    arena->Init(ArenaBuilder::Usual());
    Wait(2);
    // White opens and its summoner cheers. Black's following turn is the second of the battle and
    // brings no cheer.
    for (const auto& [team, shooter, cheers] : {std::tuple{White, 21, true}, {Black, 11, false}}) {
        arena->ApplyChangeTurn(team, Engine::Clock::UtcNow());
        arena->PlayTurnChange({.Team = team, .ShooterSerial = shooter});
        // Long enough for the effect to start and short enough to catch it playing. The longer
        // wait below lets it run out, so that it cannot be mistaken for a cheer of Black.
        Wait(0.25);
        EXPECT_EQ(bool(ParentOfPlaying("CheerEffect")), cheers);
        if (cheers)
            SavePicture("BattleFirstTurn");
        Wait(2);
    }
}

TEST_F(ArenaEntityTest, AnUnknownAILeavesTheSeatEmpty) {
    const CaughtLog log;
    const Ref<ArenaEntity> arena = ArenaEntity::CreateArena();
    arena->Init(ArenaBuilder::Usual());
    // A failed AddAI returns null and logs, and it does not block the seat: the correctly spelt
    // kind is accepted right after, for White.
    EXPECT_FALSE(arena->AddAI("dummyai"));
    EXPECT_TRUE(log.Has("AI create failed, Id : dummyai"));
    EXPECT_EQ(arena->AddAI("DummyAI")->Team(), TeamType::White);
}

}
