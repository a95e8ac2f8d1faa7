/*
 * Gives each video widget the explanation video of one summoner's skill, following actor to skill
 * to path.
 */
#include "collection/levelup/OpenSummonerSkillPopup.h"

#include "collection/tooltips/widgets/TooltipVideo.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::OpenSummonerSkillPopup, (UI2::PagePopup), (_summoners), ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;

void OpenSummonerSkillPopup::OnShow() {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    for (int index = 0; index < std::ssize(_summoners); ++index) {
        // The list counts from 0 and the ids from 1, so widget 0 shows actor 1. Each of these
        // actors needs a record and a skill.
        const int skillId = tables.ActorInfos()[index + 1]->SummonerSkillId;
        _summoners[index]->OnSetInfo(tables.SkillInfos()[skillId]->ExplanationVideoPath);
    }
}

}
