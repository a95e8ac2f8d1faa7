#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class ClipPlayer;
class Text;
}

namespace UI2 {

// Beside the label that tells what a number will be at the card's next level. It pulses while the player
// could have that level now.
class NextValue final : public Engine::Component {
public:
    // An arrow and `next`; empty when that would read like `value`.
    static std::string TextFor(float value, float next, std::string_view numberFormat = {});

    void Set(std::string text, bool isUpgradable);
    void SetHint(bool isUpgradable);

private:
    DESCRIBED_FIELDS(NextValue)

    Engine::Ref<Engine::Text> _label;
    Engine::Ref<Engine::ClipPlayer> _hint; // changes the label's alpha
};

}
