#pragma once

#include "engine/base/Action.h"
#include "ui/widgets/Icon.h"

namespace Engine {
class Text;
}

namespace Hud {

// Spare: no screen has it now. A monster's head with a count of turns; it goes when they have run out.
class MonsterIcon final : public UI2::Icon {
public:
    Engine::Action<int> LongTouchAction; // with the serial
    Engine::Action<int> ClickAction;     // with the turns

    void OnSet(int id, bool isGray) override;
    void OnSetSerial(int serial, int id);
    void OnSetTurn(int turn);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(MonsterIcon)

    Engine::Ref<Engine::Text> _turn;

    int _serial = 0;
    int _turnCount = 0;
};

}
