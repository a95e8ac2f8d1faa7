#include "online/service/models/PlayerModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

DESCRIBE_RECORD(SessionKey, (), (Key, TimeStamp))
DESCRIBE_RECORD(NumericPlayerInfoModel, (), (Level, Exp, Gold, Jewel))
DESCRIBE_RECORD(PlayerInfoModel, (),
                (Nickname, UsingDeck, SummonerId, Timezone, Country, NumericPlayerInfo, OidClan,
                 ClanMarkIndex, ClanName))
DESCRIBE_RECORD(DynamicInfoModel, (), (vipExpire))
DESCRIBE_RECORD(DailyRewardInfoModel, (),
                (oidAccount, numWinGold, numMatchElixir, numMatchPellixCount, matchHpElixir, paidVip,
                 dtmUpdatedDaily))
DESCRIBE_RECORD(AchievementModel, (), (numLevel, numElo))
DESCRIBE_RECORD(LicenseModel, (), (id))
DESCRIBE_RECORD(UnRewardModel, (), (RewardId))
DESCRIBE_RECORD(TimeElixirModel, (), (Count, MaxCount, lastReceive))
DESCRIBE_RECORD(CubePieceModel, (), (Count))
DESCRIBE_RECORD(LoginInfoModel, (DefaultResponseModel),
                (PlayerInfo, DynamicInfo, MonsterList, DeckList, DailyRewardInfo, Achievement, Cubes,
                 UnRewards, Licenses, Elo, BestEloInSeason, CompletedMissions, PeriodicMissions, TimeElixir,
                 CubePiece))
DESCRIBE_RECORD(LinkSocialResultModel, (DefaultResponseModel),
                (link, playerId, deviceId, findOidAccount, level))
