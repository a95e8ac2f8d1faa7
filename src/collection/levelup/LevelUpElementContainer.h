#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {

// The widgets of a titled block on the popups that announce a level or a new card, which fill them.
class LevelUpElementContainer final : public Engine::Component {
public:
    Engine::Ref<Engine::Text> TitleField;
    Engine::Ref<Engine::Text> NameField;
    // These may be absent.
    Engine::Ref<Engine::Text> DescField;
    Engine::Ref<Engine::SceneObject> Container; // of its rows
};

}
