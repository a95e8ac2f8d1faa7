#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>

// What a component implements to be told of touches on its object or on anything below it. Of all objects
// from the topmost one under the pointer upward, the first with such a component takes the press, the click
// or the drag, each by itself: a button in a list is clicked, while the list is dragged. All components of
// that object are told.
namespace Engine {

namespace Platform {
struct InputEvent;
}
class SceneObject;

struct PointerEvent {
    int PointerId = 0;
    glm::vec2 Point{0, 0};      // in pixels, from the lower left
    glm::vec2 PressPoint{0, 0}; // where it went down
    glm::vec2 Moved{0, 0}; // since the last event; for the first of a drag, since it passed the threshold
    // Somebody is dragging with this pointer: a release is then no click.
    bool IsDragging = false;
    // The release is not the player's, and no click either: a call came in, or touches were switched off.
    bool IsCancelled = false;
    float Pressure = 1;
    double MadeAt = 0;       // by Time::RealNow; a slow phone hears of it late
    Ref<SceneObject> Target; // what lies under the pointer, the topmost
};

class IPressHandler {
public:
    virtual ~IPressHandler() = default;
    virtual void PointerDown(const PointerEvent& pointer) = 0;
    // Also when it was moved away meanwhile, and when a drag takes the press over.
    virtual void PointerUp(const PointerEvent& pointer) = 0;
};

// Pressed and released on the same object, without dragging.
class IClickHandler {
public:
    virtual ~IClickHandler() = default;
    virtual void PointerClicked(const PointerEvent& pointer) = 0;
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    // It went down, and may become a drag.
    virtual void DragReady(const PointerEvent& pointer) {}
    virtual void DragBegan(const PointerEvent& pointer) = 0;
    virtual void Dragged(const PointerEvent& pointer) = 0;
    virtual void DragEnded(const PointerEvent& pointer) = 0;
    // One that does not go this way leaves the drag to the next above that does: a strip of cards in a list.
    virtual bool DragsAlong(glm::vec2 direction) const { return true; }
    // A press on what rushes past is meant to stop it, and reaches nothing that lies on it.
    virtual bool IsRushing() const { return false; }
    // How far it has to move, in layout units; below 0 is what is usual (Pointers::DragThreshold).
    virtual float DragThreshold() const { return -1; }
};

// Told on all objects from the one under the pointer upward. Fingers enter with the press and leave with the
// release.
class IHoverHandler {
public:
    virtual ~IHoverHandler() = default;
    virtual void PointerEntered(const PointerEvent& pointer) = 0;
    virtual void PointerExited(const PointerEvent& pointer) = 0;
};

// The wheel of a mouse, in notches.
class IWheelHandler {
public:
    virtual ~IWheelHandler() = default;
    virtual void WheelTurned(glm::vec2 notches) = 0;
};

class ISelectHandler {
public:
    virtual ~ISelectHandler() = default;
    virtual void Selected() = 0;
    virtual void Deselected() = 0;
};

// Keys and written letters go to the selected object, or to the nearest above it that takes them.
class IKeyHandler {
public:
    virtual ~IKeyHandler() = default;
    virtual void KeyPressed(const Platform::InputEvent& event) = 0;
};

}
