#include "battle/session/ArenaSceneContext.h"

#include "online/contexts/AsyncSceneLoader.h"
#include "presentation/effects/EffectManager.h"

namespace Net {

ArenaSceneContext::ArenaSceneContext(std::string mainSceneName, const std::vector<std::string>& subSceneNames,
                                     Engine::Ref<App::ServerSelector> serverSelector)
    : AbstractSceneContext(std::move(mainSceneName), serverSelector) {
    AddSubScene(subSceneNames);
}

void ArenaSceneContext::AllSceneLoadComplete() {
    SetLoaded();
    Presentation::EffectManager::Instance()->Clear();
}

void ArenaSceneContext::EnterContext() {
    App::AsyncSceneLoader::Instance()->DisableLoadingScene = true;
}

}
