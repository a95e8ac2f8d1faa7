#pragma once

#include "engine/scene/Component.h"

namespace Battle {

// The gauge that floats over a monster, as the monster sees it.
class IActorHeader : public Engine::Component {
public:
    virtual void OnActivePreview(bool active) = 0;
    virtual void OnSetPreviewHp(int delta) = 0; // what the aimed shot would cost
};

}
