#pragma once

#include "online/service/models/AccountModels.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/MissionModels.h"

// The replies about the player and the account.
namespace Lobby {

struct LoginResultModel : DefaultResponseModel {
    int64_t oidAccount = 0;
    std::string deviceId; // only of an account that was made just now
    std::shared_ptr<SessionKey> sessionKey;
    std::string AccessToken;
};

// The whole state of the player, sent once at the entry into the lobby.
struct LoginInfoModel : DefaultResponseModel {
    std::shared_ptr<PlayerInfoModel> PlayerInfo;
    std::shared_ptr<DynamicInfoModel> DynamicInfo;
    std::vector<std::shared_ptr<MonsterPellixModel>> MonsterList;
    std::vector<std::shared_ptr<DeckInfo>> DeckList;
    std::shared_ptr<DailyRewardInfoModel> DailyRewardInfo;
    std::shared_ptr<AchievementModel> Achievement;
    std::vector<CubeModel> Cubes; // held outside the slots
    std::vector<UnRewardModel> UnRewards;
    std::vector<LicenseModel> Licenses;
    int Elo = 0;
    int BestEloInSeason = 0;
    std::map<int, bool> CompletedMissions; // true once the reward is received
    std::vector<std::shared_ptr<PeriodicMissionModel>> PeriodicMissions;
    std::shared_ptr<WeeklyLeagueModel> WeeklyLeague;
    std::vector<std::shared_ptr<TicketModel>> Tickets;
    std::shared_ptr<TimeElixirModel> TimeElixir;
    CubePieceModel CubePiece;
    std::vector<std::shared_ptr<CubeSlotModel>> CubeSlots;
    std::vector<BonusModel> Bonuses;
};

struct RefreshTimeElixirModel : DefaultResponseModel {
    std::shared_ptr<TimeElixirModel> TimeElixir;
};

// The game server for battles of one player.
struct SingleServerModel : DefaultResponseModel {
    std::string ServerUrl;
};

struct ChangeNicknameModel : DefaultResponseModel {
    std::string Nick;
};

// The answer to linking the account with the store's sign-in.
struct LinkSocialResultModel : DefaultResponseModel {
    bool link = false;
    std::string playerId; // the store's
    std::string deviceId; // this and the rest: of the account that owns the sign-in
    int64_t findOidAccount = 0;
    int level = 0;
};

struct ProfileDeckInfo {
    int SummonerId() const { return Deck::SummonerOf(SlotData); }

    std::vector<int> MonsterIds;
    std::map<int, int> SlotData;  // slot to card
    std::map<int, int> LevelData; // card to level
};

struct PlayerProfileModel : DefaultResponseModel {
    int64_t OidAccount = 0;
    std::string Nickname;
    std::string Country;
    int SummonerId = 0;
    int AccountLevel = 0;
    int Elo = 0;
    int BestElo = 0;
    std::shared_ptr<ProfileDeckInfo> CurrentDeck;
    int OidClan = 0;
    std::string ClanName;
    int BadgeIndex = 0;
    int Grade = 0; // a Clan::Grade
    int GroupLeagueTier = 0;
};

struct ProgressListResponse : DefaultResponseModel {
    std::shared_ptr<std::map<std::string, int>> Progresses; // none when the reply does not tell
};

// How to reach the chat service.
struct GetParleyChatInfoModel : DefaultResponseModel {
    std::string AppId;
    std::string Version;
};

}
