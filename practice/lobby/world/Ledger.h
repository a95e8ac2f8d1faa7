#pragma once

#include "engine/base/Clock.h"
#include "practice/lobby/world/World.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Practice::Service {

using GameData = Common::StaticInfo::StaticInfoManager;

// Ends a request with this code. The player stays as they were before it.
struct Refusal {
    Lobby::LobbyErrors Code;
};

inline void Require(bool condition, Lobby::LobbyErrors otherwise) {
    if (!condition)
        throw Refusal{otherwise};
}

// The record of an id that a client has named.
template <class Table>
auto RecordOf(const Table& table, int id) {
    Require(table.Exist(id), Lobby::LobbyErrors::StaticDataNotFound);
    return table[id];
}

// Replies hold their records by pointer.
template <class T>
std::shared_ptr<T> Shared(T record) {
    return std::make_shared<T>(std::move(record));
}

// Whatever a player can be given.
struct Goods {
    int Gold = 0;
    int Jewels = 0;
    int CubePieces = 0;
    int Elixir = 0;
    int Exp = 0;
    CardBundles Cards;
    std::vector<HeldCube> Cubes;
};

// The cards of a grant, as a reply tells of them.
struct GrantedCards {
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> Cards;
    int OverflowGold = 0; // paid for copies that no level needs
};

// The books of one player at one moment: every family pays, grants and counts through it.
class Ledger {
public:
    Ledger(Service::World& world, const GameData& data, Player& me) : World(world), Data(data), Me(me) {}

    GrantedCards Grant(const Goods& goods);
    // A reward of the tables, added to what `reply` tells already. A mission's id is put into that first.
    void Grant(const Common::StaticData::Mission::MissionRewardInfo& reward, Lobby::RewardModel& reply);
    // Refuses when the player has too little.
    void Pay(int gold, int jewels);
    // The same, but with `useJewels` jewels make up for missing gold.
    void PayGold(int gold, bool useJewels);

    // Raises a counter, and its like in every event that watches it and is open to the player.
    void Count(const std::string& key, int times = 1);
    void CountBest(const std::string& key, int value);
    // Never below 1. What a new best deserves is completed, and waits to be claimed.
    void SetElo(int elo);

    int Tier() const { return Data.GetTier(Me.Elo); }
    int BestTier() const { return Data.GetTier(Me.BestElo); }
    // Level 99 and 0 stand for the player's own.
    HeldCube CubeOf(int fixedCubeId, Common::Types::ConsumeGrade grade, int level) const;
    bool IsNewDaySince(Engine::DateTime time) const;
    const Common::StaticData::GameLogicInfo& Logic() const { return *Data.GameLogicInfo(); }
    std::shared_ptr<Lobby::NumericPlayerInfoModel> Wallet() const { return Shared(Me.Wallet); }

    Service::World& World;
    const GameData& Data;
    Player& Me;
    const Engine::DateTime Now = Engine::Clock::DeviceNow();
    Lobby::ProgressChanges Counted; // since this ledger was opened

private:
    void GrantCard(const Common::StaticData::CardBundle& bundle, GrantedCards& granted);
    void CompleteWhatBestEloDeserves();
};

}
