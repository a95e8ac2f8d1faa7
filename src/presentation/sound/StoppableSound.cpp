/*
 * Plays a sound named by a SoundInfo member, after stopping the one it holds.
 */
#include "presentation/sound/StoppableSound.h"

#include "ui/Widgets.h"

namespace Presentation {

void StoppableSound::Play(std::string Common::StaticData::SoundInfo::* path) {
    _playing.Stop();
    _playing = StoppableEffect(UI2::PlaySound(path));
}

}
