#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

namespace Presentation {

// Something in the arena that belongs to a side. Effects that hang on it, or anywhere below it, take that
// side's colour.
class TeamMember : public Engine::Component {
public:
    virtual Common::Types::TeamType Team() const = 0;
};

}
