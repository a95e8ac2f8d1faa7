/*
 * Keeps a summoned target's hit points, model and look in step with the battle. Init has to come
 * first, as LoadModel, the size and the maximum of hit points all rest on what it stores. Hits
 * then lower the hit points and tell the listeners, while Sync overwrites them with the values it
 * is given and is the one place that carries out a death.
 */
#include "battle/core/actors/Minion.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/looks/ModelMaterialController.h"
#include "battle/core/looks/RotationController.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Rotation.h"
#include "engine/physics/Collider.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MinionInfo.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Battle::Minion, (), (), ())

namespace Battle {

using namespace Engine;
using Common::WholeNumber;

Minion::Minion() = default;
Minion::~Minion() = default;

void Minion::Init(ActorContainer& actorContainer, IStatusController& statusController,
                  const ActorEntry& entry) {
    ActorBase::Init(actorContainer, statusController, entry);
    _statusController = &statusController;
    _level = entry.Level;
    _hp = entry.Hp;
    _info = Tables().MinionInfos()[Id()];
    // The level is part of the key, so it is stored before this lookup.
    _tableInfo = Parameters(Lobby::MyInfo::Instance()->IsMonoStage()).MinionTable()[{Id(), _level}];
    // DefenseSize reads _info, which therefore has to be set by now.
    Get<SphereCollider>()->SetRadius(DefenseSize());
    _rotationCont = MakeRotationController(_info->RotateMinValue, _info->RotateMaxValue);
}

void Minion::LoadModel(glm::vec3 direction) {
    _modelInstance = UI2::CreateFromAsset(_info->ModelPrefabPath, &Owner());
    // Without a model there is no material controller either, and SetMaterialType then does
    // nothing.
    if (!_modelInstance)
        return;
    _modelInstance->Transform.SetLocalPosition(glm::vec3(0));
    _materialController =
        std::make_unique<ModelMaterialController>(_modelInstance, MakeShadow(_info->Size), Team());
    _rotationCont->Rotate(LookRotation(direction), _modelInstance);
}

void Minion::SetHeader(Ref<SceneObject> header) {
    // Checked before anything is changed, so a refused header stays where it was.
    if (!header->Transform.HasRectangle())
        throw ArgumentError("The header " + header->Name() + " has no rectangle");
    HangOverhead(*header, _info->HeaderOffset.Convert());
    header->Transform.SetLocalScale(HeaderScale);
}

int Minion::MaxHp() const {
    return WholeNumber(_statusController->GetMaxHp(*this));
}

float Minion::DefenseSize() const {
    return _info->Size;
}

void Minion::Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) {
    SyncPosition(position);
    _rotationCont->Rotate(LookRotation(towardDir), _modelInstance);
    _hp = hp;
    if (!IsDead())
        return;
    // The effect is placed at the minion's position, so it plays before the minion leaves the
    // living.
    ShowDeadEffect();
    GetActorContainer().RemoveAlive(Team(), Serial());
    OnDead(this);
}

void Minion::SyncPosition(glm::vec3 position) {
    GlideTo(position, 0);
}

void Minion::GotHit(Ref<Actor> attacker, float damage, AttackType type) {
    const int before = _hp;
    const int delta = WholeNumber(-damage);
    // Added in 64 bits, so that the sum cannot overflow before WholeNumber turns it back into an
    // int. With 100 hit points and a damage of 30, delta is -30 and 70 remain; the listeners get
    // 100 and -30. Death is not checked here.
    _hp = WholeNumber(int64_t{_hp} + delta);
    OnHpChanged(this, before, delta, ChangeHpReason::Unknown);
    OnDamaged(attacker, this, type);
}

void Minion::SetMaterialType(ActorMaterialType type) {
    if (!_materialController)
        return;
    if (type == ActorMaterialType::Main) {
        _materialController->ResetMaterial();
        _materialController->ResetColor();
    } else {
        // Any type but Main ends up here as an x-ray, and the flag is true for RedXray alone.
        _materialController->SetXray(type == ActorMaterialType::RedXray);
    }
}

void Minion::ShowDeadEffect() {
    ActorEffects::PlayAt(*this, Position(), _info->Effect().DeadEffectPath);
}

}
