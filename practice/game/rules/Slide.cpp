/*
 * Moves a unit frame by frame until its speed is 0, with waypoints at the start, at contacts that
 * change its course or speed, and at rest. Each step settles the drag, then takes the obstacles
 * within its length by distance, and the first that Meet reports ends the step. The places go into
 * the shot's tracks for later lookups. Push runs such a slide for a thrown unit.
 */
#include "practice/game/rules/Slide.h"

#include "engine/base/StableSort.h"
#include "staticdata/records/battle/MoveInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

constexpr float DampingSeconds = 0.033333f; // every second frame
constexpr int LongestSlide = 600;           // frames, whatever the tables say

}

int Slide::Run(int frame, Vector2 direction, float speed, float damping) {
    _frame = frame;
    _direction = direction;
    _speed = speed;
    _ownDamping = damping;
    if (_type != MoveType::Owner)
        SetDamping(damping);
    AddWaypoint();
    _shot.Track(_mover, frame, _mover.Position);
    do {
        ++_frame;
        // Step writes the resting waypoint once the speed is 0, so the limit only clears the speed
        // and lets one more step run. A slide begun at frame 100 ends at 700 at the latest.
        if (_frame - frame >= LongestSlide)
            _speed = 0;
        Step();
        _shot.Track(_mover, _frame, _mover.Position);
    } while (_speed > 0);
    return _frame;
}

void Slide::Step() {
    FeelDrag();
    const float freeze = _shot.FreezeFactor(_mover, _frame);
    const float length = freeze * FrameSeconds * _speed;
    const Vector2 from = _mover.Position;
    for (const Obstacle& obstacle : ObstaclesWithin(length)) {
        _mover.Position = from + _direction * obstacle.Where.Distance;
        if (Meet(obstacle))
            return AddWaypoint(); // and the rest of the step is dropped
    }
    _mover.Position = from + _direction * length;
    // AddWaypoint leaves the flag true, so the first step after a waypoint goes undamped and the
    // second is damped. A freeze factor of 0.5 halves the damping as well as the distance.
    _dampsNow = !_dampsNow;
    if (_dampsNow)
        _speed = std::max(0.0f, _speed - freeze * DampingStep());
    if (_speed <= 0)
        AddWaypoint();
}

// A client knows only the monster's own damping or a fixed one, so a bog fixes it at what it is on entering.
void Slide::FeelDrag() {
    float drag = 0;
    for (const SkillUse& use : _shot.State.Uses)
        if (use.Drag > 0 && use.Team != _mover.Team &&
            Vector2::Distance(_mover.Position, _shot.State.PlaceOf(use)) < use.Radius)
            drag += use.Drag;
    if (drag == std::exchange(_drag, drag))
        return;
    // With an own damping of 3 at the present speed and a drag of 2, the damping stays at 5 until
    // the sum of drags changes. With no drag left, a _ownDamping of 0 hands it back to the table.
    const float own = _ownDamping > 0 ? _ownDamping : _mover.Move->GetDampingSpeed(_speed);
    SetDamping(drag > 0 ? own + drag : _ownDamping);
}

void Slide::SetDamping(float damping) {
    _damping = damping;
    auto* change = _shot.Script.add_move_extend_infos();
    change->set_owner_serial(_mover.Serial);
    change->set_active_type(static_cast<int>(_type));
    change->set_frame_count(_frame);
    change->set_damping(damping);
}

float Slide::DampingStep() const {
    return DampingSeconds * (_damping > 0 ? _damping : _mover.Move->GetDampingSpeed(_speed));
}

Slide::Meeting Slide::MeetingWith(const Unit& body) const {
    return body.IsSummoner() ? Meeting::Rebounds : Meeting::None;
}

std::vector<Slide::Obstacle> Slide::ObstaclesWithin(float length) const {
    std::vector<Obstacle> obstacles;
    if (length <= 0)
        return obstacles;
    const auto add = [&](const std::optional<Approach>& approach, Unit* body, Meeting how) {
        if (approach && approach->Distance <= length)
            obstacles.push_back({*approach, body, how});
    };
    for (const Wall& wall : _shot.State.Walls)
        add(ApproachBox(_mover.Position, _direction, wall.Area, _mover.AttackSize()), nullptr,
            Meeting::Rebounds);
    for (Unit& body : _shot.State.Units) {
        // The body met last is passed over, or a monster still touching it could meet it again at
        // once. A wall has no body, so meeting one clears _lastMet and that body counts again.
        if (body.IsOut || &body == &_mover || &body == _lastMet)
            continue;
        if (const Meeting how = MeetingWith(body); how != Meeting::None)
            add(ApproachCircle(_mover.Position, _direction, body.Position, Reach(body)), &body, how);
    }
    Engine::StableSort(obstacles, {}, [](const Obstacle& obstacle) { return obstacle.Where.Distance; });
    return obstacles;
}

// True when the client has to be told.
bool Slide::Meet(const Obstacle& obstacle) {
    const float speedBefore = _speed;
    const Vector2 heading = _direction;
    OnContact(obstacle.Body, heading);
    if (obstacle.How == Meeting::Passes && _speed == speedBefore)
        return false;
    // Only walls have a null body, and they are listed as rebounding, so the first test keeps the
    // second from reading through null.
    if (obstacle.How == Meeting::Rebounds || obstacle.Body->Team != _mover.Team)
        _lastMet = obstacle.Body;
    // No step after a waypoint is damped: without this, a monster wedged in would rattle on and on.
    _speed = std::max(0.0f, _speed - DampingStep());
    if (obstacle.How == Meeting::Rebounds && _speed > 0)
        _direction = Rebound(heading, obstacle.Where.Normal);
    return true;
}

void Slide::AddWaypoint() {
    _dampsNow = true;
    // One that rests keeps its facing: an action that the last contact has set off may have turned it.
    if (_type != MoveType::Pushing && _speed > 0)
        _mover.Facing = _direction;
    _shot.AddWaypoint(_mover, _frame, _direction, _speed);
}

std::optional<int> Push(Shot& shot, Unit& victim, int frame, Vector2 direction, float speed, float damping) {
    if (speed <= 0 || !shot.State.CanBeMoved(victim))
        return std::nullopt;
    // A push waits for the waypoints already written: with the last at frame 40, a push at 30 sets
    // out at 41. Without any, MovesUntil gives -1 and the frame stands.
    return Slide(shot, victim, Slide::MoveType::Pushing)
        .Run(std::max(frame, shot.MovesUntil(victim) + 1), direction, speed, damping);
}

}
