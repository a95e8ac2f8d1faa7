#include "engine/ui/FadeGroup.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Engine::FadeGroup, (), (_alpha, _interactive, _blocksTouches),
                   (SetAlpha, SetInteractive, SetBlocksTouches), PlainNames())

namespace Engine {

void FadeGroup::SetAlpha(float alpha) {
    if (_alpha == alpha)
        return;
    _alpha = alpha;
    Owner().NoteChange();
}

void FadeGroup::SetInteractive(bool interactive) {
    if (_interactive == interactive)
        return;
    _interactive = interactive;
    Owner().NoteChange();
}

float FadeGroup::AlphaOf(const SceneObject& object) {
    float alpha = 1;
    for (const SceneObject* above = &object; above != nullptr; above = above->ParentPointer())
        if (const Ref<FadeGroup> group = above->Get<FadeGroup>(); group && group->IsEnabled())
            alpha *= group->Alpha();
    return alpha;
}

bool FadeGroup::IsInteractive(const SceneObject& object) {
    for (const SceneObject* above = &object; above != nullptr; above = above->ParentPointer())
        if (const Ref<FadeGroup> group = above->Get<FadeGroup>(); group && group->IsEnabled())
            if (!group->IsInteractive())
                return false;
    return true;
}

}
