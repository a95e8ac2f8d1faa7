/*
 * Carries the data of events about cubes, their slots and orbs, in plain structs that derive from
 * EventParamType. The three slot events share one result struct and differ only in type, while
 * opening a cube picks the needed parts out of the lobby's reply. Model types are only declared
 * here, which is enough for a shared_ptr to hold them; code that looks inside a model must include
 * its definition.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <memory>
#include <utility>
#include <vector>

namespace Lobby {
struct CubeSlotModel;
struct MonsterPellixModel;
struct NumericPlayerInfoModel;
struct OrbInfoModel;
struct OrbRewardInfoModel;
// The fixed underlying type makes the enumeration complete here, so it can be stored by value. The
// full definition must also use int.
enum class LobbyErrors : int;
}

// Cubes, their slots and their pieces.
namespace Events {

struct OnChangeCubePieceCountParam : EventParamType {
    int PrevCount = 0;
};

// What became of a request that changes a slot.
struct CubeSlotResultParam : EventParamType {
    CubeSlotResultParam() = default;
    CubeSlotResultParam(Lobby::LobbyErrors errorCode,
                        std::shared_ptr<Lobby::NumericPlayerInfoModel> numericPlayerInfo,
                        std::shared_ptr<Lobby::CubeSlotModel> cubeSlotModel)
        : ErrorCode(errorCode), NumericPlayerInfo(std::move(numericPlayerInfo)),
          CubeSlotModel(std::move(cubeSlotModel)) {}
    Lobby::LobbyErrors ErrorCode{};
    std::shared_ptr<Lobby::NumericPlayerInfoModel> NumericPlayerInfo;
    std::shared_ptr<Lobby::CubeSlotModel> CubeSlotModel;
};

// Inherits the constructors and adds no data. Its separate type is what tells this result from
// those of the other two slot events.
struct OnMakeCubeSlotParam : CubeSlotResultParam {
    using CubeSlotResultParam::CubeSlotResultParam;
};

struct OnActiveCubeSlotParam : CubeSlotResultParam {
    using CubeSlotResultParam::CubeSlotResultParam;
};

struct OnOpenCubeSlotParam : CubeSlotResultParam {
    using CubeSlotResultParam::CubeSlotResultParam;
};

struct OnOpenCubeParam : EventParamType {
    OnOpenCubeParam() = default;
    // From the lobby's reply. `displayId` is that of its mission reward, 0 when there is no such reward.
    template <class Reply>
    OnOpenCubeParam(const Reply& reply, bool alreadyGoldRewarded, int displayId)
        : Errors(reply.ErrorCode), RewardList(reply.RewardList), Grade(reply.Grade), DisplayId(displayId),
          MissionRewardId(reply.MissionRewardId), CubeType(reply.Type), CubeGold(reply.CubeGold),
          AlreadyGoldRewarded(alreadyGoldRewarded) {}
    Lobby::LobbyErrors Errors{};
    // The vector is copied from the reply but its elements are pointers, so a change to a reward
    // model is seen through both.
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> RewardList;
    Common::Types::ConsumeGrade Grade{};
    int DisplayId = 0;
    int MissionRewardId = 0;
    // Has the name of its type, so inside this struct the type must be written with its namespace.
    Common::Types::CubeType CubeType{};
    int CubeGold = 0;
    bool AlreadyGoldRewarded = false;
};

struct OnChangeMysticOrbLevelParam : EventParamType {
    OnChangeMysticOrbLevelParam() = default;
    OnChangeMysticOrbLevelParam(int oldLevel, int newLevel) : OldLevel(oldLevel), NewLevel(newLevel) {}
    int OldLevel = 0;
    int NewLevel = 0;
};

// Belong to events that nothing sends today.

struct OnChangeOrbListParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::OrbInfoModel>> OrbList;
};

struct OnChangeUnlockOrbParam : EventParamType {
    int SlotIndex = 0;
    Engine::DateTime OpenTime;
};

struct ResultOpenOrbParam : EventParamType {
    std::shared_ptr<Lobby::OrbRewardInfoModel> ResponseModel;
};

struct OnMysticOrbLevelUpParam : EventParamType {
    int PrevLevel = 0;
    int CurrentLevel = 0;
};

struct OnChangeArenaPointParam : EventParamType {
    int ArenaPoint = 0;
    int MysticOrbLevel = 0;
};

}
