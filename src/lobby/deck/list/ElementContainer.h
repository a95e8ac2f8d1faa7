#pragma once

#include "engine/tween/Tween.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/list/SortType.h"

namespace UI2::Lobby::Deck::View {

// A titled grid of cards that glide into their order ("ui2/deck:CardSection"). It places the shown ones and
// is as high as their rows; whose cards they are is nothing to it.
class ElementContainer final : public Engine::Component {
public:
    float Scale = 1.15f; // of its cards
    int MaxCount = 0;

    void OnAddElement(Card card);
    void OnRemoveElement(Card card);
    void ClearAll();
    const Cards& Elements() const { return _elements; }

    void OnSetTitle(std::string text);
    void OnSetSubTitle(std::string text);
    // Writes "3/10".
    void SetCurrentCount(int count);
    int CurrentCount() const { return _currentCount; }

    // Usable cards first, then by the order's key, then by id. A card that was never placed does not glide.
    void OnSortDisplay(SortType::Type type);
    // From the section's top down to the top of the place that the card has or is gliding to.
    float DepthOf(Card card) const;

private:
    DESCRIBED_FIELDS(ElementContainer)

    glm::vec2 PlaceOf(int index) const;

    Engine::Ref<Engine::Text> _titleTextField;
    Engine::Ref<Engine::Text> _countTextField;
    Engine::Ref<Engine::Text> _subTitleField;    // these two may be absent
    Engine::Ref<Engine::SceneObject> _emptyNote; // while no card is shown
    glm::vec2 _cellSize{170, 204};
    int _columns = 4;
    float _headHeight = 84;

    Cards _elements;
    Cards _unplaced;
    std::vector<Engine::Tween> _moves;
    int _currentCount = 0;
};

}
