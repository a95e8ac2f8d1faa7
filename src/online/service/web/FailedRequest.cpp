#include "online/service/web/FailedRequest.h"

#include "online/service/web/RequestKind.h"

namespace Lobby {

// No other try could tell.
static bool IsItsFateUnknown(const FailedRequest& request, const RequestKind& kind) {
    if (request.Got == FailedRequest::Reply::None)
        return request.IsAnswerLost && kind.WhenRepeated == Repeat::CountsAgain;
    return kind.WhenRepeated != Repeat::Harmless;
}

Remedy RemedyFor(const FailedRequest& request) {
    using enum Remedy;
    const RequestKind& kind = KindOf(request.RestfulApi);
    const bool isInTheLobby = request.SentFrom == FailedRequest::Visit::Lasts;
    if (!isInTheLobby && !(kind.MustArrive && request.SentFrom == FailedRequest::Visit::Left))
        return None;
    if (kind.IsInBackground)
        return TellHandler;
    if (IsItsFateUnknown(request, kind))
        return kind.IsSettledByItsHandler || (kind.IsPartOfTheEntry && request.HasEnteredAnew) ? TellHandler
                                                                                               : EnterAnew;
    if (request.Got == FailedRequest::Reply::Refusal ||
        (request.Got == FailedRequest::Reply::Unreadable && !kind.MustArrive))
        return TellHandler;
    if (request.Got == FailedRequest::Reply::Unreadable && request.IsWorthTelling)
        return isInTheLobby ? EnterAnew : None; // no other try seems to tell more than the next entry
    if (!request.IsWorthTelling || !isInTheLobby)
        return SendAgain;
    if (kind.IsSettledByItsHandler && request.IsAnswerLost)
        return TellHandler; // nothing else that the player does need wait for it any longer
    return kind.CannotWait || kind.MustArrive || request.IsScreenCovered ? TellPlayer : AskPlayer;
}

}
