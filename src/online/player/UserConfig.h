#pragma once

#include "engine/scene/Component.h"

namespace Lobby {

// How a shot is aimed.
enum class InputType {
    TypeA, // with a joystick
    TypeB, // by dragging anywhere
};

// What the player has chosen in the settings, and its effects. The choices lie in the settings store, so they
// are read without the component, which lives on the game manager's object:
//
//     if (UserConfig::GuideLineLockEnable()) ...
class UserConfig final : public Engine::Component {
public:
    // From 0 to 1.
    static float BgmVolume();
    static void SetBgmVolume(float volume);
    static float SfxVolume();
    static void SetSfxVolume(float volume);
    // Silences the music for a while, as for an advertisement, and leaves the stored volume alone.
    static void SetBgmMuted(bool muted);
    // Hands the stored volumes to the mixer.
    static void ApplyAudio();
    static float LinearToDecibel(float volume);

    // From 0 to 2, the best.
    static int Graphic();
    static void SetGraphic(int level) { ApplyGraphic(level); }
    static float ResolutionRatio();
    static void ApplyGraphic() { ApplyGraphic(Graphic()); }
    static void ApplyGraphic(int level);

    static Lobby::InputType InputType();
    static void SetInputType(Lobby::InputType type);
    static bool GuideLineLockEnable();
    static void SetGuideLineLockEnable(bool enable);
    // A screen with curved edges needs the camera further away.
    static float CameraPositionMultiflier();
    static void SetCameraPositionMultiflier(float factor);
    static bool IsEdgeCurvedDevice();

    static bool MatchSuccessVibrateOn();
    static void SetMatchSuccessVibrateOn(bool on);
    static bool EnableLobbyStartVoice();
    static void SetEnableLobbyStartVoice(bool enable);

    bool LetsGoQuillfenPlayed = false; // the lobby's greeting, once in a run
};

}
