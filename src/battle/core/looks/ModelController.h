#pragma once

#include "battle/core/looks/ActorMaterialType.h"
#include "battle/core/looks/AnimationController.h"
#include "engine/base/Signal.h"
#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"

#include <map>

namespace Engine {
class ShadowProjector;
}

namespace Battle {

class Actor;
class ModelMaterialController;

// The models of one actor, of which one is shown at a time: it loads them, switches between them when the
// actor's role changes, flashes the model at a hit and hides it at the death.
class ModelController final : public Engine::Object {
public:
    // With none when the model was hidden by the actor's death.
    Engine::Signal<Engine::Ref<Engine::SceneObject>> OnModelChanged;

    // The actor has its record and its side by now. The shadow may be none.
    ModelController(Engine::Ref<Actor> owner, Engine::Ref<Engine::ShadowProjector> shadow);
    ~ModelController() override;

    void Init();
    void ChangeModel(bool isActiveTeam, bool isActiveTurn, bool isForcePlayAnimation);
    void ActiveModel(const std::string& path);
    void ActiveCurrentModel(); // after a revival
    void SetVisible(bool visible);
    void Clear(); // destroys them all
    void Release();

    Engine::Ref<Engine::SceneObject> CurrentModel() const { return _currentModel; }
    AnimationController& Animation() { return _animController; }
    glm::vec3 Offset() const { return _offset; } // of the model below the actor
    glm::vec3 ShadowPosition() const;

    // Of the model that is shown; without one they do nothing.
    void SetMaterialType(ActorMaterialType type);
    void ResetColor();
    void SetColor(const Engine::Colour& colour);
    void SetSaturation(float value);
    void SetOutlineColor(const Engine::Colour& colour, float width);
    void SetRenderQueue(int order);

private:
    struct Model {
        Engine::Ref<Engine::SceneObject> Object;
        std::unique_ptr<ModelMaterialController> Materials;
    };

    const Model* Load(const std::string& path);
    void ShowCurrentModel(); // unless it is to stay hidden
    void HideCurrentModel();
    void OnDamaged();
    void OnDead();

    Engine::Ref<Actor> _owner;
    Engine::Ref<Engine::ShadowProjector> _shadowProjector;
    AnimationController _animController;
    std::map<std::string, Model> _modelList;
    Engine::Ref<Engine::SceneObject> _currentModel;
    Engine::Ref<ModelMaterialController> _materials; // of that one
    Engine::Ref<Engine::SceneObject> _shadowBone;
    Engine::RoutineHandle _colorAnimationTask;
    glm::vec3 _offset{0};
    bool _isDead = false;
    bool _isTakenAway = false; // by a skill
};

}
