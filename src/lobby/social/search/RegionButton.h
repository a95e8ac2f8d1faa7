#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// Shows a region, and opens the list from which another is picked.
class RegionButton final : public Engine::Component {
public:
    const std::string& Code() const { return _code; }
    // An empty one is the first of the list.
    void SetCode(const std::string& code);

private:
    DESCRIBED_FIELDS(RegionButton)

    void Pick();

    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Picture> _flag;
    std::string _code;
};

}
