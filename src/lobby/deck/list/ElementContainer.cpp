/*
 * Orders a section's cards and hands out places in a grid to the shown ones. Adding or removing a
 * card changes only the lists and the card itself; OnSortDisplay does the rest, from the moves to
 * the section's height and visibility. It therefore has to run after cards are added, removed,
 * shown or hidden. Cards still in _unplaced jump to their first place, and later changes of place
 * are glides.
 */
#include "lobby/deck/list/ElementContainer.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "lobby/deck/list/SortType.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::ElementContainer, (),
                   (_titleTextField, _countTextField, _subTitleField, _emptyNote, Scale, _cellSize, _columns,
                    _headHeight),
                   ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

namespace {

// Tuples compare from left to right and false comes before true, hence the negated IsUsable. By
// level, a usable card of level 5 with id 12 gives {false, 5, 12} and precedes an unusable one of
// level 1, {true, 1, 3}. The id settles ties, so equal keys do not change places between sorts.
std::tuple<bool, int, int> RankOf(const ElementModel& card, SortType::Type type) {
    switch (type) {
    case SortType::Type::Arena:
        return {!card.IsUsable, card.MinimumArena, card.Id};
    case SortType::Type::Grade:
        return {!card.IsUsable, static_cast<int>(card.Grade), card.Id};
    case SortType::Type::Level:
        return {!card.IsUsable, card.Level, card.Id};
    case SortType::Type::Mana:
        return {!card.IsUsable, card.UseingCost, card.Id};
    default:
        return {false, 0, card.Id};
    }
}

void SetCaption(Ref<Text> label, std::string text) {
    if (!label)
        return;
    label->SetText(std::move(text));
    Show(label->Owner().Parent(), true);
}

}

void ElementContainer::OnAddElement(Card card) {
    _elements.push_back(card);
    _unplaced.push_back(card);
    card->Owner().SetParent(&Owner(), SceneObject::Keep::Local);
    // Anchored to the middle of the top edge, the point from which PlaceOf counts, so a new
    // section height does not shift the cards.
    card->Owner().Transform.SetAnchors({0.5f, 1}, {0.5f, 1});
    card->Owner().Transform.SetLocalScale(Scale);
}

void ElementContainer::OnRemoveElement(Card card) {
    std::erase(_elements, card);
    // The card lives on and may go to another section, where a running glide would still pull it
    // to its old place.
    Tween::StopAll(card);
}

void ElementContainer::ClearAll() {
    for (const Card& card : std::exchange(_elements, {}))
        SceneObject::Destroy(&card->Owner());
}

void ElementContainer::OnSetTitle(std::string text) {
    SetCaption(_titleTextField, std::move(text));
}

void ElementContainer::OnSetSubTitle(std::string text) {
    SetCaption(_subTitleField, std::move(text));
}

void ElementContainer::SetCurrentCount(int count) {
    _currentCount = count;
    SetCaption(_countTextField, Foundation::FormatText("{0}/{1}", count, MaxCount));
}

// Gives the middle of a cell. With the default sizes, index 5 is column 1 of row 1: x = (1 - 1.5)
// * 170 = -85 and y = -84 - 1.5 * 204 = -390.
glm::vec2 ElementContainer::PlaceOf(int index) const {
    const glm::vec2 cell(index % _columns, index / _columns);
    return {(cell.x - static_cast<float>(_columns - 1) / 2) * _cellSize.x,
            -_headHeight - (cell.y + 0.5f) * _cellSize.y};
}

void ElementContainer::OnSortDisplay(SortType::Type type) {
    constexpr float noteHeight = 64;
    // Moves of the last sort would compete with the new ones for the same cards.
    for (Tween& move : std::exchange(_moves, {}))
        move.Stop();
    std::ranges::sort(_elements, {}, [type](const Card& card) { return RankOf(*card->Info(), type); });
    int shown = 0;
    for (const Card& card : _elements) {
        card->Owner().MoveToFront();
        const glm::vec2 place = PlaceOf(shown);
        // The erase stands first so that it runs for hidden cards too; they count as placed from
        // then on.
        if (std::erase(_unplaced, card) > 0 || !card->Owner().IsShown())
            card->Owner().Transform.SetAnchoredPosition(place);
        else if (card->Owner().Transform.AnchoredPosition() != place)
            _moves.push_back(Tween::AnchoredPosition(card, place, 0.3f).SetEase(Ease::OutCubic));
        // A hidden card gets the place of the next shown one but does not use it up.
        shown += card->Owner().IsShown();
    }
    // Rounds up: 9 cards in 4 columns make (9 + 3) / 4 = 3 rows.
    const int rows = (shown + _columns - 1) / _columns;
    Show(_emptyNote, shown == 0);
    Owner().Transform.SetHeight(_headHeight +
                                (shown == 0 ? noteHeight : static_cast<float>(rows) * _cellSize.y));
    // Only a section that holds no cards at all disappears. If its cards are merely hidden, it
    // stays and shows its note.
    Owner().SetShown(!_elements.empty());
}

float ElementContainer::DepthOf(Card card) const {
    // Counts the shown cards ahead, which is the index that OnSortDisplay gave this card, so a
    // glide under way does not matter. For index 5 and the default sizes the result is 390 - 102 =
    // 288.
    const auto before = std::count_if(_elements.begin(), std::ranges::find(_elements, card),
                                      [](const Card& other) { return other->Owner().IsShown(); });
    return -PlaceOf(static_cast<int>(before)).y - _cellSize.y / 2;
}

}
