/*
 * Refreshes a text and raises Ticked as the seconds pass, from Start until the end is reached,
 * then stops itself and raises Ended.
 */
#include "ui/widgets/Countdown.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Countdown, (), (_textField, Ended), ())

namespace UI2 {

using namespace Engine;

void Countdown::Start(DateTime end, Wording wording) {
    _end = end;
    _wording = wording ? std::move(wording) : Foundation::FastFormatter::Format_hh_mm_ss;
    _lastShown = Clock::UtcNow();
    Show();
}

void Countdown::FrameStep() {
    if (!_end)
        return;
    // Copied, because a listener of Ticked may call Start or Stop while Show runs.
    const DateTime end = *_end;
    const bool isOver = Clock::UtcNow() >= end;
    if (Foundation::DateTimeHelper::EnterNewSecond(_lastShown) || isOver)
        Show();
    if (isOver && _end == end) { // unless a listener has started it anew
        // Stopped before Ended is raised, so that a listener can start it again without being
        // undone here.
        Stop();
        Ended();
    }
}

void Countdown::Show() {
    const TimeSpan left = std::max(*_end - Clock::UtcNow(), TimeSpan());
    if (_textField)
        _textField->SetText(_wording(left));
    Ticked(left);
}

}
