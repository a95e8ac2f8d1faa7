#pragma once

#include "foundation/core/SingletonComponent.h"

namespace Presentation {

// Effects that belong to no scene: each is an object below this one.
class EffectManager final : public Foundation::SingletonComponent<EffectManager> {
public:
    // Ends them all; every context does so when its scenes are in.
    void Clear();

protected:
    void Init() override {}
};

}
