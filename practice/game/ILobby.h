#pragma once

#include "foundation/shared/Types.h"
#include "protocol/battle/Forward.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Practice::Game {

struct Card {
    int Id = 0;
    int Level = 1;
};

// Who takes a seat, and with what deck.
struct Player {
    bool HasWarDeck() const { return SummonerHp > 0; }

    int64_t Pid = 0;
    bool IsMadeUp = false; // no client will come: the bot plays
    std::string Nickname;
    int Level = 1;
    int Elo = 0;
    std::string Country;
    std::string ClanName;
    int ClanBadgeIndex = 0;
    int Rank = 0; // in the tier league; 0 for who is not listed
    int WinningStreak = 0;
    bool IsLimitDeckLevelGapReward = false; // today's gold for facing stronger decks is used up
    Card Summoner;
    int SummonerHp = 0; // of a war deck; 0: as the level and the rating have it
    std::vector<Card> Monsters;
    std::vector<Card> Collection; // every card that they own
    std::vector<Card> Skills;     // the summoner's own first
};

// What is played, and by whom.
struct Pairing {
    Common::Types::ArenaMatchType MatchType = Common::Types::ArenaMatchType::Single;
    std::string Token;             // of a match that the lobby has arranged
    int MissionId = 0;             // of a stage or a match against the computer
    std::array<Player, 2> Players; // Black, who shoots first, and White
};

struct Outcome {
    Common::Types::TeamType Winner = Common::Types::TeamType::Black;
    // How a stage was left; Unknown for all other battles.
    Common::Types::EndMissionType EndType = Common::Types::EndMissionType::Unknown;
    // By side: the stars on the other summoner's gauge that it has put out (0 to 3), and its kills.
    std::array<int, 2> Stars{};
    std::array<int, 2> Kills{};
};

// What the game server asks of the lobby service. All calls come from inside GameServer::Poll.
class ILobby {
public:
    virtual ~ILobby() = default;

    // With the deck in use. None: the login is refused.
    virtual std::optional<Player> FindPlayer(int64_t pid) = 0;
    // Before a match against the computer, for one that is not played with the deck in use.
    virtual void Equip(Pairing& pairing) {}
    // The two seats that were reserved under this token.
    virtual std::optional<Pairing> FindPairing(const std::string& token) = 0;
    // A match other than this one is arranged for the player, and not decided yet.
    virtual bool HasPairing(int64_t pid, const std::string& besidesToken) = 0;
    // The computer's name and deck for this player's match against it.
    virtual Player MakeOpponent(int64_t pid, int missionId) = 0;

    // From its start until it is decided or dropped; meanwhile a player who logs in is sent back into it.
    virtual void SetRunning(const Pairing& pairing, bool isRunning) = 0;
    // Once for each side that is not made up (in missions and single matches: Black only). Pays, and fills in
    // the rewards: `result` comes with its winner and mission id, `mission` with its serial. The latter is
    // sent after stages and after won matches against the computer.
    virtual void Settle(const Pairing& pairing, const Outcome& outcome, Common::Types::TeamType side,
                        Common::Protocol::Battle::ArenaResult& result,
                        Common::Protocol::Battle::CompleteMission& mission) = 0;
    // After Settle, for arranged matches: the file that the content host is to serve.
    virtual void FileReplay(const Pairing& pairing, const Outcome& outcome, std::string replay) = 0;
};

}
