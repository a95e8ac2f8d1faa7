#include "engine/assets/ComponentClasses.h"
#include "presentation/camera/ImageEffectBehaviour.h"
#include "presentation/camera/RegisterCameraManager.h"
#include "presentation/camera/ResolutionSetter.h"
#include "presentation/camera/Upright.h"
#include "presentation/effects/EffectAttacher.h"
#include "presentation/effects/EffectController.h"
#include "presentation/effects/RenderControllers.h"
#include "presentation/effects/TeamColorApplier.h"
#include "presentation/scenery/Paving.h"
#include "presentation/scenery/Strewing.h"
#include "presentation/sound/AudioController.h"
#include "presentation/spare/BgmPlayer.h"

COMPONENTS_OF_ROOM(presentation) {
    using namespace Presentation;

    Add<ImageEffectBehaviour>();
    Add<RegisterCameraManager>();
    Add<ResolutionSetter>();
    Add<Upright>();

    Add<EffectAttacher>();
    Add<EffectController>();
    Add<Render::Controller::Mesh>();
    Add<Render::Controller::Particle>();
    Add<TeamColorApplier>();

    Add<Paving>();
    Add<Strewing>();

    Add<AudioController>();
    Add<BgmPlayer>();
}
