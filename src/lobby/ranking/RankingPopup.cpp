/*
 * Passes a chosen tab on to the views, so that one is shown and the others hidden. Show chooses
 * the tab, and the tab row's signal, connected in Created, leads to ShowView.
 */
#include "lobby/ranking/RankingPopup.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/ranking/RankingPopupView.h"
#include "ui/widgets/TabRow.h"

DESCRIBE_COMPONENT(Ranking::RankingPopup, (UI2::ClosablePopup), (_tabs, _contents), ())

namespace Ranking {

RankingPopup::Manners RankingPopup::GetManners() const {
    return {.CoveredScene = UI2::Lobby::SceneName::Undefined};
}

void RankingPopup::Created() {
    SinglePopup::Created();
    _tabs->Chosen.Add({this, &RankingPopup::ShowView});
}

void RankingPopup::Show(int selectIndex) {
    // Still negative before the first choice, so the views are initialised once, ahead of being
    // shown.
    if (_selectIndex < 0)
        for (const auto& view : _contents)
            view->OnInit();
    _tabs->Choose(selectIndex);
}

void RankingPopup::ShowView(int index) {
    // Choosing the current tab again leaves the views alone.
    if (std::exchange(_selectIndex, index) == index)
        return;
    for (int position = 0; const auto& view : _contents)
        view->OnShow(position++ == index);
}

}
