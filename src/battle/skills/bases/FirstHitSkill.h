#pragma once

#include "battle/core/skills/SkillImpl.h"

namespace Skill {

// The base of the kinds that mark the first actor that their owner strikes, or take the owner when it comes
// to rest without a strike, and attack once the frame of the server's Attack step has come. Without such a
// step they attack at once.
class FirstHitSkill : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void Hit(Engine::Ref<Battle::ActorBase> defender) override;
    void Arrived() override;
    void UpdateAction(int frameCount) override;

protected:
    enum class State { Ready, Hit, Active };

    virtual void SetTarget(Engine::Ref<Battle::ActorBase> target);
    virtual void Mark() { PostMarking(_target); } // only one that was struck
    virtual void Attack() = 0;
    // Each frame from that of the attack on, while IsDoing.
    virtual void UpdateAttack(int frameCount) {}

    // Where the target is; of one that is gone, where it was taken.
    glm::vec3 TargetPosition() const;

    State _currentState = State::Ready;
    Engine::Ref<Battle::ActorBase> _target;

private:
    glm::vec3 _takenAt{0};
};

}
