#pragma once

#include "engine/scene/Component.h"

namespace Lobby {

// What the player has chosen in the settings, and its effects. It lives on the game manager's object.
class UserConfig final : public Engine::Component {
public:
    // From 0 to 1.
    float BgmVolume() const;
    void SetBgmVolume(float volume);
    float SfxVolume() const;
    void SetSfxVolume(float volume);

    // Hands the stored volumes to the mixer.
    void ApplyAudio();

    static float LinearToDecibel(float volume);
};

}
