/*
 * Asks for player profiles, sends feedback and passes the replies about linked sign-ins on to
 * AccountLinkController. A profile, or the refusal to ask for one, reaches the screens through the
 * same OnPlayerProfile event.
 */
#include "online/requests/families/AccountRequests.h"

#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/account/AccountLinkController.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using App::AccountLinkController;
using Events::EventAttributeType;

const HttpMessageHandlers& AccountRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&AccountRequests::OnPlayerProfile>(Path::PlayerProfile),
        HttpMessage<&AccountRequests::OnLinkGooglePlay>(Path::LinkGooglePlay),
        HttpMessage<&AccountRequests::OnLinkGameCenter>(Path::LinkGameCenter),
        HttpMessage<&AccountRequests::TransferredGoogle>(Path::Transferred),
        HttpMessage<&AccountRequests::OnSubmitFeedback>(Path::SubmitFeedback),
    };
    return handlers;
}

void AccountRequests::PlayerProfile(int64_t oidAccount) {
    // 0 ends without an event. For another id the lines below run only if Send reports that
    // nothing went out.
    if (oidAccount == 0 || Send(Path::PlayerProfile, Gate::Interval, {}, oidAccount))
        return;
    const auto refusal = std::make_shared<PlayerProfileModel>();
    refusal->ErrorCode = LobbyErrors::ProcessedAlready;
    // Goes through the handler of a real reply, so a waiting screen gets its event although no
    // request was sent.
    OnPlayerProfile(refusal);
}

bool AccountRequests::CanAskForProfile() {
    // Asks without sending, so a caller can learn beforehand whether the profile would be refused.
    return CanSend(Path::PlayerProfile);
}

void AccountRequests::OnPlayerProfile(const std::shared_ptr<PlayerProfileModel>& reply) {
    Events::Send(EventAttributeType::OnPlayerProfile, Events::OnPlayerProfileParam(reply));
}

void AccountRequests::OnLinkGooglePlay(const LinkSocialResultModel& reply) {
    // Both stores end in the same controller method; the LinkType alone tells them apart.
    AccountLinkController::OnLinkSocial(AccountLinkController::LinkType::GooglePlay, reply);
}

void AccountRequests::OnLinkGameCenter(const LinkSocialResultModel& reply) {
    AccountLinkController::OnLinkSocial(AccountLinkController::LinkType::GameCenter, reply);
}

void AccountRequests::TransferredGoogle(const DefaultResponseModel& reply) {
    if (Succeeded(reply))
        return AccountLinkController::OnConfirmLinkSocialResult();
    // The text goes to the log only; the controller is called without the reply.
    Debug::Log("ErrorText: " + reply.ErrorText);
    AccountLinkController::OnLinkSocial();
}

void AccountRequests::SubmitFeedback(const std::string& language, const std::string& feedback) {
    Send(Path::SubmitFeedback, Gate::None, MessageData::Data("Language", language, "Feedback", feedback));
}

// The player has been thanked already.
void AccountRequests::OnSubmitFeedback(const DefaultResponseModel& reply) {
    LogResult(reply);
}

}
