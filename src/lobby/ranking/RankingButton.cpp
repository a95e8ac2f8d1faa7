/*
 * Opens the ranking popup and reflects the player's league news on the button itself. Events drive
 * it: player info leads to the badge, the tutorial to a pointing hand, the group's players to the
 * rise and fall marks, and a change of Elo to a short display of points. The badge lives only
 * until the league's explanation has been read.
 */
#include "lobby/ranking/RankingButton.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/ranking/group/ClubTutorial.h"
#include "lobby/ranking/group/LeagueTexts.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(Ranking::RankingButton, (),
                   (_badge, _BadgeShowTier, _rankDropped, _rankRose, _groupLeagueRankGetPoint), (Open))

namespace Ranking {

using namespace Engine;
using Events::EventAttributeType;
using Lobby::MyInfo;

namespace {

constexpr float secondsOfAGain = 2.4f; // as long as its animation

// From this tier on, the group league comes first.
bool IsGroupLeagueFirst() {
    // Tier 9 opens the group league tab and tier 8 the personal one. The same test decides whether
    // won league points are displayed.
    return MyInfo::Instance()->BestTier() >= 9;
}

}

const Events::EventHandlers& RankingButton::GetEventHandlers() const {
    using Events::Handler;
    static const Events::EventHandlers handlers = {
        Handler<&RankingButton::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&RankingButton::OnActiveTutorial>(EventAttributeType::OnActiveTutorial),
        Handler<&RankingButton::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
        Handler<&RankingButton::OnGetMyGroupLeaguePlayers>(EventAttributeType::OnGetMyGroupLeaguePlayers),
        Handler<&RankingButton::OnChangeElo>(EventAttributeType::OnChangeElo),
    };
    return handlers;
}

void RankingButton::Created() {
    WithEvents::Created();
    _badge->AddBadge(UI2::BadgeType::RankButton);
}

void RankingButton::Open() {
    RankingPopup::Instance()->Show(IsGroupLeagueFirst() ? RankingPopup::GroupLeagueTab
                                                        : RankingPopup::PersonalTab);
}

void RankingButton::OnInitPlayerInfo() {
    StartRoutine(SetBadgeSoon());
}

Routine RankingButton::SetBadgeSoon() {
    // The badge is judged on the tier and settings as they stand half a second after the player
    // info arrived.
    co_yield Seconds(0.5f);
    SetBadge();
}

void RankingButton::SetBadge() {
    // SetBadge can run again after it has destroyed the badge, for example when the tutorial
    // completes.
    if (!_badge)
        return;
    if (MyInfo::Instance()->BestTier() < _BadgeShowTier)
        return _badge->OnHide();
    SettingsStore& settings = SettingsStore::Shared();
    // A missing key counts as not read, so a new player of sufficient tier sees the badge.
    if (!settings.Get(IsClubInfoShowKey, false)) {
        settings.Set(IsClubInfoShowKey, false);
        return _badge->OnShow();
    }
    // Once the explanation is read, the type added in Created is taken back before the badge's
    // object is destroyed.
    _badge->RemoveBadge(UI2::BadgeType::RankButton);
    SceneObject::Destroy(&_badge->Owner());
}

void RankingButton::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    if (!ClubTutorial::IsItsMission(lesson.MissionInfo))
        return;
    // A player already above the first group league tier needs no lesson, so the mission is
    // completed at once and no hand appears.
    if (Lobby::GroupLeagueHelper::CurrentMyTier() > 1)
        return Lobby::AbstractLobbyHandler::Instance()->Missions().CompleteMission({lesson.MissionInfo->Id});
    // A repeated event must not create a second hand.
    if (!_hand) {
        _hand = UI2::CreateFromAsset("ui2/common:Hand", &Owner());
        _hand->Transform.SetAnchoredPosition({50, -20});
    }
}

void RankingButton::OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson) {
    if (!ClubTutorial::IsItsMission(lesson.MissionInfo))
        return;
    SceneObject::Destroy(_hand);
    SetBadge();
}

void RankingButton::OnGetMyGroupLeaguePlayers(const Events::OnGetMyGroupLeaguePlayersParam& group) {
    const auto mine = group.RankChanges.find(group.MyOidAccount);
    // No valid account id, or no entry for it, counts as no change and hides both marks. A change
    // of 3 shows the rise, one of -2 the drop.
    const int gained = group.MyOidAccount > 0 && mine != group.RankChanges.end() ? mine->second : 0;
    _rankDropped->SetShown(gained < 0);
    _rankRose->SetShown(gained > 0);
}

void RankingButton::OnChangeElo(const Events::OnChangeEloParam& change) {
    // A reference, so that the exchange below empties the player's stored points and they are
    // displayed only once.
    int64_t& gained = MyInfo::Instance()->DeltaGroupLeaguePoint;
    // A previous Elo of -1 is tested apart because it would otherwise pass as a rise. When this
    // returns early the stored points stay for a later change: going from 1200 to 1230 with 15
    // stored displays 15 and leaves 0.
    if (change.PrevElo == -1 || change.PrevElo >= change.CurrentElo || !IsGroupLeagueFirst() || gained < 1)
        return;
    _groupLeagueRankGetPoint->SetText("+" + LeagueTexts::Points(std::exchange(gained, 0)));
    UI2::Show(_groupLeagueRankGetPoint, true);
    Tween::Sequence().Wait(secondsOfAGain).Call({this, &RankingButton::OnHideShowAddPointAni});
}

void RankingButton::OnHideShowAddPointAni() {
    UI2::Show(_groupLeagueRankGetPoint, false);
}

}
