/*
 * Spreads one skill over the blocks of its tooltip page. Fill looks up the tooltip record and the
 * skill record under the same id and gives each block the part that it needs. OnResetInfo later
 * changes the level alone, so it goes only to the two blocks with numbers.
 */
#include "collection/tooltips/skill/SkillPage.h"

#include "collection/tooltips/skill/SkillTooltipBasicInfo.h"
#include "collection/tooltips/skill/SkillTooltipDetailBasicInfo.h"
#include "collection/tooltips/skill/SkillTooltipDetailInfo.h"
#include "collection/tooltips/skill/SkillTooltipMajorInfoParam.h"
#include "collection/tooltips/widgets/TooltipVideo.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(UI2::SkillPage, (UI2::CardPage),
                   (_skillTooltipBasicInfo, _skillTooltipMajorInfoContainer, _skillTooltipDetailBasicInfo,
                    _actionInfo, _video, _videoTip),
                   ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;

// Asks the tooltip table only. Fill also reads SkillInfos under this id, so a skill needs a row in
// both tables.
bool SkillPage::HasRecord(int cardId) const {
    return StaticInfoManager::Instance().SkillTooltipInfos().Exist(cardId);
}

void SkillPage::Fill(int cardId, int level, bool showsNextLevel) {
    const auto record = StaticInfoManager::Instance().SkillTooltipInfos()[cardId];
    const auto skill = StaticInfoManager::Instance().SkillInfos()[cardId];
    _skillTooltipBasicInfo->OnSetInfo(*record);
    SetDescription(skill->DescText.GetValue());
    _video->OnSetInfo(skill->ExplanationVideoPath);
    if (_videoTip)
        _videoTip->OnSetMessage(skill->DescText.GetValue());
    // This block and _actionInfo keep the id, their entries and the next-level choice, which is
    // why OnResetInfo can do with a level. Fill must therefore have run before it.
    _skillTooltipMajorInfoContainer->OnSetInfo(*record, level, showsNextLevel);
    _skillTooltipDetailBasicInfo->OnSetInfo(cardId);
    _actionInfo->OnSetInfo(cardId, level, *record, showsNextLevel);
}

void SkillPage::OnResetInfo(int level) {
    _skillTooltipMajorInfoContainer->OnResetInfo(level);
    _actionInfo->OnResetInfo(level);
}

}
