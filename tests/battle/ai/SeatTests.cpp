/*
 * Covers the seat that holds an AI: creating the AI by its kind, starting it on a turn change and
 * passing its inputs on to the handlers. A test opens the seat, changes turns and reads what the
 * handlers heard, including when the turn or the seat goes away during a drag.
 */
#include "battle/core/world/Tables.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/battle/ai/AITest.h"

namespace {

using namespace Battle;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

using SeatTest = AITest;

TEST_F(SeatTest, EveryShippedMissionNamesAKindThatExists) {
    Open("DummyAI");
    int named = 0;
    for (const auto& mission : Tables().MissionInfos().GetList()) {
        const auto* stage = dynamic_cast<const Common::StaticData::Mission::ArenaMissionInfo*>(&*mission);
        if (stage == nullptr || stage->AIId.empty())
            continue;
        // Counted so that the test cannot pass on tables in which no arena mission names an AI.
        ++named;
        EXPECT_TRUE(Seat->Create(stage->AIId)) << stage->AIId << " of mission " << stage->Id;
    }
    EXPECT_GT(named, 0);
}

TEST_F(SeatTest, AnUnknownKindLeavesTheSeatEmpty) {
    // Kinds are matched with their case: ShotToTeamAI exists, this spelling does not.
    Open("shottoteamai");
    EXPECT_TRUE(Log.Has("AI create failed, Id : shottoteamai"));
    EXPECT_FALSE(Seat->Active());
    PlayAITurn(Own(910, {0, 9}));
    EXPECT_THAT(Heard.Inputs, IsEmpty());
}

TEST_F(SeatTest, ItPlaysOnlyWhenThereIsAShotToPlay) {
    Open("ShotToLowHpAI");
    const auto monster = Own(910, {0, 9});
    // Three things keep the AI still in turn: a turn of the other side, a monster that is not
    // shotable, and a dead summoner of the opponent.
    Seat->OnChangeTurn(Black, false);
    Wait(3);
    EXPECT_THAT(Heard.Inputs, IsEmpty());

    monster->SetShotable(false);
    PlayAITurn(monster);
    EXPECT_THAT(Heard.Inputs, IsEmpty());

    monster->SetShotable(true);
    PlayAITurn(monster);
    EXPECT_THAT(Heard.Shots, SizeIs(1));

    SetHp(Summoner(Black), 0);
    PlayAITurn(monster);
    EXPECT_THAT(Heard.Inputs, IsEmpty());
}

TEST_F(SeatTest, EveryHandlerHearsEverything) {
    Open("Tutorial6BossAI");
    HeardInputs second;
    second.Actors = &Actors();
    Seat->AddHandler(&second);
    PlayAITurn(Own(910, {0, 9}));
    // Monster 11 already has the turn, and selecting it adds no input to either list.
    Seat->OnSelectActor(11);
    EXPECT_THAT(second.Inputs, ElementsAre("skill 90012 on 0", "press 11", "release 11", "shot 11"));
    EXPECT_EQ(second.Inputs, Heard.Inputs);
    EXPECT_EQ(Seat->UseSkillId(), 90012);
}

TEST_F(SeatTest, ADragEndsWithTheBattle) {
    Open("ShotToLowHpAI");
    BeginAITurn(Own(910, {0, 9}));
    Wait(0.3);
    Seat->Release();
    Seat.reset();
    // The test's own AI reference outlives the seat. Even a DoShot now must add nothing after the
    // press and log no error.
    AI->DoShot();
    Wait(3);
    EXPECT_THAT(Heard.Inputs, ElementsAre("press 11"));
    EXPECT_FALSE(Log.Has("[error]")) << Log.Text();
}

TEST_F(SeatTest, ADragNeverFlingsThePlayersMonster) {
    Open("ShotToLowHpAI");
    const auto monster = Own(910, {0, 9});
    BeginAITurn(monster);
    Wait(0.3);
    // The turn changes hands 0.3 seconds into the drag. Were the drag to go on, it would release
    // Black's monster, so it is dropped, and the next own turn shoots normally.
    Actors().SetCurrentTurnActor(Stand(910, Black, {0, -9}));
    Seat->OnChangeTurn(Black, false);
    Wait(3);
    EXPECT_THAT(Heard.Shots, IsEmpty());
    PlayAITurn(monster);
    EXPECT_THAT(Heard.Shots, SizeIs(1));
}

}
