#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Layout.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/list/SortType.h"

#include <array>

namespace Engine {
class FadeGroup;
class ScrollArea;
}

namespace UI2::Lobby::Deck::View {

class ElementContainer;
class SortingButton;

// All cards of the catalogue in sections: monsters, skills and summoners, then what is still to be found.
// Those of the deck in use are hidden. It sits on the content of its scroll area, beside a column layout.
class ElementContainerList final : public Engine::Component {
public:
    enum class Type { MonsterList, SkillList, SommonerList, Unknown };

    Engine::Action<int> OnButtonClick; // with the card's id
    Engine::Action<> OnLongTouch;      // right after that, for a long one

    // Builds the list, in place of what it held.
    void OnRefresh();
    void OnChangeDeck();
    void OnUpInfo(const Entries& entries);
    void OnChangePlayerLevel();
    void OnHideNewMark();
    void OnSortDisplay(SortType::Type type);

    const Cards& Elements() const { return _elements; }
    bool HasNewMark() const { return _hasNewMark; }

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

private:
    DESCRIBED_FIELDS(ElementContainerList)

    void OnSetList();
    void AddCard(const ElementModel& entry);
    void OnSetCardCount(Type type);
    Engine::Ref<ElementContainer> GetElementContainer(Type type, bool isOwned) const;
    void ButtonClick(int cardId);
    void LongTouch(int cardId);

    Engine::Ref<ElementContainer> _elementContainer; // templates
    Card _element;
    Engine::Ref<Engine::ScrollArea> scroll;
    Engine::Ref<SortingButton> _sortingButton;

    Cards _elements;
    std::vector<Engine::Ref<Engine::FadeGroup>> _looks; // of the cards
    // The three sections of owned cards, then the three of the others.
    std::array<Engine::Ref<ElementContainer>, 6> _elementContainers;
    bool _hasNewMark = false;
    Engine::Tween _glide;
    float _destination = 0;
    float _glidedTo = 0; // so far
};

}
