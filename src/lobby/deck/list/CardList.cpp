/*
 * Builds a scrolling list of cards, cloned from templates into sections, and keeps it in step with
 * the deck. A derived class fills the sections and decides through IsInDeck which cards are
 * hidden; hidden cards stay in the list, so a change of deck only shows, hides and sorts again.
 * Sections are stored in the order of the Type enum, a second set after the first, and the index
 * arithmetic rests on that. A tap may first start a glide to the card and is then passed on
 * through OnButtonClick.
 */
#include "lobby/deck/list/CardList.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/ScrollArea.h"
#include "lobby/deck/list/ElementContainer.h"
#include "lobby/deck/list/SortingButton.h"
#include "ui/Widgets.h"

#include <array>

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::CardList, (),
                   (_elementContainer, _element, scroll, _sortingButton), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

namespace {

// In the order of CardList::Type, whose values serve as indices here and in the sections. The
// names are also part of the translation keys, so another spelling looks up another text.
constexpr std::array typeNames{"MonsterList", "SkillList", "SommonerList"};
// A tapped card that lies lower than this in the world is brought up to the middle of the screen.
constexpr float lowCardHeight = -30;
// From a card's middle to the end of its glow, and what the list may yet move in a frame.
constexpr float cardReach = 220;

}

void CardList::Clear() {
    for (const Ref<ElementContainer>& section : std::exchange(_elementContainers, {}))
        SceneObject::Destroy(&section->Owner());
    // The cards hang under the sections just destroyed, so the references to them are dropped as
    // well. Both lists are filled together in AddCard and have to be emptied together.
    _elements.clear();
    _looks.clear();
}

void CardList::AddSections(const std::string& titlePrefix) {
    for (const char* const name : typeNames) {
        _elementContainers.push_back(Clone(&_elementContainer->Owner(), &Owner())->Get<ElementContainer>());
        _elementContainers.back()->OnSetTitle(
            Translate(Foundation::FormatText("UI.Deck.{0}{1}.Title", titlePrefix, name)));
    }
}

CardList::Type CardList::TypeOf(ElementType type) {
    return type == ElementType::Summoner  ? Type::SommonerList
           : type == ElementType::Monster ? Type::MonsterList
                                          : Type::SkillList;
}

// The second set starts after the three types, so its skills are at 1 + 3 = 4. Unknown must not be
// passed: its value 3 would name the monsters of the second set.
Ref<ElementContainer> CardList::GetElementContainer(Type type, bool isOfFirstSet) const {
    return _elementContainers.at(static_cast<size_t>(type) + (isOfFirstSet ? 0 : typeNames.size()));
}

Card CardList::AddCard(Ref<ElementContainer> section, int cardId) {
    const Card card = Clone(&_element->Owner(), &section->Owner())->Get<Element>();
    card->Owner().SetName("Card" + std::to_string(cardId));
    card->OnButtonClick = {this, &CardList::ButtonClick};
    card->OnLongTouch = {this, &CardList::LongTouch};
    // A card of the deck is hidden from the start. The card gets its place only when the section's
    // OnSortDisplay runs, so a caller has to sort after adding.
    Show(card, !IsInDeck(cardId));
    section->OnAddElement(card);
    _elements.push_back(card);
    _looks.push_back(card->Owner().GetOrAdd<FadeGroup>());
    return card;
}

void CardList::Created() {
    _sortingButton->onChangeSortType.Add({this, &CardList::OnSortDisplay});
}

// A canvas goes through all that is shown whenever anything moves, so cards out of sight are faded away.
void CardList::LateStep() {
    // The window's ends, widened by cardReach, are turned into world heights once, and the cards
    // are then merely compared with them. An area from -500 to 500 keeps cards whose middles lie
    // between -720 and 720.
    const Transform& window = scroll->Viewport()->Transform;
    const Rectangle area = window.Area();
    const float low = window.ToWorld({0, area.Y - cardReach, 0}).y;
    const float high = window.ToWorld({0, area.Top() + cardReach, 0}).y;
    for (const Ref<FadeGroup>& look : _looks) {
        const float height = look->Owner().Transform.WorldPosition().y;
        // Alpha is used rather than the shown state, because that state says whether a card is out
        // of the deck and decides who gets a place in the grid.
        look->SetAlpha(low <= height && height <= high ? 1 : 0);
    }
}

