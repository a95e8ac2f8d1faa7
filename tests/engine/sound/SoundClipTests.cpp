/*
 * Writes sound files with libsndfile, reads them back through SoundClip, and checks by ear of
 * PitchOf that each read starts at the right place. Since the pitch of the test sound rises
 * steadily, the pitch of a short piece tells where in the file it came from.
 */
#include "engine/base/Errors.h"
#include "engine/device/Files.h"
#include "engine/sound/SoundClip.h"
#include "tests/engine/sound/PitchOf.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <cmath>
#include <numbers>

namespace Engine {
namespace {

// A file whose pitch rises by 100 Hz a second from 500 on; the right side of a stereo one is silent.
std::vector<std::byte> MakeFile(int format, int channels, int rate, double seconds) {
    const TemporaryFolder folder;
    SF_INFO facts{.samplerate = rate, .channels = channels, .format = format};
    SNDFILE* file = sf_open((folder / "sound").c_str(), SFM_WRITE, &facts);
    std::vector<float> samples(size_t(seconds * rate) * channels);
    for (size_t i = 0; i < samples.size(); i += channels) {
        const double t = double(i) / channels / rate;
        // The phase in periods is 500t + 50t², whose slope, 500 + 100t, is the pitch at time t.
        samples[i] = float(0.5 * std::sin(2 * std::numbers::pi * (500 + 50 * t) * t));
    }
    sf_writef_float(file, samples.data(), sf_count_t(samples.size() / channels));
    // Closing finishes the file, so it comes before the bytes are read back.
    sf_close(file);
    return Files::ReadBytes(folder / "sound");
}

// Left and right alternate in the samples, so side 0 takes the even places and side 1 the odd
// ones.
std::vector<float> Side(const std::vector<int16_t>& samples, int side) {
    std::vector<float> values;
    for (size_t i = side; i < samples.size(); i += 2)
        values.push_back(float(samples[i]));
    return values;
}

TEST(SoundClipTest, ReadsTheUsualFilesFromAnyPlace) {
    for (const int format : {SF_FORMAT_WAV | SF_FORMAT_PCM_16, SF_FORMAT_WAV | SF_FORMAT_FLOAT,
                             SF_FORMAT_OGG | SF_FORMAT_VORBIS, SF_FORMAT_FLAC | SF_FORMAT_PCM_16}) {
        for (const double seconds : {1.0, 6.0}) { // kept in memory, and decoded while it plays
            for (const int channels : {1, 2}) {
                SCOPED_TRACE(testing::Message() << std::hex << format << " " << seconds << " s " << channels);
                const auto clip = SoundClip::FromFile(MakeFile(format, channels, 22050, seconds));
                EXPECT_NEAR(clip->Length(), seconds, 0.001);
                // 4410 values are 2205 stereo frames, or 0.1 seconds at 22050 Hz. The mean pitch
                // is therefore that at 0.05 seconds after the beginning.
                std::vector<int16_t> samples(4410);
                // Begins near the end and then jumps back, so that reading cannot depend on going
                // forwards.
                for (const double begin : {seconds - 0.2, 0.0, 0.1, seconds / 2}) {
                    clip->Read(int64_t(begin * 22050), samples);
                    EXPECT_NEAR(PitchOf(Side(samples, 0), 22050), 500 + 100 * (begin + 0.05), 5) << begin;
                }
                // A clip with one channel is played on both sides.
                if (channels == 1)
                    EXPECT_EQ(Side(samples, 0), Side(samples, 1));
                else
                    EXPECT_LT(std::abs(Side(samples, 1)[100]), 100);
                // Only five frames are left, and the rest of the buffer must be filled with
                // silence instead of keeping old samples.
                clip->Read(clip->FrameCount() - 5, samples);
                EXPECT_EQ(samples.back(), 0);
            }
        }
    }
}

TEST(SoundClipTest, RefusesWhatIsNoSound) {
    EXPECT_THROW(SoundClip::FromFile({}), FormatError);
    EXPECT_THROW(SoundClip::FromFile(std::as_bytes(std::span("<html>no such file</html>"))), FormatError);
    const std::vector<std::byte> good = MakeFile(SF_FORMAT_WAV | SF_FORMAT_PCM_16, 2, 44100, 1);
    EXPECT_THROW(SoundClip::FromFile(std::span(good).first(30)), FormatError);
    // A file cut off within its samples still loads, with the half that is there. One cut off
    // within its header is refused.
    EXPECT_NEAR(SoundClip::FromFile(std::span(good).first(good.size() / 2))->Length(), 0.5, 0.01);
}

}
}
