/*
 * Fills the season guide: each step gets the length of its phase, and the phase now running is
 * marked. The player's current step is first reduced to one of the phases on show, so that
 * in-between steps still mark a row.
 */
#include "lobby/social/war/guide/ClanWarGuidePopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_RECORD(Social::ClanWarGuidePopup::ClanWarGuideStepElement, (), (DayTextField, Select))
DESCRIBE_COMPONENT(Social::ClanWarGuidePopup, (UI2::PagePopup), (_steps), ())

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;
using Step = MyClanWarInfo::ClanWarStep;

namespace {

// In the order of the popup's steps: index 0 is Apply and index 3 is Counting.
constexpr Step phases[] = {Step::Apply, Step::Preparation, Step::Combat, Step::Counting};

// ApplyComplete counts as Apply and Incomplete as Combat; other steps pass unchanged.
Step ConvertStep(Step step) {
    return step == Step::ApplyComplete ? Step::Apply : step == Step::Incomplete ? Step::Combat : step;
}

std::string GetStepDurationInfo(Step phase) {
    constexpr auto period = "UI.ClanWar.ClanWarInfo.SeasonInfo.Period";
    const auto hours = StaticInfoManager::Instance().GetClanWar()->NextSeason;
    // Each length comes from the interval named for what follows: Apply reads the Prepare hours,
    // Preparation the Combat hours and Combat the End hours. Counting has no length and shows a
    // reward text instead.
    switch (phase) {
    case Step::Apply:
        return Translate(period, hours.PrepareTimeIntervalHours);
    case Step::Preparation:
        return Translate(period, hours.CombatTimeIntervalHours);
    case Step::Combat:
        return Translate(period, hours.EndTimeIntervalHours);
    case Step::Counting:
        return Translate("UI.ClanWar.ClanWarInfo.SeasonInfo.Reward");
    default:
        return "No Data";
    }
}

}

void ClanWarGuidePopup::OnShow() {
    const Step current = ConvertStep(MyClanWarInfo::Instance().GetCurrentStep());
    for (size_t index = 0; index < _steps.size(); ++index) {
        // Keeps the index inside the array: a fifth step would get Step::None and so the text No
        // Data.
        const Step phase = index < std::size(phases) ? phases[index] : Step::None;
        SetLabel(_steps[index].DayTextField, GetStepDurationInfo(phase));
        // A clan id of 0 means no clan, and then no phase is marked although the lengths are still
        // shown.
        Show(_steps[index].Select, phase == current && MyClan::Id() != 0);
    }
}

}
