#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class RawPicture;
}

namespace VirtualSpace {

// Shows the monsters that players can have, one after another, on a stage of the virtual space.
class Test final : public Engine::Component {
public:
    void Next();

protected:
    void Created() override;
    void Started() override;

private:
    DESCRIBED_FIELDS(Test)

    Engine::Ref<Engine::RawPicture> _renderImage;
    std::vector<int> _monsterIds;
    size_t _currentIndex = 0;
};

}
