#pragma once

#include "engine/scene/Component.h"

namespace App {

// On the app's first scene: starts the app-wide services and loads the title on top.
class StartSceneController final : public Engine::Component {
public:
    void InitApp();

protected:
    void Started() override { InitApp(); }
};

}
