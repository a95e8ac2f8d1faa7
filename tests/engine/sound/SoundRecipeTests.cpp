/*
 * Renders sound recipes straight into sample vectors, without a device, and measures the samples.
 * Recipes are put together from attribute names and values as text, then a synthesiser turns them
 * into frames that are checked for level, pitch, timing and silence. The last tests read from the
 * middle of a piece and feed in values that must be refused.
 */
#include "engine/base/Errors.h"
#include "engine/sound/SoundRecipe.h"
#include "tests/engine/sound/PitchOf.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Engine {
namespace {

// Reads the whole sound in one go, from frame 0 into a buffer of exactly FrameCount() samples.
std::vector<float> Play(const SoundRecipe& recipe) {
    const Synthesiser synthesiser(recipe);
    std::vector<float> samples(size_t(synthesiser.FrameCount()));
    synthesiser.Read(0, samples);
    return samples;
}

// The attributes are set in the order given, and an error from SetAttribute goes straight on to
// the caller.
SoundRecipe Recipe(std::initializer_list<std::pair<std::string_view, std::string_view>> attributes) {
    SoundRecipe recipe;
    for (const auto& [name, value] : attributes)
        SetAttribute(recipe, name, value);
    return recipe;
}

TEST(SoundRecipeTest, EveryKindIsCleanToListenTo) {
    const std::pair<const char*, SoundRecipe> sounds[] = {
        {"click", Recipe({{"wave", "square"},
                          {"pitch", "880"},
                          {"slide", "-200"},
                          {"length", "0.08"},
                          {"decay", "0.05"}})},
        {"coin", Recipe({{"wave", "triangle"}, {"pitch", "B5 E6:4"}, {"length", "0.08"}, {"decay", "0.15"}})},
        {"thud",
         Recipe(
             {{"wave", "sine"}, {"pitch", "160"}, {"slide", "-110"}, {"length", "0.3"}, {"decay", "0.1"}})},
        {"blast",
         Recipe(
             {{"wave", "noise"}, {"pitch", "300"}, {"slide", "-250"}, {"length", "0.8"}, {"decay", "0.25"}})},
        {"siren",
         Recipe(
             {{"wave", "saw"}, {"pitch", "600"}, {"length", "0.5"}, {"vibrato", "3"}, {"vibratoRate", "8"}})},
        {"chord", Recipe({{"wave", "saw"}, {"pitch", "C4+E4+G4+C5"}, {"length", "1"}, {"attack", "0.1"}})},
        {"highest", Recipe({{"wave", "square"}, {"pitch", "12000"}, {"length", "0.1"}})},
        {"shortest", Recipe({{"wave", "square"}, {"pitch", "1000"}, {"length", "0.005"}})},
    };
    // The trace adds the name of the sound to a failure, as the checks are the same for the whole
    // table.
    for (const auto& [name, recipe] : sounds) {
        SCOPED_TRACE(name);
        const std::vector<float> samples = Play(recipe);
        const auto [low, high] = std::ranges::minmax(samples);
        // The factor 1.0001 leaves room for rounding; the lower bound on the next line catches a
        // recipe that comes out nearly silent.
        EXPECT_LE(std::max(high, -low), Synthesiser::Peak * 1.0001f);
        EXPECT_GE(std::max(high, -low), Synthesiser::Peak * 0.3f);
        const double mean = std::accumulate(samples.begin(), samples.end(), 0.0) / double(samples.size());
        // A mean away from zero would be a constant offset, which uses up range and clicks when
        // the sound starts or stops.
        EXPECT_LT(std::abs(mean), 0.01);
        // The first and last samples must lie near zero, since a jump from or to silence is heard
        // as a click.
        EXPECT_LT(std::abs(samples.front()), 0.01);
        EXPECT_LT(std::abs(samples.back()), 0.01);
    }
}

TEST(SoundRecipeTest, StepsSoundAtTheirPitchAndTime) {
    // A4, a rest, an octave above for twice as long, and so once more.
    const std::vector<float> samples =
        Play(Recipe({{"pitch", "A4 -  880:2"}, {"length", "0.1"}, {"repeat", "2"}}));
    // One round has 1 + 1 + 2 = 4 steps of 0.1 s, or 4 * 4410 = 17640 frames, and two rounds make
    // 35280.
    ASSERT_EQ(samples.size(), 35280u);
    const std::span all(samples);
    // Within a round the note takes frames 0 to 4409, the rest 4410 to 8819 and the doubled note
    // the remaining 8820.
    for (const size_t round : {0, 17640}) {
        EXPECT_NEAR(PitchOf(all.subspan(round, 4410)), 440, 0.5);
        EXPECT_TRUE(
            std::ranges::all_of(all.subspan(round + 4410, 4410), [](float value) { return value == 0; }));
        EXPECT_NEAR(PitchOf(all.subspan(round + 8820, 8820)), 880, 0.5);
    }
    EXPECT_NEAR(PitchOf(Play(Recipe({{"pitch", "Bb3"}, {"length", "1"}}))), 233.08, 0.1);
    EXPECT_NEAR(PitchOf(Play(Recipe({{"pitch", "F#5"}, {"length", "1"}}))), 739.99, 0.1);

    const std::vector<float> sliding = Play(Recipe({{"pitch", "1000"}, {"slide", "-500"}, {"length", "1"}}));
    // The pitch falls by 500 Hz over the second. The middle of the first 2000 frames lies at 0.023
    // s, where it is about 989 Hz; the last 2000 mirror this near 511 Hz.
    EXPECT_NEAR(PitchOf(std::span(sliding).first(2000)), 990, 10);
    EXPECT_NEAR(PitchOf(std::span(sliding).last(2000)), 510, 10);
}

TEST(SoundRecipeTest, MusicIsTheSameWhereverReadingBegins) {
    SoundRecipe music =
        Recipe({{"wave", "square"}, {"pitch", "C3 G3 A3 E3"}, {"length", "0.25"}, {"decay", "0.2"}});
    // The second layer starts at 0.5 s and has 1 + 3 steps of 0.25 s, so it ends at 1.5 s, after
    // the melody's 1 s.
    SoundLayer& chords = music.Layers.emplace_back();
    SetAttribute(chords, "pitch", "E4+G4 C4+E4:3");
    SetAttribute(chords, "length", "0.25");
    SetAttribute(chords, "delay", "0.5");
    SetAttribute(chords, "vibrato", "0.3");

    const std::vector<float> whole = Play(music);
    EXPECT_EQ(whole.size(), size_t(1.5 * Synthesiser::Rate)) << "as long as its longest layer";
    const Synthesiser synthesiser(music);
    std::vector<float> part(1000);
    // Starting at 7 and moving by 4999 puts the beginnings at odd places within the notes, so a
    // synthesiser that carried its state over from an earlier read would differ from the whole.
    for (size_t begin = 7; begin + part.size() < whole.size(); begin += 4999) {
        synthesiser.Read(int64_t(begin), part);
        for (size_t i = 0; i < part.size(); ++i)
            ASSERT_NEAR(part[i], whole[begin + i], 1e-5) << begin + i;
    }
    // Just 10 frames are left here. The buffer still holds samples from the loop, so Read itself
    // has to write the silence after the end.
    synthesiser.Read(synthesiser.FrameCount() - 10, part);
    EXPECT_EQ(part.back(), 0);
}

TEST(SoundRecipeTest, SaysWhatIsWrong) {
    const std::pair<const char*, const char*> attributes[] = {
        {"wave", "flute"}, {"wave", "9"},      {"pitch", "H4"},    {"pitch", "C"},       {"pitch", "0"},
        {"pitch", "1e9"},  {"pitch", "C4:x"},  {"pitch", "C4:-1"}, {"pitch", ""},        {"pitch", "- -"},
        {"length", "0"},   {"length", "1e30"}, {"length", "nan"},  {"repeat", "100000"}, {"slide", "-500"},
        {"volume", "2"},   {"decay", "-1"},    {"delay", "long"},  {"length", "1e-9"},
    };
    // An error may come from SetAttribute or from the synthesiser's constructor, so both stand
    // inside the check. A slide of -500 is such a case: it is fine from 1000 Hz, but from 440 Hz
    // it would end at -60.
    for (const auto& [name, value] : attributes) {
        EXPECT_THROW(
            {
                SoundRecipe recipe = Recipe({{"pitch", "440"}});
                SetAttribute(recipe, name, value);
                Synthesiser{recipe};
            },
            FormatError)
            << name << " " << value;
    }
    // An unknown attribute name is a different error from a bad value.
    EXPECT_THROW(Recipe({{"colour", "red"}}), KeyNotFoundError);
}

}
}
