#include "online/requests/Openers.h"

#include "engine/OfThisRun.h"

namespace Lobby {

Openers& Openers::Instance() {
    return Engine::OfThisRun<Openers>();
}

}
