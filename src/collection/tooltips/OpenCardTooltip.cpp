/*
 * Sends a card id to one of two shared popups: skill ids to the skill's, all others to the
 * monster's.
 */
#include "collection/tooltips/OpenCardTooltip.h"

#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "ui/UIStaticInfo.h"

namespace UI2 {

void OpenCardTooltip(int cardId, int level) {
    if (UIStaticInfo::IsSkill(cardId))
        SkillTooltip::Instance()->OnShowLevelInfo(cardId, level);
    else
        MonsterTooltip::Instance()->OnShowLevelInfo(cardId, level);
}

}
