/*
 * Shows up to two rewards, one popup after the other. OnShow keeps the whole result, plays the
 * celebration and fills the grid with the reward that this popup is for. Close may put the
 * announcement of a new card in between; ClosePopup then does the real closing and hands the kept
 * result to a fresh popup for the bonus.
 */
#include "collection/rewards/ExpeditionRewardPopup.h"

#include "collection/levelup/NewMonsterOrDisk.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Gains.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::ExpeditionRewardPopup, (UI2::ClosablePopup), (_elementGrid, _bonus), ())

namespace UI2 {

using namespace Engine;

Ref<ExpeditionRewardPopup> ExpeditionRewardPopup::Instance() {
    return CreateFromAsset<ExpeditionRewardPopup>("ui2/battle:ExpeditionRewardPopup");
}

// The popup is created inside the callback, so none exists while the gains are still waiting to be
// shown.
void ExpeditionRewardPopup::Open(std::function<void(ExpeditionRewardPopup&)> fill) {
    ::Lobby::Gains::Show([fill = std::move(fill)] { fill(*Instance()); });
}

ClosablePopup::Manners ExpeditionRewardPopup::GetManners() const {
    return {.HideSound = &SoundInfo::Expedition_RewardExit};
}

void ExpeditionRewardPopup::OnShow(const std::vector<::Lobby::QuestReward>& rewards, const CardList& pellixs,
                                   bool isBonus) {
    _rewards = rewards;
    _pellixs = pellixs;
    _isBonus = isBonus;
    Celebrate(isBonus);
    const size_t index = isBonus ? 1 : 0;
    // The celebration has started already; a missing reward only leaves the grid unfilled.
    if (index >= rewards.size())
        return;
    _elementGrid->OnSetData(&rewards[index]);
    AddCards(rewards[index].Pellixes, pellixs);
}

// Keeps neither rewards nor cards, so closing finds nothing to announce and no bonus to open. The
// overflow counts are read from the cards themselves.
void ExpeditionRewardPopup::OnShowPellixs(const CardList& pellixs) {
    Celebrate(false);
    for (const auto& card : pellixs)
        _elementGrid->OnSetPellixReward(card->Id, card->Count, card->GainOverflowCount);
}

void ExpeditionRewardPopup::Celebrate(bool isBonus) {
    PlaySound(&SoundInfo::Expedition_PopUp_Reward);
    PlaySound(&SoundInfo::Expedition_Congratulation);
    CreateFromAsset("effect/common:Expedition_Congratulation_effect", &Owner());
    Show(_bonus, isBonus);
    if (isBonus)
        CreateFromAsset("effect/common:Expedition_Congratulation_Bonus_effect", &Owner());
}

// Only the result's own list knows how many copies overflowed. A card that comes in both rewards has two
// entries there, and each must be shown and paid once.
void ExpeditionRewardPopup::AddCards(const CardList& shown, CardList counted) {
    // Each match is removed from `counted`, which is this method's own copy, so a second card with
    // the same id gets the next entry. A card without a match falls back to its own id, level and
    // count.
    const auto take = [&](const std::shared_ptr<::Lobby::MonsterPellixModel>& card) {
        const auto found = std::ranges::find(counted, card->Id, &::Lobby::MonsterPellixModel::Id);
        if (found == counted.end())
            return ::Lobby::MonsterPellixModel{card->Id, card->Level, card->Count};
        // Copied before the erase, which ends the iterator and may free the model.
        const auto entry = **found;
        counted.erase(found);
        return entry;
    };
    // The first reward's entries are used up and dropped. If card 7 has entries of 3 and then 2
    // copies, the first popup shows 3 and the bonus 2. This relies on the first reward's entry
    // standing before the bonus's.
    if (_isBonus)
        std::ranges::for_each(_rewards.front().Pellixes, take);
    for (const auto& card : shown) {
        const auto entry = take(card);
        _elementGrid->OnSetPellixReward(entry.Id, entry.Count, entry.GainOverflowCount);
    }
}

void ExpeditionRewardPopup::Close() {
    const size_t index = _isBonus && _rewards.size() > 1 ? 1 : 0;
    // The bounds test must come first, as the erase reads the card. Erasing also marks the card as
    // announced: a result of 0 means it is not waiting, and the popup closes at once.
    if (index >= _pellixs.size() ||
        std::erase(::Lobby::LobbyModel::Instance().TakeNewCard, _pellixs[index]->Id) == 0)
        return ClosePopup();
    const auto announcement = NewMonsterOrDisk::Instance();
    announcement->OnShow(_pellixs[index]->Id);
    announcement->OnClose.Add({this, &ExpeditionRewardPopup::ClosePopup});
}

void ExpeditionRewardPopup::ClosePopup() {
    ClosablePopup::Close();
    Events::Send(Events::EventAttributeType::OnShowPrivateCDP);
    // The bonus popup is opened with isBonus set, so it does not open another.
    if (_rewards.size() > 1 && !_isBonus)
        Instance()->OnShow(_rewards, _pellixs, true);
}

}
