/*
 * Describes the matchmaking replies to reflection and builds the player summaries for the battle's
 * screens. A summary comes either from a player in a match reply or from one side of a recorded
 * battle, and both factories give the same type, so its users need not know the source.
 * ReplayModels.h is included because the header only forward-declares UserModel.
 */
#include "online/service/models/MatchModels.h"

#include "engine/reflect/Describe.h"
#include "online/service/models/ReplayModels.h"

using namespace Lobby;

// Counting starts at UNRECOGNIZED = -1, so None is 0 and Matched is 3.
DESCRIBE_ENUM(EloMatchStatus, (UNRECOGNIZED, None, Canceled, Pending, Matched, Break))
DESCRIBE_ENUM(EloMatchState, (Success, Pending, AlreadyInQueue, InternalError))
DESCRIBE_ENUM(FriendlyMatchGameType, (FriendlyNone, FriendlyNormal, FriendlyClanWar))
DESCRIBE_RECORD(MatchPlayer, (),
                (pid, nickname, elo, summonerId, cardWeight, country, clanName, clanBadgeIndex))
DESCRIBE_RECORD(MatchDetail, (), (token, matchType, players, serverEndPoint, timeout, firstTurnPid))
DESCRIBE_RECORD(EnqueuePlayerResult, (DefaultResponseModel),
                (averageWaitingSeconds, matchType, friendlyGameType, RoomToken))
DESCRIBE_RECORD(MakeMatchOrGetResult, (DefaultResponseModel), (status, detail))
DESCRIBE_RECORD(MakeMatchWithAIResult, (DefaultResponseModel), (status, detail))
DESCRIBE_RECORD(DequeuePlayerResult, (DefaultResponseModel), (status, detail))
DESCRIBE_RECORD(SimplePlayerInfo, (),
                (oidAccount, nickname, elo, summonerId, countryCode, clanName, clanBadgeIndex))
DESCRIBE_RECORD(RegisterQueueResult, (DefaultResponseModel), (MatchState))
DESCRIBE_RECORD(MatchingResult, (DefaultResponseModel),
                (MatchState, ArenaToken, GameServerUrl, Player1, Player2, FirstTurnOidAccount))

namespace Lobby {

// `pid` becomes the account id; `cardWeight` has no counterpart in the summary and is dropped.
SimplePlayerInfo SimplePlayerInfo::Create(const MatchPlayer& player) {
    return {.oidAccount = player.pid,
            .nickname = player.nickname,
            .elo = player.elo,
            .summonerId = player.summonerId,
            .countryCode = player.country,
            .clanName = player.clanName,
            .clanBadgeIndex = player.clanBadgeIndex};
}

// The account id is passed apart because UserModel holds none. `user.Id` is the name, and the
// summoner must be the deck's first entry; `at(0)` throws std::out_of_range when the deck is
// empty.
SimplePlayerInfo SimplePlayerInfo::Create(int64_t oidAccount, const UserModel& user) {
    return {.oidAccount = oidAccount,
            .nickname = user.Id,
            .elo = user.ArenaPoint,
            .summonerId = user.Deck.at(0).Id,
            .countryCode = user.Country,
            .clanName = user.Clan,
            .clanBadgeIndex = user.ClanMarkIndex};
}

}
