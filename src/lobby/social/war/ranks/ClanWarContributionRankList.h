#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/war/ranks/ClanWarContributionRankElement.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/widgets/TemplateRows.h"

namespace Events {
struct OnClanWarMemberRankParam;
}

namespace Social {

// The first places among the own clan's members, inside a screen of the war page.
class ClanWarContributionRankList final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ClanWarContributionRankList)

    void OnClanWarMainLoadComplete();
    void OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking);
    void Fill(const std::vector<std::shared_ptr<Lobby::ClanWarMemberRankModel>>& members);

    Engine::Ref<ClanWarContributionRankElement> _element;
    int _listCount = 0; // 0: as many as the first ranking has

    UI2::TemplateRows<ClanWarContributionRankElement> _elements;
};

}
