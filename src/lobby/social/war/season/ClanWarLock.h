#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace Social {

// The war page of a player whose rating has never been high enough.
class ClanWarLock final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarLock)

    Engine::Ref<Engine::Text> _needCondition;
};

}
