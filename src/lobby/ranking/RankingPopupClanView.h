/*
 * Declares a ranking tab that overrides both hooks of its base and takes the clan trophy reply in
 * an event handler; the list and reply types need no more than forward declarations here.
 */
#pragma once

#include "lobby/ranking/RankingPopupView.h"

namespace Engine {
class RecyclingList;
}

namespace Events {
struct OnClanTrophyRankListParam;
}

namespace Ranking {

// The clans with the most trophies.
class RankingPopupClanView final : public RankingPopupView {
public:
    void OnInit() override;
    void OnShow(bool isShown) override;

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(RankingPopupClanView)

    void OnClanTrophyRankList(const Events::OnClanTrophyRankListParam& reply);

    Engine::Ref<Engine::RecyclingList> _list;
    Engine::Ref<Engine::SceneObject> _loading;
};

}
