#pragma once

#include "collection/lessons/LessonScript.h"

namespace UI2::Lobby::Battle {

// Points at its object until the player has won enough pieces for a cube.
class PvpWinBonusTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

    bool IsShowQuestWinReward = false;

    // Completes the lesson when there are enough.
    void OnShowFightButtonHand();
    // Points a little later, and only when there are. Answers IsShowQuestWinReward.
    bool OnShowQuestHand();
    // Points at the stage to play as well. There may be none.
    void OnShowStageHand(Engine::Ref<Engine::SceneObject> row);
};

}
