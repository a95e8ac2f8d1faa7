#pragma once

#include "engine/base/Signal.h"
#include "protocol/battle/Forward.h"

#include <glm/vec3.hpp>

namespace Battle {

class Actor;
class ActorBase;

// Lands the scripted hits of a flung monster, each on exactly its frame and strictly in the order of the
// script.
class NormalHitController final : public Engine::Object {
public:
    explicit NormalHitController(Engine::Ref<Actor> actor) : _actor(actor) {}

    Engine::Signal<Engine::Ref<ActorBase>> OnNormalHitEvent; // with who was hit

    void GoHit(const Common::Protocol::Battle::ShotResult& shotResult);
    void FixedUpdate(int frame);
    bool IsEnd() const { return _hitInfos.empty(); }

private:
    struct NormalHitInfo {
        int FrameCount;
        Engine::Ref<ActorBase> Target; // none: a wall
        int Damage;
        glm::vec3 HitPoint;
    };

    void Land(const NormalHitInfo& hit);

    Engine::Ref<Actor> _actor;
    std::vector<NormalHitInfo> _hitInfos;
    size_t _index = 0;
};

}
