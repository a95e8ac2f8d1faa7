#pragma once

#include "online/service/models/DefaultResponseModel.h"

#include <string_view>

namespace Lobby {

// What is known of a lobby request that has failed. RemedyFor alone decides what becomes of it.
struct FailedRequest {
    enum class Reply {
        None,       // or only an error of the web server
        Unreadable, // the service may have carried it out
        Refusal,    // of what came again, as the answer to an earlier try was lost
    };
    enum class Visit { // to the lobby, from which it was sent
        Lasts,
        Left, // but no other has begun
        Over,
    };

    std::string_view RestfulApi; // one of RestfulAPI
    Reply Got = Reply::None;
    bool IsAnswerLost = false; // of this try or of an earlier one: the service may have carried it out
    Visit SentFrom = Visit::Lasts;
    bool HasEnteredAnew = false; // because of it, and no answer has come since
    bool IsWorthTelling = false; // it has failed in silence often or long enough
};

enum class Remedy {
    None,        // nobody needs it any more
    SendAgain,   // in silence
    AskPlayer,   // and send it again when they have read that the line is bad
    TellPlayer,  // and send it again meanwhile
    TellHandler, // that there is no answer
    EnterAnew,   // only the next entry into the lobby can tell whether it has counted
};
Remedy RemedyFor(const FailedRequest& request);

// It runs in the background: its failure is not worth a line, a second try or a box.
bool IsInBackground(std::string_view restfulApi);

// What the lobby service makes of a request that comes again because only its answer was lost.
enum class Repeat {
    Harmless,    // it only asks, or leaves all as it is
    Refused,     // and the refusal does not bring what the lost answer held
    CountsAgain, // it is paid, opened, posted or swapped once more
};
Repeat WhenRepeated(std::string_view restfulApi);

// The refusal that tells all that the lost answer would have told: it is done. Success where there is none.
LobbyErrors DoneCode(std::string_view restfulApi);

}
