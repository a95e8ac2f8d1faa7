/*
 * Turns pointer events into a sound. Each handler only names its event to Sound, which compares it
 * with _triggerType and plays _soundType on a match, so one component answers to one kind of
 * event.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace UI2 {

// On a control: plays one of the common sounds when the pointer does one thing to it.
class UIEventSound final : public Engine::Component,
                           public Engine::IHoverHandler,
                           public Engine::IPressHandler,
                           public Engine::IClickHandler {
public:
    enum class SoundType { CommonButtonDown, CommonPopupShow, CommonPopupHide, CommonPageSlide };
    enum class TriggerType { PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick };

    void PointerEntered(const Engine::PointerEvent&) override { Sound(TriggerType::PointerEnter); }
    void PointerExited(const Engine::PointerEvent&) override { Sound(TriggerType::PointerExit); }
    void PointerDown(const Engine::PointerEvent&) override { Sound(TriggerType::PointerDown); }
    void PointerUp(const Engine::PointerEvent&) override { Sound(TriggerType::PointerUp); }
    void PointerClicked(const Engine::PointerEvent&) override { Sound(TriggerType::PointerClick); }

private:
    DESCRIBED_FIELDS(UIEventSound)

    void Sound(TriggerType happened) const;

    // Left as they are, the two fields play the button sound on the press, not on the completed
    // click.
    SoundType _soundType = SoundType::CommonButtonDown;
    TriggerType _triggerType = TriggerType::PointerDown;
};

}
