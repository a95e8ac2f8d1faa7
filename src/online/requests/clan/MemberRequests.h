#pragma once

#include "online/requests/clan/ClanFamily.h"

namespace Social {

// Who belongs to a clan, and with which grade. The chat hears of a change once the service has made it.
class MemberRequests final : public ClanFamily {
public:
    using Done = ReplyCallback<Lobby::DefaultResponseModel>;
    using ClanFamily::ClanFamily;
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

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
    // When not, the caller has been answered.
    static bool MayDecideOn(int64_t oidAccount, const Done& done);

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
};

}
