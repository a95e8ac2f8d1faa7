/*
 * Plays sound sources through an OpenAL loopback device, which renders into memory instead of a
 * loudspeaker, so tests can measure what would be heard. The fixture hands the device to Sounds;
 * Hear then advances Sounds by a frame and renders the same span, over and over, while Listen
 * renders without advancing, as in a program that hangs. Device, volumes and pause state belong to
 * Sounds and outlast a single source, so the fixture's destructor resets the volumes and closes
 * the device. The last test runs without the fixture.
 */
#include "engine/Frame.h"
#include "engine/base/Errors.h"
#include "engine/platform/OpenAlDevice.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundRecipe.h"
#include "engine/sound/SoundSource.h"
#include "tests/engine/sound/PitchOf.h"

#include <AL/alext.h>

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace Engine {
namespace {

// The loopback device is opened with this rate, so a frame of 1/60 s is 735 samples.
constexpr int Rate = 44100;
constexpr double Frame = 1.0 / 60;

// At 441 Hz one wave is exactly 100 samples at this rate.
std::shared_ptr<SoundClip> Tone(double seconds, const char* pitch = "441") {
    SoundRecipe recipe;
    recipe.Pitch = pitch;
    recipe.Length = float(seconds);
    return SoundClip::FromRecipe(recipe);
}

// A loudspeaker that can be listened to, frame by frame.
class SoundSourceTest : public testing::Test {
protected:
    SoundSourceTest() {
        Sounds::Close(); // the library works with one device at a time
        // The loopback functions belong to an extension, so they are looked up by name and cast to
        // their types.
        const auto open = reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(
            alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
        _device = open(nullptr);
        // A list of names and values that ends with 0. Float samples can go beyond 1, so volumes
        // that raise the sound can still be measured.
        const ALCint attributes[] = {ALC_FORMAT_CHANNELS_SOFT,
                                     ALC_STEREO_SOFT,
                                     ALC_FORMAT_TYPE_SOFT,
                                     ALC_FLOAT_SOFT,
                                     ALC_FREQUENCY,
                                     Rate,
                                     0};
        // Sounds gets the wrapper, while the fixture keeps the raw pointer for rendering in
        // Listen.
        Sounds::UseDevice(std::make_unique<Platform::OpenAlDevice>(_device, attributes));
    }
    ~SoundSourceTest() override {
        // Volumes are decibels, so 0 means unchanged. Without this, a test that sets them would
        // change how loud the next one is.
        Sounds::SetVolume("BgmVolume", 0);
        Sounds::SetVolume("SfxVolume", 0);
        Sounds::Close();
    }

    // What comes out of the left speaker while so many seconds pass, frame by frame.
    std::vector<float> Hear(double seconds) {
        std::vector<float> heard;
        // Half a frame is taken off so that the rounding in the sum cannot add a frame. The time
        // is thus rounded to whole frames: 0.18 s gives 11 of them.
        for (double passed = 0; passed < seconds - Frame / 2; passed += Frame) {
            // Sounds moves on first, so that what it starts or changes is already part of the
            // samples rendered for this frame.
            Sounds::Step(Frame);
            const std::vector<float> frame = Listen(Frame);
            heard.insert(heard.end(), frame.begin(), frame.end());
        }
        return heard;
    }
    // The same while the program does something else.
    std::vector<float> Listen(double seconds) {
        static const auto render =
            reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
        // Left and right samples alternate, so the buffer is twice as long as the number of frames
        // passed to the renderer, and the left ones have even indices.
        std::vector<float> both(2 * size_t(std::lround(Rate * seconds)));
        render(_device, both.data(), int(both.size() / 2));
        std::vector<float> left;
        for (size_t i = 0; i < both.size(); i += 2)
            left.push_back(both[i]);
        return left;
    }
    // Measures the size of the swing on either side of zero; an empty span gives 0.
    static float LoudestOf(std::span<const float> samples) {
        float loudest = 0;
        for (const float sample : samples)
            loudest = std::max(loudest, std::abs(sample));
        return loudest;
    }

private:
    ALCdevice* _device;
};

TEST_F(SoundSourceTest, PlaysAfterItsDelayUntilItsEnd) {
    SoundSource source;
    source.SetClip(Tone(0.5));
    EXPECT_FALSE(source.IsPlaying());
    source.Play(0.2);
    EXPECT_TRUE(source.IsPlaying());
    // 11 frames are 0.183 s, which ends just before the delay of 0.2 s does.
    EXPECT_EQ(LoudestOf(Hear(0.18)), 0);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(LoudestOf(Hear(0.4)), Synthesiser::Peak, 0.01);
    EXPECT_TRUE(source.IsPlaying());
    // 11 + 24 frames are 0.583 s; less the delay, that is 0.383 s into the clip. A delay does not
    // count towards the position.
    EXPECT_NEAR(source.Position(), 0.38, Frame);
    Hear(0.2);
    EXPECT_FALSE(source.IsPlaying());
    // A source that has reached its end goes back to position 0.
    EXPECT_EQ(source.Position(), 0);
    Hear(0.1);
    EXPECT_EQ(LoudestOf(Hear(0.1)), 0);
}

TEST_F(SoundSourceTest, LoopsWithoutAGap) {
    SoundSource music;
    music.SetClip(Tone(0.25));
    music.Loop = true;
    music.Group = SoundGroup::Music;
    music.Play();
    const std::vector<float> heard = Hear(3);
    EXPECT_TRUE(music.IsPlaying());
    // Each round fades in and out by itself, so no silence is longer than that.
    size_t silent = 0, longest = 0;
    // The first 1000 samples are skipped because the sound is only beginning there. Three seconds
    // hold twelve rounds of 0.25 s, so many seams are checked.
    for (size_t i = 1000; i < heard.size(); ++i) {
        silent = std::abs(heard[i]) < 0.02f ? silent + 1 : 0;
        longest = std::max(longest, silent);
    }
    EXPECT_LT(longest, size_t(0.01 * Rate));
    music.Stop();
    // The first 0.05 s after the stop are left unchecked; from then on the silence must be exact.
    Hear(0.05);
    EXPECT_EQ(LoudestOf(Hear(0.1)), 0);
}

TEST_F(SoundSourceTest, NothingIsHeardWhileTheListenerIsOff) {
    // Throws away 0.2 s after each change before it measures, so a gradual change of volume has
    // time to finish.
    const auto loudest = [&] {
        Hear(0.2);
        return std::ranges::max(Hear(0.1));
    };
    SoundSource source;
    source.SetClip(Tone(5));
    source.Play();
    const Ref<SceneObject> ear = &SceneObject::Create("Ear")->Add<AudioListener>()->Owner();
    EXPECT_GT(loudest(), 0.05f);
    ear->SetShown(false);
    EXPECT_LT(loudest(), 0.001f);
    // The listener silences what is heard but does not stop the source.
    EXPECT_TRUE(source.IsPlaying());
    Quit(); // the next run does not begin deaf
    EXPECT_GT(loudest(), 0.05f);
}

TEST_F(SoundSourceTest, PausesWhereItIs) {
    SoundSource source;
    source.SetClip(Tone(1));
    source.Play();
    Hear(0.2);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Hear(0.05);
    // Two seconds are longer than the clip, so if time went on during the pause, the sound would
    // have ended.
    EXPECT_EQ(LoudestOf(Hear(2)), 0);
    source.Unpause();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_GT(LoudestOf(Hear(0.1)), 0.3f);
    // 0.2 s before the pause and 0.1 s after it; the pause itself adds nothing.
    EXPECT_NEAR(source.Position(), 0.3, 0.001);
}

TEST_F(SoundSourceTest, OfWhatBeginsInTheBackgroundOnlyALoopIsHeardAfterwards) {
    SoundSource knock, later, music;
    for (SoundSource* source : {&knock, &later, &music})
        source->SetClip(Tone(1));
    music.Loop = true;
    // This one is already sounding when the pause comes, but playing it again makes it count as
    // begun in the background.
    knock.Play();
    Hear(0.1);
    Sounds::SetPaused(true);
    knock.Play(); // anew
    later.Play(0.2);
    music.Play();
    Sounds::SetPaused(false);
    EXPECT_FALSE(knock.IsPlaying());
    EXPECT_FALSE(later.IsPlaying());
    // Two seconds are twice the length of the clip, so what is heard afterwards can only be the
    // loop.
    Hear(2);
    EXPECT_GT(LoudestOf(Hear(0.1)), 0.3f);
    music.Stop();
}

TEST_F(SoundSourceTest, ADeviceThatIsFoundInTheBackgroundStandsStill) {
    struct Headphones : Platform::ISoundDevice {
        // The flag is held by reference, so the test can still see it after Sounds has taken the
        // device.
        explicit Headphones(bool& paused) : Paused(paused) {}
        std::unique_ptr<Platform::ISoundVoice> MakeVoice() override { return nullptr; }
        void SetPaused(bool paused) override { Paused = paused; }
        bool IsLost() override { return false; }
        bool& Paused;
    };
    bool isPaused = false;
    Sounds::SetPaused(true);
    Sounds::UseDevice(std::make_unique<Headphones>(isPaused));
    // The pause was set before this device existed, so UseDevice has to pass it on.
    EXPECT_TRUE(isPaused);
    Sounds::SetPaused(false);
    EXPECT_FALSE(isPaused);
}

TEST_F(SoundSourceTest, VolumesMultiplyAndMayRaise) {
    SoundSource source;
    source.SetClip(Tone(10));
    source.Play();
    const auto loudness = [&] {
        Hear(0.1);
        return LoudestOf(Hear(0.1)) / Synthesiser::Peak;
    };
    Sounds::SetVolume("SfxVolume", 9.54f); // the loudest that players can choose
    // 9.54 decibels are a factor of 10^(9.54 / 20), or about 3.
    EXPECT_NEAR(loudness(), 3, 0.05);
    Sounds::SetVolume("BgmVolume", -144);
    source.Volume = 0.5f;
    // 3 * 0.5 = 1.5. The music volume of -144 does not touch a source in the effects group.
    EXPECT_NEAR(loudness(), 1.5, 0.03);
    source.Group = SoundGroup::Music;
    EXPECT_LT(loudness(), 1e-5);
    source.Group = SoundGroup::Effects;
    Sounds::SetMuted(SoundGroup::Effects, true);
    // Muting gives exact silence, whereas -144 decibels merely leave very little.
    EXPECT_EQ(loudness(), 0);
    Sounds::SetMuted(SoundGroup::Effects, false);
    Sounds::SetListening(false);
    EXPECT_EQ(loudness(), 0);
    Sounds::SetListening(true);
    // The volumes set before muting still hold: 3 * 0.5 again.
    EXPECT_NEAR(loudness(), 1.5, 0.03);
    EXPECT_THROW(Sounds::SetVolume("VoiceVolume", 0), KeyNotFoundError);
}

TEST_F(SoundSourceTest, PitchIsAlsoTheSpeed) {
    SoundSource source;
    source.SetClip(Tone(1));
    source.Pitch = 2;
    source.Play();
    const std::vector<float> heard = Hear(0.4);
    EXPECT_NEAR(PitchOf(std::span(heard).subspan(4410)), 882, 5);
    EXPECT_TRUE(source.IsPlaying());
    // The clip of 1 s lasts 0.5 s at double speed: 0.4 s fall short of that, and 7 more frames
    // pass it.
    Hear(0.12);
    EXPECT_FALSE(source.IsPlaying());
    // A pitch that is not a number must not spread into the position, which stays at 0.
    source.Pitch = NAN;
    source.Play();
    Hear(0.1);
    EXPECT_EQ(source.Position(), 0);
}

TEST_F(SoundSourceTest, WhatIsHeardFollowsTheTimeAfterALongFrame) {
    SoundRecipe rising; // its pitch tells the place in the clip: 100 Hz more each second
    rising.Pitch = "1000";
    rising.Slide = 2000;
    rising.Length = 20;
    SoundSource music;
    music.SetClip(SoundClip::FromRecipe(rising));
    music.Play();
    Hear(1);
    // This stretch runs from 1 to 1.1 s; its middle at 1.05 s gives 1000 + 105 Hz.
    EXPECT_NEAR(PitchOf(Hear(0.1)), 1105, 5);
    const std::vector<float> meanwhile = Listen(8); // a scene loads
    // Without any Step, the device must still have sound in hand. One second into the wait is 2.1
    // to 2.2 s in the clip, so about 1215 Hz.
    EXPECT_NEAR(PitchOf(std::span(meanwhile).subspan(Rate, 4410)), 1215, 5) << "slow frames are not heard";
    // Reports the 8 s at once, which brings the clip to 9.1 s. After another 0.1 s the measured
    // stretch is centred on 9.25 s, or 1925 Hz.
    Sounds::Step(8);
    Hear(0.1);
    EXPECT_NEAR(PitchOf(Hear(0.1)), 1925, 5);
    EXPECT_NEAR(music.Position(), 9.3, Frame);

    music.SetPosition(15);
    Hear(0.1);
    // Centred on 15.15 s, as 0.1 s passed since the jump.
    EXPECT_NEAR(PitchOf(Hear(0.1)), 2515, 5);
}

TEST_F(SoundSourceTest, GoesOnInSilenceWithoutADevice) {
    SoundSource source;
    source.SetClip(Tone(1));
    source.Play();
    Hear(0.1);
    // From here the test steps Sounds itself, because Hear would still render from the first
    // device.
    Sounds::UseDevice(nullptr);
    for (int i = 0; i < 50; ++i)
        Sounds::Step(Frame);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(source.Position(), 0.1 + 50 * Frame, 0.001);
    for (int i = 0; i < 5; ++i)
        Sounds::Step(Frame);
    // 0.1 s and 55 frames are 1.017 s, just past the end of the clip.
    EXPECT_FALSE(source.IsPlaying());
}

// No loopback device is set here. The expectations rest on the stepped time alone, 0.05 s and then
// 0.11 s of a 0.1 s clip, so they hold with or without a device.
TEST(SoundsTest, TheFirstSoundOpensTheMachinesOwnDeviceIfThereIsOne) {
    SoundSource source;
    source.SetClip(Tone(0.1));
    source.Play();
    Sounds::Step(0.05);
    EXPECT_TRUE(source.IsPlaying());
    Sounds::Step(0.06);
    EXPECT_FALSE(source.IsPlaying());
}

}
}
