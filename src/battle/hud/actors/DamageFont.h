#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Hud {

// The numbers at an actor: all damage that it has taken in this turn, and each heal and gain of mana.
class DamageFont final : public Engine::Component {
public:
    bool IsSummoner = false;
    int Serial() const { return _serial; }
    Common::Types::TeamType Team() const { return _team; }

    void OnSetInit(int serial, int maxHp, Common::Types::TeamType team);
    void Enable(bool enable) { _enable = enable; }

    // Without a time, damage stays until the next reset.
    void OnSetValue(int hpChange, float showSeconds);
    void OnAddMp(int amount);
    void OnShowSpeedUp();
    void OnHide();
    void OnReset();

private:
    DESCRIBED_FIELDS(DamageFont)

    Engine::Routine HideAfter(float seconds);

    Engine::Ref<Engine::SceneObject> _damageNums; // a row of digits
    Engine::Ref<Engine::SceneObject> _heal; // another, copied for each heal; a copy ends by its own animation
    std::vector<Engine::Ref<Engine::SceneObject>> _addMp; // used in turn
    Engine::Ref<Engine::SceneObject> _speedUp;

    int _serial = 0;
    Common::Types::TeamType _team{};
    int64_t _delta = 0;
    size_t _addMpIndex = 0;
    bool _enable = false;
    Engine::RoutineHandle _delayedHide;
};

}
