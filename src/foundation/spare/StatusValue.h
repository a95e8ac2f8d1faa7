#pragma once

#include "foundation/spare/SimulationState.h"

namespace Common::Simulation::State {

struct StatusValueState : StateCloner<StatusValueState> {
    float IncreaseValue = 0;
    float DecreaseValue = 0; // 0 or negative
};

// What buffs and skills add to one of a monster's numbers, raising and lowering apart.
class StatusValue : public StateContainer<StatusValue, StatusValueState> {
public:
    void AddValue(float value) { Part(value) += value; }
    // Takes an earlier AddValue of the same value back.
    void RemoveValue(float value) { Part(value) -= value; }

    float Sum() const { return _state->IncreaseValue + _state->DecreaseValue; }
    bool IsZero() const { return _state->IncreaseValue <= 0 && _state->DecreaseValue >= 0; }

    float& IncreaseValue() { return _state->IncreaseValue; }
    float& DecreaseValue() { return _state->DecreaseValue; }

private:
    float& Part(float value) { return value >= 0 ? _state->IncreaseValue : _state->DecreaseValue; }
};

}
