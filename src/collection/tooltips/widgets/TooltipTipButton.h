#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <string>

namespace Engine {
class Button;
}

namespace UI2 {

class TipMessage;

// A button that gives way to a bubble with its message, until the next touch.
class TooltipTipButton : public Engine::Component {
protected:
    void Started() override;

    std::string _message;

private:
    DESCRIBED_FIELDS(TooltipTipButton)

    void Open();

    Engine::Ref<TipMessage> _tipMessage;
    Engine::Ref<Engine::Button> _button;
};

class MonsterTooltipSizeTip final : public TooltipTipButton {
public:
    // Sizes other than small, medium and large leave the message as it is.
    void OnSetMessage(Common::Types::SizeType size);
};

class SkillTooltipCastTypeTip final : public TooltipTipButton {
public:
    void OnSetMessage(std::string message) { _message = std::move(message); }
};

}
