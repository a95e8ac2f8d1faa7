#pragma once

#include "online/service/models/DeckModels.h"
#include "online/service/models/QuestModels.h"

// The player, as the lobby service describes them.
namespace Lobby {

struct SessionKey {
    std::string Key;
    Engine::DateTime TimeStamp; // its end
};

struct NumericPlayerInfoModel {
    int Level = 0;
    int Exp = 0; // within the level
    int Gold = 0;
    int Jewel = 0;
};

struct PlayerInfoModel {
    std::string Nickname;
    int UsingDeck = 0; // from 1
    int SummonerId = 0;
    int Timezone = 0; // hours ahead of UTC
    std::string Country;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    int OidClan = 0; // 0 without a clan
    int ClanMarkIndex = 0;
    std::string ClanName;
};

struct DynamicInfoModel {
    Engine::DateTime vipExpire;
};

// Counters that cap the rewards of one day.
struct DailyRewardInfoModel {
    int64_t oidAccount = 0;
    int numWinGold = 0;
    int numMatchElixir = 0;
    int numMatchPellixCount = 0;
    int matchHpElixir = 0;
    bool paidVip = false;
    Engine::DateTime dtmUpdatedDaily;
};

// The account's best ever.
struct AchievementModel {
    int numLevel = 0;
    int numElo = 0;
};

struct LicenseModel {
    int id = 0;
};

// A reward that was granted and is not collected yet.
struct UnRewardModel {
    int RewardId = 0;
};

struct TimeElixirModel {
    int Count = 0;
    int MaxCount = 0;
    Engine::DateTime lastReceive;
};

struct CubePieceModel {
    int Count = 0;
};

// The whole state of the player, sent once at the entry into the lobby.
struct LoginInfoModel : DefaultResponseModel {
    std::shared_ptr<PlayerInfoModel> PlayerInfo;
    std::shared_ptr<DynamicInfoModel> DynamicInfo;
    std::vector<std::shared_ptr<MonsterPellixModel>> MonsterList;
    std::vector<std::shared_ptr<DeckInfo>> DeckList;
    std::shared_ptr<DailyRewardInfoModel> DailyRewardInfo;
    std::shared_ptr<AchievementModel> Achievement;
    std::vector<CubeModel> Cubes;
    std::vector<UnRewardModel> UnRewards;
    std::vector<LicenseModel> Licenses;
    int Elo = 0;
    int BestEloInSeason = 0;
    std::map<int, bool> CompletedMissions; // true once the reward is received
    std::vector<std::shared_ptr<PeriodicMissionModel>> PeriodicMissions;
    std::shared_ptr<TimeElixirModel> TimeElixir;
    CubePieceModel CubePiece;
};

// The answer to linking the account with the store's sign-in.
struct LinkSocialResultModel : DefaultResponseModel {
    bool link = false;
    std::string playerId; // the store's
    // The account that owns the sign-in.
    std::string deviceId;
    int64_t findOidAccount = 0;
    int level = 0;
};

}
