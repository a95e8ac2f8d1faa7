/*
 * Shows an unsure player where and how to drag, in two ways. ShotHelper shows the hand at the
 * start of a turn, again after a short silence and after a pull without a shot, and at the first
 * two of these waits behind other hands in the step controller's priority queue. ShotHelperDelay
 * runs a routine that waits, shows and hides in a loop until the player or another event stops it.
 * Turn changes start both afresh, and their releases hide the hand.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/mission/guidance/DragHand.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/StepController.h"
#include "engine/math/Vectors.h"
#include "engine/routine/Routines.h"
#include "foundation/core/RoutineScope.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"

#include <fmt/format.h>

// The dragging hand for a player who does not know how to shoot. Both kinds stay from step to step.
namespace Battle::ConditionClass {

using namespace Engine;

// At the start of the player's turn, and whenever they hesitate or let go without a shot.
class ShotHelper final : public AbstractCondition {
public:
    ShotHelper() : AbstractCondition(ConditionType::OnlyInstance) {}

private:
    static constexpr float NoInputSeconds = 2;

    ConditionDescInfo GetDesc() const override {
        return {"스토리모드에서 유저가 조작(몬스터 샷)을 잘하도록 적절하게 UI를 띄운다.",
                ParamList{{"손가락 시작 위치(없으면 현재 선택 몬스터 위치)", ParamType::Position,
                           ValueType::Vector3, true},
                          {"손가락 방향(없으면 위로)", ParamType::Direction, ValueType::Vector3, true}}};
    }

    void OnInit() override {
        if (HasSwitch("TutorialUI"))
            Events::Send(Event::OnTutorialJoystick);
        if (HasParam(ParamType::Position))
            _manualHandPosition = ParamParser::GetVector3(param, ParamType::Position).Convert();
        if (HasParam(ParamType::Direction))
            _manualHandDirection = ParamParser::GetVector3(param, ParamType::Direction).Convert();
        Hear(Event::OnMonsterNotSelected, &ShotHelper::Do);
        Hear(Event::OnChangeTurn, &ShotHelper::OnChangeTurn);
        Hear(Event::OnShot, &ShotHelper::OnShot);
        Hear(Event::OnInputPress, &ShotHelper::OnInputPress);
        Hear(Event::OnInputRelease, &ShotHelper::OnInputRelease);
        const ArenaEntity& arena = stepController->ArenaEntity();
        // The condition may be created in the middle of a turn, for which no turn change will
        // arrive. So it reads from the arena whether the turn is already being played out and
        // whose it is.
        _shot = arena.IsTurnProcessing();
        if (arena.CurrentTurnTeam() == MyTeam())
            BeginTurn();
    }

    void OnRelease() override {
        _noInputChecks.EndAll();
        DragHand::Hide();
    }

    void OnClearStep() override {
        AbstractCondition::OnClearStep();
        if (HasSwitch("DestroyOnClearStep"))
            Clear();
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        if (turn.Team != MyTeam())
            return;
        // Must come before BeginTurn, since Do shows nothing while _shot is still set from the
        // last turn.
        _shot = _inputProcessing = false;
        BeginTurn();
    }

    void BeginTurn() {
        // Runs even with OnlyErrorSituation, which leaves out just the immediate showing.
        _noInputChecks.Start(CheckNoInput());
        if (!HasSwitch("OnlyErrorSituation"))
            Do();
    }

    Routine CheckNoInput() {
        co_yield Seconds{NoInputSeconds};
        // A touch at 1.5 seconds keeps the hand from appearing at 2. If that touch ends without a
        // shot, OnInputRelease shows it instead.
        if (!_inputProcessing)
            Do();
    }

    // The hand on a skill goes first. It may leave the queue only with the shot, and then ours is too late.
    void Do() {
        ActionPriority& hands = stepController->HandPriority;
        // While another hand has priority, the same call is queued for later. It then checks
        // everything again, so a shot made meanwhile leaves it with nothing to show.
        if (!hands.CanAction(this))
            return hands.AddQueue(this, [this] { Do(); });
        hands.RemoveQueue(this);
        const glm::vec3 point = _manualHandPosition.value_or(ArenaHelper::GetShotDraggableActorPosition());
        // A point at the origin is taken to mean that there is nowhere to put the hand.
        if (!_shot && !IsNear(point, glm::vec3(0)))
            ShowAt(point);
    }

    void ShowAt(glm::vec3 point) const {
        DragHand::Show(point);
        // Needed at every showing and not just once, because hiding the hand turns it back.
        DragHand::Turn(_manualHandDirection);
    }

    void OnShot() {
        _shot = true;
        _noInputChecks.EndAll();
        DragHand::Hide();
    }

    void OnInputPress() {
        _inputProcessing = true;
        DragHand::Hide();
    }

    void OnInputRelease(const Events::OnInputReleaseParam& release) {
        _inputProcessing = true;
        // After a pull without a shot the hand goes to the monster itself, even if a Position
        // parameter put it elsewhere at first.
        if (!_shot && !release.IsShot)
            ShowAt(ArenaHelper::GetShotDraggableActorPosition());
    }

    std::optional<glm::vec3> _manualHandPosition;
    glm::vec3 _manualHandDirection = Forward;
    bool _shot = false;            // in this turn
    bool _inputProcessing = false; // the player has touched the arena in this turn
    Foundation::RoutineScope _noInputChecks;
};
CONDITION_KIND(ShotHelper)

// Only while the player does nothing, and only in their first so many turns.
class ShotHelperDelay final : public AbstractCondition {
public:
    ShotHelperDelay() : AbstractCondition(ConditionType::OnlyInstance) {}

private:
    static constexpr float FIRST_WAIT_TIME = 7;
    static constexpr float DELAY_TIME = 10;
    static constexpr float RETRY_DELAY = 4.95f; // how long a hand stays

    ConditionDescInfo GetDesc() const override {
        return {
            "입력이 없는 경우, 유닛의 위치에 드래그 UI 표시",
            ParamList{{fmt::format("처음 몇 초동안 입력을 기다릴지, 기본값 {} 초", FIRST_WAIT_TIME),
                       ParamType::WaitTime, ValueType::Float, true},
                      {fmt::format("손가락 UI 가 한 번 뜬 뒤로 입력이 없을 경우 몇 초 동안 입력을 기다릴지, "
                                   "기본값 {} 초",
                                   DELAY_TIME),
                       ParamType::DelayTime, ValueType::Float, true},
                      {"손가락 UI 를 몇 턴 동안 띄워줄지, 내 턴만 체크", ParamType::Count, ValueType::Int}}};
    }

    void OnInit() override {
        _firstWaitTime = FloatOr(ParamType::WaitTime, FIRST_WAIT_TIME);
        _delayTime = FloatOr(ParamType::DelayTime, DELAY_TIME);
        _showTurnCount = ParamParser::GetInt(param, ParamType::Count);
        Hear(Event::OnChangeTurn, &ShotHelperDelay::OnChangeTurn);
        // Any of these ends the hints for the rest of the turn, as only a turn change starts the
        // loop again.
        for (const Event event : {Event::OnInputPress, Event::OnInputRelease, Event::OnSetCurrentActor,
                                  Event::OnMonsterDeadExplain, Event::OnSummonerSkillExplain,
                                  Event::OnSkillExplain, Event::OnArenaResult})
            Hear(event, &ShotHelperDelay::DoStop);
    }

    void OnRelease() override { DoStop(); }

    // The loop has no end, so it keeps the engine's pace: a recovery would wait for it for ever.
    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // Runs for either team's turn, so the hand does not outlast the player's and two loops
        // never run side by side.
        DoStop();
        if (turn.Team != MyTeam() || _showTurnCount < 1)
            return;
        // With Count 2 the loop starts in the first two of the player's turns that are announced,
        // and in none after them.
        --_showTurnCount;
        _onDo = Routines::Start(Do(), this);
    }

    Routine Do() {
        // With the default times the hand shows at 7 seconds, hides at 11.95, and shows again
        // about 10 seconds later, at 21.95. _hasShown outlives the turn, so once a hand has been
        // shown, later turns begin with the longer wait.
        while (true) {
            if (const Ref<Actor> monster = actorContainer->CurrentTurnActor()) {
                co_yield Seconds{_hasShown ? _delayTime : _firstWaitTime};
                // The monster may have gone during the wait. Then no hand is shown, and this does
                // not count as a showing.
                _hasShown |= bool(monster);
                if (monster)
                    PointAt(*monster);
                co_yield Seconds{RETRY_DELAY};
                HideHand();
            }
            // Without this pause the loop would spin for ever inside one frame when no actor has
            // the turn.
            co_yield NextFrame{};
        }
    }

    void DoStop() {
        // With no loop running there is no hand of ours. Since all callers share one hand, hiding
        // it here anyway could take away somebody else's.
        if (_onDo == nullptr)
            return;
        // The handle is emptied before the stop, so a further call finds nothing to do.
        Routines::Stop(std::exchange(_onDo, nullptr));
        HideHand();
    }

    // One pull picks and flings a monster, but with the joystick it must be tapped first.
    void PointAt(Actor& monster) {
        if (!ArenaHelper::AimsByJoystick() || !actorContainer->IsMonsterSelected)
            return DragHand::ShowWhereDragsBegin();
        _tappingHand = TutorialMessage::Instance();
        _tappingHand->OnShowMonsterSelectHand(&monster.Owner(), {0, 0, -3});
    }

    void HideHand() {
        DragHand::Hide();
        // The tapping hand belongs to the overlay and is hidden only if this condition has shown
        // it.
        if (const auto overlay = std::exchange(_tappingHand, nullptr))
            overlay->OnHideMonsterSelectHand();
    }

    float _firstWaitTime = 0;
    float _delayTime = 0;
    int _showTurnCount = 0; // left
    bool _hasShown = false;
    Ref<TutorialMessage> _tappingHand; // none while it does not show
    RoutineHandle _onDo;
};
CONDITION_KIND(ShotHelperDelay)

}
