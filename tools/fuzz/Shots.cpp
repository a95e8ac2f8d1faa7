#include "benchmarks/support/InFixture.h"
#include "engine/scene/Time.h"
#include "practice/game/match/Bot.h"
#include "practice/game/match/Decks.h"
#include "tests/battle/live/ScriptedSessionTest.h"
#include "tests/practice/support/Boards.h"
#include "tests/practice/support/FixedLobby.h"
#include "tools/fuzz/MessageSpoiler.h"
#include "tools/fuzz/Unseen.h"

#include <fuzzer/FuzzedDataProvider.h>

#include <cstdlib>

// A shot of random decks as the practice server plays it, spoilt in some places and played into a live arena.
// Errors may be logged; nothing may crash, and the turn must end. Each input is a battle of its own, so it
// is slow: -detect_leaks=0 -len_control=0 get more out of it.
namespace {

namespace Served = Practice::Game;
namespace Wire = Common::Protocol::Battle;

constexpr int MostSpoiltPlaces = 30;
constexpr double LongestTurnSeconds = 240;

class Battlefield final : public InFixture<ScriptedSessionTest> {
public:
    void PlaySpoiltShot(FuzzedDataProvider& bytes) {
        const int seed = bytes.ConsumeIntegral<uint16_t>();
        Common::Utility::SerializableRandom random(seed);
        Served::Board board = Served::MakeMatchBoard(
            {}, {.Players = {Served::RandomPlayer(MyPid, random), Served::RandomPlayer(2, random)}});
        board.SideOf(TeamType::Black).Mana = 20;
        Client->Messages.clear();
        Open();
        Engine::Time::SetScale(10);
        Begin(Served::ArenaOf(board));
        Receive(Served::BeginTurn(board).Begin);
        WaitUntil([&] { return Arena().IsBetweenPlays(); });

        Wire::ShotResult shot = Served::PlayShot(board, Served::Bot(seed).Choose(board).Shot);
        const int shooter = shot.monster_serial();
        for (int place = 0; place < MostSpoiltPlaces && bytes.remaining_bytes() > 0; ++place)
            Spoil(shot, bytes);
        shot.set_monster_serial(shooter); // that of the other side would rightly wait for its turn
        Arena().SetBeginTurnActor(shooter);
        Show(shot);
    }

private:
    void Show(const Wire::ShotResult& shot) {
        if (std::getenv("SHOW_SHOTS") != nullptr) {
            Engine::Log::SetConsoleLevel(Engine::Log::Level::Debug);
            fmt::print(stderr, "{}\n", Common::Protocol::ToText(shot));
        }
        Receive(Common::Protocol::Decode<Wire::ShotResult>(shot.SerializeAsString()));
        for (const double start = Engine::Time::Now(); Arena().IsTurnProcessing(); Step()) {
            if (Engine::Time::Now() - start > LongestTurnSeconds) {
                fmt::print(stderr, "The turn does not end; frame {}\n", Frame());
                std::abort();
            }
        }
    }
};

}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static auto& field = StartUnseen<Battlefield>();
    FuzzedDataProvider bytes(data, size);
    field.PlaySpoiltShot(bytes);
    return 0;
}
