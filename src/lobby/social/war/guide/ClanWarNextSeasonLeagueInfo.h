#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// After a season's result: the league that the clan was in, and the one that it is in now.
class ClanWarNextSeasonLeagueInfo final
    : public UI2::SinglePopup<ClanWarNextSeasonLeagueInfo, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarNextSeasonLeagueInfo";

    void OnShow(int oldTier);

private:
    DESCRIBED_FIELDS(ClanWarNextSeasonLeagueInfo)

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<Engine::Text> _markName;
    Engine::Ref<Engine::Picture> _nextMark;
    Engine::Ref<Engine::Picture> _nextMarkEffect;
    Engine::Ref<Engine::Text> _nextMarkName;
    Engine::Ref<Engine::SceneObject> _upTitle;
    Engine::Ref<Engine::SceneObject> _downTitle;
    Engine::Ref<Engine::SceneObject> _keepTitle;
    Engine::Ref<Engine::Text> _destText;
    Engine::Ref<Engine::SceneObject> _motion; // its clip begins when it is shown
};

}
