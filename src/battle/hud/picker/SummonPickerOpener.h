#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnStartSelectSummonMonsterParam;
}

namespace Hud {

class SelectSummonMonsterBox;

// Opens the picker when a stage offers monsters to summon, and takes it away when the stage says so or the
// battle ends.
class SummonPickerOpener final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnStartSelectSummonMonster(const Events::OnStartSelectSummonMonsterParam* offer);
    void OnReleaseSelectSummonMonster();

    Engine::Ref<SelectSummonMonsterBox> _selectSummonMonsterBox;
};

}
