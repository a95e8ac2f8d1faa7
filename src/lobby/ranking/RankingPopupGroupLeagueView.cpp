/*
 * Shows one of five child views according to the state kept by GroupLeagueHelper, and redraws when
 * that state moves on. OnInit connects the end of the running round and the end of the counting to
 * EndRound and EndCounting, which advance the helper and then redraw through OnChangeState. An
 * arriving player list takes the same path. OnShow refreshes the helper's state first and asks for
 * the list to be scrolled to the player's own row.
 */
#include "lobby/ranking/RankingPopupGroupLeagueView.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/ranking/RankingButton.h"
#include "lobby/ranking/group/ClubTutorial.h"
#include "lobby/ranking/group/GroupLeagueInProgress.h"
#include "lobby/ranking/group/GroupLeagueNotices.h"
#include "lobby/ranking/group/GroupLeaguePreparing.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopup.h"
#include "lobby/ranking/info/GroupLeagueInfoPopup.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(Ranking::RankingPopupGroupLeagueView, (Ranking::RankingPopupView),
                   (_lock, _maintenance, _preparing, _inProgress, _counting, _infoButtonBadge),
                   (OpenAllLeagues, OpenInfo))

namespace Ranking {

using namespace Engine;
using Lobby::GroupLeagueHelper;
using State = Lobby::GroupLeagueState;

namespace {

// Null when there is no badge manager, so callers must test the result before using it.
Ref<UI2::Badge> BadgeOfTheButton() {
    const auto manager = UI2::IBadgeManager::Current;
    return manager ? manager->Find(UI2::BadgeType::RankButton) : nullptr;
}

}

const Events::EventHandlers& RankingPopupGroupLeagueView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&RankingPopupGroupLeagueView::OnGetMyGroupLeaguePlayers>(
            Events::EventAttributeType::OnGetMyGroupLeaguePlayers),
    };
    return handlers;
}

void RankingPopupGroupLeagueView::OnInit() {
    _inProgress->OnEndTimer.Add({this, &RankingPopupGroupLeagueView::EndRound});
    _counting->OnEndTimer.Add({this, &RankingPopupGroupLeagueView::EndCounting});
    if (ClubTutorial::IsDue())
        UI2::CreateFromAsset(ClubTutorial::AssetPath, &Owner());
    const auto badge = BadgeOfTheButton();
    // A key that was never stored reads as true, which keeps the badge hidden until false has been
    // stored. The alpha must be exactly 1: a badge in the middle of a fade does not count.
    _infoButtonBadge->SetShown(!SettingsStore::Shared().Get(RankingButton::IsClubInfoShowKey, true) &&
                               badge && badge->CanvasGroup()->Alpha() == 1);
}

void RankingPopupGroupLeagueView::OnShow(bool isShown) {
    RankingPopupView::OnShow(isShown);
    if (!isShown)
        return;
    // Must come before OnChangeState, which reads the state that this call refreshes.
    GroupLeagueHelper::RefreshState();
    OnChangeState(true);
}

void RankingPopupGroupLeagueView::OnChangeState(bool focusesMine) {
    const State state = GroupLeagueHelper::CurrentState();
    // All five views are switched before one is filled, so the view of the previous state cannot
    // stay visible beside the new one.
    UI2::Show(_lock, state == State::Lock);
    UI2::Show(_maintenance, state == State::Maintenance);
    UI2::Show(_preparing, state == State::Preparing);
    UI2::Show(_inProgress, state == State::InProgress);
    UI2::Show(_counting, state == State::Counting);
    switch (state) {
    case State::Lock:
        return _lock->Show();
    case State::Maintenance:
        return _maintenance->Show();
    case State::Preparing:
        return _preparing->Show(GroupLeagueHelper::GetNewPreparingData());
    case State::Counting:
        return _counting->Show(GroupLeagueHelper::GetNewCountingData());
    case State::InProgress:
        _inProgress->Show(GroupLeagueHelper::GetNewInProgressData());
        // Set on opening alone. Redraws after a timer or an event leave out this jump, so they do
        // not pull the list away from where the player has scrolled.
        if (focusesMine)
            _inProgress->FocusAtMine();
    }
}

void RankingPopupGroupLeagueView::EndRound() {
    // The helper has to change state first, or the redraw would show the finished round again.
    GroupLeagueHelper::BeginCounting();
    OnChangeState(false);
}

void RankingPopupGroupLeagueView::EndCounting() {
    GroupLeagueHelper::End();
    OnChangeState(false);
}

void RankingPopupGroupLeagueView::OpenAllLeagues() {
    GroupLeagueAllInfoPopup::Instance()->OnShow(GroupLeagueHelper::GradeOnScreen());
}

void RankingPopupGroupLeagueView::OpenInfo() {
    // The first press with the badge visible stores the key, which keeps the badge hidden at the
    // next OnInit, and also hides the badge of the button that led here. Later presses skip this
    // and just open the popup.
    if (_infoButtonBadge->IsShown()) {
        SettingsStore::Shared().Set(RankingButton::IsClubInfoShowKey, true);
        _infoButtonBadge->SetShown(false);
        if (const auto badge = BadgeOfTheButton())
            badge->OnHide();
    }
    GroupLeagueInfoPopup::Instance()->Show();
}

}
