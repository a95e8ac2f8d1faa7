#include "battle/input/AimingContext.h"

#include "battle/core/world/Tables.h"
#include "engine/world/Camera.h"
#include "presentation/camera/CameraManager.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle::Aiming {

const Common::StaticData::ArrowInfo& Settings() {
    return *Tables().ArrowInfo();
}

const Common::StaticData::EffectInfo& Effects() {
    return *Tables().EffectInfo();
}

Engine::Ref<Engine::Camera> BattleCamera() {
    const auto cameras = Presentation::CameraManager::Current();
    return cameras && cameras->MainCamera() ? cameras->MainCamera() : Engine::Camera::Main();
}

}
