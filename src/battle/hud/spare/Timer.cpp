/*
 * Passes a turn's current and maximum time to a gauge, and tints the pictures below its decoration
 * in one of two colours, by team.
 */
#include "battle/hud/spare/Timer.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "ui/widgets/ProgressBar.h"

DESCRIBE_COMPONENT(Hud::Timer, (), (_timerGauge, _deco), ())

namespace Hud {

using namespace Engine;

void Timer::OnSetColor(bool isMyTeam) {
    for (const Ref<Picture>& picture : _deco->GetAllFromChildren<Picture>())
        picture->SetColour(isMyTeam ? Colour::FromBytes(255, 227, 0) : Colour::FromBytes(255, 164, 148));
}

void Timer::OnSetTimer(int current, int maximum) {
    _timerGauge->OnChangeValue(current, maximum);
}

}
