/*
 * Sends the requests that change who belongs to a clan and takes in their replies. The handler
 * table ties a path to the method that reads its reply; from there the outcome goes to the screens
 * as an event, or through Answer to the callback that was given to Ask. Grades and arguments that
 * the client can judge are tested before anything is sent. The member list is not patched here:
 * after a change the clan is fetched anew, marked dirty or forgotten.
 */
#include "online/requests/clan/MemberRequests.h"

#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/clan/ShowNetworkError.h"

namespace Social {

using namespace Lobby;
namespace ClanPath = RestfulAPI::Clan;
using Events::EventAttributeType;

namespace {

// The test is "greater than", so a reason of exactly 100 still goes out and one of 101 does not.
constexpr int longestReason = 100;

// Returns at once; the clan itself comes later, with the reply to this request.
void FetchOwnClan() {
    ClanHandler::Instance()->Clans().RequestMyClanInfo();
}

}

const HttpMessageHandlers& MemberRequests::GetHttpMessageHandlers() const {
    // Built on the first call and then shared by all instances, so it holds methods and no object.
    static const HttpMessageHandlers handlers = {
        HttpMessage<&MemberRequests::OnJoinClan>(ClanPath::Join),
        HttpMessage<&MemberRequests::OnClanJoinLink>(ClanPath::JoinLink),
        HttpMessage<&MemberRequests::OnInviteClan>(ClanPath::Invite),
        HttpMessage<&MemberRequests::OnAcceptInviteClan>(ClanPath::AcceptInvite),
        HttpMessage<&MemberRequests::OnRefuseInvite>(ClanPath::RefuseInvite),
        HttpMessage<&MemberRequests::OnLeaveClan>(ClanPath::Leave),
        HttpMessage<&MemberRequests::OnRequestClanKick>(ClanPath::Kick),
        HttpMessage<&MemberRequests::OnUpdateClanMemberInfo>(ClanPath::UpdateMember),
        HttpMessage<&MemberRequests::OnAcceptJoin>(ClanPath::AcceptJoin),
        HttpMessage<&MemberRequests::OnRefuseJoin>(ClanPath::RefuseJoin),
        HttpMessage<&MemberRequests::OnGetRequestJoinList>(ClanPath::GetRequestJoinList),
    };
    return handlers;
}

void MemberRequests::JoinClan(int oidClan) {
    Send(ClanPath::Join, Gate::Wait, MessageData::Data("oidClan", oidClan));
}

void MemberRequests::OnJoinClan(const JoinClanResult& reply) {
    // A success with IsAutoAccept fetches the clan and sends no OnJoinClan. A success without it
    // is only told, for there is no clan to fetch yet. AlreadyJoinClan does both: the clan is
    // fetched and the code is told.
    const bool isAdmitted = reply.IsAutoAccept && Succeeded(reply);
    if (isAdmitted || reply.ErrorCode == LobbyErrors::AlreadyJoinClan) // a leader was quicker
        FetchOwnClan();
    if (!isAdmitted)
        return Tell(EventAttributeType::OnJoinClan, reply.ErrorCode);
    Me().Progresses.Apply(reply.ProgressChanges);
}

void MemberRequests::OnClanJoinLink(const DefaultResponseModel& reply) {
    // Nothing about the clan is read from this reply; a success only sets off the fetch.
    if (Check("OnClanJoinLink", reply))
        FetchOwnClan();
}

void MemberRequests::InviteClan(int64_t invitee, int oidClan) {
    // 0 on either side ends in a log line, and no OnClanInvite follows.
    if (invitee == 0 || oidClan == 0)
        return Debug::LogFormat("Invitee : {}, OidClan : {}", invitee, oidClan);
    Send(ClanPath::Invite, Gate::None, MessageData::Data("invitee", invitee, "oidClan", oidClan));
}

void MemberRequests::OnInviteClan(const DefaultResponseModel& reply) {
    // The result of Check is not used, because the event carries the code for success and failure
    // alike.
    Check("OnInviteClan", reply);
    Tell(EventAttributeType::OnClanInvite, reply.ErrorCode);
}

void MemberRequests::AcceptInviteClan(int64_t oidMail) {
    // A negative id is dropped without an event; 0 still goes out.
    if (oidMail >= 0)
        Send(ClanPath::AcceptInvite, Gate::None, MessageData::Data("oidMail", oidMail));
}

// A refusal is told too: the screen has words for a clan that has filled up meanwhile.
void MemberRequests::OnAcceptInviteClan(const DefaultResponseModel& reply) {
    Tell(EventAttributeType::OnAcceptInvite, reply.ErrorCode);
    if (Succeeded(reply) || reply.ErrorCode == LobbyErrors::AlreadyJoinClan) // a leader was quicker
        FetchOwnClan();
    if (!Succeeded(reply))
        Debug::LogFormat("[OnAcceptInviteClan Result] ErrorCode : {}", CodeOf(reply));
}

void MemberRequests::RefuseInviteClan(int64_t oidMail) {
    if (oidMail >= 0)
        Send(ClanPath::RefuseInvite, Gate::None, MessageData::Data("oidMail", oidMail));
}

void MemberRequests::OnRefuseInvite(const DefaultResponseModel& reply) {
    // This event has no code with it, so it may go out on success only.
    if (Check("OnRefuseInvite", reply))
        Events::Send(EventAttributeType::OnRefuseInvite);
}

void MemberRequests::LeaveClan() {
    // The member record is asked for as well, since OnLeaveClan takes the nickname for the chat
    // from it.
    if (MyClan::Id() != 0 && Me().MyMemberInfo != nullptr)
        Send(ClanPath::Leave, Gate::Lock);
}

// Whoever was thrown out meanwhile is gone already.
void MemberRequests::OnLeaveClan(const DefaultResponseModel& reply) {
    // NeedJoinClan runs through the same clean-up as a success. After another failure the local
    // clan stays as it is.
    if (!Check("OnLeaveClan", reply) && reply.ErrorCode != LobbyErrors::NeedJoinClan)
        return ShowNetworkError();
    // Has to come before Forget, which clears MyMemberInfo and disconnects the chat.
    if (const auto member = Me().MyMemberInfo)
        ParleyChatManager::SendLeave(member->Nickname, Me().Pid);
    MyClan::Forget();
    // Sent after Forget, so that a listener who asks MyClan::Id() already gets 0.
    Events::Send(EventAttributeType::OnLeaveClan, Events::OnLeaveClanParam());
}

void MemberRequests::RequestClanKick(int64_t targetOidAccount, const std::string& reason) {
    if (LengthOf(reason) > longestReason)
        return Debug::Log("[RequestClanKick] Reason limit 100");
    Send(ClanPath::Kick, Gate::None,
         MessageData::Data("Reason", reason, "targetOidAccount", targetOidAccount));
}

void MemberRequests::OnRequestClanKick(const DefaultResponseModel& reply) {
    Events::OnClanKickParam param;
    param.ErrorCode = reply.ErrorCode;
    // The account is taken from the request, so the key must stay the one that RequestClanKick
    // sends.
    param.OidAccount = Asked("targetOidAccount");
    // The nickname for the chat comes from the local list. For somebody who is not in it the chat
    // line is left out, but the event still goes out.
    const auto member = MyClan::FindMember(param.OidAccount);
    if (Check("OnRequestClanKick", reply) && member != nullptr)
        ParleyChatManager::SendKick(member->Nickname, member->OidAccount);
    // With |= a failed kick keeps a mark that an earlier change has left.
    Me().IsClanInfoDirty |= Succeeded(reply);
    Events::Send(EventAttributeType::OnClanKick, &param);
}

void MemberRequests::UpdateClanMemberInfo(int64_t targetOidAccount, Clan::Grade targetGrade,
                                          Done doneCallback) {
    // Stricter than AmILeader: a manager may decide on applicants but not change grades. Both
    // refusals here reach the callback without a request.
    if (MyClan::MyGrade() != Clan::Grade::Master)
        return Refuse(doneCallback, LobbyErrors::NeedPermission);
    if (targetGrade == Clan::Grade::Master)
        return Refuse(doneCallback, LobbyErrors::CanNotPromoteToMaster);
    Ask(ClanPath::UpdateMember, std::move(doneCallback),
        MessageData::Data("targetOidAccount", targetOidAccount, "grade", targetGrade), {}, Gate::None);
}

void MemberRequests::OnUpdateClanMemberInfo(const DefaultResponseModel& reply) {
    Me().IsClanInfoDirty |= Succeeded(reply); // the chat may be away
    Answer(reply);
}

// The order of the tests decides the code. Without a clan the answer is InternalError, even though
// the missing grade would also fail the leader test.
bool MemberRequests::MayDecideOn(int64_t oidAccount, const Done& done) {
    if (oidAccount <= 0 || MyClan::Id() == 0)
        Refuse(done, LobbyErrors::InternalError);
    else if (!MyClan::AmILeader())
        Refuse(done, LobbyErrors::NeedPermission);
    else
        return true;
    return false;
}

void MemberRequests::AcceptJoin(const std::string& nickname, int64_t oidAccount, Done doneCallback) {
    if (!MayDecideOn(oidAccount, doneCallback))
        return;
    // Captures copies, because the reply comes after AcceptJoin has returned and its reference to
    // the nickname may be gone by then.
    const auto onAccepted = [=](const DefaultResponseModel& reply) {
        // Set whatever the code is, unlike after a kick or a change of grade.
        Me().IsClanInfoDirty = true;
        doneCallback(reply);
        if (Succeeded(reply))
            ParleyChatManager::SendJoin(nickname, oidAccount);
        // The player may have left or been kicked out between request and reply; then there is no
        // clan to fetch.
        if (MyClan::Id() != 0)
            FetchOwnClan();
    };
    // The type is spelled out because it cannot be deduced from a braced list.
    Ask<DefaultResponseModel>(ClanPath::AcceptJoin, {this, onAccepted},
                              MessageData::Data("targetOidAccount", oidAccount), {}, Gate::None);
}

void MemberRequests::OnAcceptJoin(const DefaultResponseModel& reply) {
    Answer(reply);
}

void MemberRequests::RefuseJoin(int64_t oidAccount, Done doneCallback) {
    if (MayDecideOn(oidAccount, doneCallback))
        Ask(ClanPath::RefuseJoin, std::move(doneCallback), MessageData::Data("targetOidAccount", oidAccount),
            {}, Gate::None);
}

void MemberRequests::OnRefuseJoin(const DefaultResponseModel& reply) {
    Answer(reply);
}

void MemberRequests::GetRequestJoinList(ReplyCallback<GetRequestJoinListModel> doneCallback) {
    // Uses the id from the player's record, so the list can be asked for before the clan's
    // information has come.
    Ask(ClanPath::GetRequestJoinList, std::move(doneCallback), {}, MyClan::IdOnRecord(), Gate::None);
}

void MemberRequests::OnGetRequestJoinList(const GetRequestJoinListModel& reply) {
    Answer(reply);
}

}
