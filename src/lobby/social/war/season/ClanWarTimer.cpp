#include "lobby/social/war/season/ClanWarTimer.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarTimer, (), (_timerText, _refreshIcon, _timeIcon), ())

namespace Social {

using namespace Engine;
using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;

void ClanWarTimer::SetData(DateTime endTime, std::string message) {
    _endTime = endTime;
    _message = std::move(message);
    _checkTime = DateTime::Minimum;
    if (!_isCompleteTimer && _endTime >= Clock::UtcNow())
        ShowRemainingTime();
}

void ClanWarTimer::ResetTimer() {
    _isCompleteTimer = false;
    Show(_refreshIcon, false);
    Show(_timeIcon, true);
}

void ClanWarTimer::OnSetEndMessage(std::string text) {
    SetLabel(_timerText, std::move(text));
}

void ClanWarTimer::OnSetDefaultEndMessage() {
    OnSetEndMessage(Translate("UI.ClanWar.StepUpdating"));
    Show(_refreshIcon, true);
    Show(_timeIcon, false);
}

void ClanWarTimer::FrameStep() {
    if (_isCompleteTimer || !Foundation::DateTimeHelper::EnterNewSecond(_checkTime))
        return;
    if (_endTime >= Clock::UtcNow())
        return ShowRemainingTime();
    _isCompleteTimer = true;
    OnSetDefaultEndMessage();
    OnEndTimer();
}

void ClanWarTimer::ShowRemainingTime() {
    const std::string left = UI2::UIStaticInfo::GetSimpleRemainTime(_endTime);
    SetLabel(_timerText, _message.empty() ? left : Foundation::FormatText(_message, left));
}

}
