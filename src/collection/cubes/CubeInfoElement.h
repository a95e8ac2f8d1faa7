#pragma once

#include "engine/scene/Component.h"

namespace Common::StaticData {
struct OrbInfo;
}

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// A row of the CubeInfoPopup. Any of its widgets may be absent.
class CubeInfoElement final : public Engine::Component {
public:
    void OnSetData(const std::shared_ptr<const Common::StaticData::OrbInfo>& orb);

private:
    DESCRIBED_FIELDS(CubeInfoElement)

    Engine::Ref<Engine::Picture> _icon; // with a ButtonController it opens the cube's tooltip
    Engine::Ref<Engine::Text> _nameField;
    Engine::Ref<Engine::Text> _cardCountField;
    Engine::Ref<Engine::Text> _decided;
    Engine::Ref<Engine::Text> _dercideCardCountField;
};

}
