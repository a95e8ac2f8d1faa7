/*
 * Draws repeatable random numbers from a table of 55 entries that two positions walk around.
 * Reseed fills the table, NextInteger() changes one entry for each draw, and the other draws are
 * built on it. The order and number of draws and the exact arithmetic are thus part of the result:
 * a change in one method shifts what follows.
 */
#include "foundation/shared/SerializableRandom.h"

#include "engine/base/NumberText.h"
#include "engine/base/Split.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/StringUtility.h"
#include "foundation/shared/Utf16.h"

#include <fmt/ranges.h>

#include <cstdlib>
#include <limits>
#include <random>

DESCRIBE_RECORD(Common::Utility::RandomProvider, (), (Random), Element("Random", "State"))

// A fused multiply and add would round once where other platforms round twice.
#pragma STDC FP_CONTRACT OFF

namespace Common::Utility {
namespace {

constexpr int MBIG = std::numeric_limits<int>::max();
constexpr int MSEED = 161803398;

// Goes through unsigned numbers, where overflow wraps around; in int it would be undefined.
int Plus(int a, int b) {
    return static_cast<int>(static_cast<uint32_t>(a) + static_cast<uint32_t>(b));
}
int Minus(int a, int b) {
    return static_cast<int>(static_cast<uint32_t>(a) - static_cast<uint32_t>(b));
}
// Brings a negative difference back into range: -1 becomes 2147483646.
int WithoutSign(int a) {
    return a < 0 ? Plus(a, MBIG) : a;
}

}

SerializableRandom::SerializableRandom() {
    Reseed();
}

void SerializableRandom::Reseed(int seed) {
    _seed = seed;
    _inext = 0;
    _inextp = 21;

    // The smallest int has no positive counterpart, so MBIG stands in. The sign is dropped: 5 and
    // -5 give the same sequence.
    int mj = MSEED - (seed == std::numeric_limits<int>::min() ? MBIG : std::abs(seed));
    int mk = 1;
    _seedArray[55] = mj;
    for (size_t i = 1; i < 55; ++i) {
        // 21 and 55 share no factor, so i from 1 to 54 reaches each of the entries 1 to 54 once:
        // 21, 42, 8 and so on.
        const size_t ii = 21 * i % 55;
        _seedArray[ii] = mk;
        mk = WithoutSign(Minus(mj, mk));
        mj = _seedArray[ii];
    }
    for (int round = 0; round < 4; ++round)
        for (size_t i = 1; i < 56; ++i)
            _seedArray[i] = WithoutSign(Minus(_seedArray[i], _seedArray[1 + (i + 30) % 55]));
}

void SerializableRandom::Reseed(std::string_view seed) {
    Reseed(StringHash::GetHashCode(seed));
}

void SerializableRandom::Reseed() {
    Reseed(static_cast<int>(std::random_device()()));
}

std::vector<int> SerializableRandom::GetState() const {
    // Three numbers and 56 entries make up StateSize.
    std::vector<int> state{_seed, _inext, _inextp};
    state.insert(state.end(), _seedArray.begin(), _seedArray.end());
    return state;
}

void SerializableRandom::LoadState(std::span<const int> saveState) {
    const auto isPosition = [](int position) { return position >= 0 && position <= 55; };
    // The size is tested first, as the positions can be read only if they exist.
    if (saveState.size() != StateSize || !isPosition(saveState[1]) || !isPosition(saveState[2]))
        throw Engine::Error("TessaryRandom state was corrupted!");
    _seed = saveState[0];
    _inext = saveState[1];
    _inextp = saveState[2];
    std::ranges::copy(saveState.subspan(3), _seedArray.begin());
}

int SerializableRandom::NextInteger() {
    // After 55 comes 1, which leaves out entry 0. The first draw after seeding uses entries 1 and
    // 22.
    const auto next = [](int position) { return position >= 55 ? 1 : position + 1; };
    _inext = next(_inext);
    _inextp = next(_inextp);
    int& entry = _seedArray[size_t(_inext)];
    entry = Minus(entry, _seedArray[size_t(_inextp)]);
    // Keeps MBIG itself out, so that NextDouble() stays below 1.
    if (entry == MBIG)
        --entry;
    entry = WithoutSign(entry);
    return entry;
}

int SerializableRandom::NextInteger(int maxValue) {
    // Cuts off the fraction: 0.5 of 256 gives 128. A bound of 0 gives 0 but still uses up a draw.
    return static_cast<int>(NextDouble() * maxValue);
}

int SerializableRandom::NextInteger(int minValue, int maxValue) {
    return Plus(minValue, NextInteger(Minus(maxValue, minValue)));
}

int SerializableRandom::NextRange(int minValue, int maxValue) {
    return NextInteger(minValue, Plus(maxValue, 1));
}

double SerializableRandom::NextDouble() {
    // Dividing by MBIG instead could round differently and break the match with other platforms.
    return NextInteger() * (1.0 / MBIG);
}

double SerializableRandom::NextDouble(double minValue, double maxValue) {
    return (maxValue - minValue) * NextDouble() + minValue;
}

float SerializableRandom::NextFloat() {
    return static_cast<float>(NextDouble());
}

float SerializableRandom::NextFloat(float minValue, float maxValue) {
    return (maxValue - minValue) * NextFloat() + minValue;
}

uint8_t SerializableRandom::NextByte() {
    return static_cast<uint8_t>(NextInteger(256));
}

uint8_t SerializableRandom::NextByte(uint8_t maxValue) {
    return static_cast<uint8_t>(NextInteger(maxValue));
}

uint8_t SerializableRandom::NextByte(uint8_t minValue, uint8_t maxValue) {
    return static_cast<uint8_t>(NextInteger(minValue, maxValue));
}

bool SerializableRandom::NextBool() {
    return NextInteger(2) == 1;
}

std::string SerializableRandom::NextString(std::string_view possibleCharacters, int length) {
    const std::u16string possible = ToUtf16(possibleCharacters);
    std::u16string text;
    // Draws UTF-16 units, so `length` counts those and not bytes. With nothing to choose from,
    // Choose throws.
    for (int i = 0; i < length; ++i)
        text += Choose(possible);
    return ToUtf8(text);
}

bool SerializableRandom::NextProbability(float percent) {
    if (percent >= 1)
        return true;
    if (percent <= 0)
        return false;
    return NextDouble() <= percent;
}

bool SerializableRandom::NextProbability(int percent) {
    if (percent > 99)
        return true;
    if (percent < 1)
        return false;
    // The roll has 101 outcomes, 0 to 100: at 50 the rolls 0 to 50 succeed.
    return percent >= NextInteger(101);
}

bool SerializableRandom::NextOdds(int a, int b) {
    // Converted before dividing, as 1 / 4 in int would be 0.
    return NextProbability(static_cast<float>(a) / static_cast<float>(b));
}

}

namespace Engine {

using Common::Utility::SerializableRandom;

void TextForm<SerializableRandom>::Read(SerializableRandom& value, std::string_view text) {
    std::vector<int> state;
    for (const std::string_view number : Split(text, ','))
        state.push_back(int(ParseInteger(number, INT32_MIN, INT32_MAX)));
    // The numbers are gathered first, so text with a wrong count or position leaves the generator
    // unchanged.
    value.LoadState(state);
}

std::string TextForm<SerializableRandom>::Write(const SerializableRandom& value) {
    // In the order that LoadState expects: seed, both positions, table.
    return fmt::format("{}", fmt::join(value.GetState(), ","));
}

}
