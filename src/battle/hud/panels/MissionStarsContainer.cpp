/*
 * Passes a stage's star count, condition and turn count on to the widgets, and keeps none of them
 * itself.
 */
#include "battle/hud/panels/MissionStarsContainer.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(Hud::MissionStarsContainer, (), (_stars, _conditionText, _turnCountText), ())

namespace Hud {

void MissionStarsContainer::SetStarCount(int count) {
    // With three stars, a count of 2 hides the last; zero hides the row.
    for (int index = 0; index < std::ssize(_stars); ++index)
        _stars[index]->SetShown(index < count);
}

void MissionStarsContainer::SetConditionText(std::string text) {
    SetLabel(_conditionText, std::move(text));
}

void MissionStarsContainer::SetTurnCount(int count) {
    SetLabel(_turnCountText, count);
}

}
