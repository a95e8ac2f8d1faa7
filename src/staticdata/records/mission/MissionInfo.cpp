/*
 * Describes the mission records and decides whether a mission is locked and whether its data is
 * sound. The base type lists its concrete kinds, so a list of missions can mix stages, computer
 * matches and lobby tasks. IsLocked compares the player's progress with the activation conditions.
 * Verify, in the base, forwards to OnVerify, which stages override and computer matches inherit.
 */
#include "staticdata/records/mission/MissionInfo.h"

#include "engine/base/NumberText.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

#include <algorithm>

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(MissionInfo::ActivateCondition, (), (Type, Param))
DESCRIBE_RECORD(MissionInfo, (Common::StaticData::IntegerKeyData), (ActivateConditions),
                Element("ActivateConditions", "ActivateCondition"),
                SubKinds<ArenaMissionInfo, AIMatchMissionInfo, LobbyMissionInfo>())
DESCRIBE_RECORD(LobbyMissionInfo::CompleteCondition, (), (Type, Params), Element("Params", "Param"))
DESCRIBE_RECORD(LobbyMissionInfo, (MissionInfo), (CompleteConditionInfo))
DESCRIBE_RECORD(SkillPair, (), (Id, Level))
DESCRIBE_RECORD(ArenaMissionInfo, (MissionInfo),
                (MissionType, SkipType, ProgressType, FirstTurnTeam, StageId, RuleId, AIId, Header, Title,
                 TurnChangeMp, IsHide, RageModeEnable, ReviveMonsterEnable, FaintSystemEnable,
                 BlackUseOwnDeck, WhiteUseOwnDeck, Skills, EnemySkills, StepInfos, SteplessConditions),
                Element("Skills", "Skill"), Element("EnemySkills", "EnemySkill"),
                Element("StepInfos", "StepInfo"), Element("SteplessConditions", "SteplessCondition"))
DESCRIBE_RECORD(AIMatchMissionInfo, (ArenaMissionInfo),
                (StartRewardId, EndRewardId, AIDifficulty, MaxAIDeckElo, Summery, AINickname, LevelCalibrate))

namespace Common::StaticData::Mission {
namespace {

// Ids from 1 to this one are summoners; a new summoner beyond it would slip past the check in
// OnVerify.
constexpr int LastSummonerId = 9;

// Text that is no number, or one outside the range of int, counts as not reached. The error is
// caught here so that one bad row does not stop the caller.
bool Reaches(int value, const std::string& needed) {
    try {
        return value >= Engine::ParseInteger(needed, INT32_MIN, INT32_MAX);
    } catch (const Engine::Error&) {
        return false;
    }
}

}

bool MissionInfo::IsLocked(int level, int bestTier, int eloPoint) const {
    // One unmet condition is enough to lock, and a mission without conditions is open. At level 7,
    // a Level condition of "10" locks it, whatever the other conditions say.
    return std::ranges::any_of(ActivateConditions, [&](const ActivateCondition& condition) {
        switch (condition.Type) {
        case Types::MissionActivateConditionType::Level:
            return !Reaches(level, condition.Param);
        case Types::MissionActivateConditionType::BestMysticOrbLevel:
            return !Reaches(bestTier, condition.Param);
        case Types::MissionActivateConditionType::EloPoint:
            return !Reaches(eloPoint, condition.Param);
        // A type not handled above never locks, so a new one has no effect until it gets a case.
        default:
            return false;
        }
    });
}

// Accepts everything, for kinds with no rules of their own. The log is cleared so that no message
// from an earlier check remains.
bool MissionInfo::OnVerify(std::string& log) const {
    log.clear();
    return true;
}

bool ArenaMissionInfo::OnVerify(std::string& log) const {
    log.clear();
    // Starts at 1 because the first step, index 0, may summon summoners. With no steps or a single
    // one the loop does not run and the stage passes.
    for (size_t step = 1; step < StepInfos.size(); ++step)
        for (const SummonInfo& summon : StepInfos[step]->SummonInfos)
            if (summon.Id >= 1 && summon.Id <= LastSummonerId) {
                // Only the first offence is reported, with the step counted from 0: summon id 5 in
                // the third step gives "Summon summoner in 2 step".
                log = fmt::format("Summon summoner in {0} step", step);
                return false;
            }
    return true;
}

}
