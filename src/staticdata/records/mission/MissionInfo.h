#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/mission/RangeRewardable.h"
#include "staticdata/records/mission/StepInfo.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData::Mission {

// A scripted stage or a task in the lobby.
struct MissionInfo : IntegerKeyData, IVerifiable {
    struct ActivateCondition {
        Types::MissionActivateConditionType Type = Types::MissionActivateConditionType::Undefined;
        std::string Param; // the number to reach
    };

    bool Verify(std::string& log) const final { return OnVerify(log); }
    // A condition whose number cannot be read locks the mission for everyone.
    virtual bool IsLocked(int level, int bestTier, int eloPoint) const;

    std::vector<ActivateCondition> ActivateConditions;

protected:
    MissionInfo() = default;
    virtual bool OnVerify(std::string& log) const;
};

struct LobbyMissionInfo : MissionInfo {
    struct CompleteCondition {
        Types::LobbyCompleteConditionType Type = Types::LobbyCompleteConditionType::Undefined;
        std::vector<std::string> Params;
    };

    CompleteCondition CompleteConditionInfo;
};

struct SkillPair {
    int Id = 0;
    int Level = 1;
};

struct ArenaMissionInfo : MissionInfo {
    Types::ArenaMissionType MissionType = Types::ArenaMissionType::Undefined;
    Types::ArenaMissionSkipType SkipType = Types::ArenaMissionSkipType::None; // the buttons during the stage
    Types::ArenaMissionProgressType ProgressType = Types::ArenaMissionProgressType::Exit; // and after it
    Types::TeamType FirstTurnTeam = Types::TeamType::Black;
    std::string StageId;
    std::string RuleId;
    std::string AIId;
    LocaleType Header;
    LocaleType Title;
    int TurnChangeMp = 0;
    bool IsHide = false;
    bool RageModeEnable = false;
    bool ReviveMonsterEnable = true;
    bool FaintSystemEnable = true;
    bool BlackUseOwnDeck = false;
    bool WhiteUseOwnDeck = false;
    std::vector<SkillPair> Skills;
    std::vector<SkillPair> EnemySkills;
    std::vector<RecordPart<StepInfo>> StepInfos;
    // Armed from the first step to the last.
    std::vector<RecordPart<ConditionInfo>> SteplessConditions;

protected:
    // Summoners come in the first step or never.
    bool OnVerify(std::string& log) const override;
};

// A match against the computer.
struct AIMatchMissionInfo : ArenaMissionInfo, RangeRewardable {
    std::pair<int, int> GetRewardIdRange() const override { return {StartRewardId, EndRewardId}; }
    bool ContainsReward(int id) const override { return StartRewardId <= id && id <= EndRewardId; }

    int StartRewardId = 0;
    int EndRewardId = 0;
    Types::BotDifficultyType AIDifficulty = Types::BotDifficultyType::None;
    int MaxAIDeckElo = 0;
    LocaleType Summery;
    LocaleType AINickname;
    Types::LevelCalibrate LevelCalibrate = Types::LevelCalibrate::None;
};

}
