/*
 * Fills a recycling list with the reward road's rungs and scrolls it to the rung that matters. The
 * first OnShow only sets the rows and leaves the jump to OnSelected; later shows and the
 * OnRewardCompletedMission event scroll there at moveSpeed.
 */
#include "lobby/eloroad/rewards/EloAchievementMissionInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/RecyclingList.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/eloroad/road/EloAchievementMissionInfoPopupElement.h"
#include "online/player/MyInfo.h"

DESCRIBE_COMPONENT(Lobby::EloAchievementMissionInfo, (), (_scroll, _eloAchivementFocusOffset), ())

namespace Lobby {

namespace {

constexpr float moveSpeed = 2000;

// One past the last when all are behind the player.
int RungThatMatters() {
    if (const auto next = RewardRoad::NextRung())
        return *next;
    return int(std::ranges::count_if(RewardRoad::Rungs(), [](const RewardRoad::Rung& rung) {
        return rung.MinEloPoint < MyInfo::Instance()->BestElo();
    }));
}

}

const Events::EventHandlers& EloAchievementMissionInfo::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&EloAchievementMissionInfo::OnRewardCompletedMission>(
            Events::EventAttributeType::OnRewardCompletedMission),
    };
    return handlers;
}

void EloAchievementMissionInfo::OnShow(int) {
    if (std::exchange(isInitialize, true))
        return OnSetScrollFocus(false);
    _scroll->SetReversed(true);
    _scroll->SetRows<EloAchievementMissionInfoPopupElement>(RewardRoad::Rungs());
}

void EloAchievementMissionInfo::OnSetScrollFocus(bool firstShow) {
    // The list is reversed, so rung r sits at Count - 1 - r. With 30 rungs, rung 10 and 4 rows
    // above it this gives 15; near the top the result would be negative and becomes 0.
    const int row = std::max(0, _scroll->Count() - 1 - RungThatMatters() - _eloAchivementFocusOffset);
    if (firstShow)
        _scroll->FillFrom(row);
    else
        _scroll->ScrollTo(row, moveSpeed);
}

}
