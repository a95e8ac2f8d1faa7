#pragma once

#include "engine/scene/Component.h"

namespace Presentation {

// Starts a piece of music when its object is created.
class BgmPlayer final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(BgmPlayer)

    std::string _path;
};

}
