/*
 * Evaluates a curve through keys sorted by time, and reads and writes it as text. The constructor
 * checks the order, which the search in operator() depends on, and puts the keys into a shared
 * constant list. Parse works out the slopes while reading, so that evaluating needs only the two
 * keys around a time.
 */
#include "engine/math/Curve.h"

#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/base/Split.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {
namespace {

constexpr float SteppedSlope = std::numeric_limits<float>::infinity();

// Two keys at the same time have no slope between them; 0 avoids dividing by zero.
float SlopeBetween(const Curve::Key& a, const Curve::Key& b) {
    return b.Time > a.Time ? (b.Value - a.Value) / (b.Time - a.Time) : 0;
}

}

Curve::Curve(std::vector<Key> keys) {
    // Equal times pass: two keys at one time make a jump.
    if (!std::ranges::is_sorted(keys, {}, &Key::Time))
        throw ArgumentError("The keys of a curve must be in the order of their times");
    if (!keys.empty())
        _keys = std::make_shared<const std::vector<Key>>(std::move(keys));
}

Curve Curve::Straight(float startTime, float startValue, float endTime, float endValue) {
    const float slope = SlopeBetween({startTime, startValue}, {endTime, endValue});
    return Curve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
    // Slopes left at 0 make the curve level at both ends.
    return Curve({{startTime, startValue}, {endTime, endValue}});
}

const std::vector<Curve::Key>& Curve::Keys() const {
    static const std::vector<Key> none;
    return _keys != nullptr ? *_keys : none;
}

float Curve::operator()(float time) const {
    if (IsEmpty())
        return 0;
    // The first key later than `time`. Of several keys at exactly this time, the last one is
    // therefore `a` and its value counts.
    const auto next = std::ranges::upper_bound(*_keys, time, {}, &Key::Time);
    if (next == _keys->begin())
        return next->Value;
    const Key& a = *std::prev(next);
    if (next == _keys->end())
        return a.Value;
    const Key& b = *next;
    if (std::isinf(a.SlopeAfter))
        return a.Value;
    // The cubic through both values with both slopes.
    const float length = b.Time - a.Time;
    // The length is above 0 here, since a.Time <= time < b.Time.
    const float t = (time - a.Time) / length;
    const float rest = 1 - t;
    // With level keys of value 0 at time 0 and 1 at time 1, time 0.25 gives 2.5 * 0.0625 = 0.156.
    return a.Value * (1 + 2 * t) * rest * rest + b.Value * (1 + 2 * rest) * t * t +
           length * t * rest * (a.SlopeAfter * rest - b.SlopeBefore * t);
}

Curve Curve::Parse(std::string_view text) {
    std::vector<Key> keys;
    // A straight key needs the key after it for its slope, so its index waits here until all are
    // read.
    std::vector<size_t> straight;
    for (const std::string_view part : Split(text, ',')) {
        const std::vector<std::string_view> words = Words(part);
        if (words.size() < 2 || words.size() > 4)
            throw FormatError(fmt::format("\"{}\" is no key of a curve: time and value, then its run", part));
        Key key{ParseFloat(words[0]), ParseFloat(words[1])};
        if (!keys.empty() && key.Time < keys.back().Time)
            throw FormatError(
                fmt::format("The curve's key \"{}\" comes before the one in front of it", part));
        if (words.size() == 3 && words[2] == "straight") {
            straight.push_back(keys.size());
        } else if (words.size() > 2) {
            key.SlopeAfter = words.back() == "step" ? SteppedSlope : ParseFloat(words.back());
            // A lone "step" leaves SlopeBefore at 0. "0 1 2 step" arrives with slope 2 and then
            // holds; "0 1 2" uses 2 on both sides.
            if (words.size() == 4 || words[2] != "step")
                key.SlopeBefore = ParseFloat(words[2]);
        }
        keys.push_back(key);
    }
    for (const size_t i : straight) {
        // The first key has no neighbour before it and the last none after; those outer slopes
        // stay 0.
        if (i > 0)
            keys[i].SlopeBefore = SlopeBetween(keys[i - 1], keys[i]);
        if (i + 1 < keys.size())
            keys[i].SlopeAfter = SlopeBetween(keys[i], keys[i + 1]);
    }
    return Curve(std::move(keys));
}

std::string Curve::ToText() const {
    std::string text;
    for (const Key& key : Keys()) {
        text += fmt::format("{}{} {}", text.empty() ? "" : ", ", key.Time, key.Value);
        // "straight" is not kept as a word: such keys are written with the slopes worked out for
        // them.
        if (std::isinf(key.SlopeAfter))
            text += fmt::format(" {} step", key.SlopeBefore);
        else if (key.SlopeBefore != 0 || key.SlopeAfter != 0)
            text += fmt::format(" {} {}", key.SlopeBefore, key.SlopeAfter);
    }
    return text;
}

}
