#pragma once

#include "online/requests/clan/ClanFamily.h"

#include <deque>

namespace Social {

// Who belongs to a clan, and with which grade. The chat hears of a change once the service has made it.
class MemberRequests final : public ClanFamily {
public:
    using Done = ReplyCallback<Lobby::DefaultResponseModel>;
    using ClanFamily::ClanFamily;
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;
    void Release() override;

    // OnJoinClan, unless the clan takes the player at once: then its information follows.
    void JoinClan(int oidClan);
    // OnClanInvite.
    void InviteClan(int64_t invitee, int oidClan);
    // OnAcceptInvite, with the code; OnRefuseInvite.
    void AcceptInviteClan(int64_t oidMail);
    void RefuseInviteClan(int64_t oidMail);
    // OnLeaveClan, or a box that tells of the failure.
    void LeaveClan();
    // OnClanKick, with the code.
    void RequestClanKick(int64_t targetOidAccount, const std::string& reason);
    void UpdateClanMemberInfo(int64_t targetOidAccount, Lobby::Clan::Grade targetGrade, Done doneCallback);

    // Any number may be asked for at once: each caller gets the reply to their own.
    void AcceptJoin(const std::string& nickname, int64_t oidAccount, Done doneCallback);
    void RefuseJoin(int64_t oidAccount, Done doneCallback);
    // See IsClientFail.
    void GetRequestJoinList(ReplyCallback<Lobby::GetRequestJoinListModel> doneCallback);

private:
    // What a leader has decided about one player.
    struct Decision {
        int64_t OidAccount;
        std::string Nickname;
        Lobby::MessageData Body;
        Done Callback;
    };
    // A reply does not tell whom it is about, so those of one path go out one after the other.
    struct Decisions {
        const char* Path;
        std::deque<Decision> Waiting;
    };

    void Enqueue(Decisions& queue, Decision decision);
    // The one that has been answered; the next goes out.
    std::optional<Decision> Dequeue(Decisions& queue);
    void SendFirst(Decisions& queue);
    void DecideOnApplicant(Decisions& queue, const std::string& nickname, int64_t oidAccount, Done done);

    void OnJoinClan(const Lobby::JoinClanResult& reply);
    void OnClanJoinLink(const Lobby::DefaultResponseModel& reply);
    void OnInviteClan(const Lobby::DefaultResponseModel& reply);
    void OnAcceptInviteClan(const Lobby::DefaultResponseModel& reply);
    void OnRefuseInvite(const Lobby::DefaultResponseModel& reply);
    void OnLeaveClan(const Lobby::DefaultResponseModel& reply);
    void OnRequestClanKick(const Lobby::DefaultResponseModel& reply);
    void OnUpdateClanMemberInfo(const Lobby::DefaultResponseModel& reply);
    void OnAcceptJoin(const Lobby::DefaultResponseModel& reply);
    void OnRefuseJoin(const Lobby::DefaultResponseModel& reply);
    void OnGetRequestJoinList(const Lobby::GetRequestJoinListModel& reply);

    Decisions _kicks{RestfulAPI::Clan::Kick, {}};
    Decisions _accepts{RestfulAPI::Clan::AcceptJoin, {}};
    Decisions _refusals{RestfulAPI::Clan::RefuseJoin, {}};
    Done _updateMemberCallback;
    ReplyCallback<Lobby::GetRequestJoinListModel> _getRequestJoinListCallback;
};

}
