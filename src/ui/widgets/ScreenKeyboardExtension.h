#pragma once

#include "engine/ui/ScreenKeyboard.h"

// How much of the screen the on-screen keyboard covers. The last measurement is kept across runs, so that the
// chat can lift its input before the keyboard has told its size.
namespace UI2::ScreenKeyboardExtension {

// The keyboard that the chat's input has opened.
inline Engine::Ref<Engine::ScreenKeyboard> Current;

bool Visible();
void SetVisible(bool visible);

// As a part of the screen's height: measured while the keyboard is visible, else as it was last; 0.3 at
// first.
float Ratio();
float GetKeyBoardRatio(); // as it is now
void SetKeyBoardRatio(float ratio);

}
