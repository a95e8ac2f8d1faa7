/*
 * Empties and resizes the container that CommonInfo hands out for rows; the container itself stays
 * and can be filled again.
 */
#include "collection/spare/MonsterTooltipElement.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "ui/UIStaticInfo.h"

DESCRIBE_COMPONENT(UI2::MonsterTooltipElement, (), (_commonInfo), ())

namespace UI2 {

void MonsterTooltipElement::OnReset() {
    UIStaticInfo::RemoveAllChildren(_commonInfo);
}

void MonsterTooltipElement::OnSetSize(float height) {
    _commonInfo->Transform.SetHeight(height);
}

}
