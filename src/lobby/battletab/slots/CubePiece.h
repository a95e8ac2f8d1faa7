#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Picture;
}

namespace UI2::Lobby::Battle {

// Counts pieces by lighting so many of its pictures.
class CubePiece final : public Engine::Component {
public:
    void OnSetCount(int count);

private:
    DESCRIBED_FIELDS(CubePiece)

    std::vector<Engine::Ref<Engine::Picture>> _pieces;
};

}
