#pragma once

#include "net/ArenaSceneContext.h"

namespace Net {

// A recorded battle: an arena that needs no game server. So far it shows the arena and plays nothing.
class ReplaySceneContext final : public ArenaSceneContext {
public:
    using ArenaSceneContext::ArenaSceneContext;
};

}
