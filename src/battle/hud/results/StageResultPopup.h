#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "ui/popups/PopupController.h"

namespace Engine {
class Button;
class Text;
}
namespace Events {
struct OnArenaResultUIParam;
}
namespace UI2 {
class RewardList;
}

namespace Hud {

// What the results of scripted stages share: the verdict, the reward, the ways on, and how these come into
// view one after another.
class StageResultPopup : public UI2::PopupController {
public:
    Engine::Signal<> OnCompleteMotion; // all is in view

    void Back() override;

protected:
    // Binds the buttons, plays the verdict's sound, and fills in the reward.
    void Init(const Events::OnArenaResultUIParam& result);

    void ShowButtons(bool lobby, bool next);
    // With the player's place in the tutorial. Tells whether its road is to be shown too.
    bool SetNextLabel();
    void AddNavigator(float aboveButtons);
    // The buttons last.
    void StartMotion();
    static void LoadStage(int missionId);

    Engine::Ref<Engine::SceneObject> _clear, _fail, _buttonParent;
    std::vector<Engine::Ref<Engine::SceneObject>> _motionObject;

private:
    DESCRIBED_FIELDS(StageResultPopup)

    void OnSetReward(int rewardId);
    Engine::Routine OnShowMotion();
    void OnLobbyButtonClick();
    void OnNextbuttonClick();

    Engine::Ref<Engine::Text> _stageName;
    Engine::Ref<UI2::RewardList> _rewardList; // its parent keeps the room for it
    Engine::Ref<Engine::Button> _lobbyButton, _nextButton;
};

}
