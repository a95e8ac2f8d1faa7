#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// A card's level and count, with numbers that its owner has worked out.
class CardGauge final : public Engine::Component {
public:
    void OnSetData(int current, int max, int level, bool isMax);

private:
    DESCRIBED_FIELDS(CardGauge)

    Engine::Ref<Engine::Picture> _prograssBar;
    Engine::Ref<Engine::Text> _level;
    Engine::Ref<Engine::Text> _progressBarCount;
    Engine::Ref<Engine::SceneObject> _maxLevel;
};

}
