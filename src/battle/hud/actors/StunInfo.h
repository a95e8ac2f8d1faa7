#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
class Picture;
class Text;
}

namespace Hud {

// At a stunned summoner: how much more damage it takes.
class StunInfo final : public Engine::Component {
public:
    static float DamagePercent();
    void OnSetColor(const Engine::Colour& colour);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(StunInfo)

    Engine::Ref<Engine::Text> _textField;
    Engine::Ref<Engine::Picture> _mark;
};

}
