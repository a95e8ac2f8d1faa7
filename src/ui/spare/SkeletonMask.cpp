/*
 * Replaces the material of the picture and of the skeletons below it with a matching pair, once,
 * at creation. Skeletons added later keep their own.
 */
#include "ui/spare/SkeletonMask.h"

#include "engine/animation/Skeleton.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "foundation/core/Debug.h"
#include "services/BundleManager.h"

DESCRIBE_COMPONENT(UI2::SkeletonMask, (), (), ())

namespace UI2 {

using namespace Engine;

void SkeletonMask::Created() {
    const auto spriteMask = BundleManager::Load<Material>("material:SkeletalSpriteMask.mat");
    const auto skeletonMask = BundleManager::Load<Material>("material:SkeletalGraphicMask.mat");
    // Both are checked before either is set, so that a missing one leaves picture and characters
    // as they were.
    if (spriteMask == nullptr || skeletonMask == nullptr)
        return Debug::Log(Owner().Path() + " masks no characters: a mask material is missing");
    Get<Picture>()->SetMaterial(spriteMask);
    for (const Ref<Skeleton>& skeleton : Owner().GetAllFromChildren<Skeleton>(true))
        skeleton->SetMaterial(skeletonMask);
}

}
