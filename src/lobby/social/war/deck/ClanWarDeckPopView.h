/*
 * Declares the popup that joins the points header to the deck view and keeps both in step with the
 * war's events. The deck view holds the snapshot, so the popup itself stores no deck data.
 */
#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractPopup.h"

namespace Events {
struct LobbyErrorParam;
struct OnClanWarMonsterLevelUpParam;
}

namespace Social {

class ClanWarDeckTopInfoView;
class ClanWarDeckView;

// The editor of the war deck. ClanWarDeckPopController opens it; from then on it follows the player's war.
class ClanWarDeckPopView final
    : public Events::WithEvents<UI2::SinglePopup<ClanWarDeckPopView, AbstractPopup>> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarDeck";

    // Builds a whole new snapshot, so callers need not say what has changed.
    void Refresh();
    void OpenResetPopup();
    void OpenTraining();
    void OpenNextLevel();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ClanWarDeckPopView)

    void OnLevelUp(const Events::OnClanWarMonsterLevelUpParam& levelUp);
    // Success and failure both arrive here, told apart by the error code.
    void OnResetDone(const Events::LobbyErrorParam& result);

    Engine::Ref<ClanWarDeckTopInfoView> _topInfoView;
    Engine::Ref<ClanWarDeckView> _clanWarDeckView;
};

}
