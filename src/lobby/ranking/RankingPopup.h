/*
 * Declares a popup that shows one of its views at a time, with a row of tabs to choose it.
 */
#pragma once

#include "ui/popups/SinglePopup.h"

namespace UI2 {
class TabRow;
}

namespace Ranking {

class RankingPopupView;

// The three rankings: the player's group, the best players, the best clans.
//
//     RankingPopup::Instance()->Show(RankingPopup::PersonalTab);
class RankingPopup final : public UI2::SinglePopup<RankingPopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:RankingPopup";
    // Matched against positions in _contents, so both must keep the same order.
    enum TabIndex { GroupLeagueTab, PersonalTab, ClanTab };

    void Show(int selectIndex);

protected:
    Manners GetManners() const override;
    void Created() override;

private:
    DESCRIBED_FIELDS(RankingPopup)

    void ShowView(int index);

    Engine::Ref<UI2::TabRow> _tabs;
    std::vector<Engine::Ref<RankingPopupView>> _contents;
    // Stays -1 until a view is first shown.
    int _selectIndex = -1;
};

}
