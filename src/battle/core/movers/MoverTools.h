#pragma once

#include "engine/scene/SceneObject.h"
#include "staticdata/records/battle/actions/ActionParts.h"

namespace Battle {
class Actor;
}

// What the movers have in common.
namespace Battle::Movers {

// The effect of a record that has an ordinary and a strong one.
template <class Info>
const Common::StaticData::VAPathInfo& EffectOf(const Info& info, bool isStrong) {
    return (isStrong ? info.StrongEffectPath : info.EffectPath).GetValue();
}

// Turned with the actor where the record says so; without an actor, as it is written.
glm::vec3 ResolveOffset(Engine::Ref<Actor> actor,
                        const std::shared_ptr<Common::StaticData::Action::OffsetInfo>& offset);

// How long one step of a routine lasts: a drawn frame, or a fixed step while a battle is caught up with.
float RoutineSeconds();

template <class Callback, class... Args>
void Notify(const Callback& callback, Args&&... args) {
    if (callback)
        callback(std::forward<Args>(args)...);
}

}
