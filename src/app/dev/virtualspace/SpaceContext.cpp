#include "app/dev/virtualspace/SpaceContext.h"

#include "battle/core/looks/ModelMaterialController.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Texture.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/world/Camera.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_RECORD(VirtualSpace::AnimationStateAsset, (), (StateName, Seconds))
DESCRIBE_COMPONENT(VirtualSpace::SpaceContext, (), (_renderCamera, _textureSize, _modelParent, _timeline), ())

namespace VirtualSpace {

using namespace Engine;
using Battle::ModelMaterialController;

void SpaceContext::Created() {
    _outputTexture = Texture::Target(int(_textureSize.x), int(_textureSize.y));
    _renderCamera->SetTarget(_outputTexture);
}

void SpaceContext::SetReady(int actorId) {
    Clear();
    const auto actor = Common::StaticInfo::StaticInfoManager::Instance().ActorInfos()[actorId];
    _monsterModel =
        actor != nullptr ? UI2::CreateFromAsset(actor->Model().AttackModelPath, _modelParent) : nullptr;
    if (!_monsterModel)
        return;
    ModelMaterialController::ApplyTeamColor(ModelMaterialController::GetMaterials(*_monsterModel), true);
    StartRoutine(Direct());
}

void SpaceContext::Clear() {
    StopRoutines();
    SceneObject::Destroy(_monsterModel);
}

Routine SpaceContext::Direct() {
    const Ref<Animator> animator = _monsterModel->GetFromChildren<Animator>();
    if (!animator)
        Debug::LogErrorFormat("Animator not found, {}", Owner().Name());
    while (animator && !_timeline.empty())
        for (const AnimationStateAsset& clip : _timeline) {
            animator->PlayState(clip.StateName);
            co_yield Seconds{clip.Seconds};
        }
}

}
