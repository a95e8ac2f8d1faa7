#pragma once

#include "ui/popups/SinglePopup.h"

#include <vector>

namespace Engine {
class Toggle;
}

namespace UI2::Lobby::Battle {

class ReplayList;

// Recorded battles: the best of each tier, and the player's own. It opens at the tab that was seen last.
class ReplayPopup final : public SinglePopup<ReplayPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:ReplayPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(ReplayPopup)

    void OnChangeTogleValue(bool isOn);

    std::vector<Engine::Ref<Engine::Toggle>> _tabs;
    std::vector<Engine::Ref<ReplayList>> _lists; // one for each tab
};

// Opens it.
class TVButton final : public Engine::Component {
public:
    void Open() { ReplayPopup::Instance()->OnShow(); }
};

}
