/*
 * Flings the monsters of the tables on the practice server's board, plays the resulting shots in
 * the client and compares the two at the server's waypoints. The client's actors are reset from
 * the board before the fling, so both sides start from the same places. Summoners are left out.
 */
#include "battle/core/controllers/MoveController.h"
#include "battle/core/world/Tables.h"
#include "protocol/battle/ArenaPlane.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/battle/core/CoreTest.h"
#include "tests/practice/support/Boards.h"

namespace Server = Practice::Game;
using Common::Protocol::Battle::ToScene;

// The practice server shares no code with the client, so each checks the other's flight.
TEST_F(CoreTest, NoWaypointOfTheServerMakesAMonsterJump) {
    BuildArena(ArenaBuilder());
    int checked = 0;
    for (const auto& card : Battle::Tables().ActorInfos().GetList()) {
        if (card->Type == Common::Types::ActorType::Summoner)
            continue;
        for (const float across : {-2.3f, 0.1f, 0.8f}) {
            SCOPED_TRACE(testing::Message() << card->Id << " toward " << across);
            Server::Board board = Server::EmptyBoard();
            const Server::Unit& shooter = board.Add(TeamType::Black, card->Id, 1, {0, -9});
            board.Add(TeamType::Black, 910, 1, {-9, -4});
            board.Add(TeamType::White, 908, 1, {0, 6});
            board.Add(TeamType::White, 911, 1, {11, 7});
            const auto arena = Server::ArenaOf(board);
            Actors().ResetAllActor(arena.team_black(), arena.team_white());
            Server::BeginTurn(board);
            const auto shot = Server::Fling(board, shooter, {across, 1});

            Shoot(shot);
            const Battle::Actor& monster = ActorOf(shooter.Serial);
            for (const auto& waypoint : shot.positions()) {
                // A waypoint on frame 0 has no frame before it to compare with.
                if (waypoint.owner_serial() != shooter.Serial || waypoint.frame_count() == 0)
                    continue;
                // Stopping one frame early leaves a gap to the waypoint, which must fit into a
                // single frame's travel; a larger gap would show as a jump.
                StepToFrame(waypoint.frame_count() - 1);
                const float step = monster.MoveController()->Speed() / 60;
                if (step == 0) // at rest, where its action takes over
                    break;
                // Height is dropped, so the distance is measured along the ground.
                const glm::vec3 onGround = monster.Position() * glm::vec3(1, 0, 1);
                EXPECT_LE(glm::distance(onGround, ToScene(waypoint.position())), step + 0.01f)
                    << "frame " << waypoint.frame_count();
                ++checked;
            }
            StepToRest();
        }
    }
    // Guards against a pass in which the skips and breaks above left nothing to compare.
    EXPECT_GT(checked, 100);
}
