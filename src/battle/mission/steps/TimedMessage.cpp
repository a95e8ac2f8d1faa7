/*
 * Times a line of text over the arena in one of two ways, chosen by the step's skill selections.
 * Without any, Start waits, shows and hides; with some, clearing the last one shows the line and
 * no timer takes it away.
 */
#include "battle/mission/steps/TimedMessage.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "foundation/events/battle/AimEvents.h"

namespace Battle {

using namespace Engine;

void TimedMessage::OnInit() {
    _localeKey = ParamParser::GetString(param, ParamType::Locale);
    _delayTime = ParamParser::GetFloat(param, ParamType::DelayTime);
    _time = ParamParser::GetFloat(param, ParamType::Time);
    if (HasParam(ParamType::Position))
        _position = ParamParser::GetVector3(param, ParamType::Position).Convert();
    _selections.CountAtInit(context);
    if (HasSwitch("RemoveOnShot"))
        Hear(Event::OnShot, &TimedMessage::OnShot);
}

Routine TimedMessage::Start() {
    if (_selections.Any())
        co_return;
    // With a DelayTime of 2 and a Time of 5 the line shows at 2 seconds and goes at 7.
    co_yield Seconds{_delayTime};
    Show();
    co_yield Seconds{_time};
    Hide();
}

void TimedMessage::OnOtherConditionCleared(AbstractCondition& condition) {
    AbstractCondition::OnOtherConditionCleared(condition);
    if (_selections.WasLast(condition))
        Show();
}

void TimedMessage::OnShot(const Events::OnShotParam& shot) {
    if (const Ref<Actor> shooter = actorContainer->GetMonster(shot.MonsterSerial);
        shooter && shooter->Team() == MyTeam())
        Hide();
}

void TimedMessage::ShowLine(const std::string& text) {
    _shownOn = TutorialMessage::Instance();
    _shownOn->OnShowDescMessage(text, _position);
}

void TimedMessage::HideLine() {
    // Emptied before the call, so a second hide, such as a release after Hide, finds nothing to
    // do.
    if (const auto overlay = std::exchange(_shownOn, nullptr))
        overlay->OnHideDescMessage();
}

}
