/*
 * Finds shown widgets and plays touches and the Escape key by posting input events. The touches
 * share one remembered place, so a lift happens where the finger last was. The routines spread a
 * tap over several frames, with down and up in different ones.
 */
#include "practice/flinger/Finger.h"

#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"

namespace Practice::Finger {

using namespace Engine;
using Kind = Platform::InputEvent::Kind;

namespace {

glm::vec2 finger{0};

void Touch(Kind kind, glm::vec2 place) {
    finger = place;
    Input::Post({.What = kind, .Point = finger});
}

bool IsNamed(const SceneObject& object, std::string_view name) {
    // The slash put before both sides makes whole names match: "Panel/Close" fits
    // "Main/Panel/Close" but not "Main/SidePanel/Close".
    return object.Name() == name ||
           (name.contains('/') && ('/' + object.Path()).ends_with('/' + std::string(name)));
}

}

Ref<SceneObject> Seen(std::string_view name) {
    Ref<SceneObject> found;
    Scenes::VisitShown([&](SceneObject& object) {
        if (IsNamed(object, name))
            found = &object;
        return !found;
    });
    return found;
}

glm::vec2 MiddleOf(const SceneObject& widget) {
    const Transform& place = widget.Transform;
    // From the widget's own coordinates to the world, then through its canvas to pixels.
    return Canvas::Of(widget)->ToScreen(place.ToWorld({place.Corner() + place.Size() / 2.0f, 0}));
}

void PutDown(glm::vec2 place) {
    Touch(Kind::PointerDown, place);
}

void MoveTo(glm::vec2 place) {
    Touch(Kind::PointerMove, place);
}

void Lift() {
    Touch(Kind::PointerUp, finger);
}

// Not faster than a person who looks first.
Routine Tap(glm::vec2 place) {
    while (Pointers::IsEcho(place))
        co_yield NextFrame{};
    PutDown(place);
    co_yield NextFrame{};
    Lift();
    co_yield NextFrame{};
}

void PressBack() {
    for (const Kind kind : {Kind::KeyDown, Kind::KeyUp})
        Input::Post({.What = kind, .KeyCode = Platform::Key::Escape});
}

Routine TapThroughCubes() {
    // The popup is looked up again before each tap. On a screen of 1000 by 2000 the tap lands at
    // (500, 300).
    for (; Scenes::Find("CubeOpenPopup"); co_yield RealSeconds{0.4f})
        co_yield Tap(Screen::Size() * glm::vec2(0.5f, 0.15f));
}

}
