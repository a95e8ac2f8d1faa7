#pragma once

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
    bool IsHttpError = false;  // the last answer
    bool IsInVain = false;     // the service has had it again and again
    bool IsSought = true;      // by whoever has asked
    Visit SentFrom = Visit::Lasts;
    bool HasComeToNothing = false; // when its answer was last lost, as the entry after that has shown
    bool IsWorthTelling = false;   // it has failed in silence often or long enough
    bool IsScreenCovered = false;  // the player can only wait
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

}
