#include "collection/levelup/OpenSummonerSkillPopup.h"

#include "collection/tooltips/widgets/TooltipVideo.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::OpenSummonerSkillPopup, (UI2::ClosablePopup), (_summoners), ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;

ClosablePopup::Manners OpenSummonerSkillPopup::GetManners() const {
    const auto sounds = StaticInfoManager::Instance().SoundInfo();
    return {.ShowSound = sounds->FreeReward_ChangePage, .HideSound = sounds->Expedition_Exit};
}

void OpenSummonerSkillPopup::OnShow() {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    for (int index = 0; index < std::ssize(_summoners); ++index) {
        const int skillId = tables.ActorInfos()[index + 1]->SummonerSkillId;
        _summoners[index]->OnSetInfo(tables.SkillInfos()[skillId]->ExplanationVideoPath);
    }
}

}
