/*
 * Shows the gains, then plays the gauge from copies for a card or from gold for a summoner's
 * skill.
 */
#include "collection/levelup/SkillLevelUp.h"

#include "collection/cards/CardLevels.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::SkillLevelUp, (UI2::SkillGainsPopup), (), ())

namespace UI2 {

void SkillLevelUp::OnShow(int skillId, int level, int count) {
    ShowGains(skillId, level);
    if (Common::StaticInfo::StaticInfoManager::Instance().SkillInfos()[skillId]->OwnerActorId == 0)
        return OnSetLevelInfo(skillId, level, count);
    // Play expects the amount before spending. If 5 puts were needed and the gold left makes 2, it
    // gets 7.
    const int need = CardLevels::PutsNeeded(level - 1);
    Play(skillId, level, need + CardLevels::PutsIn(count, level - 1), need, CardLevels::PutsNeeded(level));
}

}
