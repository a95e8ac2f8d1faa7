#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace Social {

// Counts down to the end of a step, and then says that the next is being fetched.
class ClanWarTimer final : public Engine::Component {
public:
    Engine::Signal<> OnEndTimer; // once, in a frame step

    // `message` has one place for the time, or is empty. A timer that has ended stays so until ResetTimer.
    void SetData(Engine::DateTime endTime, std::string message = {});
    void ResetTimer();
    void OnSetEndMessage(std::string text);
    void OnSetDefaultEndMessage();

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(ClanWarTimer)

    void ShowRemainingTime();

    Engine::Ref<Engine::Text> _timerText;
    Engine::Ref<Engine::SceneObject> _refreshIcon;
    Engine::Ref<Engine::SceneObject> _timeIcon;

    Engine::DateTime _endTime;
    Engine::DateTime _checkTime;
    std::string _message;
    bool _isCompleteTimer = false;
};

}
