/*
 * Puts together the music for a stage, the scene's intro first and then the arena mission's or the
 * general stage piece, and hands it to the BGM manager as one sequence.
 */
#include "battle/arena/staging/StageBgmController.h"

#include "battle/core/world/Tables.h"
#include "online/player/MyInfo.h"
#include "presentation/sound/BgmManager.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/StageInfo.h"

namespace Battle::StageBgmController {

void OnStartStage(const std::string& stageSceneId) {
    const auto sounds = Tables().SoundInfo();
    // Without a sound table a default BgmInfo takes its place, so the paths below can be read
    // either way.
    const auto bgm = sounds ? sounds->Bgm() : Common::StaticData::SoundInfo::BgmInfo();
    const bool isPuzzle = Lobby::MyInfo::Instance()->IsMonoStage();
    std::vector pieces{Tables().StageInfo()->IntroBgmCollection().Get(stageSceneId),
                       isPuzzle ? bgm.ArenaMissionBgmPath : bgm.StageBgmPath};
    std::erase(pieces, "");
    Presentation::BgmManager::Instance()->PlaySequence(pieces);
}

}
