#pragma once

#include "online/requests/GroupLeagueHelper.h"
#include "ui/popups/SinglePopup.h"

namespace Ranking {

class GroupLeagueResultPopupLeagueResultView;
class GroupLeagueResultPopupRankResultView;

// The end of a round, in two pages: the group's final order, then the grade in which the player goes on.
class GroupLeagueResultPopup final : public UI2::SinglePopup<GroupLeagueResultPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:GroupLeagueResultPopup";

    void OnShow(int grade, const Lobby::GroupLeagueHelper::Ranks& players, int64_t myOidAccount,
                int nextGrade);
    void Back() override; // turns the page

private:
    DESCRIBED_FIELDS(GroupLeagueResultPopup)

    void ShowLeagueResult();
    void Finish();

    Engine::Ref<GroupLeagueResultPopupRankResultView> _rankResultView;
    Engine::Ref<GroupLeagueResultPopupLeagueResultView> _leagueResultView;
    int _grade = 0;
    int _nextGrade = 0;
};

}
