/*
 * Instantiates templates for effects and gathers the returned objects, hidden, under one holder
 * made at the first Return.
 */
#include "presentation/effects/EffectPool.h"

#include "engine/assets/Template.h"

namespace Presentation {

using namespace Engine;

Ref<SceneObject> EffectPool::Take(const std::shared_ptr<const Template>& original) {
    if (!original)
        return nullptr;
    const Ref<SceneObject> object = Instantiate(original);
    object->SetName(original->Name());
    object->SetShown(true);
    return object;
}

void EffectPool::Return(Ref<SceneObject> object) {
    if (!_holder) {
        _holder = SceneObject::Create("EffectPool");
        _holder->SurviveSceneLoads();
    }
    object->SetShown(false);
    object->SetParent(_holder, SceneObject::Keep::Local);
}

// The parked objects are children of the holder and go with it; the next Return makes a new one.
void EffectPool::Clear() {
    SceneObject::Destroy(_holder);
}

}
