#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class LineGraphic;
}
namespace Battle {
class Actor;
class ActorBase;
}

namespace Battle::Movers {

// The lock-on: a marker on the acting monster, one on what it aims at, and a line between them.
class TargetLineRenderer final : public Engine::Object {
public:
    void Init(Engine::Ref<Engine::SceneObject> parent);

    // The line ends at `activator` as long as no target is set.
    void Active(Engine::Ref<Actor> owner, Engine::Ref<ActorBase> activator);
    void SetTarget(Engine::Ref<ActorBase> target);
    void Update(); // in every frame while it is active
    void Stop();
    void Stop(float afterSeconds);
    bool IsActive() const { return _isActive; }

private:
    void Show(bool shown);

    Engine::Ref<Actor> _owner;
    Engine::Ref<ActorBase> _activator;
    Engine::Ref<ActorBase> _target;
    Engine::Ref<Engine::SceneObject> _lockOnModelToOwner;
    Engine::Ref<Engine::SceneObject> _lockOnModelToTarget;
    Engine::Ref<Engine::LineGraphic> _lineRenderer;
    bool _isActive = false;
};

}
