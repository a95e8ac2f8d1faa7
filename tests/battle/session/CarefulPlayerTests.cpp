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
// the cards that everybody starts with. How often they win and how long it takes is a matter of taste, and of
// many battles: tools/soak --careful measures it.
class CarefulPlayerTest : public LiveBattleTest {
protected:
    void Play(int seed) {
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
        fmt::print("careful: seed {} won {} turns {} seconds {:.0f}\n", seed,
                   int(Lobby.Settlements.at(0).Result.Winner == side), Arena().TurnCount(),
                   Engine::Time::RealNow() - start);
    }
};

TEST_F(CarefulPlayerTest, GetsToTheEndOfABattle) {
    Play(Setting("CAREFUL_SEED", 1));
    EXPECT_TRUE(IsOver());
}

}
