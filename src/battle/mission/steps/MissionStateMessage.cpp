/*
 * Drives three panels: a title, a verdict on a step, and the goal of the step. The title and the
 * verdict run out by OnShowOut, which hides the panel and ends _currentTask, the one task that
 * both share. The goal has no timer: _stepMessageShowed tells whether the step has one, and the
 * events of input, skills and turns only hide it or bring it back.
 */
#include "battle/mission/steps/MissionStateMessage.h"

#include "battle/hud/screen/Widgets.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Battle::MissionStateMessage, (),
                   (_headerTextField, _titleTextField, _conditionTextField, _stateTextField, _centerMessage,
                    _condition, _stateMessage),
                   ())

namespace Battle {

using namespace Engine;
using Common::StaticData::SoundInfo;
using Foundation::CoroutineManager;
using UI2::Show;
using UI2::WithLineBreaks;

namespace {

// Longer than the two seconds for which StepController puts off a reset, so a verdict can still be
// up when the next step is entered.
constexpr float ShowSeconds = 2.3f;

Ref<MissionStateMessage> currentStateMessage;

// One of three for a first try, and of three others for a second.
std::string PraiseKey(int retryCount) {
    // A count of 0 gives a key that begins with StepSucess1, a count of 1 one with StepSucess2.
    // From 2 on the plain key is used, which has no variants.
    if (retryCount > 1)
        return "UI.MissionInfo.StepSucess";
    return fmt::format("UI.MissionInfo.StepSucess{}.{}", retryCount + 1, Random::Int(1, 4));
}

}

Ref<MissionStateMessage> MissionStateMessage::Instance() {
    if (!currentStateMessage)
        currentStateMessage = UI2::CreateFromAsset<MissionStateMessage>("ui2/mission:MissionStateMessage",
                                                                        Scenes::Find("Main Canvas"));
    return currentStateMessage;
}

void MissionStateMessage::Created() {
    Events::EventComponent::Created();
    for (const Ref<SceneObject>& panel : {_condition, _centerMessage, _stateMessage})
        Show(panel, false);
}

const Events::EventHandlers& MissionStateMessage::GetEventHandlers() const {
    using namespace Events;
    static const EventHandlers handlers = {
        Handler<&MissionStateMessage::HideStepMessage>(EventAttributeType::OnInputPress),
        Handler<&MissionStateMessage::OnInputRelease>(EventAttributeType::OnInputRelease),
        Handler<&MissionStateMessage::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&MissionStateMessage::ShowStepMessage>(EventAttributeType::OnTurnEndAvailable),
        Handler<&MissionStateMessage::HideStepMessage>(EventAttributeType::OnArenaResult),
    };
    return handlers;
}

MissionStateMessage::Task MissionStateMessage::OnSetMessage(const std::string& header,
                                                            const std::string& title) {
    // Ends the task of an earlier message before the pointer is replaced, or whoever waits for it
    // would wait on.
    OnHide();
    _currentTask = std::make_shared<Foundation::WaitForTask>();
    // Without any text there is nothing to run out, so the new task is ended before it is
    // returned.
    if (header.empty() && title.empty()) {
        OnHide();
    } else {
        _headerTextField->SetText(WithLineBreaks(header));
        _titleTextField->SetText(WithLineBreaks(title));
        Hud::ShowAnew(_centerMessage);
        CoroutineManager::StartCoroutine(this, OnShowOut(_centerMessage));
    }
    return _currentTask;
}

void MissionStateMessage::OnShowStateMessage(StateType type, int retryCount) {
    // A retry keeps this key and plays no sound.
    std::string key = "UI.MissionInfo.StepRetry";
    if (type == StateType::Next) {
        UI2::PlaySound(&SoundInfo::StepClearSfxPath);
        key = PraiseKey(retryCount);
    } else if (type == StateType::Reset) {
        UI2::PlaySound(&SoundInfo::StepFailSfxPath);
        key = "UI.MissionInfo.StepFail";
    }
    _stateTextField->SetText(WithLineBreaks(UI2::Translate(key)));
    Hud::ShowAnew(_stateMessage);
    OnHide(); // nothing else would end the task of a message that is still up
    _currentTask = std::make_shared<Foundation::WaitForTask>();
    CoroutineManager::StartCoroutine(this, OnShowOut(_stateMessage));
}

Routine MissionStateMessage::OnShowOut(Ref<SceneObject> panel) {
    co_yield Seconds{ShowSeconds};
    if (!panel->IsShown())
        co_return;
    panel->SetShown(false);
    OnHide();
}

void MissionStateMessage::OnSetStepMessage(const Common::LocaleType& desc, Conditions conditions,
                                           bool isReset) {
    // A goal that is still valid is only shown again, without new text. If ClearStepMessage took
    // one away since the last text was set, the text is built anew even on a reset.
    if (isReset && !_stepMessageCleared)
        return ShowStepMessage();
    _stepMessageCleared = false;
    _stepMessageShowed = true;
    _conditionTextField->SetText(BuildMessage(desc, conditions));
    Hud::ShowAnew(_condition);
}

std::string MissionStateMessage::BuildMessage(const Common::LocaleType& desc, Conditions conditions) {
    StepText text;
    // All conditions write into the same StepText, in the order of the list, so that order can
    // change the text.
    for (const AbstractCondition* condition : conditions)
        if (condition != nullptr)
            condition->AddStepText(text);
    const std::vector<Foundation::FormatValue> values(text.Arguments.begin(), text.Arguments.end());
    return text.Prefix + Foundation::FormatTextWith(desc.GetValue(), values);
}

void MissionStateMessage::ShowStepMessage() {
    // Also runs at OnTurnEndAvailable, which is how the goal returns after a shot has hidden it.
    Show(_condition, _stepMessageShowed);
}

void MissionStateMessage::HideStepMessage() {
    Show(_condition, false);
}

void MissionStateMessage::ClearStepMessage() {
    // The flag is set only if there was a goal to lose, and |= keeps it through further steps
    // without one, until OnSetStepMessage sets a text.
    _stepMessageCleared |= std::exchange(_stepMessageShowed, false);
    HideStepMessage();
}

void MissionStateMessage::OnHide() {
    if (_currentTask != nullptr)
        _currentTask->SetEnd();
}

void MissionStateMessage::OnClose() {
    SceneObject::Destroy(&Owner());
}

void MissionStateMessage::OnInputRelease(const Events::OnInputReleaseParam& release) {
    // A press has hidden the goal. A release without a shot brings it back at once, while after a
    // shot it waits for the end of the turn.
    if (_stepMessageShowed)
        Show(_condition, !release.IsShot);
}

// The name and the hint of a chosen skill take its place.
void MissionStateMessage::OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle) {
    using enum Common::Types::ToggleSkillResult;
    if (_stepMessageShowed && (toggle.Result == Select || toggle.Result == Deselect))
        Show(_condition, toggle.Result == Deselect);
}

}
