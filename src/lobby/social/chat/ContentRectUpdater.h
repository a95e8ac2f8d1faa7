#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class TextField;
}

namespace UI2 {
class IndexedComponent;
}

namespace Social {

// On the chat page: makes room for its menu, which rises as high as a keyboard would, and lets the input grow
// with its text. The back key closes the menu, and it does not outlast the player's stay on the page.
class ContentRectUpdater final : public Events::EventComponent {
public:
    static constexpr float LINE_HEIGHT = 45;
    static constexpr int MAX_EXTRA_LINE_COUNT = 3;

    // In each frame while the page is open.
    void Update();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ContentRectUpdater)

    void OnClickMenuButton();
    void SetMenuVisible(bool visible);
    void CloseMenu() { SetMenuVisible(false); }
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
