#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class SoundWave { Sine, Triangle, Square, Saw, Noise };

// One instrument of a recipe and what it plays.
struct SoundLayer {
    SoundWave Wave = SoundWave::Sine;
    // In hertz or as notes: "880", "C4", "F#5". What follows one another stands between blanks, what sounds
    // together is joined by +, "-" is a rest, and ":2" makes a step last twice as long: "C4 E4 - C4+E4+G4:4".
    std::string Pitch;
    float Length = 0.2f;   // seconds of one step
    float Slide = 0;       // hertz by which the pitch has moved at the end of a step
    float Attack = 0.003f; // seconds until it is at its loudest
    float Decay = 0;       // seconds in which it falls to a third; 0 holds it
    float Vibrato = 0;     // how far the pitch swings to each side, in semitones
    float VibratoRate = 6; // swings a second
    float Volume = 1;      // 0 to 1
    float Delay = 0;       // seconds before the first step
    int Repeat = 1;        // how often all steps are played
};

// A sound or a piece of music written down in words instead of samples.
//
//     <Sound name="Click" wave="square" pitch="880" slide="-200" length="0.08" decay="0.05"/>
//     <Sound name="LobbyMusic">
//         <Layer wave="triangle" pitch="C3 G3 C3 G3" length="0.5" decay="0.4" repeat="4"/>
//         <Layer wave="sine" pitch="E4+G4:4 D4+G4:4" length="0.5" volume="0.4" repeat="2"/>
//     </Sound>
struct SoundRecipe : SoundLayer {
    std::vector<SoundLayer> Layers;
};

// Sets one attribute by its name in files. Throws KeyNotFoundError or FormatError.
void SetAttribute(SoundLayer& layer, std::string_view name, std::string_view value);

// Plays a recipe. Every sample depends on its place alone, so that music is made piece by piece while it
// plays.
class Synthesiser {
public:
    static constexpr int Rate = 44100;
    // Loudest sample of any recipe. Players can make sounds three times as loud, and then it just fits.
    static constexpr float Peak = 0.32f;

    // Throws FormatError when a pitch or a number makes no sense.
    explicit Synthesiser(const SoundRecipe& recipe);

    int64_t FrameCount() const { return _frameCount; }
    // Fills it with the samples from this one on, one for each frame; silence follows the end.
    void Read(int64_t frame, std::span<float> samples) const;

private:
    struct Tone {
        int64_t Begin, End; // frames
        double Frequency;
        size_t Layer;
    };

    void AddLayer(const SoundLayer& layer);
    void PlayTone(const Tone& tone, int64_t frame, std::span<float> samples) const;

    std::vector<SoundLayer> _layers;
    std::vector<Tone> _tones;
    int64_t _frameCount = 0;
    float _loudest = 0; // sum of all that could sound together
};

}
