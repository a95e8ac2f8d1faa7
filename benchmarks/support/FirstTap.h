#pragma once

#include "engine/Frame.h"
#include "engine/routine/Routines.h"
#include "ui/LettersAhead.h"
#include "ui/sound/UISound.h"

// What a player has behind them before a screen can open: the letters, drawn while the lobby loaded, and a
// tap, whose sound opened the device.
inline void FirstTap() {
    const auto letters = Engine::Routines::Start(UI2::DrawLettersAhead());
    while (!letters->IsEnded())
        Engine::Step(1.0 / 60);
    UI2::UISound::Play(UI2::UISound::SoundType::CommonButtonDown);
    Engine::Step(1.0 / 60);
}
