/*
 * Plays random input into the running app. Act and LookForTheWayOut choose a gesture, which posts
 * its events to Input and runs frames through the given callback in between, so that the app takes
 * in a press before its release. One generator feeds the choices, so adding, dropping or
 * reordering a draw changes the rest of the run for the same seed. Targets tells what can be
 * pressed now, and the counts in _pressed steer the choice towards what was pressed less.
 */
#include "tests/app/monkey/Monkey.h"

#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/TextField.h"

#include <fmt/format.h>

#include <algorithm>

using namespace Engine;
using Platform::InputEvent;
using Kind = InputEvent::Kind;

namespace {

constexpr double frameSeconds = 1.0 / 30; // as the lobby draws
constexpr double backgroundFrameSeconds = 1.0 / 10;

struct Target {
    Ref<SceneObject> Object;
    glm::vec2 Place{0, 0};
};

template <class T>
bool Has(const SceneObject& object) {
    return std::ranges::any_of(object.Components(), [](const auto& component) {
        return component->IsRunning() && dynamic_cast<const T*>(component.get()) != nullptr;
    });
}

// A Control decides alone: one that cannot be used is no target, even if its object has a click or
// press handler too.
bool TakesTouches(const SceneObject& object) {
    if (const Ref<Control> control = object.Get<Control>())
        return control->CanBeUsed();
    return Has<IClickHandler>(object) || Has<IPressHandler>(object);
}

// All that a finger could reach now.
std::vector<Target> Targets() {
    Screen::LayOut();
    std::vector<Target> found;
    Scenes::VisitShown([&](SceneObject& object) {
        if (!object.Transform.HasRectangle() || !TakesTouches(object))
            return true;
        const Ref<Canvas> canvas = Canvas::Of(object);
        if (!canvas)
            return true;
        const Transform& box = object.Transform;
        // The middle of the rectangle in its own space, then on the screen. A corner of (-50, -20)
        // and a size of (100, 40) give (0, 0).
        const glm::vec2 place = canvas->ToScreen(box.ToWorld({box.Corner() + box.Size() / 2.f, 0}));
        const glm::vec2 screen = Screen::Size();
        if (place.x < 0 || place.y < 0 || place.x >= screen.x || place.y >= screen.y)
            return true;
        found.push_back({&object, place});
        return true;
    });
    // Something else may cover the middle. What a press there would hit has to lie below the
    // target in the tree, as a label on its button does.
    std::erase_if(found, [](const Target& target) {
        const Ref<SceneObject> hit = Pointers::At(target.Place);
        return !hit || !hit->IsBelow(*target.Object);
    });
    return found;
}

std::string NameOf(Ref<SceneObject> object) {
    return object ? object->Path() : "nothing";
}

}

Monkey::Monkey(uint32_t seed, std::function<void(double)> frame) : _random(seed), _frame(std::move(frame)) {}

// Needs from <= to; with to one less than from, the remainder would be taken of zero. Number(1, 6)
// adds 0 to 5 to 1.
int Monkey::Number(int from, int to) {
    return from + int(_random() % uint32_t(to - from + 1));
}

glm::vec2 Monkey::AnyPlace() {
    const glm::ivec2 screen = Screen::Size();
    const int x = Number(0, screen.x - 1);
    return {x, Number(0, screen.y - 1)};
}

void Monkey::Wait(double seconds) {
    // Rounds up to whole frames: 0.05 seconds run two of them, zero runs none.
    for (double left = seconds; left > 0; left -= frameSeconds)
        _frame(frameSeconds);
}

void Monkey::Act() {
    fmt::print("{:6} ", ++_acts);
    // Out of a hundred acts about 40 press a target, 35 press anywhere, 18 drag, 5 go back and 2
    // pause the app.
    const int choice = Number(1, 100);
    if (choice <= 40)
        PressSomething(3);
    else if (choice <= 75)
        PressAt(AnyPlace());
    else if (choice <= 93)
        Drag();
    else if (choice <= 98)
        PressBack();
    else
        GoAway();
    Wait(Number(1, 20) == 1 ? Number(1, 30) / 10.0 : Number(1, 10) * frameSeconds);
}

void Monkey::LookForTheWayOut() {
    fmt::print("   out ");
    if (Number(1, 5) == 1)
        PressBack();
    else
        PressSomething(30);
    Wait(1);
}

