#pragma once

#include "online/service/models/DefaultResponseModel.h"

#include <string_view>

namespace Lobby {

// What the lobby service makes of a request that comes again because only its answer was lost.
enum class Repeat {
    Harmless,    // it only asks, or leaves all as it is
    Refused,     // and the refusal does not bring what the lost answer held
    CountsAgain, // it is paid, opened, posted or swapped once more
};

// `restfulApi` is one of RestfulAPI. One that Repeats.cpp does not list is harmless.
Repeat WhenRepeated(std::string_view restfulApi);

// Its handler finds out by itself what has become of a lost answer.
bool IsSettledByItsHandler(std::string_view restfulApi);

// While the player reads that it has failed, somebody may be paired with them: it is sent again meanwhile.
bool CannotWait(std::string_view restfulApi);

// A change that the client has made already. The next entry would take it back, so it is sent again also
// after the lobby was left, and while the player reads that it has failed: a new scene takes the box away.
bool MustArrive(std::string_view restfulApi);

// The refusal that tells all that the lost answer would have told: it is done. Success where there is none.
LobbyErrors DoneCode(std::string_view restfulApi);

}
