/*
 * Keeps two lobby buttons up to date with the daily gifts. The shared base calls the virtual
 * Refresh on creation, on each of three gift events and once a second, and each button reads its
 * state anew from DailyGifts. Nothing is stored between calls but the time of the last check.
 */
#include "lobby/quests/daily/DailyButtons.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/quests/daily/Attendance.h"
#include "lobby/quests/daily/DailyGifts.h"
#include "lobby/quests/daily/FreeRewardPopup.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::DailyButton, (), (_canReceive), ())
DESCRIBE_COMPONENT(UI2::Lobby::Quests::FreeRewardButton, (UI2::Lobby::Quests::DailyButton), (_label),
                   (OpenPopup))
DESCRIBE_COMPONENT(UI2::Lobby::Quests::AttendanceButton, (UI2::Lobby::Quests::DailyButton), (), (OpenPopup))

namespace UI2::Lobby::Quests {

// The handlers name the base's Refresh, but as it is virtual each button runs its own. Both listen
// to all three events; a refresh for the other gift merely shows the same state again.
const Events::EventHandlers& DailyButton::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&DailyButton::Refresh>(EventAttributeType::OnUpdateDailyFreeRewardInfo),
        Events::Handler<&DailyButton::Refresh>(EventAttributeType::OnRefreshAttendanceEvent),
        Events::Handler<&DailyButton::Refresh>(EventAttributeType::OnRewardAttendanceEvent),
    };
    return handlers;
}

void DailyButton::Created() {
    WithEvents::Created();
    Refresh();
}

void DailyButton::FrameStep() {
    // A gift can come due by the passing of time alone, with no event to tell of it.
    if (Foundation::DateTimeHelper::EnterNewSecond(_nowTime))
        Refresh();
}

void FreeRewardButton::Refresh() {
    const bool isDue = DailyGifts::IsFreeRewardDue();
    Show(_canReceive, isDue);
    // Without a row NextFreeReward is DateTime::Maximum, and a countdown to that would mean
    // nothing, so the plain label stands in. The wait is shown only for a known gift that is still
    // ahead.
    SetLabel(_label, isDue || DailyGifts::Row() == nullptr
                         ? Translate("UI.FreeReward.Button")
                         : Foundation::FastFormatter::Format_hh_mm_ss(DailyGifts::NextFreeReward() -
                                                                      Engine::Clock::UtcNow()));
}

void FreeRewardButton::OpenPopup() {
    // Asking for the instance is all that is needed here, as the popup fills itself in Created.
    FreeRewardPopup::Instance();
}

void AttendanceButton::Refresh() {
    Owner().SetShown(DailyGifts::HasAttendanceDaysLeft());
    Show(_canReceive, DailyGifts::IsAttendanceDue());
}

void AttendanceButton::OpenPopup() {
    Attendance::Instance();
}

}
