#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Text;
}

namespace UI2::Lobby {

// Tells what an advertisement has paid. It lies hidden in its screen until then.
class AdMessageBox final : public Engine::Component {
public:
    void OnShow(int elixirCount, int jewelCount);
    void OnClose();

private:
    DESCRIBED_FIELDS(AdMessageBox)

    Engine::Ref<Engine::Text> _elixirField;
    Engine::Ref<Engine::Text> _jewelField;
};

}
