/*
 * Declares the matchmaking screen, whose calls follow the course of a search: OnShow, then
 * SetEarth once a country is known, OnSetDataMatch for the opponent, and OnHide. What the player
 * chooses leaves through the two signals, and the screen does not close itself when they are
 * raised.
 */
#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Animator;
class Picture;
class Text;
}
namespace Lobby {
struct MatchPlayer;
}
namespace UI2::Lobby::Battle {
class EarthController;
}

namespace UI2::InGame::View {

// What the player sees between the queue and the arena: a globe that spins, turns to the opponent's country,
// and then the opponent. It decides nothing; the MatchController drives it.
class Matching final : public Engine::Component {
public:
    // Raised by OnCancel while the cancel button is still shown, whether the button or the back
    // key was used.
    Engine::Signal<> Cancel;
    Engine::Signal<> AIMatch;

    void OnShow();
    void OnHide();
    bool IsShowing() const { return _isShowing; }
    void ActiveAIMatchButton(bool active);

    // Waiting, turning, and there.
    void ResetEarth();
    void SetEarth(const std::string& country);
    void OnSetDataMatch(const ::Lobby::MatchPlayer& opponent);

    void OnSetSummoner();
    void MatchedAni();
    void OnCancel();
    void OnAIMatch() { AIMatch(); }

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(Matching)

    void ShowPlayer();
    Engine::Routine OfferTheComputer();
    Engine::Routine TravelTo(std::string country);
    void SetCountryInfo(const std::string& country);

    Engine::Ref<Engine::Animator> _aniController;
    Engine::Ref<Lobby::Battle::EarthController> _earth;
    Engine::Ref<Engine::SceneObject> _cancelButton, _aiMatchButton, _Tip;
    Engine::Ref<Engine::Text> _status;

    // _summonerTexture is the object OnSetSummoner built last under _summoner; the next call
    // destroys it.
    Engine::Ref<Engine::SceneObject> _summoner, _summonerTexture, _arenaPointParent, _winningStreakObj;
    Engine::Ref<Engine::Text> _playerName, _arenaPointField, _winningStreakText;
    Engine::Ref<Engine::Picture> _flag;

    Engine::Ref<Engine::SceneObject> _enemyInfo, _enemyArenaPointParent;
    Engine::Ref<Engine::Text> _enemyName, _enemyELO, _CountryName;
    Engine::Ref<Engine::Picture> _enemyFlag, _targetFlag;

    // Lets OnShow and OnHide change the tab and the open popups once for each showing, however
    // often they are called.
    bool _isShowing = false;
};

}
