#include "online/requests/Gains.h"

#include "engine/OfThisRun.h"
#include "engine/base/Contains.h"
#include "online/requests/MatchAPI.h"
#include "ui/loading/Cover.h"
#include "ui/popups/OpenPopups.h"
#include "ui/popups/PopupController.h"

#include <deque>
#include <iterator>

namespace Lobby {
namespace {

using Roots = std::vector<Engine::Ref<Engine::SceneObject>>;
using UI2::OpenPopups::All;

struct Gain {
    std::function<void()> Open;
    Roots Below = {}; // what it may cover
    bool IsGreeting = false;
    bool IsScreen = false; // of the player's own, as if they had opened it
};

struct State {
    std::deque<Gain> Waiting;
    Roots Shown; // what they have opened
};

State& OfThisStart() {
    return Engine::OfThisStart<State>();
}

// The player's own popups: no other gain, and no curtain that is about to rise.
Roots WhatIsAskedFrom() {
    Roots roots = All();
    std::erase_if(roots, [](const auto& root) {
        return !root->template Get<UI2::PopupController>() || Engine::Contains(OfThisStart().Shown, root);
    });
    return roots;
}

// A greeting does not come between a press and what that brings.
bool IsItsTime(const Gain& gain) {
    return !MatchAPI::IsSearching() && !(gain.IsGreeting && UI2::IsScreenCovered()) &&
           UI2::OpenPopups::IsLobbyInSight(gain.Below);
}

}

void Gains::Show(std::function<void()> open) {
    Gain gain{std::move(open), WhatIsAskedFrom()};
    auto& waiting = OfThisStart().Waiting;
    waiting.insert(IsItsTime(gain) ? waiting.begin() : waiting.end(), std::move(gain));
    ShowNext();
}

void Gains::Greet(std::function<void()> open) {
    OfThisStart().Waiting.emplace_back(std::move(open), Roots(), true);
    ShowNext();
}

void Gains::GreetWithScreen(std::function<void()> open) {
    OfThisStart().Waiting.emplace_back(std::move(open), Roots(), true, true);
    ShowNext();
}

void Gains::ShowNext() {
    auto& [waiting, shown] = OfThisStart();
    const auto next = std::ranges::find_if(waiting, &IsItsTime);
    if (next == waiting.end())
        return;
    const Gain gain = std::move(*next);
    waiting.erase(next);
    const Roots before = All();
    gain.Open();
    if (gain.IsScreen)
        return;
    std::erase(shown, nullptr);
    std::ranges::copy_if(All(), std::back_inserter(shown),
                         [&](const auto& root) { return !Engine::Contains(before, root); });
}

bool Gains::IsMoreToRead() {
    return !OfThisStart().Waiting.empty() || !IsItsTime({});
}

}
