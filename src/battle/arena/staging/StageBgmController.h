#pragma once

#include <string>

namespace Battle::StageBgmController {

// The stage's own opening piece, and then the battle's music.
void OnStartStage(const std::string& stageSceneId);

}
