#pragma once

namespace Battle {

class AbstractCondition;
struct ConditionContext;

// The SelectTargetSkill conditions of a step that have not cleared yet. While there are any, the screen
// belongs to their hand, and messages and the hint button wait.
class PendingSkillSelections {
public:
    // For a condition in its Init: also those that the step lists after it.
    void CountAtInit(const ConditionContext& context);
    // Once the step is built.
    void CountLive(const ConditionContext& context);

    bool Any() const { return _count > 0; }
    // Takes note of a condition that has cleared: true when it was the last of them.
    bool WasLast(const AbstractCondition& cleared);

private:
    int _count = 0;
};

}
