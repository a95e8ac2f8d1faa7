#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI2 {
class Countdown;
}

namespace UI2::Lobby::Battle {

// Tells which of today's rewards for matches are used up, and how long it is until new ones. The player may
// fight all the same.
class BattleRewardLimitMessageBox final : public SinglePopup<BattleRewardLimitMessageBox> {
public:
    static constexpr auto AssetPath = "ui2/battle:BattleRewardLimitMessageBox";

    Engine::Signal<> OnClickStartButton; // the box closes afterwards

    void Tell(bool isGoldUsedUp, bool areCubePiecesUsedUp);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(BattleRewardLimitMessageBox)

    void Start();

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Text> _message;
    Engine::Ref<Countdown> _timer;
};

}
