/*
 * Tests the rules of a match without server or sockets. Messages are handed to Handle as if they
 * came from Black's client, always at time 0, so no time limit plays a part. What comes of them is
 * read from the board, from the list of players and from the log of a seat.
 */
#include "practice/game/match/Match.h"
#include "protocol/battle/ArenaReady.pb.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/frames/FrameReader.h"
#include "tests/practice/support/Boards.h"
#include "tests/practice/support/ClientFaultWatch.h"
#include "tests/practice/support/FixedLobby.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

namespace Practice::Game {
namespace {

using Common::Types::ArenaMatchType;

class MatchRulesTest : public testing::Test {
protected:
    static constexpr int roomId = 3;

    MatchRulesTest() { LoadGameData(); }

    Match Begin(const Pairing& pairing) { return {_lobby, pairing, roomId, {}, 0}; }
    // In its first turn.
    Match BeginStage() {
        // The opponent is made up and has no client, so Black's ArenaReady alone brings on the
        // first turn.
        Match stage = Begin({.MatchType = ArenaMatchType::Mission,
                             .MissionId = 5,
                             .Players = {StartingPlayer(1), Player{.IsMadeUp = true}}});
        Wire::ArenaReady ready;
        ready.set_room_id(roomId);
        stage.Handle(Black, ready, 0);
        return stage;
    }

    // Whose shot it is, as the clients are told.
    static int64_t ShooterOfNextTurn(Match& match) {
        // The shot is made for whichever unit is on turn, but always comes through Black's seat,
        // also when the other side shoots.
        Wire::ShotInfo shot = ShotOf(*match.State().Find(match.State().Shooter), {1, 3});
        match.Handle(Black, shot, 0);
        // Has to be read before the turn is finished, as the result is looked for at the very end
        // of the log.
        const SentMessage& told = match.SeatOf(Black).Log.back();
        EXPECT_EQ(told.Name, "ShotResult");
        const auto result =
            Common::Protocol::Decode<Wire::ShotResult>(Common::Protocol::ReadPayload(told.Payload)->Body);
        Wire::FinishTurn finish;
        finish.set_turn_count(match.State().TurnCount);
        match.Handle(Black, finish, 0);
        return result.pid();
    }

    ClientFaultWatch _clientFaults;
    FixedLobby _lobby;
};

TEST_F(MatchRulesTest, FriendsMeetWithEqualCardsAndTheHitPointsOfTheirInvitation) {
    Player strong = StartingPlayer(1), weak = StartingPlayer(2);
    strong.Elo = 4000;
    strong.Monsters.at(0).Level = 12;
    const Match plain = Begin({.MatchType = ArenaMatchType::ELO, .Players = {weak, weak}});
    const Match friendly = Begin({.MatchType = ArenaMatchType::FriendlyMatch, .Players = {strong, weak}});
    // Level 12 comes down to 7 and level 1 goes up to it, while the ELO match at the end leaves 1
    // as it is.
    for (const Player& player : friendly.Players().Players)
        EXPECT_EQ(player.Monsters.at(0).Level, 7) << "as replays list them";
    for (const TeamType side : {Black, White}) {
        const Unit& summoner = *friendly.State().Summoner(side);
        // Each summoner has the hit points of its own row in the tables plus 400, the same for
        // both sides whatever their Elo.
        EXPECT_EQ(summoner.MaxHp, friendly.State().Rules.ActorRow(summoner.Id, summoner.Level).Hp + 400);
    }
    EXPECT_EQ(plain.Players().Players[0].Monsters.at(0).Level, 1);
}

TEST_F(MatchRulesTest, AShotBearsTheSideOnTurnAndTheComputerOfAStageNobody) {
    Match stage = BeginStage();
    // One turn of each side: the first shot bears the player's pid 1, the computer's bears 0.
    for (int turn = 0; turn < 2; ++turn) {
        const bool isPlayers = stage.State().Turn == Black;
        EXPECT_EQ(ShooterOfNextTurn(stage), isPlayers ? 1 : 0);
    }
}

// One client holds both sides there, and may be aiming as a script passes the turn.
TEST_F(MatchRulesTest, AShotOfTheSideThatWasOnTurnInAStageIsLateAndNoFault) {
    Match stage = BeginStage();
    // Made while its unit is still on turn, and handed in only after the pass has ended that turn.
    const Wire::ShotInfo shot = ShotOf(*stage.State().Find(stage.State().Shooter), {1, 3});
    Wire::FinishTurn pass;
    pass.set_turn_count(stage.State().TurnCount);
    stage.Handle(Black, pass, 0);
    stage.Handle(Black, shot, 0);
    EXPECT_TRUE(stage.IsAiming()) << "nobody has shot";
}

}
}
