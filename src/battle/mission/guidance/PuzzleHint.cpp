/*
 * Sorts the entries of a solution into turns and plays the current turn's as sub-conditions. A
 * countdown of resets decides when: each failed try lowers it, the hint button sets it to zero,
 * and below 1 the solution plays. PlayTurn queues the turn's actions, and each one that clears is
 * released before the next begins. While other skill selections of the step are pending, the offer
 * waits for the last of them. A reset drops whatever is under way and starts again from the first
 * turn.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/PendingSkillSelections.h"
#include "battle/mission/steps/StepController.h"
#include "engine/scene/Time.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "online/player/MyInfo.h"
#include "ui/buttons/UIButton.h"

#include <deque>

namespace Battle::ConditionClass {

using namespace Engine;

// Holds the solution of a puzzle as its sub-conditions, and leads the player through it: after a tap on the
// hint button, or by itself after too many tries. Each turn of the solution marks its targets, and then asks
// for the pick, the skills and the shot, in this order.
class PuzzleHint final : public AbstractCondition {
public:
    PuzzleHint() : AbstractCondition(ConditionType::OnlyInstance) {}

private:
    using Entries = std::vector<std::shared_ptr<const ConditionInfo>>;
    static constexpr int LastMissionWithButtonHand = 3;

    ConditionDescInfo GetDesc() const override {
        return {"정답을 지정해놓고 특정 조건 이후에 강제로 정답을 보여주고 하게 한다.",
                ParamList{{"몇 턴 뒤에 힌트 보여줄 지", ParamType::DelayTurn, ValueType::Int}}};
    }

    void OnInit() override {
        // With DelayTurn 2 the count starts at 3. Two resets bring it to 1, when a hand may point
        // at the button, and the third brings it to 0, when the solution plays.
        _retryDelayStep = ParamParser::GetInt(param, ParamType::DelayTurn) + 1;
        _createdInFrame = Time::FrameCount();
        // Entries before the first mark need a turn too. Pick, shot, mark, shot becomes two turns:
        // pick and shot, then shot. Only the infos are kept, so every replay can create fresh
        // conditions from them.
        _subConditionInfos.emplace_back();
        for (const auto& entry : Info()->SubConditions) {
            if (entry->Id == "PuzzleHintTurn")
                _subConditionInfos.emplace_back();
            else
                _subConditionInfos.back().push_back(entry);
        }
        Hear(Event::OnChangeTurn, &PuzzleHint::OnChangeTurn);
        Hear(Event::OnResetMissionDone, &PuzzleHint::OnResetMissionDone);
        Hear(Event::OnInputRelease, &PuzzleHint::OnInputRelease);
        TutorialMessage::Instance()->GetHintButton()->Clicked.Add({this, &PuzzleHint::OnHintButtonDown});
        _selections.CountAtInit(context);
        // With selections pending the button is held back until OnOtherConditionCleared sees the
        // last of them clear.
        if (!_selections.Any())
            TutorialMessage::Instance()->OnShowHintButton();
    }

    void OnRelease() override {
        if (const auto overlay = TutorialMessage::Current()) {
            // Must name the same object and method as the Add in OnInit, or the button would go on
            // calling a released condition.
            overlay->GetHintButton()->Clicked.Remove({this, &PuzzleHint::OnHintButtonDown});
            overlay->OnHideHintButton();
        }
    }

    void OnClearStep() override {
        AbstractCondition::OnClearStep();
        if (IsItsStep())
            Clear();
    }

    void OnOtherConditionCleared(AbstractCondition& condition) override {
        AbstractCondition::OnOtherConditionCleared(condition);
        if (_selections.WasLast(condition))
            Offer();
    }

    bool IsItsStep() const { return stepController->CurrentStepIndex() == context.CreatedStepIndex; }

    void OnChangeTurn() {
        ++_turnIndex;
        // A turn change during a reset only counts. OnResetMissionDone sets the index back to 0
        // and decides itself whether to play.
        if (IsItsStep() && stepController->ResetDone())
            ActivateIfAvailable();
    }

    // The step's first start is announced like a reset, and is no try that failed.
    void OnResetMissionDone() {
        if (Time::FrameCount() == _createdInFrame)
            return;
        // Comes before the test of the step, so that actions under way are dropped even if another
        // step is now current.
        Abandon();
        TutorialMessage::Instance()->OnHideHintButton();
        if (!IsItsStep())
            return;
        _turnIndex = 0;
        // May fall below 0 after further resets; the test for less than 1 then keeps the solution
        // playing on each of them.
        --_retryDelayStep;
        _selections.CountLive(context);
        if (!_selections.Any())
            Offer();
    }

    void OnInputRelease(const Events::OnInputReleaseParam& release) {
        if (release.IsShot)
            TutorialMessage::Instance()->OnHideHintButton();
    }

    void OnHintButtonDown() {
        // Walks over a copy, because an imitated press may change the reserved list itself.
        for (const int skillId : std::vector(stepController->ArenaEntity().GetReservedSkillIds())) {
            Events::OnImitatePressActiveSkillParam press;
            press.SkillId = skillId;
            Events::Send(Event::OnImitatePressActiveSkill, &press);
        }
        // Must be set before the retry, whose reset lowers it to -1 and then plays the solution
        // from the first turn.
        _retryDelayStep = 0;
        TutorialMessage::Instance()->OnHideHintButton();
        stepController->Retry();
    }

    void Offer() {
        TutorialMessage::Instance()->OnShowHintButton();
        ActivateIfAvailable();
    }

    void ActivateIfAvailable() {
        if (_retryDelayStep < 1)
            PlayTurn();
        else if (_retryDelayStep == 1 &&
                 Lobby::MyInfo::Instance()->SelectedMissionId() <= LastMissionWithButtonHand)
            TutorialMessage::Instance()->OnShowHintButtonHand();
    }

    void PlayTurn() {
        TutorialMessage::Instance()->OnHideHintButton();
        // The fight may last longer than the solution. This also guards the index that
        // EntriesOfTurn uses unchecked.
        if (_turnIndex >= _subConditionInfos.size())
            return;
        Abandon();
        // Highlights all begin at once and have no callback, so their clearing does not move the
        // queue on.
        for (const auto& entry : EntriesOfTurn("HighlightTarget"))
            Begin(entry, {});
        // The order comes from this list and not from the stage data: shot, skill A, skill B, pick
        // is queued as pick, A, B, shot. All skills are taken, but only the first pick and the
        // first shot.
        for (const std::string_view id : {"PickTargetMonster", "SelectTargetSkill", "ManualShot"})
            for (const auto& entry : EntriesOfTurn(id)) {
                _actions.push_back(entry);
                if (id != "SelectTargetSkill")
                    break;
            }
        AskForNextAction();
    }

    Entries EntriesOfTurn(std::string_view id) const {
        Entries entries = _subConditionInfos[_turnIndex];
        std::erase_if(entries, [id](const auto& entry) { return entry->Id != id; });
        return entries;
    }

    void AskForNextAction() {
        if (_actions.empty())
            return;
        const auto next = _actions.front();
        // Removed before it begins, because an action may clear during its init, as a skill
        // selection does when the skill is already reserved. That comes back here through
        // OnActionDone and must find the next entry, not the same one.
        _actions.pop_front();
        Begin(next, {this, &PuzzleHint::OnActionDone});
    }

    void OnActionDone(AbstractCondition& action) {
        // An action that has been released, for instance by Abandon, must not start the next one.
        if (action.IsReleased())
            return;
        // The release has to come before the next action. A pick that is still held keeps the
        // minimum drag distance out of reach, and the shot asked for after it could never be made.
        action.Release();
        AskForNextAction();
    }

    void Begin(const std::shared_ptr<const ConditionInfo>& entry, Action<AbstractCondition&> onDone) {
        AbstractCondition& condition = *CreateSubCondition(entry);
        // Set before the init, since the condition may clear in there and the queue would then
        // stand still.
        condition.OnClearCondition = std::move(onDone);
        try {
            InitSubCondition(condition);
        } catch (const std::exception& error) {
            LogError(entry->Id + ": " + error.what());
            // Clearing a broken entry passes on to the next action, so one mistake in the stage
            // data does not stop the whole hint.
            condition.Clear();
        }
    }

    // What was left undone would go on refusing the player, for monsters that may be gone.
    void Abandon() {
        // Emptied first, so that nothing set off by the releases can find a next action to begin.
        _actions.clear();
        for (const auto& condition : subConditions)
            condition->Release();
    }

    std::vector<Entries> _subConditionInfos; // by turn
    size_t _turnIndex = 0;
    int _retryDelayStep = 0; // resets until the solution plays
    uint64_t _createdInFrame = 0;
    PendingSkillSelections _selections;
    std::deque<std::shared_ptr<const ConditionInfo>> _actions; // of this turn, still to be asked for
};
CONDITION_KIND(PuzzleHint)

// Only a mark between the turns of a PuzzleHint.
class PuzzleHintTurn final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"SubCondition들 사이에 이것을 넣으면 턴 단위로 구분한다."};
    }
    // PuzzleHint recognises the mark by its Id and creates no condition for it, so this is reached
    // when the mark stands somewhere else.
    void OnInit() override { throw NotSupportedError("PuzzleHintTurn Condition is not usable!"); }
};
CONDITION_KIND(PuzzleHintTurn)

}
