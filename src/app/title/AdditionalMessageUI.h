#pragma once

#include "engine/base/Ref.h"

#include <string>

namespace Engine {
class SceneObject;
class Text;
}

namespace App {

// The panel on which an update screen asks before a download, and after one that has failed.
struct AdditionalMessageUI {
    Engine::Ref<Engine::SceneObject> Parent;
    Engine::Ref<Engine::Text> TitleField;
    Engine::Ref<Engine::Text> DescField1; // the size
    Engine::Ref<Engine::Text> DescField2;

    void ShowAdditionalMessage(const std::string& top, const std::string& bottom, float mebibytes);
    void HideAdditionalMessage();
};

}
