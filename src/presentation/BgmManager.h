#pragma once

#include "foundation/core/SingletonComponent.h"

namespace Presentation {

// The music, which plays on through scene loads: each piece is an object below this one.
class BgmManager final : public Foundation::SingletonComponent<BgmManager> {
public:
    void StopAll();
    // At the start of a game, whose content may be new.
    void DoReset() { StopAll(); }

protected:
    void Init() override {}
};

}
