#pragma once

#include "foundation/shared/SerializableRandom.h"
#include "practice/game/ILobby.h"

#include <map>
#include <set>

namespace Practice::Game {

// A player with the cards that everybody starts with.
Player StartingPlayer(int64_t pid);
// With any deck that a player could have, all of one level.
Player RandomPlayer(int64_t pid, Common::Utility::SerializableRandom& random);

// A lobby for tests of the game server: it knows the players 1 and 2, and the tokens that a test reserves.
//
//     FixedLobby lobby;
//     lobby.Players[1].Monsters = {{920}, {927}};
//     const std::string token = lobby.Reserve(1, FixedLobby::BotPid);
class FixedLobby : public ILobby {
public:
    static constexpr int64_t BotPid = 99;
    static constexpr int EloOfAWin = 30;
    static constexpr int GoldOfAWin = 20;

    struct Settlement {
        int64_t Pid;
        Outcome Result;
    };

    FixedLobby();

    // An Elo match, with the decks as they are when it starts.
    std::string Reserve(int64_t black, int64_t white);

    std::optional<Player> FindPlayer(int64_t pid) override;
    std::optional<Pairing> FindPairing(const std::string& token) override;
    bool HasPairing(int64_t pid, const std::string& besidesToken) override;
    Player MakeOpponent(int64_t pid, int missionId) override { return Players.at(BotPid); }
    void SetRunning(const Pairing& pairing, bool isRunning) override;
    void Settle(const Pairing& pairing, const Outcome& outcome, Common::Types::TeamType side,
                Common::Protocol::Battle::ArenaResult& result,
                Common::Protocol::Battle::CompleteMission& mission) override;
    void FileReplay(const Pairing& pairing, const Outcome& outcome, std::string replay) override;

    std::map<int64_t, Player> Players;
    int RunningCount = 0;
    std::vector<Settlement> Settlements;
    std::vector<std::string> Replays;

private:
    std::map<std::string, std::array<int64_t, 2>> _reserved;
    std::set<std::string> _decided;
};

}
