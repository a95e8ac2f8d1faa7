#pragma once

#include "foundation/events/EventComponent.h"
#include "online/service/models/ClanWarModels.h"

namespace Events {
struct OnClanWarPointRankParam;
struct OnClanWarPublicCDPRankParam;
}

namespace Social {

// The clans of the group by their stars, inside a screen of the war page. It asks for them as it starts.
class ClanWarRankListView : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;
    void Rebuild(const std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>>& clans, bool isShowCDP);

    bool _isPrevSeason = false;

private:
    DESCRIBED_FIELDS(ClanWarRankListView)

    void OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking);

    Engine::Ref<Engine::SceneObject> _element;
    Engine::Ref<Engine::SceneObject> _clanInfoButton; // goes onto the own clan's row

    std::vector<Engine::Ref<Engine::SceneObject>> _elementList;
};

// The same by their deck points.
class ClanWarReadyRankListView final : public ClanWarRankListView {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    void OnClanWarPublicCDPRank(const Events::OnClanWarPublicCDPRankParam& ranking);
};

}
