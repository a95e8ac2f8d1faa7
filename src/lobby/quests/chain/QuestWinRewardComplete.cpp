/*
 * Runs the wait for a repeating reward. OnSetData works out when it is due and either starts the
 * countdown or finishes at once; each tick updates the price in jewels, and the end hides the
 * widget and signals OnCompletWait.
 */
#include "lobby/quests/chain/QuestWinRewardComplete.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::QuestWinRewardComplete, (), (_timer, _costField), ())

namespace UI2::Lobby::Quests {

void QuestWinRewardComplete::Created() {
    _timer->Ticked.Add({this, &QuestWinRewardComplete::ShowCost});
    _timer->Ended.Add({this, &QuestWinRewardComplete::Complete});
}

void QuestWinRewardComplete::OnSetData(Engine::DateTime lastReceive, int intervalSeconds) {
    Owner().SetShown(true);
    const Engine::DateTime due = lastReceive + Engine::TimeSpan::FromSeconds(intervalSeconds);
    if (due <= Engine::Clock::UtcNow())
        Complete();
    else
        _timer->Start(due);
}

void QuestWinRewardComplete::ShowCost(Engine::TimeSpan left) {
    const auto& tables = ::Common::StaticInfo::StaticInfoManager::Instance();
    const int secondsForAJewel = tables.GameLogicInfo()->Numerics->PeriodicMissionJewelCostForUnit;
    // Rounds up, so a started unit costs a whole jewel: at 60 seconds each, 60 left cost 1 and 61
    // cost 2. The check above zero also guards the division.
    if (const int seconds = int(left.TotalSeconds()); seconds >= 1 && secondsForAJewel > 0)
        SetLabel(_costField, (seconds - 1) / secondsForAJewel + 1);
}

void QuestWinRewardComplete::Complete() {
    // OnSetData can come here while an earlier countdown still runs, hence the stop. The signal
    // goes last, so a listener that calls OnSetData again is not hidden afterwards.
    _timer->Stop();
    Owner().SetShown(false);
    OnCompletWait();
}

}
