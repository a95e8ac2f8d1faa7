#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace Social {

// A clan's trophies. Its template is "ui2/clan:TrophyPoint".
class TrophyPointView final : public Engine::Component {
public:
    void SetPoint(int point);

private:
    DESCRIBED_FIELDS(TrophyPointView)

    Engine::Ref<Engine::Text> _point;
};

}
