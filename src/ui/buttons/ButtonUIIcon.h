#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
}

namespace UI2 {

// Shows on a button what its price is paid in.
class ButtonUIIcon : public Engine::Component {
public:
    enum class IconType { Unknown, Gold, Jewel, Cash };

    // Real money has no icon.
    void OnSetIcon(IconType iconType);

private:
    DESCRIBED_FIELDS(ButtonUIIcon)

    Engine::Ref<Engine::Picture> _icon;
};

}
