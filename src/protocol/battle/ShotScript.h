#pragma once

#include "foundation/shared/SimulationFrames.h"
#include "protocol/battle/Forward.h"
#include "protocol/battle/ShotResult.pb.h"

#include <cstdint>
#include <map>
#include <span>
#include <vector>

// Reading the script of a shot.
namespace Common::Protocol::Battle {

// What happens in a frame, as the battle keeps it.
Simulation::PositionInfo ToFrameRecord(const ShotResult::PositionInfo& sent);
Simulation::MoveFreezeInfo ToFrameRecord(const ShotResult::MoveFreezeInfo& sent);
Simulation::MoveExtendInfo ToFrameRecord(const ShotResult::MoveExtendInfo& sent);
Simulation::SituationInfo ToFrameRecord(const ShotResult::SituationInfo& sent);

// The movement of all monsters arrives in one list; this gives each, by its serial, its own part in the same
// order.
template <class Sent>
auto ByOwner(const google::protobuf::RepeatedPtrField<Sent>& records) {
    std::map<int, std::vector<decltype(ToFrameRecord(records[0]))>> owners;
    for (const Sent& record : records)
        owners[record.owner_serial()].push_back(ToFrameRecord(record));
    return owners;
}

// How fast a monster moves at that frame, from 0 (held in place) to 1, given its own slow-downs. The
// strongest one counts.
float SlowDownFactor(std::span<const Simulation::MoveFreezeInfo> windows, int frame);

// Turns that the side's summoner stays fainted after the shot.
int FaintTurn(const ShotResult& result, TeamType team);

// The serial of the use of a skill that a key of ShotResult.skill_results stands for.
constexpr int SkillSerial(int64_t key) {
    return static_cast<int32_t>(key);
}

}
