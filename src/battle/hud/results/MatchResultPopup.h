#pragma once

#include "battle/hud/panels/Star.h"
#include "ui/popups/PopupController.h"

#include <vector>

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace Events {
struct OnArenaResultUIParam;
}

namespace UI2 {
class IndexedComponent;
class ResultRewardElement;
}

namespace Hud {

// The base of the results of matches between players: won or lost, the Elo, the gold and the cube pieces.
class MatchResultPopup : public UI2::PopupController {
public:
    // The enemy summoner's gauge, with the stars that were won, comes to lie above the popup.
    virtual void OnSetData(const Events::OnArenaResultUIParam& result,
                           Engine::Ref<Engine::SceneObject> enemyGauge);
    // For its opening animation.
    void OnFinishAnimation();
    void OnOkButtonClick();
    void Back() override { OnOkButtonClick(); }

protected:
    void Created() override;

    virtual void AnimateStars() {}
    const std::vector<Star>& WonStars() const { return _wonStars; }
    UI2::ResultRewardElement& CubePieceLine() const;
    void CountCubePieces(int count) const;

private:
    DESCRIBED_FIELDS(MatchResultPopup)

    void ShowOutcome(bool isWin);
    void ShowGold(const Events::OnArenaResultUIParam& result);

    Engine::Ref<Engine::Picture> _resultMessage;
    Engine::Ref<Engine::Text> _resultTitle;
    std::vector<Engine::Ref<Engine::SceneObject>> _winReward; // what only a winner sees
    Engine::Ref<UI2::IndexedComponent> _outcomeColours;       // 0 for a win, 1 for a loss
    Engine::Ref<Engine::Button> _okButton;
    Engine::Ref<UI2::ResultRewardElement> _elo; // may be absent
    Engine::Ref<UI2::ResultRewardElement> _gold;
    Engine::Ref<UI2::ResultRewardElement> _cubePiece;

    Engine::Ref<Engine::SceneObject> _enemyGauge;
    std::vector<Star> _wonStars;
};

}
