#include "lobby/deck/list/ElementContainerList.h"

#include "collection/cards/Element.h"
#include "collection/tabs/LobbyCanvas.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/util/FormatText.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/list/ElementContainer.h"
#include "lobby/deck/list/SortType.h"
#include "lobby/deck/list/SortingButton.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::ElementContainerList, (),
                   (_elementContainer, _element, scroll, _sortingButton), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;
using ListType = ElementContainerList::Type;

namespace {

constexpr std::array typeNames{"MonsterList", "SkillList", "SommonerList"};
// A tapped card that lies lower than this in the world is brought up to the middle of the screen.
constexpr float lowCardHeight = -30;
// From a card's middle to the end of its glow, and what the list may yet move in a frame.
constexpr float cardReach = 220;

ListType TypeOf(const ElementModel& entry) {
    return entry.Type == ElementType::Summoner  ? ListType::SommonerList
           : entry.Type == ElementType::Monster ? ListType::MonsterList
                                                : ListType::SkillList;
}

// A summoner's skill comes with its summoner.
bool IsListed(const ElementModel& entry) {
    const auto* skill = dynamic_cast<const SkillModel*>(&entry);
    return !entry.IsHide && entry.Type != ElementType::Empty_Skill &&
           !(skill != nullptr && skill->IsSummonerSkill);
}

bool IsInDeck(int cardId) {
    const auto deck =
        DeckModel::Instance().GetDeck(::Lobby::MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck);
    return deck && SlotOf(deck->SlotData, cardId);
}

}

void ElementContainerList::Created() {
    _sortingButton->onChangeSortType.Add({this, &ElementContainerList::OnSortDisplay});
}

// A canvas goes through all that is shown whenever anything moves, so cards out of sight are faded away.
void ElementContainerList::LateStep() {
    const Transform& window = scroll->Viewport()->Transform;
    const Rectangle area = window.Area();
    const float low = window.ToWorld({0, area.Y - cardReach, 0}).y;
    const float high = window.ToWorld({0, area.Top() + cardReach, 0}).y;
    for (const Ref<FadeGroup>& look : _looks) {
        const float height = look->Owner().Transform.WorldPosition().y;
        look->SetAlpha(low <= height && height <= high ? 1 : 0);
    }
}

Ref<ElementContainer> ElementContainerList::GetElementContainer(Type type, bool isOwned) const {
    return _elementContainers.at(static_cast<size_t>(type) + (isOwned ? 0 : typeNames.size()));
}

void ElementContainerList::OnRefresh() {
    for (const Ref<ElementContainer>& section : _elementContainers)
        if (section)
            SceneObject::Destroy(&section->Owner());
    _elements.clear();
    _looks.clear();
    OnSetList();
}

void ElementContainerList::OnSetList() {
    for (size_t i = 0; i < _elementContainers.size(); ++i) {
        _elementContainers[i] = Clone(&_elementContainer->Owner(), &Owner())->Get<ElementContainer>();
        _elementContainers[i]->OnSetTitle(
            Translate(Foundation::FormatText("UI.Deck.{0}{1}.Title", i < typeNames.size() ? "" : "Findable",
                                             typeNames[i % typeNames.size()])));
    }
    for (const auto& entry : DeckModel::Instance().ElementList)
        if (IsListed(*entry))
            AddCard(*entry);
    OnSetCardCount(Type::MonsterList);
    OnSetCardCount(Type::SkillList);
    OnSortDisplay(SortingButton::CurrentSlotType());
}

void ElementContainerList::AddCard(const ElementModel& entry) {
    const auto section =
        GetElementContainer(TypeOf(entry), entry.Type == ElementType::Summoner || IsOwned(entry));
    const Card card = Clone(&_element->Owner(), &section->Owner())->Get<Element>();
    card->Owner().SetName("Card" + std::to_string(entry.Id));
    card->OnSetData(entry.Id);
    card->OnButtonClick = {this, &ElementContainerList::ButtonClick};
    card->OnLongTouch = {this, &ElementContainerList::LongTouch};
    Show(card, !IsInDeck(entry.Id));
    section->OnAddElement(card);
    _elements.push_back(card);
    _looks.push_back(card->Owner().GetOrAdd<FadeGroup>());
}

void ElementContainerList::OnSetCardCount(Type type) {
    const auto owned = GetElementContainer(type, true);
    const int count = static_cast<int>(owned->Elements().size());
    owned->MaxCount = count + static_cast<int>(GetElementContainer(type, false)->Elements().size());
    owned->SetCurrentCount(count);
}

