/*
 * Plays a shot's script for one monster. Go splits the script by owner and fills every mover's
 * waypoints, then its freeze windows and extend infos; from then on FixedUpdate drives each mover
 * by the frame. A step either takes the waypoint that is due or moves on from the last one, by Fly
 * or by Slide. The active type, which extend infos can change in mid-shot, decides whether the
 * monster turns to its path, sets its speed rate and which trail it gets.
 */
#include "battle/core/controllers/MoveController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/controllers/LastFrame.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/Obstacles.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/physics/Physics.h"
#include "protocol/battle/ShotScript.h"
#include "services/BundleManager.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

namespace Battle {

using namespace Engine;
using Common::Protocol::Battle::ByOwner;
using Common::Types::MoveActiveType;
using Obstacles::ObstacleBase;
using UtilityTool::OnGround;
using UtilityTool::YZeroVector;

namespace {

// The server damps on every second step, and reckons with this length for the two.
constexpr float DampingSeconds = 0.033333f;
// How near a rebound has to be to what caused it.
constexpr float ContactMargin = 0.5f;

}

void MoveController::Init() {
    _towardDir = _moveDir = UtilityTool::ForwardOf(_actor->Team());
    SetMoveId(_actor->ActorInfo().GetMoveInfoId());
}

// The cast to ParabolicInfo decides between flying and sliding. A move without a height curve gets
// an empty one, so that nothing of the former move's curve remains.
void MoveController::SetMoveId(int moveId) {
    if (moveId == _moveId)
        return;
    _moveId = moveId;
    _staticInfo = Tables().MoveInfos()[moveId];
    const auto* lob = dynamic_cast<const Common::StaticData::ParabolicInfo*>(_staticInfo.get());
    _isParabolic = lob != nullptr;
    const auto heights = lob != nullptr ? BundleManager::Load<Curve>(lob->HeightGraphPrefabPath) : nullptr;
    _heightGraph = heights != nullptr ? *heights : Curve();
}

void MoveController::SetTowardDir(glm::vec3 direction) {
    if (!LockDirection)
        _towardDir = direction;
}

// A script with fewer than two positions starts nothing and leaves the movers as they were.
void MoveController::Go(const Common::Protocol::Battle::ShotResult& shotResult) {
    if (shotResult.positions_size() < 2)
        return;
    const auto moverOf = [&](int serial) -> Ref<MoveController> {
        const auto monster = _actor->GetActorContainer().GetMonster(serial);
        return monster ? monster->MoveController() : nullptr;
    };

    auto waypoints = ByOwner(shotResult.positions());
    _lastHitOurTeam = nullptr;
    Begin(std::move(waypoints[_actor->Serial()]), MoveActiveType::Owner);
    PlayShotAnimation();
    AttachTrail();
    for (auto& [serial, own] : waypoints)
        if (const auto mover = moverOf(serial); mover && mover.Get() != this)
            mover->Reserve(std::move(own));
    // A waypoint on frame 0 is the start itself, so it is taken here directly; ReachWaypoint would
    // show bumps and count it as a rebound.
    if (IsMoving() && _positionInfos.front().Frame == 0)
        TakeWaypoint();

    // Freeze windows and extend infos come only after the waypoints, because Begin empties both in
    // each mover. These loops include the shooter too.
    for (auto& [serial, own] : ByOwner(shotResult.freeze_infos()))
        if (const auto mover = moverOf(serial))
            mover->_moveFreezeController.SetFreezeInfo(std::move(own));
    for (auto& [serial, own] : ByOwner(shotResult.move_extend_infos()))
        if (const auto mover = moverOf(serial))
            mover->SetExtendInfo(std::move(own));
}

// With a speed of 0 the monster rests where it is until its first waypoint gives it a speed. Its
// type stays Undefined, which marks it as pushed, until an extend info changes that.
void MoveController::Reserve(std::vector<PositionInfo> positionInfos) {
    Begin(std::move(positionInfos), MoveActiveType::Undefined);
    _speed = 0;
}

// Frames are cut to LastFrameOfAShot, so that no waypoint lies beyond the end of the shot. The
// shooter and the reserved monsters both start through here.
void MoveController::Begin(std::vector<PositionInfo> positionInfos, MoveActiveType type) {
    _positionInfos = std::move(positionInfos);
    for (PositionInfo& waypoint : _positionInfos)
        waypoint.Frame = std::min(waypoint.Frame, LastFrameOfAShot);
    _positionIndex = 0;
    _dampingSpeed = 0;
    _nextTurnDamping = true;
    _activeType = type;
    _moveFreezeController.SetFreezeInfo({}); // what an earlier shot has left counts by that one's frames
    SetExtendInfo({});
}

void MoveController::SetExtendInfo(std::vector<MoveExtendInfo> extendInfos) {
    _extendInfos = std::move(extendInfos);
    _extendIndex = 0;
}

void MoveController::CleanUp() {
    _positionInfos.clear();
    _trailEffectSerial.Stop();
}

void MoveController::FixedUpdate(float seconds, int frame) {
    if (!IsMoving())
        return;
    // The extend info goes first, so that a waypoint on the same frame already sees the new type
    // when it decides on turning and trail.
    TakeExtendInfo(frame);
    // Begin and TakeWaypoint set the flag to true, and it is flipped before use: the first step
    // after a waypoint does not damp, the second does, the third does not.
    _nextTurnDamping = !_nextTurnDamping;
    if (_positionInfos[_positionIndex].Frame <= frame) {
        ReachWaypoint(frame);
        return;
    }
    if (_speed == 0)
        return;

    // The freeze factor shortens the step: at speed 10, a step of 0.02 s and a factor of 0.5 it
    // covers 0.1 instead of 0.2.
    const float freezeSpeed = _moveFreezeController.FreezeSpeed(frame);
    const glm::vec3 position = _actor->Position() + freezeSpeed * seconds * _speed * _moveDir;
    if (!std::isfinite(glm::dot(position, position))) // it waits for its next waypoint
        return;
    // A parabolic monster flies only in its own active turn; pushed by another it slides like the
    // rest.
    if (_isParabolic && _actor->IsActiveTurn())
        Fly(position, frame);
    else
        Slide(position, freezeSpeed);
    _prevMoveDir = _moveDir;
}

void MoveController::TakeExtendInfo(int frame) {
    if (_extendIndex >= _extendInfos.size() || _extendInfos[_extendIndex].Frame > frame)
        return;
    const MoveExtendInfo& extend = _extendInfos[_extendIndex++];
    // This has to be known before the type is overwritten below. Only a pushed monster that now
    // goes by itself gets the start of a shot: animation, facing and trail.
    const bool isLaunched =
        extend.Type == MoveActiveType::ForceGo && _activeType == MoveActiveType::Undefined;
    _activeType = extend.Type;
    _dampingSpeed = extend.DampingSpeed;
    if (!isLaunched)
        return;
    PlayShotAnimation();
    _towardDir = _moveDir;
    TurnToFacing();
    AttachTrail();
}

// Taking the last waypoint moves the index past the end, which makes IsMoving false.
void MoveController::TakeWaypoint() {
    const PositionInfo& waypoint = _positionInfos[_positionIndex++];
    _actor->SetPosition(OnGround(waypoint.Position));
    _moveDir = OnGround(waypoint.Direction);
    _speed = waypoint.Speed;
    _nextTurnDamping = true;
    if (!LockDirection && IsSelfPropelled()) {
        _towardDir = _moveDir;
        TurnToFacing();
    }
}

// The direction of arrival and the punctuality are read first, because TakeWaypoint replaces the
// direction and moves the index on. The bump effects need the arrival, as the new direction
// already leads away from what was hit.
void MoveController::ReachWaypoint(int frame) {
    const glm::vec3 incoming = _prevMoveDir = _moveDir;
    const bool isOnTime = _positionInfos[_positionIndex].Frame == frame;
    TakeWaypoint();
    AttachTrail();
    if (!IsMoving()) {
        _actor->Arrived();
        if (!_actor) // a listener has removed it
            return;
        _trailEffectSerial.Stop();
        ActorEffects::Attach(*_actor, _actor->Effects().ShotEndEffectPath);
        // Only an arrival on the exact frame stops the movement animation rate; a waypoint caught
        // up late leaves it as it is.
        if (isOnTime)
            _actor->SetMoveSpeedRate(0);
    }
    ShowWallHits(incoming);
    ShowOwnSummonerHit(incoming);
}

void MoveController::Fly(glm::vec3 position, int frame) {
    // The length is at least 1 frame, so the division below cannot be by zero. With waypoints on
    // frames 0 and 40, frame 10 reads the curve at 0.25.
    const double takeOff = _positionIndex > 0 ? _positionInfos[_positionIndex - 1].Frame : 0;
    const double frames = std::max(1.0, _positionInfos[_positionIndex].Frame - takeOff);
    position.y = _heightGraph(static_cast<float>(frame / frames));
    _actor->SetMoveSpeedRate(1);
    for (const auto& body :
         Physics::Overlap(position, _actor->AttackSize(), Layers::Mask({"BreakableObject"})))
        if (const auto obstacle = body ? body->Owner().GetFromParents<ObstacleBase>() : nullptr)
            obstacle->Hit();
    _actor->SetPosition(position);
}

// Damping of 3 without a freeze takes 3 * 0.033333, about 0.1, off the speed once for two steps.
// The position was worked out before that, so the lower speed counts from the next step. A damping
// speed from an extend info goes before the record's own rule, and the speed stops at 0 instead of
// turning backwards.
void MoveController::Slide(glm::vec3 position, float freezeSpeed) {
    if (_nextTurnDamping)
        _speed -= freezeSpeed * DampingSeconds *
                  (_dampingSpeed > 0 ? _dampingSpeed : _staticInfo->GetDampingSpeed(_speed));
    _speed = std::max(_speed, 0.f);
    if (IsSelfPropelled())
        _actor->SetMoveSpeedRate(_staticInfo->GetSpeedRate(_speed));
    // The sweep needs the old position, so it runs before SetPosition.
    ShowPassing(_actor->Position(), position);
    _actor->SetPosition(position);
}

bool MoveController::IsSelfPropelled() const {
    return _activeType == MoveActiveType::Owner || _activeType == MoveActiveType::ForceGo;
}

void MoveController::TurnToFacing() {
    // A zero vector gives no direction to look in, so the facing stays.
    if (_towardDir != glm::vec3(0))
        _actor->Rotate(LookRotation(_towardDir));
}

// One trail is held at a time, and a later call does not replace it. Pushed monsters get one only
// when their team is not the active one.
void MoveController::AttachTrail() {
    if (_trailEffectSerial.IsHeld())
        return;
    if (IsSelfPropelled())
        _trailEffectSerial.Attach(*_actor, _actor->Effects().ShotTrailEffectPath);
    else if (!_actor->IsActiveTeam())
        _trailEffectSerial.Attach(*_actor, Tables().EffectInfo()->PushedTrailEffectPath);
}

void MoveController::PlayShotAnimation() {
    if (const auto animation = _actor->Animation())
        animation->Shot();
}

// The script says nothing of obstacles and team-mates that the monster passes through.
void MoveController::ShowPassing(glm::vec3 from, glm::vec3 to) {
    std::array<Physics::Hit, 32> hits;
    const int count =
        Physics::Sweep(from, _actor->AttackSize(), Normalise(to - from), glm::distance(from, to),
                       Layers::Mask({"BreakableObject", "Actor"}), hits);
    for (const Physics::Hit& hit : std::span(hits).first(static_cast<size_t>(count))) {
        if (!hit.Body || hit.Point == glm::vec3(0)) // it was touching that before this step
            continue;
        const SceneObject& body = hit.Body->Owner();
        if (const auto obstacle = body.GetFromParents<ObstacleBase>()) {
            obstacle->Hit();
            ActorEffects::ShowBump(*_actor, hit.Point, Tables().EffectInfo()->HitWallEffectPath);
        } else if (const auto mate = body.Get<Actor>(); mate && mate->Team() == _actor->Team() &&
                                                        mate != _actor && !mate->IsSummoner() &&
                                                        mate != _lastHitOurTeam) {
            // The sweep meets the same mate on several steps in a row, so it is remembered and
            // shows one effect until another mate is hit. Go forgets it for the next shot.
            _lastHitOurTeam = mate;
            ActorEffects::PlayAt(*_actor, hit.Point, Tables().EffectInfo()->OurMonsterHitEffectPath);
        }
    }
}

// Only walls ahead of the arrival count: moving along (1,0,0), a contact at an offset of
// (0.8,0,0.2) gives 0.8 and is shown, one at (-0.8,0,0.2) is not.
void MoveController::ShowWallHits(glm::vec3 incoming) {
    const glm::vec3 position = _actor->Position();
    for (const auto& wall : Physics::Overlap(position, _actor->AttackSize() + ContactMargin,
                                             Layers::Mask({NeutralEntity::WallLayerName}))) {
        const glm::vec3 contact = YZeroVector(wall->ClosestPoint(position));
        if (glm::dot(incoming, contact - position) >= 0)
            ActorEffects::ShowBump(*_actor, contact, Tables().EffectInfo()->HitWallEffectPath);
    }
}

// Contact is judged by distance: radii of 1 and 1.5 with the margin of 0.5 reach up to 3. The
// effect sits on the monster's edge that faces the summoner.
void MoveController::ShowOwnSummonerHit(glm::vec3 incoming) {
    const auto summoner = _actor->GetActorContainer().GetSummoner(_actor->Team());
    const glm::vec3 position = _actor->Position();
    const float size = _actor->AttackSize();
    if (!summoner ||
        glm::distance(position, summoner->Position()) > size + ContactMargin + summoner->DefenseSize())
        return;
    const glm::vec3 toward = Normalise(YZeroVector(summoner->Position() - position));
    if (glm::dot(incoming, toward) >= 0)
        ActorEffects::ShowBump(*_actor, position + toward * size,
                               Tables().EffectInfo()->OurSummonerHitEffectPath);
}

}
