#include "lobby/social/war/season/ClanWarSeasonInfoUpdateController.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/util/TimeUtility.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/ClanWarModels.h"

DESCRIBE_COMPONENT(Social::ClanWarSeasonInfoUpdateController, (), (), ())

namespace Social {

using namespace Engine;
using Events::EventAttributeType;
using Lobby::MyClanWarInfo;

namespace {

bool IsServiceAwaited(const MyClanWarInfo& war, DateTime now) {
    const Lobby::ClanWarSeasonModel& season = *war.SeasonInfo;
    const bool lacksGroups = season.PrepareTime <= now && now < season.CombatTime && !war.IsInPrepareTime();
    return lacksGroups || (war.IsInApplyTime() ? season.NextSeasonPrepareTime : war.SeasonEndTime()) <= now;
}

}

const Events::EventHandlers& ClanWarSeasonInfoUpdateController::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarSeasonInfoUpdateController::OnClanWarInfo>(
            Events::EventAttributeType::OnClanWarInfo),
    };
    return handlers;
}

void ClanWarSeasonInfoUpdateController::Created() {
    WithEvents::Created();
    _updateChecker = Clock::UtcNow();
}

void ClanWarSeasonInfoUpdateController::OnClanWarInfo(const Events::LobbyErrorParam& result) {
    _isInitialize = _isInitialize || result.ErrorCode == Lobby::LobbyErrors::Success;
    _forTheNextStep.IsDue(false); // full pace again: only a service that fails is asked more seldom
}

void ClanWarSeasonInfoUpdateController::FrameStep() {
    if (!_isInitialize || !Foundation::DateTimeHelper::EnterNewSecond(_updateChecker))
        return;
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    if (!war.SeasonInfo)
        return;
    if (_forTheNextStep.IsDue(IsServiceAwaited(war, Clock::UtcNow())))
        RequestClanWarInfo();
    else if (const auto step = war.GetCurrentStep(); std::exchange(ClanWarStep, step) != step)
        Events::Send(EventAttributeType::OnClanWarStepChange);
}

void ClanWarSeasonInfoUpdateController::RequestClanWarInfo() {
    ClanHandler::Instance()->War().RequestClanWarInfo();
}

}
