#pragma once

#include "practice/game/ILobby.h"

#include <map>

namespace Practice {

class LobbyService;

// The lobby service's side of the game server: it tells who plays with what, and pays what they have won.
class BattleDesk final : public Game::ILobby {
public:
    explicit BattleDesk(LobbyService& service) : _service(service) {}

    // Lets made-up players fight one battle in each tier from the second on, and one in the leagues, so that
    // a new world has replays to watch. Those that the world has already are not fought again.
    void RecordShowMatches();

    std::optional<Game::Player> FindPlayer(int64_t pid) override;
    void Equip(Game::Pairing& pairing) override;
    std::optional<Game::Pairing> FindPairing(const std::string& token) override;
    bool HasPairing(int64_t pid, const std::string& besidesToken) override;
    Game::Player MakeOpponent(int64_t pid, int missionId) override;
    void SetRunning(const Game::Pairing& pairing, bool isRunning) override;
    void Settle(const Game::Pairing& pairing, const Game::Outcome& outcome, Common::Types::TeamType side,
                Common::Protocol::Battle::ArenaResult& result,
                Common::Protocol::Battle::CompleteMission& mission) override;
    void FileReplay(const Game::Pairing& pairing, const Game::Outcome& outcome, std::string replay) override;

private:
    LobbyService& _service;
    std::map<int64_t, int> _lastEloDeltas; // by player, for the replay's entry
};

}
