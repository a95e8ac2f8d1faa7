#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

#include <vector>

namespace UI2 {

// The back key closes what the player opened last; with nothing open it asks whether to quit. Whatever lies
// over the screen adds its close action while it is shown and removes it when it goes. There is one, on the
// game manager's object.
class BackButtonController final : public Engine::Component {
public:
    // The game manager's; none before there is a game manager.
    static Engine::Ref<BackButtonController> Current() { return _current; }

    // Forgets all actions and makes this the current one.
    void Init();

    // One that is there already keeps its place.
    void OnAddBack(Engine::Action<> action);
    void OnRemoveBack(const Engine::Action<>& action);

    static void AskWhetherToQuit();

protected:
    void FrameStep() override;

private:
    static inline Engine::Ref<BackButtonController> _current;
    std::vector<Engine::Action<>> _actions;
};

}
