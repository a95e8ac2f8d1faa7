/*
 * Lets made-up clan members speak, share decks and play friendly battles in the chat. Nothing is
 * said on the spot: Hear and its helpers put a deed into _plans with a due time, and Poll carries
 * out what is due by picking a member, running the deed inside Edit and publishing what it
 * returns. A deed may plan another, as an offer does with its withdrawal. Made-up lines go
 * straight to the hub's Publish and not through Hear, so the members do not answer themselves.
 */
#include "practice/chat/MadeUpMembers.h"

#include "online/requests/chat/ChatMessages.h"
#include "practice/chat/ChatHub.h"
#include "practice/lobby/LobbyService.h"
#include "practice/lobby/families/Families.h"

namespace Practice {

using namespace Social;
using Engine::TimeSpan;
using Foundation::EloMatchType;
using Service::Player;
using Service::World;

namespace {

constexpr double secondsToAnswer = 1.5;
constexpr double secondsToTakeUpABattle = 5;
constexpr double secondsOfAnOffer = 120;

struct Words {
    const char* English;
    const char* Korean;
};
constexpr Words answers[] = {
    {"Hi! Good to see you here.", "안녕하세요! 반가워요."},
    {"Bounce your shot off a wall: it often hits twice.", "벽에 튕겨서 쏴 보세요. 두 번 맞을 때가 많아요."},
    {"Ask me for a deck or a battle any time.", "덱이나 친선전은 언제든 말씀하세요."},
};
constexpr const char* smallTalk[] = {"Good morning, everybody!",
                                     "오늘도 화이팅! 클랜전 준비는 잘 되고 있나요?",
                                     "Three wins in a row. That last one was close, though."};

std::vector<const Player*> MadeUpIn(World& world, const Service::Clan& clan) {
    std::vector<const Player*> players;
    for (const Service::ClanMember& member : clan.Members)
        if (Service::Clans::IsMadeUpOnline(world, clan, member.Pid))
            players.push_back(world.Find(member.Pid));
    return players;
}

std::string DeckOf(World&, const Player& member) {
    ShareDeckMessage message{NewMessage(MessageType::ShareDeck), {}};
    for (const auto& [slot, card] : member.Deck())
        message.Deck.push_back(card);
    return WriteMessage(message);
}

std::string Smile(World&, const Player&) {
    return WriteMessage(NewMessage(MessageType::Emoticon, "ChatEmoticon_Smile"));
}

std::string Cancel(const std::string& roomToken) {
    return WriteMessage(
        FriendlyBattleCancelMessage{NewMessage(MessageType::FriendlyBattleCancel), roomToken});
}

bool IsIn(const World& world, int64_t pid, const std::string& roomToken) {
    return world.Searches.contains(pid) && world.Searches.at(pid).RoomToken == roomToken;
}

bool IsKorean(const std::string& words) {
    // Hangul syllables begin with a byte from 0xEA to 0xED in UTF-8; 덱, for one, starts with 0xEB.
    // The byte is taken as unsigned because a plain char may be negative.
    return std::ranges::any_of(words, [](unsigned char byte) { return byte >= 0xEA && byte <= 0xED; });
}

}

void MadeUpMembers::MakeUpHistory(World& world, Service::Clan& clan) const {
    const auto speakers = MadeUpIn(world, clan);
    if (AreSilent || !clan.Chat.empty() || speakers.empty())
        return;
    for (size_t line = 0; line < std::size(smallTalk); ++line) {
        BaseMessage message = NewMessage(MessageType::Default, smallTalk[line]);
        // The three lines are dated 120, 80 and 40 minutes back, oldest first, so that they stand
        // in order before whatever is said next.
        message.SendAt -= TimeSpan::FromMinutes(40.0 * double(std::size(smallTalk) - line)).Ticks();
        clan.Chat.push_back({speakers[line % speakers.size()]->Pid, WriteMessage(message)});
    }
}

void MadeUpMembers::Hear(int clanId, int64_t sender, const std::string& text) {
    const auto message = AreSilent ? nullptr : ReadMessage(std::to_string(sender), text);
    if (message == nullptr)
        return;
    if (message->MessageType == MessageType::Default)
        Answer(clanId, message->Message);
    else if (message->MessageType == MessageType::FriendlyBattleCreate)
        TakeUpBattle(clanId, sender, static_cast<const FriendlyBattleCreateMessage&>(*message).RoomToken);
}

void MadeUpMembers::Answer(int clanId, const std::string& words) {
    enum { InWords, WithADeck, WithABattle, WithASmile, Ways };
    const int turn = _answers++;
    // A deck wins when both are named, and the English words match in small letters only. With
    // neither, turn 0 gives words, 1 a deck, 2 a battle, 3 a smile, and 4 words again.
    const int way = words.contains("deck") || words.contains("덱")         ? WithADeck
                    : words.contains("battle") || words.contains("친선전") ? WithABattle
                                                                           : turn % Ways;
    if (way == WithABattle)
        return OfferBattle(clanId);
    if (way != InWords)
        return Later(secondsToAnswer, clanId, way == WithADeck ? &DeckOf : &Smile);
    // Words come in rotation at turns 0, 4 and 8, which divided by Ways give answers 0, 1 and 2;
    // turn 12 starts over.
    const Words& answer = answers[turn / Ways % std::size(answers)];
    Later(secondsToAnswer, clanId, [text = IsKorean(words) ? answer.Korean : answer.English](auto&&...) {
        return WriteMessage(NewMessage(MessageType::Default, text));
    });
}

// The offer is withdrawn in the end, taken or not: a made-up host tells no result.
void MadeUpMembers::OfferBattle(int clanId) {
    Later(secondsToAnswer, clanId, [this, clanId](World& world, const Player& host) {
        const std::string token = world.NewToken();
        world.Searches[host.Pid] = {EloMatchType::Friendly, token};
        // The host's number and token are remembered because another member may be the speaker in
        // two minutes. A search of the host under another token is left alone.
        Later(secondsOfAnOffer, clanId, [token, pid = host.Pid](World& later, const Player&) {
            if (IsIn(later, pid, token))
                later.Searches.erase(pid);
            return Cancel(token);
        });
        return WriteMessage(FriendlyBattleCreateMessage{NewMessage(MessageType::FriendlyBattleCreate), token,
                                                        host.Elo, Common::Types::FriendlyMatchGameType::ELO});
    });
}

// Where another real player could, they get the time for it.
void MadeUpMembers::TakeUpBattle(int clanId, int64_t host, const std::string& roomToken) {
    // A chat ticket marks a real player. With another one in the clan the offer stays open to them
    // for 60 seconds, else it is taken up after 5.
    const bool hasRealCompany = _lobby.Look([&](const World& world) {
        const Service::Clan* const clan = world.ClanOf(host);
        return clan != nullptr && std::ranges::any_of(clan->Members, [&](const auto& member) {
                   return member.Pid != host && world.ChatTickets.contains(member.Pid);
               });
    });
    Later(hasRealCompany ? secondsOfAnOffer / 2 : secondsToTakeUpABattle, clanId,
          [=](World& world, const Player& guest) {
              // By now the host may have withdrawn or begun another search, so the room is checked
              // again. The empty return publishes nothing.
              if (!roomToken.empty() && IsIn(world, host, roomToken))
                  world.Searches[guest.Pid] = {EloMatchType::Friendly, roomToken};
              return "";
          });
}

void MadeUpMembers::Later(double seconds, int clanId, Deed deed) {
    _plans.emplace(Engine::Clock::DeviceNow() + TimeSpan::FromSeconds(seconds),
                   Plan{clanId, std::move(deed)});
}

void MadeUpMembers::Poll() {
    // The plan is out of the map before it runs, so its deed may add new ones.
    while (!_plans.empty() && _plans.begin()->first <= Engine::Clock::DeviceNow())
        CarryOut(_plans.extract(_plans.begin()).mapped());
    AnnounceNewMembers();
}

void MadeUpMembers::CarryOut(const Plan& plan) {
    const Service::ChatLine line = _lobby.Edit([&](World& world) -> Service::ChatLine {
        const auto clan = world.Clans.find(plan.ClanId);
        if (clan != world.Clans.end())
            if (const auto members = MadeUpIn(world, clan->second); !members.empty())
                return {members.front()->Pid, plan.Do(world, *members.front())};
        return {};
    });
    // Publishing waits until Edit is over, as Publish goes into the service itself.
    if (!line.Text.empty())
        _hub.Publish(plan.ClanId, line.Sender, line.Text);
}

void MadeUpMembers::AnnounceNewMembers() {
    // A look comes first, so that a Poll with no news edits nothing here. One clan is served at a
    // time; the rest wait for the next Poll.
    const int clanId = _lobby.Look([](const World& world) {
        for (const auto& [id, clan] : world.Clans)
            if (!clan.Unannounced.empty())
                return id;
        return 0;
    });
    if (clanId == 0)
        return;
    _lobby.Edit([&](World& world) {
        // The clan may have gone since the look. The exchange empties the list, so nobody is
        // announced twice from it, and the delay of 0 leaves the publishing to the next Poll.
        if (world.Clans.contains(clanId))
            for (const int64_t pid : std::exchange(world.Clans.at(clanId).Unannounced, {}))
                Later(0, clanId, [pid](World& later, const Player&) {
                    return WriteMessage(
                        JoinMessage{NewMessage(MessageType::Join), later.Find(pid)->Nickname, pid});
                });
    });
}

}
