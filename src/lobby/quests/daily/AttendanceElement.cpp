/*
 * Shows one day's reward and the marker for its state, and sends the claim when collected. The
 * owner sets the day first and then the state, again after each change.
 */
#include "lobby/quests/daily/AttendanceElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/DailyRequests.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::AttendanceElement, (),
                   (_rewardList, _completed, _waitReceiveState, _canReceiveState, _getButton, _dayText),
                   (Collect))

namespace UI2::Lobby::Quests {

void AttendanceElement::OnSetDay(int day, const ::Common::StaticData::Mission::MissionRewardInfo* reward) {
    _day = day;
    SetLabel(_dayText, Translate("UI.AttendanceEvent.Attence", day));
    // Empties the list first, so that a second call does not leave the former reward beside the
    // new one.
    _rewardList->RecycleAll();
    _rewardList->OnSetData(reward, true, true);
}

void AttendanceElement::SetState(State state) {
    Show(_completed, state == State::Completed);
    Show(_waitReceiveState, state == State::Waiting);
    Show(_canReceiveState, state == State::CanReceive);
    Show(_getButton, state == State::CanReceive);
}

// The request names no day, and the row does not change by itself: it stays collectable until the
// owner calls SetState again.
void AttendanceElement::Collect() {
    ::Lobby::AbstractLobbyHandler::Instance()->Daily().ReceiveAttendanceEvent();
}

}
