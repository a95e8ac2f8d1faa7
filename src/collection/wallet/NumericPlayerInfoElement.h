#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Lobby {

// A counter of something that the player has, and the place that its icons fly to.
class NumericPlayerInfoElement : public Engine::Component {
public:
    Engine::Ref<Engine::Text> CountField;
    Engine::Ref<Engine::Picture> Icon;

    void SetText(const std::string& text); // through the format
    // The new total for gold and jewels, but an increment for experience.
    virtual void OnSetChangeValue(int value) {}

private:
    DESCRIBED_FIELDS(NumericPlayerInfoElement)

    std::string _format = "{0}";
};

}
