/*
 * Turns a recipe into sound. The Synthesiser checks each layer and reads its pitch text into a
 * flat list of tones with a first and last frame; Read mixes those that touch the wanted frames.
 * PlayTone works out each value from the place within the tone, with nothing carried over between
 * calls, so reading may begin at any frame. The loudness of all layers together is added up
 * beforehand, so that the mix can be scaled down evenly.
 */
#include "engine/sound/SoundRecipe.h"

#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

DESCRIBE_ENUM(Engine::SoundWave, (Sine, Triangle, Square, Saw, Noise))
DESCRIBE_RECORD(Engine::SoundLayer, (),
                (Wave, Pitch, Length, Slide, Attack, Decay, Vibrato, VibratoRate, Volume, Delay, Repeat),
                Element("Wave", "wave"), Element("Pitch", "pitch"), Element("Length", "length"),
                Element("Slide", "slide"), Element("Attack", "attack"), Element("Decay", "decay"),
                Element("Vibrato", "vibrato"), Element("VibratoRate", "vibratoRate"),
                Element("Volume", "volume"), Element("Delay", "delay"), Element("Repeat", "repeat"))

namespace Engine {
namespace {

constexpr double LongestSeconds = 600;
constexpr double ShortestStep = 0.0005;
constexpr double HighestPitch = 20000;
constexpr double ReleaseSeconds = 0.01; // each tone fades out in this time, or it would end with a click
constexpr double ShortestAttack = 0.001;
constexpr double NoiseSteps = 16; // new random values in one period of the pitch

// One period of a wave, ready to be read at any place.
class WaveTable {
public:
    WaveTable(SoundWave wave, double highestPitch) {
        // Overtones grow weaker by this factor: fast enough to keep below what the rate can carry, and never
        // so slowly that the wave turns harsh.
        const double overtones = Synthesiser::Rate / 2.0 / highestPitch;
        // The overtone at the limit is weakened to e^-3, about a twentieth. Above some 28
        // overtones, the cap of 0.9 takes over.
        const double r = std::min(0.9, std::exp(-3 / overtones));
        // One value more than Size, the start of the next period, so that At can blend beyond the
        // last place without wrapping.
        for (int i = 0; i <= Size; ++i)
            _values[i] = float(ValueAt(wave, 2 * std::numbers::pi * i / Size, r));
    }

    float At(double phase) const {
        const double place = (phase - std::floor(phase)) * Size;
        // For a tiny negative phase, the subtraction can round to exactly 1; the limit then reads
        // the last value instead of one past the end.
        const int index = std::min(int(place), Size - 1);
        return std::lerp(_values[index], _values[index + 1], float(place - index));
    }

private:
    static constexpr int Size = 1024;

    // All begin at 0 and rise. The two sharp ones are made softer to be as loud as the others.
    static double ValueAt(SoundWave wave, double angle, double r) {
        switch (wave) {
        case SoundWave::Triangle:
            // The arcsine of a sine runs in straight lines between -π/2 and π/2; the factor brings
            // that to -1 and 1.
            return std::asin(std::sin(angle)) * 2 / std::numbers::pi;
        case SoundWave::Square:
            // The closed sum of the odd overtones k, each with weight r^k / k. Dividing by its
            // value at the peak makes the height 0.6 whatever r is.
            return 0.6 * std::atan(2 * r * std::sin(angle) / (1 - r * r)) / std::atan(2 * r / (1 - r * r));
        case SoundWave::Saw:
            // The same with all overtones, odd and even; asin(r) is the peak of that sum, so the
            // height is 0.7.
            return 0.7 * std::atan2(r * std::sin(angle), 1 - r * std::cos(angle)) / std::asin(r);
        default:
            return std::sin(angle);
        }
    }

