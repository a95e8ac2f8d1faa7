#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace Events {
struct OnActiveTutorialParam;
struct OnChangeEloParam;
struct OnCompleteTutorialParam;
struct OnGetMyGroupLeaguePlayersParam;
}

namespace UI2 {
class Badge;
}

namespace Ranking {

// Opens the rankings. It shows whether the player has risen or fallen in their group, and what the last
// battle has brought them there.
class RankingButton final : public Events::EventComponent {
public:
    // In the settings: the player has read how the group league works. Until then a red dot leads there.
    static constexpr const char* IsClubInfoShowKey = "IsClubInfoShow";

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(RankingButton)

    void Open();
    void OnInitPlayerInfo();
    Engine::Routine SetBadgeSoon();
    void SetBadge();
    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
    void OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson);
    void OnGetMyGroupLeaguePlayers(const Events::OnGetMyGroupLeaguePlayersParam& group);
    void OnChangeElo(const Events::OnChangeEloParam& change);
    void OnHideShowAddPointAni();

    Engine::Ref<UI2::Badge> _badge;
    int _BadgeShowTier = 0;
    Engine::Ref<Engine::SceneObject> _rankDropped;
    Engine::Ref<Engine::SceneObject> _rankRose;
    Engine::Ref<Engine::Text> _groupLeagueRankGetPoint; // its animation runs while it is shown
    Engine::Ref<Engine::SceneObject> _hand;
};

}
