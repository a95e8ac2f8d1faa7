/*
 * Builds one row for each grade, marks the row of the given grade and scrolls the list to it.
 * OnShow() clears the earlier rows first, so it can run again with another grade.
 */
#include "lobby/ranking/info/GroupLeagueAllInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopupElement.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueAllInfoPopup, (UI2::ClosablePopup), (_list, _element), ())

namespace Ranking {

GroupLeagueAllInfoPopup::Manners GroupLeagueAllInfoPopup::GetManners() const {
    return {.CoveredScene = UI2::Lobby::SceneName::Undefined};
}

void GroupLeagueAllInfoPopup::OnShow(int markedGrade) {
    const auto& grades = Lobby::GroupLeagueHelper::GetGroupLeagueGradeDatas();
    int markedPosition = 0;
    _elements.Clear();
    // Walking backwards puts the highest grade on top. That first row has no grade above it, so
    // its up image is hidden.
    for (auto grade = grades.rbegin(); grade != grades.rend(); ++grade) {
        const int position = static_cast<int>(_elements.size());
        const auto row = _elements.Add(_element);
        row->OnSetData(grade->second);
        row->SetMyGrade(grade->first == markedGrade);
        if (position == 0)
            row->OnHideUpImage();
        if (grade->first == markedGrade)
            markedPosition = position;
    }
    // The rows are new, so the layout has to be brought up to date before the list is scrolled.
    Engine::Layout::Now(&Owner());
    // Scrolls one row less than the position: a mark at position 3 gives two row heights, which
    // keeps the row above it in view.
    _list->SetOffset({0, _element->Owner().Transform.Size().y * static_cast<float>(markedPosition - 1)});
}

}
