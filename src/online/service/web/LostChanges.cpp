#include "online/service/web/LostChanges.h"

#include "online/service/web/RequestKind.h"
#include "online/service/web/WWWConnector.h"

#include <algorithm>

namespace Lobby {

// Somebody on the way has waited long enough, as the client does by itself. The service may still be at it,
// however it went the last time.
static constexpr int gatewayTimeout = 504;

// That does not show in what the player has.
static bool IsForTheClan(const std::string& restfulApi) {
    return restfulApi.starts_with("/clan");
}

void LostChanges::Add(const WWWEntity& request, bool isFollowed) {
    const RequestKind& kind = KindOf(request.RestfulApi);
    if (isFollowed && kind.MustArrive && !IsForTheClan(request.RestfulApi))
        return; // it is in that note: if it has counted, it would seem to have come to nothing
    const bool hasOneTry = kind.WhenRepeated == Repeat::CountsAgain && !IsForTheClan(request.RestfulApi);
    const bool isGivenUp = hasOneTry || request.IsHttpError || request.IsInVain();
    Change& change = _changes[request.RestfulApi];
    change.IsFateUnknown = true;
    change.IsWorthTelling = isGivenUp && kind.IsAskedByThePlayer();
    change.Status = request.Status;
}

void LostChanges::BeginEntry() {
    const auto isUnknown = [](const auto& change) { return change.second.IsFateUnknown; };
    if (std::ranges::none_of(_changes, isUnknown))
        _changes.clear();
}

bool LostChanges::EndEntry(bool hasCounted) {
    bool mustBeTold = false;
    for (auto& [path, change] : _changes) {
        if (!std::exchange(change.IsFateUnknown, false) || hasCounted)
            continue;
        mustBeTold |= change.IsWorthTelling;
        if (!IsForTheClan(path) && change.Status != gatewayTimeout)
            change.Refusals.insert(change.Status);
    }
    return mustBeTold;
}

bool LostChanges::HasComeToNothing(const WWWEntity& request) const {
    const auto lost = _changes.find(request.RestfulApi);
    return lost != _changes.end() && lost->second.Refusals.contains(request.Status);
}

}
