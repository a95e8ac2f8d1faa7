#pragma once

#include "protocol/battle/Forward.h"
#include "protocol/battle/ShotResult.pb.h"

#include <cstdint>
#include <map>
#include <span>
#include <vector>

// Reading the script of a shot.
namespace Common::Protocol::Battle {

// A shot's records of one kind, each owner's in their order. For records that name an owner_serial.
template <class Record>
std::map<int, std::vector<Record>> ByOwner(const google::protobuf::RepeatedPtrField<Record>& records) {
    std::map<int, std::vector<Record>> owners;
    for (const Record& record : records)
        owners[record.owner_serial()].push_back(record);
    return owners;
}

// How fast a monster moves at that frame, from 0 (held in place) to 1, given its own slow-downs. The
// strongest one counts.
float SlowDownFactor(std::span<const ShotResult::MoveFreezeInfo> windows, int frame);

// Turns that the side's summoner stays fainted after the shot.
int FaintTurn(const ShotResult& result, TeamType team);

// The serial of the use of a skill that a key of ShotResult.skill_results stands for.
constexpr int SkillSerial(int64_t key) {
    return static_cast<int32_t>(key);
}

}
