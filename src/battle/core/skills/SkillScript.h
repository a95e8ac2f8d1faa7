#pragma once

#include "battle/core/skills/SkillResultInfo.h"

#include <limits>
#include <optional>
#include <utility>
#include <vector>

namespace Skill {

// What the server has scripted for one use of a skill, step by step, with a cursor for the kinds that play
// the steps in their order.
//
//     while (const auto step = _script.TakeDue(frameCount))
//         Strike(*step, {});
class SkillScript {
public:
    using Step = Controllers::SkillResultInfo;
    using StepType = Common::Types::SkillResultParameterType;

    // The frame of what happens when the shot is over, in an interval action.
    static constexpr int BetweenTurns = std::numeric_limits<int>::max();

    const std::vector<Step>& Steps() const { return _resultInfos; }
    bool IsEmpty() const { return _resultInfos.empty(); }
    void Replace(std::vector<Step> steps); // the cursor stays
    void Clear() { _resultInfos.clear(); }
    std::vector<Step> TakeAll() { return std::exchange(_resultInfos, {}); }
    // Takes out the first step on that actor, wherever the cursor is.
    std::optional<Step> TakeOut(Engine::Ref<Battle::ActorBase> actor);

    // The first step of that type, if there is one; and all of them, in order.
    const Step* Find(StepType type) const;
    const Step* Find(StepType type, int value) const; // such as the index of a missile
    std::vector<Step> All(StepType type) const;
    // Of the first step of that type; 0 and none without one.
    int FrameOf(StepType type) const;
    Engine::Ref<Battle::ActorBase> ActorOf(StepType type) const;
    int LastFrame() const; // of the steps within the shot

    void Rewind() { _index = 0; }
    bool IsAtEnd() const { return _index >= _resultInfos.size(); }
    const Step* Pending() const { return IsAtEnd() ? nullptr : &_resultInfos[_index]; }
    // The next step, if its frame has come. The cursor has moved past it by the time that it is used.
    std::optional<Step> TakeDue(int frame);

    // Puts each actor where the latest Position step that is due has it.
    void MoveActors(int frame);

private:
    std::vector<Step> _resultInfos;
    size_t _index = 0;
    size_t _moveResultIndex = 0;
};

}
