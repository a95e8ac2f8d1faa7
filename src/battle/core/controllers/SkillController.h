#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Skill {
class SkillImpl;
}

namespace Battle {

class Actor;
class ActorBase;

// Holds the skills that were used on one actor until they end, and tells them what happens to it.
class SkillController final : public Engine::Object {
public:
    using SkillRef = Engine::Ref<::Skill::SkillImpl>;

    explicit SkillController(Engine::Ref<Actor> owner) : _owner(owner) {}

    void ActiveSkill(SkillRef skill);
    SkillRef GetActiveSkill(int skillId) const;
    int GetStackCount(int skillId) const;
    bool IsDoing() const;

    void FixedUpdate(int frameCount);
    void Hit(Engine::Ref<ActorBase> defender);
    void Arrived();
    void TurnStart(Common::Types::TeamType team);
    void CleanUp(Common::Types::TeamType team);
    void TurnEnd(Common::Types::TeamType team);

private:
    template <class Tell>
    void TellEach(Tell tell);
    void OnSkillEnd(SkillRef skill);

    Engine::Ref<Actor> _owner;
    std::vector<SkillRef> _activatedSkillList;
};

}
