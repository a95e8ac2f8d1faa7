/*
 * Declares the cost display of a skill button, whose colour tells whether the skill can be used.
 */
#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace Hud {

// The cost on a skill's button.
class ManaContainer final : public Engine::Component {
public:
    void SetText(std::string cost);
    // Goes through SetColor, so a colour set there directly lasts until the next call of this.
    void SetUsable(bool usable) { SetColor(usable ? OnColor : OffColor); }
    void SetColor(const Engine::Colour& colour);

private:
    DESCRIBED_FIELDS(ManaContainer)

    Engine::Ref<Engine::Picture> manaIcon;
    Engine::Ref<Engine::Text> manaText;
    Engine::Colour OnColor = Engine::Colour::FromBytes(237, 248, 255);
    Engine::Colour OffColor = Engine::Colour::FromBytes(100, 100, 100);
};

}
