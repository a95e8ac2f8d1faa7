#pragma once

#include "battle/core/controllers/MoveFreezeController.h"
#include "engine/base/Ref.h"
#include "engine/math/Curve.h"
#include "presentation/effects/StoppableEffect.h"
#include "protocol/battle/Forward.h"
#include "staticdata/tables/RecordPointer.h"

#include <glm/vec3.hpp>

namespace Common::StaticData {
struct MoveInfo;
}

namespace Battle {

class Actor;

// Moves one monster along the server's waypoints. On a waypoint's frame it stands exactly there; in between
// it slides on and slows down by the server's own rule, so that the next waypoint has little to correct.
class MoveController final : public Engine::Object {
public:
    using PositionInfo = Common::Simulation::PositionInfo;
    using MoveExtendInfo = Common::Simulation::MoveExtendInfo;

    explicit MoveController(Engine::Ref<Actor> actor) : _actor(actor) {}
    void Init();

    // For the shooter: it hands every other monster its part of the script.
    void Go(const Common::Protocol::Battle::ShotResult& shotResult);
    void Reserve(std::vector<PositionInfo> positionInfos);
    void SetExtendInfo(std::vector<MoveExtendInfo> extendInfos);
    void FixedUpdate(float seconds, int frame);
    void CleanUp();

    bool IsMoving() const { return _positionIndex < _positionInfos.size(); }
    float Speed() const { return _speed; }
    glm::vec3 PrevMoveDir() const { return _prevMoveDir; }
    Battle::MoveFreezeController& MoveFreezeController() { return _moveFreezeController; }

    glm::vec3 TowardDir() const { return _towardDir; }
    void SetTowardDir(glm::vec3 direction); // not while it is locked
    bool LockDirection = false;

    // Its way of moving, which a skill may change.
    bool IsParabolic() const { return _isParabolic; }
    int MoveId() const { return _moveId; }
    void SetMoveId(int moveId);
    const Common::StaticInfo::RecordPointer<Common::StaticData::MoveInfo>& StaticInfo() const {
        return _staticInfo;
    }

private:
    void Begin(std::vector<PositionInfo> positionInfos, Common::Types::MoveActiveType type);
    void TakeExtendInfo(int frame);
    void TakeWaypoint();
    void ReachWaypoint(int frame);
    void Fly(glm::vec3 position, int frame);
    void Slide(glm::vec3 position, float freezeSpeed);
    bool IsSelfPropelled() const;
    void TurnToFacing();
    void AttachTrail();
    void PlayShotAnimation();

    void ShowPassing(glm::vec3 from, glm::vec3 to);
    void ShowWallHits(glm::vec3 incoming);
    void ShowOwnSummonerHit(glm::vec3 incoming);

    Engine::Ref<Actor> _actor;
    int _moveId = 0;
    Common::StaticInfo::RecordPointer<Common::StaticData::MoveInfo> _staticInfo;
    bool _isParabolic = false;
    Engine::Curve _heightGraph;

    std::vector<PositionInfo> _positionInfos;
    size_t _positionIndex = 0; // the next
    std::vector<MoveExtendInfo> _extendInfos;
    size_t _extendIndex = 0;
    Battle::MoveFreezeController _moveFreezeController;

    Common::Types::MoveActiveType _activeType{};
    float _speed = 0;
    float _dampingSpeed = 0; // with 0 or less it goes by the speed
    bool _nextTurnDamping = false;
    glm::vec3 _towardDir{0, 0, 1};
    glm::vec3 _moveDir{0, 0, 1};
    glm::vec3 _prevMoveDir{0};
    Engine::Ref<Actor> _lastHitOurTeam;
    Presentation::StoppableEffect _trailEffectSerial;
};

}
