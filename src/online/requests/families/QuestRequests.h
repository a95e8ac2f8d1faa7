#pragma once

#include "engine/base/Signal.h"
#include "online/requests/RefreshClock.h"
#include "online/requests/RepeatedQuestion.h"
#include "online/requests/RequestFamily.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/models/QuestModels.h"

namespace Lobby {

// Expeditions, the quest chain, events, and the counters by which they are judged.
class QuestRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    Engine::Signal<> StartFailed; // of an expedition; the player has been told

    void RefreshQuest();
    // Once a second: when the service has said that the quests change, or has failed to tell them.
    void RefreshIfDue();
    // Makes that due when there are events, and a new day has begun in UTC.
    void CheckEventDay();
    void GetProgressList();

    // After a refusal of these four all quests are fetched anew: it may speak of a request whose first answer
    // was lost, and the screens would offer forever what is done. The start is false when it has not gone
    // out.
    bool StartExpedition(const Quest& quest, const QuestSlot& slot, const QuestComposition& composition);
    void CheckExpeditionResult(const Quest& quest);
    void CheckLinearQuestResult(const Quest& quest);
    void CheckEventQuestResult(const Quest& quest);

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnRefreshQuest(const RefreshQuestResponse& reply);
    void OnProgressList(const ProgressListResponse& reply);
    void OnStartExpedition(const StartExpeditionResponse& reply);
    void OnCheckExpeditionResult(const std::shared_ptr<CheckExpeditionResultResponse>& reply);
    void OnCheckLinearQuestResult(const std::shared_ptr<CheckLinearQuestResultResponse>& reply);
    void OnCheckEventQuestResult(const std::shared_ptr<CheckEventQuestResultResponse>& reply);

    RefreshClock _refreshClock{"quest refresh"};
    bool _areQuestsMissing = false; // their answer got lost, and their button waits for it
    RepeatedQuestion _forTheQuests{10};
    bool _areCountersMissing = false; // the same
    RepeatedQuestion _forTheCounters{10};
};

}
