/*
 * Chooses between the apply button, the grey button and a notice, and keeps the choice in step
 * with news of the clan and the season. Begin sets everything from MyClanWarInfo, on creation and
 * whenever the apply time starts or ends. Clan news refreshes just the buttons. The timer's end,
 * or a Begin that finds no way to apply, goes to OnEndTimer.
 */
#include "lobby/social/war/season/ClanWarApply.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/season/ClanWarApplyNeedCondition.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/ClanModels.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarApply, (),
                   (_applyButton, _applyGrayButton, _timer, _needCondition, _notice),
                   (OnApplyGrayButtonClick))

namespace Social {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Lobby::MyClanWarInfo;
using Lobby::MyInfo;
using UI2::Show;
using UI2::Translate;

namespace {

DateTime NextChanceToApply() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    // A clan in the current season, or one outside the apply time, waits for this season to end.
    if (war.IsJoinCurrentSeason() || !war.IsInApplyTime())
        return war.SeasonEndTime();
    const auto hours = StaticInfoManager::Instance().GetClanWar()->NextSeason;
    // Otherwise the coming season has to pass as well, so its three phases are added to its start.
    // With phases of 24, 48 and 24 hours the answer is 96 hours after NextSeasonPrepareTime.
    // SeasonInfo must be set here.
    return war.SeasonInfo->NextSeasonPrepareTime +
           TimeSpan::FromHours(hours.PrepareTimeIntervalHours + hours.CombatTimeIntervalHours +
                               hours.EndTimeIntervalHours);
}

}

const Events::EventHandlers& ClanWarApply::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarApply::OnClanInfo>(Events::EventAttributeType::OnClanInfo),
        Events::Handler<&ClanWarApply::OnClanWarInfo>(Events::EventAttributeType::OnClanWarInfo),
    };
    return handlers;
}

void ClanWarApply::Created() {
    WithEvents::Created();
    // Both callbacks are attached before Begin sets the timer, so an end raised from then on is
    // heard.
    _timer->OnEndTimer.Add({this, &ClanWarApply::OnEndTimer});
    _notice->OpenMessage.Add({this, &ClanWarApply::OpenTipMessage});
    Begin();
}

void ClanWarApply::Begin() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    _isInApplyTime = war.IsInApplyTime();
    Show(_timer, true);
    _timer->ResetTimer();
    // Without season info the timer is given the Unix epoch, a moment long past.
    _timer->SetData(war.SeasonInfo ? war.SeasonInfo->NextSeasonPrepareTime : DateTime::UnixEpoch);
    Show(_needCondition, false);
    Show(_notice, false);
    // OnSetApplyButton stands first so that it runs in each case and sets the buttons; OnEndTimer
    // then overrides them only for a clan that can neither apply nor is in the season.
    if (!OnSetApplyButton(MyInfo::Instance()->MyClanInfo.get()) && !war.IsJoinCurrentSeason())
        OnEndTimer();
}

bool ClanWarApply::OnSetApplyButton(const Lobby::ClanInfoModel* clan) {
    // A clan that has already applied gets the grey button, just like one with too few members.
    const bool canApply = ClanWarRules::HasEnoughMembers(clan) && !MyClanWarInfo::Instance().IsApply();
    Show(_applyButton, canApply);
    Show(_applyGrayButton, !canApply);
    return canApply;
}

void ClanWarApply::OnClanInfo(const Events::OnClanInfoParam& told) {
    // The news can be about another clan, so the id is compared, after each pointer on the way to
    // it has been checked.
    if (told.ClanInfo && told.ClanInfo->Info && told.ClanInfo->Info->OidClan == MyClan::Id())
        OnSetApplyButton(told.ClanInfo.get());
}

// For a clan that is in no war, a season's end is no new step: this screen stays, and opens again.
void ClanWarApply::OnClanWarInfo() {
    // The field holds the state at the last Begin. News that does not change it is ignored, so an
    // open condition panel or notice is not closed by it.
    if (_isInApplyTime != MyClanWarInfo::Instance().IsInApplyTime())
        Begin();
}

void ClanWarApply::OnEndTimer() {
    Show(_timer, false);
    Show(_applyButton, false);
    Show(_applyGrayButton, true);
    // Only a clan with enough members gets the notice, because for it time is the obstacle; the
    // others find their condition behind the grey button.
    Show(_notice, ClanWarRules::HasEnoughMembers(MyInfo::Instance()->MyClanInfo.get()));
}

void ClanWarApply::OpenTipMessage(bool isOpen) {
    // The message is built each time the tip opens, so the remaining time is current.
    if (isOpen)
        _notice->OnSetMessage(fmt::format("{}\n{} {}", Translate("UI.ClanWar.Day1.SeasonCondition.Tooltip"),
                                          Translate("UI.ClanWar.Day1.SeasonCondition.Tooltip.Period"),
                                          UI2::UIStaticInfo::GetSimpleRemainTime(NextChanceToApply())));
}

void ClanWarApply::OnApplyGrayButtonClick() {
    Show(_needCondition, true);
    _needCondition->OnSetData();
}

}
