#pragma once

#include "foundation/shared/SerializableRandom.h"
#include "online/service/models/MatchModels.h"
#include "online/service/models/ReplayModels.h"
#include "practice/lobby/world/Clan.h"
#include "practice/lobby/world/Player.h"

namespace Practice::Service {

// Who a device becomes at its first login.
enum class Profile { New, Veteran };

// A player who looks for an opponent.
struct Search {
    Foundation::EloMatchType Kind{};
    std::string RoomToken; // of a friendly battle
    bool IsGuest = false;  // in somebody else's room
    static constexpr int UsualPolls = 3;
    int PollsLeft = UsualPolls; // until a made-up opponent comes
    bool IsWithWarDeck = false;
};

// From the pairing until the battle is settled.
struct RunningMatch {
    bool IsFor(int64_t pid) const { return Visits.contains(pid); }

    Lobby::MatchDetail Detail; // Black first
    Engine::DateTime Made;
    bool IsWithWarDecks = false;
    // By player who has not given it up: the session in which they were found.
    std::map<int64_t, std::string> Visits;
};

// Everything that the practice services remember. One JSON file holds it, but for what a restart ends anyway
// or can work out again.
struct World {
    // Throws when the file is damaged.
    static World Load(const std::string& file);
    void Save(const std::string& file) const;

    // Made-up players too. Null when there is nobody.
    Player* Find(int64_t pid);
    // Null for a player without one.
    auto* ClanOf(this auto& self, int64_t pid) {
        const auto found = std::ranges::find_if(
            self.Clans, [&](auto& clan) { return clan.second.FindMember(pid) != nullptr; });
        return found != self.Clans.end() ? &found->second : nullptr;
    }
    // Empty for a player without a clan.
    Lobby::ClanModel ClanSettingsOf(int64_t pid) const;
    int NewClanId() { return ++LastClanId; }
    int64_t NewId() { return ++LastId; }
    std::string NewToken();

    int Seed = 0;
    Common::Utility::SerializableRandom Random;
    Engine::DateTime Created;
    int64_t ShiftSeconds = 0; // how far its clock is ahead of the machine's
    int64_t LastId = 1000;    // of players, mails and groups alike; made-up players lie below
    Profile Newcomers = Profile::New;
    std::map<int64_t, Player> Players;
    std::vector<Lobby::ReplayModel> Replays; // the newest first
    int SearchCount = 0;
    int LastClanId = 100; // of clans, their notices and advertisements alike
    std::map<int, Clan> Clans;
    std::vector<ClanAd> ClanAds; // the newest first

    // Not in the file.
    std::vector<Player> Population; // the weakest first
    std::string GameServer;         // "host:port"
    std::string ChatHub;            // the same; empty without one
    std::map<int64_t, std::string> ChatTickets;
    std::map<int64_t, Search> Searches;
    std::vector<RunningMatch> Matches;
};

}
