#include "battle/arena/staging/StageBgmController.h"

#include "online/player/MyInfo.h"
#include "presentation/sound/BgmManager.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/StageInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Battle::StageBgmController {

void OnStartStage(const std::string& stageSceneId) {
    const auto& data = Common::StaticInfo::StaticInfoManager::Instance();
    const auto bgm = data.SoundInfo()->Bgm;
    const bool isPuzzle = Lobby::MyInfo::Instance()->IsMonoStage();
    std::vector pieces{data.StageInfo()->IntroBgmCollection->Get(stageSceneId),
                       isPuzzle ? bgm->ArenaMissionBgmPath : bgm->StageBgmPath};
    std::erase(pieces, "");
    Presentation::BgmManager::Instance()->PlaySequence(pieces);
}

}
