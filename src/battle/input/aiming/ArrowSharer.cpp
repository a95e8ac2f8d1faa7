/*
 * Creates each type's arrow on demand and keeps it; two types share the default template, but not
 * the arrow made from it.
 */
#include "battle/input/aiming/ArrowSharer.h"

#include "battle/input/guides/AbstractArrow.h"
#include "ui/CreateFromAsset.h"

namespace Battle {

Engine::Ref<AbstractArrow> ArrowSharer::Get(ArrowType type) {
    Engine::Ref<AbstractArrow>& arrow = _arrows[size_t(type)];
    if (!arrow)
        arrow = UI2::CreateFromAsset<AbstractArrow>(
            type == ArrowType::Reflection ? "prefab:Arrows/ReflectionArrow" : "prefab:Arrows/Default_Arrow",
            &Owner());
    return arrow;
}

}
