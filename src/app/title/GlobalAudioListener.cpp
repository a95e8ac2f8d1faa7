/*
 * Creates one child object that carries the audio listener, unless it has one already, and shows
 * or hides that object on request.
 */
#include "app/title/GlobalAudioListener.h"

#include "engine/sound/AudioListener.h"

namespace App {

void GlobalAudioListener::Init() {
    Debug::Log("Init LobbyAudioListener  : ");
    if (AudioListner)
        return;
    AudioListner = Engine::SceneObject::Create("AudioListener", &Owner());
    AudioListner->Add<Engine::AudioListener>();
}

void GlobalAudioListener::Enable(bool enable) {
    Debug::Log("Enable LobbyAudioListener  : ");
    // Init has to have run, as it creates the object.
    AudioListner->SetShown(enable);
}

}
