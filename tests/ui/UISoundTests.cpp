/*
 * Plays interface sounds into a device that measures them instead of making them audible. The
 * fixture hands Sounds a Loudspeaker that shares its Peaks list; each new voice adds one slot and
 * raises it to the loudest sample it receives. The size of Peaks therefore counts voices, and its
 * values show whether real sound arrived.
 */
#include "engine/platform/SoundDevice.h"
#include "engine/sound/Sounds.h"
#include "staticdata/records/SoundInfo.h"
#include "tests/ui/UiTest.h"
#include "ui/Widgets.h"

#include <algorithm>

using namespace Engine;
using namespace UI2;

namespace {

// Keeps the loudest sample of each voice.
class Loudspeaker : public Platform::ISoundDevice {
public:
    explicit Loudspeaker(std::vector<int>& peaks) : _peaks(peaks) {}

    std::unique_ptr<Platform::ISoundVoice> MakeVoice() override { return std::make_unique<Voice>(_peaks); }
    void SetPaused(bool) override {}
    bool IsLost() override { return false; }

private:
    struct Voice : Platform::ISoundVoice {
        // Index is taken before the push, so the first voice gets 0 and the second 1. An index
        // stays valid when the vector grows, where a reference to the element would not.
        explicit Voice(std::vector<int>& peaks) : Peaks(peaks), Index(peaks.size()) { peaks.push_back(0); }
        void Add(std::span<const int16_t> samples, int) override {
            for (const int sample : samples)
                Peaks[Index] = std::max(Peaks[Index], sample);
        }
        // Samples are measured as they come in, so none ever wait.
        int WaitingBlocks() override { return 0; }
        void SetGain(float) override {}
        void SetPitch(float) override {}
        void Play() override {}
        void Pause() override {}

        std::vector<int>& Peaks;
        size_t Index;
    };

    std::vector<int>& _peaks;
};

class UISoundTest : public UiTest {
protected:
    UISoundTest() { Sounds::UseDevice(std::make_unique<Loudspeaker>(Peaks)); }
    // The body runs before Peaks is destroyed, so the sound system is closed while the list its
    // voices refer to still exists.
    ~UISoundTest() override { Sounds::Close(); }

    std::vector<int> Peaks;
};

TEST_F(UISoundTest, TheCommonSoundsReachTheLoudspeakerSideBySide) {
    using Common::StaticData::SoundInfo;
    for (const auto sound : {&SoundInfo::CommonButtonSfxPath, &SoundInfo::CommonPopupShowSfxPath,
                             &SoundInfo::CommonPopupHideSfxPath, &SoundInfo::CommonPageSlideSfxPath})
        PlaySound(sound);
    // A path without a sound must not make a voice: the size stays at four.
    PlaySound("sound/ui:NoSuchSound");
    Wait(0.5);
    EXPECT_THAT(Peaks, testing::AllOf(testing::SizeIs(4), testing::Each(testing::Gt(500))));
}

TEST_F(UISoundTest, AControlSoundsOnItsOwnTriggerAlone) {
    Build(R"(<Object name="Tab" size="100"><Button/><UIEventSound _triggerType="PointerClick"/></Object>)");
    Hold("Tab");
    Step();
    // Pressing down is not yet a click, so no voice exists until the release completes it.
    EXPECT_EQ(Peaks.size(), 0u);
    Release();
    Step();
    EXPECT_EQ(Peaks.size(), 1u);
}

}
