#pragma once

#include "engine/scene/Component.h"
#include "foundation/core/RoutineScope.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/tables/VAHeader.h"

#include <glm/vec3.hpp>

namespace Battle {
class Actor;
class ActorBase;
}

namespace Projectile {

// What a skill sends over the field: a component on an object of its own that carries one effect. It moves
// with the drawn frames and not on the shot's clock, and deals no damage itself.
class ProjectileBase : public Engine::Component {
public:
    // Ends it where it is, and tells nobody.
    void Stop();
    bool IsActive() const { return _isActive; }

protected:
    using VAPathInfo = Common::StaticData::VAPathInfo;

    // Since the last frame; while a battle catches up by hand, one fixed step.
    static float StepSeconds();
    // In place of the one that still runs.
    void Run(Engine::Routine routine);
    // In the colour of the side that `member` belongs to.
    void ShowEffect(const VAPathInfo& effect, Engine::Ref<Engine::Component> member);
    // Takes the effect off; from inside its routine.
    void Finish();

    glm::vec3 Position() const;
    void SetPosition(glm::vec3 position);
    // Takes the place and the heading of its owner, if there is one.
    void StandAt(Engine::Ref<Engine::Component> owner);
    void Destroyed() override;

    bool _isActive = false;

private:
    Foundation::RoutineScope _routine;
    Presentation::StoppableEffect _effectSerial;
};

}
