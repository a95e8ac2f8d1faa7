/*
 * Builds the shop's scrolling list and keeps it in line with the player's offers. Created makes
 * the sections first, then InitCashShop refreshes the cards it has, adds cards for new products
 * and calls SortOrder, which puts everything in its place and shows or hides the sold-out lines
 * and grids. Scrolling feeds back through OnScrollPos, which lights the tab in view and brings in
 * the floating bar. Tab presses and GoPosition both turn a place in the list into an offset with
 * OffsetOf and glide there with ScrollTo.
 */
#include "lobby/shop/ShopView.h"

#include "collection/tabs/ShopPage.h"
#include "engine/assets/Template.h"
#include "engine/base/StableSort.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "lobby/shop/Offers.h"
#include "lobby/shop/SectionLines.h"
#include "lobby/shop/ShopManager.h"
#include "lobby/shop/ShopTabButton.h"
#include "lobby/shop/products/AbstractShopProduct.h"
#include "online/platform/web/Policies.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::ShopView, (),
                   (_scroll, _notice, _speechBubble, _loading, _tabButton, _floatingTabButton, _titleTemplate,
                    _soldOutTemplate, _containerTemplate, _blankTemplate, _cardTemplates),
                   (OpenTerms))

namespace UI2::Lobby::Shop {

using namespace Engine;
using Events::EventAttributeType;
using View::ShopProduct::AbstractShopProduct;

namespace {

constexpr int cardsInARow = 3;
constexpr int shopkeepersLines = 5;
constexpr float scrollSeconds = 0.3f;

// The gold and jewel pages take only Resource cards, while the elixir page takes a card of any
// display type that grants elixir time.
bool IsOnPage(const AbstractShopProduct& card, int page) {
    const bool isResource = card.ShopListItemInfo().DisplayType == ShopListDisplayType::Resource;
    const ProductInfo& product = card.Product();
    return (page == GoldPage && isResource && product.GoldAmount != 0) ||
           (page == JewelPage && isResource && product.JewelAmount != 0) ||
           (page == ElixirPage && product.TimeElixir != 0);
}

}

const Events::EventHandlers& ShopView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ShopView::OnClickShopTabButton>(EventAttributeType::OnClickShopTabButton),
    };
    return handlers;
}

void ShopView::Created() {
    WithEvents::Created();
    // Sections must exist before InitCashShop runs, because it drops offers whose tab has no
    // section here.
    for (const ShopTabType tab :
         {ShopTabType::Special, ShopTabType::DailyCycle, ShopTabType::Premium, ShopTabType::Common})
        AddSection(tab);
    _scroll->Moved.Add({this, &ShopView::OnScrollPos});
    OnShowSpeechBubble(true);
    InitCashShop();
}

void ShopView::Started() {
    OnScrollPos();
}

void ShopView::AddSection(ShopTabType tab) {
    // Indexing creates the section even when no template is set, and that entry alone lets offers
    // of this tab through. Common gets no title, so it is never reported as the tab in view and a
    // press on its button does not scroll.
    Section& section = _sections[tab];
    if (_titleTemplate && tab != ShopTabType::Common) {
        section.TitleLine = Instantiate(_titleTemplate, _scroll->Content())->Get<Title>();
        section.TitleLine->Owner().SetName(EnumName(tab) + "Title");
        section.TitleLine->Init(tab);
    }
    if (_soldOutTemplate && (tab == ShopTabType::Special || tab == ShopTabType::DailyCycle)) {
        section.SoldOutLine = Instantiate(_soldOutTemplate, _scroll->Content())->Get<SoldOut>();
        section.SoldOutLine->Owner().SetName(EnumName(tab) + "SoldOut");
        section.SoldOutLine->Init(tab);
    }
}

void ShopView::InitCashShop() {
    // Cards already made are updated in place, or hidden if their product has left the list. This
    // makes it fine to call the method again whenever the list changes.
    for (const Card& card : _elements)
        if (const auto entry = Offers::EntryOf(card->BuyId()))
            card->SetEntry(entry, Offers::HistoryOf(card->BuyId()));
        else
            Show(card, false);

    ShopList newcomers = Offers::List();
    // Leaves only offers that have a section and no card yet. Hidden cards count as present, so a
    // returning product reuses its old card.
    std::erase_if(newcomers, [&](const auto& entry) {
        return !_sections.contains(entry->TabType) ||
               std::ranges::count(_elements, entry->ProductId, &AbstractShopProduct::BuyId) > 0;
    });
    // The order of creation is also the order of _elements, so within one batch it decides which
    // card GoPosition finds first.
    StableSort(newcomers, {}, [](const auto& entry) { return std::pair(entry->TabType, entry->Order); });
    for (const auto& entry : newcomers)
        AddCard(entry);
    RefreshNewMarks();
    SortOrder();
}

