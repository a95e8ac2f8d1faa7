/*
 * Counts the conditions of a step by the id in their info: the two Count methods set the number,
 * and WasLast lowers it.
 */
#include "battle/mission/steps/PendingSkillSelections.h"

#include "battle/mission/steps/StepController.h"
#include "staticdata/records/mission/StepInfo.h"

namespace Battle {

namespace {

bool IsSelection(const std::shared_ptr<const AbstractCondition::ConditionInfo>& info) {
    return info->Id == "SelectTargetSkill";
}

}

void PendingSkillSelections::CountAtInit(const ConditionContext& context) {
    CountLive(context);
    if (context.StepInfo == nullptr)
        return;
    const auto& listed = context.StepInfo->Conditions;
    // During an Init the later entries of the step are not made yet, so they are counted from its
    // list.
    _count += static_cast<int>(
        std::count_if(std::find(listed.begin(), listed.end(), context.Info), listed.end(), IsSelection));
}

void PendingSkillSelections::CountLive(const ConditionContext& context) {
    _count = static_cast<int>(
        std::ranges::count_if(context.stepController->Conditions(), IsSelection, &AbstractCondition::Info));
}

bool PendingSkillSelections::WasLast(const AbstractCondition& cleared) {
    // With two pending, the first to clear leaves 1 and gives false, the second leaves 0 and gives
    // true.
    return IsSelection(cleared.Info()) && _count > 0 && --_count == 0;
}

}
