#include "app/dev/UIToolManager.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Dev::UIToolManager, (), (_singleGameManager), ())

namespace Dev {

const Events::EventHandlers& UIToolManager::GetEventHandlers() const {
    static const Events::EventHandlers none;
    return none;
}

void UIToolManager::Created() {
    WithEvents::Created();
    if (_instance) {
        Engine::SceneObject::Destroy(&Owner());
        return;
    }
    _instance = this;
    Owner().SurviveSceneLoads();
}

void UIToolManager::Started() {
    if (_singleGameManager)
        _singleGameManager->SetShown(true);
}

}
