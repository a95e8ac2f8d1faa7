/*
 * Checks which pieces of music play, in what order, and at what speed and volume. A sequence moves
 * on when its piece ends or is stopped and stays at a piece that loops, so the tests let time pass
 * or interfere and then compare the names of what is playing.
 */
#include "engine/Frame.h"
#include "engine/sound/Sounds.h"
#include "online/player/UserConfig.h"
#include "presentation/sound/AudioController.h"
#include "presentation/sound/BgmManager.h"
#include "tests/presentation/PresentationTest.h"
#include "tests/support/CaughtLog.h"

using namespace Engine;
using namespace Presentation;

namespace {

class MusicTest : public PresentationTest {
protected:
    // Each name is followed by a semicolon, in the manager's order; when nothing plays the text is
    // empty.
    std::string Playing() const {
        std::string names;
        for (const auto& piece : Music->GetAllAudioControllers())
            names += piece->Owner().Name() + ";";
        return names;
    }

    Ref<BgmManager> Music = BgmManager::Instance();
};

}

TEST_F(MusicTest, ASequenceSkipsWhatIsMissingAndStaysWithItsLoop) {
    const CaughtLog log;
    Music->PlaySequence({"sound/music:Fanfare", "sound/music:Nothing", "sound/music:Battle"});
    EXPECT_EQ(Playing(), "Fanfare;");
    // Whole seconds per frame instead of the fixture's short steps, long enough for the fanfare to
    // end.
    for (int second = 0; second < 60; ++second)
        Engine::Step(1);
    EXPECT_EQ(Playing(), "Battle;");
    EXPECT_TRUE(log.Has("Bgm sound/music:Nothing load failed."));
}

TEST_F(MusicTest, ASequenceThatBeginsInTheBackgroundIsAtItsLoopAfterwards) {
    SetPaused(true);
    Music->PlaySequence({"sound/music:Fanfare", "sound/music:Battle"});
    // A few frames in the background are enough: the fanfare is not caught up with on return.
    Step(4);
    SetPaused(false);
    EXPECT_EQ(Playing(), "Battle;");
    EXPECT_TRUE(Music->GetAllAudioControllers().at(0)->AudioList().at(0)->Source().IsPlaying());
}

TEST_F(MusicTest, StoppingAPieceStartsTheNextButAResetOrANewSequenceDoesNot) {
    const std::vector<std::string> battle{"sound/music:Fanfare", "sound/music:Battle"};
    Music->PlaySequence(battle);
    // Playing the lobby piece stops the fanfare, which makes the sequence start its next piece. A
    // new sequence stops the fanfare as well, but the old sequence must then not go on beside it.
    Music->Play("sound/music:Lobby", SoundType::SFX);
    EXPECT_EQ(Playing(), "Battle;Lobby;");
    Music->PlaySequence(battle);
    Music->PlaySequence({"sound/music:Mission"});
    EXPECT_EQ(Playing(), "Mission;");
    Music->PlaySequence(battle);
    Music->Pause();
    Music->DoReset();
    EXPECT_EQ(Playing(), "");
    EXPECT_EQ(Find("BgmParent")->ChildCount(), 0);
}

TEST_F(MusicTest, SpeedIsPitchAlsoOfLaterPieces) {
    Music->SetSpeed(2, SoundType::BGM);
    // Started after the speed was set, so the speed has to be remembered for new pieces and not
    // only applied to running ones.
    const auto piece = Music->GetAudioController(Music->Play("sound/music:Lobby"));
    EXPECT_EQ(piece->AudioList().at(0)->Source().Pitch, 2);
    EXPECT_EQ(Music->GetSFXPlaySpeed(), 1);
}

TEST_F(MusicTest, MutingKeepsTheChosenVolume) {
    Lobby::UserConfig::SetBgmVolume(0.4f);
    const float gain = Sounds::GainOf(SoundGroup::Music);
    Music->Mute();
    // The second call must not take the muted gain for the one to return to; a single Unmute
    // brings back the old value.
    Music->Mute();
    EXPECT_LT(Sounds::GainOf(SoundGroup::Music), 1e-4f);
    EXPECT_EQ(Lobby::UserConfig::BgmVolume(), 0.4f);
    Music->Unmute();
    EXPECT_EQ(Sounds::GainOf(SoundGroup::Music), gain);
}

TEST_F(MusicTest, OneOfSeveralClipsPlaysForItsOwnTimeAfterItsDelay) {
    // Both clips have the same times, so it doesn't matter which one is picked. It ends after 0.5
    // + 1 = 1.5 seconds.
    const auto sound = Build<AudioController>(R"(<Object><AudioController RandomPlay="true">
        <AudioMutationList Clip="sound/music:Lobby" DelayTime="0.5" PlayTime="1"/>
        <AudioMutationList Clip="sound/music:Battle" DelayTime="0.5" PlayTime="1"/>
        </AudioController></Object>)");
    sound->InitAudio(1);
    sound->Attach(&sound->Owner());
    Wait(1.4);
    EXPECT_EQ(sound->AudioList().size(), 1u);
    sound->Pause();
    // This second doesn't count: the clip was paused at 1.4, still plays one frame after it
    // resumes and ends within the next 0.2.
    Wait(1);
    sound->Resume();
    Step();
    EXPECT_TRUE(sound->IsPlaying());
    Wait(0.2);
    EXPECT_FALSE(sound->IsPlaying());
}

TEST_F(MusicTest, AScenesOwnPieceTakesThePlaceOfWhatPlays) {
    Music->Play("sound/music:Lobby");
    Build(R"(<Object><BgmPlayer _path="sound/music:Battle"/></Object>)");
    EXPECT_EQ(Playing(), "Battle;");
    EXPECT_EQ(Music->GetAudioControllers(SoundType::SFX).size(), 1u);
}
