#pragma once

#include "collection/wallet/NumericPlayerInfoElement.h"

namespace UI2::Lobby {

// The account's level and the gauge of its experience. It may lag behind the player while a gain is shown,
// and opens the level-up popup as it catches up.
class TopInfoExpElement final : public ::Lobby::NumericPlayerInfoElement {
public:
    // Adds, up to what the player has.
    void OnSetChangeValue(int delta) override;
    // Takes over the state of another, whose texts it has already.
    void OnSetCloneData(const TopInfoExpElement& origin);
    // Jumps to the player's state.
    void OnSetOrgData();

private:
    DESCRIBED_FIELDS(TopInfoExpElement)

    void Redraw();

    Engine::Ref<Engine::Picture> _progressBar;
    Engine::Ref<Engine::Text> _levelField;
    int _currentExp = 0;
    int _level = 0;
};

}
