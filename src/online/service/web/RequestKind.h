#pragma once

#include "online/service/models/DefaultResponseModel.h"

#include <map>
#include <string_view>

namespace Lobby {

// When a request leaves. A change is whatever the player does: it is made at the service, or refused.
enum class Turn {
    AnyTime,
    Change,       // once the one before it is settled, and no other with it
    AfterChanges, // once those before it are settled
    Question,     // likewise, and it is asked again if another was made before its answer came
};

// What the lobby service makes of a request that comes again because only its answer was lost.
enum class Repeat {
    Harmless,    // it only asks, or leaves all as it is
    Refused,     // and the refusal does not bring what the lost answer held
    CountsAgain, // it is paid, opened, posted or swapped once more
};

// What is known of the requests to one path of the lobby service.
struct RequestKind {
    Lobby::Turn Turn = Turn::AnyTime;
    Repeat WhenRepeated = Repeat::Harmless;
    // The refusal that tells all that the lost answer would have told: it is done. Success where there is
    // none.
    LobbyErrors DoneCode = LobbyErrors::Success;
    // Its handler finds out by itself what has become of a lost answer, or needs none.
    bool IsSettledByItsHandler = false;
    // There is no game without its answer: it is sent again until that has come.
    bool IsIndispensable = false;
    // What it asks for is owed to the player, and the next entry asks by itself: it does not leave after the
    // lobby.
    bool IsOwed = false;
    // While the player reads that it has failed, somebody may be paired with them.
    bool CannotWait = false;
    // A change that the client has made already. The next entry would take it back, so it is sent again also
    // after the lobby was left, and while the player reads that it has failed: a new scene takes the box
    // away.
    bool MustArrive = false;
    // Who may ask twice for different things, as for one page after the other. They take the answer to their
    // last question only.
    std::string_view Screen = {};
    // That screen asks before the player looks at it.
    bool IsAskedAhead = false;
    // Its failure is not worth a line, a second try or a box.
    bool IsInBackground = false;
    // Nobody presses anything for it, so nobody would ask again: what was given up is sent again later, until
    // the service has answered. A change then holds nothing else up, and must count once only.
    bool IsSentLater = false;

    // The player has pressed something, and sees nothing of it before the answer.
    bool IsAwaited() const { return Turn == Turn::Change && !IsOwed && !MustArrive; }
    // They look at an empty screen, or miss what they have paid for, until it has come.
    bool IsMissed() const { return IsOwed || !Screen.empty(); }
    // They have done or opened something, and are told when nothing comes of it.
    bool IsAskedByThePlayer() const {
        return (Turn == Turn::Change && !IsOwed) || (!Screen.empty() && !IsAskedAhead);
    }
};

// By path: each of RestfulAPI.
const std::map<std::string_view, RequestKind>& RequestKinds();
// What is not for the lobby service only asks.
const RequestKind& KindOf(std::string_view restfulApi);

}
