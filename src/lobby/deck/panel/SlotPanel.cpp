/*
 * Numbers the slots of a deck, finds which of them a card could go into, and moves the panel as
 * the list scrolls. Two values decide where it stands: _slid, which the tween drives, and
 * _scrolled, which FollowList reports. Place applies the smaller of them, so either can change
 * alone and the panel still never runs ahead of the list.
 */
#include "lobby/deck/panel/SlotPanel.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "online/service/models/DeckModels.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::SlotPanel, (), (_lists, _summonerBackground, _slidingPart), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

// Of its upper edge when it is shown; of its lower edge when it is not.
constexpr float shownY = -80, hiddenY = -120;

// Slots count up from StartSlot in the order of _lists. Each handler captures its own slot by
// value, as the loop variable changes and is gone by the time of a tap.
void SlotPanel::Created() {
    for (int slot = ::Lobby::Deck::StartSlot; const Card& card : _lists) {
        card->Index = slot;
        card->OnButtonClick = {this, [this, slot](int cardId) { OnButtonClick(slot, cardId); }};
        ++slot;
    }
}

// IsSummoner is asked first, so the type of a summoner is never compared. Other cards must have
// their Info.
Cards SlotPanel::GetReplaceableElement(Card card) const {
    Cards alike;
    for (const Card& slot : _lists)
        if (!IsSummoner(card) && slot->Info() && slot->Info()->Type == card->Info()->Type)
            alike.push_back(slot);
    return alike;
}

// The start slot is passed over, and the other slots are split at SkillStartSlot: a skill looks
// only from there on, any other card only before it. Both kinds look for the type Empty_Skill.
int SlotPanel::EmptySlotFor(Card card) const {
    const bool isSkill = card->Info()->Type == ElementType::Skill;
    const auto empty = std::ranges::find_if(_lists, [isSkill](const Card& slot) {
        return slot->Info() && slot->Info()->Type == ElementType::Empty_Skill &&
               slot->Index != ::Lobby::Deck::StartSlot &&
               (slot->Index >= ::Lobby::Deck::SkillStartSlot) == isSkill;
    });
    return empty != _lists.end() ? (*empty)->Index : 0;
}

void SlotPanel::OnShowBattleDeck() {
    if (!std::exchange(_isShow, true))
        Slide(0, 0.5f);
}

// With a height of 600 the distance is 600 - 120 + 80 = 560. That puts the upper edge at -80 + 560
// = 480 and the lower one at -120.
void SlotPanel::OnHideBattleDeck() {
    if (std::exchange(_isShow, false))
        Slide(Owner().Transform.Size().y + hiddenY - shownY, 0.85f);
}

void SlotPanel::Slide(float distance, float seconds) {
    const auto slide = [this](float slid) {
        _slid = slid;
        Place();
    };
    _sliding.Stop();
    // Starts from where the panel is seen, not from _slid. With _slid at 560 but the list scrolled
    // by 200, a start at 560 would show no movement until the value fell below 200.
    _sliding =
        Tween::Value(std::min(_slid, _scrolled), distance, seconds, {this, slide}).SetEase(Ease::OutCubic);
}

void SlotPanel::FollowList(float scrolled) {
    _scrolled = std::max(scrolled, 0.0f);
    Place();
}

void SlotPanel::Place() {
    constexpr float fadingWay = 120;
    const float slid = std::min(_slid, _scrolled);
    if (Owner().Transform.AnchoredPosition().y == shownY + slid)
        return;
    Owner().Transform.SetAnchoredPosition({0, shownY + slid});
    // The way still to go until the panel is fully hidden. Over the last 120 units it fades, and
    // it lets touches through: with 60 left, alpha is 0.5.
    const float left = Owner().Transform.Size().y + hiddenY - shownY - slid;
    _slidingPart->SetAlpha(std::clamp(left / fadingWay, 0.0f, 1.0f));
    _slidingPart->SetBlocksTouches(left > fadingWay);
}

void SlotPanel::ShowHomeOf(Card card) {
    if (card->Index == ::Lobby::Deck::StartSlot)
        UI2::Show(_summonerBackground, IsSummoner(card));
    if (IsSummoner(card))
        _summonerBackground->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(
            "LobbyAtlas_Summoner_background_" + std::to_string(card->Id())));
}

}
