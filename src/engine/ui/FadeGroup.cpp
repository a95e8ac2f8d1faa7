/*
 * Stores the switches of a group and answers whether all groups from an object up to the root
 * leave one on. Alpha is not gathered here: CanvasPainter multiplies it on its way down.
 */
#include "engine/ui/FadeGroup.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Engine::FadeGroup, (), (_alpha, _interactive, _blocksTouches),
                   (SetAlpha, SetInteractive, SetBlocksTouches), PlainNames())

namespace Engine {
namespace {

// The member pointer picks the switch. Disabled groups do not count, one enabled group with it off
// decides, and without any group the answer is true.
bool IsOnInAll(const SceneObject& object, bool FadeGroup::* option) {
    for (const SceneObject* above = &object; above != nullptr; above = above->ParentPointer())
        if (const Ref<FadeGroup> group = above->Get<FadeGroup>(); group && group->IsEnabled())
            if (!((*group).*option))
                return false;
    return true;
}

}

void FadeGroup::SetAlpha(float alpha) {
    if (_alpha == alpha)
        return;
    _alpha = alpha;
    Owner().NoteLookChange();
}

void FadeGroup::SetInteractive(bool interactive) {
    if (_interactive == interactive)
        return;
    _interactive = interactive;
    Owner().NoteLookChange();
}

bool FadeGroup::IsInteractive(const SceneObject& object) {
    return IsOnInAll(object, &FadeGroup::_interactive);
}

bool FadeGroup::BlocksTouches(const SceneObject& object) {
    return IsOnInAll(object, &FadeGroup::_blocksTouches);
}

}
