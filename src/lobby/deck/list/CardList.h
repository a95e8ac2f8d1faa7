#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Layout.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/list/SortType.h"

namespace Engine {
class FadeGroup;
class ScrollArea;
}

namespace UI2::Lobby::Deck::View {

class ElementContainer;
class SortingButton;

// The base of the lists of deck editors: cards in sections for monsters, skills and summoners. Those of the
// deck are hidden. It sits on the content of its scroll area, beside a column layout.
class CardList : public Engine::Component {
public:
    enum class Type { MonsterList, SkillList, SommonerList, Unknown };

    Engine::Action<int> OnButtonClick; // with the card's id
    Engine::Action<> OnLongTouch;      // right after that, for a long one

    void OnChangeDeck();
    void OnSortDisplay(SortType::Type type);

    const Cards& Elements() const { return _elements; }

    // Below the list's top, so never above 0; -1 for an index that names no section.
    float GetContainerPosition(int index) const;
    float DepthOf(Card card) const;
    const Engine::Insets& Padding() const;

    // Scrolling by code. A drag ends it.
    void GlideTo(float position, float seconds);
    float Destination() const;
    bool HasJustGlided() const;
    void OnRest();

protected:
    void Created() override;
    void LateStep() override;

    virtual bool IsInDeck(int cardId) const = 0;
    static Type TypeOf(ElementType type);

    void Clear();
    // One of each type, titled "UI.Deck.<prefix><type>.Title". There may be a second set below the first.
    void AddSections(const std::string& titlePrefix);
    Engine::Ref<ElementContainer> GetElementContainer(Type type, bool isOfFirstSet = true) const;
    // The caller fills it.
    Card AddCard(Engine::Ref<ElementContainer> section, int cardId);

private:
    DESCRIBED_FIELDS(CardList)

    void ButtonClick(int cardId);
    void LongTouch(int cardId);

    Engine::Ref<ElementContainer> _elementContainer; // templates
    Card _element;
    Engine::Ref<Engine::ScrollArea> scroll;
    Engine::Ref<SortingButton> _sortingButton;

    Cards _elements;
    std::vector<Engine::Ref<Engine::FadeGroup>> _looks; // of the cards
    std::vector<Engine::Ref<ElementContainer>> _elementContainers;
    Engine::Tween _glide;
    float _destination = 0;
    float _glidedTo = 0; // so far
};

}
