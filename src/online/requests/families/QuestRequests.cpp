/*
 * Asks the service for quests and counters, puts the answers into the player's state and then
 * tells the screens by events. A refresh replaces expeditions, the linear quest and the event
 * quests together, while the answer to a finished quest brings its reward and what follows it. A
 * reply that fails or lacks what the code needs leads back to a full refresh. Two flags remember a
 * lost answer, and RefreshIfDue, called regularly, asks again as long as they are set.
 */
#include "online/requests/families/QuestRequests.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ExpeditionEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/util/TimeUtility.h"
#include "online/platform/NotificationManager.h"
#include "online/player/BadgeRules.h"
#include "online/requests/Belongings.h"
#include "online/requests/Openers.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/tips/SystemMessage.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

namespace {

constexpr const char* eventDayKey = "DailyEventRefreshTime";

void NoteEventDay() {
    // Stores the day and not the hour: at 15:40 UTC on the 5th this writes 00:00:01 of the 5th.
    Engine::SettingsStore::Shared().Set(eventDayKey,
                                        Engine::Clock::UtcNow().Date() + Engine::TimeSpan::FromSeconds(1));
}

// The service's times hold over the table's for the rest of the run.
void OverwriteTimes(const QuestEventInfoModel& event) {
    const auto record = StaticInfoManager::Instance().QuestEventInfo()[event.id];
    // The service may name an event that the table lacks; there is nothing to overwrite then.
    if (record == nullptr)
        return;
    record->RepeatDay = event.repeatDay;
    record->WorkingStartTime = event.workingStartTime;
    record->WorkingEndTime = event.workingEndTime;
    record->DisplayStartTime = event.displayStartTime;
    record->DisplayEndTime = event.displayEndTime;
}

void ShowLinearQuest(std::shared_ptr<Quest> quest, bool isNew) {
    Events::OnRefreshLinearQuestParam news;
    news.LinearQuest = std::move(quest);
    news.IsNew = isNew;
    Events::Send(EventAttributeType::OnRefreshLinearQuest, &news);
}

void ShowEventQuests(std::vector<std::shared_ptr<Quest>> quests, bool isNew) {
    Events::OnRefreshEventQuestParam news;
    news.EventQuest = std::move(quests);
    news.IsNew = isNew;
    Events::Send(EventAttributeType::OnRefreshEventQuest, &news);
}

// The member pointer picks which amount is summed, so one loop serves all kinds: rewards with 3
// and 5 cube pieces give 8. The sum is 64 bits wide, so that many int amounts cannot overflow it.
// No rewards give 0.
int64_t Total(const QuestResult& result, int QuestReward::* amount) {
    int64_t total = 0;
    for (const QuestReward& reward : result.Rewards)
        total += reward.*amount;
    return total;
}

// The part that all three kinds of quest share. Callers must have checked that the result is
// there, and they send their own event afterwards, so that listeners find the new amounts.
void ApplyQuestResult(const QuestResult& result) {
    Belongings::TakeNumbers(result.NumericPlayerInfo, result.TotalCardOverflowGold);
    if (!result.Pellixes.empty()) {
        Belongings::AddRewardMonsterPellix(result.Pellixes);
        Belongings::RefreshDeckView(result.Pellixes);
    }
    Belongings::AddCubePieces(Total(result, &QuestReward::CubePiece));
    Belongings::AddTimeElixir(Total(result, &QuestReward::TimeElixir));
    // Must follow the addition above, since it passes on the total held in MyInfo.
    Notification::Manager::RefreshTimeElixir(MyInfo::Instance()->TimeElixir);
    Belongings::TakePrivateCDP(result.PrivateCDP);
}

}

const HttpMessageHandlers& QuestRequests::GetHttpMessageHandlers() const {
    // Built at the first call and shared by all instances. Each path is tied here to the method
    // that takes its answer, so a new request with an answer needs its own entry.
    static const HttpMessageHandlers handlers = {
        HttpMessage<&QuestRequests::OnRefreshQuest>(Path::RefreshQuest),
        HttpMessage<&QuestRequests::OnProgressList>(Path::ProgressList),
        HttpMessage<&QuestRequests::OnStartExpedition>(Path::StartExpedition),
        HttpMessage<&QuestRequests::OnCheckExpeditionResult>(Path::CheckExpeditionResult),
        HttpMessage<&QuestRequests::OnCheckLinearQuestResult>(Path::CheckLinearQuestResult),
        HttpMessage<&QuestRequests::OnCheckEventQuestResult>(Path::CheckEventQuestResult),
    };
    return handlers;
}

