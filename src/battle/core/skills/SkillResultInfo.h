#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <optional>
#include <string>
#include <utility>

namespace Battle {
class Actor;
class ActorBase;
}

namespace Controllers {

// One step of a skill's use, as the server scripted it.
struct SkillResultInfo {
    Engine::Ref<Battle::ActorBase> HitActor; // none when the server named nobody we know
    int FrameCount = 0;
    std::pair<Common::Types::SkillResultParameterType, std::string> Param; // what happens, and its value
    glm::vec3 Position{0};

    Common::Types::SkillResultParameterType Type() const { return Param.first; }
    Engine::Ref<Battle::Actor> Actor() const; // `HitActor`, unless that is a minion
    // The value as an amount. None, and a line in the log, when it is no finite number: skip the step.
    std::optional<float> Number() const;
    std::optional<int> WholeNumber() const; // without its fraction
};

}
