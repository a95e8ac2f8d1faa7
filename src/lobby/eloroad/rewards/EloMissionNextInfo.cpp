/*
 * Shows the rating of the next rung and whether rewards are waiting, and plays an animation when
 * that rating is new to the player. Refresh works out _nextEloPoint from the best rating;
 * ShowWaitingRewards and CompareWithLastLook read it, so it has to be set before they run. The
 * rating last seen lives in SettingsStore, and OnRestSaveNextElo moves it on. A second key there
 * tells the popup to greet a player who has no rating yet.
 */
#include "lobby/eloroad/rewards/EloMissionNextInfo.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/eloroad/RewardRoad.h"
#include "lobby/eloroad/rewards/EloAchievementPopup.h"
#include "online/requests/families/MissionRequests.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"
#include "ui/loading/LoadingWnd.h"

DESCRIBE_COMPONENT(Lobby::EloMissionNextInfo, (),
                   (_nextElo, _ing, _complet, _receiveButton, _completReceiveButton, _badge),
                   (OnSetNextElo, OnRestSaveNextElo, OpenPopup))

namespace Lobby {

using namespace Engine;
using UI2::Show;

const Events::EventHandlers& EloMissionNextInfo::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&EloMissionNextInfo::Refresh>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&EloMissionNextInfo::Refresh>(EventAttributeType::OnEloAchivementCompletedMission),
        Events::Handler<&EloMissionNextInfo::ShowWaitingRewards>(
            EventAttributeType::OnRewardCompletedMission),
    };
    return handlers;
}

void EloMissionNextInfo::Refresh() {
    const int best = MyInfo::Instance()->BestElo();
    const std::vector<RewardRoad::Rung> rungs = RewardRoad::Rungs();
    // Needs the rungs in ascending order. With rungs at 1, 50 and 100, a best of 50 gives 100, a
    // best of 0 gives 1, whose label stays empty, and a best of 100 gives 0 because none is left.
    const auto next = std::ranges::upper_bound(rungs, best, {}, &RewardRoad::Rung::MinEloPoint);
    _nextEloPoint = next != rungs.end() ? next->MinEloPoint : 0;
    UI2::SetLabel(_nextElo, _nextEloPoint == 1 ? "" : std::to_string(_nextEloPoint));
    Show(_nextElo, _nextEloPoint >= best);
    Show(_complet, _nextEloPoint == 0);
    _badge->AddBadge(UI2::BadgeType::EloAchivementButton);
    ShowWaitingRewards();
    CompareWithLastLook();
    // The key's presence is tested, not its value: once the popup has set it to false, it is not
    // raised again.
    if (best <= 0 && !SettingsStore::Shared().Contains(EloAchievementPopup::Enter1TierShowKey))
        SettingsStore::Shared().Set(EloAchievementPopup::Enter1TierShowKey, true); // for the first look
}

// A look at the road notes the rating that it shows.
void EloMissionNextInfo::CompareWithLastLook() {
    SettingsStore& settings = SettingsStore::Shared();
    // On the first run the current rung counts as seen, so nothing is announced.
    if (!settings.Contains(EloMissionNextElopoint))
        settings.Set(EloMissionNextElopoint, _nextEloPoint);
    const int seen = settings.Get(EloMissionNextElopoint, 0);
    // The order matters: _announcedPoint changes only for a point that is unseen and not 0. With
    // 50 seen and 100 next, the first Refresh announces 100, and the second finds it noted and
    // stops.
    if (seen == _nextEloPoint || _nextEloPoint == 0 ||
        std::exchange(_announcedPoint, _nextEloPoint) == _nextEloPoint)
        return;
    StartRoutine(AnnounceNextElo());
}

Routine EloMissionNextInfo::AnnounceNextElo() {
    // Asked again each frame, so that the animation does not play behind the loading window.
    while (UI2::LoadingWnd::IsInit() && UI2::LoadingWnd::Instance()->IsSeen())
        co_yield NextFrame();
    OnSetNextElo();
}

void EloMissionNextInfo::ShowWaitingRewards() {
    const bool isWaiting = std::ranges::any_of(RewardRoad::Rungs(), [](const RewardRoad::Rung& rung) {
        const int id = rung.MissionRewardId;
        return rung.MinEloPoint <= MyInfo::Instance()->BestElo() && RewardRoad::IsCompleted(id) &&
               !RewardRoad::IsCollected(id) && !MissionRequests::IsPaidUnasked(id);
    });
    Show(_ing, _nextEloPoint != 0 || isWaiting);
    Show(_receiveButton, isWaiting);
    Show(_completReceiveButton, isWaiting);
    _badge->OnActive(isWaiting);
}

void EloMissionNextInfo::OnRestSaveNextElo() {
    // With an empty label there was no number to see, so the stored one stays.
    if (!_nextElo->GetText().empty())
        SettingsStore::Shared().Set(EloMissionNextElopoint, _nextEloPoint);
}

void EloMissionNextInfo::OnSetNextElo() {
    constexpr float swing = 20;
    const float home = _ing->Transform.LocalPosition().x;
    Show(_nextElo, false);
    _nextElo->Owner().Transform.SetLocalScale(2);
    // The part moves 20 aside in 0.5 s and back in 0.3 s. The number then appears at double size
    // and shrinks to normal in 0.7 s.
    Tween::Sequence()
        .Append(Tween::LocalX(_ing, home - swing, 0.5f).SetEase(Ease::InCubic))
        .Append(Tween::LocalX(_ing, home, 0.3f).SetEase(Ease::OutCubic))
        .Call({this, [this] { Show(_nextElo, true); }})
        .Append(Tween::Scale(_nextElo, 1, 0.7f).SetEase(Ease::OutCubic));
}

void EloMissionNextInfo::OpenPopup() {
    EloAchievementPopup::Instance()->OnShow(MyInfo::Instance()->Elo(), 0);
}

}
