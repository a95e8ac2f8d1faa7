#pragma once

#include "foundation/shared/Types.h"

namespace Hud {

// All that the battle screen can ask of the battle. The session's arena controller does it.
class IArenaCommands {
public:
    virtual ~IArenaCommands() = default;

    // Answered by the event OnToggleSkillResult.
    virtual void OnPressActiveSkill(int skillId) = 0;
    // The place of the emotion among those of the player's summoner.
    virtual void OnEmotionButtonDown(int index) = 0;
    // These two lead out of the battle. False when nothing comes of it now, of which the player is told.
    virtual bool OnEndMission(Common::Types::EndMissionType type) = 0;
    virtual bool OnSurrender() = 0;
    virtual void OnRetryMission() = 0;
    virtual void OnSurrenderEnemy(int starCount) = 0;
    // The entry screens let the game start.
    virtual void SetCountdownFinish() = 0;
};

}
