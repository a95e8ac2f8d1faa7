/*
 * Lays out one row for each reward of the attendance event and marks it as collected, collectable
 * or waiting. Created builds the rows once from the tables; ShowState then sets them from the
 * player's count, at first and after each attendance event. Collecting is left to the rows, whose
 * result comes back as such an event.
 */
#include "lobby/quests/daily/Attendance.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/quests/daily/DailyGifts.h"
#include "online/player/MyInfo.h"
#include "online/service/models/MissionModels.h"
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::Attendance, (UI2::PagePopup), (_rewardElement, _myAttendanceDays), ())

namespace UI2::Lobby::Quests {

const Events::EventHandlers& Attendance::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&Attendance::ShowState>(EventAttributeType::OnRefreshAttendanceEvent),
        Events::Handler<&Attendance::ShowState>(EventAttributeType::OnRewardAttendanceEvent),
    };
    return handlers;
}

void Attendance::Created() {
    WithEvents::Created();
    // With nothing to collect it closes before any row is built, and without the end message. Past
    // this check AttendanceModel is known to be there, which ShowState relies on.
    if (!DailyGifts::HasAttendanceDaysLeft())
        return Engine::SceneObject::Destroy(&Owner());
    const auto& tables = ::Common::StaticInfo::StaticInfoManager::Instance();
    // Days count from 1 to match the number collected: a row is collected when its day is not
    // above that number.
    for (int day = 1; const auto& gift : tables.GetTotalAttendanceEventInfo()->RewardInfos) {
        const auto element = _rewardElements.Add(_rewardElement);
        element->Owner().SetName("Day" + std::to_string(day));
        element->OnSetDay(day++, tables.AttendanceRewardInfos()[gift.RewardId].get());
    }
    ShowState();
}

void Attendance::ShowState() {
    using enum AttendanceElement::State;
    const int collected = ::Lobby::MyInfo::Instance()->AttendanceModel->ReceiveRewardDays;
    // Reached when an event reports the last day as collected. The message is shown before the
    // popup goes.
    if (collected >= int(_rewardElements.size())) {
        SystemMessage::Show(
            Translate("UI.AttendanceEvent.EndMessage", Translate("UI.AttendanceEvent.Title")));
        return Engine::SceneObject::Destroy(&Owner());
    }
    SetLabel(_myAttendanceDays, Translate("UI.AttendanceEvent.TotalAttendance.Count", collected));
    // Zero matches no row, so when nothing is due every uncollected day waits.
    const int dueDay = DailyGifts::IsAttendanceDue() ? collected + 1 : 0;
    // With 3 days collected and a reward due, days 1 to 3 are Completed, day 4 is CanReceive and
    // the rest are Waiting.
    for (const auto& element : _rewardElements)
        element->SetState(element->Day() <= collected ? Completed
                          : element->Day() == dueDay  ? CanReceive
                                                      : Waiting);
}

}
