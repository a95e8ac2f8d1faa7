#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {
class IconTextFieldSort;
}

namespace Lobby {

// A rating as an orb: its tier or league, filled as far as the next one is. Any part may be absent.
class MysticOrbInfo final : public Engine::Component {
public:
    void OnSetLevel(int elo);
    void OnSetGauge(float ratio);

private:
    DESCRIBED_FIELDS(MysticOrbInfo)

    Engine::Ref<Engine::Text> _mysticOrbLevel;
    Engine::Ref<UI2::IconTextFieldSort> _eloField;
    Engine::Ref<Engine::Text> _tierText;
    Engine::Ref<Engine::Picture> _gauge;
    Engine::Ref<Engine::Picture> _icon;
};

}
