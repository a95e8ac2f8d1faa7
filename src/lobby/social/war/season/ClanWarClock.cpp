#include "lobby/social/war/season/ClanWarClock.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ClanModels.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarClock, (), (_stepText, _timer, _tierIcon, _joinButton), ())

namespace Social {

using namespace Engine;
using Lobby::MyClanWarInfo;
using Lobby::MyInfo;
using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;
using Step = MyClanWarInfo::ClanWarStep;

namespace {

bool MayApply(const MyClanWarInfo& war) {
    return ClanWarRules::HasEnoughMembers(MyInfo::Instance()->MyClanInfo.get()) &&
           war.HavePermissionToJoinClanWar() &&
           Foundation::DateTimeHelper::IsSet(war.SeasonInfo->NextSeasonPrepareTime);
}

}

const Events::EventHandlers& ClanWarClock::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarClock::Refresh>(Events::EventAttributeType::OnClanWarInfo),
        Events::Handler<&ClanWarClock::Refresh>(Events::EventAttributeType::OnClanInfo), // the player's grade
        Events::Handler<&ClanWarClock::ChangeStep>(Events::EventAttributeType::OnClanWarStepChange),
    };
    return handlers;
}

void ClanWarClock::Created() {
    WithEvents::Created();
    Owner().SetShown(false);
}

void ClanWarClock::ChangeStep() {
    if (const auto step = MyClanWarInfo::Instance().GetCurrentStep();
        std::exchange(_currentStep, step) != step)
        Refresh();
}

void ClanWarClock::Refresh() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    const auto& season = war.SeasonInfo;
    if (season && _currentStep == Step::Combat)
        ShowStep("UI.ClanWar.ClanWarInfo.SeasonInfo.Day3", season->EndTime);
    else if (season && _currentStep == Step::Preparation)
        ShowStep("UI.ClanWar.ClanWarInfo.SeasonInfo.Day2", season->CombatTime);
    else if (season && _currentStep == Step::Apply && MayApply(war))
        ShowStep("UI.ClanWar.ClanWarInfo.SeasonInfo.Day1", season->NextSeasonPrepareTime);
    else
        Owner().SetShown(false);
    Show(_joinButton, _currentStep == Step::Apply && !war.IsApply());
    if (war.ClanInfo)
        _tierIcon->SetSprite(ClanWarRules::MarkOf(war.ClanInfo->CurrentTier));
}

void ClanWarClock::ShowStep(const char* key, DateTime end) {
    Owner().SetShown(true);
    SetLabel(_stepText, Translate(key));
    _timer->ResetTimer();
    _timer->SetData(end);
}

}
