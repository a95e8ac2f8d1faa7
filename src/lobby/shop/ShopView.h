#pragma once

#include "engine/tween/Tween.h"
#include "foundation/events/EventComponent.h"
#include "lobby/shop/ShopTypes.h"

#include <map>

namespace Engine {
class ScrollArea;
class Template;
}

namespace Events {
struct OnClickShopTabButtonParam;
}

namespace UI2::Lobby::Shop {

namespace View::ShopProduct {
class AbstractShopProduct;
}
class ShopTabButton;
class SoldOut;
class Title;

// The shop's one long list: a section for each kind of offer, and in it a card for each product. A card is
// made once and stays for the visit to the lobby, hidden when its product has left the list.
class ShopView final : public Events::EventComponent {
public:
    // Brings the cards in line with the player's shop list.
    void InitCashShop();
    // To a ShopPage.
    void GoPosition(int index);
    void OnResetHistory(const ShopHistoryItem* history);
    static void OnShowPurchaseComplete(int productId);
    void OnShowLoading(bool show);
    bool IsLoading() const { return _loading && _loading->IsShown(); }
    void OnShowSpeechBubble(bool show);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Started() override;

private:
    DESCRIBED_FIELDS(ShopView)

    using Card = Engine::Ref<View::ShopProduct::AbstractShopProduct>;
    using Template = std::shared_ptr<const Engine::Template>;

    struct Section {
        Engine::Ref<Title> TitleLine; // either may be absent
        Engine::Ref<SoldOut> SoldOutLine;
        std::vector<Card> Cards;
    };

    void AddSection(ShopTabType tab);
    void AddCard(const std::shared_ptr<ShopListItem>& entry);
    Engine::Ref<Engine::SceneObject> ParentFor(ShopListDisplayType type);
    void SortOrder();
    void PadDailyCycleGrid();
    void RefreshNewMarks();
    void OnProductExpired();

    void OnClickShopTabButton(const Events::OnClickShopTabButtonParam& click);
    void OnScrollPos();
    ShopTabType TabInView() const;
    // How far the list is scrolled when this stands right under the floating bar.
    float OffsetOf(const Engine::SceneObject& line) const;
    void ScrollTo(float offset);

    void OpenTerms();

    Engine::Ref<Engine::ScrollArea> _scroll;
    Engine::Ref<Engine::SceneObject> _notice; // the list's last line
    Engine::Ref<Engine::Text> _speechBubble;
    Engine::Ref<Engine::SceneObject> _loading;
    Engine::Ref<ShopTabButton> _tabButton;
    Engine::Ref<ShopTabButton> _floatingTabButton; // takes over when the other has scrolled away
    // Any template may be absent.
    Template _titleTemplate;
    Template _soldOutTemplate;
    Template _containerTemplate;
    Template _blankTemplate;
    std::map<ShopListDisplayType, Template> _cardTemplates;

    std::map<ShopTabType, Section> _sections;
    std::vector<Card> _elements; // in the order of their making
    std::vector<Engine::Ref<Engine::SceneObject>> _elementsDailcyCycleBlank;
    Engine::Ref<Engine::SceneObject> _dailycycleParent;
    Engine::Ref<Engine::SceneObject> _commonParent;
    Engine::Tween _scrolling;
};

}
