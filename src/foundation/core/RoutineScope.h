#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <memory>

namespace Foundation {

// Routines of the CoroutineManager that end together: with EndAll, which one of them may call itself, or with
// the scope.
class RoutineScope {
public:
    Engine::RoutineHandle Start(Engine::Routine routine);
    void EndAll() { _host = nullptr; }

private:
    std::unique_ptr<Engine::Object> _host;
};

}
