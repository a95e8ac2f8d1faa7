/*
 * Runs the expedition map: it takes the service's news, keeps the lists of expeditions, slots and
 * running ones, and answers taps. Each reply passes through InitExpedtions, which filters the
 * expeditions, recounts the running ones, and redraws the view. Taps arrive as an index into
 * _expeditions, which matches the order of the view's points. Starting and collecting go out as
 * requests, and their results come back as events. The two tutorial components are added when
 * their lesson becomes active and are told of the steps that concern them.
 */
#include "lobby/expedition/ExpeditionManager.h"

#include "collection/rewards/ExpeditionRewardPopup.h"
#include "engine/base/Clock.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/ExpeditionEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "lobby/expedition/ChosenMonsters.h"
#include "lobby/expedition/ExpeditionTutorials.h"
#include "lobby/expedition/map/ExpeditionPositions.h"
#include "lobby/expedition/popups/ExpeditionInfoPopup.h"
#include "online/requests/families/QuestRequests.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionManager, (), (_view, _positions), (OpenInfo))

namespace UI2::Lobby::Expedition {

using ::Common::StaticData::SoundInfo;
using ::Common::StaticInfo::StaticInfoManager;
using ::Lobby::Quest;
using Task = ::Common::Types::LobbyCompleteConditionType;
namespace Lessons = ::Lobby::Lessons;

namespace {

constexpr int lastTierWithHints = 3;

::Lobby::QuestRequests& Requests() {
    return ::Lobby::AbstractLobbyHandler::Instance()->Quests();
}

// 0 for an expedition that brings no cards; none when there is no monster to bring.
std::optional<int> MonsterFor(const Quest& expedition) {
    const auto info = StaticInfoManager::Instance().QuestInfos()[expedition.infoId];
    // An expedition without a monster hunt still needs an answer that lets it start, hence 0 and
    // not an empty optional.
    if (dynamic_cast<const ::Common::StaticData::Quest::UniqueMonsterComposition*>(
            info->CompositionInfo.get()) == nullptr)
        return 0;
    if (const int chosen = ChosenMonsters::Of(info->Grade); chosen != 0)
        return chosen;
    // With no particular choice, one of the candidates is drawn at random at the moment of the
    // start.
    if (const std::vector<int> candidates = ChosenMonsters::Candidates(info->Grade); !candidates.empty())
        return Engine::Random::Pick(candidates);
    Debug::LogError("해당 등급의 몬스터가 없습니다. " + Engine::EnumName(info->Grade));
    // StartExpedition sends no request in this case.
    return std::nullopt;
}

}

const Events::EventHandlers& ExpeditionManager::GetEventHandlers() const {
    using Events::EventAttributeType;
    using Events::Handler;
    using Self = ExpeditionManager;
    static const Events::EventHandlers handlers = {
        Handler<&Self::OnRefreshExpedition>(EventAttributeType::OnRefreshExpedition),
        Handler<&Self::OnStartExpedition>(EventAttributeType::OnStartExpedition),
        Handler<&Self::OnCheckExpeditionResult>(EventAttributeType::OnCheckExpeditionResult),
        Handler<&Self::OnActiveTutorial>(EventAttributeType::OnActiveTutorial),
        Handler<&Self::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
    };
    return handlers;
}

void ExpeditionManager::OnInit() {
    // Raised before the refresh is requested, because InitExpedtions ignores news that arrives
    // while it is false.
    _isInit = true;
    _maxRunningCount = StaticInfoManager::Instance().GetQuestSystemInfo()->DefaultExpeditionSlotCount;
    _view->Init();
    _view->SetOnClickPointView({this, &ExpeditionManager::OnClickPointView},
                               {this, &ExpeditionManager::OnClickPointView});
    _view->SetOnClickStart({this, &ExpeditionManager::OnClickStart});
    _view->SetOnClickMonsterSlot({this, &ExpeditionManager::OnClickMonsterSlot});
    // StartExpedition adds to the running ones before the service has answered, so a failed start
    // has to restore the list from the player's context.
    Requests().StartFailed.Add({this, &ExpeditionManager::CountRunning});
    Requests().RefreshQuest();
}

// What the service says

void ExpeditionManager::OnRefreshExpedition(const Events::OnRefreshExpeditionParam& news) {
    InitExpedtions(*news.Context);
}

void ExpeditionManager::OnStartExpedition(const Events::OnStartExpeditionParam& news) {
    InitExpedtions(*news.Context);
    if (_expeditionTutorial)
        _expeditionTutorial->OnStartExpedition();
}

void ExpeditionManager::OnCheckExpeditionResult(const Events::OnCheckExpeditionResultParam& news) {
    const ::Lobby::CheckExpeditionResultResponse& reply = *news.Model;
    // The newcomer's position is reset before the redraw, because the point records read positions
    // by questIndex. Without a new expedition there is nothing to reset.
    if (reply.NewExpedition != nullptr)
        ExpeditionPositions::ResetPosition(reply.NewExpedition->questIndex);
    InitExpedtions(*reply.Context);
    ExpeditionRewardPopup::Open(
        [result = reply.Result](auto& popup) { popup.OnShow(result->Rewards, result->Pellixes, false); });
}

void ExpeditionManager::InitExpedtions(const ::Lobby::ExpeditionContext& context) {
    // News can come before OnInit has prepared the view; the refresh requested there brings the
    // data again.
    if (!_isInit)
        return;
    _expeditions = context.Expeditions;
    // Later code uses the entries and their table records without checks. This must happen before
    // the view is filled, or its indices would no longer match this list.
    std::erase_if(_expeditions, [](const auto& each) {
        return each == nullptr || StaticInfoManager::Instance().QuestInfos()[each->infoId] == nullptr;
    });
    _expeditionSlots = context.Slots;
    // Comes before the view's data, which include the number of running expeditions.
    CountRunning();
    _view->SetData(
        ExpeditionDataFactory::CreateViewData(_expeditions, int(_runningSlot.size()), *_positions));
    // Needs the points that SetData has just put into the view.
    OnSetBadge();
    if (_expeditionTutorial)
        _expeditionTutorial->OnShowExpeditionElementHand(_expeditions);
}

// Those that the tables no longer know have taken a ship, too.
void ExpeditionManager::CountRunning() {
    // Replaces the whole list, including what StartExpedition added on its own.
    _runningSlot = ::Lobby::MyInfo::Instance()->ExpeditionContext->Expeditions;
    std::erase_if(_runningSlot, [](const auto& each) { return each == nullptr || each->IsOnOffer(); });
}

// A hint for beginners: the best that is on offer.
void ExpeditionManager::OnSetBadge() {
    if (!CanStartExpedition() || ::Lobby::MyInfo::Instance()->MysticOrbLevel() > lastTierWithHints ||
        _expeditionTutorial)
        return;
    const auto& points = _view->PointViews();
    // Running points count as -1, so they lose to any on offer. Of equals the first wins: values
    // 1, 2, -1, 2 give index 1. If there are no points or all are running, the badge gets -1.
    const auto worth = [](const auto& point) { return point->IsRunning() ? -1 : point->Grade(); };
    const auto best = std::ranges::max_element(points, {}, worth);
    _view->ActiveBadge(best != points.end() && worth(*best) >= 0 ? int(best - points.begin()) : -1);
}

// Taps on the map

void ExpeditionManager::OnClickPointView(int index) {
    PlaySound(&SoundInfo::Expedition_Ready);
    _view->DeselectAllPointView(index);
    // The rest waits for the view to report that it has focused the point, so the index travels
    // along in the callback.
    _view->FocusAt(index, {this, [this, index] { OnFocused(index); }});
}

void ExpeditionManager::OnFocused(int index) {
    const Quest& expedition = *_expeditions.at(index);
    const bool hasStarted = _view->PointViews().at(index)->IsRunning();
    // A tap on a finished expedition collects its reward at once. One that is still under way is
    // only moved forward, and one on offer is also selected, ready for the start.
    if (hasStarted && expedition.EndTime() <= Engine::Clock::UtcNow())
        return EndExpedition(index);
    _view->MoveFowardAt(index);
    if (!hasStarted)
        _view->SelectPointView(index);
}

void ExpeditionManager::OnClickStart(int index) {
    PlaySound(&SoundInfo::Expedition_RegisterMonster);
    // Checked before the deselection, so a refused start leaves the point selected.
    if (!CanStartExpedition())
        return SystemMessage::Show(Translate("Expedition.Message.FullCount"));
    _view->DeselectAllPointView();
    StartExpedition(index);
}

void ExpeditionManager::StartExpedition(int index) {
    // A shared copy keeps the expedition alive even if the list is replaced in the meantime.
    const std::shared_ptr<Quest> expedition = _expeditions.at(index);
    const ::Lobby::QuestSlot* slot = FreeSlot();
    // The monster is looked for only when there is a slot, so a full house neither draws one nor
    // logs an error.
    const std::optional<int> monster = slot != nullptr ? MonsterFor(*expedition) : std::nullopt;
    // The test is whether the optional has a value, not whether the id is nonzero: 0 is valid for
    // expeditions without a monster. The expedition joins the running ones as soon as the request
    // is accepted, without waiting for the reply.
    if (monster && Requests().StartExpedition(*expedition, *slot, {.Monsters = {*monster}}))
        _runningSlot.push_back(expedition);
}

// The result points into _expeditionSlots and is valid until the next news replaces that list. It
// is null when no slot is free.
const ::Lobby::QuestSlot* ExpeditionManager::FreeSlot() const {
    for (const ::Lobby::QuestSlot& slot : _expeditionSlots) {
        const auto info = StaticInfoManager::Instance().QuestSlotInfos()[slot.infoId];
        // A slot is free if it is meant for expeditions and no running one carries its index.
        if (info != nullptr && info->Type == ::Common::Types::QuestSlotType::Expedition &&
            std::ranges::count(_runningSlot, slot.slotIndex, &Quest::slotIndex) == 0)
            return &slot;
    }
    return nullptr;
}

void ExpeditionManager::EndExpedition(int index) {
    PlaySound(&SoundInfo::Expedition_Reward);
    Requests().CheckExpeditionResult(*_expeditions.at(index));
}

// Popups

void ExpeditionManager::OnClickMonsterSlot() {
    const auto popup = ExpeditionMonsterSlotsPopup::Show();
    popup->OnChangeMonsterSlot = {this, &ExpeditionManager::OnChangeMonsterSlot};
    Engine::Action<> onFilled;
    // During the lesson the tutorial must know the popup before the data is set, because its hand
    // is shown through the callback given to SetData. Otherwise the callback stays empty.
    if (_expeditionMonsterSlotTutorial) {
        _expeditionMonsterSlotTutorial->SetPopup(popup);
        onFilled = {_expeditionMonsterSlotTutorial.Get(),
                    &ExpeditionMonsterSlotTutorial::ShowHandOnMonsterSlotsPopup};
    }
    popup->SetData(ExpeditionDataFactory::CreateMonsterSlotsPopupData(), onFilled);
    PlaySound(&SoundInfo::Expedition_MonsterIcon);
}

void ExpeditionManager::OnChangeMonsterSlot(::Common::Types::MonsterGrade grade, int monsterId) {
    // Stored first, because the point records below read the choice back from ChosenMonsters.
    ChosenMonsters::Set(grade, monsterId);
    _view->ChangeMonsterSlot(ExpeditionDataFactory::CreateMonsterSlotData(grade, monsterId));
    // The points on offer show the chosen monster as their reward, so they are rebuilt along with
    // the slot.
    _view->SetPointViews(ExpeditionDataFactory::CreatePointViewDatas(_expeditions, *_positions));
    if (_expeditionMonsterSlotTutorial)
        _expeditionMonsterSlotTutorial->ChangeMonsterSlot();
    PlaySound(&SoundInfo::Expedition_PopUp_MonsterSelect);
}

void ExpeditionManager::OpenInfo() {
    ExpeditionInfoPopup::Instance();
}

// Lessons

void ExpeditionManager::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    if (Lessons::Is(lesson.MissionInfo, Task::Expedition) && !_expeditionTutorial) {
        _expeditionTutorial = Owner().Add<ExpeditionTutorial>(lesson.MissionInfo, _view);
        // The lesson may start after the map was filled, so the present list is shown at once;
        // later lists reach the tutorial through InitExpedtions.
        _expeditionTutorial->OnShowExpeditionElementHand(_expeditions);
    } else if (Lessons::Is(lesson.MissionInfo, Task::ExpeditionMonsterSlot) &&
               !_expeditionMonsterSlotTutorial) {
        _expeditionMonsterSlotTutorial = Owner().Add<ExpeditionMonsterSlotTutorial>(lesson.MissionInfo);
        _expeditionMonsterSlotTutorial->ShowHandOnMonsterSlot(*_view);
    }
}

void ExpeditionManager::OnCompleteTutorial() {
    if (_expeditionMonsterSlotTutorial)
        _expeditionMonsterSlotTutorial->RemoveHand();
}

}
