/*
 * Runs a monster's combo, sling and auto actions through one shared state machine. Reserve copies
 * the owner's hits and events out of the script and notes the start frame; FixedUpdate then waits
 * for that frame, activates the action and updates it until it is done. TurnStart clears what is
 * left and has to come before Reserve, because it also takes back the mark that lets FixedUpdate
 * step. The three subclasses differ in which maker and records they use, what they hand over on
 * activation, and whether a late start is allowed.
 */
#include "battle/core/controllers/ActionControllers.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/controllers/LastFrame.h"
#include "engine/OfThisRun.h"
#include "foundation/core/Debug.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/AutoAction.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"

namespace Battle {

using namespace Engine;
using Common::Protocol::Battle::ShotResult;

namespace {

struct CurvedParent {
    Ref<SceneObject> Object;
};

// An action is called as its record's class is: "Bomb".
std::string KindOf(const Common::StaticData::Action::MonsterActionInfo& record) {
    const std::string name = TypeNameOf(record);
    // Cuts off all up to the last dot, so "A.B.Bomb" becomes "Bomb". Without a dot, rfind gives
    // npos, which wraps to 0 when 1 is added, and the whole name stays.
    return name.substr(name.rfind('.') + 1);
}

// A record keeps its turn in the list even with a place that is none, since kinds pair records by their
// order.
glm::vec3 PlaceOf(const Common::Protocol::Battle::Vector2& sent) {
    if (Common::Protocol::Battle::IsPlace(sent))
        return Common::Protocol::Battle::ToScene(sent);
    Debug::LogWarning("A record of an action names no place");
    return glm::vec3(0);
}

}

template <class Kind>
Ref<Kind> ActionController::Create(const std::function<std::unique_ptr<Kind>(Actor&)>& make) {
    std::unique_ptr<Kind> action = make ? make(*_owner) : nullptr;
    // Taken before the move, because _action keeps only the base type. The subclass holds this Ref
    // to reach the calls of its own kind, while the base class owns the object.
    const Ref<Kind> made = action.get();
    _action = std::move(action);
    if (_action)
        _action->Init(_owner, _damageInfos, _extendInfos);
    return made;
}

template <class Damages, class Extends>
void ActionController::ReserveRecords(int startFrame, const Damages& damages, const Extends& extends) {
    // Leaves before the turn is marked active, so a script for a missing action logs a warning and
    // nothing waits for it.
    if (!_action) {
        Debug::LogWarningFormat("{} has no such action as the script starts on frame {}", _owner->ToString(),
                                startFrame);
        return;
    }
    const ActorContainer& actors = _owner->GetActorContainer();
    // The action was given references to these two lists in Create, so they are cleared and
    // refilled in place.
    _damageInfos.clear();
    for (const auto& sent : damages)
        if (sent.owner_serial() == _owner->Serial())
            _damageInfos.push_back(
                {sent.frame_count(), sent.index(), actors.GetActor(sent.target_serial()), sent.damage()});
    _extendInfos.clear();
    for (const auto& sent : extends)
        if (sent.owner_serial() == _owner->Serial())
            _extendInfos.push_back({sent.frame_count(), sent.index(), actors.GetActor(sent.target_serial()),
                                    PlaceOf(sent.position())});
    _startFrameCount = startFrame;
    _activeThisTurn = true;
    _currentState = State::Reserve;
}

void ActionController::FixedUpdate(int frameCount) {
    if (!_activeThisTurn)
        return;
    // The turn waits for every action, so one that fails is over.
    try {
        Step(frameCount);
    } catch (const std::exception& error) {
        Debug::LogException(error);
        CutOff();
    }
}

void ActionController::CutOff() {
    // Set first, so the controller counts as idle even if the action throws while it is cut off.
    _currentState = State::Wait;
    if (_action && _action->IsDoing())
        _action->CutOff();
}

void ActionController::Step(int frameCount) {
    // Also catches an action that is still reserved by then, since Reserve counts as doing.
    if (IsDoing() && frameCount > LastFrameOfAShot)
        throw InvalidOperationError(fmt::format("An action of {} does not end", _owner->ToString()));
    if (_currentState == State::Activate) {
        _action->UpdateAction(frameCount);
        if (!_action->IsDoing())
            _currentState = State::Wait;
    } else if (_currentState == State::Reserve && frameCount >= _startFrameCount) {
        // With a start frame of 10, frame 9 does nothing, frame 10 activates and frame 11 brings
        // the first update. If the first step comes on frame 12, a sling still starts, while the
        // others throw and FixedUpdate cuts them off.
        if (frameCount > _startFrameCount && !StartsLate())
            throw InvalidOperationError(
                fmt::format("An action of {} has missed its frame {}", _owner->ToString(), _startFrameCount));
        // Set before the call, so that a CutOff made during the activation is not overwritten.
        _currentState = State::Activate;
        Activate();
    }
}

void ActionController::TurnStart(bool isActiveTeam, bool isActiveTurn) {
    _activeThisTurn = false;
    CutOff(); // what an earlier turn has left is never stepped again, and must not hold up this one
    if (_action)
        _action->TurnStart(isActiveTeam, isActiveTurn);
}

// Combo

Ref<SceneObject> ComboActionController::ComboActionCurvedParent() {
    Ref<SceneObject>& parent = OfThisRun<CurvedParent>().Object;
    if (!parent)
        parent = SceneObject::Create("ComboActionCurvedParent");
    return parent;
}

void ComboActionController::DestroyCurvedMissileAll() {
    SceneObject::Destroy(OfThisRun<CurvedParent>().Object);
}

void ComboActionController::Init() {
    // A monster without this record keeps _combo empty, and the checks on it below make the
    // controller answer as having no action.
    if (_owner->Info()->ComboActionInfo)
        _combo = Create(_owner->GetActorContainer().Makers().ComboAction);
}

void ComboActionController::Reserve(Ref<Actor> activator, int startFrame, const ShotResult& shot) {
    _activator = activator;
    ReserveRecords(startFrame, shot.combo_action_damages(), shot.combo_action_extends());
}

void ComboActionController::Activate() {
    // _combo is there by now: Step gets here from Reserve alone, and ReserveRecords refuses that
    // state without an action.
    _combo->Activate(_activator);
    OnComboActionActivate(_owner);
}

void ComboActionController::LockOnTarget(Ref<ActorBase> target) {
    if (CanLockOn())
        _combo->SetForceLockOnTarget(target);
}

std::string ComboActionController::GetComboActionType() const {
    return _combo ? KindOf(*_owner->Info()->ComboActionInfo) : "";
}

// Sling

void SlingActionController::Init() {
    if (_owner->Info()->SlingActionInfo)
        _sling = Create(_owner->GetActorContainer().Makers().SlingAction);
}

void SlingActionController::Reserve(Ref<ActorBase> target, int startFrame, const ShotResult& shot) {
    // Only kept here; the action gets it when its frame comes.
    _target = target;
    ReserveRecords(startFrame, shot.sling_action_damages(), shot.sling_action_extends());
}

void SlingActionController::Activate() {
    _sling->Activate(_target);
}

void SlingActionController::Arrived() {
    if (_sling)
        _sling->Arrived();
}

// Auto

void AutoActionController::Init() {
    if (_owner->Info()->AutoActionInfo)
        _auto = Create(_owner->GetActorContainer().Makers().AutoAction);
}

void AutoActionController::Reserve(const Common::Protocol::Battle::AutoAction& script) {
    // The script of an auto action brings its own start frame and lists, where the other two read
    // theirs from the result of the shot.
    ReserveRecords(script.StartFrame, script.Hits, script.Events);
}

void AutoActionController::Activate() {
    _auto->Activate();
    OnAutoActionActivate(_owner);
}

std::string AutoActionController::GetAutoActionType() const {
    return _auto ? KindOf(*_owner->Info()->AutoActionInfo) : "";
}

}
