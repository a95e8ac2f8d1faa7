/*
 * Reads each input as a replay file, builds the replay model from it, makes sure of a result and
 * checks the wait between neighbouring records. A custom mutator feeds this, now and then putting
 * a small complete recording in place of the input. Only reading may refuse a file by an
 * Engine::Error; an exception from the later steps is not caught.
 */
#include "battle/session/replay/ReplayDescription.h"
#include "battle/session/replay/ReplayMessageController.h"
#include "engine/base/Log.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"
#include "practice/game/match/ReplayFile.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/TeamInfo.pb.h"
#include "tools/fuzz/AnyMessageHandler.h"

#include <cstdlib>

// Damaged replay files, as far as they go before they are played. One may be refused; else each of its waits
// must end.
namespace {

namespace Wire = Common::Protocol::Battle;

// Both seats are told the same four messages, from team to result, with the second argument rising
// from 0 to 3.
std::string SoundFile() {
    Wire::ArenaInfo arena;
    arena.mutable_team_black()->mutable_summoner()->set_hp(100);
    arena.mutable_team_white()->add_monsters()->set_id(908);
    Wire::ChangeHp change;
    change.add_delta_hps()->set_serial(5);
    std::array<Practice::Game::Seat, 2> seats;
    for (Practice::Game::Seat& seat : seats) {
        seat.Tell(Wire::TeamInfo(), 0);
        seat.Tell(arena, 1);
        seat.Tell(change, 2);
        seat.Tell(Wire::ArenaResult(), 3);
    }
    return MakeReplayFile(seats);
}

}

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t mostSize);

// No fuzzer guesses the id of a message, so now and then it starts from a sound file.
extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t mostSize, unsigned seed) {
    static const std::string sound = SoundFile();
    // One seed in twenty drops the input for the sound file. The copy stops at mostSize and
    // returns what it wrote, so size stays within the buffer, and the mutation below still alters
    // the result.
    if (seed % 20 == 0)
        size = sound.copy(reinterpret_cast<char*>(data), mostSize);
    return LLVMFuzzerMutate(data, size, mostSize);
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    Engine::Log::SetConsoleLevel(Engine::Log::Level::Error);
    static AnyMessageHandler<Net::LocalMessageDispatcher> client;
    Net::ReplayFile file;
    try {
        file = Net::ReplayFile::Read({reinterpret_cast<const char*>(data), size}, client.Dispatcher);
    } catch (const Engine::Error&) {
        return 0;
    }
    Net::CreateReplayModelByMessages(file);
    file.EnsureResult(Common::Types::TeamType::Black);
    const Net::ReplayMessageController playback({}, nullptr, false);
    // Starting at 1 skips blocks with fewer than two records. The range test is negated as a whole
    // so that NaN aborts too: it fails both comparisons, and wait < 0 || wait >= 1000 would let it
    // pass.
    for (const auto& block : file.Blocks)
        for (size_t next = 1; next < block.Records.size(); ++next)
            if (const float wait = playback.GetWaitTime(block.Records[next - 1], block.Records[next]);
                !(wait >= 0 && wait < 1000))
                std::abort();
    return 0;
}
