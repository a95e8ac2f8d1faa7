#pragma once

#include "lobby/quests/EventInfoPopupRewardListElement.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class ScrollArea;
}

namespace UI2::Lobby::Quests {

class QuestElement;

// The strip of what the rest of the quest chain pays. A tap on a later step shows its quest.
class QuestPopupRewardStep final : public Engine::Component {
public:
    // From this quest on: at first, and again after each claim. It hides for one that is not of the chain.
    void OnSetRewardList(int currentQuestId);

private:
    DESCRIBED_FIELDS(QuestPopupRewardStep)

    using Step = EventInfoPopupRewardListElement;

    void AddStep(int questId, bool isLast, bool isCurrent);
    void OnShowDetailInfo(int questId, const Engine::SceneObject& step);

    Engine::Ref<Step> _rewardListElement;
    Engine::Ref<Engine::Text> _stepCount;
    Engine::Ref<Engine::ScrollArea> _scroll;
    Engine::Ref<QuestElement> _questDetailInfo;
    Engine::Ref<Engine::SceneObject> _questDetailInfoTail;

    TemplateRows<Step> _steps;
};

}
