/*
 * Turns and shakes a scene object and types out a text, each as a motion that is told which part
 * of its way is done. Turning and shaking need Begin before Apply, since it reads where the object
 * stands and fixes the whole course from there. Apply then works from the part alone and adds
 * nothing up, so uneven frames cause no drift.
 */
#include "engine/tween/Motions.h"

#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"

#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>

namespace Engine {

Object* TurnMotion::Target() const {
    return _object.Get();
}

void TurnMotion::Begin() {
    _start = _object->Transform.LocalEuler();
    // Takes the shorter way round, at most 180 degrees on each axis: from 350 to 10 the remainder
    // of -340 is 20, so the end becomes 370.
    for (int i = 0; i < 3; ++i)
        _end[i] = _start[i] + std::remainder(_end[i] - _start[i], 360.f);
    if (_onlyZ)
        _end.x = _start.x, _end.y = _start.y;
}

void TurnMotion::Apply(float part) {
    _object->Transform.SetLocalEuler(_start * (1 - part) + _end * part);
}

// Ten throws a second for half a second make 5. At least two are needed, one out and the last one
// back to rest; clamping comes before the cast, so a negative product cannot become a huge size.
ShakeMotion::ShakeMotion(Ref<SceneObject> object, ShakenProperty property, float seconds,
                         const Tween::Shake& shake)
    : _object(object), _property(property), _shake(shake),
      _throws(static_cast<size_t>(std::clamp(static_cast<float>(shake.Vibrato) * seconds, 2.f, 1000.f))) {}

Object* ShakeMotion::Target() const {
    return _object.Get();
}

glm::vec3 ShakeMotion::Present() const {
    const Transform& place = _object->Transform;
    switch (_property) {
    case ShakenProperty::Position:
        return place.LocalPosition();
    case ShakenProperty::Rotation:
        return place.LocalEuler();
    default:
        return place.LocalScale();
    }
}

void ShakeMotion::Begin() {
    _rest = Present();
    // On a screen things are thrown about in its plane; turned, only within it.
    const bool flat = _object->Transform.HasRectangle();
    float angle = Random::Float(0, 360);
    for (size_t i = 0; i + 1 < _throws.size(); ++i) {
        // With five throws the strength fades as 1, 0.8, 0.6, 0.4, and the fifth is the rest.
        const float left = 1 - static_cast<float>(i) / static_cast<float>(_throws.size());
        const float strength = _shake.Strength * (_shake.FadeOut ? left : 1);
        const float radians = glm::radians(angle);
        const glm::vec2 line = glm::vec2(std::cos(radians), std::sin(radians)) * strength;
        if (_property == ShakenProperty::Rotation && flat)
            _throws[i] = {0, 0, i % 2 == 0 ? strength : -strength};
        else
            _throws[i] = {line, flat ? 0 : Random::Float(-strength, strength)};
        // The next throw goes roughly to the opposite side, off by at most Randomness degrees.
        angle += 180 + Random::Float(-_shake.Randomness, _shake.Randomness);
    }
    _throws.back() = glm::vec3(0);
}

void ShakeMotion::Apply(float part) {
    const float place = Clamp01(part) * static_cast<float>(_throws.size());
    // At part 1 the place equals the number of throws, so it is held at the last one and ends
    // exactly at rest. With five throws, part 0.5 gives place 2.5: halfway in time from the second
    // throw to the third.
    const size_t next = std::min(static_cast<size_t>(place), _throws.size() - 1);
    const glm::vec3 from = next > 0 ? _throws[next - 1] : glm::vec3(0);
    glm::vec3 offset = Lerp(from, _throws[next], Eased(Ease::OutQuad, place - static_cast<float>(next)));
    if (_shake.Snapping)
        offset = glm::round(offset);
    Transform& object = _object->Transform;
    if (_property == ShakenProperty::Position)
        object.SetLocalPosition(_rest + offset);
    else if (_property == ShakenProperty::Rotation)
        object.SetLocalEuler(_rest + offset);
    else
        object.SetLocalScale(_rest + offset);
}

// Each entry of _ends is the length in bytes that shows so many letters: "<b>Hi</b>" gives 0, 4,
// 9, as the closing mark comes with the last letter.
TypingMotion::TypingMotion(Action<const std::string&> set, std::string text)
    : _set(std::move(set)), _text(std::move(text)), _ends{0} {
    bool inMark = false; // "<b>" and the like come all at once, with the letter after them
    for (size_t i = 0; i < _text.size(); ++i) {
        const char letter = _text[i];
        inMark = inMark || letter == '<';
        // In UTF-8 the bytes 10xxxxxx continue a character, so it is never cut in the middle.
        const bool continues = i + 1 < _text.size() && (_text[i + 1] & 0xC0) == 0x80;
        if (!inMark && !continues)
            _ends.push_back(i + 1);
        inMark = inMark && letter != '>';
    }
    _ends.back() = _text.size();
    _part.reserve(_text.size());
}

void TypingMotion::Apply(float part) {
    const int last = static_cast<int>(_ends.size()) - 1;
    // The small addition keeps a product just under a whole number from losing a letter.
    const int letters = static_cast<int>(Clamp01(part) * static_cast<float>(last) + 0.001f);
    if (letters == _shown)
        return;
    _shown = letters;
    _part.assign(_text, 0, _ends[static_cast<size_t>(letters)]);
    _set(_part);
}

}
