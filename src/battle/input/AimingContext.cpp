#include "battle/input/AimingContext.h"

#include "engine/world/Camera.h"
#include "presentation/camera/CameraManager.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Battle::Aiming {

using Common::StaticInfo::StaticInfoManager;

const Common::StaticData::ArrowInfo& Settings() {
    return *StaticInfoManager::Instance().ArrowInfo();
}

const Common::StaticData::EffectInfo& Effects() {
    return *StaticInfoManager::Instance().EffectInfo();
}

Engine::Ref<Engine::Camera> BattleCamera() {
    const auto cameras = Presentation::CameraManager::Current();
    return cameras && cameras->MainCamera() ? cameras->MainCamera() : Engine::Camera::Main();
}

}
