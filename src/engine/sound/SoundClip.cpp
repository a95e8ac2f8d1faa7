/*
 * Turns encoded files and recipes into clips that all read as 16-bit stereo. A file is opened by a
 * Decoder over its own copy of the bytes, checked in FromFile and handed to a FileClip, which
 * either decodes it whole or keeps the decoder. A recipe clip computes its samples anew at each
 * read. Sources that share a long clip also share its decoder and its place in the file.
 */
#include "engine/sound/SoundClip.h"

#include "engine/base/Errors.h"
#include "engine/sound/SoundRecipe.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

namespace Engine {
namespace {

constexpr float Loudest = 32767;
constexpr int64_t LongestClipSeconds = 3600;

// NaN is sorted out first, since clamping lets it through and rounding it has no defined result.
int16_t ToSample(float value) {
    return std::isnan(value) ? int16_t{0} : int16_t(std::lrint(std::clamp(value, -1.0f, 1.0f) * Loudest));
}

class RecipeClip : public SoundClip {
public:
    // The base is set up before the member, so the frame count is read before the synthesiser is
    // moved away.
    explicit RecipeClip(Synthesiser synthesiser)
        : SoundClip(Synthesiser::Rate, synthesiser.FrameCount()), _synthesiser(std::move(synthesiser)) {}

    void Read(int64_t frame, std::span<int16_t> samples) override {
        // One value for each pair of samples; the same value goes to left and right.
        std::vector<float> values(samples.size() / 2);
        _synthesiser.Read(frame, values);
        for (size_t i = 0; i < values.size(); ++i)
            samples[2 * i] = samples[2 * i + 1] = ToSample(values[i]);
    }

private:
    Synthesiser _synthesiser;
};

// Reads an encoded file that lies in memory.
class Decoder {
public:
    explicit Decoder(std::span<const std::byte> bytes) : _bytes(bytes.begin(), bytes.end()) {
        // The empty entry is the one for writing, which a file opened for reading does not need.
        SF_VIRTUAL_IO access{&Size, &Seek, &ReadBytes, nullptr, &Tell};
        _file = sf_open_virtual(&access, SFM_READ, &_facts, this);
        if (_file == nullptr)
            throw FormatError(std::string("This is no sound file: ") + sf_strerror(nullptr));
    }
    // The library holds the address of this object for its callbacks, so it must stay where it is.
    Decoder(const Decoder&) = delete;
    Decoder& operator=(const Decoder&) = delete;
    ~Decoder() { sf_close(_file); }

    const SF_INFO& Facts() const { return _facts; }

    void Read(int64_t frame, std::span<int16_t> samples) {
        // Reads that follow on from each other go without a seek, which can be slow in compressed
        // files.
        if (frame != _next)
            sf_seek(_file, frame, SEEK_SET);
        // Starts as zeros, so frames the file does not deliver come out silent.
        std::vector<float> values(samples.size() / 2 * _facts.channels);
        const sf_count_t got =
            std::max<sf_count_t>(sf_readf_float(_file, values.data(), sf_count_t(samples.size() / 2)), 0);
        _next = frame + got;
        // A single channel goes to both sides; of more than two, only the first two are heard.
        const int right = _facts.channels > 1 ? 1 : 0;
        for (size_t i = 0; i < samples.size() / 2; ++i) {
            samples[2 * i] = ToSample(values[i * _facts.channels]);
            samples[2 * i + 1] = ToSample(values[i * _facts.channels + right]);
        }
    }

private:
    static Decoder& Self(void* self) { return *static_cast<Decoder*>(self); }
    static sf_count_t Size(void* self) { return sf_count_t(Self(self)._bytes.size()); }
    static sf_count_t Tell(void* self) { return Self(self)._place; }
    static sf_count_t Seek(sf_count_t offset, int from, void* self) {
        const sf_count_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? Tell(self) : Size(self);
        // Kept within the bytes, so that the count left in ReadBytes cannot turn negative.
        return Self(self)._place = std::clamp<sf_count_t>(base + offset, 0, Size(self));
    }
    static sf_count_t ReadBytes(void* to, sf_count_t count, void* self) {
        const sf_count_t got = std::clamp<sf_count_t>(count, 0, Size(self) - Tell(self));
        std::copy_n(Self(self)._bytes.begin() + Tell(self), got, static_cast<std::byte*>(to));
        Self(self)._place += got;
        return got;
    }

    std::vector<std::byte> _bytes;
    sf_count_t _place = 0;
    SF_INFO _facts{};
    SNDFILE* _file = nullptr;
    int64_t _next = 0;
};

// Short sounds are decoded once and kept, since many may play at the same time; music is decoded as it plays.
class FileClip : public SoundClip {
public:
    explicit FileClip(std::unique_ptr<Decoder> decoder)
        : SoundClip(decoder->Facts().samplerate, decoder->Facts().frames), _decoder(std::move(decoder)) {
        // Three seconds at 44100 Hz are 264,600 samples, about half a megabyte; anything longer
        // keeps its decoder instead.
        if (Length() > LongestKept)
            return;
        _samples.resize(size_t(2 * FrameCount()));
        _decoder->Read(0, _samples);
        // Frees the copy of the file as well. Read takes a missing decoder as the sign that the
        // samples are kept.
        _decoder = nullptr;
    }

    void Read(int64_t frame, std::span<int16_t> samples) override {
        if (_decoder != nullptr) {
            _decoder->Read(frame, samples);
            return;
        }
        // A frame past the end gives an empty part, and the fill below makes it all silence.
        const std::span kept = std::span(_samples).subspan(std::min(size_t(2 * frame), _samples.size()));
        const auto copied =
            std::ranges::copy(kept.first(std::min(kept.size(), samples.size())), samples.begin());
        std::fill(copied.out, samples.end(), int16_t{0});
    }

private:
    static constexpr double LongestKept = 3;

    std::unique_ptr<Decoder> _decoder;
    std::vector<int16_t> _samples;
};

}

std::shared_ptr<SoundClip> SoundClip::FromFile(std::span<const std::byte> bytes) {
    auto decoder = std::make_unique<Decoder>(bytes);
    const SF_INFO& facts = decoder->Facts();
    // Checked before a FileClip allocates by these numbers. The rate is tested ahead of the
    // division, which a rate of 0 would break.
    if (facts.channels < 1 || facts.samplerate < 1000 || facts.samplerate > 200'000 || facts.frames <= 0 ||
        facts.frames / facts.samplerate > LongestClipSeconds)
        throw FormatError("This sound file holds no sound that can be played");
    return std::make_shared<FileClip>(std::move(decoder));
}

std::shared_ptr<SoundClip> SoundClip::FromRecipe(const SoundRecipe& recipe) {
    return std::make_shared<RecipeClip>(Synthesiser(recipe));
}

}
