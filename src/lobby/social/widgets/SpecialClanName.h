#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {
class IndexedComponent;
}

namespace Social {

// A clan's name, which looks grander with every 10,000 trophies. Its template is "ui2/clan:SpecialClanName".
class SpecialClanName final : public Engine::Component {
public:
    void SetName(std::string name, int trophyPoint);

private:
    DESCRIBED_FIELDS(SpecialClanName)

    Engine::Ref<Engine::Text> _name;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _layouts;
};

}
