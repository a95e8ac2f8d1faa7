#pragma once

#include "collection/levelup/AbstractUpgradeButton.h"

namespace Engine {
class Text;
}

namespace UI2 {

// Levels a monster or a skill, for copies of the card and gold. Without the copies it is grey, and tells how
// many are missing.
class UpgradeButton final : public AbstractUpgradeButton {
public:
    void OnSetInfo(int cardId, int level, int cardCount) override;

protected:
    void Click() override;
    void Request(::Lobby::DeckRequests& requests, bool useJewel) override;

private:
    DESCRIBED_FIELDS(UpgradeButton)

    Engine::Ref<Engine::Text> _upgradeRewardTextField; // may be absent

    int _missingCards = 0;
};

}
