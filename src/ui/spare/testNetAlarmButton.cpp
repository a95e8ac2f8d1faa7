/*
 * Hooks OccurNetError to the click of the button on the same object, which must be there.
 */
#include "ui/spare/testNetAlarmButton.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "services/analytics/CheckNetworkAlarm.h"

DESCRIBE_COMPONENT(UI2::testNetAlarmButton, (), (), ())

namespace UI2 {

void testNetAlarmButton::Created() {
    Get<Engine::Button>()->Clicked.Add(&Analytics::CheckNetworkAlarm::OccurNetError);
}

}
