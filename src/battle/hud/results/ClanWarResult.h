#pragma once

#include "battle/hud/results/MatchResultPopup.h"

#include <vector>

namespace Hud {

// The result of a clan-war match. The stars won on the enemy's gauge swell, burst, and come back as the
// clan's.
class ClanWarResult final : public MatchResultPopup {
protected:
    void AnimateStars() override;

private:
    DESCRIBED_FIELDS(ClanWarResult)

    std::vector<Engine::Ref<Engine::SceneObject>> _activates; // one is shown for each star
};

}