// The one that was pressed least of so many.
void Monkey::PressSomething(int choices) {
    const std::vector<Target> targets = Targets();
    // Without targets the draw below would be Number(0, -1), which divides by zero.
    if (targets.empty())
        return PressAt(AnyPlace());
    const Target* chosen = nullptr;
    for (int i = 0; i < choices; ++i) {
        const Target& other = targets[size_t(Number(0, int(targets.size()) - 1))];
        // Counted by path and not by object, so the counts outlive a screen that is built anew. An
        // unknown path starts at 0, and in a tie the one drawn first stays.
        if (chosen == nullptr || _pressed[NameOf(other.Object)] < _pressed[NameOf(chosen->Object)])
            chosen = &other;
    }
    ++_pressed[NameOf(chosen->Object)];
    PressAt(chosen->Place);
}

void Monkey::PressAt(glm::vec2 place) {
    fmt::print("press {:.0f},{:.0f} {}\n", place.x, place.y, NameOf(Pointers::At(place)));
    // Lines still in the buffer would be lost in a crash.
    std::fflush(stdout);
    Input::Post({.What = Kind::PointerDown, .Point = place});
    Wait(Number(1, 2) * frameSeconds);
    if (Number(1, 20) == 1)
        Wait(1); // long enough for what is held
    Input::Post({.What = Kind::PointerUp, .Point = place});
    // The release has to take effect before TypeIfAsked looks at what is selected.
    _frame(frameSeconds);
    if (Number(1, 6) == 1)
        PressAgain(place);
    TypeIfAsked();
}

// Before anything can have come of the first time.
void Monkey::PressAgain(glm::vec2 place) {
    fmt::print("       twice\n");
    for (const Kind kind : {Kind::PointerDown, Kind::PointerUp}) {
        Input::Post({.What = kind, .Point = place});
        _frame(frameSeconds);
    }
}

void Monkey::TypeIfAsked() {
    static constexpr const char* words[] = {"samba", "안녕하세요", "1",
                                            "",      "<b>",        "a b c d e f g h i j k l m n o p"};
    const Ref<SceneObject> selected = Pointers::Selected();
    if (!selected || !selected->Get<TextField>())
        return;
    Input::Post({.What = Kind::Text, .Written = words[Number(0, std::size(words) - 1)]});
    _frame(frameSeconds);
}

void Monkey::Drag() {
    const glm::vec2 start = AnyPlace(), end = AnyPlace();
    const int frames = Number(2, 12);
    fmt::print("drag {:.0f},{:.0f} to {:.0f},{:.0f} {}\n", start.x, start.y, end.x, end.y,
               NameOf(Pointers::At(start)));
    std::fflush(stdout);
    Input::Post({.What = Kind::PointerDown, .Point = start});
    _frame(frameSeconds);
    for (int i = 1; i <= frames; ++i) {
        // With 4 frames the moves reach 25, 50, 75 and 100 percent of the way, so the last one is
        // already where the pointer goes up.
        Input::Post({.What = Kind::PointerMove, .Point = start + (end - start) * (float(i) / float(frames))});
        _frame(frameSeconds);
    }
    Input::Post({.What = Kind::PointerUp, .Point = end});
    _frame(frameSeconds);
}

void Monkey::PressBack() {
    fmt::print("back\n");
    std::fflush(stdout);
    Input::Post({.What = Kind::KeyDown, .KeyCode = Platform::Key::Escape});
    _frame(frameSeconds);
    Input::Post({.What = Kind::KeyUp, .KeyCode = Platform::Key::Escape});
    _frame(frameSeconds);
}

void Monkey::GoAway() {
    const int frames = Number(1, 30);
    // From 1 to 4096 minutes by doubling, so short and long absences are equally likely.
    int minutes = Number(1, 4) == 1 ? 1 << Number(0, 12) : 0; // up to three days
    // Replaces the minutes drawn above. At 22:10 UTC it is 1439 - 1330 = 109, which leads to
    // 23:59.
    if (Number(1, 8) == 1)                                    // to just before midnight
        minutes = 24 * 60 - 1 - int(Clock::UtcNow().TimeOfDay().TotalMinutes());
    fmt::print("pause of {} frames and {} minutes\n", frames, minutes);
    std::fflush(stdout);
    SetPaused(true);
    Input::Post({.What = Kind::Paused});
    for (int i = 0; i < frames; ++i)
        _frame(backgroundFrameSeconds);
    // The clock jumps after the background frames and before the resume, so the first frame back
    // meets the whole gap at once.
    Clock::Advance(minutes * 60);
    SetPaused(false);
    Input::Post({.What = Kind::Resumed});
    _frame(frameSeconds);
}