// Drops what RefreshIfDue goes by, so that a wait from before does not carry over.
void QuestRequests::Release() {
    _refreshClock.Stop();
    _areQuestsMissing = _areCountersMissing = false;
}

void QuestRequests::RefreshQuest() {
    Send(Path::RefreshQuest, Gate::Lock);
}

void QuestRequests::RefreshIfDue() {
    // Both reasons lead to one request. When the clock strikes, the repeated question is not even
    // consulted in that pass.
    if (_refreshClock.Strikes() || _forTheQuests.IsDue(_areQuestsMissing))
        RefreshQuest();
    if (_forTheCounters.IsDue(_areCountersMissing))
        GetProgressList();
}

// Sends nothing itself: it makes the clock due, and the next RefreshIfDue asks. Without events
// there is nothing that a new day could change, so it returns early.
void QuestRequests::CheckEventDay() {
    const auto& events = Me().EventContext;
    const Engine::DateTime lastDay = BadgeRules::LastSeen(eventDayKey);
    if (events == nullptr || events->EventQuests.empty() ||
        !Foundation::LocalResetDaily::IsResetDaily(lastDay, 0))
        return;
    _refreshClock.SetDue();
    // Noted now and not when the answer comes, so that further calls on the same day do not make
    // the clock due again.
    NoteEventDay();
}

void QuestRequests::OnRefreshQuest(const RefreshQuestResponse& reply) {
    // A success that lacks one of the two contexts counts as lost too: EventContext is
    // dereferenced below. LinearQuest is not tested and may be null.
    _areQuestsMissing =
        !LogResult(reply) || reply.ExpeditionContext == nullptr || reply.EventContext == nullptr;
    if (_areQuestsMissing)
        return;
    MyInfo& me = Me();
    for (const std::string& key : reply.RemovedProgress)
        me.Progresses.Remove(key);
    // On a repeated request an earlier answer may have been lost together with the keys it
    // removed. Fetching the whole set drops those as well.
    if (WebClient::Instance()->Answered().TryCount > 1) // the service names each only once
        GetProgressList();
    me.ExpeditionContext = reply.ExpeditionContext;
    me.LinearQuest = reply.LinearQuest;
    me.EventContext = reply.EventContext;
    if (_refreshClock.Set(reply.RefreshSecond))
        NoteEventDay();
    // Comes before the events below, so that screens which redraw on them already find the
    // service's times.
    for (const QuestEventInfoModel& event : reply.EventContext->QuestEventInfos)
        OverwriteTimes(event);

    Events::Send(EventAttributeType::OnRefreshExpedition,
                 Events::OnRefreshExpeditionParam(reply.ExpeditionContext));
    // A plain refresh passes false; the handlers of finished quests pass true for the quest that
    // follows.
    ShowLinearQuest(reply.LinearQuest, false);
    ShowEventQuests(reply.EventContext->EventQuests, false);
}

void QuestRequests::GetProgressList() {
    Send(Path::ProgressList, Gate::None);
}

void QuestRequests::OnProgressList(const ProgressListResponse& reply) {
    _areCountersMissing = !Succeeded(reply) || reply.Progresses == nullptr;
    if (_areCountersMissing)
        return;
    // Replaces the whole set, so counters that the reply does not name are gone. The events follow
    // only after that, and their listeners see the complete new set.
    Me().Progresses = Progresses(*reply.Progresses);
    for (const auto& [key, value] : *reply.Progresses)
        Events::Send(EventAttributeType::OnProgressChanged, Events::OnProgressChangedParam(key, value, 0));
}

