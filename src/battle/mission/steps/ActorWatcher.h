#pragma once

#include "battle/core/actors/Actor.h"
#include "battle/mission/steps/AbstractCondition.h"

namespace Battle {

// A condition that listens to single actors, until its release.
//
//     Watch(enemy, &ActorBase::OnDamaged, {this, &HitEnemy::OnDamaged});
class ActorWatcher : public AbstractCondition {
protected:
    using AbstractCondition::AbstractCondition;

    template <class Watched, class Source, class... Args>
    void Watch(Engine::Ref<Watched> actor, Engine::Signal<Args...> Source::* signal,
               std::type_identity_t<Engine::Action<Args...>> listener) {
        (*actor.*signal).Add(listener);
        _unwatch.push_back([=] {
            if (actor)
                (*actor.*signal).Remove(listener);
        });
    }
    // A kind that overrides it calls it too.
    void OnRelease() override {
        for (const auto& unwatch : std::exchange(_unwatch, {}))
            unwatch();
    }

private:
    std::vector<std::function<void()>> _unwatch;
};

}