    std::array<float, Size + 1> _values;
};

// High tones have room for fewer overtones, so each octave has its own table.
const WaveTable& TableFor(SoundWave wave, double pitch) {
    constexpr int Octaves = 10;
    // Built at the first call and kept. The kinds must stand in the order of the enum, because the
    // index below is counted from it; noise has no table and must not be asked for.
    static const auto tables = [] {
        std::vector<WaveTable> made;
        for (const SoundWave kind : {SoundWave::Sine, SoundWave::Triangle, SoundWave::Square, SoundWave::Saw})
            for (int octave = 0; octave < Octaves; ++octave)
                made.emplace_back(kind, 40.0 * (1 << octave));
        return made;
    }();
    // Rounded up, so that a table is never made for a lower pitch than the one played, within
    // their range: 440 Hz is 3.46 octaves above 40 and takes table 4, made for 640 Hz. The last
    // one, for 20480 Hz, lies above HighestPitch.
    const int octave = std::clamp(int(std::ceil(std::log2(pitch / 40))), 0, Octaves - 1);
    return tables[size_t(wave) * Octaves + octave];
}

// The same number always gives the same value, -1 to 1, with no likeness between neighbours.
float RandomAt(uint64_t number) {
    number = (number + 0x9E3779B97F4A7C15u) * 0xBF58476D1CE4E5B9u;
    number = (number ^ (number >> 27)) * 0x94D049BB133111EBu;
    return float(int32_t(number >> 32)) / float(1u << 31);
}

float NoiseAt(double phase) {
    // A pitch of 100 passes 1600 random values in a second, with straight lines between them.
    const double place = std::abs(phase) * NoiseSteps;
    const auto index = uint64_t(place);
    return std::lerp(RandomAt(index), RandomAt(index + 1), float(place - double(index)));
}

double FrequencyOf(std::string_view name) {
    // The place of a letter is its distance from C in semitones, so A is 9.
    constexpr std::string_view letters = "C D EF G A B"; // a blank is a black key
    const size_t key = name.empty() ? std::string_view::npos : letters.find(name[0]);
    // Whatever does not begin with one of the capital letters is read as a plain number of hertz.
    if (key == std::string_view::npos || name[0] == ' ')
        return ParseDouble(name);
    std::string_view rest = name.substr(1);
    int semitone = int(key);
    if (rest.starts_with('#') || rest.starts_with('b')) {
        // This may leave the octave without harm: Cb4 gives -1 and comes out as B3.
        semitone += rest[0] == '#' ? 1 : -1;
        rest.remove_prefix(1);
    }
    const auto octave = double(ParseInteger(rest, 0, 9));
    // Counted from A4 at 440 Hz: C5 is one octave up and nine semitones down, about 523 Hz.
    return 440 * std::exp2(octave - 4 + (semitone - 9) / 12.0);
}

// Cuts the first part off, up to the separator.
std::string_view TakePart(std::string_view& text, char separator) {
    // Without a separator the whole text is the part, and nothing remains.
    const size_t end = std::min(text.find(separator), text.size());
    const std::string_view part = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return part;
}

void Require(bool sound, std::string_view what, double value) {
    if (!sound)
        throw FormatError(fmt::format("A sound cannot have the {} {}", what, value));
}

// The conditions name what is allowed rather than what is not, so NaN fails the ranges too.
void Check(const SoundLayer& layer) {
    Require(layer.Wave >= SoundWave::Sine && layer.Wave <= SoundWave::Noise, "wave", double(layer.Wave));
    Require(layer.Length > 0 && layer.Length <= LongestSeconds, "length", layer.Length);
    Require(std::abs(layer.Slide) <= HighestPitch, "slide", layer.Slide);
    Require(layer.Attack >= 0, "attack", layer.Attack);
    Require(layer.Decay >= 0, "decay", layer.Decay);
    Require(std::abs(layer.Vibrato) <= 24, "vibrato", layer.Vibrato);
    Require(layer.VibratoRate > 0 && layer.VibratoRate <= 1000, "vibrato rate", layer.VibratoRate);
    Require(layer.Volume >= 0 && layer.Volume <= 1, "volume", layer.Volume);
    Require(layer.Delay >= 0 && layer.Delay <= LongestSeconds, "delay", layer.Delay);
    Require(layer.Repeat >= 1 && layer.Repeat <= 10000, "repeat", layer.Repeat);
}

}

// Goes by the element names in the description above; a field becomes an attribute by being listed
// there.
void SetAttribute(SoundLayer& layer, std::string_view name, std::string_view value) {
    const FieldDescription* field = TypeOf<SoundLayer>().FindElement(name);
    if (field == nullptr)
        throw KeyNotFoundError(fmt::format("A sound has no attribute \"{}\"", name));
    field->Type().FromText(field->In(&layer), value);
}

Synthesiser::Synthesiser(const SoundRecipe& recipe) {
    // The recipe is itself the first layer. It may have no pitch as long as another layer brings a
    // tone.
    AddLayer(recipe);
    for (const SoundLayer& layer : recipe.Layers)
        AddLayer(layer);
    if (_tones.empty())
        throw FormatError("A sound needs a pitch");
}

void Synthesiser::AddLayer(const SoundLayer& layer) {
    Check(layer);
    const size_t index = _layers.size();
    _layers.push_back(layer);

    double seconds = layer.Delay;
    size_t mostTogether = 0;
    for (int round = 0; round < layer.Repeat; ++round) {
        // Steps are parted by blanks, tones that sound together by a plus, and a colon gives a
        // multiple of the length. With length 0.25, "C4:2 E4+G4 -" is C4 for 0.5 s, then two tones
        // for 0.25 s, then 0.25 s of silence.
        for (std::string_view steps = layer.Pitch; !steps.empty();) {
            std::string_view lengths = TakePart(steps, ' ');
            if (lengths.empty())
                continue;
            std::string_view pitches = TakePart(lengths, ':');
            const double times = lengths.empty() ? 1 : ParseDouble(lengths);
            const double end = seconds + layer.Length * times;
            // Negative and tiny factors fail here, so time always moves on. Together with the
            // longest time, this bounds the steps of a layer, repeats included.
            Require(end - seconds >= ShortestStep && end <= LongestSeconds, "length", end);

            size_t together = 0;
            for (; !pitches.empty() && pitches != "-"; ++together) {
                const double pitch = FrequencyOf(TakePart(pitches, '+'));
                Require(pitch > 0 && pitch <= HighestPitch, "pitch", pitch);
                // The slide is the whole change over one tone; the pitch may sink to 0 but not
                // below.
                Require(pitch + layer.Slide >= 0, "slide", layer.Slide);
                _tones.push_back({int64_t(seconds * Rate), int64_t(end * Rate), pitch, index});
            }
            mostTogether = std::max(mostTogether, together);
            seconds = end;
        }
        if (seconds == layer.Delay)
            break; // nothing to play, however often
    }
    // Assumes that the fullest chords of all layers fall together: two tones at volume 0.5 and one
    // at 0.8 make 1.8.
    _loudest += layer.Volume * float(mostTogether);
    _frameCount = std::max(_frameCount, int64_t(seconds * Rate));
}

void Synthesiser::Read(int64_t frame, std::span<float> samples) const {
    std::ranges::fill(samples, 0.0f);
    for (const Tone& tone : _tones)
        if (tone.Begin < frame + int64_t(samples.size()) && tone.End > frame)
            PlayTone(tone, frame, samples);
}

void Synthesiser::PlayTone(const Tone& tone, int64_t frame, std::span<float> samples) const {
    const SoundLayer& layer = _layers[tone.Layer];
    const double length = double(tone.End - tone.Begin) / Rate;
    // An attack of 0 would divide 0 by 0 at the first frame.
    const double attack = std::max<double>(layer.Attack, ShortestAttack);
    // Short tones give at most a quarter of their length to the fade: one of 0.02 s fades in 0.005
    // s.
    const double release = std::min(ReleaseSeconds, length / 4);
    // Divides only when the sum exceeds 1, so quiet recipes stay as quiet as written.
    const float volume = Peak * layer.Volume / std::max(_loudest, 1.0f);

    // Halved because the phase is the pitch summed over time. From 400 Hz with a slide of 200 over
    // one second, the phase is (400 + 100t)t, which passes at 400 + 200t and so ends at 600 Hz.
    const double slide = layer.Slide / (2 * length);
    // Vibrato is in semitones: 1 at 440 Hz swings by about 26 Hz to either side.
    const double swing = tone.Frequency * (std::exp2(layer.Vibrato / 12) - 1);
    const double swingAngle = 2 * std::numbers::pi * layer.VibratoRate;
    // Chosen for the highest pitch an upward slide reaches, or its overtones would grow too high
    // on the way.
    const WaveTable& wave = TableFor(layer.Wave == SoundWave::Noise ? SoundWave::Sine : layer.Wave,
                                     tone.Frequency + std::max(layer.Slide, 0.0f));

    const int64_t begin = std::max(tone.Begin, frame);
    const int64_t end = std::min(tone.End, frame + int64_t(samples.size()));
    double held = 1;
    double fade = 1;
    if (layer.Decay > 0) {
        // Starts from what the decay has come to at the first wanted frame, so that reads of
        // neighbouring pieces join without a jump. After Decay seconds, about 0.37 is left.
        held = std::exp(-double(begin - tone.Begin) / Rate / layer.Decay);
        fade = std::exp(-1.0 / Rate / layer.Decay);
    }
    for (int64_t i = begin; i < end; ++i, held *= fade) {
        const double t = double(i - tone.Begin) / Rate;
        double phase = (tone.Frequency + slide * t) * t;
        // The sum over time of a sine swing; it is 0 at the start, so the tone still begins at
        // phase 0.
        if (swing != 0)
            phase += swing * (1 - std::cos(swingAngle * t)) / swingAngle;
        // The smallest of full volume, the rise and the fall, so a long attack in a short tone
        // never reaches full volume.
        const double edge = std::min({1.0, t / attack, (length - t) / release});
        const float value = layer.Wave == SoundWave::Noise ? NoiseAt(phase) : wave.At(phase);
        // Added, not set, as other tones may already lie in these frames.
        samples[i - frame] += value * float(held * edge) * volume;
    }
}

}
