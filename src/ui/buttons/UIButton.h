#pragma once

#include "engine/ui/Button.h"

#include <string>

namespace Engine {
class Animator;
}

namespace UI2 {

// A button that gives way under the finger, can be marked as the chosen one, and tells of press and release.
class UIButton : public Engine::Button {
public:
    enum class ColorType { Red, Blue, Green, Gray };
    enum class ColorOption { None, Social };

    static Engine::Colour GetUIButtonColor(ColorType colorType, ColorOption colorOption = ColorOption::None);
    static Engine::Colour GetOutlineColor(ColorType colorType);
    static Engine::Colour GetUnderLineColor(ColorType colorType);

    Engine::Signal<> OnButtonDown;
    Engine::Signal<> OnButtonUp; // not when the press became a drag

    Engine::Ref<Engine::SceneObject> SelectObj; // the mark; may be absent
    // For its owner; the button does not read them.
    int IntData = 0;
    std::string StringData;

    void OnSelected();
    void OnDeselect();
    void OnUseAni(bool on);

    void PointerDown(const Engine::PointerEvent& pointer) override;
    void PointerUp(const Engine::PointerEvent& pointer) override;

protected:
    void Started() override;

private:
    Engine::Ref<Engine::Animator> ani;
};

}
