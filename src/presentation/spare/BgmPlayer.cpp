/*
 * Hands its path to BgmManager as SFX, so the SFX speed applies; an empty path only stops what
 * plays.
 */
#include "presentation/spare/BgmPlayer.h"

#include "engine/reflect/Describe.h"
#include "presentation/sound/BgmManager.h"

DESCRIBE_COMPONENT(Presentation::BgmPlayer, (), (_path), ())

namespace Presentation {

void BgmPlayer::Created() {
    BgmManager::Instance()->Play(_path, SoundType::SFX);
}

}
