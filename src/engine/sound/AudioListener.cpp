/*
 * Counts the listeners that exist and those that are shown, and tells Sounds after each change
 * whether it is listening; with no listener at all, it is.
 */
#include "engine/sound/AudioListener.h"

#include "engine/reflect/Describe.h"
#include "engine/sound/Sounds.h"

DESCRIBE_COMPONENT(Engine::AudioListener, (), (), ())

namespace Engine {
namespace {

int existing = 0;
int shownListeners = 0;

void Count(int& listeners, int change) {
    listeners += change;
    Sounds::SetListening(existing == 0 || shownListeners > 0);
}

}

void AudioListener::Created() {
    Count(existing, 1);
}

void AudioListener::Shown() {
    Count(shownListeners, 1);
}

void AudioListener::Hidden() {
    Count(shownListeners, -1);
}

void AudioListener::Destroyed() {
    Count(existing, -1);
}

}
