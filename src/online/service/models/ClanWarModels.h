#pragma once

#include "online/service/models/DeckModels.h"

// The clan war. CDP are the points that raise the cards of the war deck: the clan's are public, the player's
// own private.
namespace Lobby {

// A date that has not come about yet is the epoch.
struct ClanWarSeasonModel {
    int SeasonId = 0;
    Engine::DateTime PrepareTime;
    Engine::DateTime CombatTime;
    Engine::DateTime EndTime;
    Engine::DateTime CreateGroupTime;
    Engine::DateTime CreateRewardTime;
    Engine::DateTime NextSeasonPrepareTime = Engine::DateTime::UnixEpoch;
};

// The clan's application for a season.
struct ClanWarClanModel {
    int OidClan = 0;
    int SeasonId = 0;
    Engine::DateTime JoinTime;
    int CurrentTier = 0;
    int UnlockPresetId = 0;
};

struct ClanWarPointModel {
    int OidClan = 0;
    int SeasonId = 0;
    std::string GroupId;
    int Tier = 0;
    int PublicCDP = 0;
    int CombatPoint = 0;
    Engine::DateTime LastUpdateTime;
};

// The player's own part in the war.
struct ClanWarMemberModel {
    int TotalCombatCount() const { return CombatWin + CombatLose; }

    int OidClan = 0;
    int SeasonId = 0;
    int64_t OidAccount = 0;
    int PublicCDP = 0;
    int PrivateCDP = 0;
    int ConsumeCDP = 0; // spent
    int CombatPoint = 0;
    int MaxCombatCount = 0;
    int CombatWin = 0;
    int CombatLose = 0;
    Engine::DateTime DeckResetTime;
};

// The player's deck for the war.
struct DeckModel {
    int SummonerId() const { return Deck::SummonerOf(SlotData); }
    void ApplyPrevSlotData() { Deck::RollBack(SlotData, PrevSlotData); }

    std::vector<int> MonsterIds;
    std::map<int, int> SlotData;
    std::optional<std::map<int, int>> PrevSlotData; // while a change awaits its answer
    bool IsRequestUpdateDeck = false;
};

struct ClanWarMonsterModel {
    int NumMonsterId = 0;
    int NumMonsterLevel = 0;
};

struct MyClanWarInfoModel : DefaultResponseModel {
    std::shared_ptr<ClanWarSeasonModel> SeasonInfo;
    std::shared_ptr<ClanWarClanModel> ClanWarClan; // none when the clan has not applied
    std::shared_ptr<ClanWarMemberModel> MyInfo;
    std::shared_ptr<ClanWarPointModel> PointInfo;
    std::shared_ptr<DeckModel> Deck;
    std::vector<std::shared_ptr<ClanWarMonsterModel>> Monsters;
    int LastRewardSeasonId = 0;
};

struct ClanWarJoinResponse : DefaultResponseModel {
    std::shared_ptr<ClanWarClanModel> ClanWarClan;
};

struct ClanWarPointResponse : DefaultResponseModel {
    int PublicCDP = 0;
    int PrivateCDP = 0;
};

struct ClanWarMonsterLevelUpResponse : DefaultResponseModel {
    int MonsterId = 0;
    int MonsterLevel = 0;
    int ConsumePoint = 0;
};

struct ClanWarDeckResetResponse : DefaultResponseModel {
    std::shared_ptr<DeckModel> Deck;
    std::vector<std::shared_ptr<ClanWarMonsterModel>> Monsters;
    int PublicCDP = 0;
    Engine::DateTime DeckResetTime;
};

struct ClanWarClanRankModel {
    int OidClan = 0;
    std::string ClanName;
    int BadgeIndex = 0;
    std::string GroupId;
    int SeasonId = 0;
    int PublicCDP = 0;
    int CombatPoint = 0;
    int TrophyPoint = 0;
    int LastTrophyPoint = 0;
    int Tier = 0;
};

struct ClanWarGroupRankResponse : DefaultResponseModel {
    bool IsPrevSeason = false;
    int Tier = 0;
    std::vector<std::shared_ptr<ClanWarClanRankModel>> Rank;
};

struct ClanWarMemberRankModel {
    int PlayCount() const { return CombatWin + CombatLose; }
    // Three in every battle.
    bool HasAllStars() const { return CombatPoint == int64_t{MaxCombatCount} * 3; }

    int64_t OidAccount = 0;
    std::string NickName;
    int PublicCDP = 0;
    int CombatPoint = 0;
    int MaxCombatCount = 0;
    int CombatWin = 0;
    int CombatLose = 0;
};

struct ClanWarMemberRankResponse : DefaultResponseModel {
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<ClanWarMemberRankModel>> Rank;
    int PublicCDP = 0;
};

}
