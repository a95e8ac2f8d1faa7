#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "lobby/quests/QuestGoals.h"

namespace Common {
class LocaleType;
}

namespace UI2::Lobby::Quests {

class QuestRewardElement;

// The base of every row that shows a quest: its texts, how far the player is, and its reward. Any widget may
// be absent.
class SetQuestInfo : public Engine::Component {
public:
    Engine::Signal<> OnEndQuest; // it was given no quest, and has no look for that

    // The quest may be none. A new one is announced.
    virtual void OnInit(std::shared_ptr<Quest> quest, bool isNew);
    void RefreshProgress();
    // With the target in its one place. FormatError for a text with more.
    std::string MakeDescText(const ::Common::LocaleType& text) const;

protected:
    void Created() override;
    virtual void OnRewardButtonDown() {}

    Engine::Ref<Engine::Text> _titleText;
    Engine::Ref<QuestRewardElement> _rewardElement;

    std::shared_ptr<Quest> _quest;
    std::shared_ptr<QuestInfo> _questInfo; // both none unless the tables know the quest
    std::shared_ptr<Goal> _composition;
    bool _canComplete = false;

private:
    DESCRIBED_FIELDS(SetQuestInfo)

    void ShowNoQuest(bool isNew);
    bool FindRecords();
    bool AimsAtALeague() const;
    std::string TargetText() const;

    Engine::Ref<Engine::Text> _summaryText;
    Engine::Ref<Engine::Text> _descText;
    Engine::Ref<Engine::Text> _progressText;
    Engine::Ref<Engine::Picture> _progressImage;
    Engine::Ref<Engine::SceneObject> _fullProgressImage;
    Engine::Ref<Engine::SceneObject> _empty;
};

}
