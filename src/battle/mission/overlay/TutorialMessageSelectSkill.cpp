/*
 * Shows its own object first, then hands each object in _forceObjects to UI2::Show with the
 * caller's force flag.
 */
#include "battle/mission/overlay/TutorialMessageSelectSkill.h"

#include "engine/reflect/Describe.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Battle::TutorialMessageSelectSkill, (), (_forceObjects), ())

namespace Battle {

void TutorialMessageSelectSkill::OnShow(bool force) {
    Owner().SetShown(true);
    for (const auto& object : _forceObjects)
        UI2::Show(object, force);
}

}
