#pragma once

#include "engine/base/Action.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace App {

// Saves the battery: when the screen has not been touched for a while, the app hardly draws until it is.
// Never during a replay, which is watched without touching. The newest one replaces the one before.
class PauseWhenNoInput final : public Engine::Component {
public:
    static Engine::Ref<PauseWhenNoInput> Instance() { return _instance; }

    // Ends the saving and the waiting; with `restartCheck` the idle time counts anew.
    void Resume(bool restartCheck);

    // Shows and hides the panel, which sets it.
    Engine::Action<bool> popupActive;

protected:
    void Created() override;
    void FrameStep() override;
    void Paused(bool paused) override { Resume(!paused); }
    void Destroyed() override;

private:
    void Wake() { Resume(true); }
    void StartCheck();
    Engine::Routine Check(int idleSeconds);
    void ShowPanel(bool shown);

    static inline Engine::Ref<PauseWhenNoInput> _instance;

    bool _isPause = false;
    Engine::RoutineHandle _checker; // stays when it has ended, so that no other starts before Resume
};

}
