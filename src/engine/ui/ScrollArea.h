#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

#include <optional>

namespace Engine {

// A window onto content that is larger than it: dragged, it follows the finger, glides on, and springs back
// from beyond its ends. Its whole rectangle takes touches; a Mask on the viewport cuts the content off.
// Content that is smaller than the viewport rests at the side where its pivot is.
//
// Code and tweens may move the content directly: the area notices.
class ScrollArea : public Component, public IDragHandler, public IWheelHandler {
public:
    enum class Ends { Elastic, Hard, None };

    // Once in each frame in which the content has moved, whoever moved it; with the Offset.
    Signal<glm::vec2> Moved;

    Ref<SceneObject> Content() const { return _content; }
    void SetContent(Ref<SceneObject> content);
    // The rectangle through which the content is seen: its own, unless another was named.
    Ref<SceneObject> Viewport() const;

    bool IsHorizontal() const { return _horizontal; }
    bool IsVertical() const { return _vertical; }
    void SetDirections(bool horizontal, bool vertical);
    void SetEnds(Ends ends) { _ends = ends; }
    // In layout units; below 0 is what is usual.
    void SetDragThreshold(float distance) { _dragThreshold = distance; }

    // How much of the content lies beyond the viewport's left and upper edge.
    glm::vec2 Offset() const;
    // Goes there at once, as far as the ends allow, and stops gliding.
    void SetOffset(glm::vec2 offset);
    // The offset at the far end, with the content laid out as it is going to be.
    glm::vec2 LargestOffset() const;

    // Of the content, in layout units a second. Only a drag and the glide after it have one.
    glm::vec2 Velocity() const { return _velocity; }
    void SetVelocity(glm::vec2 velocity) { _velocity = velocity; }
    bool IsDragged() const { return _pointer.has_value(); }

    void DragReady(const PointerEvent& pointer) override;
    void DragBegan(const PointerEvent& pointer) override;
    void Dragged(const PointerEvent& pointer) override;
    void DragEnded(const PointerEvent& pointer) override;
    bool DragsAlong(glm::vec2 direction) const override;
    bool IsRushing() const override;
    float DragThreshold() const override { return _dragThreshold; }
    void WheelTurned(glm::vec2 notches) override;

protected:
    void LateStep() override;
    void Hidden() override;

    // Leaves the velocity, and minds no end.
    void Shift(glm::vec2 offset);
    // In each frame, after the content has moved and before anybody is told.
    virtual void ContentPlaced() {}

private:
    DESCRIBED_FIELDS(ScrollArea)

    struct Range {
        float First, Last;
    };

    bool Scrolls(int axis) const { return axis == 0 ? _horizontal : _vertical; }
    Range RangeAlong(int axis) const;
    float BeyondEnds(int axis, float offset) const;
    float Pulled(int axis, float offset, float by) const;
    float Glide(int axis, float offset, float seconds);
    void LayOutContent() const;

    Ref<SceneObject> _content;
    Ref<SceneObject> _viewport;
    bool _horizontal = false;
    bool _vertical = true;
    Ends _ends = Ends::Elastic;
    bool _glides = true;
    float _dragThreshold = -1;

    std::optional<int> _pointer; // that drags it
    glm::vec2 _draggedBy{0, 0};  // in this frame
    glm::vec2 _velocity{0, 0};
    std::optional<glm::vec2> _toldPosition;
    mutable uint32_t _laidOut = 0;
};

}
