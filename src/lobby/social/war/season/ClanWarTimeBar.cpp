#include "lobby/social/war/season/ClanWarTimeBar.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "foundation/util/TimeUtility.h"

DESCRIBE_COMPONENT(Social::ClanWarTimeBar, (), (), ())

namespace Social {

using namespace Engine;

void ClanWarTimeBar::Start(DateTime begin, DateTime end) {
    _endTime = end;
    _maxTime = end - begin;
    _checkTime = DateTime::Minimum;
    _isCompletWaiting = false;
}

void ClanWarTimeBar::FrameStep() {
    if (_isCompletWaiting || !Foundation::DateTimeHelper::EnterNewSecond(_checkTime))
        return;
    const auto left = float((_endTime - Clock::UtcNow()).TotalSeconds()),
               all = float(_maxTime.TotalSeconds());
    const float fill = all > 0 ? std::clamp(1 - left / all, 0.f, 1.f) : 0;
    Get<Picture>()->SetFillAmount(fill);
    _isCompletWaiting = fill <= 0;
}

}
