#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI::Common::Rewards {
class RewardList;
}

// The rows of the road at which a tier or a league begins.
namespace Lobby {

class EloInfoPopupBanner : public Engine::Component {
protected:
    void ShowBanner(int elo, std::string title);
    int Elo() const { return _elo; }

private:
    DESCRIBED_FIELDS(EloInfoPopupBanner)

    void OpenCubeInfo();

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Text> _eloField;
    Engine::Ref<Engine::Picture> _background;
    Engine::Ref<Engine::Picture> _mark;

    int _elo = 0;
};

// It unfolds the cards that the tier unlocks.
class EloInfoPopupTierElement final : public EloInfoPopupBanner {
public:
    void ScrollCellContent(int elo);

private:
    DESCRIBED_FIELDS(EloInfoPopupTierElement)

    void ToggleCards();
    void ShowCards(bool isShown);

    Engine::Ref<Engine::SceneObject> _card; // the template, in the container that unfolds
    Engine::Ref<Engine::SceneObject> _arrow;
    Engine::Ref<Engine::Text> _showCardsText;

    std::vector<Engine::Ref<Engine::SceneObject>> _elements;
};

// It shows what the season's end pays.
class EloInfoPopupLeagueElement final : public EloInfoPopupBanner {
public:
    void ScrollCellContent(int elo);
    void OnSetReward(int missionRewardId);

private:
    DESCRIBED_FIELDS(EloInfoPopupLeagueElement)

    Engine::Ref<UI::Common::Rewards::RewardList> _rewardList;
};

}
