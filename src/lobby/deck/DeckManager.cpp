/*
 * Sends the player's deck edits out as requests and turns lobby events into changes of the card
 * catalogue and calls on the view. An edit changes nothing here by itself: the deck is redrawn
 * when OnChangeDeckOk arrives, and a card's level changes when OnMonsterLevelUp brings the reply.
 * Cards won from cubes and quests go through TakeCards, which updates the catalogue, gathers the
 * ids of new ones in a list kept by LobbyModel, and has the view redraw them. The list is
 * announced after that, so whoever hears of a new card finds the catalogue up to date.
 */
#include "lobby/deck/DeckManager.h"

#include "collection/levelup/MonsterLevelUp.h"
#include "collection/levelup/SkillLevelUp.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ExpeditionEvents.h"
#include "lobby/deck/DeckAutoUpdater.h"
#include "lobby/deck/DeckView.h"
#include "lobby/deck/lessons/DeckChangeTutorial.h"
#include "lobby/deck/lessons/UpgradeTutorial.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/Belongings.h"
#include "online/requests/families/DeckRequests.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/MissionModels.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/PlainMessage.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::Deck::DeckManager, (), (), (OnEnterTrainingRoom))

namespace UI2::Lobby::Deck {

using namespace Engine;
using ::Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;
using ::Lobby::LobbyErrors;
using ::Lobby::MyInfo;

namespace {

::Lobby::DeckRequests& Requests() {
    return ::Lobby::AbstractLobbyHandler::Instance()->Decks();
}

// A reference into LobbyModel, not a copy: clearing or adding here changes the list that everyone
// else reads.
std::vector<int>& NewCards() {
    return ::Lobby::LobbyModel::Instance().TakeNewCard;
}

void TellOfNewCards() {
    if (!NewCards().empty())
        Events::Send(EventAttributeType::OnGetNewCard);
}

}

const Events::EventHandlers& DeckManager::GetEventHandlers() const {
    using Events::Handler;
    using Self = DeckManager;
    // Built on the first call and then shared by all instances, which works because it names
    // member functions and holds no object. A new handler has to be entered here to be reached.
    static const Events::EventHandlers handlers = {
        Handler<&Self::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&Self::OnActiveTutorial>(EventAttributeType::OnActiveTutorial),
        Handler<&Self::OnChangeDeckOk>(EventAttributeType::OnChangeDeckOk),
        Handler<&Self::OnMonsterLevelUp>(EventAttributeType::OnMonsterLevelUp),
        Handler<&Self::OnChangeNumericPlayerInfo>(EventAttributeType::OnChangeNumericPlayerInfo),
        Handler<&Self::OnChangeMysticOrbLevel>(EventAttributeType::OnChangeMysticOrbLevel),
        Handler<&Self::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Handler<&Self::OnMoveMenu>(EventAttributeType::OnMoveMenu),
        Handler<&Self::OnOpenCube>(EventAttributeType::OnOpenCube),
        Handler<&Self::OnQuestResult<Events::OnCheckExpeditionResultParam>>(
            EventAttributeType::OnCheckExpeditionResult),
        Handler<&Self::OnQuestResult<Events::OnCheckLinearQuestResultParam>>(
            EventAttributeType::OnCheckLinearQuestResult),
        Handler<&Self::OnRefreshDeckView>(EventAttributeType::OnRefreshDeckView),
        Handler<&Self::OnRewardCompletedMission>(EventAttributeType::OnRewardCompletedMission),
    };
    return handlers;
}

void DeckManager::Created() {
    WithEvents::Created();
    // The view is looked up before the updater is handed this manager, so _view is set by the time
    // the updater can call back.
    _view = Get<DeckView>();
    Owner().Add<DeckAutoUpdater>()->Init(this);
}

void DeckManager::UpdateDeck(int deckNo, int slot, int cardId, bool waitResponse) {
    Requests().UpdateDeck(deckNo, slot, cardId, waitResponse);
}

void DeckManager::SwapDeck(int slot1, int slot2) {
    // The deck number is read at the moment of the call, so the swap goes to whichever deck is in
    // use then.
    Requests().SwapDeck(MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck, slot1, slot2);
}

void DeckManager::LevelUpMonster(int cardId) {
    Requests().LevelUpMonster(cardId, false);
}

void DeckManager::OnChangeDeckIndex(int deckNo) {
    Requests().UpdateCurrentDeck(deckNo);
}

void DeckManager::OnEnterTrainingRoom() {
    constexpr int training = 99;
    // Without the mission's record nothing starts and no sound plays; the log entry is the only
    // sign.
    if (!StaticInfoManager::Instance().MissionInfos().Exist(training))
        return Debug::LogError("Training Mission not found!");
    ::Lobby::Missions::Start(training, ::Common::Types::ArenaMatchType::Mission);
    PlaySound(&::Common::StaticData::SoundInfo::StartButtonSfxPath);
}

void DeckManager::OnInitPlayerInfo() {
    _view->Init();
}

void DeckManager::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    using enum ::Common::Types::LobbyCompleteConditionType;
    // Only two kinds of lesson concern this tab. The Get test in each branch keeps a repeated
    // event from adding a second copy of a tutorial that is already attached.
    const auto type = lesson.MissionInfo->CompleteConditionInfo.Type;
    if (type == CardUpgrade && !Get<UpgradeTutorial>())
        Owner().Add<UpgradeTutorial>(lesson.MissionInfo);
    if (type == DeckChange && !Get<DeckChangeTutorial>())
        Owner().Add<DeckChangeTutorial>(lesson.MissionInfo);
}

void DeckManager::OnChangeDeckOk() {
    _view->UpdateDeck();
}

