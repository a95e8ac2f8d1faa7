#pragma once

#include "engine/scene/Component.h"
#include "staticdata/records/mission/StoryModeInfo.h"

namespace Engine {
class Picture;
class Text;
}
namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Battle {

// One stage of the story, as a row that starts it.
class StoryModeElement final : public Engine::Component {
public:
    void OnSetData(const Common::StaticData::StoryModeInfo::StoryStageInfo& stage, int regionNumber,
                   int number);
    // The lock covers the row and takes its touches.
    void OnSetLock(bool isLocked);
    void StartStoryMode();

private:
    DESCRIBED_FIELDS(StoryModeElement)

    void Enter();

    Engine::Ref<Engine::Picture> _image;
    Engine::Ref<Engine::Text> _title, _epText;
    Engine::Ref<RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _go, _lock, _clear, _clearBackground, _selectBackground;
    Engine::Ref<Engine::SceneObject> _starRow; // not every stage gives stars
    std::vector<Engine::Ref<Engine::SceneObject>> _stars;

    int _missionId = 0, _regionNumber = 0;
};

}
