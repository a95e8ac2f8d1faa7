#pragma once

#include "engine/base/DateTime.h"
#include "online/service/models/DefaultResponseModel.h"

#include <cstdint>
#include <memory>

// The account and the player's counters: what many replies have in them.
namespace Lobby {

struct SessionKey {
    std::string Key;
    Engine::DateTime TimeStamp; // its end
};

// Most replies that spend or grant something carry a fresh one.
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

// Counters that cap the rewards of one day. They count as 0 after the player's local midnight.
struct DailyRewardInfoModel {
    Engine::DateTime NextResetDaily(int timezone) const;
    bool IsResetDaily(int timezone) const;

    int64_t oidAccount = 0;
    int numWinGold = 0;
    int numMatchElixir = 0;
    int numMatchPellixCount = 0;
    int matchHpElixir = 0;
    bool paidVip = false; // the day's VIP gift is taken
    Engine::DateTime dtmUpdatedDaily;
};

// The account's best ever.
struct AchievementModel {
    // Each league counts as one more.
    int numTier() const;

    int numLevel = 0;
    int numElo = 0;
};

// Something that the player has earned the right to, such as summoner skills.
struct LicenseModel {
    int id = 0;
};

// A reward that was granted and is not collected yet.
struct UnRewardModel {
    int RewardId = 0;
};

struct BonusModel {
    int BonusId = 0;
};

struct TicketModel {
    int64_t oidAccount = 0;
    int numTicketId = 0;
    int numCount = 0;
    Engine::DateTime dtmUpdated;
};

struct TimeElixirModel {
    int Count = 0;
    int MaxCount = 0;
    Engine::DateTime lastReceive;
};

struct CubePieceModel {
    int Count = 0;
};

struct WeeklyLeagueModel {
    int season = 0;
    Engine::DateTime start;
    Engine::DateTime end;
};

}
