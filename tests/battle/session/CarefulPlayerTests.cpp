#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/Setting.h"

#include <fmt/format.h>

namespace {

namespace Flinger = Practice::Flinger;
using Lobby::MyInfo;

// Somebody who looks along the guide line and spends their mana, against the bot of a rated match. Both have
// the cards that everybody starts with. CAREFUL_BATTLES=50 measures it.
class CarefulPlayerTest : public LiveBattleTest {
protected:
    struct Battle {
        bool IsWon;
        int Turns;
        double Seconds;
    };

    Battle Play(int seed) {
        Server.reset();
        Lobby = {};
        Options.Seed = seed;
        const TeamType side = seed % 2 == 0 ? TeamType::White : TeamType::Black;
        EnterRatedMatch(side);
        const double start = Engine::Time::RealNow();
        while (WaitForMyTurn()) {
            const auto skills = Engine::Routines::Start(Flinger::UseSkills(&Arena()));
            WaitUntil([&] { return skills->IsEnded() || IsOver(); });
            if (!IsOver())
                Fling();
        }
        const Battle battle{Lobby.Settlements.at(0).Result.Winner == side, Arena().TurnCount(),
                            Engine::Time::RealNow() - start};
        fmt::print("careful: seed {} won {} turns {} seconds {:.0f}\n", seed, battle.IsWon, battle.Turns,
                   battle.Seconds);
        std::fflush(stdout);
        return battle;
    }
};

TEST_F(CarefulPlayerTest, WinsMoreOftenThanNotInThreeToFiveMinutes) {
    const int battles = Setting("CAREFUL_BATTLES", 3);
    int won = 0;
    double seconds = 0;
    for (int seed = 1; seed <= battles && !HasFailure(); ++seed) {
        const Battle battle = Play(seed);
        won += battle.IsWon;
        seconds += battle.Seconds;
    }
    fmt::print("{} of {} won, {:.0f} s each\n", won, battles, seconds / battles);
    EXPECT_GT(2 * won, battles);
    EXPECT_GT(seconds / battles, 180);
    EXPECT_LT(seconds / battles, 300);
}

}
