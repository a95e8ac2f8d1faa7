#pragma once

#include "foundation/core/SingletonComponent.h"

#include <map>

namespace VirtualSpace {

class SpaceContext;

// Keeps one stage of each kind and shows one at a time, so that a screen can show a living monster:
//
//     const auto stage = VirtualSpaceManager::Instance()->ShowContext("MonsterWalkContext");
//     stage->SetReady(actorId);
//     picture->SetTexture(stage->OutputTexture());
class VirtualSpaceManager final : public Foundation::SingletonComponent<VirtualSpaceManager> {
public:
    // By the name of its template. It lasts as long as the active scene.
    Engine::Ref<SpaceContext> ShowContext(const std::string& kind);
    void Hide();

protected:
    void Init() override {}

private:
    std::map<std::string, Engine::Ref<SpaceContext>> _contexts;
    Engine::Ref<SpaceContext> _currentContext;
};

}
