#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/PointerHandlers.h"
#include "lobby/deck/Cards.h"

namespace UI2::Lobby::Deck::View {

// Dims the screen and lets the deck's cards wobble until the player taps the one that the chosen card is to
// replace. It only tells which; a release anywhere else, or the back key, closes it.
class SwapBoard final : public Engine::Component, public Engine::IPressHandler {
public:
    Engine::Action<int /* slot */, int /* cardId */> OnSwap; // a card of the list goes into the deck
    Engine::Action<Card /* target */, Card /* chosen */> OnSwapPosition; // two of the deck change places
    Engine::Signal<> OnClose;
    int LayerShift = 0; // see Layers

    void OnSetData(Card chosen, const Cards& replaceable);
    // There is but one slot for it, so nothing is shown.
    void OnSetSummoner(Card chosen);
    void Close();
    bool IsOpen() const { return Owner().IsShown(); }

    void PointerDown(const Engine::PointerEvent& pointer) override {}
    void PointerUp(const Engine::PointerEvent& pointer) override { Close(); }

protected:
    void Destroyed() override;

private:
    void OnSetSwapId(int targetId);

    Card _element;
    int _cardId = 0;
    Cards _replaceableElements; // without the chosen one
    std::vector<Engine::Tween> _selectAnimations;
};

}
