#include "ui/tips/SystemMessage.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(UI2::SystemMessage, (), (_textField), (OnShow))

namespace UI2 {

void SystemMessage::Show(std::string message) {
    static Engine::Ref<Engine::SceneObject> layer; // goes with its scene
    if (!layer)
        layer = CreateFromAsset("ui2/common:SystemMessageLayer");
    if (layer)
        layer->Find("SystemMessage")->Get<SystemMessage>()->OnShow(std::move(message));
}

void SystemMessage::OnShow(std::string message) {
    Owner().SetShown(false); // its animation begins anew, so that a second notice gets its full time
    Owner().SetShown(true);
    _textField->SetText(std::move(message));
}

}
