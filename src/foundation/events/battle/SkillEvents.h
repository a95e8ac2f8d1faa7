/*
 * Plain data for the skill events of a battle: setting skills up, toggling, activating, hitting,
 * cooling down and marking a target. Skills are referred to by int ids, singly or in lists, and
 * the side is given as a team or as a flag for one's own team, depending on the type. The setup
 * record of a single skill is reused for the enemy's list. No type checks its ids or looks a skill
 * up.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <utility>
#include <vector>

// The skills of both sides: chosen, used, cooling down, marked on a monster.
namespace Events {

struct OnInitSkillParam : EventParamType {
    struct SkillInfo {
        int Id = 0;
        int Level = 0;
        int Index = 0;
        int CoolTime = 0;
    };

    OnInitSkillParam() = default;
    // The record is four ints, so copying it costs next to nothing and a move would gain nothing.
    explicit OnInitSkillParam(SkillInfo info) : Info(info) {}
    SkillInfo Info;
};

struct OnInitEnemySkillParam : EventParamType {
    OnInitEnemySkillParam() = default;
    // Carries a whole list in one event, where the type above carries one skill. It borrows the
    // nested record, and so must stay declared after that type.
    explicit OnInitEnemySkillParam(std::vector<OnInitSkillParam::SkillInfo> newSkillInfos)
        : skillInfos(std::move(newSkillInfos)) {}
    std::vector<OnInitSkillParam::SkillInfo> skillInfos;
};

struct OnToggleSkillResultParam : EventParamType {
    OnToggleSkillResultParam() = default;
    // The skill id comes first in the call, though the result is the first field.
    OnToggleSkillResultParam(int skillId, Common::Types::ToggleSkillResult result,
                             std::vector<int> toggledSkillIds)
        : Result(result), SkillId(skillId), ToggledSkillIds(std::move(toggledSkillIds)) {}
    Common::Types::ToggleSkillResult Result{};
    int SkillId = 0;
    std::vector<int> ToggledSkillIds;
};

struct OnSkillActiveParam : EventParamType {
    OnSkillActiveParam() = default;
    // The list is moved into the event. An empty one is accepted and stays empty, so a reader
    // shouldn't count on a first element.
    OnSkillActiveParam(std::vector<int> skillIds, bool isMyTeam)
        : SkillIds(std::move(skillIds)), IsMyTeam(isMyTeam) {}
    std::vector<int> SkillIds;
    bool IsMyTeam = false;
};

struct OnInstantSkillActiveParam : EventParamType {
    OnInstantSkillActiveParam() = default;
    OnInstantSkillActiveParam(int skillId, bool isMyTeam) : SkillId(skillId), IsMyTeam(isMyTeam) {}
    int SkillId = 0;
    bool IsMyTeam = false;
};

struct OnSkillAttackParam : EventParamType {
    OnSkillAttackParam() = default;
    OnSkillAttackParam(int skillId, int targetSerial) : SkillId(skillId), TargetSerial(targetSerial) {}
    int SkillId = 0;
    int TargetSerial = 0;
};

struct OnSkillCoolTimeChangeParam : EventParamType {
    OnSkillCoolTimeChangeParam() = default;
    OnSkillCoolTimeChangeParam(Common::Types::TeamType team, int skillId, int coolTime)
        : Team(team), SkillId(skillId), CoolTime(coolTime) {}
    Common::Types::TeamType Team{};
    int SkillId = 0;
    int CoolTime = 0;
};

struct OnShowSkillMarkingParam : EventParamType {
    // The order matters for the default: Skill{} below takes the value 0, which is the first name,
    // Default. Putting another name in front would change what an unfilled event says.
    enum class SkillType { Default, Buff, Debuff };

    OnShowSkillMarkingParam() = default;
    // Three ints in a row, as serial, skill id and stack count; mixing them up still compiles.
    OnShowSkillMarkingParam(int serial, int skillId, int stackCount, SkillType skill)
        : Serial(serial), SkillId(skillId), StackCount(stackCount), Skill(skill) {}
    int Serial = 0;
    int SkillId = 0;
    int StackCount = 0;
    SkillType Skill{};
};

struct OnShowSkillTutorialParam : EventParamType {
    bool IsShow = false;
    int Index = 0;
};

struct OnImitatePressActiveSkillParam : EventParamType {
    int SkillId = 0;
};

// Belong to events that nothing sends today.

struct OnChangeSkillOrderParam : EventParamType {
    std::vector<int> SkillIds;
    bool IsChangeByShot = false;
};

struct OnCastingTrapSkillParam : EventParamType {
    Common::Types::TeamType Team{};
};

struct OnTrapSkillActivateParam : EventParamType {
    Common::Types::TeamType Team{};
    int SkillId = 0;
};

struct OnTutorialAddSkillParam : EventParamType {
    int SkillId = 0;
};

}
