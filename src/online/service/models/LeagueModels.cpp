/*
 * Describes the tier and group league records for reflection, with their field names as JSON keys.
 */
#include "online/service/models/LeagueModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

// The field list holds rows of bare strings, so the columns are told apart by position and numbers
// such as Elo arrive as text.
DESCRIBE_RECORD(TierLeagueRankingModel, (DefaultResponseModel), (list))
DESCRIBE_RECORD(RewardTierLeagueRankingModel, (DefaultResponseModel), (Elo, CompletedMission))
DESCRIBE_RECORD(GroupLeagueModel, (), (GroupId, StartTime, EndTime, RewardTime, BitRewarded, Tier))
DESCRIBE_RECORD(GroupLeaguePlayerModel, (),
                (OidAccount, GroupId, Point, CreateTime, LastUpdate, Tier, DeltaTier))
DESCRIBE_RECORD(GroupLeaguePlayerRankModel, (),
                (OidAccount, Country, CreateTime, LastUpdate, NickName, Point))
DESCRIBE_RECORD(RefreshGroupLeagueModel, (DefaultResponseModel),
                (GroupLeagueModel, GroupLeaguePlayerModel, LastGroupLeaguePlayer, Bonuses))
DESCRIBE_RECORD(GetGroupLeaguePlayersModel, (DefaultResponseModel), (Players))
