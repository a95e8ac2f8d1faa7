/*
 * Keeps the steps of one use in a single list with two independent positions: one for taking steps
 * in turn, one for moving actors. Lookups ignore both and scan from the front. Pointers from Find
 * and Pending point into the list, so they hold only until it is changed.
 */
#include "battle/core/skills/SkillScript.h"

#include "battle/core/actors/ActorBase.h"

#include <algorithm>

namespace Skill {

using Engine::Ref;

void SkillScript::Replace(std::vector<Step> steps) {
    // An old position could skip the first moves of the new list.
    _moveResultIndex = 0;
    _resultInfos = std::move(steps);
}

std::optional<SkillScript::Step> SkillScript::TakeOut(Ref<Battle::ActorBase> actor) {
    const auto found = std::ranges::find(_resultInfos, actor, &Step::HitActor);
    if (found == _resultInfos.end())
        return std::nullopt;
    Step step = *found;
    _resultInfos.erase(found);
    return step;
}

const SkillScript::Step* SkillScript::Find(StepType type) const {
    const auto found = std::ranges::find(_resultInfos, type, &Step::Type);
    return found != _resultInfos.end() ? &*found : nullptr;
}

const SkillScript::Step* SkillScript::Find(StepType type, int value) const {
    // The type is tested first, so values of other types are not parsed and log nothing.
    const auto found = std::ranges::find_if(
        _resultInfos, [&](const Step& step) { return step.Type() == type && step.WholeNumber() == value; });
    return found != _resultInfos.end() ? &*found : nullptr;
}

std::vector<SkillScript::Step> SkillScript::All(StepType type) const {
    std::vector<Step> steps = _resultInfos;
    std::erase_if(steps, [&](const Step& step) { return step.Type() != type; });
    return steps;
}

int SkillScript::FrameOf(StepType type) const {
    const Step* step = Find(type);
    return step != nullptr ? step->FrameCount : 0;
}

Ref<Battle::ActorBase> SkillScript::ActorOf(StepType type) const {
    const Step* step = Find(type);
    return step != nullptr ? step->HitActor : nullptr;
}

int SkillScript::LastFrame() const {
    int last = 0;
    // Frames 30, 90 and BetweenTurns give 90.
    for (const Step& step : _resultInfos)
        if (step.FrameCount != BetweenTurns)
            last = std::max(last, step.FrameCount);
    return last;
}

std::optional<SkillScript::Step> SkillScript::TakeDue(int frame) {
    const Step* next = Pending();
    // A later step waits behind an earlier one: with frames 40 and 10 in that order, frame 10
    // yields nothing.
    if (next == nullptr || next->FrameCount > frame)
        return std::nullopt;
    ++_index;
    return *next;
}

void SkillScript::MoveActors(int frame) {
    for (size_t i = _moveResultIndex; i < _resultInfos.size(); ++i) {
        const Step& step = _resultInfos[i];
        if (step.Type() != StepType::Position)
            continue;
        if (step.FrameCount > frame)
            return;
        // Kept on this step rather than past it, so the next call places its actor there again.
        // With moves at 10, 20 and 30, frame 25 applies the first two and stops at the third.
        _moveResultIndex = i;
        if (step.HitActor)
            step.HitActor->SetPosition(step.Position);
    }
}

}
