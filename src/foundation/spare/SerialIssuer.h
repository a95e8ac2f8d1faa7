#pragma once

#include "foundation/spare/SimulationState.h"

namespace Common::Simulation::State {

struct SerialIssuerState : StateCloner<SerialIssuerState> {
    int LastIssuedSerial = 0;
};

// Hands out 1, 2, 3 and so on, to several threads if need be.
class SerialIssuer : public StateContainer<SerialIssuer, SerialIssuerState> {
public:
    // Not a std::atomic: the state has to be copied.
    int Issue() { return __atomic_add_fetch(&_state->LastIssuedSerial, 1, __ATOMIC_SEQ_CST); }
};

}
