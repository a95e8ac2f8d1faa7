/*
 * Runs a small chat server over line-based connections. A session says hello with its ticket,
 * subscribes to its clan's channel and may then publish; a line out of turn ends it. Poll is the
 * heartbeat: it accepts, reads, lets the made-up members act and clears away closed sessions last,
 * so closing a link in between leaves the session list intact. Chat lines live in the world,
 * reached through Look and Edit, while sessions belong to the hub alone.
 */
#include "practice/chat/ChatHub.h"

#include "online/requests/chat/HubLine.h"
#include "online/requests/chat/IChatClient.h"
#include "practice/lobby/LobbyService.h"
#include "practice/lobby/families/Families.h"

#include <ranges>

namespace Practice {

using Service::World;
using Social::HubLine;
using Kind = HubLine::Kind;

namespace {

constexpr size_t savedLines = 50;
// Short enough to fit into a line with all that the hub adds.
constexpr size_t mostBytesOfATextsLine = HubLine::MostBytes / 2;
// Who has left a clan may still say so, and who was kicked out may still hear of it.
constexpr double secondsBetweenLooksAtTheMembers = 10;

std::string Said(int clanId, const Service::ChatLine& line) {
    return HubLine{.Is = Kind::Publish,
                   .User = std::to_string(line.Sender),
                   .Channel = std::to_string(clanId),
                   .Text = line.Text}
        .Write();
}

std::string StatusOf(int64_t pid, int status) {
    return HubLine{.Is = Kind::Status, .User = std::to_string(pid), .Number = status}.Write();
}

}

// Members is handed the hub while it is still under construction and just keeps the reference. The
// listener exists by the time the body asks for its port.
ChatHub::ChatHub(LobbyService& lobby) : Members(lobby, *this), _lobby(lobby) {
    lobby.Edit([&](World& world) { world.ChatHub = "127.0.0.1:" + std::to_string(Port()); });
}

void ChatHub::SetDown(bool isDown) {
    _listener.SetRefusing(isDown);
    if (isDown)
        _sessions.clear();
}

void ChatHub::Poll() {
    while (auto link = _listener.Accept())
        _sessions.push_back({.Link = std::move(link)});
    for (Session& session : _sessions)
        Read(session);
    Members.Poll();
    DropWhoHasLeft();
    // Friends hear that a player is gone before the session is removed, since SetStatus needs its
    // Pid.
    for (Session& session : _sessions)
        if (!session.Link->IsOpen())
            SetStatus(session, Social::OfflineStatus);
    _sessions.remove_if([](const Session& session) { return !session.Link->IsOpen(); });
}

// An Engine::Error thrown while reading or handling ends this session, and the others go on.
void ChatHub::Read(Session& session) try {
    Connection& link = *session.Link;
    link.Poll();
    std::string_view rest = link.Received;
    while (const auto line = HubLine::Take(rest))
        if (!Handle(session, *line))
            return link.Close();
    // Take moves rest past each whole line, and rest looks into Received, so the erasing has to
    // wait until here. Of 100 bytes with 12 in an unfinished line, 88 go and 12 wait for the next
    // Poll.
    link.Received.erase(0, link.Received.size() - rest.size());
} catch (const Engine::Error&) {
    session.Link->Close();
}

bool ChatHub::Handle(Session& session, const HubLine& line) {
    if (session.Pid == 0)
        return line.Is == Kind::Hello && Greet(session, line);
    switch (line.Is) {
    case Kind::Subscribe:
        return Subscribe(session, line);
    case Kind::Publish:
        if (session.ClanId == 0 || line.Channel != std::to_string(session.ClanId))
            return false;
        // A line that is too long is dropped, but the session stays. Publishing comes before Hear,
        // so the text reaches the channel ahead of any answer to it.
        if (line.Write().size() <= mostBytesOfATextsLine) {
            Publish(session.ClanId, session.Pid, line.Text);
            Members.Hear(session.ClanId, session.Pid, line.Text);
        }
        return true;
    case Kind::Friends:
        AddFriends(session, line.Users);
        return true;
    case Kind::Status:
        SetStatus(session, line.Number);
        return true;
    default:
        return false;
    }
}

// Both the ticket and the player's number have to match. Otherwise Pid stays 0 and the session
// ends.
bool ChatHub::Greet(Session& session, const HubLine& hello) {
    _lobby.Look([&](const World& world) {
        for (const auto& [pid, ticket] : world.ChatTickets)
            if (ticket == hello.Text && std::to_string(pid) == hello.User)
                session.Pid = pid;
    });
    if (session.Pid != 0)
        session.Link->Send(HubLine{.Is = Kind::Hello}.Write());
    return session.Pid != 0;
}

bool ChatHub::Subscribe(Session& session, const HubLine& request) {
    return _lobby.Edit([&](World& world) {
        Service::Clan* const clan = world.ClanOf(session.Pid);
        if (clan == nullptr || request.Channel != std::to_string(clan->Id()))
            return false;
        session.ClanId = clan->Id();
        // This has to come before the count, so that made-up lines are sent too. A request for 80
        // with 3 lines there gives 3, a negative one none.
        Members.MakeUpHistory(world, *clan);
        std::string lines = HubLine{.Is = Kind::Subscribe, .Channel = request.Channel}.Write();
        const auto wanted = std::clamp<int64_t>(request.Number, 0, std::ssize(clan->Chat));
        for (const Service::ChatLine& line : std::span(clan->Chat).last(wanted))
            lines += Said(clan->Id(), line);
        session.Link->Send(lines);
        return true;
    });
}

// The sender's own session gets the line like the rest of the channel. A clan that is gone saves
// nothing, but the sending still happens.
void ChatHub::Publish(int clanId, int64_t sender, const std::string& text) {
    const Service::ChatLine line{sender, text};
    _lobby.Edit([&](World& world) {
        if (!world.Clans.contains(clanId))
            return;
        auto& chat = world.Clans.at(clanId).Chat;
        chat.push_back(line);
        if (chat.size() > savedLines)
            chat.erase(chat.begin());
    });
    for (Session& session : _sessions)
        if (session.ClanId == clanId)
            session.Link->Send(Said(clanId, line));
}

void ChatHub::AddFriends(Session& session, const std::vector<std::string>& users) {
    session.Friends.insert(users.begin(), users.end());
    std::string lines;
    // Only the users named in this request are reported, not friends added earlier.
    const auto tell = [&](int64_t pid, int status) {
        if (std::ranges::count(users, std::to_string(pid)) > 0)
            lines += StatusOf(pid, status);
    };
    _lobby.Look([&](const World& world) {
        for (const auto& [id, clan] : world.Clans)
            for (const Service::ClanMember& member : clan.Members)
                if (Service::Clans::IsMadeUpOnline(world, clan, member.Pid))
                    tell(member.Pid, Social::OnlineStatus);
    });
    for (const Session& other : _sessions)
        if (other.Status != Social::OfflineStatus)
            tell(other.Pid, other.Status);
    session.Link->Send(lines);
}

void ChatHub::SetStatus(Session& session, int status) {
    if (std::exchange(session.Status, status) == status)
        return;
    for (Session& other : _sessions)
        if (other.Friends.contains(std::to_string(session.Pid)))
            other.Link->Send(StatusOf(session.Pid, status));
}

void ChatHub::DropWhoHasLeft() {
    const Engine::DateTime now = Engine::Clock::DeviceNow();
    if (now < _nextLook)
        return;
    _nextLook = now + Engine::TimeSpan::FromSeconds(secondsBetweenLooksAtTheMembers);
    _lobby.Look([&](const World& world) {
        for (Session& session : _sessions) {
            const Service::Clan* const clan = world.ClanOf(session.Pid);
            // The exchange stands last, so it marks just those who are missing. The first look
            // marks and the second closes: someone who leaves the clan 3 seconds after a look is
            // marked at 10 and cut off at 20.
            if (session.ClanId != 0 && (clan == nullptr || clan->Id() != session.ClanId) &&
                std::exchange(session.WasMissed, true))
                session.Link->Close();
        }
    });
}

}
