#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class TextField;
}

namespace UI2 {
class IndexedComponent;
}

namespace Social {

// On the chat page: makes room for its menu, which rises as high as a keyboard would, and lets the input grow
// with its text.
class ContentRectUpdater final : public Engine::Component {
public:
    static constexpr float LINE_HEIGHT = 45;
    static constexpr int MAX_EXTRA_LINE_COUNT = 3;

    // In each frame while the page is open.
    void Update();
    void SetMenuVisible(bool visible);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ContentRectUpdater)

    void OnClickMenuButton();
    void SetMenuHeight(float height);
    void LayOutInput();

    // All four keep their upper edge when their height changes, but for the menu.
    Engine::Ref<Engine::SceneObject> _content; // the scroll area and the input box
    Engine::Ref<Engine::SceneObject> _scrollArea;
    Engine::Ref<Engine::SceneObject> _inputBox;
    Engine::Ref<Engine::SceneObject> _menu;
    Engine::Ref<Engine::TextField> _inputField;
    Engine::Ref<UI2::IndexedComponent> _menuIcon;

    bool _menuVisible = false;
    bool _inputFieldIsFocused = false;
    float _keyboardRatio = 0;
    float _menuHeight = 0; // of the moment
    float _inputGrowth = 0;
};

}
