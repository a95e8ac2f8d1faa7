#include "online/requests/Gains.h"

#include "engine/OfThisRun.h"
#include "online/requests/MatchAPI.h"
#include "ui/popups/OpenPopups.h"

#include <deque>

namespace Lobby {
namespace {

struct Unseen {
    std::deque<std::function<void()>> Gains;
};

}

void Gains::Show(std::function<void()> open) {
    if (MatchAPI::IsSearching())
        Engine::OfThisStart<Unseen>().Gains.push_back(std::move(open));
    else
        open();
}

void Gains::ShowNext() {
    auto& unseen = Engine::OfThisStart<Unseen>().Gains;
    if (unseen.empty() || MatchAPI::IsSearching() || !UI2::OpenPopups::IsLobbyInSight())
        return;
    const auto open = std::move(unseen.front());
    unseen.pop_front();
    open();
}

}
