/*
 * Makes the player pick a given monster, choose a given skill or shoot in a given direction, and
 * clears when that is done. The kinds set up in OnInit, where they register filters with the step
 * controller's input interceptor, hide the turn arrow or show pointers on the tutorial overlay.
 * Events or the filters themselves then lead to Clear. Clearing alone gives nothing back: that is
 * the work of OnRelease, whose shared base part drops the filters and shows the arrow again.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/guidance/ShowHintGuideline.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/FindById.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "battle/mission/steps/StepController.h"
#include "engine/base/Contains.h"
#include "engine/math/Vectors.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "ui/Widgets.h"

// Kinds that point at one thing to do, and refuse the others until it is done.
namespace Battle::ConditionClass {

using namespace Engine;

namespace {

// Whether it is done or cut short, the release gives the player all that was taken. So whoever has one as a
// sub-condition releases it when it clears.
class ForcedAction : public AbstractCondition {
protected:
    void OnRelease() override {
        // Filters are registered with this object as their key, so the release needs no record of
        // which ones a kind has added.
        if (stepController)
            Interceptor().Remove(this);
        // The owner is null for a kind that hid no arrow. One whose turn has ended meanwhile gets
        // no arrow back, since it would mark a monster that cannot act.
        if (_arrowOwner && _arrowOwner->IsActiveTurn())
            _arrowOwner->ShowArrow();
    }

    InputInterceptor& Interceptor() const { return stepController->InputInterceptor; }

    void HideArrow() {
        // Remembered because by the time of the release another actor may have the turn, and the
        // arrow must go back to the one that lost it.
        _arrowOwner = actorContainer->CurrentTurnActor();
        if (_arrowOwner)
            _arrowOwner->HideArrow();
    }

    // The player's monster of the parameter Id.
    Ref<Actor> FindTarget() const {
        const int id = ParamParser::GetInt(param, ParamType::Id);
        // A wrong Id gives null and a log entry. Callers then leave OnInit before they register a
        // filter, so the player is not locked in by a target that does not exist.
        const Ref<Actor> target = FindById(actorContainer->GetMonsters(MyTeam()), id);
        if (!target)
            LogError(fmt::format("Target monster not found, Id : {}", id));
        return target;
    }

    void AllowToPickOnly(int serial) {
        // The serial is captured by value, so the filter does not depend on the target actor
        // staying alive.
        Interceptor().OnChangeShotActorEvent.Add(this, [serial](int picked) { return picked == serial; });
    }

    // The release was told as that of a shot, so the goal has gone: it says what to do instead.
    static bool RefuseShot() {
        MissionStateMessage::Instance()->ShowStepMessage();
        return false;
    }

private:
    Ref<Actor> _arrowOwner;
};

}

class PickTargetMonster final : public ForcedAction {
    // As the minimum drag distance this makes every pull too short for a shot, so the player can
    // pick a monster but not fire it.
    static constexpr float OutOfReach = std::numeric_limits<float>::max();

    ConditionDescInfo GetDesc() const override {
        return {"강제로 지정한 몬스터를 픽샷하게 한다.", ParamList{{"Id", ParamType::Id, ValueType::Int}}};
    }

    void OnInit() override {
        const Ref<Actor> target = FindTarget();
        if (!target)
            return;
        _targetSerial = target->Serial();
        _aiming = Tables().ArrowInfo();
        // This changes the shared record, not a copy, so the old value must be kept for the
        // release. If it is 30, the first condition saves 30; a second one started meanwhile saves
        // OutOfReach, and by that knows on release that it has nothing to restore.
        _minDragDistance = std::exchange(_aiming->MinDragDistance, OutOfReach);
        Hear(Event::OnSetCurrentActor, &PickTargetMonster::OnSetCurrentActor);
        TutorialMessage::Instance()->OnShowPickMonster(&target->Owner());
        HideArrow();
        AllowToPickOnly(_targetSerial);
    }

    void OnRelease() override {
        // Null means that OnInit found no target and took nothing, so there is nothing to give
        // back.
        if (_aiming == nullptr)
            return;
        if (_minDragDistance != OutOfReach) // else another of its kind holds the real one
            _aiming->MinDragDistance = _minDragDistance;
        // The overlay may be gone when a step is torn down, hence the test.
        if (const auto overlay = TutorialMessage::Current())
            overlay->OnHidePickMonster();
        ForcedAction::OnRelease();
    }

    void OnSetCurrentActor(const Events::OnSetCurrentActorParam& picked) {
        // The filter only says whether a pick may happen. The goal counts as reached when the
        // monster has really become the current actor.
        if (picked.Serial == _targetSerial)
            Clear();
    }

    int _targetSerial = 0;
    // Also tells OnRelease whether OnInit got as far as changing the record.
    std::shared_ptr<Common::StaticData::ArrowInfo> _aiming;
    float _minDragDistance = 0;
};
CONDITION_KIND(PickTargetMonster)

class SelectTargetSkill final : public ForcedAction {
    ConditionDescInfo GetDesc() const override {
        return {"스킬을 강제로 선택하게 한다.",
                ParamList{{"스킬 ID", ParamType::Id, ValueType::Int},
                          {"스킬 순서(0번부터)", ParamType::Index, ValueType::Int},
                          {"즉시시전 스킬 대상 몬스터 Id", ParamType::MonsterId, ValueType::Int, true},
                          {"무시 가능한지?(Additional : CanIgnore", ParamType::Additional, ValueType::String,
                           true}}};
    }

    void OnInit() override {
        const bool isForced = !HasSwitch("CanIgnore");
        // Set here and not in a constructor, because it depends on a parameter of the stage data.
        Type = isForced ? ConditionType::None : ConditionType::OnlyFail;
        const int index = ParamParser::GetInt(param, ParamType::Index);
        _skillId = ArenaHelper::GetSkillId(index);
        if (_skillId == 0) // its shade would lie over the arena for good
            throw IndexError(fmt::format("The player has no skill at index {}", index));
        // A skill that is already reserved needs no asking. Clearing before any filter or pointer
        // is set up leaves nothing to undo.
        if (Contains(stepController->ArenaEntity().GetReservedSkillIds(), _skillId))
            return Clear();
        // The parameter is optional, but once given it must name an actor; otherwise nothing is
        // set up and the player stays free.
        if (HasParam(ParamType::MonsterId) && !FindSkillTarget())
            return;
        if (isForced && _target)
            Interceptor().OnActiveToggledInstantSkillEvent.Add(
                this, [this](int serial) { return IsTarget(serial); });
        // Only a forced selection takes the arrow and refuses shots. One that can be ignored just
        // points at the skill.
        if (isForced) {
            HideArrow();
            Interceptor().OnShotReleasedEvent.Add(this, [](auto&, auto&) { return RefuseShot(); });
        }
        // Two events are heard because there are two ways to finish: the toggle reports a
        // selection, the other event a cast.
        Hear(Event::OnToggleSkillResult, &SelectTargetSkill::OnToggleSkillResult);
        Hear(Event::OnInstantSkillActive, &SelectTargetSkill::OnInstantSkillActive);
        _pointsAtSkill = TutorialMessage::Instance();
        _pointsAtSkill->OnShowSelectSkill(index, isForced);
    }

    void OnRelease() override {
        HidePointers();
        ForcedAction::OnRelease();
    }

    // Looks among all actors of the team, while FindTarget looks among its monsters only.
    bool FindSkillTarget() {
        const int id = ParamParser::GetInt(param, ParamType::MonsterId);
        _target = FindById(actorContainer->GetActors(MyTeam()), id);
        if (!_target)
            LogError(fmt::format("Target Monster not found! Id : {}", id));
        return bool(_target);
    }

    // Compares Ids and not serials, so with two monsters of Id 7 on the field either one is
    // accepted.
    bool IsTarget(int serial) const {
        const Ref<ActorBase> picked = actorContainer->GetActor(serial);
        return picked && _target && picked->Id() == _target->Id();
    }

    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle) {
        using enum Common::Types::ToggleSkillResult;
        if (toggle.SkillId != _skillId)
            return;
        // Without a target, Select is the whole task. With one, Select is only half of it and
        // moves the hand from the skill to the monster, while Instant completes it.
        if (toggle.Result == (_target ? Instant : Select)) {
            Clear();
        } else if (toggle.Result == Select) {
            // Clears both pointers first, so a repeated Select does not leave an earlier hand
            // behind.
            HidePointers();
            _pointsAtTarget = TutorialMessage::Instance();
            _pointsAtTarget->OnShowMonsterSelectHand(&_target->Owner(), {0, 0, -3});
        }
    }

    // No toggle tells that a skill has been used on its target; its casting does.
    void OnInstantSkillActive(const Events::OnInstantSkillActiveParam& cast) {
        // The other team may cast a skill with the same id, which must not count as the player's.
        if (cast.IsMyTeam && cast.SkillId == _skillId)
            Clear();
    }

    void HidePointers() {
        // Emptying the pointer as it is read makes a second call harmless, such as the one from
        // the release after the hand has moved on.
        if (const auto overlay = std::exchange(_pointsAtSkill, nullptr))
            overlay->OnHideSelectSkill();
        if (const auto overlay = std::exchange(_pointsAtTarget, nullptr))
            overlay->OnHideMonsterSelectHand();
    }

    int _skillId = 0;
    Ref<ActorBase> _target;                               // of an instant skill
    Ref<TutorialMessage> _pointsAtSkill, _pointsAtTarget; // none while nothing points there
};
CONDITION_KIND(SelectTargetSkill)

// A shot that is near enough to the direction goes exactly that way.
class ManualShot final : public ForcedAction, public IStartableCondition {
    // In degrees, with the limit itself allowed: 12 passes and 12.1 is refused.
    static constexpr float AngleDiffThreshold = 12;
    static constexpr float ErrorMessageSeconds = 2.5f;

    ConditionDescInfo GetDesc() const override {
        return {"지정된 각도로 몬스터를 발사하게 한다.",
                ParamList{{"강제 발사 방향", ParamType::Direction, ValueType::Vector3}}};
    }

    void OnInit() override {
        // Needs length 1, because OnShotReleased multiplies it by a distance to place a lob.
        _targetDirection = Normalise(ParamParser::GetVector3(param, ParamType::Direction).Convert());
        const Ref<Actor> target = FindTarget();
        if (!target)
            return;
        AllowToPickOnly(target->Serial());
        Interceptor().OnShotReleasedEvent.Add(this, std::bind_front(&ManualShot::OnShotReleased, this));
        // Showing it is left to Start, which first waits for DelayTime.
        _showHintGuideline.Init(param, context);
        if (const Ref<Actor> current = actorContainer->CurrentTurnActor())
            stepController->ArenaEntity().ChangeShotActor(current->Serial());
    }

    Routine Start() override {
        co_yield Seconds{ParamParser::GetFloat(param, ParamType::DelayTime)};
        // The actor is asked for after the wait, so it is the one whose turn it is by then.
        _showHintGuideline.Show(actorContainer->CurrentTurnActor(), _targetDirection);
    }

    void OnRelease() override {
        ForcedAction::OnRelease();
        _showHintGuideline.Release();
        HideError();
    }

    // Judges the shot as the player made it and writes the correction into sent. A pull 8 degrees
    // off is accepted and leaves in exactly the target direction; one 20 degrees off shows the
    // error, is refused and leaves sent untouched.
    bool OnShotReleased(const InputReleaseData& shot, InputReleaseData& sent) {
        if (const float angle = AngleBetween(shot.Direction, _targetDirection); angle > AngleDiffThreshold) {
            ShowError(angle);
            return RefuseShot();
        }
        const Ref<Actor> shooter = actorContainer->CurrentTurnActor();
        sent.Direction = _targetDirection;
        // A lob also has a landing point, which must move onto the target line at the same
        // distance. With the shooter at the origin, target direction (0, 0, 1) and a landing point
        // of (1, 0, 7), the new one is about (0, 0, 7.07). A point at zero counts as none.
        if (UtilityTool::IsLobbed(*shooter) && !IsNear(shot.Position, glm::vec3(0)))
            sent.Position =
                shooter->Position() + _targetDirection * glm::distance(shooter->Position(), shot.Position);
        // Clearing may lead straight to the release, as it does under PuzzleHint. The guide line
        // is therefore set afterwards, when that clean-up is over, and the shooter is held in a
        // local reference.
        Clear();
        shooter->InputController()->SetGuideLinePosition(_targetDirection, false, false);
        return true;
    }

    void ShowError(float angle) {
        Debug::LogFormat("ManualShot Failed, angleDiff : {}", angle);
        Events::Send(Event::OnWrongShotDirection);
        // Ends the timer of an earlier error too. After bad shots at 0 and 2 seconds, the old
        // timer would otherwise take the second message away at 2.5 instead of 4.5.
        HideError();
        _showsError = TutorialMessage::Instance();
        _showsError->OnShowFixedDescMessage(UI2::Translate("UI.InGame.MissionInfo.AimingError.Desc"));
        _errorMessageHiding.Start(HideErrorLater());
    }

    Routine HideErrorLater() {
        co_yield Seconds{ErrorMessageSeconds};
        HideError();
    }

    void HideError() {
        _errorMessageHiding.EndAll();
        if (const auto overlay = std::exchange(_showsError, nullptr))
            overlay->OnHideFixedDescMessage();
    }

    glm::vec3 _targetDirection{0};
    ShowHintGuideline _showHintGuideline;
    Ref<TutorialMessage> _showsError;
    Foundation::RoutineScope _errorMessageHiding;
};
CONDITION_KIND(ManualShot)

}
