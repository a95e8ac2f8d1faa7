#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

#include <vector>

namespace Engine {
class Toggle;
}

namespace UI2::Lobby::Battle {

class SingleContent;

enum class SingleModeTab { Story, Puzzle };

// The story and the puzzles, under a tab each.
class SingleModePopup final : public SinglePopup<SingleModePopup, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:SingleModePopup";

    // Another tab is shown when that one has nothing to play. If the lobby opens the popup by itself,
    // `isAuto`, it closes instead.
    void OnShow(SingleModeTab selectTab, bool isAuto);
    Engine::Ref<Engine::SceneObject> FocusElement() const;
    // A hint on the puzzles' tab, until that is chosen.
    void OnSetPuzzleModeTooltip();

private:
    DESCRIBED_FIELDS(SingleModePopup)

    int UsableTab(int wanted) const; // -1 for none
    void OnChangeTogleValue(bool isOn);
    void OnSetTabBadge(int index);

    std::vector<Engine::Ref<Engine::Toggle>> _tabs; // each with the children "Text" and "Badge"
    std::vector<Engine::Ref<SingleContent>> _singleContents;
    Engine::Ref<Engine::SceneObject> _puzzleModeTip;
    int _shownTab = 0;
};

}
