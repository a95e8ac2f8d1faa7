#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// Beside a button: the label and the colour of the answers in message boxes and dialogs.
class ButtonUI : public Engine::Component {
public:
    enum class Colors { Red, Blue, Green, Gray, Yellow };

    Engine::Signal<Engine::Ref<Engine::SceneObject>> onClick; // with the button's object

    // Both may be changed at any time and show with the next frame.
    Colors _backgroundColor = Colors::Red;
    std::string _messageString; // the key of the label

    // Shown as it is, until the key changes.
    void OnSetText(std::string text);
    void OnSetTextInit();
    void OnSetBackgroundColor(Colors colors);

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(ButtonUI)

    Engine::Ref<Engine::Picture> _background;
    Engine::Ref<Engine::Text> _message; // may be absent
    Colors _selectColor = Colors::Red;
    std::string _selectMessageString;
};

}
