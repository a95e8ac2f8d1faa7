#pragma once

#include "engine/base/Ref.h"

#include <vector>

namespace Engine {
class Toggle;
}

namespace UI2 {

// The index of the first tab that is on; 0 when none is. Colours the label "Text" of each to match.
int MarkChosenTab(const std::vector<Engine::Ref<Engine::Toggle>>& tabs);

}
