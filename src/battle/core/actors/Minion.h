#pragma once

#include "battle/core/actors/ActorBase.h"
#include "staticdata/tables/RecordPointer.h"

namespace Common::StaticData {
struct MinionInfo;
namespace Actor {
struct MinionTable;
}
}

namespace Battle {

class ModelMaterialController;
class RotationController;

// A creature that an action has summoned: a target with hit points that neither moves nor acts. It dies only
// when the server's sync says so, and is then removed at once: the Ref that OnDead brings reads as none, but
// for its Remains.
class Minion final : public ActorBase {
public:
    Minion();
    ~Minion() override;

    void Init(ActorContainer& actorContainer, IStatusController& statusController,
              const ActorEntry& entry) override;
    void LoadModel(glm::vec3 direction);
    void SetHeader(Engine::Ref<Engine::SceneObject> header); // ArgumentError for one without a rectangle

    const Common::StaticData::MinionInfo& Info() const { return *_info; }
    const Common::StaticData::Actor::MinionTable& TableInfo() const { return *_tableInfo; }
    int Level() const override { return _level; }
    int Hp() const override { return _hp; }
    int MaxHp() const override;
    float DefenseSize() const override;

    void Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) override;
    void SyncPosition(glm::vec3 position) override;
    void GotHit(Engine::Ref<Actor> attacker, float damage, AttackType type) override;
    void SetMaterialType(ActorMaterialType type) override;
    void ShowDeadEffect();

private:
    DESCRIBED_FIELDS(Minion)

    Common::StaticInfo::RecordPointer<Common::StaticData::MinionInfo> _info;
    Common::StaticInfo::RecordPointer<Common::StaticData::Actor::MinionTable> _tableInfo;
    Engine::Ref<IStatusController> _statusController;
    int _level = 0;
    int _hp = 0;
    Engine::Ref<Engine::SceneObject> _modelInstance;
    std::unique_ptr<ModelMaterialController> _materialController;
    std::unique_ptr<RotationController> _rotationCont;
};

}
