/*
 * Declares the popup that lists the grades; its rows are made from one template, and OnShow()
 * takes the grade to mark.
 */
#pragma once

#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class ScrollArea;
}

namespace Ranking {

class GroupLeagueAllInfoPopupElement;

// All grades of the group league, the highest first.
class GroupLeagueAllInfoPopup final : public UI2::SinglePopup<GroupLeagueAllInfoPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:GroupLeagueAllInfoPopup";

    void OnShow(int markedGrade);

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(GroupLeagueAllInfoPopup)

    Engine::Ref<Engine::ScrollArea> _list;
    // The template for the rows; its height is also the unit in which OnShow() scrolls.
    Engine::Ref<GroupLeagueAllInfoPopupElement> _element;
    UI2::TemplateRows<GroupLeagueAllInfoPopupElement> _elements;
};

}