bool QuestRequests::StartExpedition(const Quest& quest, const QuestSlot& slot,
                                    const QuestComposition& composition) {
    return Send(Path::StartExpedition, Gate::Lock,
                MessageData::Data("Index", quest.questIndex, "SlotIndex", slot.slotIndex, "Composition",
                                  composition));
}

void QuestRequests::OnStartExpedition(const StartExpeditionResponse& reply) {
    // The second argument tells whether the reply holds what the code below needs, so that a
    // success without a context can be treated as an error.
    if (const LobbyErrors error = ErrorOf(reply, reply.Context != nullptr); error != LobbyErrors::Success) {
        UI2::SystemMessage::Show(Engine::EnumName(error));
        // Sent after the message, since listeners rely on the player having been told, and before
        // the refresh that corrects the quests.
        StartFailed();
        return RefreshQuest();
    }
    Me().ExpeditionContext = reply.Context;
    Me().Progresses.Apply(reply.ProgressChanges);
    Events::Send(EventAttributeType::OnStartExpedition, Events::OnStartExpeditionParam(reply.Context));
}

void QuestRequests::CheckExpeditionResult(const Quest& quest) {
    Send(Path::CheckExpeditionResult, Gate::Lock, MessageData::Data("Index", quest.questIndex));
}

// Takes the shared pointer and not a reference to the reply, because the event hands the whole
// reply on to the screens.
void QuestRequests::OnCheckExpeditionResult(const std::shared_ptr<CheckExpeditionResultResponse>& reply) {
    if (const LobbyErrors error = ErrorOf(*reply, reply->Context != nullptr && reply->Result != nullptr);
        error != LobbyErrors::Success) {
        UI2::SystemMessage::Show(Engine::EnumName(error));
        return RefreshQuest();
    }
    ApplyQuestResult(*reply->Result);
    Me().Progresses.Apply(reply->ProgressChanges);
    Me().ExpeditionContext = reply->Context;
    Events::Send(EventAttributeType::OnCheckExpeditionResult, Events::OnCheckExpeditionResultParam(reply));
}

void QuestRequests::CheckLinearQuestResult(const Quest& quest) {
    Send(Path::CheckLinearQuestResult, Gate::Lock, MessageData::Data("Index", quest.questIndex));
}

void QuestRequests::OnCheckLinearQuestResult(const std::shared_ptr<CheckLinearQuestResultResponse>& reply) {
    if (!Succeeded(*reply) || reply->Result == nullptr)
        return RefreshQuest();
    ApplyQuestResult(*reply->Result);
    Me().Progresses.Apply(reply->ProgressChanges);
    // The next quest is not tested, unlike in OnCheckEventQuestResult: a null one replaces the old
    // and is passed on as it is.
    Me().LinearQuest = reply->NewLinearQuest;
    ShowLinearQuest(reply->NewLinearQuest, true);
    Events::Send(EventAttributeType::OnCheckLinearQuestResult, Events::OnCheckLinearQuestResultParam(reply));
}

void QuestRequests::CheckEventQuestResult(const Quest& quest) {
    Send(Path::CheckEventQuestResult, Gate::Lock, MessageData::Data("Index", quest.questIndex));
}

void QuestRequests::OnCheckEventQuestResult(const std::shared_ptr<CheckEventQuestResultResponse>& reply) {
    // The new quest is required here, because it goes into the player's state and into the list
    // for the screens.
    if (!Succeeded(*reply) || reply->Result == nullptr || reply->NewEventQuest == nullptr)
        return RefreshQuest();
    const QuestResult& result = *reply->Result;
    ApplyQuestResult(result);
    // The reward screen opens just for results with cards; other amounts are added without it.
    if (!result.Pellixes.empty())
        Openers::Instance().Rewards(result.Rewards, result.Pellixes, false);
    Me().ApplyEventQuest(reply->NewEventQuest);
    Me().Progresses.Apply(reply->ProgressChanges);
    // The list holds the one new quest and not all event quests, so listeners must not take it for
    // the full set; isNew tells the two apart.
    ShowEventQuests({reply->NewEventQuest}, true);
    Events::Send(EventAttributeType::OnCheckEventQuestResult, Events::OnCheckEventQuestResultParam(reply));
}

}
