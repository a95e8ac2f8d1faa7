/*
 * Serves the clan requests: listing, searching and showing clans, founding one, changing its
 * settings and handing out a chat ticket. The lists are one walk over World.Clans with a different
 * filter each time. Handlers that need a certain clan get it through Named, Own or Led, which
 * refuse the call when the clan does not exist, the player has none, or the player's grade is too
 * low. Members may be real players, found in World.Players, or made-up ones, whose presence is
 * computed rather than stored.
 */
#include "engine/base/Letters.h"
#include "engine/base/StableSort.h"
#include "foundation/shared/Utf16.h"
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/MadeUpClans.h"
#include "staticdata/records/lobby/ClanInfo.h"

namespace Practice::Service {

using enum Lobby::LobbyErrors;
using Lobby::ClanModel;
using Lobby::Clan::PublicType;
namespace ClanPath = RestfulAPI::Clan;

namespace {

template <class Fits>
Lobby::SearchClanModel ListOf(const World& world, Fits fits) {
    Lobby::SearchClanModel reply;
    for (const auto& [id, clan] : world.Clans)
        if (fits(clan))
            reply.ClanList.push_back(Shared(clan.Model()));
    // Highest trophies first; the stable sort keeps clans with equal trophies in the order of the
    // walk.
    Engine::StableSort(reply.ClanList, std::greater(), &ClanModel::TrophyPoint);
    return reply;
}

Lobby::SearchClanModel AllList(Call& call) {
    return ListOf(call.World, [](const Clan&) { return true; });
}

Lobby::SearchClanModel Recommend(Call& call) {
    // Offers only clans the player could enter right away: open to the public, within reach of
    // their Elo, with room left, and not their own.
    return ListOf(call.World, [&](const Clan& clan) {
        return clan.Settings.PublicType == int(PublicType::Public) &&
               clan.Settings.RequireElo <= call.Me.Elo && ClanMembers::HasRoom(call, clan) &&
               clan.FindMember(call.Me.Pid) == nullptr;
    });
}

bool Contains(std::string_view name, std::string_view keyword) {
    // Adding on the left avoids an unsigned wrap: for a name of 3 letters and a keyword of 5, 3 -
    // 5 would be a huge number, while 0 + 5 <= 3 simply ends the search.
    for (size_t place = 0; place + keyword.size() <= name.size(); ++place)
        if (Engine::EqualIgnoringCase(name.substr(place, keyword.size()), keyword))
            return true;
    return false;
}

Lobby::SearchClanModel Find(Call& call) {
    const RequestBody& wanted = call.Body;
    // The first region in the table stands for no restriction, just like an empty location.
    const bool isAnywhere =
        wanted.Location.empty() || wanted.Location == call.Data.GetClanInfo()->RegionInfos.at(0).Code;
    return ListOf(call.World, [&](const Clan& clan) {
        const ClanModel& its = clan.Settings;
        // A matching id or a matching name is enough, but the other filters apply to both. An Elo
        // of 0 and a negative public type switch their filters off.
        return (clan.Id() == wanted.OidClan || Contains(its.ClanName, wanted.Keyword)) &&
               (isAnywhere || its.Location == wanted.Location) && its.TrophyPoint >= wanted.TrophyPoint &&
               (wanted.MyEloPoint == 0 || its.RequireElo <= wanted.MyEloPoint) &&
               (wanted.PublicType < 0 || its.PublicType == wanted.PublicType) &&
               (!wanted.HasEmptySpace || ClanMembers::HasRoom(call, clan));
    });
}

Lobby::ClanTrophyRankListResponse TrophyRank(Call& call) {
    Lobby::ClanTrophyRankListResponse reply;
    // The rank is the position in the reply, so this relies on AllList being sorted already. The
    // loop keeps the whole temporary reply alive, not just its list.
    for (const auto& clan : AllList(call).ClanList)
        reply.Rank.push_back(Shared<Lobby::ClanTrophyRankModel>(
            {clan->OidClan, clan->BadgeIndex, clan->ClanName, clan->TrophyPoint}));
    return reply;
}

Lobby::SimpleInfoModel SimpleInfo(Call& call) {
    return {.Model = Shared(Clans::Named(call, call.Id).Model())};
}

// Made-up players were here up to a few days ago, unless they are now.
Engine::DateTime LastLogon(const Call& call, const Clan& clan, int64_t pid) {
    if (const auto real = call.World.Players.find(pid); real != call.World.Players.end())
        return real->second.LastSeen;
    // The offset depends on the pid alone, so a member does not jump about between calls: for pid
    // 100, 10000 % 4000 + 1 gives 2001 minutes, about 33 hours ago.
    return Clans::IsMadeUpOnline(call.World, clan, pid)
               ? call.Now
               : call.Now - Engine::TimeSpan::FromMinutes(double(pid * pid % 4000 + 1));
}

Lobby::ClanInfoModel InfoOf(Call& call, const Clan& clan) {
    Lobby::ClanInfoModel reply{.Info = Shared(clan.Model()), .ClanWarTier = clan.WarTier};
    for (const ClanMember& member : clan.Members) {
        // The result is dereferenced at once, so World.Find has to know every member of a clan,
        // made-up ones included.
        const Player& player = *call.World.Find(member.Pid);
        reply.Members.push_back(
            Shared<Lobby::MemberModel>({member.Pid, player.Nickname, player.Elo, int(member.Grade),
                                        member.Joined, LastLogon(call, clan, member.Pid)}));
    }
    return reply;
}

Lobby::ClanInfoModel ClanInfo(Call& call) {
    return InfoOf(call, Clans::Named(call, call.Id));
}

Lobby::ClanInfoModel MyInfo(Call& call) {
    return InfoOf(call, Clans::Own(call));
}

// What the body leaves out stays.
ClanModel Changed(ClanModel settings, const Call& call) {
    // Works on a copy, so a refusal further down leaves the clan's stored settings as they were.
    // Negative numbers, a null description and an empty location mean left out; an empty
    // description that is present does clear the old one.
    const RequestBody& body = call.Body;
    const auto rules = call.Data.GetClanInfo();
    if (body.BadgeIndex >= 0)
        settings.BadgeIndex = body.BadgeIndex;
    if (body.Description != nullptr)
        settings.Descr = *body.Description;
    if (body.RequireElo >= 0)
        settings.RequireElo = body.RequireElo;
    if (body.PublicType >= 0)
        settings.PublicType = body.PublicType;
    if (!body.Location.empty())
        settings.Location = body.Location;
    // A plain flag with no value for left out, so it is taken from every request.
    settings.AutoAccept = body.AutoAccept;
    // Lengths are counted in UTF-16 units, so a character outside the basic plane, such as most
    // emoji, counts as two.
    Require(std::ssize(Common::Utility::ToUtf16(settings.Descr)) <= rules->DescLength, TooLongDesc);
    Require(settings.PublicType < int(PublicType::Size), InvalidBounds);
    return settings;
}

Lobby::CreateClanModel CreateClan(Call& call) {
    const std::string& name = call.Body.Name;
    const auto length = std::ssize(Common::Utility::ToUtf16(name));
    Require(call.World.ClanOf(call.Me.Pid) == nullptr, AlreadyJoinClan);
    Require(length >= call.Logic().Limits->MinNameLength, TooShortName);
    Require(length <= call.Data.GetClanInfo()->NameLength, TooLongName);
    // Names are compared exactly, so two that differ only in case can both exist, although the
    // search treats them alike.
    for (const auto& [id, other] : call.World.Clans)
        Require(other.Settings.ClanName != name, DuplicatedValue);
    // The settings are checked before the gold is paid, so a description that is too long costs
    // nothing.
    ClanModel settings = Changed({.ClanName = name}, call);
    call.Pay(call.Data.GetClanInfo()->CreateGoldCost, 0);

    settings.OidClan = call.World.NewClanId();
    Clan& clan = call.World.Clans[settings.OidClan] = {.Settings = settings};
    ClanMembers::Admit(call, clan, call.Me.Pid, ClanGrade::Master);
    MadeUpClans::SendApplicants(call, clan);
    return {.MyClanOid = clan.Id(), .ProgressChanges = call.Counted};
}

Lobby::DefaultResponseModel UpdateClan(Call& call) {
    Clan& clan = Clans::Led(call);
    // Changed never touches the name or the id, so both stay as they were at founding.
    clan.Settings = Changed(clan.Settings, call);
    return {};
}

Lobby::GetParleyChatInfoModel ChatInfo(Call& call) {
    // Called only for its refusal: without a clan there is no chat.
    Clans::Own(call);
    Require(!call.World.ChatHub.empty(), NotFound);
    // A new ticket replaces the player's earlier one, as there is one entry per pid.
    const std::string& ticket = call.World.ChatTickets[call.Me.Pid] = call.World.NewToken();
    return {.AppId = call.World.ChatHub + '/' + ticket, .Version = "1"};
}

}

Clan& Clans::Named(Ledger& books, int64_t id) {
    // The range check must come first: 4294967297 cut down to 32 bits is 1, which would find clan
    // 1.
    Require(std::in_range<int>(id) && books.World.Clans.contains(int(id)), NotFound);
    return books.World.Clans.at(int(id));
}

Clan& Clans::Own(Ledger& books) {
    Clan* const clan = books.World.ClanOf(books.Me.Pid);
    Require(clan != nullptr, NeedJoinClan);
    return *clan;
}

Clan& Clans::Led(Ledger& books) {
    Clan& clan = Own(books);
    // The member is dereferenced unchecked, which relies on ClanOf returning a clan that lists the
    // player.
    Require(clan.FindMember(books.Me.Pid)->Grade != ClanGrade::Member, NeedPermission);
    return clan;
}

bool Clans::IsMadeUpOnline(const World& world, const Clan& clan, int64_t pid) {
    constexpr int oneIn = 3;
    int place = 0;
    // Real players are skipped before place is raised, so only made-up members are counted: the
    // first, fourth, seventh and so on are online. The order of the tests matters, as place has to
    // grow for each made-up member and not just for the one asked about. A real player's pid gives
    // false.
    for (const ClanMember& member : clan.Members)
        if (!world.Players.contains(member.Pid) && place++ % oneIn == 0 && member.Pid == pid)
            return true;
    return false;
}

Routes Clans::Paths() {
    return {
        Serve<&AllList>(ClanPath::AllList),       Serve<&Recommend>(ClanPath::RecommandClan),
        Serve<&Find>(ClanPath::Search),           Serve<&TrophyRank>(ClanPath::TrophyRankList),
        Serve<&SimpleInfo>(ClanPath::SimpleInfo), Serve<&ClanInfo>(ClanPath::ClanInfo),
        Serve<&MyInfo>(ClanPath::MyClanInfo),     Serve<&CreateClan>(ClanPath::CreateClan),
        Serve<&UpdateClan>(ClanPath::UpdateClan), Serve<&ChatInfo>(RestfulAPI::ParleyChat::GetParleyChatInfo),
    };
}

}
