#pragma once

// Numbers that the battle's messages use in place of an index or a serial.
namespace Common::Constants {

// In the index column of an action's further results, where a target's index could stand too
namespace Action {
inline constexpr int DoActionIndex = -1;
inline constexpr int LockOnIndex = -2;
inline constexpr int EndActionIndex = -3;
inline constexpr int PushTargetIndex = -4;
inline constexpr int PushCollidedIndex = -5;
inline constexpr int PushEndedIndex = -6;
}

// Serials that stand for a whole team
namespace Skill {
inline constexpr int BlackTeamDummySerial = -1;
inline constexpr int WhiteTeamDummySerial = -2;
}

// Which of the actions between turns goes first
enum class IntervalActionOrder { PiratesSkill, CounterAction, NeverDie, KillStack };

}
