#include "battle/hud/messages/TimeMessage.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "foundation/events/battle/TurnEvents.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "services/Replaying.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(Hud::TimeMessage, (), (_timeOver, _numberImage, _background), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Common::StaticData::SoundInfo;
using Foundation::FormatText;

const EventHandlers& TimeMessage::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&TimeMessage::OnChangeTurnRemainTime>(EventAttributeType::OnChangeTurnRemainTime),
        Handler<&TimeMessage::OnTurnTimeOver>(EventAttributeType::OnTurnTimeOver),
    };
    return handlers;
}

void TimeMessage::Created() {
    WithEvents::Created();
    Show(_timeOver, false);
    Show(_background, false);
    Show(_numberImage, false);
}

void TimeMessage::OnChangeTurnRemainTime(const OnChangeTurnRemainTimeParam& time) {
    const bool isWatched = time.TeamType == Viewer::BottomTeam() || App::IsReplaying();
    if (!isWatched || time.LimitSecond == 0 || time.RemainSecond < 0 || time.RemainSecond > 4 ||
        time.RemainSecond == _remainSecond)
        return;
    _remainSecond = time.RemainSecond;
    PlaySound(&SoundInfo::TimeWarningSfxPath);
    _numberImage->SetSprite(
        LoadAllSprite::Instance().GetUIAtlas(FormatText("InGameAtlas_red_num{0}", _remainSecond + 1)));
    PopInAndOut(&_numberImage->Owner(), 0.2f, 0.4f);
}

void TimeMessage::OnTurnTimeOver(const OnTurnTimeOverParam& over) {
    if (App::IsReplaying() && over.TeamType != Viewer::BottomTeam())
        return PopInAndOut(_timeOver, 0.2f, 0.4f);
    _remainSecond = 0;
    Show(_background, true);
    Show(_timeOver, true);
    _timeOver->Transform.SetLocalScale(5);
    Tween::Sequence()
        .Append(Tween::Scale(_timeOver, 1, 0.3f).SetEase(Ease::OutBack))
        .Wait(0.65f)
        .Call(HideAction(_timeOver))
        .Call(HideAction(_background));
}

}
