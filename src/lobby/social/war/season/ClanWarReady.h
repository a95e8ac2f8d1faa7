#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
}

namespace Social {

class ClanWarTimer;

// The war page while the clans gather deck points.
class ClanWarReady final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarReady)

    Engine::Ref<Engine::Picture> _mark; // either may be absent
    Engine::Ref<ClanWarTimer> _timer;
};

}
