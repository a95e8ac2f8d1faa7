#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace Engine {

class Animator;

// Accompanies some states of the animator on the same object:
//
//     <Animator controller=":Summoner"/>
//     <RandomIdleAnimation states="Idle" BeginTime="3" EndTime="6"/>
//
// Owners find theirs like any other component.
class StateBehaviour : public Component {
public:
    const std::vector<std::string>& States() const { return _states; }
    void SetStates(std::vector<std::string> states) { _states = std::move(states); }

protected:
    friend class Animator;
    DESCRIBED_FIELDS(StateBehaviour)

    virtual void Entered(Animator& animator) {}
    // Every frame in the state. Scaled by the animator's speed; 0 in the frame in which it was entered.
    virtual void Updated(Animator& animator, float seconds) {}
    virtual void Left(Animator& animator) {}

private:
    std::vector<std::string> _states;
};

}
