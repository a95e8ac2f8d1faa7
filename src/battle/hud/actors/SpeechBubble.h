#pragma once

#include "engine/tween/Tween.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace Events {
struct OnShowSpeechBubbleParam;
}

namespace Hud {

// What a summoner calls out when it casts a skill or strikes.
class SpeechBubble final : public Events::EventComponent {
public:
    bool IsMyTeam = false;
    bool IsSilenced = false; // by a stage

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(SpeechBubble)

    void OnShowSpeechBubble(const Events::OnShowSpeechBubbleParam& speech);

    Engine::Ref<Engine::SceneObject> _bubble;
    Engine::Ref<Engine::Text> _text;

    Engine::Tween _hiding;
};

}