// Only skills cost mana.
void ElementContainerList::OnSortDisplay(SortType::Type type) {
    for (size_t i = 0; i < _elementContainers.size(); ++i) {
        const bool hasKey = type != SortType::Type::Mana || Type(i % typeNames.size()) == Type::SkillList;
        if (_elementContainers[i])
            _elementContainers[i]->OnSortDisplay(hasKey ? type : SortType::Type::Level);
    }
    Layout::Now(&Owner());
}

// A card that comes back starts where one of its section has left.
void ElementContainerList::OnChangeDeck() {
    for (const Ref<ElementContainer>& section : _elementContainers) {
        std::vector<glm::vec2> vacated;
        Cards returning;
        for (const Card& card : section->Elements()) {
            const bool belongs = !IsInDeck(card->Id());
            if (card->Owner().IsShown() && !belongs)
                vacated.push_back(card->Owner().Transform.AnchoredPosition());
            else if (!card->Owner().IsShown() && belongs)
                returning.push_back(card);
            Show(card, belongs);
        }
        for (size_t i = 0; i < std::min(vacated.size(), returning.size()); ++i)
            returning[i]->Owner().Transform.SetAnchoredPosition(vacated[i]);
    }
    OnSortDisplay(SortingButton::CurrentSlotType());
}

void ElementContainerList::OnUpInfo(const Entries& entries) {
    for (const auto& entry : entries) {
        const Card card = FindCard(_elements, entry->Id);
        if (!card)
            continue;
        const bool isNew = !IsOwned(*card->Info()) && IsOwned(*entry);
        card->OnUpdate(*entry, isNew, false);
        _hasNewMark |= isNew;
        if (!isNew || IsSummoner(card))
            continue;
        GetElementContainer(TypeOf(*entry), false)->OnRemoveElement(card);
        GetElementContainer(TypeOf(*entry), true)->OnAddElement(card);
        OnSetCardCount(TypeOf(*entry));
    }
    OnSortDisplay(SortingButton::CurrentSlotType());
}

void ElementContainerList::OnChangePlayerLevel() {
    for (const Card& card : _elements)
        if (IsSummoner(card))
            card->OnResetData();
}

void ElementContainerList::OnHideNewMark() {
    for (const Card& card : _elements)
        card->OnHideNewMark();
}

float ElementContainerList::GetContainerPosition(int index) const {
    if (index < 0 || index >= std::ssize(typeNames) || !_elementContainers.front())
        return -1;
    const bool hasOwned = GetElementContainer(Type(index), true)->Owner().IsShown();
    const Transform& section = GetElementContainer(Type(index), hasOwned)->Owner().Transform;
    return section.LocalPosition().y + section.Corner().y + section.Size().y;
}

float ElementContainerList::DepthOf(Card card) const {
    const Ref<SceneObject> section = card->Owner().Parent();
    const float top =
        section->Transform.LocalPosition().y + section->Transform.Corner().y + section->Transform.Size().y;
    return section->Get<ElementContainer>()->DepthOf(card) - top;
}

const Insets& ElementContainerList::Padding() const {
    return Get<LayoutGroup>()->Padding();
}

void ElementContainerList::ButtonClick(int cardId) {
    const float height = FindCard(_elements, cardId)->Owner().Transform.WorldPosition().y;
    if (height < lowCardHeight)
        GlideTo(scroll->Offset().y - LayoutUnitsPerWorldUnit * height, 0.25f);
    OnButtonClick(cardId);
}

void ElementContainerList::LongTouch(int cardId) {
    ButtonClick(cardId);
    OnLongTouch();
}

void ElementContainerList::GlideTo(float position, float seconds) {
    const auto glide = [this](float offset) {
        if (scroll->IsDragged())
            return _glide.Stop();
        scroll->SetOffset({0, offset});
        _glidedTo = scroll->Offset().y;
    };
    _glide.Stop();
    _destination = std::clamp(position, 0.0f, std::max(scroll->LargestOffset().y, 0.0f));
    _glide = Tween::Value(scroll->Offset().y, _destination, seconds, {this, glide}).SetEase(Ease::OutCubic);
}

float ElementContainerList::Destination() const {
    return _glide.IsRunning() ? _destination : scroll->Offset().y;
}

bool ElementContainerList::HasJustGlided() const {
    return scroll->Offset().y == _glidedTo;
}

void ElementContainerList::OnRest() {
    scroll->SetOffset({0, 0});
}

}
