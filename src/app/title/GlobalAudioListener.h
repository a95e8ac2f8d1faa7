#pragma once

#include "foundation/core/SingletonComponent.h"

namespace App {

// Keeps the one audio listener of the app alive through all scene loads.
class GlobalAudioListener final : public Foundation::SingletonComponent<GlobalAudioListener> {
public:
    void Init() override;
    void Enable(bool enable);

private:
    Engine::Ref<Engine::SceneObject> AudioListner;
};

}
