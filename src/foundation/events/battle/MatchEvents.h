/*
 * Plain data for the events around a match: the two opponents, the room, the walls, waiting,
 * surrender and the final result. The types hold values and don't depend on each other. Apart from
 * an exchange of the two opponents, they have no behaviour beyond construction.
 */
#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace Battle {
class WallEntity;
}
namespace Lobby {
class MyInfo;
}

// Who fights whom, and how it ends.
namespace Events {

struct OnArenaMatchResultParam : EventParamType {
    struct TeamInfo {
        TeamInfo() = default;
        TeamInfo(Common::Types::TeamType teamType, std::string name, int summonerId, int arenaPoint,
                 std::string country, int rank, int winningStreak)
            : TeamType(teamType), Name(std::move(name)), SummonerId(summonerId), ArenaPoint(arenaPoint),
              Country(std::move(country)), Rank(rank), WinningStreak(winningStreak) {}
        // The member has the same name as its type, so the type is written with its full path
        // throughout.
        Common::Types::TeamType TeamType{};
        std::string Name;
        int SummonerId = 0;
        int ArenaPoint = 0;
        std::string Country;
        int Rank = 0;
        int WinningStreak = 0;
    };

    TeamInfo MyUserInfo;
    TeamInfo EnemyUserInfo;
    bool Skip = false;
    bool IsLimitDeckLevelGapReward = false;
    Common::Types::DifficultType DeckLevelGapDifficultType{};

    // Exchanges the two records whole, team type included, and leaves the skip flag and the deck
    // gap fields as they were. With A as mine and B as the enemy, one call gives B and A, and a
    // second call restores the first state.
    void Swap() { std::swap(MyUserInfo, EnemyUserInfo); }
};

struct OnInitRoomParam : EventParamType {
    OnInitRoomParam() = default;
    // Takes no current mana, so SummonerCurrentMp stays 0 even when the maximum is, say, 10.
    // Whoever needs another value sets the field after construction.
    OnInitRoomParam(int roomId, Engine::Ref<Lobby::MyInfo> info, int summonerMaxMp)
        : RoomId(roomId), SummonerMaxMp(summonerMaxMp), Info(info) {}
    int RoomId = 0;
    int SummonerMaxMp = 0;
    int SummonerCurrentMp = 0;
    Engine::Ref<Lobby::MyInfo> Info;
};

struct OnInitOutlineWallParam : EventParamType {
    OnInitOutlineWallParam() = default;
    // Taking the list by value and moving it in lets a caller hand over a temporary without
    // copying its elements.
    explicit OnInitOutlineWallParam(std::vector<Engine::Ref<Battle::WallEntity>> walls)
        : Walls(std::move(walls)) {}
    std::vector<Engine::Ref<Battle::WallEntity>> Walls;
};

struct OnWaitingArenaParam : EventParamType {
    OnWaitingArenaParam() = default;
    OnWaitingArenaParam(int64_t pid, int errorCode) : Pid(pid), ErrorCode(errorCode) {}
    int64_t Pid = 0;
    int ErrorCode = 0;
};

struct OnChangeMyInfoTeamParam : EventParamType {
    Common::Types::TeamType teamType{};
};

struct OnShowErrorMessageParam : EventParamType {
    std::string message;
};

struct OnSurrenderParam : EventParamType {
    Common::Types::TeamType SurrenderTeam{};
};

struct OnArenaResultParam : EventParamType {
    Common::Types::TeamType WonTeam{};
};

struct OnArenaResultUIParam : EventParamType {
    bool IsWin = false;
    int EloDelta = 0;
    int AchievedDamageRateCount = 0;
    int AchievedDamageRateElixir = 0;
    int Gold = 0;
    int DiscPellixId = 0;
    int DiscPellixCount = 0;
    int CubePieceCount = 0;
    int MissionId = 0;
    bool IsRewardable = false;
    bool IsCubePieceFull = false;
    int PublicCDP = 0;
    int DeckLevelGapRewardGold = 0;
};

}
