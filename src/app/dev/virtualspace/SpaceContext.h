#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

namespace Engine {
class Camera;
class Texture;
}

namespace VirtualSpace {

// One stretch of a stage's timeline: the model's animator plays this state for so long.
struct AnimationStateAsset {
    std::string StateName;
    float Seconds = 1;
};

// A stage out of sight, whose camera films one monster into a texture. Its kinds are templates in
// prefab/VirtualSpace: they differ in their camera and in their timeline.
class SpaceContext final : public Engine::Component {
public:
    const std::shared_ptr<Engine::Texture>& OutputTexture() const { return _outputTexture; }

    // In place of the one before, from the timeline's start.
    void SetReady(int actorId);
    void Clear();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SpaceContext)

    Engine::Routine Direct();

    Engine::Ref<Engine::Camera> _renderCamera;
    glm::vec2 _textureSize{256, 256};
    Engine::Ref<Engine::SceneObject> _modelParent;
    std::vector<AnimationStateAsset> _timeline; // repeats

    std::shared_ptr<Engine::Texture> _outputTexture;
    Engine::Ref<Engine::SceneObject> _monsterModel;
};

}
