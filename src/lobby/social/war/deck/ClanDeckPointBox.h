#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace Lobby {
class NumericPlayerInfoElement;
}

namespace Social {

// Rises at the screen's edge to catch the clan deck points that the player has earned, and sinks again.
class ClanDeckPointBox final : public Engine::Component {
public:
    // The one that is there, or a new one.
    static Engine::Ref<ClanDeckPointBox> Init();

    void Show();
    // After a while, and then it is gone.
    void Hide();
    Engine::Ref<Lobby::NumericPlayerInfoElement> Counter() const { return _numericPlayerInfoElement; }

private:
    DESCRIBED_FIELDS(ClanDeckPointBox)

    static inline Engine::Ref<ClanDeckPointBox> _instance;
    Engine::Ref<Engine::SceneObject> _boxRect;
    Engine::Ref<Lobby::NumericPlayerInfoElement> _numericPlayerInfoElement;
    Engine::Tween _motion;
};

}
