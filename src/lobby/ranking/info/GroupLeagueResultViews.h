/*
 * Declares the two pages, each filled by its own Show(), which also makes the page visible. Hiding
 * them is left to the popup that holds them.
 */
#pragma once

#include "lobby/ranking/group/GroupLeagueListElement.h"
#include "ui/widgets/TemplateRows.h"

// The two pages of the GroupLeagueResultPopup.
namespace Ranking {

class GroupLeagueAllInfoPopupElement;

// The group's final order.
class GroupLeagueResultPopupRankResultView final : public Engine::Component {
public:
    void Show(int grade, const Lobby::GroupLeagueHelper::Ranks& players, int64_t myOidAccount);

private:
    DESCRIBED_FIELDS(GroupLeagueResultPopupRankResultView)

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<Engine::Text> _gradeText;
    // The places of the podium, filled apart from the rows of the full list below.
    std::vector<Engine::Ref<GroupLeagueListElement>> _hightRankerelEments;
    Engine::Ref<GroupLeagueListElement> _element;
    UI2::TemplateRows<GroupLeagueListElement> _elements;
};

// Whether the player rises, stays or falls.
class GroupLeagueResultPopupLeagueResultView final : public Engine::Component {
public:
    void Show(int grade, int nextGrade);

private:
    DESCRIBED_FIELDS(GroupLeagueResultPopupLeagueResultView)

    void OnEffect(); // by its animation

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<Engine::Text> _descText;
    // Indexed by the outcome that Show() works out, so it needs three entries in just this order.
    std::vector<Engine::Colour> _descColors; // stays, rises, falls
    // The same row type as in the list of all grades, here filled with the next grade.
    Engine::Ref<GroupLeagueAllInfoPopupElement> _nextRewardInfo;
    Engine::Ref<Engine::SceneObject> _upEffect;
    // Next grade minus old grade, kept from Show() for OnEffect(); above 0 means a rise.
    int _delta = 0;
};

}
