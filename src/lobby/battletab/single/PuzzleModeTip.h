#pragma once

#include "engine/scene/Component.h"

namespace UI2::Lobby::Battle {

// A bubble that points a player who has lost a story stage to the puzzles.
class PuzzleModeTip final : public Engine::Component {
public:
    // Makes one, above or below the object.
    static Engine::Ref<Engine::SceneObject> ShowAt(Engine::SceneObject& object, bool isUp);

    void OnShow(bool isUp);

private:
    DESCRIBED_FIELDS(PuzzleModeTip)

    Engine::Ref<Engine::SceneObject> _up, _down;
};

}