// Only skills cost mana.
void CardList::OnSortDisplay(SortType::Type type) {
    for (size_t i = 0; i < _elementContainers.size(); ++i) {
        // The remainder maps both sets onto the types: section 4 gives 4 % 3 = 1, the skills.
        // Sections without the key are sorted by level instead.
        const bool hasKey = type != SortType::Type::Mana || Type(i % typeNames.size()) == Type::SkillList;
        _elementContainers[i]->OnSortDisplay(hasKey ? type : SortType::Type::Level);
    }
    // The sections have just set their own heights, so the column that stacks them is laid out
    // anew.
    Layout::Now(&Owner());
}

// A card that comes back starts where one of its section has left.
void CardList::OnChangeDeck() {
    for (const Ref<ElementContainer>& section : _elementContainers) {
        std::vector<glm::vec2> vacated;
        Cards returning;
        for (const Card& card : section->Elements()) {
            const bool belongs = !IsInDeck(card->Id());
            // The old state has to be read before Show changes it below; only the difference
            // between the two tells a leaving card from a returning one.
            if (card->Owner().IsShown() && !belongs)
                vacated.push_back(card->Owner().Transform.AnchoredPosition());
            else if (!card->Owner().IsShown() && belongs)
                returning.push_back(card);
            Show(card, belongs);
        }
        // Pairs as many as both lists allow. With one vacated place and two returning cards, the
        // second starts where the last sort put it. The sort below then glides them to their new
        // places.
        for (size_t i = 0; i < std::min(vacated.size(), returning.size()); ++i)
            returning[i]->Owner().Transform.SetAnchoredPosition(vacated[i]);
    }
    OnSortDisplay(SortingButton::CurrentSlotType());
}

float CardList::GetContainerPosition(int index) const {
    if (index < 0 || index >= std::ssize(typeNames) || _elementContainers.empty())
        return -1;
    auto at = static_cast<size_t>(index);
    // A section without cards hides itself, so its counterpart in the second set stands in: index
    // 0 becomes 3.
    if (!_elementContainers[at]->Owner().IsShown() && at + typeNames.size() < _elementContainers.size())
        at += typeNames.size();
    const Transform& section = _elementContainers[at]->Owner().Transform;
    // The top edge, from the origin, the lower corner and the height: -400 - 100 + 200 = -300.
    return section.LocalPosition().y + section.Corner().y + section.Size().y;
}

float CardList::DepthOf(Card card) const {
    const Ref<SceneObject> section = card->Owner().Parent();
    const float top =
        section->Transform.LocalPosition().y + section->Transform.Corner().y + section->Transform.Size().y;
    // The section's top is 0 or negative, so subtracting it adds the way down to the section: a
    // depth of 150 under a top at -300 gives 450. Unlike GetContainerPosition, this counts
    // downwards as positive.
    return section->Get<ElementContainer>()->DepthOf(card) - top;
}

const Insets& CardList::Padding() const {
    return Get<LayoutGroup>()->Padding();
}

void CardList::ButtonClick(int cardId) {
    // World height 0 is taken for the middle of the screen. A card at -40 raises the offset by 40
    // world units, converted to layout units, which brings it up there.
    const float height = FindCard(_elements, cardId)->Owner().Transform.WorldPosition().y;
    if (height < lowCardHeight)
        GlideTo(scroll->Offset().y - LayoutUnitsPerWorldUnit * height, 0.25f);
    OnButtonClick(cardId);
}

void CardList::LongTouch(int cardId) {
    ButtonClick(cardId);
    OnLongTouch();
}

void CardList::GlideTo(float position, float seconds) {
    const auto glide = [this](float offset) {
        if (scroll->IsDragged())
            return _glide.Stop();
        scroll->SetOffset({0, offset});
        // Read back from the scroll area rather than taken from the tween, so that the exact
        // comparison in HasJustGlided holds for the offset really set.
        _glidedTo = scroll->Offset().y;
    };
    _glide.Stop();
    // The inner max keeps the upper bound from falling below 0, as std::clamp requires ordered
    // bounds: a largest offset of -120 gives the range 0 to 0.
    _destination = std::clamp(position, 0.0f, std::max(scroll->LargestOffset().y, 0.0f));
    _glide = Tween::Value(scroll->Offset().y, _destination, seconds, {this, glide}).SetEase(Ease::OutCubic);
}

float CardList::Destination() const {
    return _glide.IsRunning() ? _destination : scroll->Offset().y;
}

bool CardList::HasJustGlided() const {
    // Also true at offset 0 before the first glide, since _glidedTo starts at 0.
    return scroll->Offset().y == _glidedTo;
}

void CardList::OnRest() {
    scroll->SetOffset({0, 0});
}

}
