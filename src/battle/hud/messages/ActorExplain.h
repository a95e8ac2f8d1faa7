#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
class RawPicture;
class Text;
}

namespace Hud {

// A card that introduces a monster during a stage. A touch takes it away.
class ActorExplain final : public Engine::Component {
public:
    Engine::Signal<> OnTouch;

    void Set(int id);
    void OnTouched();

private:
    DESCRIBED_FIELDS(ActorExplain)

    Engine::Ref<Engine::RawPicture> _illustImage;
    Engine::Ref<Engine::Text> _nameText;
    Engine::Ref<Engine::Text> _descText;
};

}
