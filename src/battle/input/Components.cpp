/*
 * Registers seven component classes of battle input for the room battle_input, two for touch and
 * five for the guides, each added by its type alone.
 */
#include "battle/input/guides/DragRenderer.h"
#include "battle/input/guides/HighAngleArrow.h"
#include "battle/input/guides/HintGuideScroller.h"
#include "battle/input/guides/SlingArrow.h"
#include "battle/input/guides/SplineController.h"
#include "battle/input/touch/UIRaycaster.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_input) {
    using namespace Battle;

    Add<UIRaycaster>();
    Add<UIRaycastTarget>();

    Add<DragRenderer>();
    Add<HighAngleArrow>();
    Add<HintGuideScroller>();
    Add<SlingArrow>();
    Add<SplineController>();
}
