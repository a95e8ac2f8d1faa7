/*
 * Loads the join requests, shows a row for each and sends the leader's decisions. Show starts the
 * request and OnList keeps the result; a row then calls AcceptAt or RefuseAt, which BeginDecision
 * admits and EndDecision completes. _undecided holds the ids that still wait for a reply, and each
 * redraw reports how many requests are left.
 */
#include "lobby/social/clan/RequestJoinListPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/clan/RequestJoinListElement.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MemberRequests.h"

DESCRIBE_COMPONENT(Social::RequestJoinListPopup, (Social::AbstractPopup), (_content, _prefab, _noRequestObj),
                   ())

namespace Social {

using Lobby::DefaultResponseModel;
using Lobby::GetRequestJoinModel;
using enum Lobby::LobbyErrors;

void RequestJoinListPopup::Show(Engine::Action<int> onCountChanged) {
    const auto popup = Instance();
    popup->_onCountChanged = std::move(onCountChanged);
    popup->_content->SetShown(false);
    popup->_busy.Show();
    ClanHandler::Instance()->Members().GetRequestJoinList({popup.Get(), &RequestJoinListPopup::OnList});
}

void RequestJoinListPopup::OnList(const Lobby::GetRequestJoinListModel& reply) {
    _busy.Hide();
    _content->SetShown(true);
    // After a refusal the stored requests stay as they were and the callback is not told a count.
    if (reply.ErrorCode != Success)
        return ShowErrorBox(TextOfRefusal(reply.ErrorCode));
    _requests = reply.RequestList;
    ShowRequests();
}

void RequestJoinListPopup::ShowRequests() {
    _noRequestObj->SetShown(_requests.empty());
    _elements.Fill(_prefab, _requests, [](RequestJoinListElement& row, const auto& it) { row.SetData(*it); });
    _onCountChanged(static_cast<int>(_requests.size()));
}

void RequestJoinListPopup::AcceptAt(const std::string& nickname, int64_t oidAccount) {
    if (!BeginDecision(oidAccount))
        return;
    const auto onReply = [this, oidAccount](const DefaultResponseModel& reply) {
        EndDecision(oidAccount, reply.ErrorCode);
    };
    ClanHandler::Instance()->Members().AcceptJoin(nickname, oidAccount, {this, onReply});
}

void RequestJoinListPopup::RefuseAt(int64_t oidAccount) {
    if (!BeginDecision(oidAccount))
        return;
    const auto onReply = [this, oidAccount](const DefaultResponseModel& reply) {
        EndDecision(oidAccount, reply.ErrorCode);
    };
    ClanHandler::Instance()->Members().RefuseJoin(oidAccount, {this, onReply});
}

bool RequestJoinListPopup::BeginDecision(int64_t oidAccount) {
    // The list is searched first, so an id that is not in it never enters _undecided. On a double
    // click for account 7 the first insert succeeds and the second returns false, so one request
    // goes out.
    return std::ranges::find(_requests, oidAccount, &GetRequestJoinModel::OidAccount) != _requests.end() &&
           _undecided.insert(oidAccount).second;
}

// Another leader may have decided meanwhile, or the applicant have gone elsewhere.
void RequestJoinListPopup::EndDecision(int64_t oidAccount, Lobby::LobbyErrors code) {
    // Done for any reply, so that a row which stays after a failure can be decided again.
    _undecided.erase(oidAccount);
    // These three codes settle the request. With the latter two the row goes and the error box
    // still appears.
    if (code == Success || code == AlreadyJoinClan || code == NotFound) {
        std::erase_if(_requests, [&](const auto& request) { return request->OidAccount == oidAccount; });
        ShowRequests();
    }
    if (code != Success)
        ShowErrorBox(TextOfRefusal(code));
}

}
