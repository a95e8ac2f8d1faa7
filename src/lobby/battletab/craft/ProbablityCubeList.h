#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace UI2::Lobby::Battle {

// The grades that a crafted cube can become, in a row with arrows between them.
class ProbablityCubeList final : public Engine::Component {
public:
    void OnSetInfo(const std::vector<Common::Types::ConsumeGrade>& grades);

private:
    DESCRIBED_FIELDS(ProbablityCubeList)

    Engine::Ref<Engine::SceneObject> _cubeElement; // hidden; with the children "Icon" and "Arrow"
};

}
