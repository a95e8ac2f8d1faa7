#pragma once

#include "lobby/social/clan/ClanInfoViewContent.h"
#include "lobby/social/war/ranks/ClanWarContributionRankElement.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/widgets/TemplateRows.h"

namespace Events {
struct OnClanWarMemberRankParam;
}

namespace Social {

class ClanWarContributionRankPopupTotalInfo;

// The war tab of the own clan's information: what each member has done in this season. It is filled once.
class ClanWarContributionRankView final : public ClanInfoViewContent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;
    void Show(int oidClan) override;

private:
    DESCRIBED_FIELDS(ClanWarContributionRankView)

    void OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking);
    void SumUp(const std::vector<std::shared_ptr<Lobby::ClanWarMemberRankModel>>& members);

    Engine::Ref<ClanWarContributionRankPopupTotalInfo> _topInfo;
    Engine::Ref<ClanWarContributionRankPopupElement> _element;
    Engine::Ref<Engine::SceneObject> _noData;

    UI2::TemplateRows<ClanWarContributionRankPopupElement> _rows;
    bool _isInit = false;
};

}
