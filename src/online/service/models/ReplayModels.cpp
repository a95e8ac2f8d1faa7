/*
 * Gives reflection the field lists of recorded battles, of their two players and of the replay
 * lists.
 */
#include "online/service/models/ReplayModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

// ReplayModel's `IsSaw`, `IsSawResult` and `CanView` are left off its list because they are the
// client's own state.
DESCRIBE_RECORD(UserModel::IdLevelPair, (), (Id, Level))
DESCRIBE_RECORD(UserModel, (), (Deck, Id, Clan, ClanMarkIndex, Country, ArenaPoint, Arena))
DESCRIBE_RECORD(ReplayModel, (DefaultResponseModel),
                (uniqueKey, arena, version, matchType, is1Win, score, oidAccount1, oidAccount2, datetime,
                 datehour, diffElo1, diffElo2, user1, user2))
DESCRIBE_RECORD(ReplayBestListModel, (DefaultResponseModel), (Tier, ReplayList))
DESCRIBE_RECORD(ReplayMyListModel, (DefaultResponseModel), (ReplayList))
