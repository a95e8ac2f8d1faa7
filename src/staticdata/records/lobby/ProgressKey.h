/*
 * Supplies the key names for counting progress, as string constants and as an enum. The functions
 * extend a name by a cube grade or an event group. For an event the name can be given as text or
 * as a ProgressType, whose enumerator name then serves as the text.
 */
#pragma once

#include <string>
#include <string_view>

// The names under which the lobby service counts what a player has done.
namespace Common::Constants::ProgressKey {

// Where an enumerator below has the same name, the text must match it letter for letter, or the
// two forms of GetEventProgressKey would give different keys.
inline constexpr const char* GainGold = "GainGold";
inline constexpr const char* GainCard = "GainCard";
inline constexpr const char* PlayGame = "PlayGame";
inline constexpr const char* PlayPVP = "PlayPVP";
inline constexpr const char* WinPVP = "WinPVP";
inline constexpr const char* LosePVP = "LosePVP";
// Carries no grade; OpenCube_Grade makes the key for a single one.
inline constexpr const char* OpenCube = "OpenCube";
inline constexpr const char* LinearQuest = "LinearQuest";
inline constexpr const char* UpgradeMonster = "UpgradeMonster";
inline constexpr const char* UpgradeSkill = "UpgradeSkill";
inline constexpr const char* JoinClan = "JoinClan";
inline constexpr const char* PVPWinningStreak = "PVPWinningStreak";
inline constexpr const char* PromoteGroupLeague = "PromoteGroupLeague";
inline constexpr const char* AchieveBestElo = "AchieveBestElo";

// What an event can count.
enum class ProgressType {
    // The enum is scoped, so these names don't clash with the constants above.
    GainGold,
    GainCard,
    PlayGame,
    PlayPVP,
    WinPVP,
    LosePVP,
    OpenCube,
    LinearQuest,
    UpgradeMonster,
    UpgradeSkill,
    // From here to UseSkill the types have no string constant above.
    PlayExpedition,
    GainCubePiece,
    EnemyMonsterKill,
    MultiKill,
    EnemyDamage,
    EnemySummonerDamage,
    UseSkill,
    JoinClan,
    PVPWinningStreak,
    PromoteGroupLeague,
    AchieveBestElo
};

// "OpenCube_3"
std::string OpenCube_Grade(int grade);
// "Event_12_WinPVP"
std::string GetEventProgressKey(std::string_view key, int groupId);
// Gives the same key as passing the enumerator's name as text.
std::string GetEventProgressKey(ProgressType type, int groupId);

}
