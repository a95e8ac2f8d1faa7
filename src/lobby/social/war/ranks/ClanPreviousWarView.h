/*
 * Declares the tab that shows the war of the season before. Its two event handlers run in
 * sequence: the clans' ranking unlocks the view and triggers the request for the members' ranking,
 * which fills the rows and the totals. The member list stays hidden until ShowMembers opens it.
 */
#pragma once

#include "lobby/social/clan/ClanInfoViewContent.h"
#include "lobby/social/war/ranks/ClanWarContributionRankElement.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnClanWarMemberRankParam;
struct OnClanWarPointRankParam;
}

namespace Social {

class ClanWarBattleRankList;
class ClanWarContributionRankPopupTotalInfo;

// The last tab of the own clan's information: the group of the season before and, on demand, the members'
// battles.
class ClanPreviousWarView final : public ClanInfoViewContent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;
    void Show(int oidClan) override;

private:
    DESCRIBED_FIELDS(ClanPreviousWarView)

    void OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking);
    // Leaves existing rows alone, whoever asked for the ranking.
    void OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking);
    void SumUp(const std::vector<std::shared_ptr<Lobby::ClanWarMemberRankModel>>& members);
    // Swaps the member list with the summary and the open button, so the two states exclude each
    // other.
    void ShowMembers(bool isShown);

    Engine::Ref<Engine::SceneObject> _noData;
    Engine::Ref<Engine::SceneObject> _gradeInfo;
    Engine::Ref<Engine::Picture> _gradeMark;
    Engine::Ref<Engine::Text> _gradeText;
    Engine::Ref<ClanWarBattleRankList> _battleList;
    Engine::Ref<Engine::SceneObject> _myClanInfo;
    Engine::Ref<Engine::Picture> _clanMark;
    Engine::Ref<Engine::Text> _clanNameField;
    Engine::Ref<ClanWarContributionRankPopupTotalInfo> _topSummaryInfo;
    Engine::Ref<ClanWarContributionRankPopupTotalInfo> _topInfo;
    Engine::Ref<Engine::SceneObject> _listOpenButton;
    Engine::Ref<Engine::SceneObject> _contributionList; // with its title and the button that closes it
    // The template that _rows copies for each member.
    Engine::Ref<ClanWarContributionRankPopupElement> _element;

    UI2::TemplateRows<ClanWarContributionRankPopupElement> _rows;
    // Set when a clans' ranking is accepted, which may be before the members' ranking has arrived.
    bool _isInit = false;
};

}
