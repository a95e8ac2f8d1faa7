#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/Control.h"

namespace Engine {

class Picture;

// A number between two ends, set by pressing or dragging from left to right. The handle travels the width of
// its parent; the filling is a picture that shows as much of itself.
class Slider : public Control, public IDragHandler {
public:
    // At every real change, also one made by code.
    Signal<float> Changed;

    float Value() const { return _value; }
    void SetValue(float value); // brought between the ends
    float Minimum() const { return _minimum; }
    float Maximum() const { return _maximum; }
    void SetRange(float minimum, float maximum);
    void SetWholeNumbers(bool whole);

    void PointerDown(const PointerEvent& pointer) override;
    void DragBegan(const PointerEvent& pointer) override {}
    void Dragged(const PointerEvent& pointer) override { Follow(pointer); }
    void DragEnded(const PointerEvent& pointer) override {}
    float DragThreshold() const override { return 0; }

protected:
    void Created() override;
    void FieldAnimated() override { ShowValue(); }

private:
    DESCRIBED_FIELDS(Slider)

    float Allowed(float value) const;
    void Follow(const PointerEvent& pointer);
    void ShowValue();

    float _value = 0;
    float _minimum = 0;
    float _maximum = 1;
    bool _wholeNumbers = false;
    Ref<Picture> _filling;
    Ref<SceneObject> _handle;
};

}
