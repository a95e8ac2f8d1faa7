#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
class ClipPlayer;
class ParticleSystem;
class SoundPlayer;
class Template;
class TrailGraphic;
}

namespace Presentation {

// One part of an effect: what it shows, when, and how it hangs on its target.
struct EffectMutation {
    std::shared_ptr<const Engine::Template> EffectTemplate;
    float StartTime = 0;
    float PlayTime = 0; // from its own start, unless it loops
    bool IsLoop = false;
    std::string BoneName; // somewhere below the target; empty is the target itself
    glm::vec3 Offset{0};
    glm::vec3 Rotation{0};
    glm::vec3 Scale{1};
    bool FreezeScale = false;
    // With either, it stays where the target was at the start.
    bool FreezeRotation = false;
    bool FreezePosition = false;
    bool FixedOffset = false; // not turned about for the white side
};

// Such a part while it plays.
class EffectEntity final : public Engine::Component {
public:
    void Init(const EffectMutation& mutation);
    void Attach(const std::string& controllerName, Engine::Ref<Engine::SceneObject> target);
    void UpdateEffect(float elapsed);
    void StartEffect();
    void Detach();

    bool IsAttached() const { return _attached; }
    bool IsWorld() const { return _mutationInfo.FreezePosition && _mutationInfo.FreezeRotation; }
    // Seconds until its particles and its clip are over; 0 when any of them loops, or it has none.
    float OwnLength() const;

    void SetSpeed(float rate);
    void ApplyTeamColor(Engine::Ref<Engine::SceneObject> member, bool warn);
    void ApplyColor(const Engine::Colour& colour, bool directly);
    void ApplyAlpha(int alpha, bool directly);

    void Scaling(float scale) { Scaling(glm::vec3(scale)); }
    void Scaling(glm::vec3 scale);
    // These go through the render controllers on its object.
    void Rotating(float degrees);
    void Rotating(glm::vec3 degrees);
    void SetColor(const Engine::Colour& colour);

protected:
    void LateStep() override { UpdateTransform(); }

private:
    void Silence();
    void UpdateTransform();
    void KeepWorldScale();
    template <class Angle>
    void Rotate(Angle degrees);

    EffectMutation _mutationInfo;
    Engine::Ref<Engine::SceneObject> _parentObject; // between it and its target
    Engine::Ref<Engine::SceneObject> _attachTarget;
    glm::vec3 _localOffset{0};
    bool _reserved = false; // waits for its start time
    bool _attached = false;
    std::shared_ptr<Engine::RunningRoutine> _reservedDestroy;

    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystems;
    Engine::Ref<Engine::ClipPlayer> _anim;
    Engine::Ref<Engine::SoundPlayer> _audio;
    Engine::Ref<Engine::TrailGraphic> _trail;
};

}
