#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

#include <vector>

namespace UI2 {

class TooltipVideo;

// Announces that summoners' skills are unlocked, with the video of each.
class OpenSummonerSkillPopup final : public SinglePopup<OpenSummonerSkillPopup, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/deck:OpenSummonerSkillPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(OpenSummonerSkillPopup)

    std::vector<Engine::Ref<TooltipVideo>> _summoners; // by their ids, from 1
};

}
