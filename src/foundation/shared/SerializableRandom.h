#pragma once

#include "engine/base/Errors.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
template <class T>
struct TextForm;
}

namespace Common::Utility {

// Random numbers that the servers can repeat: a seed gives the same sequence on every platform, and the whole
// position in it can be saved and taken up again. Knuth's subtractive method.
class SerializableRandom {
public:
    static constexpr size_t StateSize = 59;

    SerializableRandom(); // a seed that nobody can guess
    explicit SerializableRandom(int seed) { Reseed(seed); }
    explicit SerializableRandom(std::string_view seed) { Reseed(seed); }
    explicit SerializableRandom(std::span<const int> saveState) { LoadState(saveState); }

    int Seed() const { return _seed; }
    void Seed(int seed) { Reseed(seed); }
    void Reseed(int seed);
    void Reseed(std::string_view seed);
    void Reseed();
    void Reset() { Reseed(_seed); }

    std::vector<int> GetState() const;
    // Throws and changes nothing when it is no such state.
    void LoadState(std::span<const int> saveState);

    // Upper bounds are excluded but for NextRange.
    int NextInteger();
    int NextInteger(int maxValue);
    int NextInteger(int minValue, int maxValue);
    int NextRange(int minValue, int maxValue);
    double NextDouble();
    double NextDouble(double minValue, double maxValue);
    float NextFloat();
    float NextFloat(float minValue, float maxValue);
    uint8_t NextByte();
    uint8_t NextByte(uint8_t maxValue);
    uint8_t NextByte(uint8_t minValue, uint8_t maxValue);
    bool NextBool();
    std::string NextString(std::string_view possibleCharacters, int length);

    // A sure thing, either way, draws nothing.
    bool NextProbability(float percent); // a chance from 0 to 1
    bool NextProbability(int percent);   // a roll from 0 to 100 has to stay at or below it
    bool NextOdds(int a, int b);         // a in b

    // Many at a time: `random.Fill(buffer, [&] { return random.NextRange(1, 6); })`
    template <class List, class Draw>
    void Fill(List& buffer, Draw draw) {
        std::ranges::generate(buffer, draw);
    }
    template <class Draw>
    auto Many(size_t quantity, Draw draw) {
        std::vector<decltype(draw())> values(quantity);
        Fill(values, draw);
        return values;
    }

    template <class List>
    int NextIndex(const List& list) {
        return NextInteger(int(std::size(list)));
    }
    // IndexError when there is nothing to choose from.
    template <class List>
    auto& Choose(List& list) {
        return list[Checked(NextIndex(list), std::size(list))];
    }
    // Independent choices: one may come up again.
    template <class List>
    auto Choose(const List& list, size_t quantity) {
        std::vector<std::ranges::range_value_t<List>> chosen;
        for (size_t i = 0; i < quantity; ++i)
            chosen.push_back(Choose(list));
        return chosen;
    }
    template <class List>
    void Shuffle(List& list) {
        for (size_t n = std::size(list); n > 1; --n)
            std::swap(list[Checked(NextInteger(0, int(n)), n)], list[n - 1]);
    }

private:
    static size_t Checked(int index, size_t count) {
        if (index < 0 || size_t(index) >= count)
            throw Engine::IndexError("Nothing to choose from");
        return size_t(index);
    }

    int _seed = 0;
    int _inext = 0;
    int _inextp = 0;
    std::array<int, 56> _seedArray{}; // entry 0 takes no part
};

// How records and messages hold a generator: as its saved state.
struct RandomProvider {
    RandomProvider() = default;
    explicit RandomProvider(int seed) : Random(seed) {}

    SerializableRandom Random;
};

}

template <>
struct Engine::TextForm<Common::Utility::SerializableRandom> {
    static void Read(Common::Utility::SerializableRandom& value, std::string_view text);
    static std::string Write(const Common::Utility::SerializableRandom& value);
};
