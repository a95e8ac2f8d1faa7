#pragma once

#include "engine/scene/Component.h"
#include "online/player/Lessons.h"

namespace Ranking {

// Lies over the group league's tab at the first visit. Its button completes the lesson.
class ClubTutorial final : public Engine::Component {
public:
    static constexpr auto AssetPath = "ui2/tutorial:ClubTutorial";

    static bool IsItsMission(const Lobby::Lessons::Lesson& lesson);
    // No lesson of the lobby is locked any more, and this one is not done.
    static bool IsDue();

private:
    DESCRIBED_FIELDS(ClubTutorial)

    void Complete();
};

}
