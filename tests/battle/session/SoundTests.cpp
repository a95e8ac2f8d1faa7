/*
 * Checks that a player who was away does not hear the missed sounds in one burst. Loudspeaker
 * stands in for the sound device and makes silent voices, which keep a count of how many exist now
 * and the highest number reached. BattleSoundTest owns that count and lends it by reference. The
 * test measures the usual peak over some turns, then compares it with the peaks after a rejoin and
 * after a pause.
 */
#include "engine/Frame.h"
#include "engine/platform/SoundDevice.h"
#include "engine/sound/Sounds.h"
#include "tests/battle/live/LiveBattleTest.h"

#include <algorithm>

namespace {

using namespace Engine;

// Counts the sounds that it plays at once.
class Loudspeaker final : public Platform::ISoundDevice {
public:
    struct Count {
        int Now = 0;
        int Most = 0;
    };
    explicit Loudspeaker(Count& count) : _count(count) {}

    std::unique_ptr<Platform::ISoundVoice> MakeVoice() override { return std::make_unique<Voice>(_count); }
    void SetPaused(bool paused) override {}
    bool IsLost() override { return false; }

private:
    class Voice final : public Platform::ISoundVoice {
    public:
        // Now rises before Most is compared with it. With Now and Most both at 3, a new voice
        // makes them 4 and 4, and its end brings Now back to 3 while Most stays 4.
        explicit Voice(Count& count) : _count(count) { _count.Most = std::max(_count.Most, ++_count.Now); }
        ~Voice() override { --_count.Now; }

        void Add(std::span<const int16_t> samples, int rate) override {}
        int WaitingBlocks() override { return 0; }
        void SetGain(float gain) override {}
        void SetPitch(float pitch) override {}
        void Play() override {}
        void Pause() override {}

    private:
        Count& _count;
    };

    Count& _count;
};

class BattleSoundTest : public LiveBattleTest {
protected:
    BattleSoundTest() {
        Options.Arrange = [](Practice::Game::Board& board) { // it lasts
            for (const TeamType side : {TeamType::Black, TeamType::White})
                board.Summoner(side)->Hp = board.Summoner(side)->MaxHp = 100'000;
        };
        Sounds::UseDevice(std::make_unique<Loudspeaker>(_sounds));
    }
    // The voices write to _sounds when they end, so the device is withdrawn here, while that
    // member still exists.
    ~BattleSoundTest() override { Sounds::UseDevice(nullptr); }

    // Since the last call.
    int MostAtOnce() { return std::exchange(_sounds.Most, _sounds.Now); }
    void ExpectMusicAlone() {
        constexpr double longestSound = 5;
        Wait(longestSound);
        EXPECT_EQ(_sounds.Now, 1);
    }

private:
    Loudspeaker::Count _sounds;
};

TEST_F(BattleSoundTest, WhatNobodyCouldHearIsNotHeardAllAtOnceAfterwards) {
    EnterRatedMatch();
    while (WaitForMyTurn() && Arena().TurnCount() < 6)
        Fling();
    const int usual = MostAtOnce();

    Rejoin();
    ASSERT_TRUE(WaitForMyTurn());
    EXPECT_LE(MostAtOnce(), usual) << "after a restart";
    ExpectMusicAlone();

    const int turn = Arena().TurnCount();
    Fling();
    SetPaused(true);
    // Two turns on means that the player's shot and the opponent's answer were both played during
    // the pause.
    WaitUntil([&] { return Arena().TurnCount() == turn + 2 && Arena().IsBetweenPlays(); });
    SetPaused(false);
    EXPECT_LE(MostAtOnce(), usual) << "after two shots with the window minimised";
    ExpectMusicAlone();
}

}
