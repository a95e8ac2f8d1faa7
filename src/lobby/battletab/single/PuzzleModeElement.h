/*
 * Declares a row that OnSetData fills from a puzzle's record and whose Enter leaves the lobby for
 * that puzzle.
 */
#pragma once

#include "engine/scene/Component.h"

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
}
namespace Engine {
class Text;
}
namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Battle {

// One puzzle, as a row that starts it, cleared or not.
class PuzzleModeElement final : public Engine::Component {
public:
    void OnSetData(const Common::StaticData::Mission::ArenaMissionInfo& puzzle);

private:
    DESCRIBED_FIELDS(PuzzleModeElement)

    void Enter();

    Engine::Ref<Engine::Text> _title, _desc;
    Engine::Ref<RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _canEnter, _clear, _clearBackground;
    // Set by OnSetData and read by Enter; 0 means that the row has not been filled.
    int _missionId = 0;
};

}