void ShopView::AddCard(const std::shared_ptr<ShopListItem>& entry) {
    const auto found = _cardTemplates.find(entry->DisplayType);
    if (found == _cardTemplates.end() || found->second == nullptr)
        return Debug::LogErrorFormat("ShopDisplayType Wrong Type ! {} {}", EnumName(entry->TabType),
                                     EnumName(entry->DisplayType));
    const Card card = Instantiate(found->second, ParentFor(entry->DisplayType))->Get<AbstractShopProduct>();
    card->Owner().SetName("Product" + std::to_string(entry->ProductId));
    // A card that refuses its entry is destroyed before it is recorded in _elements, so the next
    // InitCashShop treats the product as new and tries again.
    if (!card->Init(entry, Offers::HistoryOf(entry->ProductId)))
        return SceneObject::Destroy(&card->Owner());
    card->OnBuyClick.Add({Get<ShopManager>().Get(), &ShopManager::OnShopBuy});
    // Both expiries change what the list should show, so they share one handler.
    card->onExpiredBuyLimitTime.Add({this, &ShopView::OnProductExpired});
    card->onExpiredNewMark.Add({this, &ShopView::OnProductExpired});
    _elements.push_back(card);
    _sections[entry->TabType].Cards.push_back(card);
}

Ref<SceneObject> ShopView::ParentFor(ShopListDisplayType type) {
    if (type != ShopListDisplayType::DailyCycleCard && type != ShopListDisplayType::Resource)
        return _scroll->Content();
    // A reference to the member, so the grid made below is kept and shared by later cards of this
    // type. Without a container template the cards go straight into the list. SortOrder picks the
    // grids by tab rather than by display type, so the two choices have to agree.
    Ref<SceneObject>& grid = type == ShopListDisplayType::Resource ? _commonParent : _dailycycleParent;
    if (!grid && _containerTemplate)
        grid = Instantiate(_containerTemplate, _scroll->Content());
    Show(grid, true); // or what is made in it would not be created
    return grid ? grid : _scroll->Content();
}

// Rebuilds the order of the list by moving each piece to the front in turn, so the piece moved
// last ends up last. Sections follow the order of the map's keys, which is the order of the
// ShopTabType values, and within one come the title, the sold-out line and then the cards or their
// grid.
void ShopView::SortOrder() {
    for (auto& [tab, section] : _sections) {
        // A section whose cards are all hidden counts as empty, just like one without cards: its
        // sold-out line appears and its grid goes.
        const bool hasOffers =
            std::ranges::any_of(section.Cards, [](const Card& card) { return card->Owner().IsShown(); });
        if (section.TitleLine)
            section.TitleLine->Owner().MoveToFront();
        if (section.SoldOutLine)
            section.SoldOutLine->Owner().MoveToFront();
        Show(section.SoldOutLine, !hasOffers);

        StableSort(section.Cards, {}, [](const Card& card) { return card->ShopListItemInfo().Order; });
        // Cards inside a grid are reordered among their siblings there; the grid itself is moved
        // below.
        for (const Card& card : section.Cards)
            card->Owner().MoveToFront();

        const Ref<SceneObject> grid = tab == ShopTabType::Common       ? _commonParent
                                      : tab == ShopTabType::DailyCycle ? _dailycycleParent
                                                                       : nullptr;
        Show(grid, hasOffers);
        if (grid)
            grid->MoveToFront();
    }
    if (_notice)
        _notice->MoveToFront();
    // Comes after the cards have been moved, since the blanks must end up behind them.
    PadDailyCycleGrid();
    // OnScrollPos measures where the lines stand, so the layout has to be settled first.
    Layout::Now(_scroll->Content());
    OnScrollPos(); // another section may have slid into view
}

void ShopView::PadDailyCycleGrid() {
    if (!_blankTemplate || !_dailycycleParent)
        return;
    const size_t cards = _sections[ShopTabType::DailyCycle].Cards.size();
    // Fills up the last row. With 4 cards, 4 % 3 is 1 and 3 - 1 gives 2 blanks; with 6 cards the
    // inner result is 3, and the outer remainder turns it into 0 instead of a whole empty row.
    const size_t blanks = (cardsInARow - cards % cardsInARow) % cardsInARow;
    while (_elementsDailcyCycleBlank.size() < blanks)
        _elementsDailcyCycleBlank.push_back(Instantiate(_blankTemplate, _dailycycleParent));
    // Blanks are kept once made, never more than two, and those not needed now are hidden.
    for (size_t index = 0; const Ref<SceneObject>& blank : _elementsDailcyCycleBlank) {
        blank->SetShown(index++ < blanks);
        blank->MoveToFront();
    }
}

