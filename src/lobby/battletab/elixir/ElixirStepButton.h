#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2::Lobby::Battle {

// One amount of elixir that can be picked. Whoever offers the amounts fills and marks it.
class ElixirStepButton final : public Engine::Component {
public:
    Engine::Ref<Engine::Text> CostField;
    Engine::Ref<Engine::SceneObject> Select;
};

}
