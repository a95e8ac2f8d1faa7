/*
 * Names the progress types for reflection and builds the composite keys under which progress is
 * counted. An event key carries the event's group in front of the plain key, so equal keys of two
 * groups stay apart.
 */
#include "staticdata/records/lobby/ProgressKey.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>

DESCRIBE_ENUM(Common::Constants::ProgressKey::ProgressType,
              (GainGold, GainCard, PlayGame, PlayPVP, WinPVP, LosePVP, OpenCube, LinearQuest, UpgradeMonster,
               UpgradeSkill, PlayExpedition, GainCubePiece, EnemyMonsterKill, MultiKill, EnemyDamage,
               EnemySummonerDamage, UseSkill, JoinClan, PVPWinningStreak, PromoteGroupLeague, AchieveBestElo))

namespace Common::Constants::ProgressKey {

std::string OpenCube_Grade(int grade) {
    return fmt::format("OpenCube_{}", grade);
}

std::string GetEventProgressKey(std::string_view key, int groupId) {
    return fmt::format("Event_{}_{}", groupId, key);
}

std::string GetEventProgressKey(ProgressType type, int groupId) {
    // The enumerator's name becomes part of the key, so renaming an enumerator changes the event
    // keys built from it.
    return GetEventProgressKey(Engine::EnumName(type), groupId);
}

}
