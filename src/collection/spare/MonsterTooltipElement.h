#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

// Holds rows of numbers that its owner makes and throws away.
class MonsterTooltipElement final : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> CommonInfo() const { return _commonInfo; }
    void OnReset();
    void OnSetSize(float height);

private:
    DESCRIBED_FIELDS(MonsterTooltipElement)

    Engine::Ref<Engine::SceneObject> _commonInfo;
};

}
