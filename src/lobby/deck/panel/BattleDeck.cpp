#include "lobby/deck/panel/BattleDeck.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "lobby/deck/Cards.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "services/LoadAllSprite.h"
#include "ui/buttons/UIButton.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::BattleDeck, (),
                   (_lists, _summonerBackground, _indexButton, _slidingPart), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;
using ::Lobby::MyInfo;

// Of its upper edge when it is shown; of its lower edge when it is not.
constexpr float shownY = -80, hiddenY = -120;

void BattleDeck::Created() {
    for (int slot = ::Lobby::Deck::StartSlot; const Card& card : _lists) {
        card->Index = slot;
        card->OnButtonClick = {this, [this, slot](int cardId) { OnButtonClick(slot, cardId); }};
        ++slot;
    }
}

void BattleDeck::OnInit() {
    _indexButtons.Fill(_indexButton, {this, [this](int deckNo) { OnChangeIndex(deckNo); }});
    OnSetDeck();
}

void BattleDeck::OnSetDeck() {
    const int deckNo = MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck;
    const auto deck = DeckModel::Instance().GetDeck(deckNo);
    _indexButtons.MarkAsChosen(deckNo);
    for (const Card& slot : _lists)
        SetSlot(slot, deck && deck->SlotData.contains(slot->Index) ? deck->SlotData.at(slot->Index) : 0);
}

// A card that the catalogue lacks leaves its slot empty.
void BattleDeck::SetSlot(Card slot, int cardId) {
    constexpr int marksAboveElo = 100;
    if (slot->Id() != cardId)
        slot->OnHideNewMark();
    if (!DeckModel::Instance().GetElementModel(cardId)) {
        ElementModel empty;
        empty.Type = ElementType::Empty_Skill;
        return slot->OnUpdate(empty, false, false);
    }
    slot->OnSetData(cardId);
    if (std::erase(::Lobby::LobbyModel::Instance().TakeNewCard, cardId) > 0 &&
        MyInfo::Instance()->Elo() > marksAboveElo)
        slot->OnShowNewMark();
    if (IsSummoner(slot))
        _summonerBackground->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(
            "LobbyAtlas_Summoner_background_" + std::to_string(cardId)));
}

void BattleDeck::OnUpInfo(const Entries& entries) {
    for (const auto& entry : entries)
        if (const Card card = FindCard(_lists, entry->Id))
            card->OnUpdate(*entry, false, false);
}

void BattleDeck::OnChangePlayerLevel() {
    for (const Card& card : _lists)
        if (IsSummoner(card))
            card->OnResetData();
}

void BattleDeck::OnHideNewMark() {
    for (const Card& card : _lists)
        card->OnHideNewMark();
}

Cards BattleDeck::GetReplaceableElement(Card card) const {
    Cards alike;
    for (const Card& slot : _lists)
        if (!IsSummoner(card) && slot->Info() && slot->Info()->Type == card->Info()->Type)
            alike.push_back(slot);
    return alike;
}

void BattleDeck::OnShowBattleDeck() {
    if (!std::exchange(_isShow, true))
        Slide(0, 0.5f);
}

void BattleDeck::OnHideBattleDeck() {
    if (std::exchange(_isShow, false))
        Slide(Owner().Transform.Size().y + hiddenY - shownY, 0.85f);
}

void BattleDeck::Slide(float distance, float seconds) {
    const auto slide = [this](float slid) {
        _slid = slid;
        Place();
    };
    _sliding.Stop();
    _sliding =
        Tween::Value(std::min(_slid, _scrolled), distance, seconds, {this, slide}).SetEase(Ease::OutCubic);
}

void BattleDeck::FollowList(float scrolled) {
    _scrolled = std::max(scrolled, 0.0f);
    Place();
}

void BattleDeck::Place() {
    constexpr float fadingWay = 120;
    const float slid = std::min(_slid, _scrolled);
    if (Owner().Transform.AnchoredPosition().y == shownY + slid)
        return;
    Owner().Transform.SetAnchoredPosition({0, shownY + slid});
    const float left = Owner().Transform.Size().y + hiddenY - shownY - slid;
    _slidingPart->SetAlpha(std::clamp(left / fadingWay, 0.0f, 1.0f));
    _slidingPart->SetBlocksTouches(left > fadingWay);
}

}
