#pragma once

#include "engine/base/Signal.h"
#include "lobby/ranking/RankingPopupView.h"

namespace Engine {
class RecyclingList;
class Text;
}

namespace Events {
struct OnListTierLeagueParam;
}

namespace UI2 {
class Countdown;
}

namespace Ranking {

// The best players of the season, and how long that still lasts.
class RankingPopupPersonalView final : public RankingPopupView {
public:
    Engine::Signal<> onRequestClose; // the season has ended for a player in the league

    void OnInit() override;

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(RankingPopupPersonalView)

    void ShowSeason();
    void EndSeason();
    void OnListTierLeague(const Events::OnListTierLeagueParam& reply);

    Engine::Ref<Engine::RecyclingList> _list;
    Engine::Ref<Engine::Text> _limitTimeTextField;
    Engine::Ref<UI2::Countdown> _countdown; // writes that text on the last day
    Engine::Ref<Engine::Text> _descTextField;
    Engine::Ref<Engine::SceneObject> _lock;
    Engine::Ref<Engine::SceneObject> _loading;
};

}
