/*
 * Writes a clan's name and gives all its layouts the index of the look that its trophies have
 * earned.
 */
#include "lobby/social/widgets/SpecialClanName.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/widgets/IndexedComponent.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::SpecialClanName, (), (_name, _layouts), ())

namespace Social {

void SpecialClanName::SetName(std::string name, int trophyPoint) {
    constexpr int trophiesPerLook = 10000;
    constexpr int grandestLook = 4;
    // Whole division: 9,999 gives 0 and 25,000 gives 2. From 40,000 on the index stays at 4, and a
    // negative number gives 0.
    UI2::SetIndexOfAll(_layouts, std::clamp(trophyPoint / trophiesPerLook, 0, grandestLook));
    _name->SetText(std::move(name));
}

}
