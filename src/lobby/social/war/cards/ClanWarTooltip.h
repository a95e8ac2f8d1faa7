#pragma once

#include "collection/tooltips/TooltipPopup.h"
#include "engine/base/Action.h"
#include "engine/tween/Tween.h"
#include "lobby/social/war/deck/ClanWarCardData.h"
#include "presentation/sound/StoppableSound.h"
#include "ui/popups/SinglePopup.h"

namespace Social {

class ClanWarElementGauge;
class ClanWarTooltipUseButton;
class ClanWarUpgradeButton;

// The base of the popups that describe a card of the clan war. They have the page of the ordinary tooltips;
// the player's own card has its point gauge besides, and the buttons to buy, upgrade and use it.
//
//     ClanWarTooltip::Open(card.Id)->Show(card, false, true);
class ClanWarTooltip : public UI2::TooltipPopup {
public:
    static constexpr int OwnLevel = -1;

    Engine::Action<int> OnUseButtonClick; // with the card's id; the popup closes then
    Engine::Action<> OnClose;

    // The one for this kind of card; the second opens none.
    static Engine::Ref<ClanWarTooltip> Open(int cardId);
    static Engine::Ref<ClanWarTooltip> FindOpen(int cardId);
    // Any card at that level, with nothing to press.
    static void ShowAtLevel(int cardId, int level);

    // `showDefault` leaves gauge and buttons out.
    virtual void Show(const ClanWarCardData& data, bool showDefault, bool showUseButton,
                      int level = OwnLevel);
    // Nothing for another card than the one that is shown.
    void LevelUp(const ClanWarCardData& data);
    // Not while a level is being paid for.
    void Close() override;

protected:
    void Created() override;

    // False when there is nothing to tell of the card; the popup has closed then.
    bool OnSetToolTip(const ClanWarCardData& data, int level, bool showsNextLevel);
    void OnSetMyInfo(bool showUseButton, const char* upgradeKey = "UI.Deck.Card.UpgradeButton");
    void SetUseButton(bool showUseButton);
    virtual void OnLevelUp() { OnSetMyInfo(_showUseButton); }

    ClanWarCardData _data;
    bool _showUseButton = false;

private:
    DESCRIBED_FIELDS(ClanWarTooltip)

    void PopLevel();
    void Use();

    Engine::Ref<ClanWarElementGauge> _gauge;
    Engine::Ref<ClanWarTooltipUseButton> _useButton;
    Engine::Ref<ClanWarUpgradeButton> _upgradeButton;

    int _level = 0;
    bool _onRequestUpgrade = false;
    Engine::Tween _pop;
    Presentation::StoppableSound _sound;
};

class ClanWarMonsterTooltip final : public UI2::SinglePopup<ClanWarMonsterTooltip, ClanWarTooltip> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarMonsterTooltip";
};

class ClanWarSkillTooltip final : public UI2::SinglePopup<ClanWarSkillTooltip, ClanWarTooltip> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarSkillTooltip";
};

}
