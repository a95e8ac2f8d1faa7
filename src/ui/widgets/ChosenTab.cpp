/*
 * Finds the first tab that is on and tints its label blue and the other labels grey.
 */
#include "ui/widgets/ChosenTab.h"

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "ui/Widgets.h"

#include <algorithm>

namespace UI2 {

int MarkChosenTab(const std::vector<Engine::Ref<Engine::Toggle>>& tabs) {
    constexpr auto chosenColour = Engine::Colour::FromBytes(36, 170, 255),
                   otherColour = Engine::Colour::FromBytes(120, 120, 120);
    const auto on = std::ranges::find_if(tabs, [](const auto& tab) { return tab->IsOn(); });
    // An empty list gives 0 as well, so the result alone does not prove that there is such a tab.
    const int chosen = on != tabs.end() ? int(on - tabs.begin()) : 0;
    for (int i = 0; i < std::ssize(tabs); ++i)
        Tint(tabs[i]->Owner().Child("Text")->Get<Engine::Text>(), i == chosen ? chosenColour : otherColour);
    return chosen;
}

}
