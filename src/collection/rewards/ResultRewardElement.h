#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class InfoMessage;

// The widgets of one line of rewards on a battle's result screen, which fills them.
class ResultRewardElement final : public Engine::Component {
public:
    Engine::Ref<InfoMessage> Limit; // shown when a limit has cut the reward
    Engine::Ref<Engine::Text> TextField;
    Engine::Ref<Engine::Picture> Icon;
};

}
