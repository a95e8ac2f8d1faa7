/*
 * Shows the day's row of free rewards and, once all are collected, a countdown to the next day.
 * Each update from the service rebuilds the row from DailyGifts and the tables. When the countdown
 * ends, the popup asks the service for a reward, and the update that follows brings the new row.
 */
#include "lobby/quests/daily/FreeRewardPopup.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/quests/daily/DailyGifts.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/DailyRequests.h"
#include "staticdata/records/lobby/DailyFreeRewardSystemInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::FreeRewardPopup, (UI2::PagePopup), (_freeRewardElement, _timer), ())

namespace UI2::Lobby::Quests {

const Events::EventHandlers& FreeRewardPopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&FreeRewardPopup::ShowRow>(Events::EventAttributeType::OnUpdateDailyFreeRewardInfo),
    };
    return handlers;
}

void FreeRewardPopup::Created() {
    WithEvents::Created();
    // Hooked up before ShowRow, which may start this timer.
    _timer->Ended.Add({this, &FreeRewardPopup::BeginNextDay});
    ShowRow();
}

// All of it, each time: a new day brings other rewards, and none of them is collected.
void FreeRewardPopup::ShowRow() {
    const auto& tables = ::Common::StaticInfo::StaticInfoManager::Instance();
    const auto row = DailyGifts::Row();
    // A length of 0 without a row keeps the loop from running, and so from reading the null row.
    const int length =
        row != nullptr ? tables.GetDailyFreeRewardSystemInfo()->SystemData.MaxCompleteCount : 0;
    _elementList.Clear();
    for (int step = 0; step < length; ++step) {
        const auto reward = tables.GetNextDailyFreeRewardInfo(row->BeginId, step);
        // A step the tables do not know gets no element, but the later ones keep their own step
        // numbers.
        if (reward == nullptr)
            continue;
        const auto element = _elementList.Add(_freeRewardElement);
        element->Owner().SetName("Gift" + std::to_string(step + 1));
        element->OnSetData(*reward);
        // With 2 of 5 collected, steps 0 and 1 are completed, step 2 counts down or is ready, and
        // steps 3 and 4 stay waiting as OnSetData left them. With all 5 collected no step is next,
        // and the popup's timer takes over.
        if (step < row->CompleteCount)
            element->OnCompleted();
        else if (step == row->CompleteCount)
            element->OnGetReward(DailyGifts::NextFreeReward());
    }
    OnShowNextReward(DailyGifts::IsRowUsedUp());
}

void FreeRewardPopup::OnShowNextReward(bool isShow) {
    Show(_timer, isShow);
    if (isShow) // for the service it may still be yesterday
        _timer->Start(
            std::max(DailyGifts::NextFreeReward(),
                     Engine::Clock::UtcNow() + Engine::TimeSpan::FromSeconds(_forTheNextDay.SecondsLeft())),
            FreeRewardElement::TimerText);
}

void FreeRewardPopup::BeginNextDay() {
    Show(_timer, false);
    // The timer's end alone does not send the request; _forTheNextDay must also call it due. If it
    // does not, the timer stays hidden until ShowRow runs again.
    if (_forTheNextDay.IsDue(true))
        ::Lobby::AbstractLobbyHandler::Instance()->Daily().ReceiveDailyFreeReward();
}

}
