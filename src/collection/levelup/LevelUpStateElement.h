#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class LevelUpElementContainer;

// One number that a level-up has raised. It counts up from its old value, and then shows the gain.
class LevelUpStateElement final : public Engine::Component {
public:
    Engine::Signal<> OnCompletMotion;
    Engine::Ref<LevelUpElementContainer> Container; // appears with it; may be absent

    void OnSetData(std::string title, float value, float addValue, const std::string& iconSpriteName,
                   std::string numberFormat, bool showsBackground);
    void OnPlayMotion();
    void OnSkipMotion() { _motion.Finish(); }

private:
    DESCRIBED_FIELDS(LevelUpStateElement)

    void ShowValue(float value);
    void Complete();

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _valueField;
    Engine::Ref<Engine::Text> _addValueField;
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::SceneObject> _background;

    float _value = 0; // as shown
    float _addCount = 0;
    float _totalCount = 0;
    std::string _numberForamt;
    Engine::Tween _motion;
};

}
