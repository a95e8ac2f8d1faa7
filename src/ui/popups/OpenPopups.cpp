#include "ui/popups/OpenPopups.h"

#include "engine/OfThisRun.h"
#include "engine/base/Contains.h"
#include "engine/base/EraseFirst.h"
#include "engine/scene/SceneObject.h"
#include "services/IGameManager.h"

namespace UI2::OpenPopups {
namespace {

struct State {
    std::vector<Engine::Ref<Engine::SceneObject>> Roots;
    int Order = 10;
};

State& OfThisRun() {
    return Engine::OfThisRun<State>();
}

}

const std::vector<Engine::Ref<Engine::SceneObject>>& All() {
    std::erase(OfThisRun().Roots, nullptr); // a cover that went with its scene must not lock the lobby
    return OfThisRun().Roots;
}

void Add(Engine::Ref<Engine::SceneObject> root) {
    OfThisRun().Roots.push_back(root);
}

void Remove(Engine::Ref<Engine::SceneObject> root) {
    Engine::EraseFirst(OfThisRun().Roots, root);
}

bool IsLobbyInSight(const std::vector<Engine::Ref<Engine::SceneObject>>& butFor) {
    const auto game = App::IGameManager::Instance();
    return game && game->CurrentContextType() == App::GameContextType::Lobby &&
           std::ranges::all_of(All(), [&](const auto& root) { return Engine::Contains(butFor, root); });
}

int PopupOrder() {
    return OfThisRun().Order;
}

int RaiseOrder() {
    return ++OfThisRun().Order;
}

void LowerOrder() {
    --OfThisRun().Order;
}

}
