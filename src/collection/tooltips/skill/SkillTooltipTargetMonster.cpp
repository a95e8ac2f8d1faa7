/*
 * Shows a head for each monster id that GetApplyMonsterIds finds for the skill at the given level.
 */
#include "collection/tooltips/skill/SkillTooltipTargetMonster.h"

#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "services/LoadAllSprite.h"

DESCRIBE_COMPONENT(UI2::SkillTooltipTargetMonster, (), (_element), ())

namespace UI2 {

using namespace Engine;

void SkillTooltipTargetMonster::OnSetInfo(int skillId, int level) {
    const auto ids = SkillTooltipParamInfo::GetApplyMonsterIds(skillId, level);
    // Sets the state both ways, so a panel hidden for one skill comes back for the next that has a
    // list.
    Owner().SetShown(ids.has_value());
    if (ids)
        _heads.Fill(_element, *ids, [](Picture& head, int id) {
            head.SetSprite(LoadAllSprite::Instance().GetMonsterHeadAtlas(id));
        });
}

}
