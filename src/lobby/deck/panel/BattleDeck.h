#pragma once

#include "engine/tween/Tween.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/panel/DeckButtons.h"

namespace Engine {
class FadeGroup;
}

namespace UI2::Lobby::Deck::View {

// The panel with the nine slots of the deck in use and a button for each deck. It slides up, out of the way,
// while the player browses the list; its lowest strip stays.
class BattleDeck final : public Engine::Component {
public:
    Engine::Action<int /* slot */, int /* cardId */> OnButtonClick;
    Engine::Signal<int> OnChangeIndex; // with a deck's number

    void OnInit();
    void OnSetDeck();
    void OnUpInfo(const Entries& entries);
    void OnChangePlayerLevel();
    void OnHideNewMark();

    void OnShowBattleDeck();
    void OnHideBattleDeck();
    bool IsShow() const { return _isShow; }
    // It never slides further than the list has scrolled, which would open a gap between them.
    void FollowList(float scrolled);

    // The slots whose cards this one may replace; none for a summoner.
    Cards GetReplaceableElement(Card card) const;
    const Cards& Lists() const { return _lists; }

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(BattleDeck)

    void SetSlot(Card slot, int cardId);
    void Slide(float distance, float seconds);
    void Place();

    Cards _lists; // in the order of the slots
    Engine::Ref<Engine::Picture> _summonerBackground;
    Engine::Ref<UIButton> _indexButton;
    Engine::Ref<Engine::FadeGroup> _slidingPart; // fades as it goes under the top bar

    DeckButtons _indexButtons;
    bool _isShow = true;
    float _slid = 0;
    float _scrolled = 0;
    Engine::Tween _sliding;
};

}
