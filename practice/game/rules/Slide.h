#pragma once

#include "practice/game/rules/Shot.h"

namespace Practice::Game {

// A monster slides until it rests, frame by frame just as a client moves it between waypoints, and a waypoint
// is written wherever the client could not know what happens. By itself it rebounds from walls and summoners
// and passes all else, as one that was pushed does.
class Slide {
public:
    using MoveType = Common::Types::MoveActiveType;

    Slide(Shot& shot, Unit& mover, MoveType type) : _shot(shot), _mover(mover), _type(type) {}
    virtual ~Slide() = default;

    // Gives the frame at which it rests. A damping of 0 is the monster's own.
    int Run(int frame, Vector2 direction, float speed, float damping = 0);

protected:
    enum class Meeting { None, Passes, Rebounds };

    // How it meets this body, if at all, and within which distance of its middle.
    virtual Meeting MeetingWith(const Unit& body) const;
    virtual float Reach(const Unit& body) const { return _mover.AttackSize() + body.DefenseSize(); }
    // The mover stands at the contact. May change `_speed`; none for a wall.
    virtual void OnContact(Unit* body, Vector2 heading) {}

    Shot& _shot;
    Unit& _mover;
    int _frame = 0;
    float _speed = 0;

private:
    struct Obstacle {
        Approach Where;
        Unit* Body;
        Meeting How;
    };

    void Step();
    void FeelDrag();
    void SetDamping(float damping);
    float DampingStep() const;
    std::vector<Obstacle> ObstaclesWithin(float length) const;
    bool Meet(const Obstacle& obstacle);
    void AddWaypoint();

    const MoveType _type;
    Vector2 _direction;
    float _ownDamping = 0;
    float _damping = 0;
    float _drag = 0;
    bool _dampsNow = true;
    const Unit* _lastMet = nullptr;
};

// Throws the victim along the direction, if it can be moved. Gives the frame at which it rests.
std::optional<int> Push(Shot& shot, Unit& victim, int frame, Vector2 direction, float speed, float damping);

}
