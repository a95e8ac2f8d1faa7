#pragma once

#include "engine/scene/Component.h"

namespace Social {

// The popups of the clan war, as operations for the buttons of a template: click="OpenGuide".
class ClanWarLinks final : public Engine::Component {
private:
    DESCRIBED_FIELDS(ClanWarLinks)

    void OpenApplication();
    void OpenGuide();
    void OpenLeagues();
    void OpenDeck();
    void OpenDeckLevel();
    void OpenNextDeckLevel();
    void OpenDeckPoints();
    void OpenRanking();
    void OpenPreviousRanking();
    void OpenContributions();
};

}
