#pragma once

#include "ui/widgets/TemplateRows.h"

namespace Common::StaticData::Mission {
struct AIMatchMissionInfo;
}
namespace Engine {
class Picture;
class Text;
}
namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Battle {

// One opponent of the computer, who pays for each of its first defeats: a mark for each, and the next reward.
class AIMatchElement final : public Engine::Component {
public:
    void OnSetData(const Common::StaticData::Mission::AIMatchMissionInfo& match);
    void OnEnterButtonClick();

private:
    DESCRIBED_FIELDS(AIMatchElement)

    Engine::Ref<Engine::Text> _titleField, _descField, _lockTitleField, _lockDescField;
    Engine::Ref<Engine::SceneObject> _clearMark, _lock; // the lock covers the row and takes its touches
    Engine::Ref<Engine::Picture> _stageMark;            // with a child "Check"
    Engine::Ref<RewardList> _rewardList;

    TemplateRows<Engine::Picture> _stageMarks;
    int _missionId = 0;
};

}
