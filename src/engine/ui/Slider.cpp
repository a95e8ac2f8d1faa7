/*
 * Holds a number between two ends and shows it through a filling and a handle. Presses and drags
 * go through Follow, which turns the pointer's place along the track into a number for SetValue.
 * That bounds the number, shows it and tells Changed only if it differs. A new range or a switch
 * to whole numbers sends the present value the same way.
 */
#include "engine/ui/Slider.h"

#include "engine/math/Numbers.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"

#include <algorithm>
#include <utility>

DESCRIBE_COMPONENT(Engine::Slider, (Engine::Control),
                   (_value, _minimum, _maximum, _wholeNumbers, _filling, _handle, Changed), (SetValue),
                   PlainNames(), Element("Changed", "change"))

namespace Engine {

void Slider::Created() {
    _value = Allowed(_value);
    ShowValue();
}

// Rounding comes before the bounds, so with a maximum of 2.5 a value of 2.6 becomes 3 and then
// 2.5. The minimum is applied last and wins if the ends cross.
float Slider::Allowed(float value) const {
    if (std::isnan(value))
        return _minimum;
    return std::max(_minimum, std::min(_wholeNumbers ? RoundAwayFromZero(value) : value, _maximum));
}

void Slider::SetValue(float value) {
    const float before = std::exchange(_value, Allowed(value));
    ShowValue();
    if (_value != before)
        Changed(_value);
}

void Slider::SetRange(float minimum, float maximum) {
    _minimum = minimum;
    _maximum = maximum;
    SetValue(_value);
}

void Slider::SetWholeNumbers(bool whole) {
    _wholeNumbers = whole;
    SetValue(_value);
}

void Slider::PointerDown(const PointerEvent& pointer) {
    Control::PointerDown(pointer);
    Follow(pointer);
}

void Slider::Follow(const PointerEvent& pointer) {
    const Ref<Canvas> canvas = Canvas::Of(Owner());
    if (!CanBeUsed() || !canvas)
        return;
    const SceneObject& track = _handle ? *_handle->Parent() : Owner();
    const float width = track.Transform.Size().x;
    if (const std::optional<glm::vec2> point = canvas->PointOn(track, pointer.Point); point && width > 0)
        SetValue(Lerp(_minimum, _maximum, (point->x - track.Transform.Corner().x) / width));
}

void Slider::ShowValue() {
    // Equal ends would divide by zero, so the part is 0 then.
    const float part = _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;
    if (_filling)
        _filling->SetFillAmount(part);
    if (!_handle)
        return;
    Transform& place = _handle->Transform;
    place.SetAnchors({part, place.AnchorMinimum().y}, {part, place.AnchorMaximum().y});
}

}
