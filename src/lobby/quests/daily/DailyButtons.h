#pragma once

#include "engine/base/DateTime.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

// The buttons that open the two gifts of each day, and light up when one is due.
namespace UI2::Lobby::Quests {

class DailyButton : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;

    // Once a second, and when the service has spoken.
    virtual void Refresh() = 0;

    Engine::Ref<Engine::SceneObject> _canReceive;

private:
    DESCRIBED_FIELDS(DailyButton)

    Engine::DateTime _nowTime;
};

// Its label is the wait for the next gift, while there is one.
class FreeRewardButton final : public DailyButton {
    DESCRIBED_FIELDS(FreeRewardButton)

    void Refresh() override;
    void OpenPopup();

    Engine::Ref<Engine::Text> _label;
};

// It is there while the event has days left.
class AttendanceButton final : public DailyButton {
    DESCRIBED_FIELDS(AttendanceButton)

    void Refresh() override;
    void OpenPopup();
};

}
