/*
 * Holds the data of cubes, the timed slots they lie in and the replies to making, starting and
 * opening them. Replies derive from DefaultResponseModel and carry the changed state along, such
 * as the player's numbers, the slot or the remaining counts, so that the client can update itself
 * from the answer. The nested shared_ptr members are null until filled.
 */
#pragma once

#include "online/service/models/DeckModels.h"

// Cubes and their slots.
namespace Lobby {

// A cube held outside the slots.
struct CubeModel {
    int FixedCubeId = 0; // 0 for a random cube
    Common::Types::ConsumeGrade Grade{};
    int Level = 0;
};

struct CubeSlotModel {
    int Type = 0; // a CubeType
    int SlotIndex = 0;
    // Kept as a plain int, unlike CubeModel::Grade, so that 0 can mark an empty slot; test it
    // before converting it to a ConsumeGrade.
    int NumGrade = 0; // a ConsumeGrade; 0 in an empty slot
    int NumLevel = 0;
    Engine::DateTime Begin;
    // An End at the epoch means not started, so it must not be taken for a timer that ran out long
    // ago.
    Engine::DateTime End; // the epoch until the timer is started
    int FixedCubeId = 0;
};

struct OpenCubeResultModel : DefaultResponseModel {
    Common::Types::CubeType Type{};
    int CubeId = 0;
    int MissionRewardId = 0; // that gave the cube, if any
    Common::Types::ConsumeGrade Grade{};
    int Level = 0;
    std::vector<std::shared_ptr<MonsterPellixModel>> RewardList;
    int CubeGold = 0;
    Lobby::ProgressChanges ProgressChanges;
    int RemainCubeCount = 0;
    int PrivateCDP = 0;
};

struct OpenCubeSlotResultModel : DefaultResponseModel {
    bool UseElixir = false;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
};

struct MakeCubeSlotResultModel : DefaultResponseModel {
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    std::shared_ptr<CubeSlotModel> CubeSlot;
    int CubePieceCount = 0; // left
};

struct ActiveCubeSlotResultModel : DefaultResponseModel {
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    std::shared_ptr<CubeSlotModel> CubeSlot;
};

// Older forms, which no path answers with today.

struct PeriodicMissionModel;

// Locked is 0 and therefore what the value-initialised OrbInfoModel::State starts with.
enum class OrbState { Locked, Unlocking, Unlocked };

struct MakeCubeResultModel : DefaultResponseModel {
    Common::Types::ConsumeGrade Result{};
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    // A shared_ptr may point to a type that is only declared; code that looks inside needs
    // MissionModels.h.
    std::shared_ptr<PeriodicMissionModel> PeriodicMission;
    std::vector<std::shared_ptr<TicketModel>> Tickets;
    int CubePieceCount = 0;
};

struct OrbInfoModel {
    int SlotIndex = 0;
    int OrbId = 0;
    Engine::DateTime OpenTime;
    OrbState State{};
};

struct OrbRewardInfoModel : DefaultResponseModel {
    std::vector<std::shared_ptr<MonsterPellixModel>> RewardList;
    int Gem = 0;
    int Gold = 0;
    int Elixir = 0;
};

struct OrbUnlockResultModel : DefaultResponseModel {
    int SlotIndex = 0;
    Engine::DateTime OpenTime;
};

struct EmptyCubeModel {
    int count = 0;
    int maxCount = 0;
};

struct BatteryModel : DefaultResponseModel {
    int count = 0;
    int maxCount = 0;
    Engine::DateTime lastReceive;
};

}
