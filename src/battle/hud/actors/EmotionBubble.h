/*
 * Declares the bubble as an event component that also takes direct calls, so it can show an
 * emotion with or without a speech event. The object, sound and timer of the current emotion are
 * kept as members because the next emotion has to end them first.
 */
#pragma once

#include "engine/tween/Tween.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"
#include "presentation/effects/StoppableEffect.h"

#include <memory>
#include <string>

namespace Common::StaticData {
struct EmotionStateInfo;
}

namespace Engine {
class Template;
}

namespace Events {
struct OnEmotionSpeechParam;
struct OnToggleEmotionParam;
}

namespace Hud {

// Shows for a moment, beside a summoner, what its player has sent.
class EmotionBubble final : public Events::EventComponent {
public:
    // Speech events of other teams are ignored, so this must be set to the summoner's team.
    Common::Types::TeamType Team{};

    void OnSetIcon(const Common::StaticData::EmotionStateInfo& state);
    void OnSetIcon(const std::shared_ptr<const Engine::Template>& content, const std::string& soundPath,
                   const std::string& textKey);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(EmotionBubble)

    void OnToggleEmotion(const Events::OnToggleEmotionParam& toggle);
    void OnEmotionSpeech(const Events::OnEmotionSpeechParam& speech);

    Engine::Ref<Engine::SceneObject> _iconAnchor;

    // Starts true, so speeches show until a toggle event says otherwise.
    bool _isShow = true;
    Engine::Ref<Engine::SceneObject> _icon;
    Presentation::StoppableEffect _emotionSoundSerial;
    Engine::Tween _sequence;
};

}
