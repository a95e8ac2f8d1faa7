/*
 * Shows the countdown when two conditions meet: the turn's announcement is over, and a time limit
 * runs for the viewer's team. The first is kept in a flag, the second in the animator's enabled
 * state, and ShowWhileItRuns combines them into the group's opacity. Each handler updates its own
 * half and then calls it, so the events may come in either order.
 */
#include "battle/hud/panels/ShotRemainTimer.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/TurnEvents.h"

DESCRIBE_COMPONENT(Hud::ShotRemainTimer, (), (title, count, animator, whiteColor, redColor, _canvasGroup), ())

namespace Hud {

using namespace Events;
using namespace Common::Types;

const EventHandlers& ShotRemainTimer::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ShotRemainTimer::OnStartChangeTurnAnim>(EventAttributeType::OnStartChangeTurnAnim),
        Handler<&ShotRemainTimer::OnShowRemainShotTimer>(EventAttributeType::OnShowRemainShotTimer),
        Handler<&ShotRemainTimer::OnChangeTurnRemainTime>(EventAttributeType::OnChangeTurnRemainTime),
    };
    return handlers;
}

void ShotRemainTimer::OnStartChangeTurnAnim() {
    _isAnnounced = false;
    ShowWhileItRuns();
}

void ShotRemainTimer::OnShowRemainShotTimer() {
    _isAnnounced = true;
    ShowWhileItRuns();
}

void ShotRemainTimer::OnChangeTurnRemainTime(const OnChangeTurnRemainTimeParam& time) {
    if (!animator || !_canvasGroup || !count)
        return;
    // A limit of zero counts as no timer, even on the viewer's own turn.
    const bool runsForMe = time.LimitSecond != 0 && time.TeamType == Viewer::MyTeam();
    // Must precede ShowWhileItRuns, which reads this state back.
    animator->SetEnabled(runsForMe);
    ShowWhileItRuns();
    if (!runsForMe)
        return;

    // 11 is still white, 10 is red.
    const bool isShort = time.RemainSecond <= 10;
    SetLabel(count, time.RemainSecond);
    count->SetColour(isShort ? redColor : whiteColor);
    if (title)
        title->SetColour(count->GetColour());
    // Restarted with each update, so the warning plays anew for every second reported.
    if (isShort)
        animator->Replay();
}

void ShotRemainTimer::ShowWhileItRuns() {
    if (_canvasGroup && animator)
        _canvasGroup->SetAlpha(_isAnnounced && animator->IsEnabled() ? 1 : 0);
}

}