void ShopView::RefreshNewMarks() {
    for (const auto& bar : {_tabButton, _floatingTabButton})
        bar->Init(Offers::List());
}

// The list itself is not read into cards again here: marks and order are refreshed, and the event
// passes the current offers on to whoever shows the shop's badge.
void ShopView::OnProductExpired() {
    RefreshNewMarks();
    SortOrder();
    Events::OnNewShopProductBadgeParam news;
    news.shopListItems = Offers::List();
    Events::Send(EventAttributeType::OnNewShopProductBadge, &news);
}

// A null history touches no card, but the list is still sorted.
void ShopView::OnResetHistory(const ShopHistoryItem* history) {
    for (const Card& card : _elements)
        if (history != nullptr && card->BuyId() == history->numProductId)
            card->OnSetHistory(history);
    SortOrder();
}

void ShopView::GoPosition(int index) {
    const auto card = std::ranges::find_if(
        _elements, [&](const Card& one) { return one->Owner().IsShown() && IsOnPage(*one, index); });
    // When no shown card belongs to the page, the list goes to its top.
    const float target = card != _elements.end() ? OffsetOf((*card)->Owner()) : 0;
    Debug::LogFormat("The shop scrolls to {}", target);
    ScrollTo(target);
}

void ShopView::OnClickShopTabButton(const Events::OnClickShopTabButtonParam& click) {
    // Looks the tab up with find, since indexing would add a section for an unknown tab and so let
    // its offers in.
    const auto section = _sections.find(click.tabType);
    if (section != _sections.end() && section->second.TitleLine)
        ScrollTo(OffsetOf(section->second.TitleLine->Owner()));
}

void ShopView::OnScrollPos() {
    const ShopTabType tab = TabInView();
    for (const auto& bar : {_tabButton, _floatingTabButton})
        bar->ToggleColor(tab);
    // OffsetOf allows for the floating bar's height, which is added back here to get the point
    // where the fixed bar's top reaches the top edge. If that top lies 300 below the list's top
    // and the floating bar is 80 high, OffsetOf gives 220 and barLeaves is 300.
    const float barLeaves = OffsetOf(_tabButton->Owner()) + _floatingTabButton->Owner().Transform.Size().y;
    Show(_floatingTabButton, _titleTemplate && _scroll->Offset().y > barLeaves);
}

// Takes the last title that has reached the floating bar, which relies on the titles standing in
// the map's order, as SortOrder leaves them. Special is the answer when none has.
ShopTabType ShopView::TabInView() const {
    ShopTabType inView = ShopTabType::Special;
    for (const auto& [tab, section] : _sections)
        if (section.TitleLine && OffsetOf(section.TitleLine->Owner()) <= _scroll->Offset().y + 1)
            inView = tab;
    return inView;
}

float ShopView::OffsetOf(const SceneObject& line) const {
    const Transform& list = _scroll->Content()->Transform;
    const auto topOf = [](const Transform& place) { return place.Corner().y + place.Size().y; };
    // Goes through world space because the line may lie in a grid and not directly in the list.
    // With the list's top at 0, the line's top at -900 and a floating bar 80 high, the result is 0
    // + 900 - 80 = 820.
    const float top = list.ToLocal(line.Transform.ToWorld({0, topOf(line.Transform), 0})).y;
    return topOf(list) - top - _floatingTabButton->Owner().Transform.Size().y;
}

void ShopView::ScrollTo(float offset) {
    // Ends a glide that is still running, or two would set the offset at once.
    _scrolling.Stop();
    _scrolling =
        Tween::To(_scroll, &ScrollArea::Offset, &ScrollArea::SetOffset, glm::vec2(0, offset), scrollSeconds)
            .SetEase(Ease::OutCubic);
}

void ShopView::OnShowPurchaseComplete(int productId) {
    const auto product = ::Common::StaticInfo::StaticInfoManager::Instance().ShopProductInfos()[productId];
    // An unknown product gets the plain message, as does one that pays nothing back.
    const bool paysBack = product != nullptr && product->PaybackJewelAmount >= 1;
    SystemMessage::Show(Translate(paysBack ? "UI.Shop.Message.Buy.Payback" : "UI.Shop.Message.Buy.Sucess"));
}

void ShopView::OnShowLoading(bool show) {
    Show(_loading, show);
}

void ShopView::OnShowSpeechBubble(bool show) {
    if (!_speechBubble)
        return;
    // The field is only the text, so its parent is switched to take the whole bubble along. A new
    // line is drawn at each showing.
    Show(_speechBubble->Owner().Parent(), show);
    if (show)
        _speechBubble->SetText(
            Translate("UI.Shop.Buble.RandomTalk" + std::to_string(Random::Int(1, shopkeepersLines + 1))));
}

void ShopView::OpenTerms() {
    ::Lobby::Policies::Open("TermsOfService");
}

}
