#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "presentation/TeamMember.h"

namespace Common::StaticData {
struct HitFreezeInfo;
}
namespace Engine {
class ShadowProjector;
}
namespace Presentation {
class ShakeController;
}

namespace Battle {

class Actor;
class ActorContainer;
class IStatusController;
class RotationController;
enum class ActorMaterialType;

// Who enters the arena, and in what state.
struct ActorEntry {
    int Serial = 0;
    int Id = 0;
    int Level = 0;
    Common::Types::TeamType Team{};
    int Hp = 0;
    int Shield = 0;
    int PositionIndex = 0; // its starting slot
};

// Whatever stands in the arena and can be hit: a monster or summoner (Actor), or a Minion.
class ActorBase : public Presentation::TeamMember {
public:
    using TeamType = Common::Types::TeamType;
    using AttackType = Common::Types::AttackType;
    using ChangeHpReason = Common::Types::ChangeHpReason;
    using FreezeInfo = std::shared_ptr<Common::StaticData::HitFreezeInfo>;

    Engine::Signal<Engine::Ref<Actor>, Engine::Ref<ActorBase>, AttackType> OnDamaged; // attacker, this
    // With the hit points before, and their change. For damage only: not for heals, nor for the server's
    // syncs.
    Engine::Signal<Engine::Ref<ActorBase>, int, int, ChangeHpReason> OnHpChanged;
    Engine::Signal<Engine::Ref<ActorBase>> OnDead;

    virtual void Init(ActorContainer& actorContainer, IStatusController& statusController,
                      const ActorEntry& entry);

    int Serial() const { return _serial; } // unique in the battle
    int Id() const { return _id; }         // of its record
    TeamType Team() const final { return _team; }
    TeamType OtherTeam() const { return _team == TeamType::Black ? TeamType::White : TeamType::Black; }
    virtual int Level() const = 0;
    virtual int Hp() const = 0;
    virtual int MaxHp() const = 0;
    bool IsDead() const { return Hp() < 1; }
    virtual bool IsSummoner() const { return false; }
    virtual float DefenseSize() const = 0; // radius of its body

    // None for a minion.
    virtual Engine::Ref<Actor> AsActor() { return nullptr; }
    ActorContainer& GetActorContainer() const;
    Engine::Ref<Presentation::ShakeController> ShakeCont() const { return _shakeCont; }

    // In the world.
    glm::vec3 Position() const { return Owner().Transform.WorldPosition(); }
    void SetPosition(glm::vec3 position) { Owner().Transform.SetWorldPosition(position); }

    // Takes the server's word, and glides to where that has it.
    virtual void Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) = 0;
    virtual void SyncPosition(glm::vec3 position) = 0;
    bool IsSyncPositionDone() const { return _isSyncPositionDone; }

    virtual void GotHit(Engine::Ref<Actor> attacker, float damage, AttackType type) = 0;
    virtual void Freeze(const FreezeInfo& freezeInfo, Engine::Ref<Actor> attacker) {}

    virtual void SetMaterialType(ActorMaterialType type) {}
    virtual void OnSetPreviewHp(int delta, bool displaySummoner, bool displayMonster) {}
    virtual void OnActivePreview(bool active) {}

protected:
    // One step toward the place each `stepSeconds`, in place of a glide that still runs.
    void GlideTo(glm::vec3 position, float stepSeconds);
    void StopGlide();
    std::unique_ptr<RotationController> MakeRotationController(float tiltAtBottom, float tiltAtTop);
    Engine::Ref<Engine::ShadowProjector> MakeShadow(float size);
    // Lays a display flat over the actor, upright for the player.
    void HangOverhead(Engine::SceneObject& display, glm::vec3 offset);
    static constexpr float HeaderScale = 0.04f;

private:
    Engine::Routine Glide(glm::vec3 position, float stepSeconds);

    int _serial = 0;
    int _id = 0;
    TeamType _team{};
    Engine::Ref<ActorContainer> _actorContainer;
    Engine::Ref<Presentation::ShakeController> _shakeCont;
    std::shared_ptr<Engine::RunningRoutine> _syncCoroutine;
    bool _isSyncPositionDone = true;
};

}
