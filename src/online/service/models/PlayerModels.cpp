/*
 * Gives reflection the field lists of the replies about login, account, profile and progress.
 * LoginInfoModel is the largest: it gathers cards, decks, cubes, missions and tickets from the
 * other model headers into one reply. Computed values such as ProfileDeckInfo::SummonerId() are
 * not fields and so are not listed.
 */
#include "online/service/models/PlayerModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

// The names here must match the struct members, so renaming a member means changing its entry as
// well.
DESCRIBE_RECORD(LoginResultModel, (DefaultResponseModel), (oidAccount, deviceId, sessionKey, AccessToken))
DESCRIBE_RECORD(LoginInfoModel, (DefaultResponseModel),
                (PlayerInfo, DynamicInfo, MonsterList, DeckList, DailyRewardInfo, Achievement, Cubes,
                 UnRewards, Licenses, Elo, BestEloInSeason, CompletedMissions, PeriodicMissions, WeeklyLeague,
                 Tickets, TimeElixir, CubePiece, CubeSlots, Bonuses))
DESCRIBE_RECORD(RefreshTimeElixirModel, (DefaultResponseModel), (TimeElixir))
DESCRIBE_RECORD(SingleServerModel, (DefaultResponseModel), (ServerUrl))
DESCRIBE_RECORD(ChangeNicknameModel, (DefaultResponseModel), (Nick))
DESCRIBE_RECORD(LinkSocialResultModel, (DefaultResponseModel),
                (link, playerId, deviceId, findOidAccount, level))
DESCRIBE_RECORD(ProfileDeckInfo, (), (MonsterIds, SlotData, LevelData))
DESCRIBE_RECORD(PlayerProfileModel, (DefaultResponseModel),
                (OidAccount, Nickname, Country, SummonerId, AccountLevel, Elo, BestElo, CurrentDeck, OidClan,
                 ClanName, BadgeIndex, Grade, GroupLeagueTier))
DESCRIBE_RECORD(ProgressListResponse, (DefaultResponseModel), (Progresses))
DESCRIBE_RECORD(GetParleyChatInfoModel, (DefaultResponseModel), (AppId, Version))
