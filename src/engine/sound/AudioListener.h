#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// The player's ear. While there are listeners and none of them is shown, sounds play on unheard.
class AudioListener final : public Component {
protected:
    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Destroyed() override;
};

}
