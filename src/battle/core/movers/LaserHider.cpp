/*
 * Keeps a prefab with a sphere placed over the target from Active until Stop, and follows the
 * target at each Update. Without the prefab or its sphere, Update does nothing.
 */
#include "battle/core/movers/LaserHider.h"

#include "battle/core/actors/Actor.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "ui/CreateFromAsset.h"

namespace Battle::Movers {

using namespace Engine;

namespace {

constexpr float Height = 5;

}

LaserHider::LaserHider() : _hider(UI2::CreateFromAsset("prefab:ComboAction/LaserHider")) {
    if (_hider)
        _sphere = _hider->Child("Sphere");
    Stop();
}

LaserHider::~LaserHider() {
    SceneObject::Destroy(_hider);
}

void LaserHider::Active(Ref<Actor> owner, Ref<Actor> target, glm::vec3 direction) {
    _owner = owner;
    _target = target;
    _dir = direction;
    if (_hider)
        _hider->SetShown(true);
    Update();
}

void LaserHider::Update() {
    if (!_sphere || !_hider->IsShown())
        return;
    // Either actor may be removed while the beam lasts; the hider then goes too.
    if (!_owner || !_target) {
        Stop();
        return;
    }
    const glm::vec3 place = _target->Position();
    _hider->Transform.LookAlong(_dir != glm::vec3(0) ? _dir : place - _owner->Position());
    // The scale is the diameter: a radius of 1.5 gives 3.
    _sphere->Transform.SetLocalScale(2 * _target->ActorInfo().BarrierRadius);
    _hider->Transform.SetWorldPosition({place.x, Height, place.z});
}

void LaserHider::Stop() {
    if (_hider)
        _hider->SetShown(false);
}

}
