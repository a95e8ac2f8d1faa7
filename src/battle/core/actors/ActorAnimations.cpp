/*
 * Starts and stops the actor's animations, with action animations held back by the start time in
 * their records. For combo, sling and auto actions a waiting flag links the two sides: Play sets
 * it and starts a routine, Stop clears it, and the routine plays only if it finds the flag still
 * set. Calls that may come after the model controller is gone test for it first. Emotions also
 * send sound and speech.
 */
#include "battle/core/actors/ActorParts.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/battle/EmotionInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "ui/Widgets.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;

namespace {

// 0 without the action: some combos borrow the move of a sling action that their monster may not have.
template <class Record>
float StartTimeOf(const Record& action) {
    return action ? action->ClientInfo().AnimationStartTime : 0;
}

}

void Actor::PlayComboActionAnimation() {
    const float startTime = StartTimeOf(_info->ComboActionInfo);
    // Without a start time the combo animation begins within this call, with no routine and no
    // waiting flag.
    if (startTime != 0)
        PlayLater(_isComboActionAnimationWaiting, startTime, &AnimationController::ActiveComboAction);
    else if (_modelCont)
        Animation()->ActiveComboAction();
}

void Actor::PlaySlingActionAnimation() {
    PlayLater(_isSlingActionAnimationWaiting, StartTimeOf(_info->SlingActionInfo),
              &AnimationController::ActiveSlingAction);
}

void Actor::PlayAutoActionAnimation() {
    PlayLater(_isAutoActionAnimationWaiting, StartTimeOf(_info->AutoActionInfo),
              &AnimationController::ActiveAutoAction);
}

// The flag is passed by reference down into the routine, so it has to be a member of the actor,
// not a local of the caller.
void Actor::PlayLater(bool& isWaiting, float startTime, AnimationStart play) {
    isWaiting = true;
    Foundation::CoroutineManager::StartCoroutine(this, DelayAnimation(isWaiting, startTime, play));
}

Routine Actor::DelayAnimation(bool& isWaiting, float startTime, AnimationStart play) {
    co_yield Seconds{startTime};
    // Reads and clears the flag in one step. The model controller is tested after the wait, since
    // Clear may have dropped it meanwhile.
    if (std::exchange(isWaiting, false) && _modelCont)
        (_modelCont->Animation().*play)();
}

void Actor::PlaySummonerActionAnimation() {
    Foundation::CoroutineManager::StartCoroutine(this, DelaySummonerActionAnimation());
}

// Has no waiting flag, so none of the Stop methods holds it back. The speech bubble is sent even
// when there is no model to animate.
Routine Actor::DelaySummonerActionAnimation() {
    co_yield Seconds{StartTimeOf(_info->SummonerActionInfo)};
    if (_modelCont)
        Animation()->ActiveSummonerAction();
    using Speech = Events::OnShowSpeechBubbleParam;
    Events::Send(EventAttributeType::OnShowSpeechBubble,
                 Speech(Speech::SpeechType::SummonerAction, ActorInfo().SummonerActionInfoId,
                        Lobby::MyInfo::Instance()->IsOurTeam(Team()), "", ""));
}

// Covers both cases: clearing the flag drops an animation that has not begun, and the call below
// ends one that has. The sling and auto versions work alike.
void Actor::StopComboActionAnimation(bool hasExitTime) {
    _isComboActionAnimationWaiting = false;
    if (_modelCont)
        Animation()->StopComboAction(hasExitTime);
}

void Actor::StopSlingActionAnimation(bool hasExitTime) {
    _isSlingActionAnimationWaiting = false;
    if (_modelCont)
        Animation()->StopSlingAction(hasExitTime);
}

void Actor::StopAutoActionAnimation(bool hasExitTime) {
    _isAutoActionAnimationWaiting = false;
    if (_modelCont)
        Animation()->StopAutoAction(hasExitTime);
}

void Actor::SetAnimationSpeed(float speed) {
    if (_modelCont)
        Animation()->SetSpeed(speed);
}

void Actor::SetMoveSpeedRate(float rate) {
    if (_modelCont)
        Animation()->SetMoveSpeed(rate);
}

// Does nothing for an actor without emotion records or for an unknown state id.
void Actor::ShowEmotion(const std::string& stateId) {
    if (!Tables().EmotionInfos().Exist(Id()))
        return;
    const auto& states = Tables().EmotionInfos()[Id()]->States;
    // Null entries are passed over but keep their place, because the position in the list is the
    // number given to the animation: the third entry plays emotion 2.
    const auto state =
        std::ranges::find_if(states, [&](const auto& known) { return known && known->Id == stateId; });
    if (state == states.end())
        return;
    UI2::PlaySound((*state)->SpeechSoundPath);
    // A dead actor makes no gesture, yet its sound and speech still go out.
    if (!IsDead())
        Animation()->Emotion(static_cast<int>(state - states.begin()));
    Events::Send(EventAttributeType::OnEmotionSpeech, Events::OnEmotionSpeechParam(Team(), *state));
}

void Actor::CancelEmotion() {
    if (!IsDead())
        Animation()->CancelEmotion();
}

}
