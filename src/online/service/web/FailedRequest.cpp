/*
 * Sorts one failed request into a single Remedy through a row of early returns, so the order of
 * the checks is itself the rule. First comes whether anybody still needs the answer, then whether
 * the request may have counted, and only then whether to repeat it silently or aloud. Nothing is
 * kept between calls.
 */
#include "online/service/web/FailedRequest.h"

#include "online/service/web/RequestKind.h"

namespace Lobby {

// No other try could tell, or none has.
static bool IsItsFateUnknown(const FailedRequest& request, const RequestKind& kind) {
    const bool isGivenUp = request.IsInVain && kind.Turn == Turn::Change;
    if (request.Got == FailedRequest::Reply::None)
        return request.IsAnswerLost && (isGivenUp || kind.WhenRepeated == Repeat::CountsAgain);
    return isGivenUp || kind.WhenRepeated != Repeat::Harmless;
}

Remedy RemedyFor(const FailedRequest& request) {
    using enum Remedy;
    const RequestKind& kind = KindOf(request.RestfulApi);
    const bool isInTheLobby = request.SentFrom == FailedRequest::Visit::Lasts;
    if (!isInTheLobby && !(kind.MustArrive && request.SentFrom == FailedRequest::Visit::Left))
        return None;
    if (kind.IsInBackground)
        return TellHandler;
    const bool isGivenUp = (request.IsInVain && !kind.IsIndispensable) || !request.IsSought;
    if (isGivenUp && !isInTheLobby)
        return None; // the next entry shows what has become of it
    // Must stand before the branches that send again: repeating a CountsAgain request whose answer
    // was lost could do it twice. With Got at None and IsAnswerLost false, its fate is known and
    // it goes on to the checks below.
    if (IsItsFateUnknown(request, kind))
        return kind.IsSettledByItsHandler || (request.HasComeToNothing && request.IsHttpError) ? TellHandler
                                                                                               : EnterAnew;
    if (isGivenUp || request.Got == FailedRequest::Reply::Refusal ||
        (request.Got == FailedRequest::Reply::Unreadable && !kind.MustArrive && !kind.IsIndispensable))
        return TellHandler;
    if (!request.IsWorthTelling || !isInTheLobby)
        return SendAgain;
    if (kind.IsSettledByItsHandler && request.IsAnswerLost)
        return TellHandler; // nothing else that the player does need wait for it any longer
    return kind.CannotWait || kind.MustArrive || request.IsScreenCovered ? TellPlayer : AskPlayer;
}

}
