/*
 * Carries the data of events about missions, linear and event quests, and attendance. Refresh and
 * update events bring the current state, while check and reward events bring the outcome of a
 * request or the id it concerns. The structs only transport: no progress is computed and no reward
 * is granted here. Models are shared pointers to types only declared in this header, so a receiver
 * includes the definitions it needs.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Lobby {
struct AttendanceModel;
struct AttendanceRewardModel;
struct CheckEventQuestResultResponse;
struct CheckLinearQuestResultResponse;
struct PeriodicMissionModel;
struct Quest;
struct RewardModel;
}

// Missions, quests and days of attendance, with their rewards.
namespace Events {

struct CompletedMissionParam : EventParamType {
    int MissionId = 0;
};

struct OnRewardCompletedMissionParam : EventParamType {
    OnRewardCompletedMissionParam() = default;
    // Both pointers are taken by value and moved in, so passing temporaries or moved pointers
    // costs no change of the reference count.
    OnRewardCompletedMissionParam(std::shared_ptr<Lobby::RewardModel> reward,
                                  std::shared_ptr<Lobby::PeriodicMissionModel> periodicMission)
        : Reward(std::move(reward)), PeriodicMission(std::move(periodicMission)) {}
    std::shared_ptr<Lobby::RewardModel> Reward;
    std::shared_ptr<Lobby::PeriodicMissionModel> PeriodicMission;
};

struct OnUpdatePeriodicMissionParam : EventParamType {
    OnUpdatePeriodicMissionParam() = default;
    explicit OnUpdatePeriodicMissionParam(std::shared_ptr<Lobby::PeriodicMissionModel> periodicMission)
        : PeriodicMission(std::move(periodicMission)) {}
    std::shared_ptr<Lobby::PeriodicMissionModel> PeriodicMission;
};

struct OnRewardPeriodicMissionParam : EventParamType {
    OnRewardPeriodicMissionParam() = default;
    // Explicit, so that a plain number is not taken for this event's data by accident.
    explicit OnRewardPeriodicMissionParam(int id) : Id(id) {}
    int Id = 0;
};

struct OnProgressChangedParam : EventParamType {
    OnProgressChangedParam() = default;
    // Value and Delta are stored as the sender gives them; neither is derived from the other.
    OnProgressChangedParam(std::string key, int value, int delta)
        : Key(std::move(key)), Value(value), Delta(delta) {}
    std::string Key;
    int Value = 0;
    int Delta = 0;
};

// Has no constructor of its own, so the sender sets the fields one by one. LinearQuest is null
// until then.
struct OnRefreshLinearQuestParam : EventParamType {
    std::shared_ptr<Lobby::Quest> LinearQuest;
    bool IsNew = false;
};

struct OnCheckLinearQuestResultParam : EventParamType {
    OnCheckLinearQuestResultParam() = default;
    explicit OnCheckLinearQuestResultParam(std::shared_ptr<Lobby::CheckLinearQuestResultResponse> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::CheckLinearQuestResultResponse> Model;
};

// Unlike the linear quest's data this holds a list, and one IsNew flag covers the whole of it.
struct OnRefreshEventQuestParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::Quest>> EventQuest;
    bool IsNew = false;
};

struct OnCheckEventQuestResultParam : EventParamType {
    OnCheckEventQuestResultParam() = default;
    explicit OnCheckEventQuestResultParam(std::shared_ptr<Lobby::CheckEventQuestResultResponse> model)
        : Model(std::move(model)) {}
    // Null after default construction, so check it before reading the response.
    std::shared_ptr<Lobby::CheckEventQuestResultResponse> Model;
};

struct OnRefreshAttendanceEventParam : EventParamType {
    OnRefreshAttendanceEventParam() = default;
    explicit OnRefreshAttendanceEventParam(std::shared_ptr<Lobby::AttendanceModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::AttendanceModel> Model;
};

struct OnRewardAttendanceMissionParam : EventParamType {
    OnRewardAttendanceMissionParam() = default;
    explicit OnRewardAttendanceMissionParam(std::shared_ptr<Lobby::AttendanceRewardModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::AttendanceRewardModel> Result;
};

// Belongs to an event that nothing sends today.

struct OnFinishQustWinRewardMotionParam : EventParamType {
    bool IsComplet = false;
};

}
