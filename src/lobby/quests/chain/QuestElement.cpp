/*
 * Keeps one quest row in step with the player's chain quest. A refresh event replaces the quest
 * through the base's OnInit and then refills the strip of later rewards, while a progress event
 * redraws the progress only. A tap on the reward sends the claim, and the row changes when the
 * next event arrives.
 */
#include "lobby/quests/chain/QuestElement.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "lobby/quests/chain/QuestPopupRewardStep.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/QuestRequests.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::QuestElement, (UI2::Lobby::Quests::SetQuestInfo),
                   (_rewardStep, _isDetailInfo), ())

namespace UI2::Lobby::Quests {

const Events::EventHandlers& QuestElement::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&QuestElement::OnProgressChanged>(EventAttributeType::OnProgressChanged),
        Events::Handler<&QuestElement::OnRefreshLinearQuest>(EventAttributeType::OnRefreshLinearQuest),
    };
    return handlers;
}

void QuestElement::OnProgressChanged(const Events::OnProgressChangedParam& progress) {
    // Progress events carry the key of some goal, not necessarily this one. A row without a known
    // quest has no _composition and ignores them.
    if (_composition != nullptr && progress.Key == _composition->ProgressKey)
        RefreshProgress();
}

void QuestElement::OnRefreshLinearQuest(const Events::OnRefreshLinearQuestParam& news) {
    // A detail row keeps the quest it was given through OnInit; without this the current quest
    // would overwrite it.
    if (_isDetailInfo)
        return;
    OnInit(news.LinearQuest, news.IsNew);
    if (news.LinearQuest != nullptr)
        OnSetRewardStep(news.LinearQuest->infoId);
    else
        Show(_rewardStep, false);
}

void QuestElement::OnSetRewardStep(int questId) {
    if (_rewardStep)
        _rewardStep->OnSetRewardList(questId);
}

void QuestElement::OnRewardButtonDown() {
    // The claim dereferences _quest, so _canComplete may be true only while there is a quest.
    if (_canComplete)
        ::Lobby::AbstractLobbyHandler::Instance()->Quests().CheckLinearQuestResult(*_quest);
    else
        Debug::LogError("Can't complete quest!");
}

}
