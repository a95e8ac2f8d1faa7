#pragma once

#include "foundation/util/MatchTypeConverter.h"
#include "online/service/models/DefaultResponseModel.h"

#include <cstdint>
#include <memory>
#include <vector>

// Finding an opponent.
namespace Lobby {

struct UserModel;

enum class EloMatchStatus {
    UNRECOGNIZED = -1,
    None,
    Canceled,
    Pending, // ask again
    Matched,
    Break, // the queue broke up: leave it
};
enum class EloMatchState { Success, Pending, AlreadyInQueue, InternalError };
// As replies number it. Requests name a Common::Types::FriendlyMatchGameType.
enum class FriendlyMatchGameType { FriendlyNone, FriendlyNormal, FriendlyClanWar };

struct MatchPlayer {
    int64_t pid = 0;
    std::string nickname;
    int elo = 0;
    int summonerId = 0;
    int cardWeight = 0;
    std::string country;
    std::string clanName;
    int clanBadgeIndex = 0;
};

struct MatchDetail {
    std::string token; // opens the game server
    Foundation::EloMatchType matchType{};
    std::vector<MatchPlayer> players;
    std::string serverEndPoint; // "host:port"
    int64_t timeout = 0;
    int64_t firstTurnPid = 0;
};

struct EnqueuePlayerResult : DefaultResponseModel {
    float averageWaitingSeconds = 0;
    Foundation::EloMatchType matchType{};
    FriendlyMatchGameType friendlyGameType{};
    std::string RoomToken; // with which the friend joins
};

struct MakeMatchOrGetResult : DefaultResponseModel {
    EloMatchStatus status{};
    std::shared_ptr<MatchDetail> detail;
};

struct MakeMatchWithAIResult : DefaultResponseModel {
    EloMatchStatus status{};
    std::shared_ptr<MatchDetail> detail;
};

struct DequeuePlayerResult : DefaultResponseModel {
    EloMatchStatus status{};
    std::shared_ptr<MatchDetail> detail; // a match that was made before the player could leave
};

// A player as the battle's screens show them.
struct SimplePlayerInfo {
    static SimplePlayerInfo Create(const MatchPlayer& player);
    // Throws for a player without cards.
    static SimplePlayerInfo Create(int64_t oidAccount, const UserModel& user);

    int64_t oidAccount = 0;
    std::string nickname;
    int elo = 0;
    int summonerId = 0;
    std::string countryCode;
    std::string clanName;
    int clanBadgeIndex = 0;
};

// The battle or replay that is being entered.
struct MatchInfo {
    std::string ArenaToken;
    std::string Host; // "host:port"
    SimplePlayerInfo Player1;
    SimplePlayerInfo Player2;
    int64_t FirstTurnOidAccount = 0;
};

// Older forms, which no path answers with today.

struct RegisterQueueResult : DefaultResponseModel {
    EloMatchState MatchState{};
};

struct MatchingResult : DefaultResponseModel {
    EloMatchState MatchState{};
    std::string ArenaToken;
    std::string GameServerUrl;
    SimplePlayerInfo Player1;
    SimplePlayerInfo Player2;
    int64_t FirstTurnOidAccount = 0;
};

}
