/*
 * Finds a side's team through InitTeam, so a replay's sides follow the recording without further
 * code here.
 */
#include "battle/hud/screen/SideComponent.h"

#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Hud::SideComponent, (), (_isBlue), ())

namespace Hud {

using namespace Common::Types;

TeamType SideComponent::Team() const {
    return UI2::UIStaticInfo::InitTeam(_isBlue);
}

}
