#pragma once

#include "engine/base/Ref.h"

namespace Battle {

class Actor;

// Hears when another monster is the one to shoot. Either may be none.
class ITurnHandler {
public:
    virtual ~ITurnHandler() = default;
    virtual void OnSetCurrentTurnActor(Engine::Ref<Actor> previous, Engine::Ref<Actor> current) = 0;
};

}