void DeckManager::OnMonsterLevelUp(const Events::OnMonsterLevelUpParam& levelUp) {
    const auto& reply = *levelUp.Response;
    // A refused upgrade leaves the catalogue as it was and shows the player the name of the error.
    if (reply.ErrorCode != LobbyErrors::Success) {
        OpenPlainMessage(EnumName(reply.ErrorCode));
        return;
    }
    const auto entry = DeckModel::Instance().GetElementModel(reply.MonsterId);
    if (!entry)
        return Debug::LogWarningFormat("The catalogue lacks the levelled card {}", reply.MonsterId);
    // A summoner's skill is at its first level before any gold has gone into it, and has no record then.
    const bool hasRisen = reply.MonsterLevel != std::max(entry->Level, 1);
    // The old level is overwritten here, so hasRisen has to be worked out first. For an entry at
    // level 0, a reply of level 1 gives 1 != max(0, 1), which is false, while a reply of level 2
    // gives true.
    entry->Level = reply.MonsterLevel;
    entry->Count = reply.MonsterCount;
    const auto skill = DeckModel::Instance().GetSkill(entry->Id);
    // A summoner's skill has no card of its own to redraw; the card of the summoner who owns it is
    // refreshed instead.
    _view->OnMonsterLevelUp(skill && skill->IsSummonerSkill ? skill->OwnerActorId : entry->Id, false);

    // A monster gets its window after each successful reply, a skill only if its level has really
    // changed. Other types are redrawn without a window.
    if (entry->Type == ElementType::Monster)
        MonsterLevelUp::Instance()->OnShow(entry->Id, entry->Level, entry->Count);
    else if (entry->Type == ElementType::Skill && hasRisen)
        SkillLevelUp::Instance()->OnShow(entry->Id, entry->Level, entry->Count);
}

// Summoners can be upgraded up to the player's level.
void DeckManager::OnChangeNumericPlayerInfo(const Events::OnChangeNumericPlayerInfoParam& change) {
    if (change.ChangeNumaricPlayerInfo.ContainsKey(RewardMotionType::Level))
        _view->OnChangePlayerLevel();
}

void DeckManager::OnChangeMysticOrbLevel() {
    _view->OnChangeMysticOrbLevel();
}

void DeckManager::OnChangeMenu(const Events::OnChangeMenuParam& menu) {
    _view->OnChangeMenu(menu.SceneName);
}

void DeckManager::OnMoveMenu(const Events::OnMoveMenuParam& menu) {
    // The sub-page index counts within the tab that the event names, so it means nothing here when
    // that is another tab.
    if (menu.SceneName == SceneName::Deck)
        _view->OnMoveMenu(menu.SubPageIndex);
}

void DeckManager::OnOpenCube(const Events::OnOpenCubeParam& cube) {
    // Cleared before the error test, so a failed opening leaves no ids of an earlier cube behind,
    // and a successful one announces only its own cards.
    NewCards().clear();
    if (cube.Errors != LobbyErrors::Success)
        return;
    TakeCards(cube.RewardList);
    TellOfNewCards();
}

// Serves both quest events, whose parameters differ in type but both carry a Model with a Result.
// A quest without a result or without cards ends here, before the view is touched.
template <class Param>
void DeckManager::OnQuestResult(const Param& quest) {
    if (!quest.Model || !quest.Model->Result || quest.Model->Result->Pellixes.empty())
        return;
    TakeCards(quest.Model->Result->Pellixes);
    TellOfNewCards();
}

// Updates the cards and notes the new ones, but sends no OnGetNewCard of its own.
void DeckManager::OnRefreshDeckView(const Events::OnRefreshDeckViewParam& won) {
    TakeCards(won.Pellixes);
}

// The player's own records have the gain already. Copying from them, unlike adding, may happen twice: a quest
// tells of its cards in two events.
void DeckManager::TakeCards(const CardList& cards) {
    Entries changed;
    for (const auto& card : cards) {
        const auto entry = DeckModel::Instance().GetElementModel(card->Id);
        const auto owned = ::Lobby::Belongings::FindCard(card->Id);
        // A card needs both a catalogue entry to write to and a record of the player's to copy
        // from; lacking either, it is passed over and the rest go on.
        if (!entry || !owned)
            continue;
        // Level 0 in the catalogue means not owned until now. The test must precede the assignment
        // below, which lifts the level to at least 1. If a card comes twice, the first pass turns
        // 0 into 1 and notes the id, and the second finds 1 and does not note it again.
        if (entry->Level == 0)
            NewCards().push_back(entry->Id);
        entry->Level = std::max(owned->Level, 1);
        entry->Count = owned->Count;
        changed.push_back(entry);
    }
    // One call for the whole batch, after all entries hold their new values.
    _view->UpdateCardInfo(changed);
}

void DeckManager::OnRewardCompletedMission(const Events::OnRewardCompletedMissionParam& mission) {
    const auto& rewards = StaticInfoManager::Instance().MissionRewardInfos();
    for (const int id : mission.Reward->Ids) {
        if (!rewards.Exist(id))
            continue;
        // A reward that names no known summoner skips this block and still has its licence looked
        // at below.
        if (const auto summoner = DeckModel::Instance().GetSummoner(rewards[id]->SummonerId)) {
            // The catalogue is written before the view is called, because the view reads the entry
            // again by its id.
            summoner->Level = summoner->Count = 1;
            _view->OnMonsterLevelUp(summoner->Id, true);
        }
        if (rewards[id]->LicenseId != 0) // it may unlock their skills
            _view->OnChangePlayerLevel();
    }
}

}
