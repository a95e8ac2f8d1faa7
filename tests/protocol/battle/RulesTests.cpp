/*
 * Feeds battle messages, written as protobuf text, to the functions that read them and compares
 * the outcome with fixed values. The tests share no fixture and no state, so each builds its own
 * messages. Where a refusal shows in the log, a CaughtLog is made before the call. The last test
 * serialises its messages and decodes them again, because incomplete entries are dropped during
 * decoding.
 */
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ArenaSetUp.h"
#include "protocol/battle/AutoAction.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/HitPoints.h"
#include "protocol/battle/RequestSerials.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/ShotScript.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "protocol/battle/TurnChange.h"
#include "protocol/battle/Vector2.pb.h"
#include "tests/protocol/MakeFromText.h"
#include "tests/support/CaughtLog.h"

#include <gmock/gmock.h>

namespace Common::Protocol::Battle {
namespace {

// The wire's y becomes the scene's z at height 0. On the way back the height, here 9, is dropped.
TEST(ArenaPlaneTest, TheGroundIsTheScenesXAndZ) {
    EXPECT_EQ(ToScene(MakeFromText<Vector2>("x: 1 y: 2")), glm::vec3(1, 0, 2));
    EXPECT_TRUE(AreEqual(ToWire({1, 9, 2}), MakeFromText<Vector2>("x: 1 y: 2")));
}

// At frame 15 the windows 10-20 at 0.5 and 15-30 at 0 both hold, and the smaller factor wins. Both
// ends belong to a window, so 30 still gives 0 and 31 gives 1. The speed of 1.5 at frame 40 is
// held to 1. If owners were mixed, owner 4 would turn frame 9 into 0.1.
TEST(ShotScriptTest, TheStrongestSlowDownOfAnOwnerCounts) {
    const auto result = MakeFromText<ShotResult>(R"(
        freeze_infos { owner_serial: 3 start_frame: 10 end_frame: 20 speed: 0.5 }
        freeze_infos { owner_serial: 4 start_frame: 1 end_frame: 99 speed: 0.1 }
        freeze_infos { owner_serial: 3 start_frame: 15 end_frame: 30 speed: 0 }
        freeze_infos { owner_serial: 3 start_frame: 40 end_frame: 40 speed: 1.5 })");
    const auto windows = ByOwner(result.freeze_infos()).at(3);
    const std::pair<int, float> cases[] = {{9, 1},  {10, 0.5f}, {14, 0.5f}, {15, 0},
                                           {20, 0}, {30, 0},    {31, 1},    {40, 1}};
    for (const auto& [frame, factor] : cases)
        EXPECT_EQ(SlowDownFactor(windows, frame), factor) << frame;
}

// Entries of one owner may lie apart: serial 8 stands between the two of serial 3, which must keep
// the order they were sent in.
TEST(ShotScriptTest, EachMonsterGetsItsOwnMovementInOrder) {
    const auto result = MakeFromText<ShotResult>(R"(
        positions { owner_serial: 3 frame_count: 0 position { x: 1 y: 2 } direction { x: 1 } speed: 5 }
        positions { owner_serial: 8 frame_count: 9 }
        positions { owner_serial: 3 frame_count: 7 }
        move_extend_infos { owner_serial: 8 active_type: 2 frame_count: 4 damping: 0.5 })");
    const auto positions = ByOwner(result.positions());
    ASSERT_EQ(positions.size(), 2);
    ASSERT_EQ(positions.at(3).size(), 2);
    EXPECT_EQ(positions.at(3)[0].Position, Logic::Vector2(1, 2));
    EXPECT_EQ(positions.at(3)[0].Direction, Logic::Vector2(1, 0));
    EXPECT_EQ(positions.at(3)[0].Speed, 5);
    EXPECT_EQ(positions.at(3)[1].Frame, 7);

    const Simulation::MoveExtendInfo change = ByOwner(result.move_extend_infos()).at(8).front();
    EXPECT_EQ(change.Type, Types::MoveActiveType::ForceGo);
    EXPECT_EQ(change.Frame, 4);
    EXPECT_EQ(change.DampingSpeed, 0.5f);
}

// The low 32 bits are read as a signed number, so 0xFFFFFFFF gives -1 and not 4294967295.
TEST(ShotScriptTest, OnlyTheLowHalfOfAKeyNamesTheSkill) {
    EXPECT_EQ(SkillSerial((int64_t{1} << 32) + 7), 7);
    EXPECT_EQ(SkillSerial(int64_t{0xFFFFFFFF}), -1);
}

TEST(ShotScriptTest, EachSummonerHasItsOwnFaintTurn) {
    const auto result = MakeFromText<ShotResult>("team_white_faint_turn: 2 team_black_faint_turn: 1");
    EXPECT_EQ(FaintTurn(result, TeamType::Black), 1);
    EXPECT_EQ(FaintTurn(result, TeamType::White), 2);
}

// The type of a loose value says where it belongs. Entity type 1 gives the owner and the start
// frame. Entities of type 3 are targets, paired by order with the numbers of type 2, so the second
// hit goes to 22. Damage is cut to a whole number, 120.9 to 120. Type 4 entities and vectors join
// when frame and index agree, here 7 and -2.
TEST(AutoActionTest, PutsLooseValuesTogether) {
    const auto action = ReadAutoAction(MakeFromText<ShotResult::AutoActionResultInfo>(R"(
        entity_params { type: 3 serial: 21 }
        entity_params { type: 1 frame: 4 serial: 8 }
        entity_params { type: 3 serial: 22 }
        entity_params { type: 4 frame: 7 index: -2 serial: 21 }
        number_params { type: 2 frame: 5 index: 0 param: 120.9 }
        number_params { type: 2 frame: 9 index: 1 param: 80 }
        vector2_params { type: 4 frame: 7 index: -2 param { x: 3 y: 4 } }
        vector2_params { type: 4 frame: 3 param { x: 1 } })"));
    ASSERT_TRUE(action);
    EXPECT_EQ(action->OwnerSerial, 8);
    EXPECT_EQ(action->StartFrame, 4);

    ShotResult script;
    script.mutable_combo_action_damages()->Add(action->Hits.begin(), action->Hits.end());
    script.mutable_combo_action_extends()->Add(action->Events.begin(), action->Events.end());
    // The event of frame 3 was sent last but comes first, and has no target because no entity
    // shares its frame.
    EXPECT_EQ(ToText(script), ToText(MakeFromText<ShotResult>(R"(
        combo_action_damages { owner_serial: 8 frame_count: 5 index: 0 target_serial: 21 damage: 120 }
        combo_action_damages { owner_serial: 8 frame_count: 9 index: 1 target_serial: 22 damage: 80 }
        combo_action_extends { owner_serial: 8 frame_count: 3 position { x: 1 } }
        combo_action_extends { owner_serial: 8 frame_count: 7 index: -2 target_serial: 21
                               position { x: 3 y: 4 } })")));
}

// Even indexes get frame 9 and odd ones frame 8, so sorting has to move 20 events forward. Within
// a frame the indexes must keep rising, which an unstable sort can break in a list this long.
TEST(AutoActionTest, EventsOfOneFrameKeepTheirOrder) {
    std::string values = "entity_params { type: 1 serial: 8 }";
    for (int index = 0; index < 40; ++index)
        values += " entity_params { type: 4 frame: " + std::to_string(9 - index % 2) +
                  " index: " + std::to_string(index) + " }";
    const auto action = ReadAutoAction(MakeFromText<ShotResult::AutoActionResultInfo>(values));
    ASSERT_TRUE(action);
    ASSERT_EQ(action->Events.size(), 40);
    EXPECT_TRUE(std::ranges::is_sorted(
        action->Events, {}, [](const auto& event) { return std::pair(event.frame_count(), event.index()); }));
}

// The first message has no entity of type 1 and so no owner. The second has one, but two hits for
// a single target, the 2:1 in the log. Neither yields a partial action.
TEST(AutoActionTest, NeedsAnOwnerAndATargetForEachHit) {
    const CaughtLog log;
    EXPECT_FALSE(ReadAutoAction(MakeFromText<ShotResult::AutoActionResultInfo>(
        "number_params { type: 2 } entity_params { type: 3 serial: 21 }")));
    EXPECT_FALSE(ReadAutoAction(MakeFromText<ShotResult::AutoActionResultInfo>(
        "number_params [{ type: 2 }, { type: 2 }] entity_params [{ type: 1 serial: 8 }, { type: 3 serial: 21 "
        "}]")));
    EXPECT_TRUE(log.Has("ActivateFrame not found"));
    EXPECT_TRUE(log.Has("count mismatched. 2:1"));
}

// The 100 passed to AfterLoss is the most hit points allowed. A loss of 30 from 100+10 takes the
// shield's 10, then 20 hit points. A negative loss heals: 90+5 with -30 stops at 100 and leaves
// the shield alone.
TEST(HitPointsTest, AShieldTakesALossFirst) {
    // Subtracting the least int from 50 doesn't fit an int, yet the result has to stop at 100.
    constexpr int most = std::numeric_limits<int>::max(), least = std::numeric_limits<int>::min();
    struct {
        HitPoints Before;
        int Loss;
        HitPoints After;
    } const cases[] = {
        {{100, 10}, 30, {80, 0}},     {{100, 30}, 20, {100, 10}}, {{90, 5}, -30, {100, 5}},
        {{10, 0}, 25, {0, 0}},        {{0, 0}, -5, {5, 0}},       {{100, 10}, most, {0, 0}},
        {{50, 10}, least, {100, 10}},
    };
    for (const auto& [before, loss, after] : cases) {
        const HitPoints left = AfterLoss(before, loss, 100);
        EXPECT_EQ(left, after) << before.Hp << "+" << before.Shield << " lose " << loss << ", left "
                               << left.Hp << "+" << left.Shield;
    }
}

// Next tells the coming serial without using it up; Take uses it. Two takes therefore lead from 1
// to 3.
TEST(RequestSerialsTest, OneCountForShotsAndStages) {
    RequestSerials serials;
    EXPECT_EQ(serials.Next(), 1); // a shot
    serials.Take();
    serials.Take(); // the reset of a stage
    EXPECT_EQ(serials.Next(), 3);
    serials.Restart();
    EXPECT_EQ(serials.Next(), 1);

    // The answer's type names the request and its serial is passed on. Ping has a serial too, but
    // answers no request.
    const auto answered = FindAnsweredRequest(*MakeFromText("CompleteMission", "serial: 4"));
    ASSERT_TRUE(answered);
    EXPECT_EQ(answered->Name, "EndSingleArena");
    EXPECT_EQ(answered->Serial, 4);
    EXPECT_FALSE(FindAnsweredRequest(*MakeFromText("Ping", "serial: 4")));
}

// Entries of reason 6 count: White gets 2 + 3 = 5, and the 50 of reason 2 stays out.
TEST(TurnChangeTest, OnlyTheSideOnTurnGetsTheBonusOfItsMonsters) {
    auto turn = MakeFromText<BeginNextTurn>(R"(
        current_turn_team: White
        black_team_mp_delta { reason: 6 delta: 100 }
        white_team_mp_delta [{ reason: 6 delta: 2 }, { reason: 2 delta: 50 }, { reason: 6 delta: 3 }]
        shot_remain_turn { black_team [{ serial: 7 turn: 2 }, { serial: 9 }] })");
    EXPECT_EQ(AliveMonsterBonus(turn), 5);
    turn.set_current_turn_team(TeamType::Black);
    EXPECT_EQ(AliveMonsterBonus(turn), 100);
    EXPECT_EQ(TurnsBySerial(turn.shot_remain_turn().black_team()), (std::map<int, int>{{7, 2}, {9, 0}}));
}

// An empty text means nothing is missing. Four walls are enough and three are not; five with a gap
// in the second are refused as well.
TEST(ArenaSetUpTest, NeedsBothSidesAndTheOutline) {
    const std::string wall = "walls { position {} half_extents {} } ";
    const std::string sides = "team_black {} team_white {} ";
    const std::pair<std::string, std::string> cases[] = {
        {sides + wall + wall + wall + wall, ""},
        {"team_black {} " + wall + wall + wall + wall, "the white side"},
        {"team_white {} " + wall + wall + wall + wall, "the black side"},
        {sides + wall + wall + wall, "outline walls"},
        {sides + wall + "walls { half_extents {} }" + wall + wall, "the place of an outline wall"},
    };
    for (const auto& [fields, missing] : cases)
        EXPECT_EQ(FindMissing(MakeFromText<ArenaInfo>(fields)), missing) << fields;
}

TEST(ArenaSetUpTest, ADecksLevelLeavesTheSummonerOut) {
    EXPECT_EQ(DeckLevel(MakeFromText<ArenaInfo::TeamContext>(
                  "summoner { level: 50 } monsters [{ level: 3 }, { level: 4 }] skills { level: 5 }")),
              12);
}

// What arrives, and what is left of it for the game.
TEST(IncompleteEntriesTest, AreLeftOutWhenAMessageIsDecoded) {
    // An entry without its required position or param is dropped, and so is one whose position is
    // nan, infinite or as large as 3e38, though that is finite. What holds the entry stays:
    // skip_turn_result is left empty, and the map keeps key 1. The outline is the first four
    // walls, so the fifth is the first that can go.
    struct {
        const char* Name;
        const char* Sent;
        const char* Read;
    } const cases[] = {
        {"SnappingResult", "team_black [{ monster_uid: 1 }, { monster_uid: 2 position {} }]",
         "team_black { monster_uid: 2 position {} }"},
        {"SnappingResult", "team_white { monster_uid: 3 position { x: 3e38 } }", ""},
        {"ShotResult", "positions [{ position { x: nan } }, { position { x: 1 } }, { position { y: -inf } }]",
         "positions { position { x: 1 } }"},
        {"ShotResult",
         "skill_results { key: 1 value { skill_result_infos [{ position {} }, { param {} }, { param {} "
         "position {} }] } }",
         "skill_results { key: 1 value { skill_result_infos { param {} position {} } } }"},
        {"BeginNextTurn", "skip_turn_result { monster_sync_infos { serial: 1 } }", "skip_turn_result {}"},
        {"BeginNextTurn", "turn_skipped: true", "turn_skipped: true"},
        {"ActiveInstanceSkillResult", "results [{ param {} }, { target_serial: 3 }]", "results { param {} }"},
        {"ResetSingleArenaResult",
         "sync_infos [{ mana: 3 }, { base_sync_info { position {} } }] added_walls { position {} }",
         "sync_infos { base_sync_info { position {} } }"},
        // The outline keeps its places in the list, whatever is wrong with it.
        {"ArenaInfo", "walls [{}, {}, {}, {}, { serial: 5 }, { serial: 6 position {} half_extents {} }]",
         "walls [{}, {}, {}, {}, { serial: 6 position {} half_extents {} }]"},
        {"ArenaInfo", "team_white { summoner {} monsters [{ id: 1 }, { id: 2 position {} }] }",
         "team_white { monsters { id: 2 position {} } }"},
        {"ArenaInfo", "team_black { summoner { position {} } }", "team_black { summoner { position {} } }"},
    };
    for (const auto& [name, sent, read] : cases) {
        const auto message = MakeMessage(name);
        Decode(*message, MakeFromText(name, sent)->SerializeAsString());
        EXPECT_TRUE(AreEqual(*message, *MakeFromText(name, read))) << name << " " << sent << "\n"
                                                                   << ToText(*message);
    }
}

}
}
