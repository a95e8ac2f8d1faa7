/*
 * Turns the input events of a frame into handler calls on scene objects. Step passes the events to
 * Hand, which picks by kind: Down works out who gets the press, the click and the drag and stores
 * that as a Press, moves go through Move, Hover and Drag, and End takes the entry out and tells of
 * the release. All of it shares one state, which also records the last tap, so that a press on a
 * screen that has just changed can be held back. Handlers may call back into this code, so a Press
 * is looked up again by its pointer after they have run.
 */
#include "engine/ui/Pointers.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasRaycaster.h"
#include "engine/ui/Control.h"
#include "engine/ui/Input.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <limits>
#include <ranges>
#include <utility>

namespace Engine::Pointers {
namespace {

using Platform::InputEvent;
using Kind = InputEvent::Kind;

// A pointer that is down, and who deals with it.
struct Press {
    int Pointer = 0;
    PointerEvent Event;
    // Filled just before PointerDown is told and emptied when the drag of another object takes
    // over, so that PointerUp comes once.
    Ref<SceneObject> Pressed;
    Ref<SceneObject> Clickable;
    Ref<SceneObject> Draggable;
    std::vector<Ref<SceneObject>> Entered; // from the topmost object upward
};

// Where the finger came down last, and when, for what it meant.
struct Tap {
    double Time = -1e9;
    glm::vec2 Point{0};
    // Of the last one that was meant.
    double MeantTime = -1e9;
    Ref<SceneObject> Screen; // none beside all screens
    double SeenTime = -1e9;  // when what the last release or a wait has brought came onto the screen
    // That lay there until then. The finger may have opened it while it was held.
    Ref<SceneObject> ScreenBefore;
};

struct State {
    bool Enabled = true;
    float Threshold = 10;
    Ref<SceneObject> Selected;
    std::vector<Press> Presses;
    Press Mouse{.Pointer = -1}; // with no button held
    Tap Last;
    bool Shielded = false;
};
State state;

constexpr double secondsOfAnEcho = 0.6;
constexpr double secondsOfAllEchoes = 1.5; // whoever still taps on means the new screen
constexpr float fingersBreadth = 100;      // in layout units

// Calls one operation of all components of an object that have it. What one of them throws is logged, and the
// others are told nevertheless.
template <class Handler, class Call>
void Tell(Ref<SceneObject> object, Call&& call) {
    if (!object)
        return;
    // Gathered before the first call, since a handler may add or remove components of the object
    // while the others are still to be told.
    std::vector<Ref<Component>> components;
    for (const auto& component : object->Components())
        if (component->IsRunning() && dynamic_cast<Handler*>(component.get()) != nullptr)
            components.emplace_back(component.get());
    for (const Ref<Component>& component : components) {
        if (!component)
            continue; // gone by what another one did
        try {
            call(dynamic_cast<Handler&>(*component));
        } catch (...) {
            Log::CurrentException(fmt::format("A touch on {}", object.Remains()->Path()));
        }
    }
}

template <class Handler>
Ref<SceneObject> FindHandler(Ref<SceneObject> from) {
    // Begins with the object itself. Components that are not running are passed over, and an empty
    // start finds nothing.
    for (SceneObject* object = from.Get(); object != nullptr; object = object->ParentPointer())
        for (const auto& component : object->Components())
            if (component->IsRunning() && dynamic_cast<Handler*>(component.get()) != nullptr)
                return object;
    return nullptr;
}

template <class Test>
bool AnyDragHandler(const SceneObject& object, Test&& test) {
    return std::ranges::any_of(object.Components(), [&](const auto& component) {
        const auto* handler = dynamic_cast<const IDragHandler*>(component.get());
        return handler != nullptr && component->IsRunning() && test(*handler);
    });
}

void Hover(Press& press, Ref<SceneObject> target) {
    // Compares the old and the new chain of parents and tells only the difference. From a label in
    // a button to an icon in the same button, the label is left and the icon entered, while the
    // button and all above it hear nothing. Leaving goes from the innermost object upward,
    // entering from the outermost down.
    std::vector<Ref<SceneObject>> now;
    for (SceneObject* object = target.Get(); object != nullptr; object = object->ParentPointer())
        now.emplace_back(object);
    if (now == press.Entered)
        return;
    // A handler may drop all presses, this one too.
    const std::vector<Ref<SceneObject>> before = std::exchange(press.Entered, now);
    // A copy, since the press may be gone after the first handler.
    const PointerEvent event = press.Event;
    for (const Ref<SceneObject>& object : before)
        if (std::ranges::find(now, object) == now.end())
            Tell<IHoverHandler>(object, [&](IHoverHandler& handler) { handler.PointerExited(event); });
    for (const Ref<SceneObject>& object : std::views::reverse(now))
        if (std::ranges::find(before, object) == before.end())
            Tell<IHoverHandler>(object, [&](IHoverHandler& handler) { handler.PointerEntered(event); });
}

void Move(PointerEvent& pointer, const InputEvent& event) {
    // Has to come before Point is overwritten, as it is the way from the last point to this one.
    pointer.Moved = event.Point - pointer.Point;
    pointer.Point = event.Point;
    pointer.Pressure = event.Pressure;
    pointer.MadeAt = event.MadeAt;
    pointer.Target = At(event.Point);
}

Press* Find(int pointer) {
    // The result points into the vector, so it holds only until a press is added or removed.
    const auto found = std::ranges::find(state.Presses, pointer, &Press::Pointer);
    return found == state.Presses.end() ? nullptr : &*found;
}

Ref<SceneObject> ScreenOf(Ref<SceneObject> target) {
    // A screen is known by the object at the root of its canvas; empty means beside all screens.
    const Ref<Canvas> canvas = target ? Canvas::Of(*target) : nullptr;
    return canvas ? &canvas->Root().Owner() : nullptr;
}

Ref<SceneObject> TopmostAt(glm::vec2 screenPoint, bool passesShields) {
    // Last drawn lies on top, so the search runs backward and the first canvas with a hit decides.
    for (const Canvas* canvas : std::views::reverse(Canvas::InDrawingOrder()))
        if (const Ref<CanvasRaycaster> raycaster = canvas->Get<CanvasRaycaster>();
            raycaster && raycaster->IsRunning() && !(passesShields && canvas->IsShield()))
            if (const auto hits = raycaster->Hits(screenPoint); !hits.empty())
                return hits.front();
    return nullptr;
}

bool IsEchoOn(Ref<SceneObject> target, glm::vec2 point, double time) {
    const Ref<Canvas> canvas = target ? Canvas::Of(*target) : nullptr;
    const Tap& last = state.Last;
    // Two screens may also have been there side by side: then the last one still lies where it was pressed.
    const Ref<SceneObject> there = ScreenOf(MeantAt(last.Point));
    // No echo without a canvas, on the screen that was meant last, or while that screen still lies
    // where the last tap was: then nothing has changed under the finger.
    if (!canvas || ScreenOf(target) == last.Screen || there == last.Screen)
        return false;
    // The breadth is in layout units and the points are in pixels: at a scale factor of 2 it
    // reaches 200 pixels.
    const bool isNear = glm::distance(point, last.Point) < fingersBreadth * canvas->ScaleFactor();
    // A finger that is elsewhere, too, meant what a new screen has covered.
    if (time <= last.SeenTime && there != last.ScreenBefore)
        return isNear || (last.Screen && last.Screen->IsShownInScene());
    // Both limits count, one from the last tap and one from the last that was meant. After a meant
    // tap at 0 s, taps at 0.4, 0.8 and 1.2 s are echoes, and the one at 1.6 s is past the 1.5 s
    // and counts.
    return isNear && time - last.Time < secondsOfAnEcho && time - last.MeantTime < secondsOfAllEchoes;
}

// Answers whether it is an echo.
bool NoteTap(glm::vec2 point, double time) {
    const Ref<SceneObject> meant = MeantAt(point);
    // Asked before the record changes, since it compares with the tap before. An echo renews time
    // and place, but not MeantTime and Screen; otherwise a steady rhythm would never run out.
    const bool isEcho = IsEchoOn(meant, point, time);
    if (!isEcho) {
        state.Last.MeantTime = time;
        state.Last.Screen = ScreenOf(meant);
    }
    state.Last.Time = time;
    state.Last.Point = point;
    return isEcho;
}

// A handler may switch everything off, so here and below the press is looked for anew after each call.
void Down(const InputEvent& event) {
    PointerEvent told{.PointerId = event.Pointer, .Point = event.Point, .PressPoint = event.Point};
    // Point is already that of the event, so Moved comes out as zero; this fills in pressure, time
    // and target.
    Move(told, event);
    const Ref<SceneObject> draggable = FindHandler<IDragHandler>(told.Target);
    // Noted before any handler runs, while the screens are still those that the finger came down
    // on.
    const bool isEcho = NoteTap(event.Point, event.MadeAt);
    const bool onlyStops = draggable && AnyDragHandler(*draggable, std::mem_fn(&IDragHandler::IsRushing));
    // An echo, or a press that stops something rushing, finds nobody to press or click, but keeps
    // its draggable.
    const Ref<SceneObject> meant = isEcho || onlyStops ? nullptr : told.Target;
    const Ref<SceneObject> pressed = FindHandler<IPressHandler>(meant);
    // Entered before the first handler is called, so that one that drops all presses finds this
    // one too.
    state.Presses.push_back({.Pointer = event.Pointer,
                             .Event = told,
                             .Clickable = FindHandler<IClickHandler>(meant),
                             .Draggable = draggable});

    const Ref<SceneObject> control = FindHandler<Control>(meant);
    // Only the nearest control counts: when it cannot be used, or there is none, the selection is
    // cleared. An echo leaves it as it was.
    if (!isEcho)
        Select(control && control->Get<Control>()->CanBeUsed() ? control : nullptr);
    // The mouse without a button leaves first, so that the same objects are not entered twice
    // over.
    Hover(state.Mouse, nullptr);
    if (Press* press = Find(event.Pointer))
        Hover(*press, told.Target);
    if (Press* press = Find(event.Pointer)) {
        // Set only now: had a hover handler dropped the press, PointerUp would otherwise have come
        // without a PointerDown.
        press->Pressed = pressed;
        Tell<IPressHandler>(pressed, [&](IPressHandler& handler) { handler.PointerDown(told); });
    }
    if (Find(event.Pointer) != nullptr)
        Tell<IDragHandler>(draggable, [&](IDragHandler& handler) { handler.DragReady(told); });
}

float ThresholdOf(const SceneObject& object) {
    // A handler's own threshold of 0 or more goes before the general one; with several on the
    // object the last one counts.
    float threshold = state.Threshold;
    for (const auto& component : object.Components())
        if (const auto* handler = dynamic_cast<const IDragHandler*>(component.get()))
            if (handler->DragThreshold() >= 0)
                threshold = handler->DragThreshold();
    const Ref<Canvas> canvas = Canvas::Of(object);
    // From layout units to pixels: 10 at a scale factor of 3 is 30 pixels.
    return threshold * (canvas ? canvas->ScaleFactor() : 1);
}

// The first from here upward that goes this way; when none does, it stays where it is.
Ref<SceneObject> DraggedAlong(Ref<SceneObject> first, glm::vec2 direction) {
    // One running handler that refuses the direction is enough to pass its object over.
    const auto goesAcross = [&](const IDragHandler& handler) { return !handler.DragsAlong(direction); };
    for (Ref<SceneObject> object = first; object; object = FindHandler<IDragHandler>(object->Parent()))
        if (!AnyDragHandler(*object, goesAcross))
            return object;
    return first;
}

void Drag(int pointer) {
    Press* press = Find(pointer);
    if (press == nullptr || !press->Draggable)
        return;
    Ref<SceneObject> draggable = press->Draggable;
    if (!press->Event.IsDragging) {
        const glm::vec2 way = press->Event.Point - press->Event.PressPoint;
        const float threshold = ThresholdOf(*draggable);
        if (glm::length(way) <= threshold)
            return;
        press->Draggable = draggable = DraggedAlong(draggable, way);
        press->Event.IsDragging = true;
        // Only what goes beyond the threshold, so that the content does not jump: with a threshold
        // of 10 and a way of (0, 14), Moved is (0, 4).
        press->Event.Moved = way - glm::normalize(way) * threshold;
        const PointerEvent told = press->Event;
        // The drag takes the press away from whoever else had it.
        if (press->Pressed != draggable)
            Tell<IPressHandler>(std::exchange(press->Pressed, nullptr),
                                [&](IPressHandler& handler) { handler.PointerUp(told); });
        if (Find(pointer) != nullptr)
            Tell<IDragHandler>(draggable, [&](IDragHandler& handler) { handler.DragBegan(told); });
        if ((press = Find(pointer)) == nullptr)
            return;
    }
    // The event that begins a drag arrives here as well, with the same Moved as in DragBegan, so a
    // handler should add it up in one of the two only.
    const PointerEvent told = press->Event;
    Tell<IDragHandler>(draggable, [&](IDragHandler& handler) { handler.Dragged(told); });
}

void End(int pointer, bool mayClick) {
    Press* found = Find(pointer);
    if (found == nullptr)
        return;
    // Taken out before anybody is told: a handler that drops all presses then cannot end this one
    // a second time.
    Press press = std::move(*found);
    state.Presses.erase(state.Presses.begin() + (found - state.Presses.data()));
    press.Event.IsCancelled = !mayClick;
    const PointerEvent& event = press.Event;
    // The handlers below may open or close a screen. What lies there is noted before they run, and
    // infinity stands for not yet seen, until the next Step puts in its time.
    if (press.Pressed || press.Clickable) {
        state.Last.SeenTime = std::numeric_limits<double>::infinity();
        state.Last.ScreenBefore = ScreenOf(MeantAt(state.Last.Point));
    }
    Tell<IPressHandler>(press.Pressed, [&](IPressHandler& handler) { handler.PointerUp(event); });
    // The finger may slide within the object, as long as the nearest click handler above the
    // release is still the same one.
    if (mayClick && !event.IsDragging && press.Clickable &&
        press.Clickable == FindHandler<IClickHandler>(event.Target))
        Tell<IClickHandler>(press.Clickable, [&](IClickHandler& handler) { handler.PointerClicked(event); });
    if (event.IsDragging)
        Tell<IDragHandler>(press.Draggable, [&](IDragHandler& handler) { handler.DragEnded(event); });
    Hover(press, nullptr);
}

void DropPresses() {
    while (!state.Presses.empty())
        End(state.Presses.back().Pointer, false);
}

void Wheel(const InputEvent& event) {
    Tell<IWheelHandler>(FindHandler<IWheelHandler>(At(event.Point)),
                        [&](IWheelHandler& handler) { handler.WheelTurned(event.Scroll); });
}

void Key(const InputEvent& event) {
    // With nothing selected the key goes to nobody.
    Tell<IKeyHandler>(FindHandler<IKeyHandler>(state.Selected),
                      [&](IKeyHandler& handler) { handler.KeyPressed(event); });
}

void Hand(const InputEvent& event) {
    switch (event.What) {
    case Kind::PointerDown:
        return Down(event);
    case Kind::PointerMove:
        if (Press* press = Find(event.Pointer)) {
            Move(press->Event, event);
            Hover(*press, press->Event.Target);
            Drag(event.Pointer);
        } else if (event.Pointer < 0) {
            // A negative pointer without a press is the mouse gliding; a move of any other pointer
            // without a press is ignored.
            Move(state.Mouse.Event, event);
            Hover(state.Mouse, state.Mouse.Event.Target);
        }
        return;
    case Kind::PointerUp:
    case Kind::PointerCancelled:
        // Brings Target up to date, by which End decides on the click. It begins no drag, however
        // far the release lies from the last move.
        if (Press* press = Find(event.Pointer))
            Move(press->Event, event);
        return End(event.Pointer, event.What == Kind::PointerUp);
    case Kind::Wheel:
        return Wheel(event);
    case Kind::KeyDown:
    case Kind::Text:
    case Kind::Composition:
        return Key(event);
    case Kind::Paused:
        return DropPresses();
    default:
        return;
    }
}

}

void SetEnabled(bool enabled) {
    state.Enabled = enabled;
    if (enabled)
        return;
    // Handlers get their PointerUp with IsCancelled set. The selection stays.
    DropPresses();
    Hover(state.Mouse, nullptr);
}

Ref<SceneObject> Selected() {
    return state.Selected;
}

void Select(Ref<SceneObject> object) {
    if (state.Selected == object)
        return;
    const Ref<SceneObject> before = std::exchange(state.Selected, object);
    Tell<ISelectHandler>(before, [](ISelectHandler& handler) { handler.Deselected(); });
    // Deselected may have selected something else, which has then been told already.
    if (state.Selected == object)
        Tell<ISelectHandler>(object, [](ISelectHandler& handler) { handler.Selected(); });
}

float DragThreshold() {
    return state.Threshold;
}
void SetDragThreshold(float distance) {
    state.Threshold = distance;
}

Ref<SceneObject> At(glm::vec2 screenPoint) {
    return TopmostAt(screenPoint, false);
}
Ref<SceneObject> MeantAt(glm::vec2 screenPoint) {
    return TopmostAt(screenPoint, true);
}

bool IsEcho(glm::vec2 screenPoint) {
    // Only asks: unlike a real press it leaves the record of the last tap alone.
    return IsEchoOn(MeantAt(screenPoint), screenPoint, Time::RealNow());
}

void Reset() {
    // Back to the defaults, threshold and selection included, without telling any handler.
    state = {};
}

void Step() {
    // Has to stand before the check of the shield, whose infinity is to last until the next Step.
    state.Last.SeenTime = std::min(state.Last.SeenTime, Time::RealNow());
    const bool isShielded = std::ranges::any_of(Canvas::InDrawingOrder(), &Canvas::IsShield);
    if (std::exchange(state.Shielded, isShielded) && !isShielded) {
        // The picture still has the shield, and not yet the screen that may have come with its end.
        state.Last.SeenTime = std::numeric_limits<double>::infinity();
        state.Last.ScreenBefore = state.Last.Screen;
    }
    if (!state.Enabled)
        return;
    // A list of its own, which handlers cannot change during the loop. Should one of them switch
    // touches off, the remaining events are dropped.
    const std::vector<InputEvent> events = Input::Events();
    for (const InputEvent& event : events)
        if (state.Enabled)
            Hand(event);
}

}
