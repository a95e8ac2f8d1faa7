#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Text;
}

namespace App {

// The panel that tells the player why the screen stands still.
class UIFrameNotification final : public Engine::Component {
public:
    // Made at the first asking. None, and a log line, when its template is missing.
    static Engine::Ref<UIFrameNotification> Instance();
    static void DestroyInstance();

    void EnergySaveMode(bool on);

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(UIFrameNotification)

    static constexpr const char* DESC1_KEY = "UI.DialogWindow.SavingMode.Desc";
    static constexpr const char* DESC2_KEY = "UI.DialogWindow.SavingMode.Desc2";
    static inline Engine::Ref<UIFrameNotification> _instance;

    // Each may be absent.
    Engine::Ref<Engine::SceneObject> panel;
    Engine::Ref<Engine::SceneObject> image;
    Engine::Ref<Engine::Text> desc1;
    Engine::Ref<Engine::Text> desc2;
};

}
