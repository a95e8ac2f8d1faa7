#pragma once

#include "engine/Frame.h"
#include "engine/routine/Routines.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/LettersAhead.h"
#include "ui/Widgets.h"

// What a player has behind them before a screen can open: the letters, drawn while the lobby loaded, and a
// tap, whose sound opened the device.
inline void FirstTap() {
    const auto letters = Engine::Routines::Start(UI2::DrawLettersAhead());
    while (!letters->IsEnded())
        Engine::Step(1.0 / 60);
    UI2::PlaySound(&Common::StaticData::SoundInfo::CommonButtonSfxPath);
    Engine::Step(1.0 / 60);
}
