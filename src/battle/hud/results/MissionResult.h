#pragma once

#include "battle/hud/results/StageResultPopup.h"

namespace Hud {

// The result of a puzzle, a training or a match against the computer.
class MissionResult final : public StageResultPopup {
public:
    void OnSetData(const Events::OnArenaResultUIParam& result);
};

}
