#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace UI2::Lobby::Battle {

// A row of steps, ticked up to the one that it is told.
class TutorialNavi final : public Engine::Component {
public:
    void OnShow(int lastIndex);
    void OnHide();

private:
    DESCRIBED_FIELDS(TutorialNavi)

    std::vector<Engine::Ref<Engine::SceneObject>> _steps;
    std::vector<Engine::Ref<Engine::SceneObject>> _checkIcon;
};

// Beside a button: starts the guide's mission, once.
class LobbyGuideLobbyTutorial final : public Engine::Component {
protected:
    void Created() override;

private:
    void Enter();
};

// Shows its first step until a bonus for wins was collected, and its second from then on.
class PvpWinBonusTutorialTip final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(PvpWinBonusTutorialTip)

    Engine::Ref<Engine::SceneObject> _step0;
    Engine::Ref<Engine::SceneObject> _step1; // with a child "Text"
};

}
