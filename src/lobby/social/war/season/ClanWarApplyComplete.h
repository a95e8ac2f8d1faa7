#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
}

namespace Social {

class ClanWarTimeBar;
class ClanWarTimer;

// The war page from the application until the season begins.
class ClanWarApplyComplete final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarApplyComplete)

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<ClanWarTimer> _timer;
    Engine::Ref<ClanWarTimeBar> _progressBar;
};

}
