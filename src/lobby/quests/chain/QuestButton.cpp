/*
 * Turns events from the service into the state of one lobby button. Each of three reports sets a
 * bit in _state, and the button takes taps once all of them are set. The badge and the receive
 * mark are worked out afresh from MyInfo and DailyGifts after each report, on reward and progress
 * events, and once a second after the first bit is set.
 */
#include "lobby/quests/chain/QuestButton.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/quests/chain/QuestElement.h"
#include "lobby/quests/chain/QuestPopup.h"
#include "lobby/quests/daily/DailyGifts.h"
#include "online/player/MyInfo.h"
#include "online/requests/families/DailyRequests.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::QuestButton, (),
                   (_linearQuestElement, _badge, _questMark, _canReceive), (OpenPopup))

namespace UI2::Lobby::Quests {

using ::Lobby::MyInfo;

// Bits are only added here, so a repeated report changes nothing in _state. From None, Quest gives
// 1, FreeReward then gives 3 and Attendance gives 7, which is Ready; the order of arrival does not
// matter.
template <QuestButton::QuestButtonState source>
void QuestButton::OnReport() {
    SetState(_state | source);
    RefreshBadge();
}

const Events::EventHandlers& QuestButton::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&QuestButton::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&QuestButton::OnReport<Quest>>(EventAttributeType::OnRefreshLinearQuest),
        Events::Handler<&QuestButton::OnReport<FreeReward>>(EventAttributeType::OnUpdateDailyFreeRewardInfo),
        Events::Handler<&QuestButton::OnReport<Attendance>>(EventAttributeType::OnRefreshAttendanceEvent),
        Events::Handler<&QuestButton::RefreshBadge>(EventAttributeType::OnRewardAttendanceEvent),
        Events::Handler<&QuestButton::RefreshBadge>(EventAttributeType::OnProgressChanged),
    };
    return handlers;
}

void QuestButton::Created() {
    WithEvents::Created();
    SetState(None);
    _badge->AddBadge(BadgeType::QuestButton);
    Show(_questMark, false);
    _linearQuestElement->OnEndQuest.Add({this, &QuestButton::OnEndQuest});
}

// Gifts come due without any word from the service.
void QuestButton::FrameStep() {
    // While _state is None the clock is not even asked, as there is no report to judge by yet.
    if (_state != None && Foundation::DateTimeHelper::EnterNewSecond(_nowTime))
        RefreshBadge();
}

void QuestButton::OpenPopup() {
    QuestPopup::Instance()->OnShow();
}

void QuestButton::OnInitPlayerInfo() {
    // When no attendance report is to be expected, its bit is set in advance; otherwise the button
    // would wait for it forever. From 4, the other two reports still lead to 7. Bits gathered
    // before this event are dropped.
    const bool willHearOfAttendance =
        ::Lobby::DailyRequests::IsAttendanceEventOn() && MyInfo::Instance()->Elo() != 0;
    SetState(willHearOfAttendance ? None : Attendance);
}

void QuestButton::OnEndQuest() {
    Show(_questMark, true);
}

void QuestButton::SetState(int state) {
    _state = state;
    Get<Engine::Button>()->SetInteractable(state == Ready);
}

void QuestButton::RefreshBadge() {
    const auto quest = MyInfo::Instance()->LinearQuest;
    const bool isAnythingDue = (quest != nullptr && CanComplete(*quest)) || DailyGifts::IsFreeRewardDue() ||
                               DailyGifts::IsAttendanceDue();
    Show(_canReceive, isAnythingDue);
    // The badge is told only when its state differs, since this runs every second.
    if (_badge->IsShow != isAnythingDue)
        _badge->OnActive(isAnythingDue);
}

}
