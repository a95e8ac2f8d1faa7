/*
 * Takes one free reward through its looks, from waiting through a countdown to ready, or to
 * collected. OnSetData resets the widgets and has to come first; after it the owner calls
 * OnCompleted or OnGetReward, or neither for a reward further on. The countdown's end and a time
 * already past both lead to BecomeReady.
 */
#include "lobby/quests/daily/FreeRewardElement.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/util/TimeUtility.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/DailyRequests.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::FreeRewardElement, (UI2::RewardElement),
                   (_completed, _waitState, _getState, _getButton, _timer), (Collect))

namespace UI2::Lobby::Quests {

void FreeRewardElement::Created() {
    RewardElement::Created();
    _timer->Ended.Add({this, &FreeRewardElement::BecomeReady});
}

// Static, so that the popup can give the same format to its own timer.
std::string FreeRewardElement::TimerText(Engine::TimeSpan left) {
    return Foundation::FastFormatter::Format_hh_mm_ss(left) + ' ' +
           Translate("UI.Lobby.QuestInfo.LeftCraftQuestTime");
}

// Puts back each widget that the other calls switch, since OnCompleted and OnGetReward do not undo
// one another.
void FreeRewardElement::OnSetData(const ::Common::StaticData::Mission::MissionRewardInfo& rewardInfo) {
    Show(_timer, false);
    Show(_completed, false);
    Show(_waitState, true);
    Show(_getState, false);
    Show(_getButton, false);
    SetTap(nullptr);
    OnSetMissionReward(rewardInfo);
}

void FreeRewardElement::OnCompleted() {
    Show(_waitState, false);
    Show(_completed, true);
}

void FreeRewardElement::OnGetReward(Engine::DateTime endTime) {
    Show(_waitState, false);
    // A reward already due skips the countdown, and its timer stays hidden as OnSetData left it.
    if (endTime <= Engine::Clock::UtcNow())
        return BecomeReady();
    Show(_timer, true);
    _timer->Start(endTime, TimerText);
}

void FreeRewardElement::BecomeReady() {
    Show(_timer, false);
    Show(_getState, true);
    Show(_getButton, true);
    // With no button the request goes out the moment the reward is ready, which can be before
    // OnGetReward returns.
    if (!_getButton)
        Collect();
}

void FreeRewardElement::Collect() {
    ::Lobby::AbstractLobbyHandler::Instance()->Daily().ReceiveDailyFreeReward();
}

}
