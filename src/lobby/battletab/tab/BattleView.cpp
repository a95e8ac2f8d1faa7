/*
 * Shows the picture that belongs to the summoner of the current deck. Init wires the emotion
 * button and draws the first picture; OnSetDeck replaces it after later changes. The button sends
 * an event and does not call the picture, so it needs no reference to an object that is replaced
 * with the deck.
 */
#include "lobby/battletab/tab/BattleView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "lobby/battletab/tab/DeckImageView.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::BattleView, (), (_deckImageContainer, _changeSpineEmotionButton), ())

namespace UI2::Lobby::Battle {
namespace {

void ChangeEmotion() {
    Events::Send(Events::EventAttributeType::OnChangeSkeletonEmotion, Events::OnChangeSkeletonEmotionParam());
}

}

void BattleView::Init() {
    if (_changeSpineEmotionButton)
        _changeSpineEmotionButton->Clicked.Add(&ChangeEmotion);
    OnSetDeck();
}

void BattleView::OnSetDeck() {
    Engine::SceneObject::Destroy(_deckImage);
    const auto deck = ::Lobby::MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo();
    // The asset is chosen by the summoner's id: 12 gives "DeckImageView_12". If nothing is
    // created, the container stays empty, as the old picture is already destroyed.
    _deckImage = CreateFromAsset("ui2/battle:DeckImageView_" + std::to_string(deck->SummonerId()),
                                 _deckImageContainer);
    if (_deckImage)
        _deckImage->Get<DeckImageView>()->Init(*deck);
}

}
