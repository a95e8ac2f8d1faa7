#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A value over time, drawn through keys; before the first and after the last it holds their values. Copies
// share the keys, so they cost nothing.
//
// As text: "0 0, 0.5 1 straight, 1 0". Each key has a time, a value and how the curve runs there: level,
// unless it says otherwise, so that it eases in and out; "straight" toward both neighbours; "step" holds the
// value until the next key; or one number, its slope, or two, the slopes before and after it.
class Curve {
public:
    struct Key {
        float Time = 0, Value = 0;
        float SlopeBefore = 0, SlopeAfter = 0; // an infinite SlopeAfter holds the value until the next key

        friend bool operator==(const Key&, const Key&) = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys); // in the order of their times
    static Curve Straight(float startTime, float startValue, float endTime, float endValue);
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);
    static Curve Parse(std::string_view text); // FormatError when it is none

    float operator()(float time) const; // 0 without keys

    bool IsEmpty() const { return KeyCount() == 0; }
    int KeyCount() const { return _keys != nullptr ? static_cast<int>(_keys->size()) : 0; }
    float LastTime() const { return IsEmpty() ? 0 : _keys->back().Time; }
    const std::vector<Key>& Keys() const;

    std::string ToText() const;

private:
    std::shared_ptr<const std::vector<Key>> _keys;
};

// For described fields.
template <class T>
struct TextForm;
template <>
struct TextForm<Curve> {
    static void Read(Curve& value, std::string_view text) { value = Curve::Parse(text); }
    static std::string Write(const Curve& value) { return value.ToText(); }
};

}
