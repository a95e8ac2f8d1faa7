#pragma once

#include "online/service/models/AccountModels.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/LeagueModels.h"
#include "online/service/models/MailModels.h"
#include "online/service/models/MissionModels.h"
#include "online/service/models/QuestModels.h"
#include "online/service/models/ShopModels.h"
#include "practice/lobby/world/War.h"
#include "staticdata/records/lobby/CardBundle.h"

namespace Practice::Service {

// The client takes this for "not yet"; a date that is left out it would take for one long ago.
inline constexpr Engine::DateTime NotSet = Engine::DateTime::UnixEpoch;

using Slots = std::map<int, int>; // of a deck: slot to card
using OwnedCards = std::map<int, Lobby::MonsterPellixModel>;
using CardBundles = std::vector<Common::StaticData::CardBundle>;

// A cube that waits to be opened.
struct HeldCube {
    Lobby::CubeModel Cube;
    int MissionRewardId = 0;
    CardBundles Cards; // when there are some, they are all that it holds
    float Bonus = 0;   // its cards are more by this share
};

// Of a product, until the player claims it.
struct OwedReward {
    int RewardId = 0;
    CardBundles Cards; // those of the day on which it was bought
};

// A player's place in one round of the group league.
struct LeagueRound {
    bool IsGathering() const { return Group.GroupId != 0 && Group.StartTime == NotSet; }

    Lobby::GroupLeagueModel Group; // its id is 0 for no round
    Lobby::GroupLeaguePlayerModel Standing;
    Engine::DateTime IsFullAt = NotSet; // when a group that still gathers its players begins
};

// All that the service knows of one account.
struct Player {
    const Slots& Deck() const { return Decks.at(UsingDeck - 1); }
    int SummonerId() const { return Deck().at(Lobby::Deck::StartSlot); }
    int LevelOf(int cardId) const { return Cards.contains(cardId) ? Cards.at(cardId).Level : 1; }

    int64_t Pid = 0;
    std::string DeviceId;
    Lobby::SessionKey Session;
    std::string StorePlayerId; // of the sign-in that it is linked to
    int64_t FoundAccount = 0;  // which owns the sign-in that this one has last shown
    std::string Nickname;
    std::string Country;
    int Timezone = 0;
    Engine::DateTime LastSeen = NotSet;

    Lobby::NumericPlayerInfoModel Wallet;
    int CubePieces = 0;
    Lobby::TimeElixirModel Elixir;
    OwnedCards Cards;
    std::vector<Slots> Decks;
    int UsingDeck = 1;
    std::vector<Lobby::CubeSlotModel> CubeSlots;
    std::vector<HeldCube> Cubes;
    int CraftedCubes = 0;

    std::map<int, bool> Missions; // true once paid
    std::vector<Lobby::LicenseModel> Licenses;
    std::map<std::string, int> Progress;

    int Elo = 0;
    int BestEloInSeason = 0;
    int BestElo = 0;
    int Season = 0; // of the tier league, in which Elo was last looked at
    int WinningStreak = 0;
    LeagueRound Round;
    LeagueRound LastRound;

    Lobby::DailyRewardInfoModel Today;
    int BonusGoldToday = 0; // for facing stronger decks
    Lobby::DailyFreeRewardModel FreeGifts;
    int AttendedDays = 0;
    Engine::DateTime LastAttendance = NotSet;
    Engine::DateTime LastAd = Engine::DateTime::Minimum; // the one date that the client wants so
    Engine::DateTime VipEnd = NotSet;

    std::map<int, Lobby::ShopHistoryItem> Purchases; // by product, in the period of its limit
    std::map<int, int> TimesBought;                  // by product, ever
    std::vector<OwedReward> UnclaimedRewards;
    std::vector<Lobby::BuyCountRewardModel> BuyCountRewards;
    std::vector<std::string> Receipts;

    std::vector<Lobby::Quest> Expeditions;
    int ChainLink = 0;                          // how many quests of the chain are done
    std::map<int, Lobby::Quest> EventQuests;    // by event; its start is that of its round
    std::vector<std::string> ForgottenProgress; // of past rounds, until the client is told

    std::vector<Lobby::DbMailModel> Mails; // the newest first
    bool HasComeToClans = false;           // by their rating; a clan invites them then

    WarService War;
    int LastRewardedWar = 0; // its season
};

}
