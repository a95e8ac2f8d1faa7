/*
 * Declares the popup that explains the league and the row type for its table of points. The popup
 * keeps the current page and makes its rows from a template; each row gets its content from one
 * data entry.
 */
#pragma once

#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Text;
}

namespace Ranking {

struct GroupLeagueTierPointInfoData;

// What a win brings at one tier; the player's own is outlined.
class PointElement final : public Engine::Component {
public:
    void OnSetData(const GroupLeagueTierPointInfoData& data);

private:
    DESCRIBED_FIELDS(PointElement)

    Engine::Ref<Engine::Text> TierText;
    Engine::Ref<Engine::Text> ValueText;
    Engine::Ref<Engine::SceneObject> _selectLine;
};

// Explains the group league, page by page.
class GroupLeagueInfoPopup final : public UI2::SinglePopup<GroupLeagueInfoPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:GroupLeagueInfoPopup";

    void Show();

private:
    DESCRIBED_FIELDS(GroupLeagueInfoPopup)

    void ChangePage(int step);

    // In reading order, with one shown at a time; ChangePage() relies on there being at least one.
    std::vector<Engine::Ref<Engine::SceneObject>> _pages;
    Engine::Ref<Engine::Text> _pageCountText;
    Engine::Ref<PointElement> _element;
    UI2::TemplateRows<PointElement> _elements;
    // Counted from 0 and kept within _pages by ChangePage(). Show() does not set it back.
    int _currentPageIndex = 0;
};

}
