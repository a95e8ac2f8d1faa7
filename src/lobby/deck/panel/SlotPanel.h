#pragma once

#include "engine/tween/Tween.h"
#include "lobby/deck/Cards.h"

namespace Engine {
class FadeGroup;
}

namespace UI2::Lobby::Deck::View {

// The panel with the nine slots of a deck. It slides up, out of the way,
// while the player browses the list; its lowest strip stays.
class SlotPanel : public Engine::Component {
public:
    Engine::Action<int /* slot */, int /* cardId */> OnButtonClick;

    void OnShowBattleDeck();
    void OnHideBattleDeck();
    bool IsShow() const { return _isShow; }
    // It never slides further than the list has scrolled, which would open a gap between them.
    void FollowList(float scrolled);

    // The slots whose cards this one may replace; none for a summoner.
    Cards GetReplaceableElement(Card card) const;
    // One for such a card that shows none, as the game no longer has what it held; 0 when there is no such.
    int EmptySlotFor(Card card) const;
    const Cards& Lists() const { return _lists; }

protected:
    void Created() override;
    // The picture behind a summoner, and none behind its empty slot; nothing for another card.
    void ShowHomeOf(Card card);

    Cards _lists; // in the order of the slots

private:
    DESCRIBED_FIELDS(SlotPanel)

    void Slide(float distance, float seconds);
    void Place();

    Engine::Ref<Engine::Picture> _summonerBackground;
    Engine::Ref<Engine::FadeGroup> _slidingPart; // fades as it goes under the top bar

    bool _isShow = true;
    float _slid = 0;
    float _scrolled = 0;
    Engine::Tween _sliding;
};

}
