#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class NextValue;

// One of the few numbers that stand first on a card: icon, title, value and next value. Each may be absent.
class TooltipElement final : public Engine::Component {
public:
    // The icon's name begins with "Card" or "Monster", for its atlas; any other leaves the icon as it is.
    void OnSetData(std::string title, std::string value, const std::string& iconName);
    void OnSetCurrentValue(std::string value);
    void OnSetNextData(std::string nextValue, bool isUpgradable, bool isMaxLevel = false);
    void OnShowNextData(bool isUpgradable);
    // Tells a monster's sling numbers from its combo numbers, which have the same titles. Empty for neither.
    void OnSetAction(std::string name);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(TooltipElement)

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _valueField;
    Engine::Ref<NextValue> _nextValueField;
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _actionField;
};

}
