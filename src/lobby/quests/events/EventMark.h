#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Text;
}

namespace UI2::Lobby::Quests {

// The two lines of a banner for events. Its template words them.
class EventMark final : public Engine::Component {
public:
    Engine::Ref<Engine::Text> TitleField;
    Engine::Ref<Engine::Text> SubTitleField;
};

}
