#pragma once

#include "engine/base/Action.h"
#include "engine/tween/Tween.h"
#include "lobby/social/war/deck/ClanWarCardData.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI2 {
class CardPage;
}

namespace Social {

class ClanWarElementGauge;
class ClanWarTooltipUseButton;
class ClanWarUpgradeButton;

// The base of the popups that describe a card of the clan war. They have the page of the ordinary tooltips;
// the player's own card has its point gauge besides, and the buttons to buy, upgrade and use it.
//
//     ClanWarTooltip::Open(card.Id)->Show(card, false, true);
class ClanWarTooltip : public UI2::ClosablePopup {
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
    Manners GetManners() const override;
    void Created() override;
    void Destroyed() override;

    // False when there is nothing to tell of the card; the popup has closed then.
    bool OnSetToolTip(const ClanWarCardData& data, int level, bool showsNextLevel);
    void ShowLevel(const char* pattern, int level);
    void OnSetMyInfo(bool showUseButton, const char* upgradeKey = "UI.Deck.Card.UpgradeButton");
    void SetUseButton(bool showUseButton);
    virtual void OnLevelUp() { OnSetMyInfo(_showUseButton); }

    ClanWarCardData _data;
    bool _showUseButton = false;

private:
    DESCRIBED_FIELDS(ClanWarTooltip)

    void PopLevel();
    void StopSound();
    void Use();

    Engine::Ref<UI2::CardPage> _page;
    Engine::Ref<Engine::SceneObject> _scrollRect;
    Engine::Ref<Engine::Text> _levelField;
    Engine::Ref<ClanWarElementGauge> _gauge;
    Engine::Ref<ClanWarTooltipUseButton> _useButton;
    Engine::Ref<ClanWarUpgradeButton> _upgradeButton;

    int _level = 0;
    bool _onRequestUpgrade = false;
    float _scrollHeight = 0; // as authored
    Engine::Tween _pop;
    int _soundSerial = 0;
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
