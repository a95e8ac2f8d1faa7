#include "app/idle/UIFrameNotification.h"

#include "app/idle/PauseWhenNoInput.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(App::UIFrameNotification, (), (panel, image, desc1, desc2), ())

namespace App {

using Engine::Ref;
using Engine::SceneObject;

Ref<UIFrameNotification> UIFrameNotification::Instance() {
    if (_instance)
        return _instance;
    _instance = UI2::CreateFromAsset<UIFrameNotification>("ui2/common:LowFpsPopup");
    if (!_instance)
        return nullptr;
    _instance->Owner().SurviveSceneLoads();
    if (const auto watcher = PauseWhenNoInput::Instance())
        watcher->popupActive = {_instance.Get(), &UIFrameNotification::EnergySaveMode};
    return _instance;
}

void UIFrameNotification::DestroyInstance() {
    if (_instance)
        SceneObject::Destroy(&_instance->Owner());
}

void UIFrameNotification::Started() {
    if (desc1)
        desc1->SetText(Common::LocaleType(DESC1_KEY).GetValue());
    if (desc2)
        desc2->SetText(Common::LocaleType(DESC2_KEY).GetValue());
}

void UIFrameNotification::EnergySaveMode(bool on) {
    for (const Ref<SceneObject>& object : {panel, image})
        if (object)
            object->SetShown(on);
    for (const Ref<Engine::Text>& text : {desc1, desc2})
        if (text)
            text->Owner().SetShown(on);
}

}
