#include "ui/widgets/ScreenKeyboardExtension.h"

#include "engine/device/SettingsStore.h"
#include "engine/ui/Screen.h"

namespace UI2::ScreenKeyboardExtension {
namespace {

constexpr std::string_view ratioKey = "LastKeyBoardRatio";
constexpr float defaultRatio = 0.3f;

}

bool Visible() {
    return Current && Current->IsActive();
}

void SetVisible(bool visible) {
    if (Current)
        Current->SetActive(visible);
}

float Ratio() {
    if (Visible())
        SetKeyBoardRatio(GetKeyBoardRatio());
    return Engine::SettingsStore::Shared().Get(ratioKey, defaultRatio);
}

float GetKeyBoardRatio() {
    return Engine::ScreenKeyboard::CoveredHeight() / Engine::Screen::Size().y;
}

void SetKeyBoardRatio(float ratio) {
    Engine::SettingsStore::Shared().Set(ratioKey, ratio);
}

}
