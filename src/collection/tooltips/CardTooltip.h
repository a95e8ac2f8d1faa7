#pragma once

#include "collection/tooltips/TooltipPopup.h"
#include "engine/base/Signal.h"
#include "foundation/events/EventComponent.h"

namespace Events {
struct OnMonsterLevelUpParam;
}

namespace UI2 {

class AbstractUpgradeButton;
class ElementGauge;
class TooltipUseButton;

// The base of the popups that describe a card. Around their page they have two views: the player's own card,
// with its gauge, its next level and the buttons to upgrade and use it; and any card at a given level.
//
//     MonsterTooltip::Instance()->OnUseButtonClick.Add({this, &DeckView::Use});
//     MonsterTooltip::Instance()->OnShow(id);
class CardTooltip : public Events::WithEvents<TooltipPopup> {
public:
    Engine::Signal<int> OnUseButtonClick; // with the card's id; the popup closes afterwards

    // Opens the tooltip of a monster or a skill, as a player would first get it.
    static void ShowAtLowestLevel(int cardId);

    // The player's own card; one that they lack is shown at its lowest level.
    virtual void OnShow(int cardId);
    virtual void OnShowLevelInfo(int cardId, int level);

    // Of the card that is levelled here: for a summoner, its skill.
    int MonsterId() const { return _pageId; }
    Engine::Ref<Engine::SceneObject> UpgradeButton() const;

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

    // In the player's own view, or that of a level. False when the popup has closed for lack of a page.
    bool ShowView(int pageId, int level, bool isOwnView);
    // Gauge and buttons, for the card as decks hold it.
    void OnSetMyInfo(int cardId, int count);

private:
    DESCRIBED_FIELDS(CardTooltip)

    void ShowOwnParts(bool isShown);
    void ShowLobbyTab(bool isShown);
    void Use();
    void OnMonsterLevelUp(const Events::OnMonsterLevelUpParam& levelUp);

    Engine::Ref<ElementGauge> _cardCountProgressBar;
    Engine::Ref<TooltipUseButton> _useButton;
    Engine::Ref<AbstractUpgradeButton> _upgradeButton;

    int _pageId = 0;
    int _ownCardId = 0; // 0 without gauge and buttons
    int _level = 0;
    int _count = 0;
    bool _hidesLobbyTab = false;
};

}
