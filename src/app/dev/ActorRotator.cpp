#include "app/dev/ActorRotator.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Rotation.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scenes.h"

DESCRIBE_COMPONENT(Dev::ActorRotator, (), (Min, Max, _actor), ())

namespace Dev {

void ActorRotator::Started() {
    _bottom = Engine::Scenes::Find("Bottom")->Transform.WorldPosition().z;
    _top = Engine::Scenes::Find("Top")->Transform.WorldPosition().z;
}

void ActorRotator::FrameStep() {
    if (!_actor || _top == _bottom)
        return;
    const float depth = _actor->Owner().Transform.WorldPosition().z;
    const float angle = Min + (depth - _bottom) / (_top - _bottom) * (Max - Min);
    _actor->Rotate(Engine::About({1, 0, 0}, angle) * Engine::LookRotation(_actor->TowardDir()));
}

}
