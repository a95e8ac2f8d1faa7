/*
 * Passes the reset callback on to the engine, for when the run ends.
 */
#include "foundation/core/SingletonComponent.h"

#include "engine/Frame.h"

namespace Foundation::Detail {

void AtNextRun(void (*makeFresh)()) {
    Engine::AtEndOfRun(makeFresh);
}

}
