#pragma once

#include "engine/scene/SceneObject.h"
#include "lobby/eloroad/road/EloInfoPopupData.h"

namespace Engine {
class Picture;
}

namespace Lobby {

class EloAchievementMissionInfoPopupElement;
class EloInfoPopupLeagueElement;
class EloInfoPopupTierElement;

// A row of the road, of any kind, with its piece of the bar.
class EloInfoPopupElement final : public Engine::Component {
public:
    void ScrollCellContent(const EloInfoPopupData& row);
    int Index() const { return _index; }

private:
    DESCRIBED_FIELDS(EloInfoPopupElement)

    void ShowContent(const EloInfoPopupData& row);
    void OnSetMyElo(const EloInfoPopupData& row, int elo);

    Engine::Ref<EloInfoPopupTierElement> _tier;
    Engine::Ref<EloAchievementMissionInfoPopupElement> _reward;
    Engine::Ref<EloInfoPopupLeagueElement> _league;
    Engine::Ref<Engine::SceneObject> _empty;
    Engine::Ref<Engine::SceneObject> _eloCaption; // of a reward
    Engine::Ref<Engine::SceneObject> _progressBar;
    Engine::Ref<Engine::Picture> _eloGauge;
    Engine::Ref<Engine::Picture> _bestEloGauge;
    Engine::Ref<Engine::SceneObject> _myElo; // with the label "Text"

    int _index = 0;
};

}
