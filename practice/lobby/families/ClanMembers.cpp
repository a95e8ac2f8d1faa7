#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/records/lobby/ProgressKey.h"

namespace Practice::Service {

using enum Lobby::LobbyErrors;
using Common::Types::Mail::MailType;
using Lobby::DefaultResponseModel;
using Lobby::Clan::PublicType;
namespace ClanPath = RestfulAPI::Clan;

namespace {

constexpr double secondsOfAMadeUpDecision = 60;
constexpr int eloOfTheFirstInvitation = 200;

bool Has(const std::vector<Candidate>& candidates, int64_t pid) {
    return std::ranges::count(candidates, pid, &Candidate::Pid) > 0;
}

void Remove(std::vector<Candidate>& candidates, int64_t pid) {
    std::erase_if(candidates, [&](const Candidate& candidate) { return candidate.Pid == pid; });
}

// Made-up players get none.
template <class Body>
void SendMail(Ledger& books, int64_t to, MailType type, const Clan& clan, Body body) {
    if (!books.World.Players.contains(to))
        return;
    body.MailType = type;
    body.ClanName = clan.Settings.ClanName;
    body.BadgeIndex = clan.Settings.BadgeIndex;
    Ledger theirs(books.World, books.Data, books.World.Players.at(to));
    Mail::Send(theirs, Common::Utility::ToJson(body));
}

void RequireEntry(Ledger& books, const Clan& clan, int64_t pid) {
    Require(books.World.ClanOf(pid) == nullptr, AlreadyJoinClan);
    Require(ClanMembers::HasRoom(books, clan), ClanIsFull);
}

Lobby::JoinClanResult JoinClan(Call& call) {
    Clan& clan = Clans::Named(call, call.Body.OidClan);
    RequireEntry(call, clan, call.Me.Pid);
    Require(clan.Settings.PublicType == int(PublicType::Public), NeedPermission);
    Require(call.Me.Elo >= clan.Settings.RequireElo, NotEnoughELOPoint);
    if (clan.Settings.AutoAccept) {
        ClanMembers::Admit(call, clan, call.Me.Pid);
        return {.IsAutoAccept = true, .ProgressChanges = call.Counted};
    }
    Require(!Has(clan.Applicants, call.Me.Pid), AlreadyRequestJoin);
    clan.Applicants.push_back({call.Me.Pid, call.Now});
    return {};
}

DefaultResponseModel JoinByLink(Call& call) {
    Clan& clan = Clans::Named(call, call.Body.OidClan);
    Require(clan.FindMember(call.Body.HostOidAccount) != nullptr, NeedPermission);
    RequireEntry(call, clan, call.Me.Pid);
    ClanMembers::Admit(call, clan, call.Me.Pid);
    return {};
}

Lobby::GetRequestJoinListModel Applicants(Call& call) {
    Lobby::GetRequestJoinListModel reply;
    for (const auto& [pid, since] : Clans::Own(call).Applicants)
        reply.RequestList.push_back(
            Shared<Lobby::GetRequestJoinModel>({pid, call.World.Find(pid)->Nickname, since}));
    return reply;
}

DefaultResponseModel Accept(Call& call) {
    Clan& clan = Clans::Led(call);
    const int64_t pid = call.Body.TargetOidAccount;
    Require(Has(clan.Applicants, pid), NotFound);
    RequireEntry(call, clan, pid);
    ClanMembers::Admit(call, clan, pid);
    return {};
}

DefaultResponseModel Refuse(Call& call) {
    Clan& clan = Clans::Led(call);
    const int64_t pid = call.Body.TargetOidAccount;
    Require(Has(clan.Applicants, pid), NotFound);
    Remove(clan.Applicants, pid);
    Lobby::RefuseJoinClan mail;
    mail.Nickname = call.Me.Nickname;
    SendMail(call, pid, MailType::RefuseJoinClan, clan, mail);
    return {};
}

DefaultResponseModel InvitePlayer(Call& call) {
    Clan& clan = Clans::Led(call);
    const int64_t pid = call.Body.Invitee;
    Require(call.World.Find(pid) != nullptr, NotFound);
    RequireEntry(call, clan, pid);
    Require(!Has(clan.Invited, pid), AlreadyInviteClan);
    ClanMembers::Invite(call, clan, call.Me, pid);
    return {};
}

// The mail goes; gives the clan's id.
int TakeInvitation(Call& call) {
    const auto mail = std::ranges::find(call.Me.Mails, call.Body.OidMail, &Lobby::DbMailModel::OidMail);
    Require(mail != call.Me.Mails.end(), NotFound);
    const auto invitation = std::dynamic_pointer_cast<Lobby::InviteToTarget>(mail->ConvertData());
    Require(invitation != nullptr, InvalidRequest);
    call.Me.Mails.erase(mail);
    return invitation->OidClan;
}

DefaultResponseModel AcceptInvitation(Call& call) {
    Clan& clan = Clans::Named(call, TakeInvitation(call));
    RequireEntry(call, clan, call.Me.Pid);
    ClanMembers::Admit(call, clan, call.Me.Pid);
    return {};
}

DefaultResponseModel RefuseInvitation(Call& call) {
    if (const auto clan = call.World.Clans.find(TakeInvitation(call)); clan != call.World.Clans.end())
        Remove(clan->second.Invited, call.Me.Pid);
    return {};
}

// The oldest of the highest grade follows a master. The clan ends with its last member.
void Dismiss(Ledger& books, Clan& clan, int64_t pid) {
    ClanWar::KeepPartOf(books, clan, pid);
    std::erase_if(clan.Members, [&](const ClanMember& member) { return member.Pid == pid; });
    if (!clan.Members.empty()) {
        clan.FindMember(clan.Master())->Grade = ClanGrade::Master;
        return;
    }
    const int id = clan.Id();
    std::erase_if(books.World.ClanAds, [&](const ClanAd& ad) { return ad.ClanId == id; });
    books.World.Clans.erase(id);
}

DefaultResponseModel Leave(Call& call) {
    Dismiss(call, Clans::Own(call), call.Me.Pid);
    return {};
}

ClanMember& Subordinate(Call& call, Clan& clan) {
    ClanMember* const target = clan.FindMember(call.Body.TargetOidAccount);
    Require(target != nullptr, NotFound);
    Require(clan.FindMember(call.Me.Pid)->Grade < target->Grade, NeedPermission);
    return *target;
}

DefaultResponseModel Kick(Call& call) {
    Clan& clan = Clans::Own(call);
    const int64_t pid = Subordinate(call, clan).Pid;
    Lobby::KickedOut mail;
    mail.Nickname = call.Me.Nickname;
    mail.Reason = call.Body.Reason;
    SendMail(call, pid, MailType::KickedOut, clan, mail);
    Dismiss(call, clan, pid);
    return {};
}

DefaultResponseModel ChangeGrade(Call& call) {
    Clan& clan = Clans::Own(call);
    const auto grade = ClanGrade(call.Body.Grade);
    Require(clan.Master() == call.Me.Pid, NeedPermission);
    Require(grade == ClanGrade::Manager || grade == ClanGrade::Member, CanNotPromoteToMaster);
    ClanMember& target = Subordinate(call, clan);
    const auto managers = std::ranges::count(clan.Members, ClanGrade::Manager, &ClanMember::Grade);
    Require(grade >= target.Grade || managers < call.Data.GetClanInfo()->SubMasterMemberCount, ManagerIsFull);
    target.Grade = grade;
    return {};
}

// Those candidates who wait for a made-up player's word.
void AdmitWhoHasWaited(Ledger& books, Clan& clan) {
    const auto isMadeUp = [&](int64_t pid) { return !books.World.Players.contains(pid); };
    std::vector<Candidate> due = isMadeUp(clan.Master()) ? clan.Applicants : std::vector<Candidate>();
    std::ranges::copy_if(clan.Invited, std::back_inserter(due), isMadeUp, &Candidate::Pid);
    for (const auto& [pid, since] : due)
        if ((books.Now - since).TotalSeconds() >= secondsOfAMadeUpDecision &&
            ClanMembers::HasRoom(books, clan) && books.World.ClanOf(pid) == nullptr) {
            ClanMembers::Admit(books, clan, pid);
            clan.Unannounced.push_back(pid);
        }
}

void InviteNewcomer(Ledger& books) {
    Player& me = books.Me;
    if (me.BestElo < eloOfTheFirstInvitation || std::exchange(me.HasComeToClans, true) ||
        books.World.ClanOf(me.Pid) != nullptr)
        return;
    for (auto& [id, clan] : books.World.Clans)
        if (!books.World.Players.contains(clan.Master()) && clan.Settings.RequireElo <= me.Elo &&
            ClanMembers::HasRoom(books, clan))
            return ClanMembers::Invite(books, clan, *books.World.Find(clan.Master()), me.Pid);
}

}

bool ClanMembers::HasRoom(const Ledger& books, const Clan& clan) {
    return std::ssize(clan.Members) < books.Data.GetClanInfo()->MaxMemberCount;
}

void ClanMembers::Admit(Ledger& books, Clan& clan, int64_t pid, ClanGrade grade) {
    for (auto& [id, any] : books.World.Clans) {
        Remove(any.Applicants, pid);
        Remove(any.Invited, pid);
    }
    clan.Members.push_back({pid, grade, books.Now});
    const char* const counter = Common::Constants::ProgressKey::JoinClan;
    if (pid == books.Me.Pid)
        books.Count(counter);
    else
        Ledger(books.World, books.Data, *books.World.Find(pid)).Count(counter);
}

void ClanMembers::Invite(Ledger& books, Clan& clan, const Player& host, int64_t pid) {
    clan.Invited.push_back({pid, books.Now});
    Lobby::InviteToTarget mail;
    mail.HostOidAccount = host.Pid;
    mail.HostNickname = host.Nickname;
    mail.OidClan = clan.Id();
    SendMail(books, pid, MailType::InviteToTarget, clan, mail);
}

void ClanMembers::Settle(Ledger& books) {
    for (auto& [id, clan] : books.World.Clans)
        AdmitWhoHasWaited(books, clan);
    InviteNewcomer(books);
}

Routes ClanMembers::Paths() {
    return {
        Serve<&JoinClan>(ClanPath::Join),
        Serve<&JoinByLink>(ClanPath::JoinLink),
        Serve<&Applicants>(ClanPath::GetRequestJoinList),
        Serve<&Accept>(ClanPath::AcceptJoin),
        Serve<&Refuse>(ClanPath::RefuseJoin),
        Serve<&InvitePlayer>(ClanPath::Invite),
        Serve<&AcceptInvitation>(ClanPath::AcceptInvite),
        Serve<&RefuseInvitation>(ClanPath::RefuseInvite),
        Serve<&Leave>(ClanPath::Leave),
        Serve<&Kick>(ClanPath::Kick),
        Serve<&ChangeGrade>(ClanPath::UpdateMember),
    };
}

}
