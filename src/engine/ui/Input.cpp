/*
 * Turns posted events into a state that stays the same for a whole frame. Post puts an event into
 * a queue. BeginFrame ages the touches, clears what belonged to the last frame and takes events
 * from the queue until one would come too early for its touch. The questions further down read
 * what that has left. The first touch in the list is the primary pointer; once it is erased, the
 * next one moves up.
 */
#include "engine/ui/Input.h"

#include "engine/scene/Time.h"

#include <algorithm>
#include <deque>
#include <iterator>

namespace Engine::Input {
namespace {

using Platform::InputEvent;
using Kind = InputEvent::Kind;

struct Place {
    double Time;
    glm::vec2 Point;
};

struct State {
    float MaximumPressure = 1;
    std::deque<InputEvent> Waiting;
    std::vector<InputEvent> Events;
    std::vector<Touch> Touches;
    std::vector<Key> WentDown;
    glm::vec2 Point{0, 0};
    std::deque<Place> Way; // of the primary pointer since it went down, as far back as anybody asks
    bool SecondButtonWentDown = false;
    bool MultiTouch = true;
};
State state;

Touch* Find(int pointer) {
    const auto found = std::ranges::find(state.Touches, pointer, &Touch::Pointer);
    return found == state.Touches.end() ? nullptr : &*found;
}

// Whether this event would take from somebody who asks once a frame what its touch has done before.
bool IsTooEarly(const InputEvent& event) {
    // Down, move and up posted within one frame are spread over three: the touch is Began in the
    // first, Moved in the second and Ended in the third.
    const Touch* touch = Find(event.Pointer);
    if (touch == nullptr)
        return false;
    switch (event.What) {
    case Kind::PointerDown:
        // The ended touch stays in the list until the next frame. A new one with the same pointer
        // has to wait until it is gone, or TakePointer would drop it as a duplicate.
        return !touch->IsDown();
    case Kind::PointerMove:
        return touch->Now == Touch::Phase::Began;
    case Kind::PointerUp:
    case Kind::PointerCancelled:
        return touch->Now == Touch::Phase::Began ||
               (touch->Now == Touch::Phase::Moved && !touch->WasSeenMoving);
    default:
        return false;
    }
}

void FollowPrimary(const InputEvent& event) {
    constexpr double longestMemory = 1;
    state.Point = event.Point;
    if (event.What == Kind::PointerDown)
        state.Way.clear();
    // Way was cleared when the button went down and stays empty for a mouse, so PointerPointBefore
    // has no answer.
    if (event.IsMouse) // its moments are only those of the frames
        return;
    state.Way.push_back({event.MadeAt, event.Point});
    // Looks at the second entry, so that one at least a second old remains in front. With times 0,
    // 0.5, 1.2 and 1.6 the limit is 0.6: 0 goes, 0.5 stays, and a question about a whole second
    // back still finds a place.
    while (state.Way.size() > 1 && state.Way[1].Time <= event.MadeAt - longestMemory)
        state.Way.pop_front();
}

// False: it is as if this had never happened.
bool TakePointer(const InputEvent& event) {
    if (event.Button == 1) {
        state.SecondButtonWentDown |= event.What == Kind::PointerDown;
        return false;
    }
    if (event.Button != 0)
        return false;
    Touch* touch = Find(event.Pointer);
    if (event.What == Kind::PointerDown) {
        // With multi-touch off, a finger refused here stays unknown: its later moves and its
        // release find no touch and are dropped too.
        if (touch != nullptr || (!state.MultiTouch && !state.Touches.empty()))
            return false;
        state.Touches.push_back({.Pointer = event.Pointer, .Point = event.Point, .Pressure = event.Pressure});
        if (state.Touches.size() == 1)
            FollowPrimary(event);
        return true;
    }
    if (touch == nullptr) {
        if (event.What != Kind::PointerMove || event.Pointer > 0)
            return false;
        state.Point = event.Point; // the mouse, with no button held
        return true;
    }
    // Adds up, as several moves may be taken in one frame; BeginFrame sets it back to zero.
    touch->Moved += event.Point - touch->Point;
    touch->Point = event.Point;
    touch->Pressure = event.Pressure;
    if (event.What == Kind::PointerUp)
        touch->Now = Touch::Phase::Ended;
    else if (event.What == Kind::PointerCancelled)
        touch->Now = Touch::Phase::Cancelled;
    else if (touch->Now == Touch::Phase::Stationary)
        touch->Now = Touch::Phase::Moved;
    if (touch == state.Touches.data())
        FollowPrimary(event);
    return true;
}

bool Take(const InputEvent& event) {
    switch (event.What) {
    case Kind::PointerDown:
    case Kind::PointerMove:
    case Kind::PointerUp:
    case Kind::PointerCancelled:
        return TakePointer(event);
    case Kind::KeyDown:
        // Holding a key counts as one press, but its repeats still appear in Events.
        if (!event.Repeated)
            state.WentDown.push_back(event.KeyCode);
        return true;
    case Kind::Paused:
        // What was held when the app went to the background is let go somewhere else.
        for (Touch& touch : state.Touches)
            touch.Now = Touch::Phase::Cancelled;
        return true;
    default:
        return true;
    }
}

bool IsPrimary(Touch::Phase phase) {
    return !state.Touches.empty() && state.Touches.front().Now == phase;
}

}

void Post(InputEvent event) {
    // The event brings its time relative to the moment of posting: -0.02 posted at 10 becomes
    // 9.98.
    event.MadeAt += Time::RealNow();
    state.Waiting.push_back(std::move(event));
}

void BeginFrame() {
    // Touches that ended were visible for one frame and go first, before new events can bring
    // their pointers back.
    std::erase_if(state.Touches, [](const Touch& touch) { return !touch.IsDown(); });
    for (Touch& touch : state.Touches) {
        // Has to be read before the phase is set back in the next line. IsTooEarly lets a release
        // through only once a move has been seen for a frame.
        touch.WasSeenMoving |= touch.Now == Touch::Phase::Moved;
        touch.Now = Touch::Phase::Stationary;
        touch.Moved = {0, 0};
    }
    state.Events.clear();
    state.WentDown.clear();
    state.SecondButtonWentDown = false;
    // Stops at the first event that is too early and leaves all behind it waiting, even those of
    // other fingers and keys, so that the order is kept.
    while (!state.Waiting.empty() && !IsTooEarly(state.Waiting.front())) {
        InputEvent event = std::move(state.Waiting.front());
        state.Waiting.pop_front();
        if (Take(event))
            state.Events.push_back(std::move(event));
    }
}

const std::vector<InputEvent>& Events() {
    return state.Events;
}

void Reset() {
    // Also forgets the pressure range and the multi-touch setting, and drops events still waiting.
    state = {};
}

float MaximumPressure() {
    return state.MaximumPressure;
}

bool HasPressure() {
    return state.MaximumPressure != 1;
}

void SetMaximumPressure(float most) {
    state.MaximumPressure = most;
}

const std::vector<Touch>& Touches() {
    return state.Touches;
}
void SetMultiTouch(bool on) {
    state.MultiTouch = on;
}

bool PointerWentDown() {
    return IsPrimary(Touch::Phase::Began);
}
bool IsPointerHeld() {
    return !state.Touches.empty() && state.Touches.front().IsDown();
}
bool PointerWentUp() {
    return IsPrimary(Touch::Phase::Ended);
}
glm::vec2 PointerPoint() {
    return state.Point;
}
std::optional<glm::vec2> PointerPointBefore(double seconds) {
    if (state.Way.empty())
        return std::nullopt;
    const double then = state.Way.back().Time - seconds;
    // Finds the first place later than the moment asked for and steps back to the one before it.
    // With places at 0, 0.1 and 0.2, asking for 0.15 seconds means 0.05 and gives the place at 0.
    // If all are later, the oldest is the answer.
    auto place = std::ranges::find_if(state.Way, [&](const Place& later) { return later.Time > then; });
    if (place != state.Way.begin())
        --place;
    // Two places with the same time show that the times do not tell when the finger was where.
    if (place != state.Way.begin() && std::prev(place)->Time == place->Time)
        return std::nullopt;
    return place->Point;
}
float HeldSeconds() {
    return std::min(Time::RealFrameSeconds(), 0.3f);
}
bool SecondPointerWentDown() {
    return state.SecondButtonWentDown ||
           (state.Touches.size() > 1 && state.Touches[1].Now == Touch::Phase::Began);
}

bool KeyWentDown(Key key) {
    return std::ranges::find(state.WentDown, key) != state.WentDown.end();
}
bool BackWentDown() {
    return KeyWentDown(Key::Escape);
}
void TakeBack() {
    // Events still holds the key; what is taken is the answer of KeyWentDown and BackWentDown.
    std::erase(state.WentDown, Key::Escape);
}

}
