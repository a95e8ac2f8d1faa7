/*
 * Keeps one pointer to whichever keyboard is active, and starts or stops the window's text input
 * as that changes.
 */
#include "engine/ui/ScreenKeyboard.h"

#include "engine/Frame.h"
#include "engine/ui/Screen.h"

#include <optional>

namespace Engine {
namespace {

const ScreenKeyboard* activeKeyboard = nullptr;
std::optional<float> pretendedHeight;

}

bool ScreenKeyboard::IsActive() const {
    return activeKeyboard == this;
}

void ScreenKeyboard::SetActive(bool active) {
    // A keyboard whose place another has taken is no longer active and returns here, so its
    // destructor does not switch off the other one.
    if (active == IsActive())
        return;
    activeKeyboard = active ? this : nullptr;
    if (Platform::Window* window = Screen::GetWindow())
        active ? window->StartTextInput() : window->StopTextInput();
}

bool ScreenKeyboard::IsVisible() {
    return activeKeyboard != nullptr;
}

float ScreenKeyboard::CoveredHeight() {
    if (!IsVisible())
        return 0;
    const Platform::Window* window = Screen::GetWindow();
    return pretendedHeight.value_or(window != nullptr ? window->KeyboardHeight() : 0);
}

void ScreenKeyboard::PretendHeight(float pixels) {
    pretendedHeight = pixels;
    AtEndOfRun([] { pretendedHeight.reset(); });
}

}
