#pragma once

#include "battle/hud/picker/SelectSummonMonsterBoxElement.h"
#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Engine {
class Animator;
class Button;
class Picture;
class Text;
}

namespace Hud {

// A spot on the floor on which the picker can place a monster. One that is fixed never changes its lock
// again.
class SelectSummonMonsterBoxPositionElement final : public Engine::Component {
public:
    Engine::Ref<Engine::Button> PlaceButton;  // shown while a card is chosen
    Engine::Ref<Engine::Button> CancelButton; // while a monster is placed here

    bool IsSelect() const { return _isSelect; } // a monster is placed here
    bool IsLocked() const { return _isLocked; }
    void Place(const SelectSummonMonsterBoxElement& card);
    void Clear();
    void SetLocked(bool locked);
    void Fix();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SelectSummonMonsterBoxPositionElement)

    void SetOccupied(bool occupied);

    Engine::Ref<Engine::SceneObject> _complete;
    Engine::Ref<Engine::SceneObject> _line;
    Engine::Ref<Engine::SceneObject> _grayLine;
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Picture> _grade;
    Engine::Ref<Engine::Text> _levelField;
    Engine::Ref<Engine::Picture> _slotIcon;
    Engine::Ref<Engine::SceneObject> _cancelButtonObj;
    std::vector<Engine::Ref<Engine::SceneObject>> _lockObjs;
    std::vector<Engine::Ref<Engine::Picture>> _lockImages;
    std::vector<Engine::Ref<Engine::Animator>> _lockAnims;
    Engine::Colour _lockedColor;
    Engine::Colour _unlockedColor;

    bool _isSelect = false;
    bool _isLocked = false;
    bool _isFixed = false;
};

}
