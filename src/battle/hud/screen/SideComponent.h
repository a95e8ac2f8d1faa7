#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

namespace Hud {

// The base of what the screen has once for each side. The blue one is the lower, the player's own.
class SideComponent : public Events::EventComponent {
public:
    bool IsBlue() const { return _isBlue; }
    Common::Types::TeamType Team() const;

private:
    DESCRIBED_FIELDS(SideComponent)

    bool _isBlue = true;
};

}
