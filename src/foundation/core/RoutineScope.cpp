/*
 * Ties routines to a host object made at the first Start and again after EndAll, which destroys
 * it.
 */
#include "foundation/core/RoutineScope.h"

#include "foundation/core/CoroutineManager.h"

namespace Foundation {

Engine::RoutineHandle RoutineScope::Start(Engine::Routine routine) {
    struct Host final : Engine::Object {};
    if (_host == nullptr)
        _host = std::make_unique<Host>();
    return CoroutineManager::StartCoroutine(_host.get(), std::move(routine));
}

}
