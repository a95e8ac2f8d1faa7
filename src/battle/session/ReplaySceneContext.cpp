/*
 * Sets up an arena scene that runs on a dummy client and a local dispatcher, with the loading
 * scene switched off on entry.
 */
#include "battle/session/ReplaySceneContext.h"

#include "online/contexts/AsyncSceneLoader.h"
#include "online/link/DummyNetClient.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"

namespace Net {

void ReplaySceneContext::AllSceneLoadComplete() {
    InitControllers(std::make_shared<LocalMessageDispatcher>(), std::make_shared<DummyNetClient>());
}

void ReplaySceneContext::EnterContext() {
    App::AsyncSceneLoader::Instance()->DisableLoadingScene = true;
}

}
