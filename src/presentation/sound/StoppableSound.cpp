#include "presentation/sound/StoppableSound.h"

#include "presentation/effects/EffectManager.h"
#include "ui/Widgets.h"

#include <utility>

namespace Presentation {

void StoppableSound::Play(std::string Common::StaticData::SoundInfo::* path) {
    Stop();
    _serial = UI2::PlaySound(path);
}

void StoppableSound::Stop() {
    if (const int serial = std::exchange(_serial, 0))
        if (const auto effects = EffectManager::Instance())
            effects->Detach(serial);
}

}
