#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {

class NextValue;

// One row of a card's detailed numbers, a skill's too. Its own picture is its background.
class MonsterTooltipDetailParams final : public Engine::Component {
public:
    // Rows take turns in two colours.
    void Stripe(size_t index);

    Engine::Ref<Engine::Text> Title;
    Engine::Ref<Engine::Text> ValueText;
    Engine::Ref<NextValue> NextValueText;
    Engine::Colour CrosslineColor1;
    Engine::Colour CrosslineColor2; // of the first row
};

}
