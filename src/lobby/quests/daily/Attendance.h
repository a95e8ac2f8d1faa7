#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/quests/daily/AttendanceElement.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2::Lobby::Quests {

// The calendar of the attendance event: one reward for each day on which the player comes. It closes by
// itself when there is nothing left to collect.
class Attendance final : public Events::WithEvents<SinglePopup<Attendance, PagePopup>> {
public:
    static constexpr auto AssetPath = "ui2/battle:Attendance";

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(Attendance)

    void ShowState();

    Engine::Ref<AttendanceElement> _rewardElement; // the hidden template
    Engine::Ref<Engine::Text> _myAttendanceDays;

    TemplateRows<AttendanceElement> _rewardElements;
};

}
