#pragma once

#include "engine/base/DateTime.h"
#include "foundation/events/EventComponent.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/RepeatedQuestion.h"

namespace Events {
struct LobbyErrorParam;
}

namespace Social {

// Watches the season once a second: it asks the service again while that is about to move the season on, and
// else sends OnClanWarStepChange when the step is another. It begins with the first answer that it hears.
class ClanWarSeasonInfoUpdateController final : public Events::EventComponent {
public:
    Lobby::MyClanWarInfo::ClanWarStep ClanWarStep{}; // the last that was announced

    const Events::EventHandlers& GetEventHandlers() const override;
    void RequestClanWarInfo();

protected:
    void Created() override;
    void FrameStep() override;

private:
    void OnClanWarInfo(const Events::LobbyErrorParam& result);

    Engine::DateTime _updateChecker;
    Lobby::RepeatedQuestion _forTheNextStep{10, 60};
    bool _isInitialize = false;
};

}
